#include <gmock/gmock.h>

#include "world/triggers/condition_struct.h"
#include "world/triggers/game_trigger_condition_and_or.h"
#include "world/triggers/trigger_kinds.h"

namespace game {
namespace {

// Returns the expression's value for all states of three conditions. Condition 0 changes fastest.
std::string truthTable(const GameTriggerConditionAndOr& expression) {
  TriggerKinds kinds;
  addConditions(kinds);
  const std::string any = "Any";
  TriggerParams params({&any, 1});
  ConditionData reached(kinds.conditions.Create(ConditionType::InteractiveSuccess, params)), idle(nullptr);
  reached.trigger(ConditionInteractiveSuccessData{{}, InteractedSuccessfullyType::Any});
  reached.TransformReach();

  std::string table;
  for (int state = 0; state < 8; ++state) {
    const auto latch = [&](int bit) { return state & bit ? &reached : &idle; };
    const ConditionData* const conditions[] = {latch(1), latch(2), latch(4)};
    table += expression.IsReach(conditions) ? '1' : '0';
  }
  return table;
}

TEST(TriggerExpression, GroupsFromTheLeftInBracketsAndFromTheRightOutside) {
  constexpr std::string_view never = "00000000", first = "01010101", malformed = "表达式有误";
  constexpr struct {
    std::string_view text, table, fault = {};
  } cases[] = {
      {"0", first},
      {"0 and 1 or 2", "00010101"},
      {"0 and(1 or 2)", "00010101"},
      {"(0 and 1 or 2)", "00011111"},
      {"(0 or 1) and 2", "00000111"},
      {"(0 and 1))", "00010001"},
      {"((0 and 1)", "00010001"},
      {")((0", first},
      {"  +0\t  or   \t2 ", "01011111"},
      {"", never, "条件表达式为空，请添加"},
      {"  ", never, malformed},
      {"()", never, malformed},
      {"0 or (0 1)", never, malformed},
      {"0 and", never, malformed},
      {"0 1", never, malformed},
      {"0 AND 1", never, "输入有误：AND"},
      {"0 or (1 xor 2)", first, "输入有误：xor"},
      {"0 or a", first, "输入有误：a"},
      {"0 or 3", first, "输入有误：3"},
      {"-1 or 0", first, "输入有误：-1"},
  };
  for (const auto& [text, table, fault] : cases) {
    const GameTriggerConditionAndOr expression(text, 3);
    EXPECT_EQ(truthTable(expression), table) << text;
    EXPECT_EQ(expression.faults().empty() ? "" : expression.faults().front(), fault) << text;
  }
}

}  // namespace
}  // namespace game
