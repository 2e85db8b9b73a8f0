#include "world/rooms/hall_ways_render.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "world/data/level_scene_data.h"
#include "world/data/room_style.h"
#include "world/rooms/room_builder.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_area_manager.h"

namespace game {

HallWaysRender::HallWaysRender(const LevelSceneDataSO& level, const RoomBuilder& previous, const RoomBuilder& next)
    : level_(level), dir_(next.place().cell - previous.place().cell) {
  const int before = extentAlong(dir_, previous.getSize()), after = extentAlong(dir_, next.getSize());
  const int distance = extentAlong(dir_, level.cellSize);
  const engine::Vec3 from = previous.getSelfRealPos(), along = atHeight(dir_);
  begin_ = from + along * (static_cast<float>(before) / 2);
  const int shift = (after - before) / 4;  // in whole units
  selfPos_ = atHeight(onGround(from)) + along * (static_cast<float>(distance) / 2 - static_cast<float>(shift));
  count_ = std::max((distance - (before + after) / 2) / level.hallWaySize.x, 0);
}

int HallWaysRender::length() const { return level_.hallWaySize.x * count_; }

void HallWaysRender::createHallWay(const RoomUtility& utility, const RoomStyleSO& style,
                                   engine::Object& levelRoot) const {
  const engine::Vec2 pieceSize = level_.hallWaySize;
  const bool isAlongX = dir_.x != 0;
  for (int i = 0; i < count_; ++i) {
    engine::Object& piece = utility.instantiate(style.hallWayTemplate, levelRoot);
    const float ownHeight = isAlongX ? 0 : piece.transform.position.y;
    piece.transform.position =
        begin_ + atHeight(engine::Vec2(dir_) * (static_cast<float>(i) + 0.5f) * pieceSize.x, ownHeight);
    piece.transform.setEuler({0, isAlongX ? -90 : 0, 0});
    for (const float side : {1.0f, -1.0f}) {
      engine::Transform& rail = utility.instantiate(style.handRailTemplate, piece).transform;
      rail.position = {side * pieceSize.y / 2, rail.position.y, 0};
      rail.setEuler({0, side * -90, 0});
    }
  }
}

void HallWaysRender::InitTheNavMap() const {
  constexpr engine::Vec4 margins = FrameworkConfig::ExtendedRowCell4;
  static_assert(margins.x == 0 && margins.y == 0 && margins.z == 0, "the grid has a margin only at its far end");
  const Cell along = glm::abs(dir_), across{along.y, along.x};
  const engine::Vec2 size = along * length() + across * level_.hallWaySize.y;
  const engine::Vec2 offset = engine::Vec2(dir_) * margins.w / 2.0f;
  GameManager::Instance().RoomToLogicMap->InitLogicMapNodes({.center = selfPos_ + atHeight(offset),
                                                             .size = size + engine::Vec2(along) * margins.w,
                                                             .exportDirect = dir_,
                                                             .type = MapRenderType::HallWays},
                                                            -offset, size);
  EventSystem::Instance().PostEvent(EventType::LOGIC_MAP_CHANGE);
}

void HallWaysRender::Awake() const {
  engine::logInfo("hallway awake");
  const auto distanceOf = [this](int offset) { return static_cast<float>(length() + offset) / 2; };
  createStandardArea(StandardArea::hallwayStart, -dir_, distanceOf(FrameworkConfig::HallWayEnterAreaOffset));
  createStandardArea(StandardArea::hallwayOut, dir_, distanceOf(FrameworkConfig::HallWayOutAreaOffset));
  for (const std::string& name : level_.hallwayConfig.usualTriggers)
    GameManager::Instance().triggerMgr->CreateGameTrigger(name);
}

void HallWaysRender::Reset() const {
  const GameManager& game = GameManager::Instance();
  game.areaMgr->Reset();
  for (const std::string& name : level_.hallwayConfig.usualTriggers) game.triggerMgr->RemoveGameTrigger(name);
}

}  // namespace game
