/*
 * Covers the life of interactable objects: drops that fly to the hero, chests that open when
 * struck, and buttons that wait for a press. The fixture writes small tables and bodies, starts
 * the game and replaces the manager's hooks, so that panels and successes become plain members to
 * check. A test creates an object, moves the hero or posts the events that the interface would
 * send, and steps frames in between, because contacts are noticed only as frames run. Most
 * outcomes are read from the hero's HP, which one success raises by 25.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>
#include <string>
#include <vector>

#include "actors/ai/player_ai_event_manager.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "entities/navigation/nav_map.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

// The hero stands at the origin with 100 of 250 HP. Panels are only noted.
class InteractablesTest : public testing::Test, protected Fight {
 protected:
  // The ids follow the order of the rows in the constructor, from heart at 1 to badHits at 10, so
  // a new row needs its name at the same place.
  enum Row { heart = 1, chest, altar, briefAltar, shop, pool, badPanel, noPanel, badType, badHits };
  static constexpr int recycler = 1, mob = 7;

  InteractablesTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "template": "body"},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 10, "template": "body", "hpDropRate": 100}])");
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 10, "hp": 250, "movespeed": 5}])");
    // Effect 1 heals a tenth of the hero's 250 HP, so one success takes 100 to 125 and two take it
    // to 150.
    content.write("ResSkillEffect", R"([{"id": 1, "type": "Heal", "args": ["1", "10"]},
                                        {"id": 900002, "type": "CreateInteractableObj", "args": ["3", "1", "1.0"]}])");
    content.write("ResBuff", R"([{"id": 1, "type": "RecycleBuff", "lifetime": -1, "args": ["0.1", "1", "3"]}])");
    content.write("ResFlyingObject", R"([{"id": 1, "template": "Shot", "templateBundle": "builtin",
                                          "movespeed": 20, "lifetime": 0.5}])");
    // The doubled braces come out of fmt::format as single ones. The text in more goes in
    // unchanged as the last fields, so it must not end in a comma. A lifetime of -1 sets no time
    // limit.
    const auto row = [](int id, std::string_view body, std::string_view more, float lifetime = -1) {
      return fmt::format(R"({{"id": {}, "template": "{}", "templateBundle": "builtin", "lifetime": {}, {}}})", id,
                         body, lifetime, more);
    };
    const std::string button = R"("interactableObjType": "Static", "interactType": "Button", )";
    // Ends in the middle of a field, so whatever is appended must begin with the array of
    // arguments.
    const std::string opens = button + R"("interactEventType": "UI", "interactEventTypeArgs": )";
    content.write(
        "ResInteractable",
        fmt::format("[{},{},{},{},{},{},{},{},{},{}]",
                    row(heart, "bloodsupply", R"("interactableObjType": "FallingObj", "interactType": "Touch",
                                         "recycleTime": 1, "successEffectIDs": [1])"),
                    row(chest, "chest", R"("interactableObjType": "Static", "interactType": "Attack",
                                   "interactTypeArgs": ["3"], "successEffectIDs": [1], "deathRemainTime": 0.2)"),
                    row(altar, "rougelike", opens + R"(["PopSkill"], "interactTypeArgs": ["Roguelike"])"),
                    row(briefAltar, "rougelike", opens + R"(["PopSkill"], "deathRemainTime": -1)", 0.5f),
                    row(shop, "rougelike", opens + R"(["Talent"], "successEffectIDs": [1])"),
                    row(pool, "rougelike", button + R"("successEffectIDs": [1], "deathRemainTime": -1)"),
                    row(badPanel, "rougelike", opens + R"(["Nowhere"])"), row(noPanel, "rougelike", opens + "[]"),
                    row(badType, "rougelike", button + R"("interactTypeArgs": ["Lever"])"),
                    row(badHits, "chest", R"("interactType": "Attack", "interactTypeArgs": ["many"])")));
    content.writeFile("builtin/SO/CollidersSOs/body/hurt_SO.json",
                      R"({"customizedColliders": [{"shape": "Arc", "circleSize": [0.4, 360, 0]}]})");
    writeBody("Shot", "Opposite", "");
    writeBody("bloodsupply", "PlayerOnly", "");
    writeBody("rougelike", "PlayerOnly", "");
    // The ShortWall box is what makes the chest block its place in the navigation grid; the other
    // bodies have none.
    writeBody("chest", "Opposite",
              R"(, {"type": "BaseCompositElement", "nodeType": "ShortWall", "allBoxes": [{"sbSize": [1, 1]}]})");
    start();
    game->camera.SetMainCamera({.euler = {55, 0, 0}});
    hero();
    pass(0.1);
    // Lowered by hand so that there is room for heals to show.
    hero().data.CurHp = 100;

    InteractableManager::Hooks& hooks = manager().hooks;
    hooks.succeeded = [this] { ++successes; };
    hooks.openInteraction = [this](SceneInteractionType type) { shown = type; };
    hooks.closeInteraction = [this] { shown.reset(); };
    hooks.openCardDraw = [this](float seconds) { cardDelays.push_back(seconds); };
  }
  // The hooks write to members of this class, which would be destroyed before the game in the
  // base. Ending the game first keeps those members alive for any hook that runs during the
  // shutdown.
  ~InteractablesTest() override { game.reset(); }

  InteractableManager& manager() { return *game->manager.InteractableManager; }
  // Returns the new uid, or -1 if the row is rejected. In that case there is no object to start.
  int create(int id, engine::Vec2 at = {0, 0}) {
    const int uid = manager().CreateInteractable(id, {at.x, 0, at.y});
    if (BaseInteractable* created = find(uid)) created->StartLogicMap();
    return uid;
  }
  BaseInteractable* find(int uid) { return manager().GetInteractableByUid(uid); }
  // The extra frames let the contacts at the old place end and those at the new one begin.
  void stand(float x) {
    hero().RePos({x, 0, 0});
    frames(3);
  }
  // At 20 units a second, 0.3 seconds are enough for 6 units, so a shot at a chest 5 units away
  // has struck when this returns.
  void shootAt(float x) {
    SkillEffect::Event(&hero(), nullptr, {.type = ResEffectType::ProjectFlyingObject, .args = {"1", "1", "0"}},
                       {.SkillTargetPos = {x, 0, 0}});
    pass(0.3);
  }
  // A radius of "0" sets no limit: the tests below use it to call drops from up to 50 units away.
  void recycle(std::string_view radius) {
    SkillEffect::Event(nullptr, &hero(), {.type = ResEffectType::RecycleFallingObj, .args = {radius}});
  }
  void post(EventType event) { game->events.PostEvent(event); }
  bool isFree(float x) { return game->navMap.IsCanWalk(game->navMap.FindNode({x, 0, 0})); }
  int hp() { return hero().data.CurHp; }
  int draws() { return game->player.Res.CardDrawCnt(); }

  int successes = 0;
  std::optional<SceneInteractionType> shown;
  std::vector<float> cardDelays;

 private:
  void writeBody(const std::string& name, std::string_view camp, std::string_view more) {
    content.writeFile("builtin/" + name + ".json",
                      fmt::format(R"({{"components": [{{"type": "EditSceneObjectCollider", "colliderUnit":
                          {{"shape": "Arc", "circleSize": [0.5, 360, 0], "campFilter": "{}"}}}}{}]}})",
                                  camp, more));
  }
};

// --- drops ---

TEST_F(InteractablesTest, ADropHopsRestsFliesToTheHeroHealsOnceAndIsReused) {
  const int uid = create(heart, {10, 0});
  const BaseInteractable* drop = find(uid);
  float highest = 0;
  for (int i = 0; i < 20; ++i) frame(), highest = std::max(highest, drop->position().y);
  EXPECT_NEAR(highest, 2.7f, 0.05f);
  const engine::Vec3 landed = drop->position();
  // The drop lands a little to one side along both axes. Only the distance is checked, since the
  // side may differ.
  EXPECT_NEAR(std::abs(landed.x - 10), 0.15f, 1e-3f);
  EXPECT_NEAR(std::abs(landed.z), 0.15f, 1e-3f);
  EXPECT_EQ(landed.y, 0);

  // The recycleTime of 1 second is spent on the ground. After 0.8 seconds the drop has not
  // stirred, and 0.3 seconds later it is in flight at a height of 1.
  pass(0.8);
  EXPECT_EQ(drop->position(), landed);
  pass(0.3);
  EXPECT_EQ(drop->position().y, 1);
  EXPECT_EQ(hp(), 100);
  pass(0.25);
  EXPECT_EQ(hp(), 125);
  EXPECT_EQ(find(uid), nullptr);

  // The pooled object comes back at the same address but under the next uid, so an old uid cannot
  // find it.
  const int again = create(heart, {10, 0});
  EXPECT_EQ(again, uid + 1);
  EXPECT_EQ(find(again), drop);
  pass(1);
  EXPECT_EQ(hp(), 125);
  pass(1);
  EXPECT_EQ(hp(), 150);
  EXPECT_EQ(successes, 2);
}

TEST_F(InteractablesTest, AFlightTakesLongerFromAfarAndNeverPassesTheHero) {
  // The expected times fit the distance divided by 50 and held between 0.4 and 0.8: 10 units would
  // give 0.2 and are raised to 0.4, 30.5 give 0.61, and 50 would give 1 and are cut to 0.8.
  for (const auto& [distance, seconds] : {std::pair{10.0f, 0.4}, {30.5f, 0.61}, {50.0f, 0.8}}) {
    const int uid = create(heart, {distance, 0});
    recycle("0");
    const double begun = now();
    while (find(uid) && !find(uid)->data.EventDone && now() < begun + 2) {
      frame();
      // The hero is at 0 and the drop comes from the positive side, so a negative x would mean
      // that it flew past.
      ASSERT_GE(find(uid)->position().x, 0);
    }
    EXPECT_NEAR(now() - begun, seconds, 0.06) << distance;
  }
}

TEST_F(InteractablesTest, ADropWaitsWhileThereIsNoHero) {
  const int uid = create(heart, {10, 0});
  recycle("0");
  frames(5);
  // Takes the hero away in mid-flight. The drop must hang where it is until hero() makes a new
  // one, and then finish its flight.
  actors().Reset();
  const engine::Vec3 waiting = find(uid)->position();
  pass(2);
  EXPECT_EQ(find(uid)->position(), waiting);
  hero();
  pass(1);
  EXPECT_EQ(successes, 1);
}

TEST_F(InteractablesTest, ARecyclerCallsOnlyTheDropsWithinTheSumOfItsRadii) {
  const auto addRecycler = [this] {
    hero().reactions.AddBuff(&hero(), *game->tables.GetResBuff(recycler), nullptr);
  };
  const int near = create(heart, {2.5f, 0}), far = create(heart, {5, 0});
  addRecycler();
  // Shorter than the drop's own recycleTime of 1 second, so only the buff can have called the near
  // one.
  pass(0.8);
  EXPECT_EQ(find(near), nullptr);
  ASSERT_NE(find(far), nullptr);
  EXPECT_FALSE(find(far)->motion.OnRecycle);

  hero().reactions.RemoveBuff(recycler, 1);
  frame();
  // The reach adds up even though the first buff was removed: a drop at 5 units, which the first
  // one left alone, is called by the second.
  addRecycler();
  EXPECT_TRUE(find(far)->motion.OnRecycle);
}

TEST_F(InteractablesTest, ADeadMonsterScattersItsDrops) {
  BaseActor& monster = enemy(mob, {10, 0});
  pass(0.1);
  monster.reactions.OnHurt(1000, SkillEffect::NoneExt, false);
  // Stops in the first frame that has drops, so their distance is measured before they set off for
  // the hero.
  for (int i = 0; i < 120 && manager().Interactables().empty(); ++i) frame();
  const auto drops = manager().GetInteractableByNameType(ResInteractabelNameType::Bloodsupply);
  ASSERT_EQ(drops.size(), 2u);
  for (const BaseInteractable* drop : drops)
    EXPECT_NEAR(std::hypot(drop->position().x - 10, drop->position().z), 3, 0.05f);
  EXPECT_NE(drops[0]->position(), drops[1]->position());
  EXPECT_EQ(game->playerTasks.GetNotFinishedAIEvent(), nullptr);
}

// --- striking ---

TEST_F(InteractablesTest, AChestOpensAtTheThirdHitAndBlocksAgainWhenItIsReused) {
  for (int use = 1; use <= 2; ++use) {
    const int uid = create(chest, {5, 0});
    EXPECT_FALSE(isFree(5));
    shootAt(5), shootAt(5);
    EXPECT_EQ(successes, use - 1);
    shootAt(5);
    EXPECT_EQ(hp(), 100 + 25 * use);
    // A fourth shot must not count as another success. By its end the deathRemainTime of 0.2
    // seconds is over, so the chest is gone and its place can be walked on again.
    shootAt(5);
    EXPECT_EQ(successes, use);
    EXPECT_EQ(find(uid), nullptr);
    EXPECT_TRUE(isFree(5));
  }
}

TEST_F(InteractablesTest, AFootprintIsNotClearedFromTheGridOfAnotherRoom) {
  const int uid = create(chest, {5, 0});
  // The event comes before the new room, whose own obstacle stands exactly where the chest did. If
  // the chest still cleared its footprint when it ends, it would open a hole in that obstacle.
  post(EventType::LOGIC_MAP_CHANGE);
  makeRoom({30, 30}, {{.center = {5, 0}}});
  find(uid)->OnEventSuccess(&hero());
  pass(0.5);
  EXPECT_EQ(find(uid), nullptr);
  EXPECT_FALSE(isFree(5));
}

// --- waiting ---

TEST_F(InteractablesTest, AButtonIsOfferedOnlyWhileTheHeroStandsAtItAndWorksOnce) {
  create(pool, {3, 0});
  stand(3);
  // The row has no interactTypeArgs and is offered as BloodPool, unlike the altar, which names
  // Roguelike.
  EXPECT_EQ(shown, SceneInteractionType::BloodPool);
  stand(0);
  EXPECT_FALSE(shown);
  // A press while the hero is away must reach no button, so the HP stays at 100.
  post(EventType::INTERACTIVE_START_SUCCESS);
  EXPECT_EQ(hp(), 100);

  stand(3);
  post(EventType::INTERACTIVE_START_SUCCESS);
  EXPECT_FALSE(shown);
  EXPECT_EQ(game->playerTasks.GetNotFinishedAIEvent(), nullptr);
  stand(0), stand(3);
  EXPECT_FALSE(shown);
  // A second press on a used button must not heal again, which would give 150.
  post(EventType::INTERACTIVE_START_SUCCESS);
  EXPECT_EQ(hp(), 125);
}

TEST_F(InteractablesTest, LeavingOneOfTwoButtonsKeepsTheOtherOffered) {
  create(pool, {3, 0});
  create(pool, {4, 0});
  stand(3.5f);
  // The hero's circle of 0.4 and a button's of 0.5 meet within 0.9 units. At 3.5 both are in
  // reach; at 2.5 the one at 3 still is, while the one at 4 is 1.5 away.
  stand(2.5f);
  EXPECT_TRUE(shown);
  post(EventType::INTERACTIVE_START_SUCCESS);
  EXPECT_EQ(hp(), 125);
  EXPECT_FALSE(shown);
}

TEST_F(InteractablesTest, AHeroWhoDiesAtAButtonDoesNotUseIt) {
  // With 0 frames the press arrives before the death has been noticed and the offer is still up.
  // With 5 the offer has already been withdrawn.
  for (const int framesUntilFull : {0, 5}) {
    const int uid = create(pool);
    hero();
    pass(0.2);
    EXPECT_TRUE(shown);
    hero().reactions.OnHurt(1000, SkillEffect::NoneExt, false);
    frames(framesUntilFull);
    EXPECT_EQ(shown.has_value(), framesUntilFull == 0);
    post(EventType::INTERACTIVE_START_SUCCESS);
    EXPECT_FALSE(shown);
    EXPECT_FALSE(find(uid)->data.EventDone);
    // Clears the unused button and the dead hero, so that the next round starts with a new one of
    // each.
    manager().Reset();
    actors().Reset();
  }
}

TEST_F(InteractablesTest, AButtonThatIsMovedTakesItsColliderAlong) {
  find(create(pool, {3, 0}))->SetPosition({0, 0, 0});
  frames(2);
  EXPECT_TRUE(shown);
}

TEST_F(InteractablesTest, OnePressGivesOneCardDrawEvenAfterASecondContact) {
  const int uid = create(altar);
  frames(2);
  EXPECT_EQ(shown, SceneInteractionType::Roguelike);
  // Reports a second contact by hand while the button is already offered. If that made it listen
  // twice, one press would draw two cards.
  find(uid)->OnColliderIn(&hero());
  post(EventType::INTERACTIVE_START_SUCCESS);
  EXPECT_EQ(draws(), 1);
  EXPECT_EQ(successes, 1);
  EXPECT_THAT(cardDelays, testing::ElementsAre(0.1f));
}

TEST_F(InteractablesTest, AButtonThatTimesOutOrIsResetClosesItsPanelAndStopsListening) {
  for (const bool isReset : {false, true}) {
    create(briefAltar);
    frames(2);
    EXPECT_TRUE(shown);
    // Ends the button in one of two ways: by a reset, or by outliving its lifetime of 0.5 seconds.
    isReset ? manager().Reset() : pass(0.6);
    EXPECT_FALSE(shown);
    // Leaving and returning would bring the offer back if the collider of the ended button still
    // worked.
    stand(3), stand(0);
    post(EventType::INTERACTIVE_START_SUCCESS);
    EXPECT_EQ(draws(), 0);
    EXPECT_EQ(game->playerTasks.GetNotFinishedAIEvent(), nullptr);
  }
}

TEST_F(InteractablesTest, AnEventWaitsForItsPanelUnlessItIsReset) {
  int open = 0;
  manager().hooks.openPanel = [&](std::string_view name) { open += name == "Talent"; };
  manager().hooks.closePanel = [&](std::string_view) { --open; };
  // The reset comes first because the other round heals the hero, and both rounds expect 100 HP
  // before the answer.
  for (const bool isReset : {true, false}) {
    create(shop);
    frames(2);
    post(EventType::INTERACTIVE_START_SUCCESS);
    pass(0.2);
    EXPECT_EQ(open, 1);
    EXPECT_EQ(hp(), 100);
    if (isReset) manager().Reset();
    // After a reset the button must no longer listen, so this answer heals nothing.
    post(EventType::INTERACTIVE_EVENT_SUCCESS);
    EXPECT_EQ(open, 0);
    EXPECT_EQ(hp(), isReset ? 100 : 125);
  }
}

TEST_F(InteractablesTest, AButtonWhosePanelWasLeftUnansweredIsOfferedAgain) {
  int opened = 0;
  manager().hooks.openPanel = [&](std::string_view) { ++opened; };
  create(shop);
  frames(2);
  for (const int time : {1, 2}) {
    EXPECT_EQ(shown, SceneInteractionType::BloodPool);
    post(EventType::INTERACTIVE_START_SUCCESS);
    EXPECT_EQ(opened, time);
    // Walks away without answering the panel, which must leave the button unused and ready to be
    // offered again.
    stand(3), stand(0);
  }
  post(EventType::INTERACTIVE_EVENT_SUCCESS);
  // The panel was opened twice, but one answer counts once: 125 and not 150.
  EXPECT_EQ(hp(), 125);
  stand(3), stand(0);
  EXPECT_FALSE(shown);
}

TEST_F(InteractablesTest, AnEventThatNamesNoPanelNeverSucceeds) {
  const int uid = create(noPanel);
  frames(2);
  post(EventType::INTERACTIVE_START_SUCCESS);
  pass(0.2);
  ASSERT_TRUE(find(uid));
  // With an empty list of arguments there is nothing to answer, so the object keeps running and
  // its success never comes.
  EXPECT_TRUE(find(uid)->IsInRunningState());
  EXPECT_EQ(successes, 0);
}

// --- bad rows ---

TEST_F(InteractablesTest, AMissingOrInvalidRowIsLoggedAndCreatesNothing) {
  for (const int id : std::initializer_list<int>{99, badPanel, badType, badHits}) {
    // A new recorder for each id keeps the count to the errors of that row alone.
    const engine::LogRecorder log;
    EXPECT_EQ(create(id), -1) << id;
    EXPECT_EQ(log.count(engine::LogLevel::Error), 1) << id;
  }
  EXPECT_TRUE(manager().Interactables().empty());
}

}  // namespace
}  // namespace game
