// The monster AI tables: groups of actions, the conditions for each action, and the move rules between actions.
#pragma once

#include <string_view>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

struct ResAIGroup {
  static constexpr std::string_view table = "ResAIGroup";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  float AIActionExcuteInterval = 0;
  std::vector<int> AIActionIDList;
  std::vector<float> AIActionWeightList;
  std::vector<int> NormalAIMoveIDList, SpecialAIMoveIDList;
};
using ResAIGroupSO = Table<ResAIGroup, &ResAIGroup::id>;

struct ResAIAction {
  static constexpr std::string_view table = "ResAIAction";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::vector<float> conditionDistanceParams, conditionAngleParams;
  int actionID = 0;
};
using ResAIActionSO = Table<ResAIAction, &ResAIAction::id>;

enum class ResAIMoveTargetType { Self = 0, Oppo = 1 };
enum class ResAIMovePointDecision { None = 0, LinkLine = 1, LinkLineSubX = 2 };

struct ResAIMove {
  static constexpr std::string_view table = "ResAIMove";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::vector<float> conditionDistanceParams;
  ResAIMoveTargetType moveTargetCamp = ResAIMoveTargetType::Self;
  ResAIMovePointDecision mainDecision = ResAIMovePointDecision::None;
  std::vector<float> mainDecisionArgs;
  ResAIMovePointDecision secondDecision = ResAIMovePointDecision::None;
  std::vector<float> secondDecisionArgs;
  std::vector<float> randomPointRadius;
  float randomPointInterval = 0;
};
using ResAIMoveSO = Table<ResAIMove, &ResAIMove::id>;

}  // namespace game
