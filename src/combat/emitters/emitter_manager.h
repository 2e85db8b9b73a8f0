// Owns all emitters of the level. It is updated before the flying objects, so that a shot gets its first update in
// the frame in which it is fired.
#pragma once

#include <memory>
#include <span>

#include "combat/emitters/scattering.h"
#include "engine/scene/ref.h"
#include "entities/pooled_entities.h"

namespace engine {
class Scene;
}

namespace game {

class BaseEmitter;

class EmitterManager {
 public:
  explicit EmitterManager(engine::Scene& scene);
  ~EmitterManager();

  void Init();

  // Creates an emitter from its row; the caller then calls SetInitInfo() and Awake(). Logs an error and returns
  // null if the row is missing or invalid.
  BaseEmitter* CreateEmitter(int id);

  void Update();
  void Reset();  // Called when the stage is cleared, or a boss has fallen.

  // The pointer is valid until the next Update().
  BaseEmitter* GetEmitterByUid(int uid) const;
  std::span<const std::unique_ptr<BaseEmitter>> emitters() const { return emitters_.all(); }  // in creation order

 private:
  std::unique_ptr<BaseEmitter> make(int id);

  engine::Scene& scene_;
  engine::ObjectRef root_;  // "BaseEmitter"
  Scattering scattering_;
  PooledEntities<BaseEmitter> emitters_;
};

}  // namespace game
