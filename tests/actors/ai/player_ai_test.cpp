// Auto battle: the AI controls the hero and yields to any player input.
#include <gmock/gmock.h>

#include "actors/ai/path_find_unit_manager.h"
#include "actors/ai/player_ai_event_manager.h"
#include "engine/core/log.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "entities/interactable_data.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/input/base_input.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/util/math_utils.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// The hero walks 5 units per second. Its attack takes 10 HP from the enemy in range.
class PlayerAITest : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7, roll = 1001, special = 1005;
  static constexpr int altar = 1, loot = 2, pool = 3, otherPool = 4;

  // The tables are written before begin() starts a fight. Action 1002 is the plain attack; its
  // effect 1 is the NoiseShake that begin() replaces with a hit of 10 HP, so a mob of 30 HP falls
  // after three attacks.
  PlayerAITest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "presetActionPool": [1001, 1002, 1005]},
      {"id": 7, "name": "mob", "hp": 30, "movespeed": 3}])");
    content.write("ResCMDMapper",
                  R"([{"id": 1, "atk1ActionID": 1002, "rollActionID": 1001, "speAtkActionID": 1005}])");
    content.write("ResSkillEffect", R"([{"id": 1, "type": "NoiseShake"},
        {"id": 2, "type": "BackoffSingle", "args": ["300", "99", "100", "2", "0"]}])");
    content.write("ResBuff", R"([{"id": 1, "type": "EarthCore"}])");
    content.write("ResInteractable", R"([
      {"id": 1, "interactableObjType": "Static"}, {"id": 2}, {"id": 3, "interactTypeArgs": ["BloodPool"]},
      {"id": 4, "interactTypeArgs": ["0"]}])");
    writeActions(1);
  }
  // A test that needs another number of roll charges calls this before begin(). The charges are
  // the single placeholder; the other braces are doubled because fmt would read them as
  // placeholders too.
  void writeActions(int rollCharges) {
    content.write("ResAction", fmt::format(R"([
      {{"id": 1001, "actionKind": "KindRoll", "backStartTickMS": 100, "allTime": 200, "displaceSpeed": 9,
        "cooldown": 5000, "maxStacks": {}}},
      {{"id": 1002, "actionKind": "KindAttack", "useStartTickMS": 100, "backStartTickMS": 200, "allTime": 300,
        "preInputRule": [101], "backInputRule": [102, 103], "beforeInputTime": 300,
        "useEffectsID": [1]}},
      {{"id": 1005, "actionKind": "KindAttack", "useStartTickMS": 100, "backStartTickMS": 200, "allTime": 300}}])",
                                           rollCharges));
  }

  // Starts a fight in a room of 20 by 12 units.
  void begin(Vec2 pos = {0, 0}, std::initializer_list<Wall> walls = {}) {
    // A new stick drops the direction left over from an earlier round, so a test can call begin()
    // in a loop.
    stick.emplace(InputID::MoveStick0);
    start();
    stick->EnableInput();
    game->player.Config.AutoBattleEnabled = true;
    // The target is looked up when the effect fires, not when the attack starts, so an attack hits
    // nobody if the enemy is out of reach by then. With auto battle on, GetMinDistOppo() counts
    // enemies within the weapon's range.
    replaceEffect(ResEffectType::NoiseShake).event = [](const EffectCall& call) {
      auto& player = static_cast<BaseActor&>(*call.source);
      if (BaseActor* hitActor = player.targeting.GetMinDistOppo()) hitActor->reactions.OnHurt(10, call.ext, false);
    };
    makeRoom({20, 12}, walls);
    // The y of pos is the world's z. After this, 0.6 seconds pass before the test adds enemies or
    // tasks, so the test's own timing starts with the hero still at pos.
    hero().RePos({pos.x, 0, pos.y});
    pass(0.6);
  }
  // Replaces the grid of the 20 by 12 room with one of 28 by 20 whose exit lies towards +x. That
  // grid ends at x = 14, and the tests expect the exit half a unit inside it, at x = 13.5.
  void openExit() {
    game->manager.RoomToLogicMap->InitLogicMapNodes({.size = {28, 20}, .exportDirect = {1, 0}}, {0, 0}, {28, 20});
  }
  void knockBack(Vec3 from) {
    hero().forcedMove.Backoff({}, from, *game->tables.GetResSkillEffect(2), MoveInfoSource::SkillEffect);
  }
  // An action can stay the current one after it has ended, so its id counts only while
  // IsInActing() holds.
  int running() {  // Returns the id of the hero's running action, or 0.
    const ActorAction* action = hero().ActionManager.currentAction();
    return action && action->IsInActing() ? action->action().id : 0;
  }
  // Needs a current action, so a caller first runs a frame with an enemy in range.
  float actionTime() { return hero().ActionManager.currentAction()->timeMS(); }
  PlayerAI& ai() { return *hero().PlayerAI; }
  // Copies the table row and gives the copy its own uid. With the default uid, two calls stand for
  // the same object, which lets an EndInteraction match an earlier StartInteraction.
  InteractableData interactable(int row, int uid = 5) {
    InteractableData interactable(*game->tables.GetResInteractable(row));
    interactable.Uid = uid;
    return interactable;
  }

  std::optional<AxesInput> stick;
};

