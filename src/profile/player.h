// The player's profile: everything that persists between runs. It is loaded once, at the end of the loading
// screen. It is saved in full right after each change worth keeping, but never per frame. Each of its parts reads
// its state from the PlayerSave record at startup and writes it back for each save. Owned by the running game and
// reached as GameManager::Player.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/callbacks.h"
#include "profile/growth/global_buff.h"
#include "profile/growth/heroes.h"
#include "profile/growth/talent.h"
#include "profile/growth/weapon.h"
#include "profile/level_loot.h"
#include "profile/player_config.h"
#include "profile/player_power.h"
#include "profile/player_push.h"
#include "profile/player_res.h"
#include "profile/player_save.h"
#include "profile/quick_save.h"
#include "profile/run_state.h"
#include "profile/statics.h"

namespace game {

class Player {
 public:
  void Init();
  bool Save();    // returns false and logs the reason if writing fails
  void Update();  // called every frame; does nothing before Init()

  // Makes several changes reach the file together, so that a game killed halfway neither pays twice nor takes
  // without giving. While a transaction exists, Save() writes nothing; the outermost one saves when it ends.
  class Transaction {
   public:
    explicit Transaction(Player& player) : player_(player) { ++player_.transactions_; }
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;
    ~Transaction() {
      --player_.transactions_;
      player_.Save();
    }

   private:
    Player& player_;
  };

  // While a run is being prepared, Save() writes nothing either: the run's cost would reach the file without it.
  void setPreparingRun(bool isPreparing);

  game::Heroes Heroes{*this};
  PlayerRes Res{*this};
  game::Weapon Weapon{*this};
  PlayerConfig Config;
  game::Talent Talent{*this};
  game::Statics Statics;
  game::QuickSave QuickSave;
  LevelLoot Loot{*this};
  PlayerPower Power;
  game::GlobalBuff GlobalBuff;
  PlayerPush Push{*this};
  PlayerSave record() const;  // what a save would hold now

  int CurUnlockWeaponID = 0;  // the weapon that the unlock screen is about to unlock

  // --- chapters ---
  int stage() const { return stage_; }  // the chapter of the next run
  // The highest unlocked chapter: 0 until the first victory, and the last chapter + 1 once that is won.
  int maxStage() const { return own_.MaxStage; }
  void setStage(int stage);                       // also unlocks the chapter
  void ReachTheMaxStage(int maxstage);            // counts the chapter as the highest one won; posts no event
  int newsPage() const { return own_.NewsPage; }  // see PlayerSave
  void setNewsPage(int page);                     // and saves the profile
  int CurStage = -1;                              // the chapter being played; set when its monsters are prepared

  // --- runs ---
  RunState run;
  int challengeID() const { return own_.ChallengeID; }  // the number of runs started
  void ResetStage() { ++own_.ChallengeID; }             // counts the start of a run
  void ResetForGame();                                  // clears what the last run left
  // Both return the run's progress, from 0 to 1. In a hallway it keeps the last room's value.
  float CurBattleProcess() const { return progress_.value(); }
  float CurRewardProcess() const { return progress_.value(); }
  void UpdateCurStageProcess();
  // Saves once that the run is won. If the game ends before the victory is paid, the next start pays for it.
  void saveWonRun();

  // --- rewards; each of them saves the profile once. The first two always return true. ---
  // Ends the run. A victory unlocks the next chapter and pays the chapter's whole reward; a defeat pays a share.
  bool GetStageProcessReward(bool isWin);
  // Pays from a fifth of the chapter's reward, at no progress, to all of it, and clears the interrupted run.
  bool GetProcessReward(int stageID, Fraction progress);
  Reward ProgressRewardList{};  // what the last run paid
  // Pays the reward for completing a chapter. Returns false if it was already claimed or the chapter has no row.
  bool GetStageReward(int stageID);
  bool IsStageRewardable(int stageID) const;  // whether it is still unclaimed

  // --- stories, dialogues and tutorial steps already shown; the setters save the profile ---
  bool isStoryReaded(int stage) const;
  void ReadStory(int stage);
  bool IsFinishedDialogID(int dialogID) const;
  void SaveFinishedDialogIds(int dialogID);
  void ResetFinishedDialogIds();
  void SaveGuideData(int chapterID, int stepID, bool isFinish);
  int CurGuideChapterID() const { return own_.GuideChapterID; }
  int CurGuideStepID() const { return own_.GuideStepID; }
  bool IsFinishGuide() const { return own_.IsFinishGuide; }

 private:
  void startAnew();
  void read(const PlayerSave& from);
  void followClock();
  void raiseMaxStage(int stage);
  void markOnce(std::vector<int>& marks, int mark);

  PlayerSave own_;  // Only the fields that belong to none of the parts are kept up to date.
  int stage_ = 0;
  Fraction progress_;
  std::int64_t lastTick_ = 0;  // the time of the last update, or of the save that was loaded
  int transactions_ = 0;
  bool isPreparingRun_ = false;  // counts as a transaction
  bool inited_ = false;
  engine::Registration gameStarted_;
};

}  // namespace game
