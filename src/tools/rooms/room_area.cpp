#include "tools/rooms/room_area.h"

#include <fmt/format.h>

#include <utility>

#include "engine/core/number_text.h"
#include "engine/data/document.h"

namespace game {
namespace {

using engine::Value;

// Reads whole numbers, and remembers the first fault.
class Numbers {
 public:
  explicit Numbers(std::string& problem) : problem_(problem) {}

  int number(Value value, std::string_view name, long long least, long long most) {
    const auto whole = value.integer();
    if (whole && *whole >= least && *whole <= most) return static_cast<int>(*whole);
    refuse(name, fmt::format("a whole number from {} to {}", least, most), value.line());
    return 0;
  }

  void needSize(Value list, std::string_view name, long long size) {
    if (!list.isList() || std::cmp_not_equal(list.size(), size))
      refuse(name, fmt::format("a list of {} numbers", size), list.line());
  }

  bool areGood() const { return problem_.empty(); }

 private:
  void refuse(std::string_view name, std::string_view need, int line) {
    if (problem_.empty()) problem_ = fmt::format("line {}: {} must be {}", line, name, need);
  }
  std::string& problem_;
};

}  // namespace

std::string RoomArea::text() const {
  std::string result = fmt::format("{{\n\"bound\":[\n{},{},{},{}\n],\n", engine::toText(low.x),
                                   engine::toText(low.y), engine::toText(high.x), engine::toText(high.y));
  result += fmt::format("\"metric\":{{\n\"cellSize\":[\n{},{}\n],\n\"colNum\":{},\n\"rowNum\":{}\n}},\n\"node\":[",
                        cellSize.x, cellSize.y, gridSize.x, gridSize.y);
  for (std::size_t i = 0; i < nodes.size(); ++i)
    result += fmt::format("{}{}{}", i == 0 ? "" : ",", i % static_cast<std::size_t>(gridSize.x) == 0 ? "\n" : "",
                          static_cast<int>(nodes[i].flag));
  return result + "\n]\n}";
}

std::optional<RoomArea> RoomArea::read(std::string_view text, std::string& problem) {
  problem.clear();
  const auto document = engine::Document::parse(text, "room area", &problem);
  if (!document) return std::nullopt;
  const Value bound = document->root()["bound"], metric = document->root()["metric"],
              node = document->root()["node"];
  constexpr long long farthest = 1'000'000, largest = 10'000;  // world units, and cells along one side
  Numbers read(problem);
  RoomArea area;
  read.needSize(bound, "bound", 4);
  read.needSize(metric["cellSize"], "cellSize", 2);
  if (!read.areGood()) return std::nullopt;
  for (int axis = 0; axis < 2; ++axis) {
    const auto index = static_cast<std::size_t>(axis);
    area.low[axis] = static_cast<float>(read.number(bound[index], "bound", -farthest, farthest));
    area.high[axis] = static_cast<float>(read.number(bound[index + 2], "bound", -farthest, farthest));
    area.cellSize[axis] = read.number(metric["cellSize"][index], "cellSize", 1, largest);
  }
  area.gridSize = {read.number(metric["colNum"], "colNum", 1, largest),
                   read.number(metric["rowNum"], "rowNum", 1, largest)};
  read.needSize(node, "node", 1LL * area.gridSize.x * area.gridSize.y);
  if (!read.areGood()) return std::nullopt;
  for (const Value flag : node)
    area.nodes.push_back(
        {static_cast<int>(area.nodes.size()), static_cast<AreaType>(read.number(flag, "node", 0, areaTypes - 1))});
  if (!read.areGood()) return std::nullopt;
  return area;
}

}  // namespace game
