#include "hud/hp_bars.h"

#include <algorithm>
#include <optional>

#include "engine/canvas/element.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/fight_hud.h"
#include "framework/timer.h"
#include "hud/bar_character.h"
#include "hud/scene_ui_follow.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

std::optional<UISFXType> barOf(ResActorType type) {
  switch (type) {
    case ResActorType::Hero:
      return UISFXType::CharacterBar;
    case ResActorType::Boss:
      return UISFXType::BossBar;
    case ResActorType::Elite:
      return UISFXType::EliteBar;
    case ResActorType::Mob:
      return UISFXType::MobBar;
    case ResActorType::None:
      break;
  }
  return {};
}

// The template's original width is saved in `vec2`, because the bar is reused for other actors.
void setWidth(BaseSlot& bar, float factor) {
  engine::Object* object = bar.sceneObjects.empty() ? nullptr : bar.sceneObjects[0].get();
  auto* body = object ? object->get<engine::Element>() : nullptr;
  if (!body) return;
  if (bar.vec2.empty()) bar.vec2.push_back(body->size());
  body->setSize({bar.vec2[0].x * factor, bar.vec2[0].y});
}

float entry(const std::vector<float>& list, std::size_t index) { return index < list.size() ? list[index] : 0; }

template <class Dict>
auto* find(Dict& dict, const engine::Object& actor) {
  const auto found = std::ranges::find_if(
      dict, [&](const auto& assigned) { return assigned.bar && assigned.actor == engine::ObjectRef(&actor); });
  return found != dict.end() ? &*found : nullptr;
}

}  // namespace

// --- assigning bars

BaseUI* HPBars::GetHPBar(const engine::Object& actor) const {
  const Entry* assigned = find(HPDict_, actor);
  return assigned ? assigned->bar.get() : nullptr;
}

HPBars::Entry* HPBars::assign(const engine::Object& actor, UISFXType type) {
  BaseUI* bar = UIManager::Instance().effects.GetSFX(type);
  if (!bar) return nullptr;
  auto* slot = bar->object().get<BaseSlot>();
  if (!slot || !bar->object().get<SceneUIFollow>()) {
    engine::logError("血条上没有SceneUIFollow脚本");
    return nullptr;
  }
  // If the pool was exhausted, the bar belonged to another actor until now.
  std::erase_if(HPDict_, [bar](const Entry& assigned) {
    return assigned.bar.get() == bar || !assigned.bar || !assigned.actor;
  });
  BuffIcons::clear(*slot);
  HPDict_.push_back({.actor = &actor, .bar = bar, .slot = slot});
  return &HPDict_.back();
}

void HPBars::AddSceneBar(const engine::Object& actor, const ResActor& res) {
  const std::optional<UISFXType> type = barOf(res.actorType);
  if (!type) return engine::logDebug("None的血条不存在");
  Entry* assigned = find(HPDict_, actor);
  if (!assigned) assigned = assign(actor, *type);
  if (!assigned) return;
  assigned->isClosed = false;

  BaseUI& bar = *assigned->bar.get();
  const engine::Vec3 above{0, res.height, 0};
  auto* follow = bar.object().get<SceneUIFollow>();
  follow->actor = actor.child("renderer");
  follow->offset = above;
  setWidth(*assigned->slot.get(), res.hpwidth);
  if (auto* hero = bar.object().get<BarCharacter>()) hero->Init();
  UIManager::Instance().effects.PushSFX(&bar, actor.transform.worldPosition() + above);
}

// --- calls from actors

void HPBars::SetSceneBar(const engine::Object& actor, const BarValues& now) {
  Entry* assigned = find(HPDict_, actor);
  if (!assigned) return engine::logDebug("没有tf");
  const std::vector<float>& times = assigned->slot->floats;
  assigned->hp.start({.MaxHP = static_cast<float>(now.MaxHP),
                      .CurHP = static_cast<float>(now.CurHp),
                      .Damage = static_cast<float>(now.damage),
                      .CostTime = entry(times, 0),
                      .waitTime = entry(times, 1)});
}

// A hidden actor calls this every frame. The bar of a dead actor is never shown again.
void HPBars::ShowSceneBar(const engine::Object& actor, bool isActive) {
  const Entry* assigned = find(HPDict_, actor);
  if (assigned && !assigned->isClosed && assigned->bar->EnableDisPlay != isActive)
    assigned->bar->SetIsEnabled(isActive);
}

void HPBars::RemoveSceneBar(const engine::Object& actor) {
  Entry* assigned = find(HPDict_, actor);
  if (!assigned) return;
  assigned->isClosed = true;
  assigned->bar->Close();
}

void HPBars::ForceRemoveSceneBar(const engine::Object& actor) {
  const Entry* assigned = find(HPDict_, actor);
  if (!assigned) return;
  const engine::Ref<BaseUI> bar = assigned->bar;
  std::erase_if(HPDict_, [&](const Entry& one) { return one.bar == bar; });
  bar->ForceClose();
}

void HPBars::ClearSceneBar() {
  for (const Entry& assigned : std::exchange(HPDict_, {}))
    if (assigned.bar) assigned.bar->ForceClose();
}

void HPBars::Update() {
  const float time = Timer::Instance().DeltaTime();
  for (Entry& assigned : HPDict_) {
    if (assigned.hp.Over || !assigned.slot) continue;
    assigned.hp.Update(time);
    assigned.hp.show(*assigned.slot.get());
  }
}

}  // namespace game
