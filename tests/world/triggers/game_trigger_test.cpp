#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/timer.h"
#include "world/triggers/trigger_fixture.h"

namespace game {
namespace {

class GameTriggerTest : public TriggerFixture {};

TEST_F(GameTriggerTest, AConditionHoldsInOnePassAfterItsOwnEvent) {
  using Triggers = GameTriggerManager;
  const struct {
    std::string_view name, condition;
    void (*post)(Triggers&);
  } cases[] = {
      {"Opened", R"(["RoomDoor", "Out", true])",
       [](Triggers& to) { to.TriggerConditionForOperateDoor(DoorType::Out, true); }},
      {"Closed", R"([6, " +1 ", "true"])",  // Only "1" is true.
       [](Triggers& to) { to.TriggerConditionForOperateDoor(DoorType::Out, false); }},
      {"Entered", R"(["RoomDoor", "0", "1"])",
       [](Triggers& to) { to.TriggerConditionForOperateDoor(DoorType::Enter, true); }},
      {"Dying", R"(["EndBatchMonsterClear", 0, 2])",
       [](Triggers& to) { to.TriggerConditionForBatchMonsters(BatchType::End, ClearType::StateDeath); }},
      {"Gone", R"(["EndBatchMonsterClear", "End", "StateNull"])",
       [](Triggers& to) { to.TriggerConditionForBatchMonsters(BatchType::End, ClearType::StateNull); }},
      {"Any", used, [](Triggers& to) { to.TriggerConditionForInteractive(InteractedSuccessfullyType::Any); }},
      {"All", R"(["InteractiveSuccess", 1])",
       [](Triggers& to) { to.TriggerConditionForInteractive(InteractedSuccessfullyType::All); }},
      {"Made", R"(["TriggerAreaCloseOrOpen", "A", true])",
       [](Triggers& to) { to.TriggerConditionForAreaState("A", true); }},
      {"Removed", R"(["TriggerAreaCloseOrOpen", "A", false])",
       [](Triggers& to) { to.TriggerConditionForAreaState("A", false); }},
      {"Timed", R"(["TriggerCountDown", "Other", 9000])",
       [](Triggers& to) { to.TriggerConditionForTriggerCountDown("Other", 9000); }},
      {"Three", R"(["TriggerArea", "A", "In", "Actor", "All", "Equals", 3])",
       [](Triggers& to) {
         to.TriggerConditionForTriggerArea("A", TriggerAreaMode::In, UnitType::Actor, LimitType::All, 3);
         to.TriggerConditionForTriggerArea("B", TriggerAreaMode::In, UnitType::Actor, LimitType::All, 2);
       }},
      {"Two", R"(["TriggerArea", "A", "In", "Actor", "All", "Less", 3])",
       [](Triggers& to) {  // The last event wins.
         to.TriggerConditionForTriggerArea("A", TriggerAreaMode::In, UnitType::Actor, LimitType::All, 3);
         to.TriggerConditionForTriggerArea("A", TriggerAreaMode::In, UnitType::Actor, LimitType::All, 2);
       }},
  };
  for (const auto& test : cases) writeWatcher(test.name, test.condition);
  begin();
  use();  // Nothing waits for this event yet, so it is lost.
  for (const auto& test : cases) triggers().CreateGameTrigger(test.name);
  for (const auto& test : cases) {
    test.post(triggers());
    EXPECT_EQ(firedIn(3), test.name);
  }
}

TEST(ConditionMap, ACopyOfALatchKeepsItsFlagsAndGoesItsOwnWay) {
  TriggerKinds kinds;
  addConditions(kinds);
  constexpr ConditionType kind = ConditionType::InteractiveSuccess;
  const std::string any[] = {"Any"};
  TriggerParams params(any);
  GameTriggerManager::ConditionMap source, target;
  ConditionData& latch = source[kind].emplace_back(kinds.conditions.Create(kind, params));
  latch.SetReach();
  GameTriggerManager::createConditionMap(target, source);
  latch.resetCacheReach();

  ConditionData& copy = target.at(kind).at(0);
  EXPECT_TRUE(copy.isEquals(latch));
  latch.TransformReach();
  copy.TransformReach();
  EXPECT_FALSE(latch.getReach());
  EXPECT_TRUE(copy.getReach());
}

TEST_F(GameTriggerTest, EventsOnlyCombineWithinOnePass) {
  const std::string both = fmt::format(R"({}, ["RoomDoor", "Out", true])", used);
  writeTrigger("Both", both, R"(["PopUI", "both"])", R"("calType": "AndOr", "conditionExpression": "0 and 1",)");
  writeWatcher("first", both);
  begin({"Both", "first"});
  use();
  EXPECT_EQ(firedNext(), "first");
  triggers().TriggerConditionForOperateDoor(DoorType::Out, true);
  EXPECT_EQ(firedNext(), "");
  use();
  triggers().TriggerConditionForOperateDoor(DoorType::Out, true);
  EXPECT_EQ(firedNext(), "both first");
}

TEST_F(GameTriggerTest, ThePassIsDecidedBeforeItsActionsRun) {
  writeTrigger("B", used, R"(["PopUI", "b"])", R"("order": 2, "isLoop": true,)");
  writeTrigger("C", used, R"(["PopUI", "c"])", R"("order": 2,)");
  writeTrigger("Shut", used, R"(["PopUI", "shut"])", R"("isOpen": false,)");
  writeTrigger("A", used, R"(["PopUI", "a"], ["TriggerCloseOrOpen", "B", false],
               ["TriggerCloseOrOpen", "Shut", "false"], ["TriggerAreaCloeseOrOpen", "A", true])",
               R"("order": 1,)");  // Only "0" disables.
  writeWatcher("area", R"(["TriggerAreaCloseOrOpen", "A", true])");
  begin({"B", "C", "Shut", "A", "area"});
  use();
  EXPECT_EQ(firedNext(), "a b c");
  EXPECT_EQ(firedNext(), "area");
  use();
  EXPECT_EQ(firedNext(), "shut");
  triggers().operateTrigger("C", true);
  use();
  EXPECT_EQ(firedNext(), "c");
}

TEST_F(GameTriggerTest, FiringDisablesNamesakesButRemovalTakesOnlyTheNewest) {
  writeTrigger("T", used, R"(["PopUI", "t"])");
  begin({"T"});
  triggers().CreateGameTrigger({.name = "T",
                                .conList = {{ConditionType::RoomDoor, ChangeParamDataToList(DoorType::Out, true)}},
                                .thingsTriggered = {{ThingTriggered::PopUI, {"door"}}}});
  const auto postBoth = [&] {
    use();
    triggers().TriggerConditionForOperateDoor(DoorType::Out, true);
  };
  use();
  EXPECT_EQ(firedNext(), "t");
  postBoth();
  EXPECT_EQ(firedNext(), "");
  triggers().RemoveGameTrigger("T");
  triggers().operateTrigger("T", true);
  postBoth();
  EXPECT_EQ(firedNext(), "t");
}

TEST_F(GameTriggerTest, AnActionMayReplaceTheFiringTriggersWithNamesakes) {
  writeTrigger("Move", used, R"(["NextLevel"], ["PopUI", "a word that is too long for a small string"])");
  writeTrigger("Later", used, R"(["PopUI", "later"])");
  begin({"Move", "Later"});
  onNextLevel = [&] {
    triggers().Reset();
    for (const char* name : {"Move", "Later"}) triggers().CreateGameTrigger(name);
  };
  for (int place = 0; place < 3; ++place) {
    use();
    EXPECT_EQ(firedIn(2), "a word that is too long for a small string later");
  }
}

TEST_F(GameTriggerTest, ACountdownRunsOnGameTime) {
  writeWatcher("T", R"(["TriggerCountDown", "T", 1000])");
  begin({"T"});
  EXPECT_EQ(firedIn(30), "");
  game->timer.TimeStop("test");
  EXPECT_EQ(firedIn(600), "");
  game->timer.TimeFlows("test");
  EXPECT_EQ(firedIn(29), "");
  EXPECT_EQ(firedNext(), "T");
  EXPECT_EQ(firedIn(120), "");
}

TEST_F(GameTriggerTest, EachEnablingStartsATimerAndRemovalStopsThemAll) {
  writeWatcher("T", R"(["TriggerCountDown", "T", 1000])");
  begin({"T"});
  frames(10);
  triggers().operateTrigger("T", true);
  EXPECT_EQ(firedIn(65), "T T");

  triggers().operateTrigger("T", true);
  triggers().operateTrigger("T", true);
  frames(30);
  triggers().RemoveGameTrigger("T");
  triggers().CreateGameTrigger("T");
  EXPECT_EQ(firedIn(58), "");
  EXPECT_EQ(firedIn(3), "T");
}

TEST_F(GameTriggerTest, NothingOfAClearedStageFiresInTheNext) {
  writeWatcher("Used", used);
  writeWatcher("T", R"(["TriggerCountDown", "T", 1000])");
  begin({"Used", "T"});
  frames(30);
  actors().Reset();
  use();
  EXPECT_EQ(firedIn(60), "") << "Triggers wait while there is no hero.";

  triggers().Reset();
  hero();
  for (const char* name : {"Used", "T"}) triggers().CreateGameTrigger(name);
  EXPECT_EQ(firedIn(58), "");
}

TEST_F(GameTriggerTest, AFaultIsLoggedOnceAndSpoilsOnlyItsOwnPart) {
  const std::string ok = R"(["PopUI", "ok"])", any(used);
  const auto either = [](std::string_view text) {
    return fmt::format(R"("calType": "AndOr", "conditionExpression": "{}",)", text);
  };
  const struct {
    std::string conditions, things, keys, error, fired;
  } cases[] = {
      {R"(["InteractiveSuccess"])", ok, "", "conList[0]: parameter 1 is missing", ""},
      {R"(["InteractiveSuccess", "Some"])", ok, "", "must be one of All, Any", ""},
      {R"(["TriggerCountDown", "T", 1.5], )" + any, ok, either("0 or 1"), "must be an integer", "ok"},
      {any, R"(["AddSkillEffect", "Enemy"], )" + ok, "", "thingsTriggered[0]: parameter 2 is missing", "ok"},
      {any, R"(["AddSkillEffect", -1, 1], )" + ok, "", "no such camp", "ok"},
      {any, ok, either("0 or 1"), "输入有误：1", "ok"},
      {any, ok, either(""), "条件表达式为空，请添加", ""},
  };
  for (std::size_t i = 0; i < std::size(cases); ++i)
    writeTrigger(std::to_string(i), cases[i].conditions, cases[i].things, cases[i].keys);
  begin();
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    SCOPED_TRACE(cases[i].error);
    const engine::LogRecorder log(engine::LogLevel::Error);
    triggers().CreateGameTrigger(std::to_string(i));
    use();
    EXPECT_EQ(firedIn(3), cases[i].fired);
    EXPECT_EQ(log.lines().size(), 1u);
    EXPECT_TRUE(log.contains(cases[i].error));
    triggers().Reset();
  }
}

