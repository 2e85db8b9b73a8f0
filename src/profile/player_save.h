// Everything that outlives a run, as it stands in the save file: one key for each field, named like it. A key that
// is missing there reads as 0, false or empty. Owned by the Player; its parts read themselves from here when the
// game starts and write themselves back before each save.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields.h"

namespace game {

struct PlayerSave {
  static const engine::Fields& fields();

  int Timestamp = 0;  // of the save: seconds since 1970 on the local clock

  // What was earned.
  int Gold = 0;
  int EvolutionEmblem = 0;
  int PrimalHorn = 0;
  int SwordHorn = 0;
  int HeroLevel = 0;
  int PrimalLevel = 0;  // of weapon 1; 0 while it is locked
  int SwordLevel = 0;   // of weapon 2
  int SelectedWeapon = 0;
  int MaxStage = 0;  // 0: the first battle was never won

  // Play settings.
  int AutoBattle = 0;
  int AutoRoll = 0;
  int AutoSkill1 = 0;
  int AutoSkill2 = 0;
  int AutoSkill3 = 0;
  bool AutoChooseRogueCard = false;

  int ChallengeID = 0;   // how many runs were started
  std::string PlayDate;  // 20260105; empty before the first day's end of loading
  int GoldADNum = 0;     // advertisements left on that day
  int EvolutionEmblemADNum = 0;
  int PowerADNum = 0;
  std::vector<int> StoryProgress;  // chapters whose story was shown
  std::vector<int> Talents;        // id x 100 + level
  std::vector<int> StageRewards;   // chapters whose reward was taken

  // The interrupted run.
  bool QSOn = false;
  std::vector<int> QSRogueCard;
  int QSHP = 0;
  int QSStage = 0;
  int QSLevel = 0;
  int QSSeed = 0;
  int QSWeapon = 0;

  // Stamina, and since when its next point is counted.
  int Power = 0;
  int PowerTick = 0;

  int GuideChapterID = 0;
  int GuideStepID = 0;
  bool IsFinishGuide = false;

  // Global buffs, each with level, experience, second counter and charge: damage, hurt reduction, speed of moves
  // and of attacks, time.
  int GBDELevel = 0, GBDEExp = 0, GBDESC = 0, GBDECharge = 0;
  int GBHRLevel = 0, GBHRExp = 0, GBHRSC = 0, GBHRCharge = 0;
  int GBMSLevel = 0, GBMSExp = 0, GBMSSC = 0, GBMSCharge = 0;
  int GBASLevel = 0, GBASExp = 0, GBASSC = 0, GBASCharge = 0;
  int GBTimeLevel = 0, GBTimeExp = 0, GBTimeSC = 0, GBTimeCharge = 0;

  // Gift offers: the last one, when the next day's first is due, whether today's was made, which is on show.
  int PushGiftTick = 0;
  int PushGiftDayTick = 0;
  bool pushGiftDayDone = false;
  int PushGiftID = 0;

  std::vector<int> FinishedDialogIds;
};

}  // namespace game
