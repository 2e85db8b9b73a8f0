// Lightning between two points beside its object, such as a broken cable's. It is a line effect, which defines how
// the line bends and how often it flickers. It flickers on while game time is stopped:
//
//   {"type": "Flash", "effect": "Fx_character_lighting_linefx_2001", "endPos": [-3, 0, 0]}
#pragma once

#include <string>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class Flash final : public engine::Component {
 public:
  void shown() override;
  void lateFrame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  std::string effect_;
  engine::Vec3 startPos_{1, 0, 0}, endPos_{-1, 0, 0};  // in the world's directions
  int line_ = -1;
};

}  // namespace game
