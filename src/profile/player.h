// The player's profile: everything that persists between runs. It is loaded once, at the end of the loading
// screen. It is saved in full right after each change worth keeping, but never per frame. Weapons, settings and
// the interrupted run live in their own members between loading and saving. Everything else lives in the
// PlayerSave record, including fields that this version doesn't use. Owned by the running game and reached as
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
  bool Save();    // returns false and logs the reason if writing fails
  void Update();  // called every frame; does nothing before Init()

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
  int stage() const { return stage_; }               // the chapter of the next run
  int maxStage() const { return record_.MaxStage; }  // highest unlocked chapter; 0 until the first victory
  void setStage(int stage);                          // also unlocks the chapter
  int CurStage = -1;                                 // the chapter whose monsters were last prepared

  // --- runs ---
  RunState run;
  int challengeID() const { return record_.ChallengeID; }  // the number of runs started
  void ResetStage() { ++record_.ChallengeID; }             // counts the start of a run
  void ResetForGame() { Statics.Reset(); }                 // clears what the last run left
  float CurBattleProcess() const { return progress_; }     // 0 to 1; keeps the last room's value in a hallway

  // --- stories, dialogues and tutorial steps already shown; the setters save the profile ---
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
