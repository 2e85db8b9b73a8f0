// Two optional companions of a SkillStickRender.
#pragma once

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"
#include "framework/input/base_input.h"
#include "screens/controls/vor_game_handle.h"

namespace game {

class SkillStickRender;

// The holder, through which code sets the stick's state. Its slot is registered while it is shown.
class VorSkillStick final : public engine::Component {
 public:
  VorGameHandleState vorStickState = VorGameHandleState::Sleep;
  AxesInput xyAxesInput{InputID::SkilStick1};

  void SetState(VorGameHandleState state);
  void SetInputValue(engine::Vec2 value) { xyAxesInput.v = value; }

  void created() override;
  void shown() override { xyAxesInput.EnableInput(); }
  void hidden() override { xyAxesInput.DisableInput(); }
  static const engine::Fields& fields();

 private:
  InputID inputID_ = InputID::SkilStick1;
  engine::Ref<SkillStickRender> skillStickRender_;
};

// Lets another area of the screen act as the stick, by passing its touches on.
class StickListener final : public engine::PointerTarget {
 public:
  engine::Ref<SkillStickRender> listener;

  bool pointerDown(const engine::Pointer&) override;
  void drag(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer&) override;
  static const engine::Fields& fields();
};

}  // namespace game
