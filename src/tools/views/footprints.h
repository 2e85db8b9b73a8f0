// Outlines the rectangles that floors, corners, doors and interactables mark on the navigation grid.
#pragma once

#include "tools/host/overlay_view.h"

namespace game {

class Footprints final : public OverlayView {
 private:
  void draw(engine::Gizmos& gizmos) override;
};

}  // namespace game
