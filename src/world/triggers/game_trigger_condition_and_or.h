// An expression over a trigger's conditions, which it names by position: "0 and (1 or 2)". Neither operator has
// precedence. Inside brackets the operators group from the left, and outside from the right, so "0 and 1 or 2" is
// "0 and (1 or 2)", but "(0 and 1 or 2)" is "(0 and 1) or 2".
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class ConditionData;

std::string DeleteInvalidBrackets(std::string_view text);  // removes the brackets that have no partner

class GameTriggerConditionAndOr {
 public:
  // A malformed expression never holds. An unknown operand or operator only makes its own part false.
  GameTriggerConditionAndOr(std::string_view expression, std::size_t conditionCount);

  const std::vector<std::string>& faults() const { return faults_; }

  // `conditions` has conditionCount entries. One that is null never holds.
  bool IsReach(std::span<const ConditionData* const> conditions) const {
    return root_ != none && isReach(root_, conditions);
  }

 private:
  static constexpr std::size_t none = static_cast<std::size_t>(-1);

  struct Node {
    std::string desc;  // "and", "or" or a position
    std::size_t leftNode = none, rightNode = none;
    std::size_t position = none;  // of a valid operand
  };

  std::size_t parse(std::string_view text);
  std::size_t groupFromLeft(std::span<const std::size_t> items);
  std::size_t groupFromRight(std::span<const std::size_t> items);
  std::size_t add(Node node);
  void resolve(std::size_t index, std::size_t conditionCount);
  bool isReach(std::size_t index, std::span<const ConditionData* const> conditions) const;

  std::vector<Node> nodes_;
  std::size_t root_ = none;
  std::vector<std::string> faults_;
};

}  // namespace game
