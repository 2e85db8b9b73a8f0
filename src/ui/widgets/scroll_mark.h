// The scroll bar of a vertical list. Its first child is the thumb, which marks the visible part of the list. The
// thumb is updated after each frame and is hidden while the whole list fits.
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
