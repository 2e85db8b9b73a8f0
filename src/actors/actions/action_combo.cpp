// Resolves a command to an action. For the hero this depends on the previous action: attacks form a combo of
// three, as the rows of ResNormalAttackCMDComboConfig define.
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

ActionManager::ResolvedCommand ActionManager::resolveCommand(const CmdUnit& unit) const {
  const ActorInputModule& input = subject_.ActorInputModule;
  if (!subject_.data.IsPlayer) return {unit.StructData.ActionID, {input.comboIndex(), unit.IsContinueCmd}};
  const ComboLink link = linkToCombo(unit);
  return {input.actionOf(unit.StructData.PresetCmdID, link.index), link};
}

// A command that no row lists restarts the combo. A row applies to the action that its command started: while that
// action runs and has accepted the new command, or up to maxComboTimeMS after it has ended.
ActionManager::ComboLink ActionManager::linkToCombo(const CmdUnit& unit) const {
  ComboLink link{.isContinued = unit.IsContinueCmd};
  const auto* combos = ResourcesManager::Instance().GetResNormalAttackCMDComboConfigSO();
  const ActorAction* before = state_.currentAction;
  if (!combos || !before) return link;

  const int index = subject_.ActorInputModule.comboIndex();
  const CommandID last = before->structData().PresetCmdID;
  const CommandID wanted = unit.StructData.PresetCmdID;
  const double sinceEndMS = Timer::Instance().elapsedTime() * 1000 - before->actionDeathTickMS();
  for (const ResNormalAttackCMDComboConfig* row : combos->rowsOf(static_cast<int>(last))) {
    if (!link.isContinued && sinceEndMS > row->maxComboTimeMS) continue;
    if (!contains(row->addComboCmdIDs, static_cast<int>(wanted))) {
      if (contains(row->fixedComboCmdIDs, unit.StructData.FixedCmdID)) link.index = index;
    } else if (before->action().actionKind == ResActionKind::KindRoll) {
      link = {.index = GameConfig::ConstantAfterRollToAtkNo - 1, .isContinued = true};
    } else if (index + 1 < attacksInCombo) {
      link.index = index + 1;
    } else {
      link.index = last != CommandID::NormalAttack && wanted == CommandID::NormalAttack ? index : 0;
    }
  }
  return link;
}

}  // namespace game
