// A sibling of a BaseButton that makes it a switch: each click turns it on or off. The button shows the state
// Pressed while it is on, so it needs "EnableSlotChange": false.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"

namespace game {

class Toggle final : public engine::Component {
 public:
  engine::Event OnValueChanged;  // by a click

  bool isOn() const { return isOn_; }
  void setOn(bool isOn);

  void created() override;
  static const engine::Fields& fields();

 private:
  bool isOn_ = false;
};

}  // namespace game
