/*
 * Turns the text of an expression into a tree and evaluates it against the latches. The
 * constructor drops unpaired brackets, lets parse() build the tree, and has resolve() read the
 * positions and collect faults. Nodes refer to each other by index into nodes_, so the vector may
 * grow meanwhile. After that, IsReach() only walks the finished tree.
 */
#include "world/triggers/game_trigger_condition_and_or.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "world/triggers/bare_number.h"
#include "world/triggers/condition_struct.h"

namespace game {

// For "0) and (1" the first bracket is skipped because none is open. The second is copied at
// position 6 and erased at the end, which leaves "0 and 1".
std::string DeleteInvalidBrackets(std::string_view text) {
  std::string kept;
  std::vector<std::size_t> open;  // positions in `kept`
  for (const char c : text) {
    if (c == '(') open.push_back(kept.size());
    if (c == ')') {
      if (open.empty()) continue;
      open.pop_back();
    }
    kept += c;
  }
  // Erases from the last position to the first, so the positions still to come stay correct.
  for (; !open.empty(); open.pop_back()) kept.erase(open.back(), 1);
  return kept;
}

GameTriggerConditionAndOr::GameTriggerConditionAndOr(std::string_view expression, std::size_t conditionCount) {
  if (expression.empty()) {
    faults_.emplace_back("条件表达式为空，请添加");
    return;
  }
  const std::string balanced = DeleteInvalidBrackets(expression);
  engine::logDebug("有效的括号表达式：{}", balanced);
  root_ = parse(balanced);
  if (root_ == none)
    faults_ = {"表达式有误", "表达式有问题，重新检查"};
  else
    resolve(root_, conditionCount);
}

// The brackets of `text` are balanced. Operands and operators alternate, so a valid group has an odd number of
// items.
std::size_t GameTriggerConditionAndOr::parse(std::string_view text) {
  std::vector<std::vector<std::size_t>> groups(1);  // the items of the top level and of each open bracket
  while (!text.empty()) {
    // A separator at the front gives 0, which max() raises to 1, so it becomes a token of its own
    // and the loop always advances. Without a separator the token is the whole rest.
    const std::string_view token = text.substr(0, std::max<std::size_t>(text.find_first_of(" ()"), 1));
    text.remove_prefix(token.size());
    if (token == "(") {
      groups.emplace_back();
    } else if (token == ")") {
      // An even count means empty brackets or a missing operand, as in "(0 and)", and it spoils
      // the whole expression. A valid group shrinks to one item of the group around it.
      if (groups.back().size() % 2 == 0) return none;
      const std::size_t group = groupFromLeft(groups.back());
      groups.pop_back();
      groups.back().push_back(group);
    } else if (token != " ") {
      groups.back().push_back(add({.desc = std::string(token)}));
    }
  }
  return groups.back().size() % 2 == 0 ? none : groupFromRight(groups.back());
}

std::size_t GameTriggerConditionAndOr::groupFromLeft(std::span<const std::size_t> items) {
  std::size_t tree = items.front();
  // The new node copies the operator's word before add() can reallocate nodes_.
  for (std::size_t i = 1; i < items.size(); i += 2) tree = add({nodes_[items[i]].desc, tree, items[i + 1]});
  return tree;
}

std::size_t GameTriggerConditionAndOr::groupFromRight(std::span<const std::size_t> items) {
  std::size_t tree = items.back();
  // The count is odd, so i starts even and lands exactly on 0. With five items it takes 4 and then
  // 2, and the unsigned index never wraps.
  for (std::size_t i = items.size() - 1; i > 0; i -= 2)
    tree = add({nodes_[items[i - 1]].desc, items[i - 2], tree});
  return tree;
}

std::size_t GameTriggerConditionAndOr::add(Node node) {
  nodes_.push_back(std::move(node));
  return nodes_.size() - 1;
}

// Reads the positions and finds unknown words here, once, so that evaluating has nothing to report.
void GameTriggerConditionAndOr::resolve(std::size_t index, std::size_t conditionCount) {
  Node& node = nodes_[index];
  if (node.leftNode != none) {
    resolve(node.leftNode, conditionCount);
    resolve(node.rightNode, conditionCount);
    if (node.desc == "and" || node.desc == "or") return;
  } else if (const auto position = engine::parseInt(bareNumber(node.desc));
             position && *position >= 0 && static_cast<std::size_t>(*position) < conditionCount) {
    node.position = static_cast<std::size_t>(*position);
    return;
  }
  // Reached by an unknown operator and by an operand that is no number or is out of range: with
  // two conditions, "2" ends here.
  faults_.push_back("输入有误：" + node.desc);
}

bool GameTriggerConditionAndOr::isReach(std::size_t index,
                                        std::span<const ConditionData* const> conditions) const {
  const Node& node = nodes_[index];
  if (node.leftNode == none)
    return node.position != none && conditions[node.position] && conditions[node.position]->getReach();
  const bool left = isReach(node.leftNode, conditions), right = isReach(node.rightNode, conditions);
  // An unknown operator gives false even if both sides hold, but the rest still counts: "0 or 1
  // xor 2" holds whenever condition 0 does.
  return node.desc == "and" ? left && right : node.desc == "or" && (left || right);
}

}  // namespace game
