/*
 * Paints kinds of areas onto a grid of cells around the object and keeps that grid in a text file.
 * Each frame first fits the bounds and nodes to the object and the sizes, then turns the mouse's
 * place on the ground into a cell, and a stroke writes the chosen kind into the cells it passes.
 * Painting, drawing, reading and writing share nodes, which lie row by row, so that a cell's index
 * is column + row * columns. Loading decides whether a later save may replace the file.
 */
#include "tools/rooms/room_config.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/scene/component_type.h"
#include "engine/world/gizmos.h"
#include "presentation/overlay.h"
#include "tools/host/workshop.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec3;

// The position in this table is the number of the AreaType, as drawMapNodes looks colours up by
// it, so a new kind needs its colour at the matching place.
constexpr Color tileColors[areaTypes] = {{1, 1, 1, 0.4f},              // NONE, which is not drawn
                                         {0, 0, 1, 0.4f},              // tileCornerColor
                                         {0, 1, 1, 0.4f},              // tileFloorDecorationColor
                                         {0.5f, 0, 0.5f, 0.4f},        // tileMonsterRefreshPointColor
                                         {0.75f, 0.75f, 0.75f, 0.4f},  // tileHighWallColor
                                         {1, 0, 0, 0.4f},              // tileRoadClosureColor
                                         {0, 1, 0, 0.4f}};             // tileOpenAndCloseDoorColor
constexpr Color tileSelectColor{1, 1, 0, 0.4f};

}  // namespace

// --- painting

void RoomConfig::setNodeFlag(int index, int brushWidth, AreaType type) {
  // An odd brush has a cell in its middle: width 3 reaches one cell to each side. A width of 4
  // would reach 2 and cover five cells, so it is refused.
  if (brushWidth <= 0 || brushWidth % 2 == 0)
    return engine::logError("The width of the brush must be odd, and is {}.", brushWidth);
  // This drops the -1 of GetNodeIndex. A grid without columns has no nodes after updateGrid, so it
  // also keeps the next division from dividing by zero.
  if (index < 0 || index >= std::ssize(nodes)) return;
  const int reach = brushWidth / 2;
  // With 10 columns, index 23 is column 3 of row 2.
  const Cell center{index % gridSize.x, index / gridSize.x};
  // Clamping keeps the brush from wrapping into a neighbouring row: width 3 at column 0 paints
  // columns 0 and 1.
  for (int row = std::max(center.y - reach, 0); row <= std::min(center.y + reach, gridSize.y - 1); ++row)
    for (int column = std::max(center.x - reach, 0); column <= std::min(center.x + reach, gridSize.x - 1);
         ++column)
      nodes[static_cast<std::size_t>(getNodeIndexByCoordinate(column, row))].flag = type;
}

int RoomConfig::GetNodeIndex(Vec3 position) const {
  // Both round towards zero, so a point just left of or below the grid still counts as its first cell.
  const int column = static_cast<int>((position.x - lowLeftPos_.x) / static_cast<float>(cellSize.x));
  const int row = static_cast<int>((position.z - lowLeftPos_.z) / static_cast<float>(cellSize.y));
  // Without the test of the columns, column 10 of row 0 in a grid of 10 columns would become index
  // 10, the first cell of row 1.
  const bool isInside = column >= 0 && row >= 0 && column < gridSize.x && row < gridSize.y;
  return isInside ? getNodeIndexByCoordinate(column, row) : -1;
}

void RoomConfig::updateGrid() {
  centerPos_ = object().transform.worldPosition();
  // For 10 by 16 cells of size 1 this is (5, 8), so the grid reaches 5 to each side along x and 8
  // along z.
  const Cell half = cellSize * (gridSize / 2);
  lowLeftPos_ = centerPos_ - Vec3(half.x, 0, half.y);
  upRightPos_ = centerPos_ + Vec3(half.x, 0, half.y);
  const int count = gridSize.x * gridSize.y;
  // The flags survive a move of the object or another cell size, because only a different number
  // of cells rebuilds the nodes.
  if (std::ssize(nodes) == count) return;
  nodes.clear();
  for (int i = 0; i < count; ++i) nodes.push_back({i, AreaType::NONE});
}

