// Stretches its element between a top and a bottom margin of the screen, once, before its first frame.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class UIMinMaxFix final : public engine::Component {
 public:
  float top = 0;  // the margins, in canvas units
  float bottm = 0;

  void fixMinMax() const;

  void firstFrame() override { fixMinMax(); }
  static const engine::Fields& fields();
};

}  // namespace game
