// A sibling of a BaseScrollRect that reports the taps which miss the list's entries. A finger that has moved
// doesn't tap.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"

namespace game {

class UnlockCardScrowView final : public engine::Component {
 public:
  engine::Event tapped;

  void created() override;
  static const engine::Fields& fields();
};

}  // namespace game
