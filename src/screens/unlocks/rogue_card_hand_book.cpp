#include "screens/unlocks/rogue_card_hand_book.h"

#include <algorithm>
#include <limits>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "profile/player.h"
#include "progression/rogue_card_display.h"
#include "screens/cards/card_look.h"
#include "screens/growth/lock_text.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

bool isLocked(const ResRogueCard& card) {
  return GameManager::Instance().Player->maxStage() < card.chapterRequire;
}

bool isOnTab(const ResRogueCard& card, RogueCardHandSortType tab) {
  const bool isArtifact = card.quality == static_cast<int>(RogueCardQuality::Artifact);
  switch (tab) {
    case RogueCardHandSortType::Skill:
      return card.type == ResCardType::Build && !isArtifact;
    case RogueCardHandSortType::Common:
      return card.type == ResCardType::Common && !isArtifact;
    case RogueCardHandSortType::Artifact:
      return isArtifact;
    default:
      return true;
  }
}

// Rows move when the language changes, so the panel remembers ids.
const ResRogueCard& rowOf(int id) {
  return *ResourcesManager::Instance().SOLoader.GetSO<ResRogueCardSO>()->find(id);
}

// What an entry and the detail view have in common.
void showCard(const RogueCardDisplay& card, const BaseSlot& slot) {
  slot.texts[0]->setText(card.Name);
  showCardPicture(card, *slot.images[0].get());
  tintByElement(card, std::span(slot.images).subspan(1));
  showQualityFrame(*slot.sceneObjects[0].get(), static_cast<int>(card.Quality));
  showCardIcons(card, *slot.sceneObjects[2].get());
}

}  // namespace

void RogueCardHandBook::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
  for (std::size_t tab = 0; tab < btnList->children().size(); ++tab)
    btnList->children()[tab]->get<BaseButton>()->OnButtonUpEvent.addForever(
        [this, tab] { Sort(static_cast<RogueCardHandSortType>(tab)); });
}

void RogueCardHandBook::Init() {
  std::vector<const ResRogueCard*> cards;
  for (const ResRogueCard* card : ResourcesManager::Instance().GetResRogueCardGroupByGroup())
    if (card->type != ResCardType::Weapon && card->type != ResCardType::Supply) cards.push_back(card);
  std::ranges::stable_sort(cards, {}, [](const ResRogueCard* card) {
    return isLocked(*card) ? std::pair(1, card->chapterRequire) : std::pair(0, card->quality);
  });
  for (const ResRogueCard* card : cards) sortCards_.push_back(card->id);
}

void RogueCardHandBook::OnEnter() {
  if (sortCards_.empty()) Init();  // The panel may have been created before the profile was loaded.
  CardInfo->object().setActive(false);
  Sort(RogueCardHandSortType::All);
}

void RogueCardHandBook::Sort(RogueCardHandSortType type) {
  for (std::size_t tab = 0; tab < btnList->children().size(); ++tab)
    btnList->children()[tab]->get<BaseButton>()->setNowState(
        tab == static_cast<std::size_t>(type) ? ButtonStateType::Pressed : ButtonStateType::Normal);
  displayCards_.clear();
  std::ranges::copy_if(sortCards_, std::back_inserter(displayCards_),
                       [type](int id) { return isOnTab(rowOf(id), type); });
  RefreshPanel();
}

void RogueCardHandBook::RefreshPanel() {
  scrollRect->ToTop();
  for (std::size_t i = 0; i < displayCards_.size(); ++i) {
    const ResRogueCard& card = rowOf(displayCards_[i]);
    const BaseSlot& slot = entry(i);
    slot.object().setActive(true);
    showCard(RogueCardDisplay(RogueCard(0, card)), slot);
    auto& state = *slot.sceneObjects[1]->get<UIStateSlot>();
    state.setNowState(isLocked(card) ? ButtonStateType::Disabled : ButtonStateType::Normal);
    if (isLocked(card)) slot.texts[1]->setText(lockText(card.chapterRequire, redColor));
  }
  const auto entries = content->children();
  for (std::size_t i = displayCards_.size(); i < entries.size(); ++i) entries[i]->setActive(false);
}

// Entries are reused by their position.
const BaseSlot& RogueCardHandBook::entry(std::size_t index) {
  if (index < content->children().size()) return *content->children()[index]->get<BaseSlot>();
  const auto source = UIManager::Instance().templates().find("ui", handBookTemplate);
  const BaseSlot& slot = *source->copy(scene(), content.get()).get<BaseSlot>();
  slot.sceneObjects[1]->get<UIStateSlot>()->InitStateSlot();
  auto& button = *slot.sceneObjects[3]->get<BaseButton>();
  button.dragsOfATap = 3;
  button.OnButtonUpEvent.addForever([this, index] { ClickCard(index); });
  return slot;
}

void RogueCardHandBook::ClickCard(std::size_t index) const {
  const ResRogueCard& row = rowOf(displayCards_[index]);
  if (isLocked(row)) return;
  const RogueCardDisplay card(RogueCard(0, row));
  CardInfo->object().setActive(true);
  showCard(card, *CardInfo.get());
  CardInfo->texts[1]->setText(card.Name);
  CardInfo->texts[2]->setText(
      levelsOfGroup(card.Group, std::numeric_limits<int>::max(), &ResRogueCard::backpackDesc));
}

const engine::Fields& RogueCardHandBook::fields() {
  using P = RogueCardHandBook;
  static const engine::Fields list = engine::Fields::of<P>({
      {"handBookTemplate", &P::handBookTemplate, "the template of an entry, in the bundle \"ui\""},
      {"content", &P::content, "the parent of the entries"},
      {"scrollRect", &P::scrollRect, "scrolls the entries"},
      {"btnList", &P::btnList, "has the buttons of the tabs: all cards, skills, common cards, artifacts"},
      {"CardInfo", &P::CardInfo, "the detail view"},
      {"redColor", &P::redColor, "the colour of the chapter that unlocks a card"},
  });
  return list;
}

}  // namespace game
