// Owns all flying objects (projectiles) of the run. Belongs to the running game: the Game state calls Update()
// after the actors and before the CollidersManager, and lateUpdate() after hits are resolved.
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/scene/ref.h"
#include "entities/entity_types.h"
#include "entities/pooled_entities.h"
#include "framework/current.h"

namespace engine {
class Scene;
class Templates;
}  // namespace engine

namespace game {

class FlyingObject;

class FlyingObjectManager : public Current<FlyingObjectManager> {
 public:
  FlyingObjectManager(engine::Scene& scene, engine::Templates& templates);
  ~FlyingObjectManager();

  void Init();

  // Creates an object from its row; the caller then calls SetInitInfo() and Awake(). Logs an error and returns
  // null if the row is missing or invalid.
  FlyingObject* CreateFO(int id);

  void Update();
  void lateUpdate();
  void Reset();  // Called when the stage is cleared, or a boss has fallen.

  // The pointer is valid until the next Update().
  FlyingObject* GetFOByUid(int uid) const;
  std::span<const std::unique_ptr<FlyingObject>> FOs() const { return FOs_.all(); }  // in creation order

  // Changes an object's camp, and lists it there. Those that only got their camp at launch are on no list.
  static void SetFOCamp(FlyingObject& object, EntityCamp camp);
  std::vector<FlyingObject*> GetCampFOs(EntityCamp camp) const;  // in creation order; none for EntityCamp::None

 private:
  std::unique_ptr<FlyingObject> make(int id);

  engine::Scene& scene_;
  engine::Templates& templates_;
  engine::ObjectRef root_;  // "FlyingObject"
  PooledEntities<FlyingObject> FOs_;
};

}  // namespace game
