/*
 * Runs a buff's listed skill effects on its owner when its trigger is met, and declares the
 * arguments that these buffs read from their rows. OnCreate caches the source's data, updates
 * refresh the source's position while it exists, and ExecuteEffects hands both to runEffects. The
 * subclasses decide when: they set the next time or stack count in OnApply and compare it in
 * UpdateBuff, or act in OnDestroy. RecycleBuff runs one effect built from the run's radius instead
 * of a list, and SubjectEndTriggerBuff stays outside this path, as it derives from BaseBuff
 * directly.
 */
#include "skills/buffs/trigger_buffs.h"

#include <fmt/format.h>

#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_manager.h"
#include "entities/skill_effect.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/timer.h"

namespace game {
namespace {

// The minimum keeps the interval above zero, so each catch-up trigger in
// IntervalTriggerBuff::UpdateBuff moves the next one forward.
constexpr engine::FieldRule intervalRule{.min = 0.001, .required = true};
constexpr const char* intervalHelp = "seconds between two triggers";
constexpr const char* immediateHelp = "it also triggers when it is applied";
constexpr engine::FieldRule effectRule{.required = true, .refersTo = "ResSkillEffect"};
constexpr const char* effectsHelp = "the skill effects that run";

}  // namespace

const engine::Fields& IntervalTriggerArguments::fields() {
  using A = IntervalTriggerArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"interval", &A::interval, intervalHelp, intervalRule},
      {"isImmediate", &A::isImmediate, immediateHelp, requiredArgument},
      {"effects", &A::effects, effectsHelp, effectRule},
  });
  return list;
}

// IntervalTriggerBuff also reads a RecycleBuff's row, as IntervalTriggerArguments, so interval and
// isImmediate have to stay alike in both structs.
const engine::Fields& RecycleArguments::fields() {
  using A = RecycleArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"interval", &A::interval, intervalHelp, intervalRule},
      {"isImmediate", &A::isImmediate, immediateHelp, requiredArgument},
      {"radius", &A::radius, "how much further the hero calls drops, for the rest of the run", requiredArgument},
  });
  return list;
}

const engine::Fields& StackTriggerArguments::fields() {
  using A = StackTriggerArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"watchedBuff", &A::watchedBuff, "whose stacks are counted", {.required = true, .refersTo = "ResBuff"}},
      {"endsThen", &A::endsThen, "it ends after triggering", requiredArgument},
      {"stacks", &A::stacks, "how many stacks trigger it", requiredArgument},
      {"effects", &A::effects, effectsHelp, effectRule},
  });
  return list;
}

const engine::Fields& EndTriggerArguments::fields() {
  using A = EndTriggerArguments;
  static const engine::Fields list = engine::Fields::of<A>({{"effects", &A::effects, effectsHelp, effectRule}});
  return list;
}

// --- TriggerBuff ---

// A buff's source is either its owner or an actor.
BaseEntity* TriggerBuff::source() const {
  if (SourceUid == Subject->Data->Uid) return Subject;
  return GameManager::Instance().ActorManager->GetActorByUid(SourceUid);
}

void TriggerBuff::OnCreate() {
  BaseBuff::OnCreate();
  // The data is taken once, here. Later updates refresh only the position, so the effects use the
  // source's values from the time of creation.
  if (const BaseActor* actor = GameManager::Instance().ActorManager->GetActorByUid(SourceUid))
    sourceData = actor->data.GetCacheSourceData(ResElementType::Physics);
  // The qualified name skips the subclasses' UpdateBuff, which compares with a next time or stack
  // count that only OnApply sets.
  TriggerBuff::UpdateBuff();
}

void TriggerBuff::UpdateBuff() {
  // Once the source is gone, the last known position stays.
  if (const BaseEntity* entity = source()) sourceData.lastPosition = entity->position();
}

void TriggerBuff::ExecuteEffects() { runEffects(source(), {.CacheData = sourceData}); }

