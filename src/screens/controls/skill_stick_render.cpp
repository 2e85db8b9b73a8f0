/*
 * Turns a drag into a direction and sends it with the slot's command on release. Each touch first
 * goes through BaseButton and then through the stick's own part: pressStick(), dragStick() or
 * releaseStick(). The aim lives in xyAxesInput.v and LeaveButton_ from the drag until endAim(), so
 * the command has to be sent before that call.
 */
#include "screens/controls/skill_stick_render.h"

#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_config.h"
#include "framework/input/input_manager.h"
#include "framework/input/input_names.h"
#include "presentation/audio_manager.h"
#include "screens/controls/control_tools.h"
#include "screens/tutorial/guide_manager.h"

namespace game {
namespace {

constexpr float pressedStickScale = 0.98f;

bool isLearningToRoll() { return isHeroInStep(ActorEntrance::TutorialStep::Roll); }

}  // namespace

void SkillStickRender::created() {
  BaseButton::created();
  // The slot is set before InitUI() enables the input, so that the input is enabled under the
  // configured slot and not under the default one.
  xyAxesInput.setK(inputID_);
  InitUI();
}

void SkillStickRender::hidden() {
  BaseButton::hidden();
  // A stick hidden in mid-drag would otherwise keep its aim and leave the mark on the floor.
  endAim();
}

void SkillStickRender::InitUI() {
  hideIndicator();
  xyAxesInput.EnableInput();
}

void SkillStickRender::SetState(ButtonStateType state) {
  // A Disabled stick ignores the press and the release here. Only a direct setNowState() brings it
  // out of that state.
  if (nowState() != ButtonStateType::Disabled && nowState() != state) setNowState(state);
}

void SkillStickRender::Reset() {
  setControlScale(object(), 1);
  isDragged_ = false;
}

void SkillStickRender::hideIndicator() {
  setShown(indicatorT.object(), false);
  setShown(indicatorRangeT.object(), false);
}

// --- touches

bool SkillStickRender::pointerDown(const engine::Pointer& pointer) {
  BaseButton::pointerDown(pointer);
  pressStick();
  return true;
}

void SkillStickRender::drag(const engine::Pointer& pointer) {
  BaseButton::drag(pointer);
  dragStick(pointer);
}

void SkillStickRender::pointerUp(const engine::Pointer& pointer) {
  BaseButton::pointerUp(pointer);
  releaseStick();
}

void SkillStickRender::pressStick() {
  // Drops whatever an earlier touch left, so a tap after an unfinished drag is sent without a
  // direction.
  endAim();
  bringToFront(object());
  SetState(ButtonStateType::Pressed);
  if (!isLearningToRoll()) setControlScale(object(), pressedStickScale);  // There only a drag counts.
}

void SkillStickRender::dragStick(const engine::Pointer& pointer) {
  isDragged_ = true;
  setControlScale(object(), pressedStickScale);
  const engine::Vec2 aim = offsetFrom(object(), pointer.position);
  ScrollSkillDrag(aim);
  showAimOnFloor(aim);
}

void SkillStickRender::ScrollSkillDrag(engine::Vec2 aim) {
  LeaveButton_ = glm::length(aim) >= leaveRange;
  // An offset of (150, 200) has the length 250, beyond leaveRange, and gives (0.6, 0.8). One of
  // (60, 80) has the length 100 and gives zero.
  xyAxesInput.v = LeaveButton_ ? engine::normalized(aim) : engine::Vec2{0, 0};
  setShown(indicatorT.object(), LeaveButton_);
  // The circle stays visible when the finger returns to the button, and only the arrow goes.
  // endAim() hides both.
  if (LeaveButton_) setShown(indicatorRangeT.object(), true);
  if (indicatorT && indicatorRangeT) pointArrow(*indicatorT.get(), *indicatorRangeT.get(), aim, leaveRange);
}

// It sends its own last aim. The InputManager's copy is a frame older, and a quick flick would have no direction.
void SkillStickRender::releaseStick() {
  if (reachesHero(ActorEntrance::TutorialStep::Roll)) SendCmd(xyAxesInput.v);
  SetState(ButtonStateType::Normal);
  endAim();
}

void SkillStickRender::SendCmd(engine::Vec2 direction) {
  // None tells the receiver that the release has no direction, which is so for a tap and for a
  // drag that ended back on the button.
  const UseCmdDataType type = LeaveButton_ ? UseCmdDataType::UseStickData : UseCmdDataType::None;
  if (isLearningToRoll()) {
    // In the roll lesson a tap sends nothing and the step stays open. A drag passes even if it
    // ended inside leaveRange.
    if (!isDragged_) return;
    AudioManager::Instance().PlaySound(GameConfig::GuideButtonClickSfx);
    GuideManager::Instance().ClickGuideMaskFunc();
  }
  InputManager& inputs = InputManager::Instance();
  // The canvas's vertical axis becomes z, and the height is 0.
  inputs.SendEventToActor(inputs.inputMapConfigSO.InputID2Command(xyAxesInput.k()), type,
                          {direction.x, 0, direction.y});
}

void SkillStickRender::endAim() {
  // Has to come before Reset(), which clears isDragged_. A stick that was not dragged leaves the
  // floor's mark alone.
  if (isDragged_) hideAimOnFloor();
  xyAxesInput.ResetValue();
  LeaveButton_ = false;
  hideIndicator();
  Reset();
}

const engine::Fields& SkillStickRender::fields() {
  using S = SkillStickRender;
  static const engine::Fields list = engine::Fields::of<S, BaseButton>({
      {"indicatorRangeT", &S::indicatorRangeT, "the circle that the arrow stays in"},
      {"indicatorT", &S::indicatorT, "the arrow, which points up from its pivot"},
      {"inputID", &S::inputID_, "its input slot, which sets its command"},
  });
  return list;
}

}  // namespace game
