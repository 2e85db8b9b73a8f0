/*
 * These tests run whole fights in a real engine and check their results, the movement of the
 * actors and what is drawn. open() builds an engine and a scene from a name and a seed, frame()
 * advances both and watches the actors, and play() repeats that until the scene has a report. The
 * other tests open a scene, wait until the hero or some monsters are there, and then move actors
 * or post keys themselves. The measurements left and longestQuiet live in the fixture and add up
 * over all fights of one test.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>
#include <set>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "actors/view/elbow_room.h"
#include "app/scenes/fight/fight_room.h"
#include "app/scenes/test_scene.h"
#include "engine/canvas/canvas_layer.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "presentation/rigs/ui_rig_renders_manager.h"

namespace game {
namespace {

// Runs the fight scene from the game's boot.
class FightSceneTest : public testing::Test {
 protected:
  void open(const char* name, std::uint64_t seed) {
    // The old scene must go before emplace destroys the engine that it was opened with. The new
    // engine needs its hook set again, as the former one went with the old engine.
    scene.reset();
    engine.emplace(engine::EngineDef{.content = CONTENT_FOLDER, .seed = seed});
    scene = openTestScene(name, *engine, {.monster = onlyMonster});
    engine->hooks.game = [this] { scene->frame(); };
  }
  ~FightSceneTest() override { scene.reset(); }

  // Gives null while the game is still booting, before the hero exists and when he isn't running.
  // Tests wait for a result before they touch any actor.
  const BaseActor* hero() const {
    const BaseActor* found = GameManager::exists() ? GameManager::Instance().ActorManager->PlayerActor() : nullptr;
    return found && found->IsRunning() ? found : nullptr;
  }
  // Actors are watched only while the hero is running, so booting and the time after his death
  // don't count as quiet.
  void frame() {
    engine->frame();
    if (hero()) watch();
  }

  // Returns the report as JSON text. It has no limit of its own and relies on the scene to report
  // in the end.
  std::string play(const char* name, std::uint64_t seed) {
    open(name, seed);
    while (scene->report().empty()) frame();
    return scene->report();
  }

  // Covers every fight of a test, since open() doesn't replace it.
  engine::LogRecorder log{engine::LogLevel::Error};
  std::optional<engine::Engine> engine;
  std::unique_ptr<TestScene> scene;
  int onlyMonster = 0;     // replaces the waves
  // Keeps the last such actor even if it comes back, so a check at the end of the fight is enough.
  std::string left;        // describes an actor that has left the room
  float longestQuiet = 0;  // the longest game time in which no HP changed

 private:
  // Adds up the HP of all actors and measures how long the sum stays the same. With sums of 500,
  // 500 and 480 in three frames, the second adds its time to the quiet and the third sets it back
  // to zero. A long quiet means that nobody reaches anybody.
  void watch() {
    int HP = 0;
    for (const auto& actor : GameManager::Instance().ActorManager->Actors()) {
      HP += actor->data.CurHp;
      // The room is centered, so half its size is the limit on either side. The y of its size is
      // the depth and belongs to the z of a position.
      const engine::Vec3 offset = glm::abs(actor->position() - FightRoom::center);
      if (offset.x > FightRoom::size.x / 2 || offset.z > FightRoom::size.y / 2)
        left = fmt::format("{} is at {}, {}", actor->data.res.name, actor->position().x, actor->position().z);
    }
    quiet_ = HP == HP_ ? quiet_ + Timer::Instance().DeltaTime() : 0;
    HP_ = HP;
    longestQuiet = std::max(longestQuiet, quiet_);
  }
  int HP_ = 0;
  float quiet_ = 0;
};

// FIGHTS=30 is an hour of game time.
TEST_F(FightSceneTest, FightsEndInVictoryOrDefeat) {
  // Without the variable three seeds are played. The loop ends at the first failure, so the seed
  // in the message is the one to replay.
  const char* const asked = std::getenv("FIGHTS");
  const int count = asked ? std::atoi(asked) : 3;
  for (int seed = 1; seed <= count && !HasFailure(); ++seed) {
    const std::string report = play("fight", static_cast<std::uint64_t>(seed));
    EXPECT_TRUE(report.starts_with(R"({"result":"victory")") || report.starts_with(R"({"result":"defeat")"))
        << report;
    EXPECT_EQ(left, "") << seed;
  }
  // This is the longest quiet of all the seeds together, in seconds of game time.
  EXPECT_LT(longestQuiet, 12);
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

TEST_F(FightSceneTest, ACarefulHandIsWoundedLessThanAutoBattleWithoutRolls) {
  const auto taken = [this](const char* name) {
    int sum = 0;
    for (const std::uint64_t seed : {1, 2, 3}) {
      const std::string report = play(name, seed);
      // The number follows the key directly, and stoi stops at the first character that isn't a
      // digit. So "taken":120, gives 120.
      constexpr std::string_view key = R"("taken":)";
      sum += std::stoi(report.substr(report.find(key) + key.size()));
    }
    return sum;
  };
  // Three seeds are summed to even out luck. If the fights without rolls cost 900, the careful
  // ones must stay below 450.
  EXPECT_LT(taken("fight-careful"), taken("fight-no-rolls") / 2);
}

TEST_F(FightSceneTest, AFightWithRandomKeysEnds) {
  const std::string report = play("fight-random-keys", 1);
  EXPECT_FALSE(report.starts_with(R"({"result":"timeout")")) << report;
  EXPECT_EQ(left, "");
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

TEST_F(FightSceneTest, AChosenBossMakesItsEntranceAndIsBeaten) {
  // This must be set before play(), because open() hands it to the scene.
  onlyMonster = 508;
  EXPECT_THAT(play("fight", 3), testing::StartsWith(R"({"result":"victory")"));
  EXPECT_EQ(left, "");
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

// In these two the hero stays in one place, so the monsters must find their way round the planters.
TEST_F(FightSceneTest, MonstersReachAHeroWhoRunsIntoACorner) {
  // The keys go down once and are not released, so the hero keeps pushing into the corner. The
  // loop also ends with the fight, and then the quiet up to that point is judged.
  open("fight", 700004);
  for (const engine::Key key : {engine::Key::W, engine::Key::D})
    engine->input.post({.kind = engine::InputEvent::Kind::KeyDown, .key = key});
  while (scene->report().empty() && longestQuiet < 20) frame();
  EXPECT_LT(longestQuiet, 20);
}

TEST_F(FightSceneTest, MonstersReachAHeroWhoAttacksOnTheSpot) {
  using enum engine::InputEvent::Kind;
  open("fight", 700008);
  for (int i = 0; scene->report().empty() && longestQuiet < 20; ++i) {
    // J goes down at frame 0, up at 5, down at 10 and so on, since holding it would be a single
    // press.
    if (i % 5 == 0) engine->input.post({.kind = i % 10 == 0 ? KeyDown : KeyUp, .key = engine::Key::J});
    frame();
  }
  EXPECT_LT(longestQuiet, 20);
}

TEST_F(FightSceneTest, ASeedAlwaysGivesTheSameResult) {
  const std::string first = play("fight-no-rolls", 4);
  EXPECT_EQ(play("fight-no-rolls", 4), first);
  // Another seed must differ, or a report that ignores the seed would pass as well.
  EXPECT_NE(play("fight-no-rolls", 5), first);
}

TEST_F(FightSceneTest, TheFightRestartsAfterItsEnd) {
  play("fight-no-rolls", 1);
  // The scene goes on after its report. The new fight has begun once the hero is running and the
  // report is empty again, which must happen within 1200 frames.
  for (int i = 0; i < 1200 && !(hero() && scene->report().empty()); ++i) frame();
  ASSERT_TRUE(hero() && scene->report().empty());
  EXPECT_EQ(hero()->data.CurHp, hero()->data.MaxHP());
  while (scene->report().empty()) frame();
  EXPECT_EQ(left, "");
  for (const auto& line : log.lines()) ADD_FAILURE() << line.text;
}

TEST_F(FightSceneTest, TheHeroRigCanBeShownInTheUI) {
  open("fight", 1);
  while (!hero()) frame();
  UIRigRender* render = UIRigRendersManager::Instance().GetUIRigRender(1);
  ASSERT_TRUE(render);
  // A rig is drawn in the UI only as part of a canvas layer, so it is hung under a new one.
  render->RenderGO()->setParent(&engine->canvas.addLayer("Screen", 100).object());
  render->PlaySingleAnimation(0);
  frame();
  const auto& rig = *render->RenderGO()->get<RigAnimationController>();
  EXPECT_EQ(rig.GetPlayingAniName(), "roll");
  // The last batch is the topmost, so the rig's texture there shows that it was drawn over the
  // fight.
  EXPECT_EQ(engine->drawList().batches().back().state.texture, rig.armature().data().page.get());
}

TEST_F(FightSceneTest, MonstersArriveApartFromEveryone) {
  open("fight", 2);
  std::set<int> known;
  constexpr std::size_t heroAndThreeWaves = 10;
  while (known.size() < heroAndThreeWaves) {
    frame();
    // A fight that ends before ten actors have come fails here instead of keeping the loop
    // waiting.
    ASSERT_EQ(scene->report(), "");
    if (!hero()) continue;
    const auto& actors = GameManager::Instance().ActorManager->Actors();
    for (const auto& actor : actors) {
      // insert() succeeds just once for each Uid, so an actor is measured in the frame in which it
      // is first seen. Later it may come as close as it likes.
      if (!known.insert(actor->data.Uid).second) continue;
      for (const auto& other : actors) {
        if (other == actor) continue;
        // The distance must exceed both radii together, so the two circles don't touch.
        EXPECT_GT(glm::distance(actor->position(), other->position()),
                  actor->data.Radius() + other->data.Radius());
      }
    }
  }
}

TEST_F(FightSceneTest, TheHeroAndTheWholeRoomStayInViewInEveryCorner) {
  open("fight", 1);
  while (!hero()) frame();
  constexpr engine::Vec3 sides[] = {{-1, 0, -1}, {1, 0, -1}, {1, 0, 1}, {-1, 0, 1}};
  for (const engine::Vec3 side : sides) {
    // With 0.49 of the size instead of one half, the hero stands just inside the walls.
    const engine::Vec3 corner =
        FightRoom::center + side * engine::Vec3(FightRoom::size.x, 0, FightRoom::size.y) * 0.49f;
    // He is put back before each of the 40 frames, so he can't walk away while the camera catches
    // up.
    for (int i = 0; i < 40; ++i) {
      GameManager::Instance().ActorManager->PlayerActor()->RePos(corner);
      frame();
    }
    const engine::View& view = CameraManager::Instance().view();
    // As a share of the screen, 0 is the middle and 0.5 the edge. A pixel at 80% of the width
    // gives 0.3.
    const engine::Vec2 offCenter = glm::abs(engine::Vec2(view.toPixel(corner)) / view.screen - 0.5f);
    EXPECT_LT(std::max(offCenter.x, offCenter.y), 0.35f) << corner.x << ", " << corner.z;
    EXPECT_LT(offCenter.x, 0.3f) << corner.x << ", " << corner.z;
    EXPECT_GT(view.toPixel(corner).y / view.screen.y, 0.27f) << "the buttons fill the lowest quarter";
    constexpr float halfMonster = 0.7f;
    // Reaches past the walls by half a monster, so one that stands at the edge is still seen
    // whole.
    const engine::Vec3 reach(FightRoom::size.x / 2 + halfMonster, 0, FightRoom::size.y / 2 + halfMonster);
    for (const engine::Vec3 other : sides)
      EXPECT_TRUE(CameraManager::Instance().isCameraVisible(FightRoom::center + other * reach))
          << corner.x << ", " << corner.z;
  }
}

TEST_F(FightSceneTest, TheHeroShowsThroughAMonsterInFrontOfIt) {
  open("fight", 1);
  while (!hero() || GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).empty()) frame();
  GameManager::Instance()
      .ActorManager->GetCampActors(EntityCamp::Enemy)
      .front()
      ->RePos(hero()->position() - engine::forward);
  // The list is drawn after the move without a frame in between, so the monster is still where it
  // was put.
  const auto batches = engine->drawList().batches();
  const auto lastBatchOf = [&](std::string_view rig) {
    const engine::Bitmap* page = ArmatureManager::Instance().rig(rig)->armature->page.get();
    const auto isOnPage = [page](const engine::DrawList::Batch& batch) { return batch.state.texture == page; };
    // Counts from the front, so the last of five batches gives 5 and a rig that isn't drawn gives
    // 0. That is why the first check asks for more than 0.
    return batches.rend() - std::find_if(batches.rbegin(), batches.rend(), isOnPage);
  };
  ASSERT_GT(lastBatchOf("snip"), 0);
  EXPECT_GT(lastBatchOf("acorn"), lastBatchOf("snip"));
}

TEST_F(FightSceneTest, OnlyTheHeroHasALightContour) {
  open("fight", 1);
  while (!hero() || GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).empty()) frame();
  for (int i = 0; i < 30; ++i) frame();  // until all have their full size
  const std::uint32_t light = engine::packColor({1, 0.984f, 0.902f, 1});
  const engine::DrawList& drawn = engine->drawList();
  std::set<const engine::Bitmap*> pages;
  // Goes through the indices of each batch, because the vertices are shared by the whole list and
  // only the batch knows their texture.
  for (const engine::DrawList::Batch& batch : drawn.batches())
    for (const std::uint32_t index : drawn.indices().subspan(batch.firstIndex, batch.indexCount))
      if (drawn.vertices()[index].over == light) pages.insert(batch.state.texture);
  EXPECT_THAT(pages, testing::ElementsAre(ArmatureManager::Instance().rig("acorn")->armature->page.get()));
}

TEST_F(FightSceneTest, AMonsterHasADarkContourOnlyInFrontOfALivingFigure) {
  open("fight", 1);
  while (!hero() || GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).size() < 2) frame();
  for (int i = 0; i < 30; ++i) frame();  // until all have their full size
  const auto enemies = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
  BaseActor &one = *enemies[0], &other = *enemies[1];
  // No frame passes between two calls, so only a contour can add to the triangles of the monsters.
  const auto indicesWithOneAt = [&](float distance) {
    one.RePos(other.position() + engine::Vec3(distance, 0, -0.3f));  // It doesn't hide the other.
    const engine::Bitmap* page = ArmatureManager::Instance().rig("snip")->armature->page.get();
    std::uint32_t count = 0;
    for (const engine::DrawList::Batch& batch : engine->drawList().batches())
      if (batch.state.texture == page) count += batch.indexCount;
    return count;
  };
  // At a distance of 1 the figures overlap and the contour adds triangles. At 4 they are apart,
  // which gives the count without one.
  EXPECT_GT(indicesWithOneAt(1), indicesWithOneAt(4));

  // The damage is far beyond any HP here, so the other dies. A corpse must not cause a contour,
  // and both distances then give the same count.
  other.reactions.OnHurt(100000, {}, false);
  frame();
  EXPECT_EQ(indicesWithOneAt(1), indicesWithOneAt(4));
}

TEST_F(FightSceneTest, AMonsterInTheHerosPlaceIsDrawnBesideHim) {
  open("fight", 1);
  while (!hero() || GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).empty()) frame();
  BaseActor& monster = *GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).front();
  const engine::View& view = CameraManager::Instance().view();
  // The result is the sideways shift with which the monster is drawn. It is positive to the right
  // and 0 if none is needed.
  const auto asideAt = [&](engine::Vec3 offset) {
    monster.RePos(hero()->position() + offset);
    return elbowRoomFor(monster, 0, view);
  };
  // A monster slightly to the right of the hero moves further right, and one to the left moves
  // left.
  EXPECT_GT(asideAt({0.1f, 0, 0}), 0.7f);
  EXPECT_LT(asideAt({-0.1f, 0, 0}), -0.7f);
  EXPECT_EQ(elbowRoomFor(*hero(), 0, view), 0);
  EXPECT_EQ(asideAt({2, 0, 0}), 0);

  // The hero now stands 0.4 from the right wall. A shift of more than 0.7 doesn't fit there, but
  // the left side is still free.
  GameManager::Instance().ActorManager->PlayerActor()->RePos({FightRoom::size.x / 2 - 0.4f, 0, 0});
  EXPECT_EQ(asideAt({0.1f, 0, 0}), 0) << "the wall is there";
  EXPECT_LT(asideAt({-0.1f, 0, 0}), -0.7f);
}

TEST_F(FightSceneTest, ACorpseLiesBehindTheLivingAndIsSoonGone) {
  open("fight", 1);
  while (!hero() || GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy).empty()) frame();
  for (int i = 0; i < 30; ++i) frame();  // until all have their full size
  const auto monsters = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
  // The test counts on a monster with ResId 101 being in the room by now, so another seed may need
  // another choice here.
  BaseActor& canling = **std::ranges::find(monsters, 101, [](const BaseActor* one) { return one->data.ResId; });
  const auto firstBatchOf = [&](std::string_view rig) {
    const engine::Bitmap* page = ArmatureManager::Instance().rig(rig)->armature->page.get();
    const auto batches = engine->drawList().batches();
    const auto found = std::ranges::find(batches, page, [](const auto& batch) { return batch.state.texture; });
    return found == batches.end() ? -1 : found - batches.begin();
  };
  canling.reactions.OnHurt(100000, {}, false);
  frame();
  // Here a living monster would be drawn over the hero, as an earlier test shows, so the order
  // below is due to its death.
  canling.RePos(hero()->position() - engine::forward);
  // This must come first, because the -1 of a missing rig would also pass the next check.
  EXPECT_GE(firstBatchOf("canling"), 0);
  EXPECT_LT(firstBatchOf("canling"), firstBatchOf("acorn"));

  // Adds up game time instead of counting frames, so slowed time makes the wait longer.
  for (float seconds = 0; seconds < 0.7f; seconds += Timer::Instance().DeltaTime()) frame();
  EXPECT_EQ(firstBatchOf("canling"), -1);
}

TEST_F(FightSceneTest, AKeyActsInItsOwnFrame) {
  open("fight", 1);
  while (!hero() || Timer::Instance().isStopped() || hero()->entrance.IsInSlientScale()) frame();
  // Waits for the last action to end, then gives the key exactly one frame. The release is posted
  // after that frame, so the action that is read comes from the press alone.
  const auto actionAfter = [&](engine::Key key) {
    while (hero()->ActionManager.IsInActing()) frame();
    engine->input.post({.kind = engine::InputEvent::Kind::KeyDown, .key = key});
    frame();
    engine->input.post({.kind = engine::InputEvent::Kind::KeyUp, .key = key});
    return hero()->ActionManager.IsInActing() ? hero()->ActionManager.currentAction()->action().alias : "nothing";
  };
  EXPECT_EQ(actionAfter(engine::Key::K), "roll");
  EXPECT_EQ(actionAfter(engine::Key::L), "shield");
}

}  // namespace
}  // namespace game
