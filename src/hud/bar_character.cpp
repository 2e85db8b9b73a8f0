/*
 * Scales the body of the HP bar with the hero's max HP and empties the interaction ring. Init()
 * puts the ring into the scene interaction panel's data, records the body's size and updates the
 * width; MAXHP_CHANGE events update it again. Every update scales the recorded width, not the
 * current one, so repeated changes don't compound.
 */
#include "hud/bar_character.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/scene_interaction_type.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {

void BarCharacter::created() {
  maxHPChanged_ =
      EventSystem::Instance().AddListener(EventType::MAXHP_CHANGE, [this](EventArguments) { UpdateHPBarWidth(); });
  if (auto* bar = object().get<BaseUI>())
    bar->OnEnterEvent.addForever([this] {
      // The ring starts empty whenever the bar enters.
      if (SceneInteraction) SceneInteraction->setFill(0);
    });
}

// The body is the first scene object of the slot beside this component. The result is null if the
// slot, the object or its element is missing, so callers must check it.
engine::Element* BarCharacter::body() const {
  const auto* slot = object().get<BaseSlot>();
  const bool isThere = slot && !slot->sceneObjects.empty() && slot->sceneObjects[0];
  return isThere ? slot->sceneObjects[0]->get<engine::Element>() : nullptr;
}

void BarCharacter::Init() {
  if (SceneInteraction)
    UIManager::Instance()
        .GetUIData(PanelType::SceneInteraction)
        .sceneObjects.set(sceneInteractionRing, &SceneInteraction->object());
  // Read the size before the update below, which may change it.
  if (const engine::Element* element = body()) startHPWidth_ = element->size();
  UpdateHPBarWidth();
}

void BarCharacter::UpdateHPBarWidth() {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  // The warning says that the player's actor doesn't exist but the HP bar is still there.
  if (!hero) return engine::logWarning("ActorManager.PlayerActor 不存在但是血条还在");

  // The floor of 1 matters because the first value becomes the divisor below.
  const auto currentMaxHP = static_cast<float>(std::max(hero->data.MaxHP(), 1));
  if (startHP_ < 0) startHP_ = currentMaxHP;
  const float times = std::clamp(currentMaxHP / startHP_, minHP, maxHP);
  // With the default limits, 200 HP after an initial 100 gives 2, which lies (2 - 0.5) / 9.5, or
  // about 16%, along the curve. minHP must be less than maxHP, or this divides by zero or clamps
  // to an invalid range.
  const float width = HPBarCurve.at((times - minHP) / (maxHP - minHP) * HPBarCurve.endTime());
  const engine::Vec2 size{width * startHPWidth_.x, startHPWidth_.y};
  engine::Element* element = body();
  if (!element || element->size() == size) return;
  element->setSize(size);
  engine::logDebug("设置血条宽度({}, {})起始宽度:({}, {})当前宽度:{}", size.x, size.y, startHPWidth_.x,
                   startHPWidth_.y, width);
}

const engine::Fields& BarCharacter::fields() {
  // The list is built on the first call and returned by reference, so it must stay static.
  static const engine::Fields list = engine::Fields::of<BarCharacter>({
      {"SceneInteraction", &BarCharacter::SceneInteraction, "the progress ring for interactions"},
      {"HPBarCurve", &BarCharacter::HPBarCurve, "the width from minHP to maxHP; 1 is the template's width"},
      {"minHP", &BarCharacter::minHP, "the multiple of the initial max HP at which it stops shrinking"},
      {"maxHP", &BarCharacter::maxHP, "the multiple of the initial max HP at which it stops growing"},
  });
  return list;
}

}  // namespace game
