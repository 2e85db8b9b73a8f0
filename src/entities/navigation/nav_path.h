// The way that one actor walks: cells of the grid, from the one where the search began to the target, without
// those at which the direction stays the same. It keeps cells by their numbers, and the generation of the grid
// that they belong to: when the room has changed since, the path is over. Owned by its actor, reused for each
// search.
#pragma once

#include <cstdint>
#include <vector>

namespace game {

class NavPath {
 public:
  std::vector<int> nodes;        // numbers of cells (see NavMap)
  std::uint32_t generation = 0;  // of their grid

  void Clear() { nodes.clear(); }

  // Where to go next: the second cell; -1 when there is none.
  int GetNextValidNode() const { return nodes.size() < 2 ? -1 : nodes[1]; }

  // The next cell was reached. The first one stays: it only says where the search began.
  void arrive() {
    if (nodes.size() >= 2) nodes.erase(nodes.begin() + 1);
  }

  friend bool operator==(const NavPath&, const NavPath&) = default;
};

}  // namespace game