TEST_F(PlayerAITest, TheHeroWalksToAnEnemyKillsItAndStaysThere) {
  for (int games = 0; games < 3; ++games) {
    begin({-6, 0});
    BaseActor& monster = enemy(mob, {6, 0});
    // The uid is kept because the reference is of no use once the monster is gone, while a lookup
    // by uid then simply finds nothing.
    const int uid = monster.data.Uid;
    pass(1);
    // One second at 5 units per second takes him from -6 to -1.
    EXPECT_NEAR(hero().position().x, -1, 0.2);
    pass(3);
    EXPECT_EQ(actors().GetActorByUid(uid), nullptr);
    const Vec3 pos = hero().position();
    EXPECT_GT(pos.x, 2);
    pass(1);
    EXPECT_EQ(hero().position(), pos);
    EXPECT_EQ(running(), 0);
  }
}

// The room is 12 units deep. A wall of 8 leaves 2 units open at either end, so after two frames
// the hero is walking around it. A wall of 40 closes the room, and he strikes at the enemy 2 units
// away instead. The enemy dies in both cases.
TEST_F(PlayerAITest, TheHeroAttacksThroughAWallOnlyIfThereIsNoPath) {
  for (const float depth : {8.0f, 40.0f}) {
    begin({-1, 0}, {{.center = {0, 0}, .size = {1, depth}}});
    enemy(mob, {1, 0});
    frames(2);
    EXPECT_EQ(running() != 0, depth == 40) << depth;
    pass(5);
    EXPECT_TRUE(actors().GetCampActors(EntityCamp::Enemy).empty());
  }
}

TEST_F(PlayerAITest, TasksAreDoneOnceTheEnemiesAreGone) {
  begin({-6, 0});
  game->waypoints.AddPathFindUnit({6, 0, 3}, {4, 2});
  BaseActor& monster = enemy(mob, {-6, 5});
  pass(1);
  // The waypoint was added first, yet the enemy has precedence. A second's walk towards the
  // waypoint would bring the hero to about x = -1, while the way to the enemy runs along z and
  // leaves x near -6.
  EXPECT_LT(hero().position().x, -5) << "first the enemy";
  monster.DestroySelf();
  pass(3);
  EXPECT_TRUE(JVMathUtils::IsFindposInRect(hero().position(), {6, 0, 3}, {4, 2}));
  EXPECT_TRUE(game->playerTasks.PlayerAIEvents().empty());
}

