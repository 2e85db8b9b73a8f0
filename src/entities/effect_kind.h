// Makes the kinds of skill effects from their handlers. A handler that takes a struct of arguments gets it filled
// from the effect's row, and that struct also lists what such a row must have (see framework/tables/arguments.h):
//
//   void summon(const EffectCall& call, const SummonArguments& args);
//   handlers.add({{ResEffectType::Summon, effectKind(summon)}});
#pragma once

#include <utility>

#include "entities/skill_effect.h"
#include "framework/tables/arguments.h"

namespace game {

// Only SkillEffect::Event() runs it, unless one of the functions below is applied to it.
inline SkillEffectKind effectKind(SkillEffectKind::Run run) { return {.event = std::move(run)}; }
template <class Arguments>
SkillEffectKind effectKind(void (*run)(const EffectCall&, const Arguments&)) {
  return {.arguments = &engine::recordType<Arguments>,
          .event = [run](const EffectCall& call) { run(call, readArguments<Arguments>(call.effect.args)); }};
}

// MultiEvent() also runs it, once: `times` scales what it does.
inline SkillEffectKind scaled(SkillEffectKind kind) {
  kind.multiEvent = kind.event;
  return kind;
}
// MultiEvent() also runs it, so many times.
inline SkillEffectKind repeated(SkillEffectKind kind) {
  kind.multiEvent = [run = kind.event](const EffectCall& call) {
    for (int i = 0; i < call.times; ++i) run(call);
  };
  return kind;
}
// Only MultiEvent() runs it.
inline SkillEffectKind onlyMulti(SkillEffectKind kind) {
  kind.multiEvent = std::exchange(kind.event, {});
  return kind;
}

}  // namespace game
