// Hit detection. Once per frame, after all owners have positioned their colliders, every hit box is tested against
// every hurt box. The owners' hubs are notified of each contact immediately, so hits, damage and all their
// consequences happen inside Update(). It is owned by the running game.
//
// Contacts are reported in the order in which the colliders were created, except that weak points come before
// bodies. Colliders may be created, enabled, disabled and removed during the pass.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "entities/colliders/entity_collider.h"
#include "entities/colliders/packed_bounds.h"
#include "framework/current.h"

namespace engine {
class Assets;
class Gizmos;
}  // namespace engine

namespace game {

class CollidersManager : public Current<CollidersManager> {
 public:
  explicit CollidersManager(engine::Assets& assets) : assets_(assets) {}

  void Init();
  void Update();
  void Reset();  // removes all colliders when the stage is cleared

  std::size_t count() const { return hurtColliders_.size() + hitColliders_.size(); }
  EntityCollider* get(ColliderId id);  // the pointer is valid until the collider is removed
  std::shared_ptr<const CustomizedColliderSO> GetColliderSO(std::string_view templateName,
                                                            std::string_view boxName) const;

  // Ends the contacts of the flying objects that still overlap a dying actor.
  void endContacts(std::span<const int> flyingObjects);

  // --- called by hubs ---
  EntityCollider& CreateHitCollider(BaseColliderHub& owner, const BaseColliderUnit& unit);
  EntityCollider& CreateHurtCollider(BaseColliderHub& owner, const BaseColliderUnit& unit);
  void markMoved() { isPacked_ = false; }

 private:
  using Colliders = std::vector<EntityCollider*>;

  // Shows all colliders to a developer: hit boxes are green, hurt boxes red and weak points yellow.
  void draw(engine::Gizmos& gizmos) const;

  void updateColliders();
  void release(Colliders& list);  // returns the removed colliders to the pool
  void RestoreHurtCollider(std::span<const ColliderId> touched);

  void findContacts();
  void pack();
  bool CollidersFilter(const EntityCollider& hit, const EntityCollider& hurt) const;
  void SATColliders(EntityCollider& hit, EntityCollider& hurt);
  void OnTriggeredBegin(EntityCollider& hit, EntityCollider& hurt);
  void UpdateForScanner(EntityCollider& scanner);

  EntityCollider& create(BaseColliderHub& owner, const BaseColliderUnit& unit, CollisionLayer layer);

  engine::Assets& assets_;
  CollisionConfigSO collisionConfigSO_;

  std::vector<std::unique_ptr<EntityCollider>> all_;  // the pool; it includes removed colliders
  std::vector<std::uint32_t> free_;
  Colliders hurtColliders_, hitColliders_;
  PackedBounds hurtBounds_;  // parallel to hurtColliders_
  bool isPacked_ = false;
  engine::Registration drawn_;
};

}  // namespace game
