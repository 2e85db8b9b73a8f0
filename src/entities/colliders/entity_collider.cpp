/*
 * Keeps the state of one collider from Init() to Clear(), after which the object can be
 * initialised again. Activation decides which contact histories are forgotten. On weak points,
 * damage adds up to breaks, and a break switches the collider off until UpdateBreakedCont() finds
 * its countdown over. Contacts and breaks both depend on the owner, which is reached through the
 * hub and is null after Clear().
 */
#include "entities/colliders/entity_collider.h"

#include <algorithm>

#include "engine/core/log.h"
#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "entities/to_int.h"
#include "framework/timer.h"

namespace game {

// Reserves memory so that no list has to grow during a fight.
EntityCollider::EntityCollider() {
  constexpr std::size_t contacts = 64;
  collidedTagIDs_.reserve(contacts);
  collidedUidGroupIDs_.reserve(contacts);
  collidedActorsByWeak_.reserve(contacts);
}

// The lists keep their capacity.
void EntityCollider::Init(BaseColliderHub& hub, const BaseColliderUnit& unit, CollisionLayer layer) {
  layer_ = layer;
  hub_ = &hub;
  unit_ = &unit;
  struct_ = {};
  isValid_ = true;
  isCreateCollider = false;
  isBreaked_ = false;
  totalBreakedHp_ = 0;
  totalBreakedCount_ = 0;
  // SetIsActive() spares this list for hit boxes, so a reused collider would otherwise remember
  // the targets of its previous life. The layer must already be set, because SetIsActive() reads
  // it.
  collidedTagIDs_.clear();
  SetIsActive(true);
}

void EntityCollider::Clear() {
  // Without a hub the collider is not usable and has no subject. The scanner lists are emptied
  // here because Init() doesn't touch them.
  hub_ = nullptr;
  scannerMaintainList_.clear();
  scannerCheckList_.clear();
}

BaseEntity* EntityCollider::subject() const { return hub_ ? &hub_->owner() : nullptr; }

void EntityCollider::SetIsActive(bool isActive) {
  isActive_ = isActive;
  if (!isActive) return;
  // A hit box keeps its list, so that it can't hit the same target again until the attack is over.
  if (layer_ == CollisionLayer::HurtLayer) collidedTagIDs_.clear();
  collidedUidGroupIDs_.clear();
  collidedActorsByWeak_.clear();
}

// --- contacts ---

bool EntityCollider::isAttack() const {
  // The owner is read unchecked, so this must not be called after Clear(). The same holds for
  // GetHitGroupUid().
  const EntityType type = subject()->Data->Type;
  return !unit_->isScanner && (type == EntityType::Actor || type == EntityType::FlyingObject);
}

EntityCollider::HitGroup EntityCollider::GetHitGroupUid() const {
  const EntityData& data = *subject()->Data;
  return {data.Type, data.Uid, unit_->hitGroupID};
}

bool EntityCollider::Scan(ColliderId hurt) {
  // The contact is recorded even if it isn't new, since this list holds all contacts of the frame.
  // Only absence from the previous frame's list counts as entering.
  scannerCheckList_.push_back(hurt);
  return std::ranges::find(scannerMaintainList_, hurt) == scannerMaintainList_.end();
}

// --- weak points ---

void EntityCollider::BeAcceptedBreaked(BaseEntity& source, float finalV) {
  BaseEntity* owner = subject();
  if (!owner || isBreaked_ || !isValid_) return;
  const WeakBreakageConfig& config = unit_->weakBreakageConfig;
  totalBreakedHp_ += finalV;
  const int maxHP = truncated(owner->Data->valueOf(EntityAttributeMap::MaxHP));
  const float singleBreak = config.singleBreakHpRate * static_cast<float>(maxHP);
  // Without a positive threshold nothing can break, and the division below would be meaningless.
  if (singleBreak <= 0) return;

  // The count comes from the total damage, so the remainder carries over. With 1000 HP and a rate
  // of 0.25, a break takes 250: hits of 200 and 400 make 600, which moves the count from 0 to 2 at
  // once. Only the effects for 2 are then looked up, not those for 1.
  const int count = floored(totalBreakedHp_ / singleBreak);
  const bool isNewBreak = count > totalBreakedCount_;
  totalBreakedCount_ = count;
  engine::logDebug("受损次数 = [{}]; 最大次数 = [{}]", count, config.maxBreakageCount);
  if (isNewBreak) SetSingleBreaked(true);
  // The last break is final: even if the countdown makes the collider active again, isUsable()
  // stays false without isValid_.
  if (count >= config.maxBreakageCount) {
    isValid_ = false;
    if (!config.replaceSO.empty()) hub_->ReplaceSlotDisplay(config.replaceSO);
  }
  const BreakedSkillConfig* effects = isNewBreak ? config.GetBreakedSkillConfig(count) : nullptr;
  if (effects)
    SkillEffect::Events(&source, owner, effects->effectIds,
                        SkillEffect::GetSkillExt(tagId_, Contact::sideOf(source, *owner)));
}

void EntityCollider::SetSingleBreaked(bool isBreaked) {
  // Bringing a weak point back also clears its contacts, so it can be hit again at once. Its
  // damage total and count remain, so in the example above the next break comes at 750.
  SetIsActive(!isBreaked);
  isBreaked_ = isBreaked;
  if (isBreaked) preBreakedTimeMS_ = Timer::Instance().elapsedTime() * 1000;
}

void EntityCollider::UpdateBreakedCont() {
  // A countdown of -1 or less means that the weak point never returns by itself; 0 brings it back
  // at the next call. The countdown is in milliseconds of game time.
  if (!isBreaked_ || isActive_ || unit_->weakBreakageConfig.rebootCountDown <= -1) return;
  const double brokenFor = Timer::Instance().elapsedTime() * 1000 - preBreakedTimeMS_;
  if (brokenFor >= unit_->weakBreakageConfig.rebootCountDown) SetSingleBreaked(false);
}

}  // namespace game