// --- the file

std::string RoomConfig::FormatMapContent() {
  // The bounds must follow the object's present place before they are written.
  updateGrid();
  return RoomArea{{lowLeftPos_.x, lowLeftPos_.z}, {upRightPos_.x, upRightPos_.z}, cellSize, gridSize, nodes}
      .text();
}

void RoomConfig::writeRoomAreaData(const std::string& filePath) {
  if (filePath.empty()) return engine::logError("The setting file is empty: name the file to write.");
  if (gridSize.x <= 0 || gridSize.y <= 0) return engine::logError("The setting gridSize is empty.");
  if (!engine::replaceFile(filePath, FormatMapContent()))
    return engine::logError("{} can't be written.", filePath);
  engine::logInfo("[Succeed] Export room area data[{}] done!", filePath);
}

bool RoomConfig::readRoomAreaData(const std::string& filePath) {
  const auto text = engine::readFile(filePath);
  // This is logged if there is no text at all; otherwise the parser gets the string for its own
  // reason.
  std::string problem = "the file can't be read";
  auto area = text ? RoomArea::read(*text, problem) : std::nullopt;
  if (!area) {
    engine::logError("{}: {}", filePath, problem);
    return false;
  }
  cellSize = area->cellSize;
  gridSize = area->gridSize;
  nodes = std::move(area->nodes);
  // The file holds only x and z, so the height is that of the last known centre. The next
  // updateGrid derives the bounds from the object again.
  lowLeftPos_ = {area->low.x, centerPos_.y, area->low.y};
  upRightPos_ = {area->high.x, centerPos_.y, area->high.y};
  engine::logInfo("[Succeed] Import room area data[{}] done!", filePath);
  return true;
}

// A missing file logs an error but may still be written, as nothing would be lost. Only one that
// exists and fails to read blocks save.
void RoomConfig::load() { mayOverwrite_ = readRoomAreaData(file) || !std::filesystem::exists(file); }

void RoomConfig::save() {
  if (!mayOverwrite_)
    return engine::logError("{} couldn't be read, so it isn't replaced. Mend it and read it again.", file);
  writeRoomAreaData(file);
}

// --- the tool

void RoomConfig::created() {
  drawn_ = Overlay::Instance().drawn.add([this](engine::Gizmos& gizmos) {
    // The sizes may have changed since the last frame, and drawing divides node indices by the
    // columns, so nodes and bounds are matched here too.
    updateGrid();
    if (!mapNodeWireFrame) return;
    drawGrid(gizmos);
    drawMapNodes(gizmos);
  });
}

void RoomConfig::firstFrame() {
  // A grid that has no file yet is normal, so load and its error are skipped.
  if (std::filesystem::exists(file)) load();
}

void RoomConfig::frame() {
  using engine::Key;
  updateGrid();
  const Workshop& workshop = Workshop::Instance();
  const engine::Input& input = workshop.input();
  // The digit keys choose by the number of the kind, so 0 selects the first one, NONE, which
  // erases.
  for (int kind = 0; kind < areaTypes; ++kind)
    if (input.pressed(static_cast<Key>(static_cast<int>(Key::Digit0) + kind))) flag = static_cast<AreaType>(kind);
  if (input.pressed(Key::B)) widen();
  const auto point = workshop.groundUnderMouse();
  selectedNodeIndex = point ? GetNodeIndex(*point) : -1;
  const bool isClicked = workshop.isWorldClicked();
  // A click off the ground leaves painted_ empty, so dragging on from there paints nothing. If the
  // mouse leaves the ground during a stroke, the last point stays and the stroke goes on from it.
  if (isClicked) painted_ = point;
  if (!isClicked && !input.mouseHeld()) painted_.reset();
  if (painted_ && point) paintTo(*point);
}

