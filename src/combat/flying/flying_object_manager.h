// All flying objects of the run. Belongs to the running game: the Game state calls Update() after the actors and
// before the CollidersManager, and lateUpdate() when all blows have fallen.
#pragma once

#include <memory>
#include <span>

#include "engine/scene/object.h"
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

  // As its row says; it waits for SetInitInfo() and Awake(). None, with an error line, without a row that can fly.
  FlyingObject* CreateFO(int id);

  void Update();
  void lateUpdate();
  void Reset();  // the stage is cleared

  // Good until the next Update().
  FlyingObject* GetFOByUid(int uid) const;
  std::span<const std::unique_ptr<FlyingObject>> FOs() const { return FOs_.all(); }  // as they were made

 private:
  std::unique_ptr<FlyingObject> make(int id);

  engine::Scene& scene_;
  engine::Templates& templates_;
  engine::ObjectRef root_;  // "FlyingObject"
  PooledEntities<FlyingObject> FOs_;
};

}  // namespace game
