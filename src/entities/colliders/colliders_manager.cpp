/*
 * Owns the colliders and runs the collision pass. They are stored in all_ and reused through
 * free_, while the hurt and hit lists point to those in use. Removal takes two steps: Clear()
 * detaches a collider from its hub, and release() later drops it from its list and recycles the
 * slot under a new generation, which makes old ids stale. Update() cleans up first, then finds
 * contacts, and lets scanners compare their targets last. hurtBounds_ matches hurtColliders_ index
 * for index, so a change to that list must reset isPacked_.
 */
#include "entities/colliders/colliders_manager.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/entity_data.h"
#include "framework/builtin_record.h"
#include "presentation/overlay.h"

namespace game {

void CollidersManager::Init() {
  collisionConfigSO_ = readBuiltin<CollisionConfigSO>(assets_);
  // The callback captures this, so its registration must not outlive the manager.
  drawn_ = Overlay::Instance().drawn.add([this](engine::Gizmos& gizmos) { draw(gizmos); });
}

std::shared_ptr<const CustomizedColliderSO> CollidersManager::GetColliderSO(std::string_view templateName,
                                                                            std::string_view boxName) const {
  return CustomizedColliderSO::load(assets_, templateName, boxName);
}

EntityCollider* CollidersManager::get(ColliderId id) {
  if (!id || id.index >= all_.size()) return nullptr;
  EntityCollider& found = *all_[id.index];
  // The generation alone isn't enough: a cleared collider keeps its id until release(), but has no
  // hub.
  return found.tagId_ == id && found.hub_ ? &found : nullptr;
}

// --- creation and removal ---

EntityCollider& CollidersManager::create(BaseColliderHub& owner, const BaseColliderUnit& unit,
                                         CollisionLayer layer) {
  if (free_.empty()) {
    const auto index = static_cast<std::uint32_t>(all_.size());
    // Growing all_ moves only the pointers, so references to existing colliders stay valid.
    all_.push_back(std::make_unique<EntityCollider>());
    all_.back()->tagId_ = {index, 1};
    free_.push_back(index);
  }
  EntityCollider& collider = *all_[free_.back()];
  free_.pop_back();
  collider.Init(owner, unit, layer);
  return collider;
}

EntityCollider& CollidersManager::CreateHitCollider(BaseColliderHub& owner, const BaseColliderUnit& unit) {
  return *hitColliders_.emplace_back(&create(owner, unit, CollisionLayer::HitLayer));
}

EntityCollider& CollidersManager::CreateHurtCollider(BaseColliderHub& owner, const BaseColliderUnit& unit) {
  EntityCollider& collider = create(owner, unit, CollisionLayer::HurtLayer);
  // A weak point goes before the first normal box: {weak, body} becomes {weak, new weak, body}.
  // SATColliders() depends on this order.
  auto position = hurtColliders_.end();
  if (unit.hurtBoxType == HurtBoxType::Weak)
    position = std::ranges::find(hurtColliders_, HurtBoxType::Normal,
                                 [](const EntityCollider* hurt) { return hurt->unit_->hurtBoxType; });
  hurtColliders_.insert(position, &collider);
  isPacked_ = false;
  return collider;
}

void CollidersManager::release(Colliders& list) {
  const auto gone = [](const EntityCollider* collider) { return !collider->hub_; };
  for (EntityCollider* collider : list) {
    if (!gone(collider)) continue;
    free_.push_back(collider->tagId_.index);
    // On overflow the generation skips 0, just as new slots start at 1.
    if (++collider->tagId_.generation == 0) collider->tagId_.generation = 1;
  }
  std::erase_if(list, gone);
  isPacked_ = false;
}

void CollidersManager::Reset() {
  for (Colliders* list : {&hurtColliders_, &hitColliders_}) {
    for (EntityCollider* collider : *list) collider->Clear();
    release(*list);
  }
}

// --- per frame ---

void CollidersManager::Update() {
  updateColliders();
  findContacts();
  // Indices are used because a callback may create hit boxes, which can reallocate the list.
  for (std::size_t i = 0; i < hitColliders_.size(); ++i)
    if (hitColliders_[i]->hub_ && hitColliders_[i]->unit_->isScanner) UpdateForScanner(*hitColliders_[i]);
}

void CollidersManager::updateColliders() {
  for (EntityCollider* hurt : hurtColliders_) {
    if (hurt->hub_) hurt->UpdateBreakedCont();
    // The hub is tested again because the update above may have removed the collider. Removal goes
    // through the hub so that its own list drops the id too.
    if (hurt->hub_ && !hurt->isValid_) hurt->hub_->RemoveCollider(hurt->tagId_);
  }
  release(hurtColliders_);
  // This must come before the release below, which drops the ended hit boxes and with them the ids
  // that they touched.
  for (EntityCollider* hit : hitColliders_)
    if (!hit->hub_) RestoreHurtCollider(hit->collidedTagIDs_);
  release(hitColliders_);
}

// When an attack is over, the hurt boxes that it hit are reset so that the next attack can hit them.
void CollidersManager::RestoreHurtCollider(std::span<const ColliderId> touched) {
  // Broken weak points are left out, so the end of an attack doesn't reactivate them.
  for (const ColliderId id : touched)
    if (EntityCollider* hurt = get(id); hurt && !hurt->isBreaked_) hurt->SetIsActive(true);
}

void CollidersManager::findContacts() {
  for (std::size_t i = 0; i < hitColliders_.size(); ++i) {
    EntityCollider& hit = *hitColliders_[i];
    if (!hit.isUsable()) continue;
    // The hit box finishes its pass if it is disabled meanwhile, but stops if it is removed.
    for (std::size_t j = 0; hit.hub_; ++j) {
      // This is checked in every round, because a callback may have added a hurt box and shifted
      // the indices.
      if (!isPacked_) pack();
      j = hurtBounds_.find(hit.struct_.bounds, j);
      if (j == hurtColliders_.size()) break;
      EntityCollider& hurt = *hurtColliders_[j];
      if (hurt.isUsable() && CollidersFilter(hit, hurt)) SATColliders(hit, hurt);
    }
  }
}

void CollidersManager::pack() {
  hurtBounds_.clear();
  // Unusable hurt boxes are added as well, to keep the indices equal. findContacts() filters them
  // out.
  for (const EntityCollider* hurt : hurtColliders_) hurtBounds_.add(hurt->struct_.bounds);
  isPacked_ = true;
}

void CollidersManager::endContacts(std::span<const int> flyingObjects) {
  for (const int uid : flyingObjects) {
    const auto isOfIt = [uid](const EntityCollider* hit) {
      const BaseEntity* owner = hit->subject();
      return owner && owner->Data->Type == EntityType::FlyingObject && owner->Data->Uid == uid;
    };
    // Only the first matching hit box is used, so the hub is called once per uid even if the
    // object has several.
    if (const auto found = std::ranges::find_if(hitColliders_, isOfIt); found != hitColliders_.end())
      (*found)->hub_->OnTriggeredEnd(nullptr);
  }
}

}  // namespace game
