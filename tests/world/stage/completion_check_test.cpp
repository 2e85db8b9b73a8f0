/*
 * Writes a small chapter that can be finished, spoils one thing in it at a time and expects
 * checkCompletion to name the fault. writeChapter() lays down the sound content, faultsWith()
 * overwrites one table or trigger, and faults() reads the folder into an engine of its own and
 * runs the check; no level is played. The triggers form a chain: the hero comes in, batches are
 * released, the last one's end opens the way out, and the third level posts the victory.
 */
#include "world/stage/completion_check.h"

#include "framework/tables/tables.h"
#include "world/level_fixture.h"
#include "world/rooms/room_utility.h"

namespace game {
namespace {

// One change to a sound chapter. A trigger is given as its condition and its actions, a table as its rows.
struct Flaw {
  // A file that starts with "Res" is a table and takes json as its rows; other names are triggers,
  // with json as the condition. An empty file leaves the chapter as it is.
  std::string_view file, json, actions;
  std::string_view fault;
};

// Three levels, each of a start, a fight of two batches and a boss.
class Completion : public LevelFixture {
 protected:
  static constexpr std::string_view enters = R"(["TriggerArea", "Start", "Enter", "Actor", "Self", "More", 0])",
                                    leaves = R"(["TriggerArea", "Corridor", "Enter", "Actor", "Self", "More", 0])",
                                    cleared = R"(["EndBatchMonsterClear", "End", "StateNull"])",
                                    usedAll = R"(["InteractiveSuccess", "All"])",
                                    late = R"(["TriggerCountDown", "Second", 5000])";

  // The sound chapter is written first each time, which also undoes the flaw before. This works
  // because writeChapter() writes each file that a flaw replaces; a flaw in another file would
  // stay for the cases after it.
  std::vector<std::string> faultsWith(const Flaw& flaw) {
    writeChapter();
    if (flaw.file.starts_with("Res"))
      content.write(flaw.file, flaw.json);
    else if (!flaw.file.empty())
      writeTrigger(flaw.file, flaw.json, flaw.actions);
    return faults();
  }

  std::vector<std::string> faults() const {
    engine::Engine engine({.content = content.folder()});
    engine.assets.open("design");
    TriggerAssets triggers;
    triggers.read(engine.assets);
    return checkCompletion({engine.assets, engine.templates}, triggers, readTables(engine.assets).tables);
  }

  void writeChapter() {
    content.write("ResActor", R"([{"id": 7, "actorType": "Mob"}, {"id": 8, "actorType": "Boss"}])");
    content.write("ResMonsterConfig", R"([{"id": 1, "monsterID1": 7, "bigBossID": 8}])");
    // In mode 1 the batches wait for their triggers, so Fight and Second have to name one each. In
    // mode 2, one of the flaws below, the same triggers no longer get the last batch released.
    content.write("ResChapterMonsterAdj", R"([{"id": 0, "monsterRefreshMode": 1}])");
    content.write("ResRoomMonsterAdj", R"([{"id": 2}, {"id": 3}])");
    content.write("ResSkillEffect", R"([{"id": 106, "type": "BossCamera"}, {"id": 301, "type": "ToNextLevel"}])");
    // Interactable 6 carries effect 301, which leads to the next level. Stairs creates it when the
    // boss is beaten, so the end of levels 1 and 2 hangs on the trigger, this row and the effect
    // together.
    content.write("ResInteractable", R"([{"id": 3, "interactEventTypeArgs": ["Guide"]},
                                         {"id": 6, "successEffectIDs": [301]}])");
    writeLayout("Fight", {.refreshPoints = R"({"mInfos": [{"monsters": [{"mType": "MonsterType1"}]},
                                                          {"monsters": [{"mType": "MonsterType1"}]}]})"});
    writeLayout("Boss", {.refreshPoints = R"({"mInfos": [{"monsters": [{"mType": "BigBoss"}]}]})"});
    writeTrigger("RoomNext", leaves, R"(["ChangeNavMap", "Next"])");
    writeTrigger("HallNext", heroEnters("HallWay_Out"), R"(["ChangeNavMap", "Next"])");
    writeTrigger("WayOn", R"(["TriggerCountDown", "WayOn", 1000])", R"(["OperateDoor", "Out", true])");
    writeTrigger("Fight", enters, R"(["OperateDoor", "Out", false], ["ReleaseMonstersByBatch", 1])");
    writeTrigger("Second", late, R"(["ReleaseMonstersByBatch", 2])");
    writeTrigger("Cleared", cleared, R"(["OperateDoor", "Out", true])");
    writeTrigger("Chance", cleared, R"(["EnterBossRoom"])");
    // The release comes first; with the two actions swapped, the boss would sleep for ever.
    writeTrigger("Boss", enters, R"(["ReleaseMonstersByBatch", 1], ["AddSkillEffect", "Player", 106])");
    writeTrigger("Stairs", cleared, R"(["CreateObj", "InteractiveObj", 6, 0, 0])");
    writeTrigger("Victory", cleared, R"(["PostVictoryEvent"])");
    // Chance has a weight of 5 and may be absent or present, and the room has to work in both
    // cases. [3, 3] is level 3, room 3: there Victory takes the place of Stairs, as no level
    // follows.
    writeLevel({.start = R"("room": "Plain", "usualTriggers": ["RoomNext", "WayOn"])",
                .middle = R"("room": "Fight", "usualTriggers": ["RoomNext", "Cleared", "Second", "Fight"],
                             "randomTriggers": [{"so": "Chance", "weight": 5}])",
                .boss = R"("room": "Boss", "usualTriggers": ["Boss", "Stairs"],
                           "usualInteractableObjInfo": [{"interID": 3}])",
                .more = R"("modifyRoomInfos": [{"modifyRooms": [[3, 3]],
                            "baseInfo": {"room": "Boss", "usualTriggers": ["Boss", "Victory"]}}])"});
  }
};

