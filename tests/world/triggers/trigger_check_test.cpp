#include "world/triggers/trigger_check.h"

#include "world/triggers/trigger_fixture.h"

namespace game {
namespace {

class TriggerCheckTest : public TriggerFixture {};

TEST_F(TriggerCheckTest, FindsEachMistakeAndNothingElse) {
  constexpr struct {
    std::string_view name, conditions, things, keys, finding;
  } cases[] = {
      {"Good", R"(["TriggerCountDown", "Good", 500], ["TriggerArea", "A", 0, 1, 1, 0, 0])",
       R"(["TriggerCloseOrOpen", "Good", true])", R"("calType": "AndOr", "conditionExpression": "0 or 1",)", ""},
      {"Empty", "", "", "", "conList: is empty"},
      {"Short", R"(["RoomDoor", "Out"])", "", "", "conList[0]: parameter 2 is missing"},
      {"Long", used, R"(["PostVictoryEvent", 1])", "", "thingsTriggered[0]: needs 0 parameters, has 1"},
      {"Flag", R"(["RoomDoor", "Out", "yes"])", "", "", "must be true or false"},
      {"Gap", R"(["EndBatchMonsterClear", 0, 1])", "", "", "must be one of StateDeath, StateNull"},
      {"Batch", used, R"(["ReleaseMonstersByBatch", 0])", "", "0 is below 1"},
      {"Area", R"(["TriggerAreaCloseOrOpen", "a", true])", "", "", "there is no trigger area a"},
      {"Trigger", used, R"(["TriggerCloseOrOpen", "Bad", true])", "", "there is no trigger Bad"},
      {"Waypoint", used, R"(["PathFindingNode", "A"])", "", "there is no waypoint A"},
      {"Timer", R"(["TriggerCountDown", "Good", 600])", "", "", "Good starts no timer of 600 ms"},
      {"Range", used, "", R"("calType": "AndOr", "conditionExpression": "0 or 1",)", "positions below 1"},
      {"Bracket", used, "", R"("calType": "AndOr", "conditionExpression": "(0",)", "without a partner"},
      {"Ignored", used, "", R"("conditionExpression": "0",)", "is ignored"},
  };
  for (const auto& test : cases) writeTrigger(test.name, test.conditions, test.things, test.keys);
  begin();
  const TriggerAssets& assets = battle().triggerAssets;
  for (const auto& test : cases) {
    const auto findings = checkTrigger(assets.triggers.find(test.name)->second, assets, battle().triggerKinds);
    ASSERT_EQ(findings.entries().size(), test.finding.empty() ? 0u : 1u) << test.name;
    for (const auto& [where, what] : findings.entries())
      EXPECT_THAT(where + ": " + what, testing::HasSubstr(std::string(test.finding)));
  }
}

}  // namespace
}  // namespace game
