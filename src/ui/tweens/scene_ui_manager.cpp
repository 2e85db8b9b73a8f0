/*
 * Routes each tween request to the list of its kind and advances those lists once per frame. A
 * request's target object selects the entry: `of` finds or creates it, and `start` overwrites
 * whatever the entry was doing before. Update then feeds both time bases to every list. Delayed
 * actions have no target, so they go to the timer's calls instead of a list.
 */
#include "ui/tweens/scene_ui_manager.h"

#include <utility>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/object.h"
#include "framework/timer.h"

namespace game {

// The order matters for callbacks: a tween started in a later list still runs this frame, while
// one started in an earlier list waits for the next. Delayed calls come last, so the tweens that
// they start first move in the next frame.
void SceneUIManager::Update() {
  Timer& timer = Timer::Instance();
  const FrameTimes times{.game = timer.DeltaTime(), .frame = timer.frameTime()};
  if (updateBars) updateBars();
  textUpdateDict_.Update(times);
  movingVec2Dict_.Update(times);
  movingVec3Dict_.Update(times);
  ScaleDict_.Update(times);
  alphaDict_.Update(times);
  typeStringDict_.Update(times);
  imageFillDict_.Update(times);
  timer.advanceCalls();
}

// The calls belong to the Timer, so this also cancels those that were not scheduled through
// UpdateAction.
void SceneUIManager::Reset() { Timer::Instance().calls.cancelAll(); }

// --- starting tweens

// Reactivates a target that was tweened before. The first time, its panel activates it.
template <class Input>
static void showAgain(const TweenList<Input>& list, const engine::ObjectRef& target) {
  if (list.find(target)) target->setActive(true);
}

void SceneUIManager::UpdateText(const UpdateTextStruct& from) {
  if (from.g) from.g->setActive(true);
  // Each label gets its own entry, so a later request that names either of them continues from the
  // number shown there.
  if (from.text) textUpdateDict_.of(&from.text->object()).start(from);
  if (from.oldtext) textUpdateDict_.of(&from.oldtext->object()).start(from);
}

void SceneUIManager::UpdateMovingVec2(const MovingVec2Struct& from) {
  if (!from.g) return;
  from.g->object().setActive(true);
  movingVec2Dict_.of(&from.g->object()).start(from);
}

void SceneUIManager::ClearUpdateMovingVec2(const engine::Object& object) {
  // The list skips an entry that is over but keeps it, so the next UpdateMovingVec2 reuses it.
  if (MovingVec2Input* moving = movingVec2Dict_.find(&object)) moving->Over = true;
}

void SceneUIManager::UpdateMovingVec3(const MovingVec3Struct& from) {
  if (!from.g) return;
  // This must come before `of`, which adds the entry: after that, a new target would look as if it
  // had been tweened before.
  showAgain(movingVec3Dict_, from.g);
  movingVec3Dict_.of(from.g).start(from, projection);
}

void SceneUIManager::UpdateScale(const ScaleUpdateStruct& from) {
  if (!from.targetObject) return;
  showAgain(ScaleDict_, from.targetObject);
  ScaleDict_.of(from.targetObject).start(from);
}

void SceneUIManager::UpdateAlpha(engine::Graphic& graphic, const engine::Curve& curve, float costTime) {
  showAgain(alphaDict_, &graphic.object());
  alphaDict_.of(&graphic.object()).start(graphic, curve, costTime);
}

void SceneUIManager::UpdateTypeString(const TypeStringStruct& from) {
  if (from.target) typeStringDict_.of(&from.target->object()).start(from);
}

// The pointer stays valid while other tweens are added, but not after the label's object is
// destroyed, because the next update then drops the entry.
TypeStringUpdateInput* SceneUIManager::GetDialog(const engine::Label& label) {
  return typeStringDict_.find(&label.object());
}

void SceneUIManager::ImageFill(const ImageFillUpdateStruct& from) {
  if (from.targetImage) imageFillDict_.of(&from.targetImage->object()).start(from);
}

void SceneUIManager::UpdateAction(ActionUpdateInputStruct from) {
  Timer::Instance().calls.after(from.CostTime, from.UseTimeScale ? TimeBase::Game : TimeBase::Frame,
                                std::move(from.OverAction));
}

std::size_t SceneUIManager::size() const {
  // Finished tweens count too, as long as their targets exist.
  return textUpdateDict_.size() + movingVec2Dict_.size() + movingVec3Dict_.size() + ScaleDict_.size() +
         alphaDict_.size() + typeStringDict_.size() + imageFillDict_.size();
}

}  // namespace game
