// The task queue of auto battle, used when there are no enemies: first interactables, then waypoints. Both add
// their own tasks and mark them finished. Belongs to the running game. Finished tasks are removed once per frame,
// before the actors update.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class InteractableData;

// In order of priority.
enum class PlayerAIEventType { InteractionStaticObj = 0, InteractionFallObj = 1, FindPathUnit = 2 };

struct BasePlayerAIEvent {
  int Uid = 0;  // of the interactable or waypoint
  PlayerAIEventType Type = PlayerAIEventType::InteractionStaticObj;
  engine::Vec3 TargetPos{0, 0, 0};
  bool isFinished = false;
};

class PlayerAIEventManager {
 public:
  void AddAIEvent(const BasePlayerAIEvent& event);  // Inserts it after the tasks of its type.

  // Adds a task that ends in front of the interactable, as seen from the camera. Falling objects and tutorial
  // objects are ignored. If the task already exists, only its position is updated.
  void AddAIEvent(const InteractableData& interactable, engine::Vec3 position);

  void FinishAIEvent(int uid);
  void Update();
  void Clear() { events_.clear(); }

  const BasePlayerAIEvent* GetNotFinishedAIEvent() const;  // the next task; valid until the queue changes
  std::span<const BasePlayerAIEvent> PlayerAIEvents() const { return events_; }

 private:
  std::vector<BasePlayerAIEvent> events_;
};

}  // namespace game
