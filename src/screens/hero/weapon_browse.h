#pragma once

#include <algorithm>
#include <vector>

namespace game {

// Returns the weapon after the current one (offset 1) or before it (-1); the list wraps around. If the current one
// is not in the list, browsing forward begins with the first. An empty list or another offset changes nothing.
inline int browseWeapons(const std::vector<int>& weapons, int current, int offset) {
  if (weapons.empty() || (offset != 1 && offset != -1)) return current;
  const int count = static_cast<int>(weapons.size());
  const auto found = std::ranges::find(weapons, current);
  const int index = found == weapons.end() ? -1 : static_cast<int>(found - weapons.begin());
  return weapons[static_cast<std::size_t>((count + index + offset) % count)];
}

}  // namespace game
