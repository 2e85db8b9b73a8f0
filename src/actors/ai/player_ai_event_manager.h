// Where the mind of auto battle goes when there is nobody to fight: things that the player can use, then places to
// walk to. Belongs to the running game; things and waypoints enter their tasks and say when they are done. Once a
// frame, before the actors, what is done leaves the queue.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"

namespace game {

class InteractableData;

// In the order in which they are served.
enum class PlayerAIEventType { InteractionStaticObj = 0, InteractionFallObj = 1, FindPathUnit = 2 };

struct BasePlayerAIEvent {
  int Uid = 0;  // of the thing or the waypoint
  PlayerAIEventType Type = PlayerAIEventType::InteractionStaticObj;
  engine::Vec3 TargetPos{0, 0, 0};
  bool isFinished = false;
};

class PlayerAIEventManager {
 public:
  void AddAIEvent(const BasePlayerAIEvent& event);  // after those of its type

  // He stops in front of the thing, as the camera sees it. What falls, and what belongs to a lesson, is no task.
  // One that is a task already is only given its new place.
  void AddAIEvent(const InteractableData& thing, engine::Vec3 position);

  void FinishAIEvent(int uid);
  void Update();
  void Clear() { events_.clear(); }

  const BasePlayerAIEvent* GetNotFinishedAIEvent() const;  // the next one; good until the queue changes
  std::span<const BasePlayerAIEvent> PlayerAIEvents() const { return events_; }

 private:
  std::vector<BasePlayerAIEvent> events_;
};

}  // namespace game