// ActorStateRFree doesn't search again for a goal that it has reached once.
TEST_F(PlayerAITest, ADisplacedHeroReturnsToItsGoalAroundTheWall) {
  begin({-1.5f, 0}, {{.center = {0, 0}, .size = {1, 8}}});
  game->playerTasks.AddAIEvent(interactable(altar), {-1.5f, 0, 0});
  // The goal is where he stands, so he has reached it before he is displaced. The wall spans z =
  // -4 to 4, which makes the way back about 10 units, or 2 of the 4 seconds allowed below.
  pass(1);
  hero().RePos({1.5f, 0, 0});
  pass(4);
  EXPECT_NEAR(hero().position().x, -1.5f, 0.5);
  EXPECT_NEAR(hero().position().z, 0, 0.5);
}

TEST_F(PlayerAITest, TheHeroGoesToAnOpenExit) {
  begin();
  const engine::LogRecorder quiet;
  openExit();
  game->waypoints.AddPathFindUnit({-6, 0, 3}, {4, 2});
  // The change of state sets the new goal at once and drops the waypoint's task, without waiting
  // for a frame.
  ai().ChangePlayerAIState(PlayerAIState::OutRoom);
  EXPECT_EQ(hero().data.TargetPos, Vec3(13.5f, 0, 0));
  EXPECT_TRUE(game->playerTasks.PlayerAIEvents().empty());

  game->player.Config.AutoRollEnabled = true;
  stick->v = {-1, 0};  // The player steers the other way.
  pass(0.5);
  EXPECT_EQ(running(), 0);
  EXPECT_LT(hero().position().x, -2);
  // The roll starts in the first frame after the release. A walk resumes one frame later, as
  // AutoBattleResumesOneFrameAfterTheStickIsReleased shows.
  stick->v = {0, 0};
  frame();
  EXPECT_EQ(running(), roll);
  pass(5);
  EXPECT_NEAR(hero().position().x, 13.5f, 0.5);
}

TEST_F(PlayerAITest, ARevivedHeroGoesOnToTheExit) {
  begin();
  const engine::LogRecorder quiet;
  openExit();
  // The goal is set while the room is still the current one. Afterwards the exit can't be looked
  // up again, so the goal has to outlast both death and revival.
  ai().ChangePlayerAIState(PlayerAIState::OutRoom);
  game->navMap.setCurRoom(std::nullopt);  // In a hallway, the grid has no exit.
  game->player.Res.resurrectionAD = 1;
  hero().reactions.KillSelf();
  pass(3);
  game->events.PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
  pass(4);
  EXPECT_NEAR(hero().position().x, 13.5f, 0.5);
}

// Rolls at the exit itself would throw him back against the wall for ever.
TEST_F(PlayerAITest, TheHeroRollsToTheExitAroundAWall) {
  begin();
  const engine::LogRecorder quiet;
  openExit();
  // The wall spans z = -6 to 6 in a grid 20 units deep, so the ways around its two ends are
  // equally long. That is why the test takes the absolute value of z; a roll straight at the exit
  // would have a z of 0.
  game->manager.RoomToLogicMap->ChangeLogicMapNodesInRect(HeightType::HighWall, {0, 0}, {2, 0}, {1, 12});
  game->manager.RoomToLogicMap->ProcessObstacles();
  game->player.Config.AutoRollEnabled = true;
  ai().ChangePlayerAIState(PlayerAIState::OutRoom);
  frames(2);
  ASSERT_EQ(running(), roll);
  EXPECT_GT(std::abs(hero().data.MoveDirection.z), 0.5f);
}

// --- player input ---

TEST_F(PlayerAITest, TheStickSteersAndDropsAutoCommands) {
  begin();
  enemy(mob, {2, 0});
  // This attack is queued but must not run: the stick is pushed before the next frame, and a
  // second later there is neither a running action nor a queued command.
  hero().autoCommands.AutoAttack(hero().targeting.GetMinDistOppo());
  stick->v = {-1, 0};
  pass(1);
  EXPECT_EQ(running(), 0);
  EXPECT_TRUE(hero().ActorInputModule.state().cmdUnits.empty());
  EXPECT_NEAR(hero().position().x, -5, 0.1);

  const engine::LogRecorder quiet;  // The knockback's curve is missing.
  knockBack({-9, 0, 0});            // A knockback still applies.
  // The stick still pulls towards -x, while the push from x = -9 goes towards +x. A larger x can
  // therefore only come from the knockback.
  const float before = hero().position().x;
  pass(0.2);
  EXPECT_GT(hero().position().x, before);
}

