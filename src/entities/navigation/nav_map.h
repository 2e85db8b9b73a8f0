// The grid of the room or hallway that is being played: square cells that can be walked on or not. There is one
// for the game, built anew whenever the player enters a place, each time with a new generation. A cell is named by
// its number, -1 is none; a number is good for one generation only.
//
// Rows follow z, columns follow x, from the corner where both are least. Around the room's own area lies a margin.
// RoomToLogicMap turns rooms into grids; actors only ask.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/math.h"
#include "entities/navigation/map_config.h"
#include "entities/navigation/nav_path_factory.h"

namespace engine {
class Assets;
}

namespace game {

class NavPath;

// What becomes of a step that leads onto a blocked cell: only the room's edge and cliffs stop it; it is not made;
// or it slides along the obstacle.
enum class DisplaceType { IgnoreObstacle = 0, Obstacle = 1, DigestVector = 2 };

enum class MapRenderType { Room = 0, HallWays = 1 };

struct RowCell {
  int row = 0, col = 0;
  friend bool operator==(const RowCell&, const RowCell&) = default;
};

// Both ends belong to it.
struct CellArea {
  RowCell low, high;
  bool has(RowCell cell) const {
    return cell.row >= low.row && cell.row <= high.row && cell.col >= low.col && cell.col <= high.col;
  }
};

struct NavMapDef {
  engine::Vec3 center{0, 0, 0};
  engine::Vec2 size{0, 0};        // world units along x and z, with the margin
  glm::ivec2 exportDirect{0, 0};  // to the next room, along x and z; none: there is no next room
  MapRenderType type = MapRenderType::Room;
  friend bool operator==(const NavMapDef&, const NavMapDef&) = default;
};

// Cells of a ring, or of a part of it.
struct SectorDef {
  engine::Vec3 center{0, 0, 0};
  engine::Vec3 forward{1, 0, 0};  // its middle
  float minRadius = 0, maxRadius = 0;
  float angle = 360;  // from side to side
};

// The room in which the player is: filled by whoever makes rooms.
struct CurRoom {
  engine::Vec3 position{0, 0, 0};
  engine::Vec2 size{0, 0};  // along x and z
};

class NavMap {
 public:
  static constexpr int none = -1;
  static constexpr float precious = 0.5f;  // a cell's side, in world units
  static int wholeCells(float distance);   // rounded down

  void Init(engine::Assets& assets);  // learns what can be walked on; before, it is Normal

  std::uint32_t generation() const { return generation_; }  // 0 while there is no grid
  engine::Vec3 WorldCoordMapCenter() const { return def_.center; }
  RowCell MapSize() const { return size_; }
  MapRenderType mapRenderType() const { return def_.type; }

  // --- cells ---
  int FindNode(engine::Vec3 pos) const;  // the cell under it; none outside the grid
  int FindNodeByIndex(RowCell cell) const {
    const bool isInside = cell.row >= 0 && cell.row < size_.row && cell.col >= 0 && cell.col < size_.col;
    return isInside ? cell.row * size_.col + cell.col : none;
  }
  RowCell rowCellOf(int node) const { return {node / size_.col, node % size_.col}; }
  engine::Vec3 centerOf(int node) const;
  HeightType hType(int node) const { return types_[static_cast<std::size_t>(node)]; }

  // False for none. As it stands: for ordinary walking.
  bool IsCanWalk(int node, DisplayFilter filter = DisplayFilter::NormalWalkFilter,
                 DisplaceType displaceType = DisplaceType::DigestVector) const;

  // Whether the straight line of cells between two places is free for ordinary walking. What lies in the margin
  // is not looked at.
  bool IsTwoPointWithoutObstacle(engine::Vec3 start, engine::Vec3 end) const;
  bool IsTwoPointWithoutObstacle(RowCell start, RowCell end) const;

  // --- paths ---
  // Fills `path`, which is empty when there is no way. Both cells must belong to the grid. Whoever has only
  // blocked cells around him goes to the nearest free one first.
  void FindPath(int start, int end, DisplayFilter filter, NavPath& path);

  // --- places near others ---
  // The nearest cell of the room for ordinary walking; the one under `pos` when there is none.
  int FindNodeByAround(engine::Vec3 pos);

  // The first such cell on the way from `pos` in a direction of columns and rows; the middle of the grid when
  // there is none within 99 cells.
  engine::Vec3 FindValidDirectPos(engine::Vec3 pos, glm::ivec2 direct) const;

  // One of the room's cells there, walls too; none when there is none.
  int FindTargetNodeByRandom(const SectorDef& sector);

  // One that can be walked on, among those more than minHalfSideLen and at most maxHalfSideLen rows or columns
  // away; `pos` when there is none.
  engine::Vec3 RandomValidPosInRect(engine::Vec3 pos, int minHalfSideLen, int maxHalfSideLen);

  // How far something that bounces off the room's border flies. The border lies two cells inside the room.
  struct Raycast {
    engine::Vec3 pos{0, 0, 0};
    bool isBorder = false;
  };
  Raycast GetRaycastValidPos(engine::Vec3 startPos, engine::Vec3 direct) const;

  // Where to leave for the next room: the outermost place on that side that can be walked on. The middle of the
  // grid when there is none, and outside rooms.
  engine::Vec3 ExportPosition() const;

  // --- the room; see RoomToLogicMap ---
  // A new grid on which all is Normal, and all the room's own. False when the same one was made in this frame:
  // then it stays, with all that stands on it.
  bool CreateMap(const NavMapDef& def, std::int64_t frame);
  void SetExtendedInfo(const CellArea& own);  // all else is margin
  void setType(int node, HeightType type) { types_[static_cast<std::size_t>(node)] = type; }

  const std::optional<CurRoom>& getCurRoom() const { return room_; }  // none in a hallway
  void setCurRoom(std::optional<CurRoom> room) { room_ = room; }

 private:
  RowCell rowCellAt(engine::Vec3 pos) const;  // may lie outside
  engine::Vec3 cornerOf(RowCell cell) const;  // the one where x and z are least
  bool isFreeInRoom(int node) const { return IsCanWalk(node) && own_.has(rowCellOf(node)); }

  MapConfigSO displayConfig_;
  std::uint32_t generation_ = 0;
  std::int64_t frame_ = -1;  // in which it was made
  NavMapDef def_;
  RowCell size_;
  CellArea own_;
  std::vector<HeightType> types_;  // row by row
  std::optional<CurRoom> room_;

  NavPathFactory pathFactory_;
  std::vector<int> found_;       // what a search collects
  std::vector<bool> isVisited_;  // by FindNodeByAround
};

}  // namespace game
