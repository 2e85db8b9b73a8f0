/*
 * Puts the rendered rig of a hero under this object and plays an animation on it, once or at
 * intervals. When a hero is due, frame() fetches the one for the current or the next run, and goes
 * on to the animation in the same frame.
 */
#include "screens/ending/hero_stand.h"

#include <utility>

#include "engine/data/fields.h"
#include "engine/scene/scene.h"
#include "framework/game_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "presentation/rigs/ui_rig_renders_manager.h"
#include "profile/player.h"

namespace game {

void HeroStand::frame() {
  time_ += scene().frameTime();
  // The exchange clears the flag, so a hero is taken once per request. With a period of 0, later
  // frames return here and the animation isn't repeated.
  if (std::exchange(isDue_, false))
    takeHero();
  else if (period == 0 || time_ < period)
    return;
  // The excess is dropped: with a period of 5, a replay at 5.02 seconds puts the next one at least
  // 5 seconds later.
  time_ = 0;
  if (hero_ && !animation.empty()) hero_->playAnimation(animation);
}

// The hero of an earlier run may still stand here.
void HeroStand::takeHero() {
  // A render that has since moved to another parent is left alone, because it may be in use there.
  if (hero_ && hero_->object().parent() == &object()) hero_->object().setActive(false);
  // Cleared before the lookup, so if there is no render for the actor, frame() plays nothing.
  hero_ = {};
  const Weapon& weapons = GameManager::Instance().Player->Weapon;
  const int actor = weapons.GetActorID(isOfNextRun ? weapons.curDefaultWeapon() : weapons.curWeaponId());
  UIRigRender* render = UIRigRendersManager::Instance().GetUIRigRender(actor);
  if (!render) return;
  render->RenderGO()->setParent(&object());
  render->PlayIdle();
  hero_ = render->RenderGO()->get<RigAnimationController>();
}

const engine::Fields& HeroStand::fields() {
  static const engine::Fields list = engine::Fields::of<HeroStand>({
      {"animation", &HeroStand::animation, "an animation that every hero has; empty: none"},
      {"isOfNextRun", &HeroStand::isOfNextRun, "it shows the hero with whom the next run begins"},
      {"period", &HeroStand::period, "the seconds after which it is played again; 0: once", {.min = 0}},
  });
  return list;
}

}  // namespace game
