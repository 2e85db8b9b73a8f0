#include "hud/bar_character.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/element.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

constexpr int ringPlace = 0;  // where the panel of interactions looks for it

}  // namespace

void BarCharacter::created() {
  maxHPChanged_ =
      EventSystem::Instance().AddListener(EventType::MAXHP_CHANGE, [this](EventArguments) { UpdateHPBarWidth(); });
  if (auto* bar = object().get<BaseUI>())
    bar->OnEnterEvent.addForever([this] {
      if (SceneInteraction) SceneInteraction->setFill(0);
    });
}

engine::Element* BarCharacter::body() const {
  const auto* slot = object().get<BaseSlot>();
  const bool isThere = slot && !slot->sceneObjects.empty() && slot->sceneObjects[0];
  return isThere ? slot->sceneObjects[0]->get<engine::Element>() : nullptr;
}

void BarCharacter::Init() {
  if (SceneInteraction)
    UIManager::Instance()
        .GetUIData(PanelType::SceneInteraction)
        .sceneObjects.set(ringPlace, &SceneInteraction->object());
  if (const engine::Element* element = body()) startHPWidth_ = element->size();
  UpdateHPBarWidth();
}

void BarCharacter::UpdateHPBarWidth() {
  const BaseActor* player = GameManager::Instance().ActorManager->PlayerActor();
  if (!player) return engine::logWarning("ActorManager.PlayerActor 不存在但是血条还在");

  const auto most = static_cast<float>(std::max(player->data.MaxHP(), 1));
  if (startHP_ < 0) startHP_ = most;
  const float times = std::clamp(most / startHP_, minHP, maxHP);
  const float width = HPBarCurve.at((times - minHP) / (maxHP - minHP) * HPBarCurve.endTime());
  if (engine::Element* element = body()) element->setSize({width * startHPWidth_.x, startHPWidth_.y});
}

const engine::Fields& BarCharacter::fields() {
  static const engine::Fields list = engine::Fields::of<BarCharacter>({
      {"SceneInteraction", &BarCharacter::SceneInteraction, "the ring that fills while he waits at something"},
      {"HPBarCurve", &BarCharacter::HPBarCurve, "how wide it is, from minHP to maxHP: 1 is the template's width"},
      {"minHP", &BarCharacter::minHP, "times his first HP: below that it gets no shorter"},
      {"maxHP", &BarCharacter::maxHP, "times his first HP: above that it gets no longer"},
  });
  return list;
}

}  // namespace game