TEST_F(GameTriggerTest, ASkillEffectReachesThoseOfTheCampThatWereThereBefore) {
  content.write("ResSkillEffect", R"([{"id": 5, "type": "NoiseShake"}])");
  writeTrigger("T", used, R"(["AddSkillEffect", "Enemy", 5], ["AddSkillEffect", "Neutral", 5])");
  begin({"T"});
  const std::vector<const BaseEntity*> monsters{&enemy(7, {1, 0}), &enemy(7, {3, 0})};
  std::vector<const BaseEntity*> targets;
  replaceEffect(ResEffectType::NoiseShake).event = [&](const EffectCall& call) {
    EXPECT_EQ(call.source, nullptr);
    targets.push_back(call.target);
    enemy(7, {-3, 0});
  };
  use();
  frame();
  EXPECT_EQ(targets, monsters);
}

TEST_F(GameTriggerTest, ActionsPostEventsAndPlaceWaypointsInTheCurrentPlace) {
  writeRecord(PathFindingNodeSO::folder, "W", R"({"pos": [1, 2, 3], "size": [4, 5]})");
  writeTrigger("T", used, R"(["EnterBossRoom"], ["PathFindingNode", "W"], ["PathFindingNode", "Nowhere"],
                             ["PostVictoryEvent"])");
  begin({"T"});
  battle().triggerHooks.placeCenter = [] { return engine::Vec2{40, -40}; };
  const auto boss = game->events.AddListener(EventType::ENTER_BOSS_ROOM, [&](auto) { fired += "boss"; });
  const auto won = game->events.AddListener(EventType::VICTORY, [&](auto) { fired += " won"; });
  use();
  EXPECT_EQ(firedNext(), "boss won");
  const auto waypoints = game->waypoints.PathFindUnits();
  ASSERT_EQ(waypoints.size(), 1u);
  EXPECT_EQ(waypoints[0].UnitCenter, engine::Vec3(41, 2, -37));
  EXPECT_EQ(waypoints[0].UnitSize, engine::Vec2(4, 5));
}

}  // namespace
}  // namespace game
