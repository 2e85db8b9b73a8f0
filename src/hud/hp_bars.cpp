#include "hud/hp_bars.h"

#include <algorithm>
#include <optional>

#include "engine/canvas/element.h"
#include "engine/core/log.h"
#include "framework/timer.h"
#include "hud/bar_character.h"
#include "hud/scene_ui_follow.h"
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

// The template's own width is kept in `vec2`, as the bar serves many.
void setWidth(BaseSlot& bar, float share) {
  engine::Object* object = bar.sceneObjects.empty() ? nullptr : bar.sceneObjects[0].get();
  auto* body = object ? object->get<engine::Element>() : nullptr;
  if (!body) return;
  if (bar.vec2.empty()) bar.vec2.push_back(body->size());
  body->setSize({bar.vec2[0].x * share, bar.vec2[0].y});
}

float entry(const std::vector<float>& list, std::size_t index) { return index < list.size() ? list[index] : 0; }

template <class Dict>
auto* find(Dict& dict, const engine::Object& fighter) {
  const auto found = std::ranges::find_if(
      dict, [&](const auto& lent) { return lent.bar && lent.fighter == engine::ObjectRef(&fighter); });
  return found != dict.end() ? &*found : nullptr;
}

}  // namespace

// --- lending

BaseUI* HPBars::GetHPBar(const engine::Object& fighter) const {
  const Lent* lent = find(HPDict_, fighter);
  return lent ? lent->bar.get() : nullptr;
}

HPBars::Lent* HPBars::lend(const engine::Object& fighter, UISFXType type) {
  BaseUI* bar = UIManager::Instance().effects.GetSFX(type);
  if (!bar) return nullptr;
  auto* slot = bar->object().get<BaseSlot>();
  if (!slot || !bar->object().get<SceneUIFollow>()) {
    engine::logError("血条上没有SceneUIFollow脚本");
    return nullptr;
  }
  // When there are too many fighters, it was somebody else's until now.
  std::erase_if(HPDict_, [bar](const Lent& lent) { return lent.bar.get() == bar || !lent.bar || !lent.fighter; });
  BuffIcons::clear(*slot);
  HPDict_.push_back({.fighter = &fighter, .bar = bar, .slot = slot});
  return &HPDict_.back();
}

void HPBars::AddSceneBar(const engine::Object& fighter, const ResActor& res) {
  const std::optional<UISFXType> type = barOf(res.actorType);
  if (!type) return engine::logDebug("None的血条不存在");
  Lent* lent = find(HPDict_, fighter);
  if (!lent) lent = lend(fighter, *type);
  if (!lent) return;
  lent->isClosed = false;

  BaseUI& bar = *lent->bar.get();
  const engine::Vec3 above{0, res.height, 0};
  auto* follow = bar.object().get<SceneUIFollow>();
  follow->actor = fighter.child("renderer");
  follow->offset = above;
  setWidth(*lent->slot.get(), res.hpwidth);
  if (auto* hero = bar.object().get<BarCharacter>()) hero->Init();
  UIManager::Instance().effects.PushSFX(&bar, fighter.transform.worldPosition() + above);
}

// --- what the fighters tell

void HPBars::SetSceneBar(const engine::Object& fighter, const BarValues& now) {
  Lent* lent = find(HPDict_, fighter);
  if (!lent) return engine::logDebug("没有tf");
  const std::vector<float>& times = lent->slot->floats;
  lent->hp.start({.MaxHP = static_cast<float>(now.MaxHP),
                  .CurHP = static_cast<float>(now.CurHp),
                  .Damage = static_cast<float>(now.damage),
                  .CostTime = entry(times, 0),
                  .waitTime = entry(times, 1)});
}

// Whoever hides says so in each frame. The dead get no bar back.
void HPBars::ShowSceneBar(const engine::Object& fighter, bool isActive) {
  const Lent* lent = find(HPDict_, fighter);
  if (lent && !lent->isClosed && lent->bar->EnableDisPlay != isActive) lent->bar->SetIsEnabled(isActive);
}

void HPBars::RemoveSceneBar(const engine::Object& fighter) {
  Lent* lent = find(HPDict_, fighter);
  if (!lent) return;
  lent->isClosed = true;
  lent->bar->Close();
}

void HPBars::ForceRemoveSceneBar(const engine::Object& fighter) {
  const Lent* lent = find(HPDict_, fighter);
  if (!lent) return;
  const engine::Ref<BaseUI> bar = lent->bar;
  std::erase_if(HPDict_, [&](const Lent& one) { return one.bar == bar; });
  bar->ForceClose();
}

void HPBars::ClearSceneBar() {
  for (const Lent& lent : std::exchange(HPDict_, {}))
    if (lent.bar) lent.bar->ForceClose();
}

void HPBars::Update() {
  const float time = Timer::Instance().DeltaTime();
  for (Lent& lent : HPDict_) {
    if (lent.hp.Over || !lent.slot) continue;
    lent.hp.Update(time);
    lent.hp.show(*lent.slot.get());
  }
}

}  // namespace game
