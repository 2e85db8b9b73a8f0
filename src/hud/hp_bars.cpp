#include "hud/hp_bars.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/element.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "engine/world/screen_box.h"
#include "entities/fight_hud.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "hud/bar_character.h"
#include "hud/scene_ui_follow.h"
#include "hud/stacking.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

constexpr engine::Vec2 barMargin{8, 14};  // added to the size of a bar's body, for its frame and a gap
constexpr float alphaOverFace = 0.55f;
constexpr float heroAlphaOverFace = 0.78f;       // the player must still read it at a glance
constexpr float inHerosPlace = 0.5f;             // the fraction of a monster's figure that lies within the hero's
constexpr float barEasing = 20;                  // the rate at which a bar's lift follows, per second
constexpr float monsterUpperPart = 2.0f / 3;     // of its height, which bars keep clear of
constexpr float heroAspect = 0.7f;               // width over height; the hero is drawn much wider than its radius
constexpr engine::Vec2 dangerSignCenter{0, 54};  // from the origin of its actor's bar
constexpr engine::Vec2 dangerSignSize{60, 60};

// A hero that has become a giant carries its bar higher, or the bar would lie on its face.
float growthOf(const engine::ObjectRef& hero) { return hero ? std::max(hero->transform.scale.y, 1.0f) : 1; }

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

engine::Element* bodyOf(const BaseSlot& bar) {
  const engine::Object* object = bar.sceneObjects.empty() ? nullptr : bar.sceneObjects[0].get();
  return object ? object->get<engine::Element>() : nullptr;
}

// A bar's origin is at the top of its actor.
engine::Rect boxBelow(const engine::Element& bar, engine::Vec2 worldSize) {
  const engine::Vec2 size = worldSize * UIEffects::worldUnit * bar.perspective();
  return boxAround(bar.position() - engine::Vec2(0, size.y / 2), size);
}

bool showsDanger(const engine::ObjectRef& object) {
  return std::ranges::any_of(GameManager::Instance().ActorManager->Actors(), [&](const auto& actor) {
    return actor->markers.state().DangerVfxID != -1 && actor->EntityGO.get() == object.get();
  });
}

// A figure may be drawn beside its position, and its bar goes with it.
float asideOf(const engine::ObjectRef& object) {
  for (const auto& actor : GameManager::Instance().ActorManager->Actors()) {
    if (actor->EntityGO.get() != object.get()) continue;
    const auto& body = actor->ActorController.objects().BodyGO;
    const auto* rig = body ? body->get<RigAnimationController>() : nullptr;
    return rig ? rig->aside() : 0;
  }
  return 0;
}

// The template's original width is saved in `vec2`, because the bar is reused for other actors.
void setWidth(BaseSlot& bar, float factor) {
  engine::Element* body = bodyOf(bar);
  if (!body) return;
  if (bar.vec2.empty()) bar.vec2.emplace_back(0, 0);
  if (bar.vec2[0] == engine::Vec2(0, 0)) bar.vec2[0] = body->size();
  body->setSize({bar.vec2[0].x * factor, bar.vec2[0].y});
}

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
  assigned->isHero = res.actorType == ResActorType::Hero;
  assigned->figureSize = assigned->isHero ? engine::Vec2(heroAspect * res.height, res.height)
                                          : engine::Vec2(2 * res.radius, res.height * monsterUpperPart);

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
  assigned->hp.start(*assigned->slot.get(), {.MaxHP = static_cast<float>(now.MaxHP),
                                             .CurHP = static_cast<float>(now.CurHp),
                                             .Shield = static_cast<float>(now.shield),
                                             .Damage = static_cast<float>(now.damage)});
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
    if (assigned.bar && !assigned.isClosed) {
      engine::Vec3& offset = assigned.bar->object().get<SceneUIFollow>()->offset;
      offset.x = asideOf(assigned.actor);
      if (assigned.isHero) offset.y = assigned.figureSize.y * growthOf(assigned.actor);
    }
    if (assigned.hp.Over || !assigned.slot) continue;
    assigned.hp.Update(time);
    assigned.hp.show(*assigned.slot.get());
  }
}

// --- keeping a crowd readable

engine::Rect HPBars::boxOf(const engine::Object& actor) const {
  const Entry* assigned = find(HPDict_, actor);
  return assigned ? assigned->box : engine::Rect{};
}

