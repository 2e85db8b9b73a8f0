#include "framework/tables/rows/ai_tables.h"

#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResAIMoveTargetType> {
  static constexpr std::string_view names[] = {"Self", "Oppo"};
};
template <>
struct EnumNames<game::ResAIMovePointDecision> {
  static constexpr std::string_view names[] = {"None", "LinkLine", "LinkLineSubX"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResAIGroup::fields() {
  using R = ResAIGroup;
  static constexpr engine::FieldRule move{.refersTo = "ResAIMove"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"AIActionExcuteInterval", &R::AIActionExcuteInterval, "seconds between two actions", {.min = 0}},
      {"AIActionIDList", &R::AIActionIDList, "what it can do", {.refersTo = "ResAIAction"}},
      {"AIActionWeightList", &R::AIActionWeightList, "how often it does each, as whole numbers", {.min = 0}},
      {"NormalAIMoveIDList", &R::NormalAIMoveIDList, "how it moves", move},
      {"SpecialAIMoveIDList", &R::SpecialAIMoveIDList, "how it moves at special times", move},
  });
  return list;
}

const engine::Fields& ResAIAction::fields() {
  using R = ResAIAction;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"conditionDistanceParams", &R::conditionDistanceParams, "[nearest, farthest] to the player, or empty"},
      {"conditionAngleParams", &R::conditionAngleParams, "[least, most] degrees on the screen, or empty"},
      {"actionID", &R::actionID, "what it then does", column::action},
  });
  return list;
}

const engine::Fields& ResAIMove::fields() {
  using R = ResAIMove;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"conditionDistanceParams", &R::conditionDistanceParams, "[nearest, farthest] to the player"},
      {"moveTargetCamp", &R::moveTargetCamp, "around whom it looks for a place"},
      {"mainDecision", &R::mainDecision, "the direction in which it looks"},
      {"mainDecisionArgs", &R::mainDecisionArgs, "[turned by, width] in degrees"},
      {"secondDecision", &R::secondDecision, "a second thought about that direction"},
      {"secondDecisionArgs", &R::secondDecisionArgs, "[width] in degrees"},
      {"randomPointRadius", &R::randomPointRadius, "[nearest, farthest] place", {.min = 0}},
      {"randomPointInterval", &R::randomPointInterval, "seconds until it thinks again", {.min = 0}},
  });
  return list;
}

}  // namespace game
