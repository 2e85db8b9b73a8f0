/*
 * Makes a chain's hits one at a time and draws a link for each. An update first moves the links
 * and drops the faded ones, then, if the interval has passed, looks for one target and passes it
 * to the core's strike(). lastHit_ joins the hits together: it is the centre of the next search
 * and the start of the next link. The core is read through Subject_ throughout, so it must outlive
 * the chain.
 */
#include "skills/thunder/lightning_chain.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/effects/line_effect_manager.h"
#include "skills/thunder/thunder_core.h"

namespace game {

// --- links ---

void ChainEnd::follow() {
  const BaseActor* actor = GameManager::Instance().ActorManager->GetActorByUid(entityID);
  if (actor && actor->IsAlive()) position = actor->position();
}

SingleChain::SingleChain(const ChainEnd& start, const ChainEnd& end)
    : start_(start),
      end_(end),
      VFXID_(GameManager::Instance().LineEffectManager->PlayEffect(ElementVFXConst::LightningChainVFX)) {
  // A new link gets its first Update() only in the chain's next one, so the line needs its ends
  // now.
  placeLine();
}

void SingleChain::Update() {
  // Once the line has ended by itself, the id is given up before anything can use it again, and
  // IsDone() turns true.
  if (!GameManager::Instance().LineEffectManager->IsActive(VFXID_)) {
    VFXID_ = -1;
    return;
  }
  start_.follow();
  end_.follow();
  placeLine();
}

void SingleChain::Reset() { VFXID_ = GameManager::Instance().LineEffectManager->RemoveEffect(VFXID_); }

void SingleChain::placeLine() const {
  LineEffectManager& lines = *GameManager::Instance().LineEffectManager;
  lines.SetSourcePos(VFXID_, start_.position);
  lines.SetTargetPos(VFXID_, end_.position);
}

// --- the chain ---

void LightningChain::start(ThunderCore& core, const BaseActor& target) {
  Subject_ = &core;
  initTarget_ = target.data.Uid;
  lastHit_ = {};
  // Lets the first hit come without waiting for an interval.
  nextTick_ = 0;
  transmissionTimes_ = 0;
  isStopped_ = false;
  transmissedIDs_.clear();
}

void LightningChain::Reset() {
  // Destroying a link doesn't remove its line, so this must come before clear().
  for (SingleChain& link : chainEffects_) link.Reset();
  chainEffects_.clear();
}

// The limit is read anew. A chain that has made 3 of 3 hits goes on if the limit rises to 4 while
// its links are still visible.
bool LightningChain::hasHitsLeft() const { return !isStopped_ && transmissionTimes_ < Subject_->hitsPerChain(); }

void LightningChain::Update() {
  lastHit_.follow();
  for (SingleChain& link : chainEffects_) link.Update();
  std::erase_if(chainEffects_, [](const SingleChain& link) { return link.IsDone(); });
  // The links above are updated even when no hits are left, since IsDone() waits for them to fade.
  if (!hasHitsLeft() || Timer::Instance().elapsedTime() < nextTick_) return;

  if (BaseActor* target = transmissionTimes_ == 0 ? takeFirstTarget() : FindNextTarget())
    OnLightningChainHit(*target);
  else
    isStopped_ = true;
}

// The first link starts where the owner stands now, and doesn't follow the owner.
BaseActor* LightningChain::takeFirstTarget() {
  const BaseActor& owner = Subject_->owner();
  lastHit_.position = owner.position();
  return owner.IsDead() ? nullptr : GameManager::Instance().ActorManager->GetActorByUid(initTarget_);
}

// The search covers a square, so a chain reaches further along the diagonals.
BaseActor* LightningChain::FindNextTarget() {
  // With a distance of 5, an enemy 4 away along both axes is found, though it is about 5.7 away.
  const ActorArea area{.center = lastHit_.position,
                       .half = engine::Vec2(Subject_->distance()),
                       .camp = GetOppoCamp(Subject_->owner().data.Camp),
                       .isNeedRunning = true};
  GameManager::Instance().ActorManager->FindActorsInRange(area, candidates_);
  std::erase_if(candidates_, [this](const BaseActor* actor) {
    // The last one hit is left out even with Retransmission(): a chain may then go A, B, A, but
    // not A, A.
    return actor->data.Uid == lastHit_.entityID || !RetransmissionCheck(actor->data.Uid);
  });
  return TargetChoice::oneOf(candidates_);
}

bool LightningChain::RetransmissionCheck(int eid) const {
  return Subject_->Retransmission() || std::ranges::find(transmissedIDs_, eid) == transmissedIDs_.end();
}

void LightningChain::OnLightningChainHit(BaseActor& target) {
  const ChainEnd hit{target.data.Uid, target.position()};
  chainEffects_.emplace_back(lastHit_, hit);
  lastHit_ = hit;
  ++transmissionTimes_;
  // Counted from now, not from the previous due time, so a late hit isn't made up for by a quicker
  // one.
  nextTick_ = Timer::Instance().elapsedTime() + interval;
  if (!Subject_->Retransmission()) transmissedIDs_.push_back(hit.entityID);
  // Comes last, so the link, the count and the due time are already set whatever the strike does
  // to the target.
  Subject_->strike(target);
}

}  // namespace game
