// The input of an on-screen control. The control keeps one as a member, writes `v`, and enables it while the
// control is shown; the InputManager reads it once per frame. A slot holds one input: an input that is enabled
// while its slot is taken is ignored. Destroying an input frees its slot.
//
//   AxesInput stick_{InputID::MoveStick0};
//   stick_.v = {1, 0};
#pragma once

#include <array>

#include "engine/core/math.h"
#include "framework/current.h"
#include "framework/input/input_types.h"

namespace game {

// The InputManager owns one InputSlots for each input type.
template <class Input>
class InputSlots : public Current<InputSlots<Input>> {
 public:
  Input*& operator[](InputID slot) { return inputs_[static_cast<std::size_t>(slot)]; }
  Input* operator[](InputID slot) const { return inputs_[static_cast<std::size_t>(slot)]; }
  auto begin() const { return inputs_.begin(); }
  auto end() const { return inputs_.end(); }
  void clear() { inputs_.fill(nullptr); }

 private:
  std::array<Input*, inputCount> inputs_{};
};

template <class Input, class Value>
class BaseInput {
 public:
  explicit BaseInput(InputID k) : k_(k) {}
  ~BaseInput() { DisableInput(); }
  BaseInput(const BaseInput&) = delete;
  BaseInput& operator=(const BaseInput&) = delete;

  Value v{};
  void ResetValue() { v = {}; }

  InputID k() const { return k_; }
  void setK(InputID k) {
    const bool wasEnabled = isEnabled_;
    if (k == k_) return;
    DisableInput();
    k_ = k;
    if (wasEnabled) EnableInput();
  }

  void EnableInput() {
    if (isEnabled_) return;
    isEnabled_ = true;
    Input*& occupant = InputSlots<Input>::Instance()[k_];
    if (!occupant) occupant = self();
  }
  void DisableInput() {
    if (!isEnabled_) return;
    isEnabled_ = false;
    if (!InputSlots<Input>::exists()) return;  // The game was destroyed before its screens.
    Input*& occupant = InputSlots<Input>::Instance()[k_];
    if (occupant == self()) occupant = nullptr;
  }

 private:
  Input* self() { return static_cast<Input*>(this); }
  InputID k_;
  bool isEnabled_ = false;
};

struct AxesInput : BaseInput<AxesInput, engine::Vec2> {
  using BaseInput::BaseInput;
  engine::Vec2 axesValue{0, 0};  // this frame's value, from this control, the keyboard or a controller
};

struct ButtonInput : BaseInput<ButtonInput, bool> {
  using BaseInput::BaseInput;
  ButtonStatus status = ButtonStatus::None;
};

}  // namespace game
