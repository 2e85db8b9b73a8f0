// What a command means to an actor. To the player that depends on what he did before: attacks follow each other
// in a combo of three, as the rows of ResNormalAttackCMDComboConfig say.
#include <algorithm>

#include "actors/actions/action_manager.h"
#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"

namespace game {
namespace {

constexpr int attacksInCombo = 3;

bool contains(const std::vector<int>& commands, int command) {
  return std::ranges::find(commands, command) != commands.end();
}

}  // namespace

ActionManager::Meaning ActionManager::meaningOf(CmdUnit& unit) const {
  const ActorInputModule& input = subject_.ActorInputModule;
  if (!subject_.data.IsPlayer) return {unit.StructData.ActionID, input.comboIndex()};
  const int index = comboIndexWith(unit);
  return {input.actionOf(unit.StructData.PresetCmdID, index), index};
}

// A command that no row knows begins the combo anew. A row applies after the action that its command has begun:
// while that runs and has accepted the new one, or for a moment afterwards.
int ActionManager::comboIndexWith(CmdUnit& unit) const {
  const auto* combos = ResourcesManager::Instance().GetResNormalAttackCMDComboConfigSO();
  const ActorAction* before = state_.currentAction;
  if (!combos || !before) return 0;

  const int index = subject_.ActorInputModule.comboIndex();
  const CommandID last = before->structData().PresetCmdID;
  const CommandID wanted = unit.StructData.PresetCmdID;
  const double sinceEndMS = Timer::Instance().elapsedTime() * 1000 - before->actionDeathTickMS();
  int next = 0;
  for (const ResNormalAttackCMDComboConfig* row : combos->rowsOf(static_cast<int>(last))) {
    if (!unit.IsContinueCmd && sinceEndMS > row->maxComboTimeMS) continue;
    if (!contains(row->addComboCmdIDs, static_cast<int>(wanted))) {
      if (contains(row->fixedComboCmdIDs, unit.StructData.FixedCmdID)) next = index;
    } else if (before->action().actionKind == ResActionKind::KindRoll) {
      next = GameConfig::ConstantAfterRollToAtkNo - 1;
      unit.IsContinueCmd = true;
    } else if (index + 1 < attacksInCombo) {
      next = index + 1;
    } else {
      next = last != CommandID::NormalAttack && wanted == CommandID::NormalAttack ? index : 0;
    }
  }
  return next;
}

}  // namespace game
