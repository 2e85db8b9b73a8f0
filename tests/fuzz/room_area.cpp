// The reader of the files that the room brush keeps. Whatever it accepts must survive being written and read
// again.
#include "tools/rooms/room_area.h"

#include <cstdio>
#include <cstdlib>

#include "fuzz/fuzz.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using game::RoomArea;
  std::string problem;
  const auto area = RoomArea::read({reinterpret_cast<const char*>(data), size}, problem);
  if (!area) return 0;
  const auto again = RoomArea::read(area->text(), problem);
  if (again && again->nodes == area->nodes && again->low == area->low && again->high == area->high &&
      again->cellSize == area->cellSize && again->gridSize == area->gridSize)
    return 0;
  std::printf("changed by saving: %s\n", problem.c_str());
  std::abort();
}

std::vector<std::string> seedInputs() {
  return {
      "{\n\"bound\":[\n-2,-1,2,1\n],\n\"metric\":{\n\"cellSize\":[\n1,1\n],\n\"colNum\":4,\n\"rowNum\":2\n},\n"
      "\"node\":[\n0,1,2,3,\n4,5,6,0\n]\n}",
      R"({"bound": [0, 0, 10, 10], "metric": {"cellSize": [2, 3], "colNum": 1, "rowNum": 1}, "node": [6]})",
  };
}
