// A part of a panel that lies in another layer, a strip above other panels for instance. It is shown and hidden
// with its panel, which lists it.
#pragma once

#include "engine/data/fields.h"
#include "engine/scene/component.h"

namespace game {

class ExtraUI final : public engine::Component {
 public:
  int Layout = -1;         // the layer that it moves into; -1: it stays where it is
  int index = -1;          // among the panels there
  bool isDisPlay = false;  // it comes with its panel

  void shown() override;
  static const engine::Fields& fields();
};

}  // namespace game
