// The record in the save file. Each field is stored under its own name, and a missing key reads as 0, false or
// empty. The parts of the Player read their state from it at startup and write it back for each save.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"

namespace game {

struct PlayerSave {
  static const engine::Fields& fields();

  long long Timestamp = 0;  // time of the save, in seconds since 1970, local time

  // Currencies and progress.
  int Gold = 0;
  int EvolutionEmblem = 0;
  int PrimalHorn = 0;
  int SwordHorn = 0;
  int HeroLevel = 0;
  int PrimalLevel = 0;  // level of weapon 1; 0 while it is locked
  int SwordLevel = 0;   // level of weapon 2
  int SelectedWeapon = 0;
  int MaxStage = 0;  // 0 until the first battle is won

  // Gameplay settings.
  int AutoBattle = 0;
  int AutoRoll = 0;
  int AutoSkill1 = 0;
  int AutoSkill2 = 0;
  int AutoSkill3 = 0;
  bool AutoChooseRogueCard = false;

  int ChallengeID = 0;   // the number of runs started
  std::string PlayDate;  // such as 20260105; empty until loading has finished for the first time
  int GoldADNum = 0;     // advertisements left on that day
  int EvolutionEmblemADNum = 0;
  int PowerADNum = 0;
  std::vector<int> StoryProgress;  // chapters whose story was shown
  std::vector<int> Talents;        // id x 100 + level
  std::vector<int> StageRewards;   // chapters whose reward was claimed

  // The interrupted run.
  bool QSOn = false;
  std::vector<int> QSRogueCard;
  int QSHP = 0;
  int QSStage = 0;
  int QSLevel = 0;
  int QSSeed = 0;
  int QSWeapon = 0;

  // Stamina, and the time from which its next point regenerates.
  int Power = 0;
  long long PowerTick = 0;

  int GuideChapterID = 0;
  int GuideStepID = 0;
  bool IsFinishGuide = false;

  // The global buffs, each with a level, experience, a seconds counter and a charge: damage, damage reduction,
  // move speed, attack speed and game speed.
  int GBDELevel = 0, GBDEExp = 0, GBDESC = 0, GBDECharge = 0;
  int GBHRLevel = 0, GBHRExp = 0, GBHRSC = 0, GBHRCharge = 0;
  int GBMSLevel = 0, GBMSExp = 0, GBMSSC = 0, GBMSCharge = 0;
  int GBASLevel = 0, GBASExp = 0, GBASSC = 0, GBASCharge = 0;
  int GBTimeLevel = 0, GBTimeExp = 0, GBTimeSC = 0, GBTimeCharge = 0;

  // Gift offers: the time of the last one, the time when the next day's first one is due, whether today's was
  // made, and the id of the current one.
  long long PushGiftTick = 0;
  long long PushGiftDayTick = 0;
  bool pushGiftDayDone = false;
  int PushGiftID = 0;

  std::vector<int> FinishedDialogIds;

  // What the monsters of the interrupted run's level have already paid.
  int QSGold = 0;
  int QSEvolutionEmblem = 0;
  int QSPrimalHorn = 0;
  int QSSwordHorn = 0;

  bool QSWon = false;  // The interrupted run is won, but not yet paid.

  // The next page about what the last victory has unlocked: 1 shows the new cards, and each further one a feature.
  // 0 if the player has seen them all.
  int NewsPage = 0;
};

}  // namespace game
