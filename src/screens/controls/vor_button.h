// An action button, which sends the command of its input slot as soon as it is pressed.
#pragma once

#include <string>

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"
#include "framework/input/base_input.h"
#include "screens/controls/vor_game_handle.h"

namespace game {

class ButtonRender;

struct ButtonStruct {
  std::string bg;  // the sprite of its face
  float bgRadius = 100;
  static const engine::Fields& fields();
};

// Its slot is registered while it is shown. The key Space bans it while it is held, until the release.
class VorButton final : public engine::Component {
 public:
  ButtonStruct buttonStruct;
  VorGameHandleState vorButtonState = VorGameHandleState::Sleep;
  ButtonInput buttonInput{InputID::VorButton1};

  void SetState(VorGameHandleState state);
  void SetInputValue(bool isPressed) { buttonInput.v = isPressed; }

  void created() override;
  void shown() override { buttonInput.EnableInput(); }
  void frame() override;
  void hidden() override { buttonInput.DisableInput(); }
  static const engine::Fields& fields();

 private:
  InputID inputID_ = InputID::VorButton1;
  engine::Ref<ButtonRender> buttonRender_;
};

class ButtonRender final : public engine::PointerTarget {
 public:
  void Init(VorButton& holder) { vorButton_ = &holder; }
  void SetRenderState(VorGameHandleState state);

  void frame() override { UpdateStruct(); }
  void hidden() override { release(); }
  bool pointerDown(const engine::Pointer&) override;
  void pointerUp(const engine::Pointer&) override { release(); }

 private:
  void UpdateStruct();
  void release();

  engine::Ref<VorButton> vorButton_;
};

}  // namespace game
