// Finds out who strikes whom: once a frame, when all owners have placed their boxes, every box that strikes is
// held against every box that can be struck. The owners' hubs hear of each contact at once, so hits, damage and
// all that follows from them happen inside Update(). Belongs to the running game.
//
// Contacts come in the order in which the boxes were made, but weak points before bodies. In the middle of the
// pass boxes may be made, switched and removed.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "entities/colliders/entity_collider.h"
#include "entities/colliders/packed_bounds.h"
#include "framework/current.h"

namespace engine {
class RenderQueue;
}

namespace game {

class CollidersManager : public Current<CollidersManager> {
 public:
  explicit CollidersManager(engine::Assets& assets) : assets_(assets) {}

  void Init();
  void Update();
  void Reset();  // the stage is cleared: no box is left

  EntityCollider* get(ColliderId id);  // good until it is removed
  std::shared_ptr<const CustomizedColliderSO> GetColliderSO(std::string_view templateName,
                                                            std::string_view boxName) const;

  // An actor dies whom flying objects still touch: each of them lets go.
  void endContacts(std::span<const int> flyingObjects);

  // --- called by hubs ---
  EntityCollider& CreateHitCollider(BaseColliderHub& owner, const BaseColliderUnit& unit);
  EntityCollider& CreateHurtCollider(BaseColliderHub& owner, const BaseColliderUnit& unit);
  void hasPlaced() { isPacked_ = false; }

  // Shows all boxes on the ground: green ones strike, red ones can be struck, yellow ones are weak points.
  bool IsDrawColliders = false;
  void draw(engine::RenderQueue& picture) const;

 private:
  using Colliders = std::vector<EntityCollider*>;

  void updateColliders();
  void release(Colliders& list);  // those that were removed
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

  std::vector<std::unique_ptr<EntityCollider>> all_;  // those that are gone wait here for another life
  std::vector<std::uint32_t> free_;
  Colliders hurtColliders_, hitColliders_;
  PackedBounds hurtBounds_;  // of hurtColliders_
  bool isPacked_ = false;
};

}  // namespace game