// Leaves no gaps, however fast the mouse is.
void RoomConfig::paintTo(Vec3 point) {
  const float cell = static_cast<float>(std::min(cellSize.x, cellSize.y));
  // Samples lie less than half the shorter cell side apart: 3 units over cells of 1 give 7 steps
  // of about 0.43. painted_ must be set.
  const int steps = 1 + static_cast<int>(2 * glm::distance(*painted_, point) / cell);
  // The start was painted by the call before. On a click both points are the same, and the single
  // step paints it.
  for (int i = 1; i <= steps; ++i) {
    const int index = GetNodeIndex(glm::mix(*painted_, point, static_cast<float>(i) / static_cast<float>(steps)));
    if (index >= 0) setNodeFlag(index, width, flag);
  }
  painted_ = point;
}

// A width of 2 or 4, which the field's range lets through, goes back to 1.
void RoomConfig::widen() { width = width == ONE ? THREE : width == THREE ? FIVE : ONE; }

void RoomConfig::drawGrid(engine::Gizmos& gizmos) const {
  gizmos.color = {1, 1, 1, 1};
  // There is one line more than there are rows, as both outer edges are drawn.
  for (int row = 0; row <= gridSize.y; ++row) {
    const float z = lowLeftPos_.z + static_cast<float>(row * cellSize.y);
    gizmos.line({lowLeftPos_.x, lowLeftPos_.y, z}, {upRightPos_.x, centerPos_.y, z});
  }
  for (int column = 0; column <= gridSize.x; ++column) {
    const float x = lowLeftPos_.x + static_cast<float>(column * cellSize.x);
    gizmos.line({x, lowLeftPos_.y, lowLeftPos_.z}, {x, centerPos_.y, upRightPos_.z});
  }
}

void RoomConfig::drawMapNodes(engine::Gizmos& gizmos) const {
  for (const RoomMapNode& node : nodes) {
    // This comes before the choice of colour, so an unpainted cell isn't highlighted under the
    // mouse.
    if (node.flag == AreaType::NONE) continue;
    gizmos.color =
        node.index == selectedNodeIndex ? tileSelectColor : tileColors[static_cast<std::size_t>(node.flag)];
    // Half a cell is added because the box is placed by its centre: index 23 of 10 columns lies at
    // (3.5, 2.5) cells.
    const engine::Vec2 at = engine::Vec2(node.index % gridSize.x, node.index / gridSize.x) + 0.5f;
    const engine::Vec2 size = cellSize;
    gizmos.box({lowLeftPos_.x + at.x * size.x, centerPos_.y, lowLeftPos_.z + at.y * size.y}, {size.x, 0, size.y});
  }
}

const engine::Fields& RoomConfig::fields() {
  using T = RoomConfig;
  static const engine::Fields list = engine::Fields::of<T>({
      {"mapNodeWireFrame", &T::mapNodeWireFrame, "draws the grid"},
      {"cellSize", &T::cellSize, "the size of a cell along x and z", {.min = 1, .max = 10000}},
      {"gridSize", &T::gridSize, "the columns and rows", {.min = 0, .max = 1000}},
      {"file", &T::file, "the text file that keeps the grid; it is opened if it is there"},
      {"flag", &T::flag, "the kind of area that the mouse paints"},
      {"width", &T::width, "of the brush, in cells: 1, 3 or 5", {.min = 1, .max = 5}},
  });
  return list;
}

std::span<const engine::Operation> RoomConfig::operations() {
  // The names are those of the public methods, but the calls go to load and save, which use `file`
  // and guard it against being replaced after a failed read.
  static constexpr engine::Operation list[] = {{"readRoomAreaData", engine::call<&RoomConfig::load>},
                                               {"writeRoomAreaData", engine::call<&RoomConfig::save>},
                                               {"widenBrush", engine::call<&RoomConfig::widen>}};
  return list;
}

}  // namespace game
