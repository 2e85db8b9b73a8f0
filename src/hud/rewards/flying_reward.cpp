/*
 * Launches a reward icon and pays its credit. fly() settles what is left of an earlier flight,
 * stores the new credit and starts a tween, whose end event calls arrive(). arrive(), hidden() and
 * the early exit of fly() all go through pay(), which empties credit_, while followGameTime()
 * adapts the clips and the visibility to the time scale.
 */
#include "hud/rewards/flying_reward.h"

#include <utility>

#include "engine/canvas/image.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {

void FlyingReward::created() {
  arrived_.addForever([this] { arrive(); });
}

void FlyingReward::fly(Flight flight) {
  pay();
  credit_ = std::move(flight.credit);
  // This is only a view, so the characters have to outlive the flight.
  sound_ = flight.sound;
  auto* icon = object().get<BaseUI>();
  const auto* slot = object().get<BaseSlot>();
  if (!icon || !slot || slot->floats.empty() || slot->Curves.size() < 2) return pay();

  if (!slot->images.empty() && slot->images[0]) slot->images[0]->setSprite(flight.sprite);
  UIManager::Instance().effects.PushSFX(icon, flight.from);
  icon->PlayAnimationByIndex(flight.clip);
  const engine::View& view = CameraManager::Instance().view();
  // The middle of the top edge, at the same camera distance as the monster.
  const engine::Vec3 topEdge = view.toWorld({view.screen.x / 2, view.screen.y}, view.distanceOf(flight.from));
  // Since the curves start at 1, the icon begins at targetVec3 and travels back from there.
  SceneUIManager::Instance().UpdateMovingVec3({.g = &object(),
                                               .startVec3 = topEdge,
                                               .targetVec3 = flight.from,
                                               .costTime = slot->floats[0],
                                               .XCurve = &slot->Curves[0],
                                               .YCurve = &slot->Curves[1],
                                               .overEvent = {this, &arrived_},
                                               .master = flight.counter});
  followGameTime();
}

void FlyingReward::followGameTime() {
  const float speed = Timer::Instance().GetTimeScale();
  auto* icon = object().get<BaseUI>();
  if (auto* clips = object().get<engine::ClipPlayer>()) clips->speed = speed;
  speed == 0 ? icon->Hide() : icon->Show();
  if (speed == 0 && GameManager::Instance().IsGameOver) icon->ForceClose();  // It would never arrive.
}

// The tween also runs to its end after the icon was closed.
void FlyingReward::arrive() {
  // isShown() keeps an icon silent that was closed in flight.
  if (isShown() && !sound_.empty()) AudioManager::Instance().PlaySound(sound_);
  UIManager::Instance().CloseUI(object().get<BaseUI>());
  pay();
}

void FlyingReward::pay() {
  // credit_ is emptied before the call, so a further pay(), such as one from hidden() while
  // closing, finds nothing to run.
  if (const std::function<void()> credit = std::exchange(credit_, {})) credit();
}

}  // namespace game