void TriggerBuff::runEffects(BaseEntity* from, const SkillEffectExpansionStruct& ext) {
  BaseBuff::ExecuteEffects();
  const int times = res->effectByStacks ? Stack : 1;
  for (const int effect : effects()) SkillEffect::MultiEvent(from, Subject, effect, ext, times);
}

// --- IntervalTriggerBuff ---

Repeated<int> IntervalTriggerBuff::effects() const { return readArguments<Arguments>(res->args).effects; }

void IntervalTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  const auto args = readArguments<Arguments>(res->args);
  if (args.isImmediate) ExecuteEffects();
  // The first interval counts from now, with or without an immediate trigger: applied at 10 s with
  // an interval of 2 s, the buff is next due at 12 s.
  nextTriggerTick_ = Timer::Instance().elapsedTime() + args.interval;
}

// After a long frame, the buff catches up on the missed triggers, up to a limit.
void IntervalTriggerBuff::UpdateBuff() {
  TriggerBuff::UpdateBuff();
  constexpr int maxTriggersPerFrame = 32;
  const double now = Timer::Instance().elapsedTime();
  // With an interval of 0.01 s, a frame of 1 s makes about 100 triggers due: 32 run now, and the
  // rest stay due for the next updates. The effects may end this buff, hence the check before each
  // round.
  for (int i = 0; i < maxTriggersPerFrame && nextTriggerTick_ <= now && !hasEnded(); ++i) {
    ExecuteEffects();
    // Adding to the due time, not to `now`, keeps the rhythm independent of the frame length.
    nextTriggerTick_ += readArguments<Arguments>(res->args).interval;
  }
}

// --- RecycleBuff ---

void RecycleBuff::OnCreate() {
  IntervalTriggerBuff::OnCreate();
  GameManager::Instance().Misc->Common.ApplyArgumentsChange(Uid, &CommonSlots::RecycleRadius,
                                                            readArguments<Arguments>(res->args).radius);
  recycleSE_.type = ResEffectType::RecycleFallingObj;
}

// The argument is a text, so it is rebuilt only when the radius has changed.
void RecycleBuff::ExecuteEffects() {
  // This is the run's total, so it includes what other sources have added to it.
  const float radius = GameManager::Instance().Misc->Common.RecycleRadius();
  // radius_ is empty at first, so the first call always builds the text.
  if (std::exchange(radius_, radius) != radius) recycleSE_.args = RowArguments{fmt::format("{}", radius)};
  SkillEffect::Event(Subject, nullptr, recycleSE_);
}

// --- StackTriggerBuff ---

Repeated<int> StackTriggerBuff::effects() const { return readArguments<Arguments>(res->args).effects; }

void StackTriggerBuff::OnApply() {
  BaseBuff::OnApply();
  nextTriggerStack_ = readArguments<Arguments>(res->args).stacks;
}

void StackTriggerBuff::UpdateBuff() {
  TriggerBuff::UpdateBuff();
  const auto args = readArguments<Arguments>(res->args);
  const BaseBuff* watched = manager->FindBuff(args.watchedBuff);
  // Only an exact match triggers: a count that goes from 2 to 4 between two updates passes a
  // threshold of 3 unnoticed.
  if (!watched || watched->Stack != nextTriggerStack_) return;
  // The effects may remove the watched buff, but the BuffManager keeps it in memory until its update ends.
  ExecuteEffects();
  // The count is read after the effects have run, so their changes to it matter. With 3 as the
  // argument and a trigger at 3 stacks, the next one is at 6, or at 3 again if the effects took
  // the count to 0.
  nextTriggerStack_ = watched->Stack + args.stacks;
  if (args.endsThen) isEnding = true;
}

// --- EndTriggerBuff and SubjectEndTriggerBuff ---

Repeated<int> EndTriggerBuff::effects() const { return readArguments<Arguments>(res->args).effects; }

// ExecuteEffects still reads Subject and res, so BaseBuff::OnDestroy has to leave both usable.
void EndTriggerBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  ExecuteEffects();
}

void SubjectEndTriggerBuff::UpdateBuff() {
  if (!Subject->IsDead()) return;
  ExecuteEffects();
  isEnding = true;
}

}  // namespace game
