// Owns all interactables of the level: the room objects that the hero touches, waits at or strikes, and the drops.
// It belongs to the running game, and is updated after the flying objects and before the CollidersManager.
//
//   const int uid = manager.CreateInteractable(id, position);
//   if (BaseInteractable* created = manager.GetInteractableByUid(uid)) created->StartLogicMap();
//
// A pointer to an interactable is valid until the next Update() or Reset().
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "entities/interactable_data.h"
#include "entities/pooled_entities.h"
#include "framework/scene_interaction_type.h"

namespace engine {
class Scene;
class Templates;
}  // namespace engine

namespace game {

class BaseInteractable;

class InteractableManager {
 public:
  InteractableManager(engine::Scene& scene, engine::Templates& templates);
  ~InteractableManager();

  // What interactables need from higher layers. Until a hook is set, it does nothing, and no panel is known.
  struct Hooks {
    std::function<void()> succeeded = [] {};  // the event of an interactable, or of a drop, has succeeded

    // The panel that fills while the hero waits at an interactable, and then posts INTERACTIVE_START_SUCCESS.
    std::function<void(SceneInteractionType)> openInteraction = [](SceneInteractionType) {};
    std::function<void()> closeInteraction = [] {};

    // The panels of events, by the names of their PanelType.
    std::function<bool(std::string_view)> isPanel = [](std::string_view) { return false; };
    std::function<void(std::string_view)> openPanel = [](std::string_view) {};
    std::function<void(std::string_view)> closePanel = [](std::string_view) {};
    std::function<void(float seconds)> openCardDraw = [](float) {};  // after this much game time
  };
  Hooks hooks;

  void Init();

  // Returns the new uid. Logs an error and returns -1 if the row is missing or invalid.
  int CreateInteractable(int id, engine::Vec3 pos, engine::Quat rot = {1, 0, 0, 0});

  void Update();
  void Reset();  // Called when the stage is cleared. It must not be called during Update() or the collision pass.

  BaseInteractable* GetInteractableByUid(int uid) const;
  BaseInteractable* GetInteractableByResID(int resID) const;  // the oldest one of that row
  std::vector<BaseInteractable*> GetInteractableByNameType(ResInteractabelNameType nameType) const;
  std::span<const std::unique_ptr<BaseInteractable>> Interactables() const { return live_.all(); }  // oldest first

 private:
  std::unique_ptr<BaseInteractable> make(int id);

  engine::Scene& scene_;
  engine::Templates& templates_;
  engine::ObjectRef root_;  // "Interactables"
  PooledEntities<BaseInteractable> live_;
};

}  // namespace game
