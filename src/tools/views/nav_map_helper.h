// Draws the navigation grid of the current room, and what was searched on it. Each part has its switch in
// GameConfig. With IsDebugNavpath, the keys L, J, I and K move the start of a test path, and the arrows its end.
#pragma once

#include <span>

#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

class NavMapHelper final : public OverlayView {
 public:
  engine::Vec2 startNodeXY{0, 0}, endNodeXY{0, 0};  // x and z
  bool showsBorder = false, showsLine = false, showsSizes = false, showsDirect = false;

  int startNode() const { return startNode_; }  // NavMap::none outside the grid
  int endNode() const { return endNode_; }

  void CreateAllNodeHelpBoxes();  // labels every cell with its row and column

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void draw(engine::Gizmos& gizmos) override;
  void DrawAroundPoint(engine::Gizmos& gizmos) const;
  void DrawExtendAndExport(engine::Gizmos& gizmos) const;
  void DrawStartEndValidNode(engine::Gizmos& gizmos) const;
  void DrawFindNodeByDirect(engine::Gizmos& gizmos) const;
  void VerifyBresenhamLine(engine::Gizmos& gizmos) const;
  void DrawSizeCircle(engine::Gizmos& gizmos) const;

  int startNode_ = -1, endNode_ = -1;
  bool hasLabels_ = false;
};

}  // namespace game
