// Shows where one stands in a vertical list: its first child covers the part of it that the list shows. Follows
// the list after each frame, and is hidden while the list shows everything.
#pragma once

#include "engine/canvas/scroll_view.h"
#include "engine/data/fields.h"

namespace game {

class ScrollMark final : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> list;

  void lateFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
