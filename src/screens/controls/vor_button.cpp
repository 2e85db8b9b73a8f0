/*
 * Sends a command at the moment of the press and keeps the input slot true until the release or a
 * ban. ButtonRender takes the touches and changes the state through its VorButton, whose
 * SetState() calls back into the render to dim or restore the control. The two find each other in
 * VorButton::created(), and until then the render does nothing with a touch.
 */
#include "screens/controls/vor_button.h"

#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "framework/input/command_sink.h"
#include "framework/input/input_manager.h"
#include "framework/input/input_names.h"
#include "framework/util/math_utils.h"
#include "screens/controls/control_tools.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

// An attack or a roll turns to the nearest opponent, unless a key sets the direction.
bool aimsAtOpponent(CommandID command) {
  // Both axes must be close to zero. With a direction key held, even an attack is sent without
  // stick data.
  const engine::Input& input = UIManager::Instance().input();
  const engine::Vec2 keys{input.horizontal(), input.vertical()};
  return JVMathUtils::IsApproximateEqual(keys, engine::Vec2{0, 0}) &&
         (command == CommandID::NormalAttack || command == CommandID::Roll || command == CommandID::SpecialAttack);
}

}  // namespace

// --- the holder

void VorButton::created() {
  buttonInput.setK(inputID_);
  buttonRender_ = object().get<ButtonRender>();
  if (buttonRender_) buttonRender_->Init(*this);
}

void VorButton::SetState(VorGameHandleState state) {
  // The state is stored before the render hears of it. For Ban, the render calls back to clear the
  // input value, which does not change the state, so the two do not call each other in a loop.
  vorButtonState = state;
  if (buttonRender_) buttonRender_->SetRenderState(state);
}

void VorButton::frame() {
  // Only a button that is being held can be banned this way. Space does nothing to one in Sleep.
  if (vorButtonState == VorGameHandleState::Active && UIManager::Instance().input().pressed(engine::Key::Space))
    SetState(VorGameHandleState::Ban);
}

// --- the render

void ButtonRender::UpdateStruct() {
  // Runs each frame, so a changed sprite or radius shows without a further call.
  if (vorButton_) showSquare(object(), vorButton_->buttonStruct.bg, vorButton_->buttonStruct.bgRadius);
}

void ButtonRender::SetRenderState(VorGameHandleState state) {
  if (auto* element = object().get<engine::Element>()) element->setAlpha(alphaOf(state));
  // A ban ends the held input at once, although the finger is still down.
  if (state == VorGameHandleState::Ban && vorButton_) vorButton_->SetInputValue(false);
}

bool ButtonRender::pointerDown(const engine::Pointer&) {
  InputManager& inputs = InputManager::Instance();
  // Without a holder or a hero the touch is still taken, but no state changes and no command is
  // sent.
  if (!vorButton_ || !inputs.PlayerActor) return true;
  vorButton_->SetState(VorGameHandleState::Active);
  vorButton_->SetInputValue(true);
  setControlScale(object(), 0.96f);

  const CommandID command = inputs.inputMapConfigSO.InputID2Command(vorButton_->buttonInput.k());
  // With no key held, a NormalAttack carries the direction to the nearest opponent as if a stick
  // had given it. Other commands go out with None and a zero vector.
  if (aimsAtOpponent(command))
    inputs.SendEventToActor(command, UseCmdDataType::UseStickData, inputs.PlayerActor->stickToNearestOpponent());
  else
    inputs.SendEventToActor(command, UseCmdDataType::None, {0, 0, 0});
  return true;
}

// Also runs when the render is hidden, so a button that disappears under a finger does not stay
// pressed. It sets Sleep whatever the state was, which lifts a ban too.
void ButtonRender::release() {
  if (!vorButton_) return;
  vorButton_->SetState(VorGameHandleState::Sleep);
  vorButton_->SetInputValue(false);
  setControlScale(object(), 1);
}

// --- fields

const engine::Fields& ButtonStruct::fields() {
  static const engine::Fields list = engine::Fields::of<ButtonStruct>({
      {"bg", &ButtonStruct::bg, "the sprite of the button's face", {.refersTo = "sprite"}},
      {"bgRadius", &ButtonStruct::bgRadius, "half the side of the face, in canvas units", {.min = 1}},
  });
  return list;
}

const engine::Fields& VorButton::fields() {
  static const engine::Fields list = engine::Fields::of<VorButton>({
      {"buttonStruct", &VorButton::buttonStruct, "its look"},
      {"inputID", &VorButton::inputID_, "its input slot, which sets its command"},
  });
  return list;
}

}  // namespace game
