// A line of text that the player types. A press on it takes the keys; Enter, Escape or a press elsewhere gives
// them back. Its Label shows the text, with a caret while it is being typed.
//
//   {"type": "TextField", "label": "Words", "accepted": "0123456789", "longest": 4}
#pragma once

#include <string>

#include "engine/canvas/pointer_target.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class TextField final : public engine::PointerTarget {
 public:
  engine::Ref<engine::Label> label;
  std::string accepted;  // the characters that may be typed; empty for all
  int longest = 40;
  engine::Event OnValueChanged;

  const std::string& text() const { return text_; }
  void setText(std::string_view text);
  bool isTyping() const { return isTyping_; }

  void created() override { show(); }
  void frame() override;
  void hidden() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  static const engine::Fields& fields();

 private:
  void setTyping(bool isTyping);
  void show() const;
  bool isOn(engine::Vec2 pixel) const;

  std::string text_;
  bool isTyping_ = false;
};

}  // namespace game
