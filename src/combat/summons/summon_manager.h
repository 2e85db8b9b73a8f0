// Owns all summons of the level. It is updated after the flying objects and before the CollidersManager.
//
// A pointer to a summon is valid until the next Update() or Reset().
#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "entities/pooled_entities.h"

namespace engine {
class Scene;
class Templates;
}  // namespace engine

namespace game {

class BaseSummon;

class SummonManager {
 public:
  SummonManager(engine::Scene& scene, engine::Templates& templates);
  ~SummonManager();

  void Init();

  // Creates a summon of the row's kind, which the caller then sets up. Logs an error and returns null if the row
  // is missing.
  BaseSummon* CreateSummon(int id);

  void Update();
  void Reset();  // Called when the stage is cleared, or a boss has fallen. No death effects run.

  BaseSummon* GetSummonByUid(int uid) const;
  // Like the other searches in a "circle", this tests a square.
  std::vector<BaseSummon*> FindSummonInCircle(engine::Vec3 center, float radius) const;
  std::span<const std::unique_ptr<BaseSummon>> Summons() const { return summons_.all(); }  // in creation order

 private:
  std::unique_ptr<BaseSummon> make(int id);

  engine::Scene& scene_;
  engine::Templates& templates_;
  engine::ObjectRef root_;  // "Summons"
  PooledEntities<BaseSummon> summons_;
};

}  // namespace game
