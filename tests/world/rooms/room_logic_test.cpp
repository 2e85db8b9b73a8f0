/*
 * Plays a room from the hero's entry to its clearing and checks what its monsters, triggers and
 * interactables do. Content is written as JSON before begin() builds the level from it, and
 * enterSecondRoom() sets off the triggers that wait for the hero. Time passes through frame(),
 * frames() and pass(), so a result is looked for after the frames it needs.
 */
#include <algorithm>

#include "combat/interactables/base_interactable.h"
#include "entities/navigation/simulator.h"
#include "world/level_fixture.h"

namespace game {
namespace {

// The second room has three batches of two monsters. A trigger's report is a heap of rubble.
class RoomLogic : public LevelFixture {
 protected:
  // Fight shuts the way out before it brings the monsters. Clear and Dying differ in the state
  // they wait for: StateDeath comes when the last batch dies, StateNull once its bodies are gone.
  RoomLogic() {
    const auto batch = [](int milliseconds) {
      return fmt::format(
          R"({{"batchTimeMS": {}, "monsters": [{{"pos": [4, 4], "mNum": 5}}, {{"pos": [4, -4]}}]}})",
          milliseconds);
    };
    writeLayout("Arena", {.refreshPoints =
                              fmt::format(R"({{"mInfos": [{}, {}, {}]}})", batch(0), batch(5000), batch(8000))});
    writeTrigger("Fight", heroEnters("Start"),
                 R"(["OperateDoor", "Out", false], ["StartCreateMonsters"], ["ReleaseMonstersByBatch", 1])");
    writeTrigger("Clear", R"(["EndBatchMonsterClear", "End", "StateNull"])",
                 R"(["OperateDoor", "Out", true], ["CreateObj", "InteractiveObj", 1, 2, -1])");
    writeReport("Dying", R"(["EndBatchMonsterClear", "End", "StateDeath"])");
    writeLevel({.middle = R"("room": "Arena", "usualTriggers": ["RoomNext", "Fight", "Clear", "Dying"])"});
  }

  // The trigger loops, so a condition that holds for several frames leaves a heap in each of them,
  // and the number of heaps tells how often it was met.
  void writeReport(std::string_view name, std::string_view condition) {
    writeSO(fmt::format("GameTriggerSOs/{}", name), fmt::format(R"({{"isLoop": true, "conList": [{}],
                             "thingsTriggered": [["CreateObj", "SceneFallingObject", 1, 0, 0]]}})",
                                                                condition));
  }
  int reports() {
    const std::string level = dump();
    int count = 0;
    for (auto at = level.find("Rubble"); at != level.npos; at = level.find("Rubble", at + 1)) ++count;
    return count;
  }

  std::span<BaseActor* const> monsters() { return actors().GetCampActors(EntityCamp::Enemy); }
  long alive() {
    return std::ranges::count_if(monsters(), [](BaseActor* monster) { return !monster->IsDead(); });
  }
  // The frame lets the game react to the zero health, so a batch that follows at once is already
  // there on return.
  void killAll() {
    for (BaseActor* monster : monsters()) monster->data.CurHp = 0;
    frame();
  }
  bool isExitOpen() { return isFree({50, 0}); }
};

