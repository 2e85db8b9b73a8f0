// A button that can be dragged to aim, such as the roll. Its release sends the command of its input slot: with the
// direction of the drag if that has left the button, and else without one.
#pragma once

#include "framework/input/base_input.h"
#include "ui/widgets/base_button.h"

namespace engine {
class Element;
}

namespace game {

class SkillStickRender final : public BaseButton {
 public:
  static constexpr float leaveRange = 190;  // canvas units from its centre

  engine::Ref<engine::Element> indicatorRangeT;  // the circle that the arrow stays in
  engine::Ref<engine::Element> indicatorT;       // the arrow
  AxesInput xyAxesInput{InputID::SkilStick1};    // the aim, of length 1, or zero on the button

  void InitUI();
  void SetState(ButtonStateType state);  // leaves Disabled as it is
  void Reset();

  // The stick's own part of a touch, without that of the button.
  void pressStick();
  void dragStick(const engine::Pointer& pointer);
  void releaseStick();

  void created() override;
  void hidden() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  static const engine::Fields& fields();

 private:
  void ScrollSkillDrag(engine::Vec2 aim);
  void SendCmd(engine::Vec2 direction);
  void hideIndicator();
  void endAim();

  InputID inputID_ = InputID::SkilStick1;
  bool isDragged_ = false;
  bool LeaveButton_ = false;  // the finger is beyond leaveRange
};

}  // namespace game
