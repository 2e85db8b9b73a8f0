#include "world/doors/placed_door.h"

#include <vector>

#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/navigation/base_composit_element.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_manager.h"

namespace game {

void PlacedDoor::setOpen(bool isOpen) {
  if (!object_) return;
  mark(isOpen);
  animate(isOpen);
  isOpen_ = isOpen;
}

void PlacedDoor::mark(bool isOpen) const {
  if (!object_) return;
  const engine::Transform& door = object_->transform;
  const engine::Vec3 onGrid = door.worldPosition() - GameManager::Instance().navMap->WorldCoordMapCenter();
  const auto markAs = [&](BaseCompositElement& element, HeightType type) {
    element.SetNodeType(type);
    element.StartLogicMapInLocal({onGrid.x, onGrid.z}, door.worldRotation());
  };

  std::vector<BaseCompositElement*> elements;
  object_->collect(elements);
  BaseCompositElement* passage = nullptr;
  for (BaseCompositElement* element : elements) {
    if (!passage && dynamic_cast<ChangeableElement*>(element))
      passage = element;
    else
      markAs(*element, HeightType::Edge);
  }
  // The passage comes last, because the frame's boxes may cover it.
  if (passage)
    markAs(*passage, isOpen ? HeightType::Normal : HeightType::Edge);
  else
    engine::logWarning("component[Changeable Element] is null, it will make collision invalid");
  GameManager::Instance().RoomToLogicMap->ProcessObstacles();
}

void PlacedDoor::animate(bool isOpen) const {
  auto* clips = object_->get<engine::ClipPlayer>();
  if (!clips) return engine::logError("The door {} has no ClipPlayer", object_->name());
  if (isOpen != isOpen_) clips->play(isOpen ? "open" : "close");
}

}  // namespace game
