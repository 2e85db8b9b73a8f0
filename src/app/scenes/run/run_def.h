// How the scenes "run" and "campaign" play. Each member has a switch on the command line.
#pragma once

namespace game {

struct RunDef {
  int chapter = 0;
  int weapon = 1;
  int heroLevel = 0;         // 0 for the level that the chapter is made for
  bool rolls = true;         // the switch for auto fight, which also casts the skills
  bool isCareful = false;    // a scripted hand dodges and casts instead of auto fight
  bool casts = true;         // whether that hand casts
  bool randomKeys = false;   // a bot presses random keys now and then
  bool randomTaps = false;   // a bot taps, drags and presses keys all over the screen now and then
  bool isImpatient = false;  // a bot that can't wait hammers on everything, and accepts every revival
  bool cardsByLot = false;   // the lot chooses from an offer
  bool allCards = false;     // the same, with every card unlocked
  bool tally = false;        // the report also counts the casts of each skill, and the buffs given

  // In a campaign, what the player spends his winnings on, and with whom he sets out.
  bool levelsUp = true;
  bool learnsTalents = true;
  bool keepsFirstWeapon = false;
};

}  // namespace game
