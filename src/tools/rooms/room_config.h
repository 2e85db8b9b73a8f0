// The room brush: paints a grid over the ground with kinds of areas, and keeps it in a text file, which it opens
// if it is there. The mouse paints with the chosen kind and width.
//
//   ./play --scene room-brush --set gridSize=[10,16] --set file=/tmp/room.txt
#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "tools/rooms/room_area.h"

namespace engine {
class Gizmos;
struct Operation;
}  // namespace engine

namespace game {

class RoomConfig final : public engine::Component {
 public:
  enum BRUSH_SIZE { ONE = 1, THREE = 3, FIVE = 5 };

  bool mapNodeWireFrame = true;  // draws the grid
  Cell cellSize{1, 1};
  Cell gridSize{0, 0};  // columns and rows
  std::vector<RoomMapNode> nodes;
  int selectedNodeIndex = -1;
  std::string file;
  AreaType flag = AreaType::CORNER;  // what the mouse paints
  int width = ONE;                   // of its brush, in cells; odd

  // Paints a square of width x width cells around the cell; those outside the grid are left out.
  void setNodeFlag(int index, int brushWidth, AreaType type);
  int GetNodeIndex(engine::Vec3 position) const;  // -1 outside the grid
  int getNodeIndexByCoordinate(int column, int row) const { return column + row * gridSize.x; }
  int getColNum() const { return gridSize.x; }

  void writeRoomAreaData(const std::string& filePath);
  // Returns false and changes nothing if the file is missing or malformed.
  bool readRoomAreaData(const std::string& filePath);
  std::string FormatMapContent();

  void updateGrid();  // follows the object and the sizes; a new size clears the grid

  void created() override;
  void firstFrame() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void drawGrid(engine::Gizmos& gizmos) const;
  void drawMapNodes(engine::Gizmos& gizmos) const;
  void save();
  void load();
  void widen();
  void paintTo(engine::Vec3 point);

  bool mayOverwrite_ = true;             // false once `file` was there but couldn't be read
  std::optional<engine::Vec3> painted_;  // where the brush is on the ground, while it paints
  engine::Vec3 centerPos_{0, 0, 0}, lowLeftPos_{0, 0, 0}, upRightPos_{0, 0, 0};
  engine::Registration drawn_;
};

}  // namespace game
