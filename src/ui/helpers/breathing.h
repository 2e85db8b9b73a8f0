// Makes the Graphic on its object pulse endlessly, in real time. Only the graphic's strength changes, so the pulse
// never causes a new layout of an idle screen.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class Breathing final : public engine::Component {
 public:
  float from = 0;  // `from` and `to` are fractions of the graphic's full strength
  float to = 1;
  float seconds = 2;  // the period

  void lateFrame() override;
  static const engine::Fields& fields();

 private:
  float time_ = 0;
};

}  // namespace game
