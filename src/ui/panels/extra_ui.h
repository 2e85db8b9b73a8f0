// A part of a panel that is displayed in another layer, such as a strip above other panels. The panel lists it in
// ExtraUIList and shows and hides it with itself.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class ExtraUI final : public engine::Component {
 public:
  int Layout = -1;         // the layer that it moves to; -1 leaves it where it is
  int index = -1;          // the sort order among the panels of that layer
  bool isDisPlay = false;  // it is shown when its panel is shown

  void shown() override;
  static const engine::Fields& fields();
};

}  // namespace game
