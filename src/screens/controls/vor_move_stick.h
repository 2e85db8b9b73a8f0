// The move stick. It takes no touches itself, but follows the finger on its master button, around the point that
// the move panel has stored.
#pragma once

#include <array>
#include <optional>
#include <string>

#include "engine/canvas/pointer_target.h"
#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"
#include "framework/input/base_input.h"
#include "screens/controls/vor_game_handle.h"

namespace engine {
class Element;
}

namespace game {

class BaseButton;
class MoveStickRender;

struct MoveStickStruct {
  std::string bg;
  float bgRadius = 150;  // also how far the knob travels
  std::string point;     // the sprite of the knob
  float pointRadius = 75;
  bool isCanClick = false;  // a tap moves the hero briefly towards it
  float singleClickMoveTime = 0.1f;
  static const engine::Fields& fields();
};

// Its slot stays registered when it is hidden, and keeps its value: the hero can walk away from an interactable,
// which hides the stick, and the keyboard and the controller move him through the same slot.
class VorMoveStick final : public engine::Component {
 public:
  MoveStickStruct moveStickStruct;
  VorGameHandleState vorStickState = VorGameHandleState::Sleep;
  AxesInput xyAxesInput{InputID::MoveStick0};

  void SetInputValue(engine::Vec2 value) { xyAxesInput.v = value; }

  void created() override;
  void shown() override { xyAxesInput.EnableInput(); }
  void hidden() override;
  static const engine::Fields& fields();

 private:
  InputID inputID_ = InputID::MoveStick0;
  engine::Ref<MoveStickRender> moveStickRender_;
};

class MoveStickRender final : public engine::Component {
 public:
  // The keys of the stick's centre, in canvas units, among the floats of the move panel's UITempData.
  static constexpr int centerXKey = 0, centerYKey = 1;

  engine::Ref<engine::Element> pointT;  // the knob
  engine::Ref<BaseButton> materButton;

  void Init(VorMoveStick& holder);
  void SetRenderState(VorGameHandleState state);
  void Reset();  // recentres the knob, but keeps the slot's value
  void letGo();  // recentres the knob and stops the hero

  void created() override;
  void frame() override;
  void hidden() override { endTapMove(); }
  static const engine::Fields& fields();

 private:
  void Init();
  void CreatePoint();
  void UpdateStruct();
  void SetInputAxesValue(engine::Vec2 value);
  bool follows(const engine::Pointer& pointer) const;

  void press();
  void drag(const engine::Pointer& pointer);
  void release();
  void startTapMove(engine::Vec2 towards);
  void endTapMove();

  engine::Ref<VorMoveStick> vorStick_;
  std::array<engine::Registration, 3> listeners_;  // on the master button
  engine::Vec2 pointInitWorldPos_{0, 0};           // the centre, in canvas units
  int finger_ = 0;                                 // the one that pressed last; the stick ignores all others
  bool isDragged_ = false;
  std::optional<float> tapMoveLeft_;  // seconds of frame time
};

}  // namespace game
