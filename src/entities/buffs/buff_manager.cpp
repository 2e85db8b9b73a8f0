/*
 * Keeps an entity's buffs, cores and listeners in three lists that callbacks may change in the
 * middle of a loop. AddBuff() fills them, Update() and the remove methods end buffs, and notify()
 * passes the owner's actions on to the listeners. Ending a buff only marks it and calls
 * OnDestroy(); the outermost Walk erases it later. Loops that run callbacks go by index, because a
 * callback may append to a vector and move its storage.
 */
#include "entities/buffs/buff_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "entities/base_entity.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/buff_type.h"

namespace game {

// While the list is being iterated, ended buffs stay in it, so indices remain valid and no buff is destroyed
// during its own callback.
class BuffManager::Walk {
 public:
  // Walks nest: an AddBuff() inside Update() raises the count to 2 and its end lowers it to 1, so
  // nothing is erased until Update() itself is done.
  explicit Walk(BuffManager& manager) : manager_(manager) { ++manager_.walks_; }
  ~Walk() {
    if (--manager_.walks_ != 0) return;
    std::erase_if(manager_.buffs_, [](const auto& buff) { return buff->hasEnded_; });
    // Cores are exempt, so an ended core leaves buffs_ but still hears events; its entry here and
    // the one in cores_ keep it alive.
    std::erase_if(manager_.listeners_, [](const Listener& each) { return !each.isCore && each.buff->hasEnded_; });
  }
  Walk(const Walk&) = delete;
  Walk& operator=(const Walk&) = delete;

