// Reports the game's analytics events. Each function sends one event immediately, with the current game state.
// There is no queue, and callers never see a failure. Owned by the running game.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/data/json_writer.h"
#include "framework/current.h"
#include "services/analytics_sink.h"

namespace game {

// The profile data that most events include.
struct BattleInfo {
  int ChallengeID = 0;  // the number of runs started
  int MaxStage = 0;
  int StageID = 0;
  int CurWeapon = 0;
  int HeroLevel = 0;
  std::vector<int> Talents;
};

// The kinds of reward for an advertisement.
namespace ADRewardType {
inline constexpr std::string_view ResGold = "ResGold";
inline constexpr std::string_view ResPower = "ResPower";
inline constexpr std::string_view ResEvo = "ResEvo";
inline constexpr std::string_view Resurrection = "Resurrection";
inline constexpr std::string_view RefreshCard = "RefreshCard";
inline constexpr std::string_view GlobalBuff = "GlobalBuff";  // extra: the name of the buff's type
inline constexpr std::string_view PushGift = "PushGift";      // extra: the gift's id, or "null"
}  // namespace ADRewardType

class DataReport : public Current<DataReport> {
 public:
  // Events go to `sink`. They are discarded if it is null.
  DataReport(AnalyticsSink* sink, std::function<BattleInfo()> readBattleInfo);

  void SetUnionID(std::string_view unionID);  // logs the player in under this account

  void ReportGameLaunch();

  // The run.
  void ReportStageStart();
  void ReportStageContinue();  // an interrupted run is resumed
  void ReportLevelComplete();
  void ReportStageWin();
  void ReportStageLose();
  void ReportStageGiveUp();
  void ReportCardGet(int cardID);

  // Progression.
  void ReportHeroLevelUp();
  void ReportWeaponUnlock(int weaponID);
  void ReportWeaponUpgrade(int weaponID);
  void ReportGlobalBuffLevelup(std::string_view bufftype, int level);
  void ReportGetStageReward(int stageID);
  void ReportNewbieGuide(int chapter, int step);

  // An advertisement was requested, or was watched to the end.
  void ReportADRewardStart(std::string_view rewardType, std::string_view extra);
  void ReportADRewardComplete(std::string_view rewardType, std::string_view extra);

 private:
  // These return an open JSON object. The caller adds its own properties, and track() closes it.
  engine::JsonWriter battleInfo() const;
  engine::JsonWriter adReward(std::string_view rewardType, std::string_view extra) const;
  void track(std::string_view event, engine::JsonWriter properties);

  AnalyticsSink* sink_;
  std::function<BattleInfo()> readBattleInfo_;
};

}  // namespace game
