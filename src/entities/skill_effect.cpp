/*
 * Looks up the handler for an effect's type, checks the effect's arguments against the struct
 * which that type declares, and runs it. The functions that take an id fetch its row first, and
 * both paths end in SkillEffectHandlers::run(). A type must be added before one of its effects
 * runs. Effects started from inside a handler pass through run() again and share its depth
 * counter.
 */
#include "entities/skill_effect.h"

#include <cassert>

#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/arguments.h"

namespace game {

void SkillEffectHandlers::add(std::initializer_list<std::pair<const ResEffectType, SkillEffectKind>> kinds) {
  for (const auto& kind : kinds) {
    // The insertion stands outside the assert, so it also happens where asserts are compiled out.
    // There, a duplicate leaves the first registration in place.
    [[maybe_unused]] const bool isNew = of.insert(kind).second;
    assert(isNew && "an effect type is registered twice");
  }
}

void SkillEffectHandlers::run(SkillEffectKind::Run SkillEffectKind::*handler, const EffectCall& call) {
  const auto kind = of.find(call.effect.type);
  // A type that supports only Event() also ends here when it is run through MultiEvent(), because
  // that handler is empty.
  if (kind == of.end() || !(kind->second.*handler)) {
    engine::logError("SkillEffect.Event: Undefined Type [{}]. ", static_cast<int>(call.effect.type));
    return;
  }
  if (const engine::RecordType* arguments = kind->second.arguments)
    if (const std::string fault = faultOf(arguments->fields(), call.effect.args); !fault.empty())
      return engine::logError("SkillEffect.Event: ResSkillEffect {}: {}", call.effect.id, fault);
  // Drops the rest of an aborted chain without a log. Otherwise an effect that starts itself twice
  // would branch again after each return, for about 2^32 runs in all.
  if (isTooDeep_) return;
  // At this point 32 handlers are running, so the 33rd nested one is refused.
  if (depth_ == maxDepth) {
    isTooDeep_ = true;
    engine::logError("SkillEffect.Event: ResSkillEffect {} leads back to itself. ", call.effect.id);
    return;
  }
  ++depth_;
  (kind->second.*handler)(call);
  if (--depth_ == 0) isTooDeep_ = false;
}

namespace SkillEffect {
namespace {

const ResSkillEffect* rowOf(int effectID) {
  const ResSkillEffect* row = ResourcesManager::Instance().GetResSkillEffect(effectID);
  if (!row) engine::logError("SkillEffect.Event: Invalid ResSkillEffectID [{}]. ", effectID);
  return row;
}

}  // namespace

SkillEffectExpansionStruct GetSkillExt(ColliderId hurtCollider, int hitDirect) {
  SkillEffectExpansionStruct ext;
  ext.HurtActorCollider = hurtCollider;
  ext.HitDirect = hitDirect;
  return ext;
}

void Event(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext) {
  if (const ResSkillEffect* row = rowOf(effectID)) Event(source, target, *row, ext);
}

void Event(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
           const SkillEffectExpansionStruct& ext) {
  // The EffectCall is a temporary that refers to `effect` and `ext`, so a handler that defers work
  // must copy what it needs.
  SkillEffectHandlers::Instance().run(&SkillEffectKind::event, {source, target, effect, ext});
}

void Events(BaseEntity* source, BaseEntity* target, std::span<const int> effectIDs,
            const SkillEffectExpansionStruct& ext) {
  for (const int id : effectIDs) {
    const ResSkillEffect* row = rowOf(id);
    // Only a missing row ends the list. run() reports nothing back, so the effects after one with
    // an unknown type still run.
    if (!row) return;
    Event(source, target, *row, ext);
  }
}

void MultiEvent(BaseEntity* source, BaseEntity* target, int effectID, const SkillEffectExpansionStruct& ext,
                int times) {
  if (const ResSkillEffect* row = rowOf(effectID)) MultiEvent(source, target, *row, ext, times);
}

void MultiEvent(BaseEntity* source, BaseEntity* target, const ResSkillEffect& effect,
                const SkillEffectExpansionStruct& ext, int times) {
  SkillEffectHandlers::Instance().run(&SkillEffectKind::multiEvent, {source, target, effect, ext, times});
}

}  // namespace SkillEffect
}  // namespace game