engine::Rect HPBars::heroBoxFor(const engine::Object& actor) const {
  const auto hero = std::ranges::find_if(HPDict_, &Entry::isHero);
  if (hero == HPDict_.end() || hero->actor.get() == &actor || hero->figure.height <= 0) return {};
  const float width = std::max(hero->box.width, hero->figure.width);
  return {hero->figure.center().x - width / 2, hero->figure.y, width, hero->box.top() - hero->figure.y};
}

bool HPBars::coversHero(engine::Rect box) const {
  return std::ranges::any_of(HPDict_, [box](const Entry& one) { return one.isHero && overlaps(box, one.figure); });
}

void HPBars::present() {
  dangerSigns_.clear();
  for (Entry& assigned : HPDict_) {
    const bool isOpen = assigned.bar && assigned.bar->EnableDisPlay;
    const auto* root = isOpen ? assigned.bar->object().get<engine::Element>() : nullptr;
    const float growth = assigned.isHero ? growthOf(assigned.actor) : 1;
    assigned.figure = root ? boxBelow(*root, assigned.figureSize * growth) : engine::Rect{};
    assigned.box = {};
    if (root && showsDanger(assigned.actor))
      dangerSigns_.push_back(boxAround(root->position() + dangerSignCenter * root->perspective(),
                                       dangerSignSize * root->perspective()));
  }
  // A bar gives way to those before it. The order is fixed, so that two bars never take turns.
  taken_.clear();
  for (const bool isHero : {true, false})
    for (Entry& assigned : HPDict_)
      if (assigned.isHero == isHero && assigned.bar && assigned.bar->isShown()) present(assigned);
}

// A monster's bar that would lie on the hero moves below the monster's feet. If the hero is there too, or covers
// the monster, it moves above him.
float HPBars::liftOffHero(const Entry& assigned, engine::Rect box) const {
  const auto hero = std::ranges::find_if(HPDict_, &Entry::isHero);
  if (assigned.isHero || hero == HPDict_.end() || !overlaps(box, hero->figure)) return 0;
  engine::Rect below = box;
  below.y = assigned.figure.top() - assigned.figure.height / monsterUpperPart - box.height;
  const bool isInHerosPlace = engine::coveredFraction(assigned.figure, hero->figure) > inHerosPlace;
  if (!isInHerosPlace && !overlaps(below, hero->figure)) return below.y - box.y;
  return std::max(hero->figure.top(), hero->box.top()) - box.y;
}

void HPBars::present(Entry& assigned) {
  auto* root = assigned.bar->object().get<engine::Element>();
  engine::Element* body = bodyOf(*assigned.slot.get());
  if (!root || !body || !assigned.actor) return;
  const float step = 1 - std::exp(-barEasing * Timer::Instance().frameTime());
  const float scale = root->perspective();
  engine::Rect box = boxAround(root->position() + body->position() * scale, (body->size() + barMargin) * scale);

  float lift = liftOffHero(assigned, box);
  lift += liftOver(taken_, {box.x, box.y + lift, box.width, box.height});
  box.y += lift;
  taken_.push_back(box);
  assigned.box = box;
  assigned.lift = std::lerp(assigned.lift, lift, step);
  // A bar jumps where it would slide across the hero or his bar.
  const engine::Rect sliding{box.x, box.y + assigned.lift - lift, box.width, box.height};
  if (overlaps(sliding, heroBoxFor(*assigned.actor.get()))) assigned.lift = lift;
  root->setPosition(root->position() + engine::Vec2(0, assigned.lift));

  box.y += assigned.lift - lift;  // where it is drawn in this frame
  const auto isCovered = [&](const Entry& other) { return &other != &assigned && overlaps(box, other.figure); };
  float alpha = 1;
  if (std::ranges::any_of(HPDict_, isCovered)) alpha = assigned.isHero ? heroAlphaOverFace : alphaOverFace;
  assigned.alpha = fadedTowards(assigned.alpha, alpha, Timer::Instance().frameTime());
  for (const auto& part : assigned.slot->sceneObjects)  // the body and the buff icons
    if (auto* element = part ? part->get<engine::Element>() : nullptr) element->setAlpha(assigned.alpha);
}

}  // namespace game
