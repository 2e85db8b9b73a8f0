// The components of the room kit, on the glasshouse's own pieces.
#include <gmock/gmock.h>

#include "app/sandbox.h"
#include "engine/clips/clip_player.h"
#include "engine/draw/draw_list.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "presentation/diorama.h"
#include "presentation/environment/door_look.h"
#include "presentation/environment/scenery.h"
#include "presentation/environment/surface.h"
#include "support/test_game.h"

namespace game {
namespace {

class RoomKit : public testing::Test {
 protected:
  using Vec3 = engine::Vec3;

  RoomKit() {
    world.environment.LoadEnvironment(
        {.environmentTemplate = "Environments/Glasshouse", .skyBoxMat = "Rooms/sky"});
    game.camera.SetVirtualCamera(engine::VirtualCameraDef{.distance = distance, .damping = 0});
    game.camera.SetVirtualCameraFollow(&hero);
  }

  engine::Object& place(const std::string& piece, Vec3 at, float yaw = 0, engine::Object* parent = nullptr) {
    engine::Object& copy =
        game.engine.templates.find("common", "Rooms/Glasshouse/" + piece)->copy(game.engine.scene);
    copy.setParent(parent);
    copy.transform.position = at;
    copy.transform.setEuler({0, yaw, 0});
    return copy;
  }
  engine::Object& placeRoom(Vec3 at) {
    engine::Object& floor = place("Floors/FightA", at);
    place("Kit/DoorD", {0, 0, 8}, 180, &floor);
    place("Kit/WallE", {0, 0, -8}, 0, &floor);
    return floor;
  }

  Vec3 viewCenter() const { return game.camera.view().position + game.camera.view().forward() * distance; }
  std::size_t drawnVertices() {
    game.frame();
    engine::DrawList list;
    world.draw(list, game.engine.fonts);
    return list.vertices().size();
  }
  static const Surface& surface(const engine::Object& piece, std::string_view path) {
    return *piece.child(path)->get<Surface>();
  }

  static constexpr float distance = 45;
  TestGame game;
  Diorama& world = game.sandbox.world;
  engine::Object& hero = game.engine.scene.create("hero");
};

TEST_F(RoomKit, APieceShowsOnlyTheArtOfItsSideAndShowsItUnturned) {
  const std::pair<float, std::string> sides[] = {{0, "South"}, {90, "West"}, {180, "North"}, {-90, "East"}};
  for (const auto& [yaw, side] : sides) {
    // The rail gets a quarter of its turn from the hallway piece above it.
    const engine::Object& rail = place("Kit/HandRail", {}, yaw + 90, &place("Kit/Hallway", {}, -90));
    game.frame();
    ASSERT_EQ(rail.children().size(), 1u) << side;
    const engine::Object& art = *rail.children().front();
    EXPECT_EQ(art.name(), side);
    EXPECT_TRUE(art.activeInHierarchy());
    EXPECT_NEAR(art.transform.forward().z, 1, 1e-4) << side;
  }
}

TEST_F(RoomKit, ADoorTurnsBackWithoutAJump) {
  engine::Object& door = place("Kit/DoorE", {}, 0);
  auto& clips = *door.get<engine::ClipPlayer>();
  const Surface& picket = surface(door, "South/GateAcross/Picket/Bar");
  game.frame();
  EXPECT_EQ(picket.size.y, 0);
  clips.play("close");
  game.pass(1);
  const float shut = picket.size.y;
  EXPECT_GT(shut, 0.5f);

  clips.play("open");
  clips.play("close");
  game.frame();
  EXPECT_EQ(picket.size.y, shut);

  clips.play("open");
  game.pass(0.2);
  const float halfway = picket.size.y;
  clips.play("close");
  game.frame();
  EXPECT_THAT(picket.size.y, testing::AllOf(testing::Gt(halfway), testing::Lt(halfway + 0.1f)));
}

TEST_F(RoomKit, OnlyTheWayOnIsMarkedAndMoreBrightlyWhenOpen) {
  const engine::Object& entrance = place("Kit/DoorD", {}, 90);
  engine::Object& exit = place("Kit/DoorE", {}, -90);
  exit.setName(std::string(DoorLook::wayOn));
  game.frame();
  EXPECT_EQ(surface(entrance, "Threshold/Arrows").color.a, 0);
  const Surface& arrows = surface(exit, "Threshold/Arrows");
  const float open = arrows.color.a;
  exit.get<engine::ClipPlayer>()->play("close");
  game.pass(1);
  EXPECT_THAT(arrows.color.a, testing::AllOf(testing::Gt(0), testing::Lt(open)));
}

TEST_F(RoomKit, TheCameraCarriesTheHeroToTheNextRoomWithoutAJump) {
  for (const Vec3 cell : {Vec3(0, 0, 0), Vec3(0, 0, 24), Vec3(-20, 0, 0)}) place("Floors/Start", cell);
  for (const Vec3 next : {Vec3(0, 0, 24), Vec3(-20, 0, 0)}) {
    hero.transform.position = next * 0.2f;
    game.frame();
    EXPECT_LT(glm::length(viewCenter()), 1);
    for (int step = 21; step <= 80; ++step) {
      const Vec3 before = viewCenter();
      hero.transform.position = next * (static_cast<float>(step) / 100);
      game.frame();
      EXPECT_LT(glm::distance(viewCenter(), before), 0.8f) << step;
      EXPECT_TRUE(game.camera.isCameraVisible(hero.transform.position)) << step;
    }
    EXPECT_LT(glm::distance(viewCenter(), next), 1);
  }
}

TEST_F(RoomKit, TheFarWallIsCutAwayWhileTheHeroIsBehindIt) {
  const Surface& glass = surface(placeRoom({}), "DoorD/North/FarWall/Glass");
  for (const auto& [z, opacity] : {std::pair(8.0f, 1.0f), {9.3f, 0.0f}, {7.0f, 1.0f}}) {
    hero.transform.position.z = z;
    game.pass(0.3);
    EXPECT_EQ(glass.opacity, opacity) << z;
  }
}

TEST_F(RoomKit, ForgettingTheTexturesOfOtherChaptersLeavesTheRoomAsItIs) {
  placeRoom({});
  const auto draw = [this] {
    engine::DrawList list;
    world.draw(list, game.engine.fonts);
    return std::vector(list.vertices().begin(), list.vertices().end());
  };
  game.pass(0.3);
  draw();  // also uploads the textures
  const std::size_t before = draw().size();
  Scenery::Instance().forgetHidden();
  draw();
  EXPECT_EQ(draw().size(), before);
}

TEST_F(RoomKit, OtherRoomsAreDrawnOnlyWhenTheyCanBeSeen) {
  placeRoom({});
  const auto drawnAt = [&](float z) {
    hero.transform.position.z = z;
    game.pass(0.3);
    return drawnVertices();
  };
  drawnAt(0);  // The first draw also uploads the textures.
  const std::size_t inRoom = drawnAt(0), inHallway = drawnAt(12);
  for (const Vec3 cell : {Vec3(0, 0, 24), Vec3(20, 0, 0), Vec3(0, 0, -24)}) placeRoom(cell);
  EXPECT_EQ(drawnAt(0), inRoom);
  EXPECT_GT(drawnAt(12), inHallway);
}

}  // namespace
}  // namespace game
