/*
 * Turns each report into JSON text and hands it to the sink during the call. Events about the run,
 * the hero and the weapons start from battleInfo(), which asks readBattleInfo_ for a fresh
 * snapshot; advertisement events start from adReward(), and a few others from an empty record().
 * The caller adds its own members to the open object, and track() closes and sends it.
 */
#include "services/data_report.h"

#include <utility>

namespace game {
namespace {

// The chain runs on a temporary writer, so its result is moved into the return value before the
// temporary dies at the end of the statement.
engine::JsonWriter record() { return std::move(engine::JsonWriter().beginRecord()); }

}  // namespace

DataReport::DataReport(AnalyticsSink* sink, std::function<BattleInfo()> readBattleInfo)
    : sink_(sink), readBattleInfo_(std::move(readBattleInfo)) {}

void DataReport::SetUnionID(std::string_view unionID) {
  if (sink_) sink_->login(unionID);
}

// Goes straight to the sink without properties, so unlike the run's events it doesn't call
// readBattleInfo_.
void DataReport::ReportGameLaunch() {
  if (sink_) sink_->track("D_GameLaunch", {});
}

void DataReport::ReportStageStart() { track("D_StageStart", battleInfo()); }
void DataReport::ReportStageContinue() { track("D_StageContinue", battleInfo()); }
void DataReport::ReportLevelComplete() { track("D_LevelComplete", battleInfo()); }
void DataReport::ReportStageWin() { track("D_StageWin", battleInfo()); }
void DataReport::ReportStageLose() { track("D_StageLose", battleInfo()); }
void DataReport::ReportStageGiveUp() { track("D_StageGiveUp", battleInfo()); }
void DataReport::ReportCardGet(int cardID) { track("D_CardGet", battleInfo().member("CardID", cardID)); }

void DataReport::ReportHeroLevelUp() { track("D_HeroLevelUp", battleInfo()); }
void DataReport::ReportWeaponUnlock(int weaponID) {
  track("D_WeaponUnlock", battleInfo().member("UnlockWeaponID", weaponID));
}
void DataReport::ReportWeaponUpgrade(int weaponID) {
  track("D_WeaponUpgrade", battleInfo().member("UpgradeWeaponID", weaponID));
}
void DataReport::ReportGlobalBuffLevelup(std::string_view bufftype, int level) {
  track("GlobalBuffLevelup", record().member("Bufftype", bufftype).member("Level", level));
}
void DataReport::ReportGetStageReward(int stageID) { track("D_StageReward", record().member("StageID", stageID)); }
void DataReport::ReportNewbieGuide(int chapter, int step) {
  track("NewbieGuide", record().member("Chapter", chapter).member("Step", step));
}

void DataReport::ReportADRewardStart(std::string_view rewardType, std::string_view extra) {
  track("D_ADRewardStart", adReward(rewardType, extra));
}
void DataReport::ReportADRewardComplete(std::string_view rewardType, std::string_view extra) {
  track("D_ADRewardComplete", adReward(rewardType, extra));
}

engine::JsonWriter DataReport::battleInfo() const {
  const BattleInfo info = readBattleInfo_();
  engine::JsonWriter to = record();
  to.member("ChallengeID", info.ChallengeID).member("MaxStage", info.MaxStage).member("StageID", info.StageID);
  to.member("CurWeapon", info.CurWeapon).member("HeroLevel", info.HeroLevel);
  // The key is written even if there are no talents; its list is then empty.
  to.key("Talents").beginList();
  for (int talent : info.Talents) to.value(talent);
  to.endList();
  return to;
}

engine::JsonWriter DataReport::adReward(std::string_view rewardType, std::string_view extra) const {
  engine::JsonWriter to = record();
  to.member("MaxStage", readBattleInfo_().MaxStage).member("ADRewardType", rewardType).member("ExtraInfo", extra);
  return to;
}

// The null check comes after the properties are built, so readBattleInfo_ runs, and must be
// callable, even when events are discarded. `properties` must still be open here, since this is
// where its record ends.
void DataReport::track(std::string_view event, engine::JsonWriter properties) {
  if (sink_) sink_->track(event, properties.endRecord().text());
}

}  // namespace game
