// The card handbook: it lists one card of every group, first those that the player can find in a run, and then the
// locked ones, with what unlocks them. A tap on a card shows all levels of its group.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseScrollRect;
class BaseSlot;

enum class RogueCardHandSortType { All = 0, Skill = 1, Common = 2, Artifact = 3 };

class RogueCardHandBook final : public engine::Component {
 public:
  // The BaseSlot of an entry has:  texts         the name, what unlocks the card
  //                                images        the picture, and any that the element tints
  //                                sceneObjects  the quality frames, a UIStateSlot that is Disabled for a
  //                                              locked card, the row of icons, the entry's button
  std::string handBookTemplate;  // in the bundle "ui"
  engine::ObjectRef content;     // the parent of the entries
  engine::Ref<BaseScrollRect> scrollRect;
  engine::ObjectRef btnList;  // has a BaseButton for each RogueCardHandSortType

  // Its BaseSlot has:  texts         the name, the name on the card, the levels
  //                    images        the picture, and any that the element tints
  //                    sceneObjects  the quality frames, unused, the row of icons
  engine::Ref<BaseSlot> CardInfo;

  engine::Color redColor{1, 0, 0, 1};  // of the chapter that unlocks a card

  void Sort(RogueCardHandSortType type);

  void created() override;
  static const engine::Fields& fields();

 private:
  void Init();
  void OnEnter();
  void RefreshPanel();
  const BaseSlot& entry(std::size_t index);
  void ClickCard(std::size_t index) const;

  std::vector<int> sortCards_;     // the ids of all listed cards, in order; it stays the same until the game ends
  std::vector<int> displayCards_;  // those of the current tab
};

}  // namespace game
