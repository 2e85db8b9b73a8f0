// The navigation grid of the current room or hallway: square cells that are walkable or blocked. The game has one
// grid, which is rebuilt with a new generation whenever the hero enters a room or hallway. A cell is identified by
// its node index, with -1 for no cell. An index is valid for one generation only.
//
// Rows run along z and columns along x, starting at the minimum corner. A margin surrounds the room's own area.
// RoomToLogicMap builds the grid from a room; actors only query it.
#pragma once

#include <array>
#include <cstdint>
#include <cstdlib>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/math.h"
#include "entities/navigation/displace_type.h"
#include "entities/navigation/map_config.h"
#include "entities/navigation/nav_path_factory.h"

namespace engine {
class Assets;
}

namespace game {

class NavPath;

enum class MapRenderType { Room = 0, HallWays = 1 };

struct RowCell {
  int row = 0, col = 0;
  friend bool operator==(const RowCell&, const RowCell&) = default;
  // Returns whether at most `diff` steps along rows and columns lie between the cells.
  bool IsAlmostEqual(RowCell other, int diff) const {
    return std::abs(row - other.row) + std::abs(col - other.col) <= diff;
  }
};

// A rectangle of cells; both corners are inclusive.
struct CellArea {
  RowCell low, high;
  bool has(RowCell cell) const {
    return cell.row >= low.row && cell.row <= high.row && cell.col >= low.col && cell.col <= high.col;
  }
};

struct NavMapDef {
  engine::Vec3 center{0, 0, 0};
  engine::Vec2 size{0, 0};        // in world units along x and z, including the margin
  glm::ivec2 exportDirect{0, 0};  // the direction of the next room along x and z; zero if there is none
  MapRenderType type = MapRenderType::Room;
  friend bool operator==(const NavMapDef&, const NavMapDef&) = default;
};

// A ring, or a sector of a ring.
struct SectorDef {
  engine::Vec3 center{0, 0, 0};
  engine::Vec3 forward{1, 0, 0};  // the sector's centre line
  float minRadius = 0, maxRadius = 0;
  float angle = 360;  // the full opening angle, in degrees
};

// The room that the hero is in. The code that creates rooms sets it.
struct CurRoom {
  engine::Vec3 position{0, 0, 0};
  engine::Vec2 size{0, 0};  // along x and z
};

class NavMap {
 public:
  static constexpr int none = -1;
  static constexpr float precious = 0.5f;  // the side length of a cell, in world units
  static int toCells(float distance);      // converts a distance to cells, rounding down

  void Init(engine::Assets& assets);  // loads the walk filters; until then only Normal is walkable

  std::uint32_t generation() const { return generation_; }  // 0 while there is no grid
  engine::Vec3 WorldCoordMapCenter() const { return def_.center; }
  RowCell MapSize() const { return size_; }
  MapRenderType mapRenderType() const { return def_.type; }

  // --- cells ---
  int FindNode(engine::Vec3 pos) const;     // returns the cell under `pos`, or `none` outside the grid
  int nearestNode(engine::Vec3 pos) const;  // the same, but the nearest cell outside the grid
  int FindNodeByIndex(RowCell cell) const {
    const bool isInside = cell.row >= 0 && cell.row < size_.row && cell.col >= 0 && cell.col < size_.col;
    return isInside ? cell.row * size_.col + cell.col : none;
  }
  RowCell rowCellOf(int node) const { return {node / size_.col, node % size_.col}; }
  engine::Vec3 centerOf(int node) const;
  HeightType hType(int node) const { return types_[static_cast<std::size_t>(node)]; }

  bool IsExtendedAreaNode(int node) const { return !own_.has(rowCellOf(node)); }  // it belongs to the margin

  // Returns false for `none`. The default arguments describe ordinary walking.
  bool IsCanWalk(int node, DisplayFilter filter = DisplayFilter::NormalWalkFilter,
                 DisplaceType displaceType = DisplaceType::DigestVector) const;

  // Returns whether the straight line of cells between two positions is free for ordinary walking. The test ends
  // where the line enters the margin. No line passes between two blocked cells that touch at a corner.
  bool IsTwoPointWithoutObstacle(engine::Vec3 start, engine::Vec3 end) const;
  bool IsTwoPointWithoutObstacle(RowCell start, RowCell end) const;
  std::vector<RowCell> BresenhamLine(RowCell start, RowCell end) const;  // that line, as far as it is in the room
  std::vector<int> FindNodesInLine(engine::Vec3 start, engine::Vec3 end) const;  // empty for an end off the grid

  // Returns the centre of the first of these cells that is blocked, `curPos` if there are no cells at all, or
  // nullopt if all are free.
  std::optional<engine::Vec3> IsExistNonevalidNos(std::span<const int> nodes, engine::Vec3 curPos) const;

