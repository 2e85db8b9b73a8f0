#include "framework/input/input_manager.h"

#include "framework/builtin_record.h"
#include "framework/input/command_sink.h"
#include "framework/timer.h"
#include "framework/util/math_utils.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float aimThreshold = engine::Input::flickReach;  // right stick deflection that triggers its command

bool isZero(Vec2 axes) { return JVMathUtils::IsApproximateEqual(axes, Vec2{0, 0}); }

// While a panel stops game time, the keys and the controller work that panel. A command would not age meanwhile,
// and the hero would carry it out when the panel closes.
bool sendsCommands() { return !Timer::Instance().isStopped(); }

ButtonStatus next(ButtonStatus status, bool isPressed) {
  const bool wasPressed = status == ButtonStatus::Press || status == ButtonStatus::Held;
  if (isPressed) return wasPressed ? ButtonStatus::Held : ButtonStatus::Press;
  return wasPressed ? ButtonStatus::Release : ButtonStatus::None;
}

}  // namespace

InputManager::InputManager(const engine::Input& input, engine::Assets& assets)
    : inputMapConfigSO(readBuiltin<InputMapConfigSO>(assets)), input_(input) {}

void InputManager::Update() {
  if (!PlayerActor) return;
  readControls();
  UpdateCheckKeycode();
  UpdateCheckController();
  UpdateReadMoveAxes();
}

void InputManager::SendEventToActor(CommandID command, UseCmdDataType type, Vec3 stick) {
  if (PlayerActor) PlayerActor->SendActionCmdEvent(command, type, stick);
}

Vec2 InputManager::GetAxes(InputID slot) const {
  const AxesInput* axes = axess_[slot];
  return axes ? axes->axesValue : Vec2{0, 0};
}

void InputManager::readControls() {
  for (AxesInput* axes : axess_)
    if (axes) axes->axesValue = axes->v;
  for (ButtonInput* button : buttons_)
    if (button) button->status = next(button->status, button->v);
}

void InputManager::UpdateCheckKeycode() {
  const Vec2 axes{input_.horizontal(), input_.vertical()};
  overrideMoveStick(axes);
  if (!sendsCommands()) return;
  for (const MapUnit& unit : inputMapConfigSO.mapUnits) {
    if (unit.inputKey == engine::Key::None || !input_.pressed(unit.inputKey)) continue;
    if (!PlayerActor) return;  // The previous command removed the player actor.
    if (isZero(axes))
      SendEventToActor(unit.cmdID, UseCmdDataType::UseStickData, PlayerActor->stickToNearestOpponent());
    else
      SendEventToActor(unit.cmdID, UseCmdDataType::None, {0, 0, 0});  // Keep the current move direction.
  }
}

void InputManager::UpdateCheckController() {
  overrideMoveStick(input_.stick(engine::Stick::Left));
  const Vec2 rightStick = input_.stick(engine::Stick::Right);
  if (isZero(rightStick)) rsLock_ = false;
  if (!sendsCommands()) return;

  for (const MapUnit& unit : inputMapConfigSO.mapUnits) {
    if (unit.inputKey == engine::Key::None) continue;
    const auto sendOn = [&](int button, int otherButton) {
      if (input_.buttonPressed(button) || input_.buttonPressed(otherButton))
        SendEventToActor(unit.cmdID, UseCmdDataType::None, {0, 0, 0});
    };
    if (unit.inputID == InputID::VorButton0) sendOn(4, 1);  // LB or B
    if (unit.inputID == InputID::VorButton1) sendOn(5, 0);  // RB or A
    if (unit.inputID == InputID::SkilStick0 && !rsLock_ && glm::length(rightStick) > aimThreshold) {
      rsLock_ = true;
      SendEventToActor(unit.cmdID, UseCmdDataType::UseStickData, {rightStick.x, 0, rightStick.y});
    }
  }
}

void InputManager::UpdateReadMoveAxes() {
  if (!PlayerActor) return;
  if (isZero(GetAxes(InputID::MoveStick0)))
    PlayerActor->DisEnableMoveStick();
  else
    PlayerActor->EnableMoveStick();
}

// The keyboard and the controller override the on-screen move stick, if there is one.
void InputManager::overrideMoveStick(Vec2 axes) {
  AxesInput* const stick = axess_[InputID::MoveStick0];
  if (stick && !isZero(axes)) stick->axesValue = axes;
}

}  // namespace game
