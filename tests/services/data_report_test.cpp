/*
 * Checks which event names and JSON properties DataReport hands on, and how AnalyticsFile stores
 * them. DataReport takes the state of the battle from a function given to it and adds it to some
 * of the events. The first test collects the events in memory, the others read the file back while
 * it is still in use.
 */
#include "services/data_report.h"

#include <gmock/gmock.h>

#include "engine/files/files.h"
#include "support/analytics_memory.h"
#include "support/full_disk.h"

namespace game {
namespace {

using testing::ElementsAre;

using Event = AnalyticsMemory::Event;

// Has no outer braces, so that an expected record can append its own fields, such as CardID, after
// these.
const std::string battle =
    R"("ChallengeID":7,"MaxStage":3,"StageID":2,"CurWeapon":1,"HeroLevel":9,"Talents":[101,203])";

TEST(DataReportTest, EventsCarryTheirPropertiesInOrder) {
  AnalyticsMemory memory;
  // The values differ from one another, so a swapped field would show. The stage reward reports
  // the 5 of its argument, not the battle's StageID 2.
  DataReport report(&memory, [] { return BattleInfo{7, 3, 2, 1, 9, {101, 203}}; });
  report.ReportGameLaunch();
  report.ReportStageStart();
  report.ReportCardGet(12);
  report.ReportWeaponUnlock(2);
  report.ReportGlobalBuffLevelup("Time", 4);
  report.ReportGetStageReward(5);
  report.ReportNewbieGuide(1, 6);
  report.ReportADRewardStart(ADRewardType::PushGift, "null");
  EXPECT_THAT(
      memory.events,
      ElementsAre(Event{"D_GameLaunch", ""},  // no record at all, not an empty one
                  Event{"D_StageStart", "{" + battle + "}"}, Event{"D_CardGet", "{" + battle + R"(,"CardID":12})"},
                  Event{"D_WeaponUnlock", "{" + battle + R"(,"UnlockWeaponID":2})"},
                  Event{"GlobalBuffLevelup", R"({"Bufftype":"Time","Level":4})"},
                  Event{"D_StageReward", R"({"StageID":5})"}, Event{"NewbieGuide", R"({"Chapter":1,"Step":6})"},
                  Event{"D_ADRewardStart", R"({"MaxStage":3,"ADRewardType":"PushGift","ExtraInfo":"null"})"}));
}

TEST(DataReportTest, AFileGetsALineForEachEventAtOnce) {
  const engine::TemporaryFolder folder;
  const auto path = folder.path() / "events.jsonl";
  AnalyticsFile file(path);
  DataReport report(&file, [] { return BattleInfo{}; });
  report.ReportGameLaunch();
  // Set after the launch event, so only the later line names a user. The quote in the id must be
  // escaped to keep the line valid JSON.
  report.SetUnionID("u\"7");
  report.ReportGetStageReward(2);
  EXPECT_EQ(engine::readFile(path), R"({"event":"D_GameLaunch"}
{"user":"u\"7","event":"D_StageReward","properties":{"StageID":2}}
)");
}

TEST(DataReportTest, EventsOfAFullDiskFollowOnceItHasRoom) {
  const engine::TemporaryFolder folder;
  const auto path = folder.path() / "events.jsonl";
  AnalyticsFile file(path);
  file.track("first", "");
  {
    // The disk is full only within this block. The event tracked here must be neither lost nor
    // moved: it is written ahead of the third.
    const FullDisk disk;
    file.track("second", "");
  }
  file.track("third", "");
  EXPECT_EQ(engine::readFile(path), "{\"event\":\"first\"}\n{\"event\":\"second\"}\n{\"event\":\"third\"}\n");
}

}  // namespace
}  // namespace game
