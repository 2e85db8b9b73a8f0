// A sibling of a BaseButton that lets a key or the controller click it, as long as a finger could reach it.
#pragma once

#include <string_view>
#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

enum class ShortcutRole { Confirm, Cancel, Any, Previous, Next };

class ButtonShortcut final : public engine::Component {
 public:
  // The controller's buttons also fight, so a press in the first moment of a panel was not meant for it.
  static constexpr float deafTime = 0.5f;

  ShortcutRole role = ShortcutRole::Confirm;
  bool isOn = true;          // Of several buttons with the same role, code lets one have it.
  bool ignoresRows = false;  // A press soon after another doesn't click it: it spends something.

  void Update(float frameTime);

  void shown() override { age_ = 0; }
  void frame() override;
  static const engine::Fields& fields();

 private:
  bool isPressed();
  bool isFlicked(float direction);
  bool isInFront();

  float age_ = 0;        // seconds since it was shown, or pressed if it ignores rows
  bool isHeld_ = false;  // an arrow or the stick, in its direction
  std::vector<engine::CanvasHit> hits_;
};

}  // namespace game

template <>
struct engine::EnumNames<game::ShortcutRole> {
  static constexpr std::string_view names[] = {"Confirm", "Cancel", "Any", "Previous", "Next"};
};
