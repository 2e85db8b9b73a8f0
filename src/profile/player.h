// The player's profile: all that outlives a run. It is loaded once, at the end of the loading screen, and written
// back whole at each point where something worth keeping has changed, at once and never per frame. What has a part
// of its own here (weapons, settings, the interrupted run) lives there between loading and saving; everything else
// lives in the record, also what this version knows nothing more of. Belongs to the running game, as
// GameManager::Player.
#pragma once

#include <string>

#include "engine/core/callbacks.h"
#include "profile/global_buff.h"
#include "profile/heroes.h"
#include "profile/player_config.h"
#include "profile/player_res.h"
#include "profile/player_save.h"
#include "profile/quick_save.h"
#include "profile/run_state.h"
#include "profile/statics.h"
#include "profile/talent.h"
#include "profile/weapon.h"

namespace game {

class Player {
 public:
  void Init();
  bool Save();    // false when it could not be written, which the log explains
  void Update();  // every frame; nothing before Init()

  game::Heroes Heroes{*this};
  game::Weapon Weapon{*this};
  game::Talent Talent;
  game::GlobalBuff GlobalBuff;
  PlayerConfig Config;
  PlayerRes Res;
  game::Statics Statics;
  game::QuickSave QuickSave;
  const PlayerSave& record() const { return record_; }

  // --- chapters ---
  int stage() const { return stage_; }               // that the next run plays
  int maxStage() const { return record_.MaxStage; }  // the highest that is open; 0: the first battle was never won
  void setStage(int stage);                          // opens it, too
  int CurStage = -1;                                 // for which the monsters were last prepared

  // --- runs ---
  RunState run;
  int challengeID() const { return record_.ChallengeID; }  // how many were started
  void ResetStage() { ++record_.ChallengeID; }             // one more starts
  float CurBattleProcess() const { return progress_; }     // 0 to 1; in a hallway that of the last room

  // --- what was shown already; marking it saves ---
  bool isStoryReaded(int stage) const;
  void ReadStory(int stage);
  bool IsFinishedDialogID(int dialogID) const;
  void SaveFinishedDialogIds(int dialogID);
  void SaveGuideData(int chapterID, int stepID, bool isFinish);
  int CurGuideChapterID() const { return record_.GuideChapterID; }
  int CurGuideStepID() const { return record_.GuideStepID; }
  bool IsFinishGuide() const { return record_.IsFinishGuide; }

 private:
  void UpdateCurStageProcess();
  void markOnce(std::vector<int>& marks, int mark);

  PlayerSave record_;
  int stage_ = 0;
  float progress_ = 0;
  bool inited_ = false;
  engine::Registration gameStarted_;
};

}  // namespace game