TEST_F(RoomLogic, TimedBatchesComeWhenTheirTimeIsUpOrTheRoomIsClear) {
  begin();
  enterSecondRoom();
  ASSERT_EQ(alive(), 2);
  EXPECT_FALSE(isExitOpen());
  EXPECT_EQ(monsters()[0]->position(), engine::Vec3(44, 0, 4));
  EXPECT_EQ(monsters()[0]->data.CurHp, 30) << "the second room triples it";
  // 4.95 s is just short of the second batch's 5000 ms. The next 0.1 s takes it past them, and the
  // batch comes though the first one still lives: 2 + 2 = 4. The run counts its batches from 0.
  pass(4.95);
  EXPECT_EQ(alive(), 2);
  EXPECT_TRUE(game->player.run.batch == 0 && game->player.run.batches == 3);
  pass(0.1);
  EXPECT_EQ(alive(), 4);
  // Four die, and the third batch comes in the same frame without waiting for its 8000 ms.
  killAll();
  EXPECT_EQ(alive(), 2);
  frame();
  EXPECT_EQ(game->player.run.batch, 2) << "whoever loses to the last batch hasn't beaten it";
  pass(9);
  EXPECT_EQ(reports(), 0);

  killAll();
  EXPECT_EQ(reports(), 1);
  EXPECT_FALSE(isExitOpen());
  // The bodies need some frames to disappear. The limit of 300 keeps the test from hanging, and
  // the one frame more lets Clear see the empty room.
  for (int i = 0; i < 300 && !monsters().empty(); ++i) frame();
  frame();
  EXPECT_EQ(reports(), 1);
  EXPECT_TRUE(isExitOpen());
  const BaseInteractable* card = battle().interactables.GetInteractableByResID(drop);
  ASSERT_TRUE(card);
  EXPECT_NEAR(card->position().x, 42, 0.2);
  EXPECT_NEAR(card->position().z, -1, 0.2);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

TEST_F(RoomLogic, SingleBatchesWaitForTheirTriggersAndOnlyTheLastIsReported) {
  content.write("ResChapterMonsterAdj", R"([{"id": 0, "monsterRefreshMode": 1}])");
  begin();
  enterSecondRoom();
  pass(6);
  EXPECT_EQ(alive(), 2);
  EXPECT_EQ(game->player.run.batch, 0);
  killAll();
  pass(3);
  EXPECT_TRUE(monsters().empty() && reports() == 0 && !isExitOpen());
  // This call counts batches from 0, the trigger action from 1, so 3 asks for a fourth batch of
  // three and is turned down. 2 is the last one; the second batch is skipped, and the room still
  // counts as cleared.
  rooms().ReleaseMonstersByBatch(3);
  EXPECT_TRUE(log.contains("目前总批次为：3，想要释放的批次为：4"));
  rooms().ReleaseMonstersByBatch(2);
  pass(1);
  EXPECT_EQ(game->player.run.batch, 2);
  killAll();
  pass(3);
  EXPECT_TRUE(reports() == 1 && isExitOpen());
}

TEST_F(RoomLogic, InteractablesExistFromTheStartAndJoinTheGridWithTheirRoom) {
  writeReport("AllUsed", R"(["InteractiveSuccess", "All"])");
  writeLevel({.middle = R"("room": "Plain", "usualTriggers": ["AllUsed"], "usualInteractableObjInfo": [
      {"interID": 2, "rpType": "Entrance", "pos": [5, 6]}, {"interID": 2, "rpType": "Exit", "pos": [5, 6]}])"});
  begin();
  const auto chests = battle().interactables.Interactables();
  ASSERT_EQ(chests.size(), 2u);
  // The same pos is read from opposite sides: [5, 6] gives (36, -5) for Entrance and (44, 5) for
  // Exit, one being the other turned about the room's centre (40, 0).
  EXPECT_LT(glm::distance(chests[0]->position(), engine::Vec3(36, 0, -5)), 0.01f);
  EXPECT_LT(glm::distance(chests[1]->position(), engine::Vec3(44, 0, 5)), 0.01f);
  EXPECT_TRUE(game->playerTasks.PlayerAIEvents().empty());

  enterSecondRoom();
  EXPECT_FALSE(isFree({36, -5}));
  EXPECT_EQ(game->playerTasks.PlayerAIEvents().size(), 2u);
  walkTo({37.2f, -5});
  frames(5);
  EXPECT_EQ(reports(), 0);
  walkTo({42.8f, 5});
  frames(5);
  EXPECT_GT(reports(), 1) << "it is reported in every frame";
}

TEST_F(RoomLogic, AnObjectIsAnObstacleFromItsCreationUntilItIsGone) {
  content.write("ResInteractable", R"([{"id": 2, "template": "Chest", "templateBundle": "common", "lifetime": 2,
                                        "interactableObjType": "Static", "interactType": "Touch"}])");
  writeTrigger("Create", heroEnters("Start"), R"(["CreateObj", "InteractiveObj", 2, 4, 0])");
  writeLevel({.middle = R"("room": "Plain", "usualTriggers": ["Create"])"});
  begin();
  enterSecondRoom();
  // An unhindered walker covers 60 * 0.02 * 4 = 4.8 units, from 42 to 46.8, and so passes 45; the
  // object at 44 stops it before that. The walker is deleted so that it can't stand in the way of
  // the next one.
  const auto canPass = [&simulator = *game->manager.Simulator] {
    const AgentId walker = simulator.addAgent({42, 0}, 0.3f, 4);
    simulator.setAgentPrefVelocity(walker, {4, 0});
    for (int step = 0; step < 60; ++step) simulator.doStep(0.02f);
    const bool hasPassed = simulator.getAgentPosition(walker).x > 45;
    simulator.delAgent(walker);
    return hasPassed;
  };
  EXPECT_FALSE(canPass());
  pass(3);
  EXPECT_TRUE(canPass());
}

// The chapters use none of these three actions.
TEST_F(RoomLogic, AWaypointLeadsAutoBattleIntoAnAreaThatOpensAPanelAndEndsTheLevel) {
  writeSO("PathFindingSOs/Corner", R"({"pos": [5, 0, 5], "size": [1, 1]})");
  writeSO("TriggerAreaSOs/Corner", R"({"aType": "Circle", "offsetPos": [5, 5], "size": [1.5, 1.5]})");
  writeTrigger("Lead", heroEnters("Start"),
               R"(["OperateDoor", "Out", false], ["PathFindingNode", "Corner"],
                  ["TriggerAreaCloeseOrOpen", "Corner", true])");
  writeTrigger("Arrive", heroEnters("Corner"), R"(["PopUI", "PopSkill"], ["NextLevel"])");
  writeLevel({.middle = R"("room": "Plain", "usualTriggers": ["Lead", "Arrive"])"});
  begin();
  game->manager.Player->Config.AutoBattleEnabled = true;
  std::vector<PanelType> opened;
  // Refusing a panel records it without opening it. The hook refers to a local vector, so it is
  // cleared before the test ends.
  game->ui.hooks.mayOpen = [&](PanelType panel) {
    opened.push_back(panel);
    return false;
  };
  enterSecondRoom();
  pass(5);
  game->ui.hooks.mayOpen = {};
  EXPECT_THAT(opened, testing::Contains(PanelType::PopSkill));
  EXPECT_EQ(rooms().level().level, 2);
}

}  // namespace
}  // namespace game
