// The card pack: it lists the cards that the player holds in this run, one for each group. A tap on a card opens a
// tip with all levels of its group. Escape and the controller's B close the panel. Game time is stopped while it
// is visible (see stops_time.h).
#pragma once

#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;
class BaseScrollRect;
class BaseSlot;
class BaseText;
struct RogueCardDisplay;

class PopSkillPack final : public engine::Component {
 public:
  // The BaseSlot of an entry has:  texts         the level, the name
  //                                images        the picture, the level's badge, and any that the element tints
  //                                sceneObjects  the quality frames, the row of icons
  //                                buttons       the entry's button
  std::string skillTemplate;
  std::string buffTemplate;  // its BaseSlot's first image shows one icon

  engine::ObjectRef slotlist, BuffTipWindow;
  engine::Ref<BaseScrollRect> scrollRect;
  engine::Ref<BaseText> noSkillTip, buffTipName, buffTipText;
  engine::Ref<BaseButton> CloseBuffTipButton;

  // Keeps one card of each group: a later card replaces an earlier one if its Rank or its level is higher.
  static void keepOnePerGroup(std::vector<RogueCardDisplay>& cards);
  static void SortList(std::vector<RogueCardDisplay>& cards);  // the best quality first, then by id

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void RefreshSkill();
  void addEntry(const RogueCardDisplay& card);
  void RefreshCardBuff(const RogueCardDisplay& card, const BaseSlot& entry) const;
  void openTip(const RogueCardDisplay& card, BaseButton& button);
  void closeTip();

  engine::Ref<BaseButton> rayButton_;  // of the entry whose tip is open
};

}  // namespace game