TEST_F(PlayerAITest, AutoBattleResumesOneFrameAfterTheStickIsReleased) {
  begin();
  enemy(mob, {9, 0});
  // Auto battle gets a moment to start its walk, so there is something to resume after the stick
  // is released.
  pass(0.2);
  stick->v = {0, 1};
  pass(0.5);
  const Vec3 pos = hero().position();
  stick->v = {0, 0};
  frame();
  EXPECT_EQ(hero().position(), pos);
  frame();
  EXPECT_GT(hero().position().x, pos.x);
}

TEST_F(PlayerAITest, TheHeroDoesNotTurnBackWhenTheStickIsReleasedAfterAManualAction) {
  begin();
  game->input.SendEventToActor(CommandID::SpecialAttack, UseCmdDataType::None, {});
  stick->v = {1, 0};
  pass(1);
  // The special attack lasts 300 ms and is over by now, but it is still the current action. The
  // case depends on that action being the player's and not the AI's.
  ASSERT_FALSE(hero().ActionManager.currentAction()->IsAutoAction());
  const Vec3 pos = hero().position();
  stick->v = {0, 0};
  pass(0.5);
  EXPECT_EQ(hero().position(), pos);
  EXPECT_EQ(hero().facing.GetActorFace(), 1);
}

TEST_F(PlayerAITest, AManualCommandStartsInItsFrameBeforeAutoCommands) {
  for (const float distance : {9.0f, 2.0f}) {  // Auto battle would walk, or attack.
    begin();
    enemy(mob, {distance, 0});
    while (running()) frame();
    // The command arrives after the frame's input step, not between two frames, and still has to
    // start within that same frame.
    game->afterInput([this] { game->input.SendEventToActor(CommandID::SpecialAttack, UseCmdDataType::None, {}); });
    frame();
    EXPECT_EQ(running(), special) << distance;
  }
}

// This holds at any timing, even when an auto attack is about to start.
TEST_F(PlayerAITest, AManualCommandIsAlwaysTheNextAction) {
  begin();
  // The mob's usual 30 HP would not last through 20 rounds of attacks, and without a target there
  // would be no next auto attack to compete with.
  enemy(mob, {2, 0}).data.CurHp = 100000;
  frame();
  // Runs frames for as long as the action's clock advances and returns the id of the action that
  // follows. A clock that reads 280, 296 and then 0 ends the loop at 0, because a new action has
  // begun.
  const auto waitForNext = [this] {
    for (float time = -1; actionTime() > time; frame()) time = actionTime();
    return running();
  };
  // Each round sends the command one frame later after the start of an action, from 0 to 19
  // frames, so that it meets the attack at different stages.
  for (int wait = 0; wait < 20; ++wait) {
    waitForNext();
    frames(wait);
    game->input.SendEventToActor(CommandID::SpecialAttack, UseCmdDataType::None, {});
    EXPECT_EQ(waitForNext(), special) << wait;
  }
}

TEST_F(PlayerAITest, TheAIDoesNothingWhileAutoBattleIsOff) {
  begin();
  game->player.Config.AutoBattleEnabled = false;
  enemy(mob, {2, 0});
  const Vec3 target = hero().data.TargetPos;
  pass(1);
  EXPECT_EQ(running(), 0);
  EXPECT_EQ(hero().data.TargetPos, target);
}

// --- rolls ---

