#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "engine/scene/object.h"
#include "tools/bench/entry_for_random_bomb.h"
#include "tools/bench/test_probes.h"
#include "tools/bench/test_scene_build.h"
#include "tools/bullets/prototype_bullet.h"
#include "tools/panels/popup_mgr.h"
#include "tools/rooms/level_map_generator.h"
#include "tools/rooms/room_base_edit.h"
#include "tools/tool_stage.h"

namespace game {
namespace {

using engine::Vec3;

struct BenchTest : ToolStage {
  template <class Bullet>
  Bullet& fire(Vec3 from, const engine::ObjectRef& target, BulletLaunch launch) {
    engine::Object& object = engine->scene.create("Bullet");
    object.transform.position = from;
    launch.target = target;
    auto& bullet = object.add<Bullet>();
    bullet.Init(launch);
    return bullet;
  }
  static BulletLaunch with(void (*change)(BulletLaunch&)) {
    BulletLaunch launch;
    change(launch);
    return launch;
  }
  engine::Object& target(Vec3 at) {
    engine::Object& object = engine->scene.create("Target");
    object.transform.position = at;
    return object;
  }
};

TEST_F(BenchTest, RoutesHaveTheLengthThatIsAskedFor) {
  open("route-map", {{"size", "[2, 2]"},
                     {"startRoomsCoordinates", "[[0, 0]]"},
                     {"endRoomsCoordinates", "[[1, 0]]"},
                     {"roomsCountRange", "[3, 3]"}});
  auto& map = find<LevelMapGenerator>();
  EXPECT_EQ(map.levelPaths, (std::vector<Route>{{{1, {0, 0}}, {2, {0, 1}}, {3, {1, 1}}, {4, {1, 0}}}}));
  EXPECT_EQ(map.mapParent->children().size(), 4u + 3u + 2u);
  map.roomsCountRange = {2, 2};
  map.generateMap();
  EXPECT_EQ(map.levelPath.size(), 2u);
  EXPECT_EQ(allErrors(), "");
  map.endRoomsCoordinates = {{5, 5}};
  map.generateMap();
  EXPECT_TRUE(map.levelPath.empty());
  EXPECT_EQ(errors("No route"), 1);
}

TEST_F(BenchTest, BulletsReachTheirTargetAndEnd) {
  open("cube-move");
  engine::Object& aim = target({0, 0, 8});
  const auto arc =
      fire<ParabolicBullet>({0, 0, 0}, &aim, with([](BulletLaunch& launch) { launch.maxH = 2; })).hitAngle();
  EXPECT_NEAR(arc, 26.57f, 0.01f);
  const auto& timed = fire<ParabolicBullet>({0, 0, -2}, &aim, with([](BulletLaunch& launch) {
                                              launch.parabolicEmitType = ParabolicEmitType::EmitByLifetime;
                                            }));
  EXPECT_FLOAT_EQ(timed.speed(), 5);
  engine::Object& far = target({0, 0, 9});
  const engine::Ref<ArrowBullet> arrow = &fire<ArrowBullet>({0, 1, 0}, &far, {});
  EXPECT_NEAR(glm::distance(arrow->moveTargetPos(), Vec3(3, 2, 0)), 0, 0.001f);
  const engine::Ref<TraceBullet> homing =
      &fire<TraceBullet>({0, 1, 0}, &far, with([](BulletLaunch& launch) { launch.maxAngleVelocity = 180; }));
  const engine::Ref<TraceBullet> atNoDistance = &fire<TraceBullet>({0, 0, 9}, &far, {});
  frames(2);
  EXPECT_FALSE(atNoDistance);
  frames(600);
  EXPECT_FALSE(arrow);
  EXPECT_FALSE(homing);
}

TEST_F(BenchTest, RandomPlacesLieInTheirSector) {
  open("room-brush");  // any room with a grid
  auto& bomb = engine->scene.create("Bomb").add<EntryForRandomBomb>();
  press(engine::Key::LeftShift);
  ASSERT_EQ(bomb.rangePosResultList.size(), 10u);
  for (const Vec3 point : bomb.rangePosResultList) {
    EXPECT_LE(glm::distance(point, bomb.pointA), 10.001f);
    EXPECT_LE(std::abs(engine::signedAngleAboutUp(engine::forward, point - bomb.pointA)), 30.001f);
    EXPECT_EQ(std::ranges::count(bomb.rangePosResultList, point), 1);
  }
  bomb.RandomRangeAngle = 400;
  bomb.RandomResultCount = 100000;
  bomb.RandomLogic();
  EXPECT_EQ(bomb.RandomRangeAngle, 359);
  EXPECT_EQ(bomb.rangePosResultList, bomb.rangePosList);
}

TEST_F(BenchTest, EveryAttackFiresTheChosenObjectAhead) {
  open("fo-collision");
  ASSERT_TRUE(startRun());
  frames(180);
  press(engine::Key::J);
  const auto& shots = FlyingObjectManager::Instance().FOs();
  for (int waited = 0; waited < 60 && shots.empty(); ++waited) frames(1);
  ASSERT_FALSE(shots.empty());
  const Vec3 from = shots.front()->position();
  frames(5);
  ASSERT_FALSE(shots.empty());
  EXPECT_GT(glm::distance(shots.front()->position(), from), 0.1f);
}

TEST_F(BenchTest, TheHeroStaysInTheRoomThatIsLookedAt) {
  for (const char* tool : {"actor-collision", "random-bomb", "ai-move"}) {
    open(tool);
    ASSERT_TRUE(startRun()) << tool;
    frames(120);
    const BaseActor& hero = *GameManager::Instance().ActorManager->PlayerActor();
    const Vec3 from = hero.position();
    frames(300);
    EXPECT_EQ(hero.position(), from) << tool;
  }
}

TEST_F(BenchTest, AnotherLevelReplacesTheLast) {
  open("scene-config");
  auto& builder = find<TestForSceneConfig>();
  EXPECT_EQ(builder.roomCount(), 5u);
  builder.RecreatePathAndRooms();
  EXPECT_EQ(builder.roomCount(), 5u);
  EXPECT_EQ(builder.MapParent->children().size() > 5, true);
  EXPECT_EQ(allErrors(), "");
}

TEST_F(BenchTest, ATriggerFiresWhenTheHeroWalksIntoItsArea) {
  open("trigger-test", {{"triggerSOs", R"(["BlessingSpeed"])"}}, {"CreateArea"});
  const BaseActor& hero = *GameManager::Instance().ActorManager->PlayerActor();
  frames(60);  // until he has grown
  const float speed = hero.data.MoveSpeed();
  play(engine::InputScript().keyDown(engine::Key::W).wait(60).keyUp(engine::Key::W).wait());
  EXPECT_GT(hero.data.MoveSpeed(), speed);
}

TEST_F(BenchTest, TheCubeMovesUntilItIsStopped) {
  open("cube-move", {{"speed", "1"}});
  auto& cube = find<TestForCubeMove>();
  play(engine::InputScript().key(engine::Key::L).wait(4));
  EXPECT_EQ(cube.object().transform.position.x, 4);
  play(engine::InputScript().keyDown(engine::Key::L).keyDown(engine::Key::P).wait(3));
  EXPECT_EQ(cube.object().transform.position.x, 4);
  press(engine::Key::O);
  EXPECT_EQ(cube.object().transform.position.x, 0);
}

TEST_F(BenchTest, PopUpsArePooledAndNumbered) {
  open("popups");
  PopupMgr& popups = PopupMgr::Instance();
  using enum PopupItemType;
  for (int i = 0; i < 11; ++i) popups.AddPopupItemOnPos(12.5f, {1, 0, 1}, Common);
  EXPECT_EQ(popups.popupItemList().back()->index, 11);
  EXPECT_EQ(popups.popupItemList().back()->startPos(), Vec3(1, 1.5f, 1));
  EXPECT_EQ(popups.pooled(Common), 0u);
  frames(60);
  EXPECT_EQ(popups.pooled(Common), 11u);
  popups.AddPopupItemOnPos(1, {0, 0, 0}, Fire);
  EXPECT_EQ(popups.popupItemList().front()->index, 1);
  const Vec3 start = popups.popupItemList().front()->startPos();
  EXPECT_LE(std::abs(start.x), 0.7f);
  EXPECT_NEAR(start.y, 1.5f, 0.7f);
}

TEST_F(BenchTest, RandomPointsLieInTheirCircleAndEllipse) {
  open("room-brush");
  for (int i = 0; i < 200; ++i) {
    EXPECT_LE(glm::length(RoomItemsUtility::getRandomPointCircle(2)), 2.0001f);
    EXPECT_LE(glm::length(RoomItemsUtility::getRandomPointEllipse(4, 2) / engine::Vec2(2, 1)), 1.0001f);
  }
}

}  // namespace
}  // namespace game
