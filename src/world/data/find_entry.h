// The lists of level files have a handful of entries, so they are searched in place of building maps. LevelCheck
// refuses a key that occurs twice.
#pragma once

#include <vector>

namespace game {

// Returns the entry whose member `key` has that value, or null.
template <class Entry, class Key>
const Entry* findEntry(const std::vector<Entry>& list, Key Entry::*key, Key value) {
  for (const Entry& entry : list)
    if (entry.*key == value) return &entry;
  return nullptr;
}

}  // namespace game