TEST_F(PlayerAITest, TheHeroRollsIfAutoRollIsOnAndChargesAreLeft) {
  // With one charge in all, the hero spends it on the way to a waypoint. With two, he rolls there
  // while both are left but keeps the last one: {2, 1, 0} doesn't roll, whereas {2, 1, 2} does
  // because an enemy is near. With both used, he can't roll at all.
  struct Case {
    int charges, used;
    float enemyAt;  // 0 for a waypoint instead of an enemy
    bool rolls;
  };
  for (const auto& [charges, used, enemyAt, rolls] :
       {Case{1, 0, 0, true}, {2, 0, 0, true}, {2, 1, 0, false}, {2, 1, 2, true}, {2, 2, 2, false}})
    for (const bool isAllowed : {true, false}) {
      writeActions(charges);
      begin();
      // Each call uses up one charge without a roll taking place.
      for (int i = 0; i < used; ++i) hero().ActionManager.SetInCD(roll);
      if (enemyAt == 0)
        game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
      else
        enemy(mob, {enemyAt, 0}).data.CurHp = 1000;
      game->player.Config.AutoRollEnabled = isAllowed;
      bool hasRolled = false;
      // A roll lasts just 200 ms, so every frame is checked; a look at the end could miss it.
      for (int i = 0; i < 100; ++i) {
        frame();
        hasRolled |= running() == roll;
      }
      EXPECT_EQ(hasRolled, rolls && isAllowed) << charges << " " << used << " " << enemyAt;
    }
}

TEST_F(PlayerAITest, TheHeroRollsAtAnEnemyOutOfSightAndAlongThePathToANearerOne) {
  // The limit lies between the two distances. At 19 units he rolls along the path, which is
  // straight, hence 0 degrees. At 21 he rolls at the enemy itself, turned by AutoRollAngle.
  for (const auto& [distance, angle] : {std::pair{19.0f, 0.0f}, {21.0f, PlayerAI::AutoRollAngle}}) {
    // Path nodes are half a unit wide with their centres at 0.25, 0.75 and so on. Starting on a
    // centre keeps the path exactly parallel to x.
    begin({0.25f, 0.25f});
    // The room of begin() ends at x = 10, too near for an enemy 21 units away.
    makeRoom({50, 50});
    enemy(mob, {0.25f + distance, 0.25f});
    game->player.Config.AutoRollEnabled = true;
    frames(3);
    ASSERT_EQ(running(), roll);
    EXPECT_NEAR(engine::signedAngleAboutUp(engine::right, hero().data.MoveDirection), angle, 1) << distance;
  }
}

// --- guided walks ---

TEST_F(PlayerAITest, NothingDivertsTheHeroFromAGuidedWalk) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"the stick is released",
       [this] {
         stick->v = {0, 0};
       }},
      {"a healing pool", [this] { ai().StartInteraction(interactable(pool)); }},
      {"the exit opens", [this] { ai().ChangePlayerAIState(PlayerAIState::OutRoom); }}};
  for (const auto& [name, divert] : cases) {
    begin();
    const engine::LogRecorder quiet;  // The arrival effect is missing.
    stick->v = {0, 1};
    game->waypoints.AddPathFindUnit({8, 0, 0}, {1, 1});
    game->waypoints.FindNextPathFindUnit();
    // The waypoint's edge is 7.5 units away, a walk of 1.5 seconds, and the test allows 1.8 in
    // all. A stop of half a second, such as the wait at a healing pool, would make him late.
    pass(0.2);
    divert();
    pass(1.6);
    EXPECT_TRUE(game->waypoints.PathFindUnits()[0].isPastdue) << name;
    EXPECT_FALSE(hero().forcedMove.GetIsBraking()) << name;
    if (ai().IsInState(PlayerAIState::OutRoom)) {
      // The exit becomes his goal once the guided walk is over.
      EXPECT_EQ(hero().data.TargetPos, game->navMap.ExportPosition());
    }
  }
}

// --- interactables ---