 private:
  BuffManager& manager_;
};

// --- adding, updating and removing ---

void BuffManager::InitBuffs(std::span<const int> buffIDs, const CacheSourceData* goneSource) {
  for (const int id : buffIDs) {
    const ResBuff* res = ResourcesManager::Instance().GetResBuff(id);
    // Id 0 gets a message of its own. A missing row ends the whole loop: with 5, 9, 7 and no row
    // for 9, just 5 is added.
    if (id == 0) engine::logError("BuffManager.InitCoreBuff: No Weapon Resource. ");
    if (id != 0 && !res) engine::logError("BuffManager.InitBuffs: Invalid core buff ID [{}]. ", id);
    if (!res) return;
    AddBuff(&subject_, *res, goneSource);
  }
}

BaseBuff* BuffManager::AddBuff(BaseEntity* source, const ResBuff& res, const CacheSourceData* goneSource) {
  // Covers the whole call, so the raw pointer below stays valid even if OnCreate() or OnApply()
  // ends the buff.
  const Walk walk(*this);
  // A row that isn't stackable gets a separate buff each time, so several buffs can share an id.
  BaseBuff* buff = res.stackable ? FindBuff(res.id) : nullptr;
  if (buff) {
    buff->OnStack(res);
  } else {
    const std::shared_ptr<BaseBuff> created = BuffFactory::Instance().CreateBuff(res, subject_.Data->Type);
    if (!created) return nullptr;
    buff = created.get();
    buff->manager = this;
    buff->Subject = &subject_;
    buff->SourceUid = source ? source->Data->Uid : -1;
    if (goneSource) buff->sourceData = *goneSource;
    // The buff enters the lists before OnCreate(), so its own callbacks can already find it
    // through the manager.
    buffs_.push_back(created);
    const auto core = std::dynamic_pointer_cast<BaseCoreBuff>(created);
    // A cast across to a sibling base class, which yields null for buffs that don't listen. The
    // pointer owns nothing, so the shared pointer is stored beside it.
    if (auto* listener = dynamic_cast<OwnerListener*>(buff))
      listeners_.push_back({created, listener, core != nullptr});
    if (core) addCore(core);
    buff->OnCreate();
  }
  buff->OnApply();
  // The flag is read before the Walk is destroyed, which may free the buff.
  return buff->hasEnded_ ? nullptr : buff;
}

void BuffManager::addCore(const std::shared_ptr<BaseCoreBuff>& core) {
  cores_.push_back(core);
  // This index counts BaseAppended cores too, unlike the one that GetCoreBuffByIndex() takes. The
  // third core gets 2.
  const int index = static_cast<int>(cores_.size()) - 1;
  EventSystem::Instance().PostEvent(EventType::CORE_BUFF_ADD, {index, core->res->iconPath});
  BuffFactory::Instance().coreAdded();
}

void BuffManager::Update() {
  if (buffs_.empty()) return;
  const Walk walk(*this);
  // The start is fixed at the current size, so 3 buffs are visited as 2, 1, 0 and one appended at
  // 3 waits for the next frame.
  for (std::size_t i = buffs_.size(); i-- > 0;) {
    // Refers to the buff itself and not to the vector's slot, so it survives a reallocation.
    BaseBuff& buff = *buffs_[i];
    if (buff.hasEnded_) continue;
    buff.Update();
    if (buff.NeedDestroy()) end(buff);
  }
}

// Erases nothing, so callers hold a Walk that does it afterwards.
void BuffManager::end(BaseBuff& buff) {
  if (buff.hasEnded_) return;
  buff.hasEnded_ = true;  // set first, because OnDestroy() may try to end the buff again
  buff.OnDestroy();
}

void BuffManager::Clear() {
  const Walk walk(*this);
  // The size is read anew each round, so a buff that OnClear() adds gets its own OnClear() too.
  for (std::size_t i = 0; i < buffs_.size(); ++i)
    if (!buffs_[i]->hasEnded_) buffs_[i]->OnClear();
}

// Inside a callback, buffs_ stays filled until the outermost Walk ends, and the marks make running
// loops skip its buffs. The other two lists are emptied at once.
void BuffManager::Reset() {
  const Walk walk(*this);
  for (const auto& buff : buffs_) buff->hasEnded_ = true;
  cores_.clear();
  listeners_.clear();
}

// A buff that is added during this call is passed over, because it plays its effects already.
void BuffManager::endAttacks() {
  const Walk walk(*this);
  for (std::size_t i = 0, count = buffs_.size(); i < count; ++i) {
    BaseBuff& buff = *buffs_[i];
    if (buff.hasEnded_) continue;
    buff.playPermanentVfx();
    buff.endAttacks();
  }
}

// The count is lowered after each removal and compared with 0. A number of 2 goes to 1, then 0,
// and stops; a number of 0 goes to -1, -2 and on, so the whole list is searched. The predicate
// runs once for each buff that hasn't ended, so it may have side effects.
template <class Matches>
void BuffManager::removeNewest(int number, Matches matches) {
  const Walk walk(*this);
  for (std::size_t i = buffs_.size(); i-- > 0;) {
    BaseBuff& buff = *buffs_[i];
    if (buff.hasEnded_ || !matches(buff)) continue;
    end(buff);
    if (--number == 0) return;
  }
}

void BuffManager::RemoveBuff(int buffId, int number) {
  removeNewest(number, [=](const BaseBuff& buff) { return buff.res->id == buffId; });
}

void BuffManager::RemoveBuffByTag(int tag, int number) {
  removeNewest(number, [=](const BaseBuff& buff) { return static_cast<int>(buff.res->tag) == tag; });
}

void BuffManager::removeBuffByUid(int uid) {
  removeNewest(1, [=](const BaseBuff& buff) { return buff.Uid == uid; });
}

void BuffManager::RemoveBuffStack(int buffId, int stacks) {
  // The predicate itself takes the stacks off, and a number of 0 makes it reach each buff with the
  // id. Those that still don't need destroying are kept.
  removeNewest(0, [=](BaseBuff& buff) {
    if (buff.res->id != buffId) return false;
    buff.Destack(stacks);
    return buff.NeedDestroy();
  });
}

// --- queries ---

BaseBuff* BuffManager::FindBuff(int buffId) const {
  for (const auto& buff : buffs_)
    if (buff->res->id == buffId && !buff->hasEnded_) return buff.get();
  return nullptr;
}

std::vector<int> BuffManager::GetBuffsIds() const {
  std::vector<int> ids;
  for (auto buff = buffs_.rbegin(); buff != buffs_.rend(); ++buff)
    if (!(*buff)->hasEnded_) ids.push_back((*buff)->res->id);
  return ids;
}

const BaseBuff* BuffManager::firstOf(ResBuffType type) const {
  const auto matches = [=](const auto& buff) { return buff->res->type == type && !buff->hasEnded_; };
  const auto found = std::ranges::find_if(buffs_, matches);
  return found == buffs_.end() ? nullptr : found->get();
}

int BuffManager::GetWoundStack() const {
  const BaseBuff* wound = firstOf(ResBuffType::Wound);
  // Counts the oldest wound alone; further ones are not added up.
  return wound ? wound->Stack : 0;
}

bool BuffManager::isParasitized() const { return firstOf(ResBuffType::Parasitic) != nullptr; }

// --- cores ---

BaseCoreBuff* BuffManager::GetCoreBuff(CoreBuffType type) const {
  const auto found = std::ranges::find(cores_, type, [](const auto& core) { return core->CoreType; });
  return found == cores_.end() ? nullptr : found->get();
}

// The index drops only at cores that aren't BaseAppended. With an appended core followed by two
// others, index 1 skips the first, drops to 0 at the second and returns the third. A negative
// index returns null.
std::shared_ptr<BaseCoreBuff> BuffManager::GetCoreBuffByIndex(int index) const {
  for (const auto& core : cores_)
    if (!core->BaseAppended && index-- == 0) return core;
  return nullptr;
}

// Without such a core the change is dropped, not kept for a core that comes later.
void BuffManager::ApplyCoreBuffChange(CoreBuffType type, int source, Slot slot, float value) {
  if (BaseCoreBuff* core = GetCoreBuff(type)) core->ApplyArgumentsChange(source, slot, value);
}

void BuffManager::UnapplyCoreBuffChange(CoreBuffType type, int source, Slot slot) {
  if (BaseCoreBuff* core = GetCoreBuff(type)) core->RemoveArgumentsChange(source, slot);
}

bool BuffManager::isOnHuge() const {
  const BaseCoreBuff* core = GetCoreBuff(CoreBuffType::Earth);
  return core && core->OnHuge();
}

int BuffManager::projectSwordBlastNums() const {
  const BaseCoreBuff* core = GetCoreBuff(CoreBuffType::Sword);
  return core ? core->GetNum() : 0;
}

// A buff that is added during this call is not notified of this event.
template <class... Parameters, class... Args>
void BuffManager::notify(void (OwnerListener::*hook)(Parameters...), Args... args) {
  const Walk walk(*this);
  const std::size_t count = listeners_.size();
  // The second bound is needed because a hook may call Reset(), which empties the list.
  for (std::size_t i = 0; i < count && i < listeners_.size(); ++i) {
    // A copy, because a hook may add a listener and move the vector's storage. It also keeps an
    // ended core alive if Reset() drops the other owners.
    const Listener each = listeners_[i];
    if (each.isCore || !each.buff->hasEnded_) (each.listener->*hook)(args...);
  }
}

void BuffManager::OnNormalAttack(int number) { notify(&OwnerListener::OnNormalAttack, number); }
void BuffManager::OnSpecialAttack() { notify(&OwnerListener::OnSpecialAttack); }
void BuffManager::OnRollingAction() { notify(&OwnerListener::OnRollingAction); }
void BuffManager::OnNormalAttackEnd(int number) { notify(&OwnerListener::OnNormalAttackEnd, number); }
void BuffManager::OnSpecialAttackEnd() { notify(&OwnerListener::OnSpecialAttackEnd); }
void BuffManager::OnRollingActionEnd() { notify(&OwnerListener::OnRollingActionEnd); }
void BuffManager::OnKillingActor(BaseEntity& actor) { notify(&OwnerListener::OnKillingActor, &actor); }

void BuffManager::OnNormalAttackHit(int number, BaseEntity* target, const SkillEffectExpansionStruct& ext) {
  // The count must not include this hit yet: 0 means the first hit, 1 or more a later one.
  notify(&OwnerListener::OnNormalAttackHit, number, target, ext.SingleActionHitNum == 0);
}
void BuffManager::OnSpecialAttackHit(BaseEntity* target, const SkillEffectExpansionStruct& ext) {
  notify(&OwnerListener::OnSpecialAttackHit, target, ext.SingleActionHitNum == 0);
}
void BuffManager::OnRollingActionHit(BaseEntity* target, const SkillEffectExpansionStruct& ext) {
  notify(&OwnerListener::OnRollingActionHit, target, ext.SingleActionHitNum == 0);
}
void BuffManager::OnFlyingObjectDeath() { notify(&OwnerListener::OnFlyingObjectDeath); }
void BuffManager::OnFlyingObjectHit(BaseEntity* target, const SkillEffectExpansionStruct& ext) {
  notify(&OwnerListener::OnFlyingObjectHit, target, ext.SingleActionHitNum == 0);
}

}  // namespace game
