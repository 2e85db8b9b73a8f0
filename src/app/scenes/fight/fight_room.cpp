#include "app/scenes/fight/fight_room.h"

#include "engine/engine.h"
#include "engine/scene/template.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "presentation/environment/environment_manager.h"
#include "world/data/room_style.h"

namespace game::FightRoom {
namespace {

using engine::Vec2;
using engine::Vec3;

// The planters are obstacles inside the room. Each position is the centre of the front edge.
constexpr Vec3 planters[] = {{-2.55f, 0, 3.6f}, {2.55f, 0, -3.2f}};
constexpr Vec2 planterSize{2.9f, 0.8f};

constexpr float wall = 1;  // the thickness of the surrounding wall, which is part of the room
constexpr Vec2 whole = size + 2 * wall;

void show(engine::Engine& engine, std::string_view part, Vec3 position) {
  const auto found = engine.templates.find("common", part);
  if (found) found->copy(engine.scene).transform.position = position;
}

void stamp(HeightType type, Vec2 rectCenter, Vec2 rectSize) {
  GameManager::Instance().RoomToLogicMap->ChangeLogicMapNodesInRect(type, {0, 0}, rectCenter, rectSize);
}

void stampWalls() {
  const Vec2 out = (size + wall) / 2.0f;
  for (const float side : {-1.0f, 1.0f}) {
    stamp(HeightType::Edge, {side * out.x, 0}, {wall, whole.y});
    stamp(HeightType::Edge, {0, side * out.y}, {whole.x, wall});
  }
}

}  // namespace

void build(engine::Engine& engine) {
  EnvironmentManager::Instance().LoadEnvironment(RoomStyleSO::load(engine.assets, "Glasshouse"));
  show(engine, "Rooms/Glasshouse/Hall", {0, 0, 0});

  const GameManager& game = GameManager::Instance();
  game.navMap->setCurRoom(CurRoom{.position = center, .size = whole});
  game.RoomToLogicMap->InitLogicMapNodes(
      {.center = center, .size = whole + static_cast<float>(FrameworkConfig::ExtendedDic)}, {0, 0}, whole);
  stampWalls();
  for (const Vec3 position : planters) {
    show(engine, "Rooms/Glasshouse/LowPlanter", position);
    stamp(HeightType::ShortWall, {position.x - center.x, position.z - center.z + planterSize.y / 2}, planterSize);
  }
  game.RoomToLogicMap->ProcessObstacles();
}

}  // namespace game::FightRoom
