#include "world/rooms/room_create_interactive.h"

#include <utility>

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/trigger_position_utility.h"
#include "world/route/weighted_draw.h"

namespace game {
namespace {

engine::Vec2 worldPositionOf(const InteractableObjInfo& info, const Room& room) {
  switch (info.rpType) {
    case RelativePosInRoomType::Center:
      return TriggerPositionUtility::ChangeToWorldPosByCurRoomCenter(info.pos, room);
    case RelativePosInRoomType::Entrance:
      return TriggerPositionUtility::ChangeToRoomEntrance(info.pos, room);
    case RelativePosInRoomType::Exit:
      return TriggerPositionUtility::ChangeToRoomExit(info.pos, room);
    case RelativePosInRoomType::None:
      break;
  }
  return {0, 0};
}

}  // namespace

void RoomCreateInteractive::Init(const RoomBaseInfo& contents, JVRandom& random) {
  entryList_ = contents.usualInteractableObjInfo;
  const auto& weighted = contents.weightInteractableObjInfo;
  if (weighted.empty()) return;
  const WeightedDraw draw = drawByWeight(weighted, &WeightInteractableObjInfo::weight, random);
  const InteractableObjInfo& info = entryList_.emplace_back(weighted[draw.index.value_or(0)].info);
  engine::logInfo("权重出的交互物体信息：{}, 需要的权重：{}, 实际权重：{}", info.interID, draw.cumulative,
                  draw.drawn);
}

void RoomCreateInteractive::Awake(const Room& room) {
  InteractableManager& interactables = *GameManager::Instance().InteractableManager;
  for (const InteractableObjInfo& info : entryList_)
    cacheIDs_.push_back(interactables.CreateInteractable(info.interID, atHeight(worldPositionOf(info, room))));
}

void RoomCreateInteractive::StartLogicMap() {
  for (const int uid : std::exchange(cacheIDs_, {}))
    if (BaseInteractable* placed = GameManager::Instance().InteractableManager->GetInteractableByUid(uid))
      placed->StartLogicMap();
}

}  // namespace game