  // Returns the first blocked cell from `start` on, `direct` rows and columns per step, or `none` if there is none
  // before the end of the grid.
  int GetRaycastNonevalidNode(RowCell start, RowCell direct) const;

  // --- paths ---
  // Fills `path`, or leaves it empty if the end is unreachable. Both cells must be in the grid. If the start is
  // blocked, the path first leads to the nearest free cell.
  void FindPath(int start, int end, DisplayFilter filter, NavPath& path);

  // --- position queries ---
  // Returns the nearest walkable cell of the room, or the cell under `pos` if there is none.
  int FindNodeByAround(engine::Vec3 pos);

  // Returns the first walkable cell of the room from `pos` in steps of `direct` (columns, rows), or the centre of
  // the grid if there is none within 99 cells.
  engine::Vec3 FindValidDirectPos(engine::Vec3 pos, glm::ivec2 direct) const;

  // Returns a random cell of the room inside the sector, blocked cells included, or `none`.
  int FindTargetNodeByRandom(const SectorDef& sector);
  // The candidates and the result of its last call, for developers.
  const std::vector<int>& FindTargetNodes() const { return targetNodes_; }
  int FindTargetNode() const { return targetNode_; }

  // Returns a random walkable cell that is more than minHalfSideLen and at most maxHalfSideLen rows or columns
  // away, or `pos` if there is none.
  engine::Vec3 RandomValidPosInRect(engine::Vec3 pos, int minHalfSideLen, int maxHalfSideLen);

  // The end point of a flight that bounces off the room's border. The border is two cells inside the room.
  struct Raycast {
    engine::Vec3 pos{0, 0, 0};
    bool isBorder = false;
  };
  Raycast GetRaycastValidPos(engine::Vec3 startPos, engine::Vec3 direct) const;

  // Returns the signs of `from` - `to` along x and z, or (0, 0) if a position is outside the grid or both are in
  // the same cell.
  glm::ivec2 GetCompareToTargetNodeDirect(engine::Vec3 from, engine::Vec3 to) const;

  // Returns the exit to the next room: the outermost walkable position on that side. Returns the centre of the
  // grid if there is none, and in hallways.
  engine::Vec3 ExportPosition() const;

  // --- borders; corners are in the order of high z, low x first, and clockwise from there ---
  std::array<engine::Vec3, 4> corners() const;       // LT, RT, RD, LD
  std::array<engine::Vec3, 4> innerCorners() const;  // of a ring that lies one cell inside the room
  std::array<engine::Vec3, 4> innerMiddles() const;  // L, R, T, D: one cell further inside, opposite the centre

  // Where a segment meets that ring: the nearer end's cell if it lies on it, `none` if there is no crossing.
  int FindNodeByDirect(engine::Vec3 fromPos, engine::Vec3 toPos) const;
  // Where a ray of 60 units meets the ring, or the centre of the grid if it doesn't.
  engine::Vec3 GetLineIntersectionBorderPoint(engine::Vec3 lineStart, engine::Vec3 lineEnd) const;
  static engine::Vec3 LineAEndPos(engine::Vec3 lineStart, engine::Vec3 lineEnd);  // the end of that ray

  // --- building the grid; see RoomToLogicMap ---
  // Creates a grid of Normal cells without a margin. If the same grid was already created in this frame, it is
  // kept and the function returns false.
  bool CreateMap(const NavMapDef& def, std::int64_t frame);
  void leaveLevel();                          // The next grid is a new one, even if it is created in this frame.
  void SetExtendedInfo(const CellArea& own);  // everything outside `own` is margin
  void setType(int node, HeightType type) { types_[static_cast<std::size_t>(node)] = type; }

  const std::optional<CurRoom>& getCurRoom() const { return room_; }  // nullopt in a hallway
  void setCurRoom(std::optional<CurRoom> room) { room_ = room; }

 private:
  RowCell rowCellAt(engine::Vec3 pos) const;  // may be outside the grid
  engine::Vec3 cornerOf(RowCell cell) const;  // the minimum corner
  bool isFreeInRoom(int node) const { return IsCanWalk(node) && own_.has(rowCellOf(node)); }

  MapConfigSO displayConfig_;
  std::uint32_t generation_ = 0;
  std::int64_t frame_ = -1;  // the frame in which the grid was created
  NavMapDef def_;
  RowCell size_;
  CellArea own_;
  std::vector<HeightType> types_;  // row by row
  std::optional<CurRoom> room_;

  NavPathFactory pathFactory_;
  std::vector<int> targetNodes_;
  int targetNode_ = none;
  std::vector<int> found_;       // scratch list of the position queries
  std::vector<bool> isVisited_;  // scratch flags of FindNodeByAround()
};

}  // namespace game
