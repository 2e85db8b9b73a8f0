// The chapters that a player can choose: all but the first battle, in the order of the table.
#pragma once

#include <vector>

namespace game {

struct ResChapter;

struct ListedChapter {
  const ResChapter* row;  // the chapter's first row, which has its name, rating and pictures
  int levels;
};
std::vector<ListedChapter> listedChapters();

}  // namespace game
