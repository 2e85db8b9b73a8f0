// How the scene "run" plays. Each member has a switch on the command line.
#pragma once

namespace game {

struct RunDef {
  int chapter = 0;
  int weapon = 1;
  int heroLevel = 0;         // 0 for the level that the chapter is made for
  bool rolls = true;         // the switch for auto fight, which also casts the skills
  bool randomKeys = false;   // a bot presses random keys now and then
  bool randomTaps = false;   // a bot taps, drags and presses keys all over the screen now and then
  bool isImpatient = false;  // a bot that can't wait hammers on everything, and accepts every revival
  bool allCards = false;     // every card is unlocked, and the lot chooses from an offer
  bool tally = false;        // the report also says which skills and buffs did their work
};

}  // namespace game
