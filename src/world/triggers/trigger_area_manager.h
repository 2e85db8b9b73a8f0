// Owns the trigger areas of the current room or hallway. Belongs to the running game, which calls Update() once
// per frame while there is a hero, before the actors are updated.
#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "world/triggers/trigger_area.h"

namespace game {

class ActorManager;
struct TriggerAssets;

class TriggerAreaManager {
 public:
  TriggerAreaManager(const TriggerAssets& assets, const TriggerHooks& hooks, const ActorManager& actors,
                     GameTriggerManager& triggers)
      : assets_(assets), hooks_(hooks), actors_(actors), triggers_(triggers) {}

  // Creates the area of that record at the current place, or returns the live one unchanged. Either way it posts
  // that the area has opened. Returns null if there is no such record. The area is reused once it is removed, so
  // keep its name and not the pointer.
  TriggerArea* CreateArea(std::string_view name);
  void RemoveArea(std::string_view name);  // posts that the area has closed, if it was live
  void Reset();  // Removes all areas and posts nothing. Call it when a place is left or the stage is cleared.
  void Update();

  TriggerArea* findArea(std::string_view name) const;
  std::span<const std::unique_ptr<TriggerArea>> areas() const { return areas_; }  // in creation order

 private:
  TriggerArea* produceArea(std::string_view name);

  const TriggerAssets& assets_;
  const TriggerHooks& hooks_;
  const ActorManager& actors_;
  GameTriggerManager& triggers_;
  std::vector<std::unique_ptr<TriggerArea>> areas_, pool_;
  // These are only used within Update(), and keep their memory between frames.
  std::vector<const BaseEntity*> fallingObjects_;
  std::vector<TriggerArea::Candidate> candidates_;
};

}  // namespace game
