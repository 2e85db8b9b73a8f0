// The window beside a card that explains its keywords. It has one entry for each of the first keywords.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Label;
struct Pointer;
}  // namespace engine

namespace game {

class RogueCardBox;
struct RogueCardDisplay;

class KeywordTips final : public engine::Component {
 public:
  std::vector<engine::ObjectRef> entries;
  std::vector<engine::Ref<engine::Label>> buffNameText, buffTipText;  // one for each entry
  engine::Ref<engine::Element> point;

  bool isAskedFor = false;  // The player has touched the keyword, so he is reading.

  // Explains those `keywords`, by their index in the card's text, that have an entry. The window opens at the
  // height of the touched line, or of the first line if `touch` is null.
  void ShowBuffTip(const RogueCardBox& box, const RogueCardDisplay& card, const std::vector<int>& keywords,
                   const engine::Pointer* touch);
  void hide();

  static const engine::Fields& fields();

 private:
  bool fill(std::size_t entry, const RogueCardDisplay& card);  // returns false if there is nothing to explain
  void place(const RogueCardBox& box, int character);  // at the height of that character of the description
};

}  // namespace game
