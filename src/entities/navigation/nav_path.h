// The path of one actor: grid cells from the start of the search to the target, without the cells where the
// direction doesn't change. It stores node indices and the generation of their grid; the path is invalid once the
// grid has been rebuilt. The actor owns it and reuses it for each search.
#pragma once

#include <cstdint>
#include <iterator>
#include <vector>

#include "engine/core/math.h"
#include "framework/game_config.h"

namespace game {

class NavMap;

class NavPath {
 public:
  std::vector<int> nodes;        // cell indices (see NavMap)
  std::uint32_t generation = 0;  // the generation of their grid

  void Clear() { nodes.clear(); }

  // Returns the next waypoint, which is the second node, or -1 if there is none.
  int GetNextValidNode() const { return hasNext() ? nodes[1] : -1; }

  // Drops the waypoint that was reached. The first node stays, because it only marks the start of the search.
  void arrive() {
    if (hasNext()) nodes.erase(nodes.begin() + 1);
  }

  // The centres of its cells, for developers. The grid must be the path's own.
  std::vector<engine::Vec3> GetPathNodesCenter(const NavMap& map) const;

  friend bool operator==(const NavPath&, const NavPath&) = default;

 private:
  bool hasNext() const { return std::ssize(nodes) >= FrameworkConfig::MinPathNodesCount; }
};

}  // namespace game
