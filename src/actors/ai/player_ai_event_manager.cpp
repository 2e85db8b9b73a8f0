#include "actors/ai/player_ai_event_manager.h"

#include <algorithm>

#include "entities/interactable_data.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "presentation/camera/camera_manager.h"

namespace game {

void PlayerAIEventManager::AddAIEvent(const BasePlayerAIEvent& event) {
  events_.insert(std::ranges::upper_bound(events_, event.Type, {}, &BasePlayerAIEvent::Type), event);
}

void PlayerAIEventManager::AddAIEvent(const InteractableData& interactable, engine::Vec3 position) {
  const ResInteractabelObjType kind = interactable.res.interactableObjType;
  if (kind == ResInteractabelObjType::FallingObj || interactable.isForTutorial()) return;
  for (BasePlayerAIEvent& event : events_)
    if (event.Uid == interactable.Uid && !event.isFinished) {
      event.TargetPos = position;
      return;
    }
  AddAIEvent(
      {.Uid = interactable.Uid,
       .Type = kind == ResInteractabelObjType::Static ? PlayerAIEventType::InteractionStaticObj
                                                      : PlayerAIEventType::InteractionFallObj,
       .TargetPos = position - CameraManager::Instance().ForwardProjectVec3() * interactable.res.validDistance});
}

void PlayerAIEventManager::FinishAIEvent(int uid) {
  for (BasePlayerAIEvent& event : events_)
    if (event.Uid == uid) event.isFinished = true;
}

void PlayerAIEventManager::Update() { std::erase_if(events_, &BasePlayerAIEvent::isFinished); }

const BasePlayerAIEvent* PlayerAIEventManager::GetNotFinishedAIEvent() const {
  const auto found = std::ranges::find(events_, false, &BasePlayerAIEvent::isFinished);
  return found == events_.end() ? nullptr : &*found;
}

}  // namespace game