TEST_F(PlayerAITest, TheHeroWaitsBrieflyAtAHealingPool) {
  begin();
  enemy(mob, {9, 0});
  pass(0.2);
  for (const int row : {pool, otherPool}) {
    ai().StartInteraction(interactable(row));
    // The hero stops within this frame, so his position is read after it. The enemy 9 units away
    // gives him a reason to walk on when the wait ends, between 0.4 and 0.6 seconds later.
    frame();
    const Vec3 pos = hero().position();
    pass(0.4);
    EXPECT_EQ(hero().position(), pos);
    pass(0.2);
    EXPECT_NE(hero().position(), pos);

    // Ending the interaction cuts the wait short at once, with no frame in between.
    ai().StartInteraction(interactable(row));
    ai().EndInteraction(interactable(row));
    EXPECT_FALSE(ai().IsWaitingInteractable());
  }
}

TEST_F(PlayerAITest, AStaticInteractableIsTrackedUntilItsInteractionEnds) {
  begin();
  // Uid 1 starts twice but is tracked once, so a single end removes it and leaves uid 2. The loot
  // isn't Static and isn't tracked: it never ends here, yet nothing is left after uid 2 has ended.
  for (const auto& [row, uid] : {std::pair{altar, 1}, {altar, 1}, {altar, 2}, {loot, 3}})
    ai().StartInteraction(interactable(row, uid));
  ai().EndInteraction(interactable(altar, 1));
  EXPECT_TRUE(ai().IsInteractingWithStaticObj());
  ai().EndInteraction(interactable(altar, 2));
  EXPECT_FALSE(ai().IsInteractingWithStaticObj());
}

// --- tutorial steps and giants ---

TEST_F(PlayerAITest, InATutorialStepOnlyThePlayerMovesTheHero) {
  begin();
  game->waypoints.AddPathFindUnit({9, 0, 0}, {1, 1});
  for (const PlayerAIState state : {PlayerAIState::InRoom, PlayerAIState::OutRoom}) {
    ai().ChangePlayerAIState(state);
    hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Move);
    stick->v = {0, 1};
    pass(0.5);
    stick->v = {0, 0};
    // The position is read before the next frame runs, so even one more step after the release
    // would fail the test.
    const Vec3 pos = hero().position();
    pass(1);
    EXPECT_EQ(hero().position(), pos);
  }
}

// A core buff whose OnHuge() is true, which makes the hero a giant.
class EarthCore final : public BaseCoreBuff {
 public:
  EarthCore() : BaseCoreBuff(CoreBuffType::Earth, ResElementType::Earth) {}
  bool OnHuge() const override { return true; }
};

TEST_F(PlayerAITest, AGiantRunsThroughTheFarthestEnemyAndTurns) {
  begin();
  // The factory has to know the type before AddBuff() creates the buff from row 1.
  game->buffs.of[ResBuffType::EarthCore] = {.make = [] { return std::make_shared<EarthCore>(); }};
  hero().reactions.AddBuff(nullptr, *game->tables.GetResBuff(1));
  frame();
  EXPECT_GT(glm::length(hero().data.TargetPos), 6) << "the giant roams without enemies";

  for (const float x : {2.0f, -6.0f}) enemy(mob, {x, 0}).data.CurHp = 1000;
  pass(2);
  hero().RePos({0, 0, 0});
  pass(2);
  std::vector<float> targets;
  // Only changes of the rounded goal are recorded, so the list shows the turns. The goal lies 3
  // units beyond the farthest enemy: -6 - 3 = -9 and 2 + 3 = 5. From -9 the enemy at 2 is the
  // farther one, and from 5 it is the one at -6. The giant starts no action on the way.
  for (int i = 0; i < 240; ++i) {
    frame();
    const float target = std::round(hero().data.TargetPos.x);
    if (targets.empty() || targets.back() != target) targets.push_back(target);
    EXPECT_EQ(running(), 0);
  }
  EXPECT_THAT(targets, testing::ElementsAre(-9, 5, -9));
}

}  // namespace
}  // namespace game
