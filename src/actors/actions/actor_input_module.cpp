#include "actors/actions/actor_input_module.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

constexpr double lifeTimeMS = 500;

double nowMS() { return Timer::Instance().elapsedTime() * 1000; }

const ResCMDMapper* mapperOf(const ResActor& actor) {
  if (actor.cmdMapperID == 0) return nullptr;
  return ResourcesManager::Instance().SOLoader.findRow<ResCMDMapperSO>(actor.cmdMapperID);
}

}  // namespace

ActorInputModule::ActorInputModule(BaseActor& subject)
    : subject_(subject), resCmdMapper_(mapperOf(subject.data.res)) {}

void ActorInputModule::SendActionCmdEvent(CommandID command, const CommandArgs& args) {
  if (IsCMDForbidden(command)) {
    if (args.isAuto) engine::logWarning("AutoRoll failed !!! ");
    return;
  }
  const ActorData& data = subject_.data;
  // A manual roll discards all queued commands.
  if (data.IsPlayer && command == CommandID::Roll && !args.isAuto) subject_.ActionManager.ClearCmdUnits();

  CommandStruct sent{.PresetCmdID = command, .UseType = args.type, .StickData = args.stick};
  if (data.res.cmdMapperID != 0)
    sent.FixedCmdID = fixedCmdIDOf(command, data.ResId);
  else
    sent.ActionID = command == CommandID::OnHurt ? data.res.hurtActionID : args.actionID;
  state_.cmdUnits.push_back({.StructData = sent, .uid = nextUid_++, .TickMS = nowMS(), .IsAutoCmd = args.isAuto});
  engine::logDebug("传入指令 actionID = [{}];", sent.ActionID);
}

bool ActorInputModule::IsCMDForbidden(CommandID command) const {
  switch (command) {
    case CommandID::Roll:
      return subject_.data.IsRollingFobidden();
    case CommandID::SpecialAttack:
      return subject_.data.IsSpecialAttackFobidden();
    case CommandID::NormalAttack:
      return subject_.data.IsNormalAttackFobidden();
    default:
      return false;
  }
}

int ActorInputModule::actionOf(CommandID command, int comboIndex) const {
  if (command == CommandID::OnHurt) return subject_.data.res.hurtActionID;
  if (!resCmdMapper_) return 0;
  const ResCMDMapper& mapper = *resCmdMapper_;
  if (command == CommandID::Roll) return mapper.rollActionID;
  if (command == CommandID::SpecialAttack) return mapper.speAtkActionID;
  if (comboIndex == 1) return mapper.atk2ActionID;
  return comboIndex == 2 ? mapper.atk3ActionID : mapper.atk1ActionID;
}

// --- the queue ---

void ActorInputModule::Update() {
  std::erase_if(state_.cmdUnits, [now = nowMS()](const CmdUnit& unit) { return now - unit.TickMS >= lifeTimeMS; });
}

CmdUnit* ActorInputModule::GetTheLastCmdUnit(float maxAgeMS) {
  if (state_.cmdUnits.empty()) return nullptr;
  CmdUnit& newest = state_.cmdUnits.back();
  return nowMS() - newest.TickMS <= maxAgeMS ? &newest : nullptr;
}

bool ActorInputModule::IsExistManualCmd() const {
  return std::ranges::any_of(state_.cmdUnits, [](const CmdUnit& unit) { return !unit.IsAutoCmd; });
}

void ActorInputModule::RemoveTheCmdUnit(int uid) {
  std::erase_if(state_.cmdUnits, [uid](const CmdUnit& unit) { return unit.uid == uid; });
}

void ActorInputModule::Reset() {
  state_.cmdUnits.clear();
  state_.comboIndex = 0;
}

}  // namespace game