TEST_F(Completion, ASoundChapterHasNoFaults) {
  EXPECT_THAT(faultsWith({}), testing::IsEmpty());
  EXPECT_THAT(faultsWith({"Stairs", cleared, R"(["NextLevel"])", ""}), testing::IsEmpty());
}

TEST_F(Completion, FindsWhatKeepsAChapterFromBeingFinished) {
  constexpr std::string_view open = R"(["OperateDoor", "Out", true])", next = R"(["ChangeNavMap", "Next"])",
                             last = R"(["ChangeNavMap", "Last"])";
  const std::string atHallwayStart = heroEnters("HallWay_Start"), atHallwayOut = heroEnters("HallWay_Out");
  // Some flaws lie in the order, not in what is missing. Second stands before Fight in the room's
  // list, so giving it the same condition puts batch 2 ahead of batch 1. And a Cleared that fires
  // in the corridor waits for the hero to pass the very door it should open.
  const Flaw flaws[] = {
      {"Cleared", cleared, R"(["OperateDoor", "Enter", true])", "level 1, room 2: the way out never opens"},
      {"Cleared", usedAll, open, "room 2: the way out never opens"},
      {"Cleared", leaves, open, "room 2: the way out never opens"},
      {"Chance", cleared, R"(["OperateDoor", "Out", false])", "room 2: the way out never opens"},
      {"Fight", enters, R"(["ReleaseMonstersByBatch", 1])", "room 2: the way out must shut"},
      {"Second", R"(["TriggerArea", "Room", "In", "Actor", "Enemy", "Less", 1])",
       R"(["ReleaseMonstersByBatch", 2])", "room 2: the last batch is never released"},
      {"Second", late, R"(["ReleaseMonstersByBatch", 3])", "room 2: there is no batch 3"},
      {"Second", enters, R"(["ReleaseMonstersByBatch", 2])", "room 2: batch 2 is released out of turn"},
      {"ResChapterMonsterAdj", R"([{"id": 0, "monsterRefreshMode": 2}])", "", "the last batch is never released"},
      {"ResRoomMonsterAdj", R"([{"id": 2}])", "", "room 3: there is no ResRoomMonsterAdj 3"},
      {"Boss", enters, R"(["AddSkillEffect", "Player", 106], ["ReleaseMonstersByBatch", 1])",
       "room 3: the boss sleeps for ever"},
      {"ResInteractable", R"([{"id": 6}])", "", "level 2, room 3: nothing leads to the next level"},
      {"Stairs", cleared, R"(["PostVictoryEvent"])", "level 2, room 3: the victory comes before"},
      {"Victory", cleared, R"(["NextLevel"])", "level 3, room 3: nothing posts the victory"},
      {"WayOn", enters, open, "room 1: no trigger opens the way out"},
      {"RoomNext", leaves, last, "room 1: a trigger leads back from the first room"},
      {"Chance", leaves, next, "room 2: too many triggers lead on"},
      {"HallNext", leaves, next, "hallways: no trigger leads on"},
      {"HallNext", atHallwayStart, next, "hallways: a trigger moves the hero as soon as he comes in"},
      {"HallNext", atHallwayStart, last, "hallways: a trigger moves the hero as soon as he comes in"},
      {"HallNext", atHallwayOut, last, "hallways: a way back must wait until the hero returns"},
      {"Chance", R"(["RoomDoor", "Out", true])", R"(["EnterBossRoom"])", "Chance may fire on entry"},
      {"Stairs", usedAll, R"(["NextLevel"])", "Stairs waits for all interactables, but auto battle ignores 3"},
  };
  // One flaw may lead to several faults, so the expected one has to be among them, and a part of
  // its message is enough.
  for (const Flaw& flaw : flaws)
    EXPECT_THAT(faultsWith(flaw), testing::Contains(testing::HasSubstr(std::string(flaw.fault)))) << flaw.fault;
}

TEST_F(Completion, AWayBackMustNotLeadToAnotherReward) {
  writeChapter();
  writeWaysBack();
  const std::string_view boss = R"("room": "Boss", "usualTriggers": ["Boss", "Stairs"])",
                         end = R"("modifyRoomInfos": [{"modifyRooms": [[3, 3]],
                                   "baseInfo": {"room": "Boss", "usualTriggers": ["Boss", "Victory"]}}])";
  // The level is checked twice and differs in the middle room alone, so the fault found by the
  // second check comes from there.
  Level level{.hallway = hallwayWithWayBack,
              .start = roomWithWayBack,
              .middle = roomWithWayBack,
              .boss = boss,
              .more = end};
  writeLevel(level);
  EXPECT_THAT(faults(), testing::IsEmpty());
  // Now the way back leads into a room with a fight, whose reward could be had again.
  level.middle = R"("room": "Fight", "usualTriggers": ["RoomNext", "RoomOpens", "Fight", "Second"])";
  writeLevel(level);
  EXPECT_THAT(faults(),
              testing::Contains(testing::HasSubstr("room 2: the hero can come back, and the room would pay")));
}

}  // namespace
}  // namespace game
