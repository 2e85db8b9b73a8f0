#include "framework/tables/rows/ai_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"
#include "framework/tables/rows/ai_move_names.h"

namespace game {

const engine::Fields& ResAIGroup::fields() {
  using R = ResAIGroup;
  static constexpr engine::FieldRule move{.refersTo = "ResAIMove"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"AIActionExcuteInterval", &R::AIActionExcuteInterval, "seconds between two actions", {.min = 0}},
      {"AIActionIDList", &R::AIActionIDList, "the actions to choose from", {.refersTo = "ResAIAction"}},
      {"AIActionWeightList", &R::AIActionWeightList, "the weight of each action, as integers", {.min = 0}},
      {"NormalAIMoveIDList", &R::NormalAIMoveIDList, "the move rules of the normal move state", move},
      {"SpecialAIMoveIDList", &R::SpecialAIMoveIDList, "the move rules of the special move state", move},
  });
  return list;
}

const engine::Fields& ResAIAction::fields() {
  using R = ResAIAction;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"conditionDistanceParams", &R::conditionDistanceParams, "[min, max] distance to the hero, or empty"},
      {"conditionAngleParams", &R::conditionAngleParams, "[min, max] screen angle in degrees, or empty"},
      {"actionID", &R::actionID, "the action to perform", column::action},
  });
  return list;
}

const engine::Fields& ResAIMove::fields() {
  using R = ResAIMove;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"conditionDistanceParams", &R::conditionDistanceParams, "[min, max] distance to the hero"},
      {"moveTargetCamp", &R::moveTargetCamp, "the actor around which the destination is chosen"},
      {"mainDecision", &R::mainDecision, "how the direction to the destination is chosen"},
      {"mainDecisionArgs", &R::mainDecisionArgs, "[rotation, sector width] in degrees"},
      {"secondDecision", &R::secondDecision, "a further constraint on that direction"},
      {"secondDecisionArgs", &R::secondDecisionArgs, "[sector width] in degrees"},
      {"randomPointRadius", &R::randomPointRadius, "[min, max] radius of the destination", {.min = 0}},
      {"randomPointInterval", &R::randomPointInterval, "seconds until the AI chooses again", {.min = 0}},
  });
  return list;
}

}  // namespace game
