// What a player wants between two runs: to open the boxes that he has won, to make his hero stronger, to unlock
// whoever can be unlocked, and then to set out for the newest chapter. When he has lost there with a hero who is
// weaker than the chapter asks for, he plays the one before it once more.
#pragma once

#include <string>

#include "ui/panels/panel_type.h"

namespace game {

struct HomeWish {
  PanelType panel = PanelType::None;
  std::string part{};  // of the panel, to be touched; see find_part.h
  bool waits = false;  // for stamina
  int scroll = 0;      // what to do if the part is out of sight: pull its list down (1) or up (-1)
};

class HomePlan {
 public:
  struct Habits {
    bool levelsUp = true, learnsTalents = true, keepsFirstWeapon = false;
  };
  explicit HomePlan(Habits habits) : habits_(habits) {}

  HomeWish next();  // call while the start screen is open

 private:
  int chooseChapter();
  HomeWish setOut();

  Habits habits_;
  int runs_ = -1;    // when he chose the chapter
  int chosen_ = -1;  // its place in the list
  bool replays_ = false;
};

}  // namespace game
