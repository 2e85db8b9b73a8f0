/*
 * Checks a trigger by building its conditions and actions with the same factories as the game,
 * without running them. The built objects are thrown away; what matters is the faults, doubts and
 * references that TriggerParams gathers on the way. The expression that joins the conditions is
 * tested separately, and countdowns are compared with the trigger that should start them.
 * Everything ends up in one list of findings under the path of the record.
 */
#include "world/triggers/trigger_check.h"

#include <fmt/format.h>

#include <algorithm>

#include "world/triggers/game_trigger_condition_and_or.h"
#include "world/triggers/trigger_kinds.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

// Reports what building a condition or an action has found.
void reportParams(const TriggerParams& params, std::string_view field, const TriggerAssets& assets,
                  engine::Findings& findings) {
  // After a fault the object was not built, so the fault is reported alone, without doubts or
  // references.
  if (!params.fault().empty()) return findings.add({}, field, params.fault());
  for (std::string& doubt : params.doubts()) findings.add({}, field, std::move(doubt));
  // Names of a kind that TriggerAssets holds are looked up here. The others are passed on to the
  // caller.
  for (const auto& [kind, name] : params.references())
    if (!TriggerAssets::holdsKind(kind))
      findings.addReference({}, field, kind, name);
    else if (!assets.has(kind, name))
      findings.add({}, field, fmt::format("there is no {} {}", kind, name));
}

// The two parameters must be read in this order, the name before the time.
struct Countdown {
  explicit Countdown(const ConditionInfo& info) {
    TriggerParams params(info.conditionParams);
    trigger = params.text();
    ms = params.integer();
  }
  std::string trigger;
  int ms;
};

// Only the first countdown condition of a trigger starts a timer, and that timer has the trigger's name.
void checkCountdown(const Countdown& awaited, std::string_view field, const TriggerAssets& assets,
                    engine::Findings& findings) {
  const auto starter = assets.triggers.find(awaited.trigger);
  if (starter == assets.triggers.end()) return;  // This has been reported with the other names.
  const std::vector<ConditionInfo>& conditions = starter->second.conList;
  const auto first = std::ranges::find(conditions, ConditionType::TriggerCountDown, &ConditionInfo::cType);
  // If the starter lists countdowns of 2000 and 3000 ms in that order, its timer runs 2000 ms, so
  // a condition that awaits 3000 ms from it is reported.
  if (first == conditions.end() || Countdown(*first).ms != awaited.ms)
    findings.add({}, field, fmt::format("{} starts no timer of {} ms", awaited.trigger, awaited.ms));
}

void checkCalculation(const GameTriggerSO& so, engine::Findings& findings) {
  constexpr std::string_view field = "conditionExpression";
  const std::string& text = so.conditionExpression;
  if (so.conList.empty()) findings.add({}, "conList", "is empty, so the trigger never fires");
  if (so.calType != ConditionCalculationType::AndOr) {
    // The other ways of calculation don't use the expression, so its syntax is not tested for
    // them.
    if (!text.empty()) findings.add({}, field, "is ignored unless calType is AndOr");
    return;
  }
  // The text is compared with its copy after the removal of unpaired brackets, so a difference
  // means that something was removed.
  if (DeleteInvalidBrackets(text) != text) findings.add({}, field, "has a bracket without a partner");
  // Positions count from 0: with three conditions, 0, 1 and 2 are valid and 3 is a fault.
  if (const GameTriggerConditionAndOr expression(text, so.conList.size()); !expression.faults().empty())
    findings.add({}, field,
                 fmt::format(R"("{}" must join positions below {} with "and" and "or")", text, so.conList.size()));
}

}  // namespace

engine::Findings checkTrigger(const GameTriggerSO& so, const TriggerAssets& assets, const TriggerKinds& kinds) {
  engine::Findings findings(fmt::format("{}/{}.json", GameTriggerSO::folder, so.name));
  findings.keepsReferences = true;
  checkCalculation(so, findings);
  for (std::size_t i = 0; i < so.conList.size(); ++i) {
    const ConditionInfo& info = so.conList[i];
    const std::string field = fmt::format("conList[{}]", i);
    TriggerParams params(info.conditionParams);
    // Create() returns null for parameters that don't fit, so Countdown reads only those that do.
    // It parses the record afresh, because `params` has already been read to build the condition.
    if (kinds.conditions.Create(info.cType, params) && info.cType == ConditionType::TriggerCountDown)
      checkCountdown(Countdown(info), field, assets, findings);
    reportParams(params, field, assets, findings);
  }
  for (std::size_t i = 0; i < so.thingsTriggered.size(); ++i) {
    TriggerParams params(so.thingsTriggered[i].thingParams);
    kinds.things.Create(so.thingsTriggered[i].thType, params);
    reportParams(params, fmt::format("thingsTriggered[{}]", i), assets, findings);
  }
  return findings;
}

}  // namespace game
