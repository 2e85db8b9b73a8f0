// The scroll bar of a vertical list. Its first child is the thumb, which marks the visible part of the list. The
// thumb is updated after each frame and is hidden while the whole list fits.
#pragma once

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class ScrollView;
}

namespace game {

class ScrollMark final : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> list;

  void lateFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
