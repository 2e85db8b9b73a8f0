/*
 * Drives a bottle through alternating flights and landings. start() copies the core's values and
 * launches the first flight; after that, Update() moves the bottle while onJump_ holds and lets it
 * land in the update after it arrived. A landing uses up one hit and either launches the next
 * flight from that spot or sets jumpNum_ to 0, which ends the bottle. Between updates the target
 * is known by its Uid alone, so no pointer to it can go stale.
 */
#include "skills/poison/poison_bottle.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/curve.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/effects/effect_manager.h"
#include "skills/poison/poison_core.h"

namespace game {
namespace {

// The height over the share of the flight that is still to come.
const engine::Curve& BottleCurve() {
  // A flight reads this from right to left: it starts at share 1 with height 1.5, peaks at 3 with
  // 40% of the way left, and ends at 1.5.
  static const engine::Curve curve({{0, 1.5f}, {0.2f, 2.5f}, {0.4f, 3}, {0.7f, 2.5f}, {1, 1.5f}});
  return curve;
}

}  // namespace

void PoisonBottle::start(const PoisonCore& core, const BaseActor& target) {
  subject_ = &core;
  jumpNum_ = core.JumpNum();
  toxicStacks_ = core.ToxicStacks();
  jumpSelf_ = core.JumpSelf();
  damage_ = core.damage();
  range_ = core.distance();
  visited_.clear();
  curPos_ = core.owner().position();
  flyTo(target, ElementVFXConst::Poison1VFX);
}

// Needs an earlier start(), since subject_ is null until then.
void PoisonBottle::Reset() { subject_->owner().RemoveEffect(VFXID_); }

// A bottle whose target is gone flies on to where that was.
void PoisonBottle::Update() {
  // This also runs in the update that lands, so the bottle lands where the target stands by then.
  if (const BaseActor* target = GameManager::Instance().ActorManager->GetActorByUid(targetUid_))
    targetPos_ = target->position();
  if (onJump_)
    fly();
  else
    land();
}

// --- the flight ---

// The owner plays the effect, so that it also ends if the owner is recycled with the bottle in the air.
void PoisonBottle::flyTo(const BaseActor& target, std::string_view effect) {
  targetUid_ = target.data.Uid;
  targetPos_ = target.position();
  // curPos_ must already be the launch point. Both distances start equal, so the arc begins at
  // share 1.
  totalDist_ = minRemainDist_ = VectorUtils::GetXZPlatDistance(curPos_, targetPos_);
  onJump_ = true;
  VFXID_ = subject_->owner().PlayEffect(effect, {.pos = curPos_});
  AudioManager::Instance().PlaySound(ElementVFXConst::PoisonReleaseSFX);
}

void PoisonBottle::fly() {
  constexpr float arrivalDistance = 1;
  const engine::Vec3 way = VectorUtils::GetXZPlatVectorAtoB(curPos_, targetPos_);
  const float remaining = glm::length(way);
  // Tested before the step, so the division by remaining below can't be by zero.
  if (remaining <= arrivalDistance) {
    curPos_ = targetPos_;
    onJump_ = false;
  } else {
    minRemainDist_ = std::min(minRemainDist_, remaining);
    curPos_ += way / remaining * std::min(bottleSpeed * Timer::Instance().DeltaTime(), remaining);
    // With 4 of 10 left the share is 0.4 and the height 3. If the target then runs until 6 are
    // left, the minimum stays 4 and so does the height. A flight that began on top of its target
    // has a total of 0 and uses share 0.
    curPos_.y = BottleCurve().at(totalDist_ > 0 ? minRemainDist_ / totalDist_ : 0);
  }
  if (EffectNode* effect = GameManager::Instance().EffectManager->GetEffectNode(VFXID_)) effect->setPos(curPos_);
}

// --- the landing ---

void PoisonBottle::land() {
  subject_->owner().RemoveEffect(VFXID_);
  curPos_ = targetPos_;
  GameManager::Instance().EffectManager->playEffect(ElementVFXConst::PoisonLandVFX, {.pos = curPos_});
  AudioManager::Instance().PlaySound(ElementVFXConst::PoisonLandSFX);
  if (BaseActor* target = GameManager::Instance().ActorManager->GetActorByUid(targetUid_)) HitBottle(*target);

  // A landing costs a hit even if the target is gone. A bottle with 3 hits bounces with 2 and then
  // 1 left; at 0 it doesn't search.
  const BaseActor* next = --jumpNum_ > 0 ? FindNextTarget() : nullptr;
  if (!next) {
    jumpNum_ = 0;
    return;
  }
  visited_.push_back(next->data.Uid);
  // The last flight has an effect of its own: 3 hits show Poison1VFX, Poison3VFX, Poison2VFX.
  flyTo(*next, jumpNum_ == 1 ? ElementVFXConst::Poison2VFX : ElementVFXConst::Poison3VFX);
}

void PoisonBottle::HitBottle(BaseActor& target) const {
  BaseActor* source = &subject_->owner();
  SkillEffect::Event(source, &target, ElementConst::BottleShake);
  // The record is made now, but from the damage copied at the throw.
  SkillEffect::Event(source, &target, ElementConst::PoisonBottleDamage, subject_->hitRecord(damage_));
  SkillEffect::MultiEvent(source, &target, ElementConst::ToxicBuffID, SkillEffect::NoneExt, toxicStacks_);
}

// It prefers an enemy that it has not visited, however far away, then one in the outer half of its range, and then
// one in the inner half.
const BaseActor* PoisonBottle::FindNextTarget() {
  for (auto* list : {&nearActors_, &farActors_, &unvisitedActors_}) list->clear();
  for (BaseActor* enemy : GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy)) {
    if (!enemy->IsAlive()) continue;
    if (enemy->data.Uid == targetUid_) {
      // The enemy just hit joins the near list whatever its distance, and never the unvisited one,
      // so it is drawn only when both better lists are empty.
      if (jumpSelf_) nearActors_.push_back(enemy);
      continue;
    }
    const float away = glm::distance(enemy->position(), curPos_);
    // With a range of 6, an enemy 2 away is near and one 5 away is far. One 8 away is in neither,
    // but can still be drawn as unvisited.
    if (away <= range_) (away <= range_ / 2 ? nearActors_ : farActors_).push_back(enemy);
    if (std::ranges::find(visited_, enemy->data.Uid) == visited_.end()) unvisitedActors_.push_back(enemy);
  }
  return TargetChoice::oneOf(!unvisitedActors_.empty() ? unvisitedActors_
                             : !farActors_.empty()     ? farActors_
                                                       : nearActors_);
}

}  // namespace game
