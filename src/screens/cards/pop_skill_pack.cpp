/*
 * Rebuilds a sorted list of the held cards whenever the panel is entered, and floats one tip over
 * it. RefreshSkill reduces the game's own card list to one card per group, then sorts a copy and
 * has addEntry build one slot from a template for each card. An entry's button leads to openTip,
 * which remembers that button so that closeTip can release it. A refresh, the start of a drag, the
 * close button and the opening of another tip all go through closeTip, so at most one entry stays
 * marked as pressed.
 */
#include "screens/cards/pop_skill_pack.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/image.h"
#include "engine/core/number_text.h"
#include "engine/input/input.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/game_manager.h"
#include "presentation/audio_manager.h"
#include "progression/rogue_manager.h"
#include "screens/cards/card_look.h"
#include "screens/cards/tip_place.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

// Returns null if the template is missing or has no BaseSlot.
const BaseSlot* copySlot(std::string_view name, engine::Object& parent) {
  const auto found = UIManager::Instance().templates().find("ui", name);
  return found ? found->copy(parent.scene(), &parent).get<BaseSlot>() : nullptr;
}

// The loop relies on destroy() taking the child out of its parent's list at once; with a deferred
// removal it would never end.
void destroyChildren(const engine::Object& parent) {
  while (!parent.children().empty()) parent.children().back()->destroy();
}

}  // namespace

void PopSkillPack::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { RefreshSkill(); });
  CloseBuffTipButton->OnButtonUpEvent.addForever([this] { closeTip(); });
  scrollRect->OnBeginDragEvent.addForever([this](const engine::Pointer&) { closeTip(); });
}

void PopSkillPack::frame() {
  constexpr int buttonB = 1;
  UIManager& ui = UIManager::Instance();
  const bool closes = ui.input().pressed(engine::Key::Escape) || ui.input().buttonPressed(buttonB);
  if (closes && ui.UIisEnabled(PanelType::PopSkillPack)) ui.CloseUI(PanelType::PopSkillPack);
}

// --- the list

void PopSkillPack::RefreshSkill() {
  AudioManager::Instance().StopAllSfx();
  closeTip();
  // The tip was closed first because the button it marks belongs to one of the entries destroyed
  // here. The list has to be emptied, since addEntry only appends.
  destroyChildren(*slotlist.get());
  scrollRect->ToTop();

  // A reference, so the reduction below changes the RogueManager's own list. The sorting works on
  // a copy and leaves that list's order alone.
  std::vector<RogueCardDisplay>& held = GameManager::Instance().RogueManager->CurrentCardsDisplay;
  keepOnePerGroup(held);
  noSkillTip->object().setActive(held.empty());
  std::vector<RogueCardDisplay> sorted = held;
  SortList(sorted);
  for (const RogueCardDisplay& card : sorted) addEntry(card);
}

// A replacement takes the place of the earlier card, so groups stay in the order in which they
// first appear. With equal Rank and the levels 1, 3, 2 in one group, 3 replaces 1 and 2 is
// dropped.
void PopSkillPack::keepOnePerGroup(std::vector<RogueCardDisplay>& cards) {
  std::vector<RogueCardDisplay> kept;
  for (RogueCardDisplay& card : cards) {
    const auto earlier = std::ranges::find(kept, card.Group, &RogueCardDisplay::Group);
    if (earlier == kept.end())
      kept.push_back(std::move(card));
    else if (earlier->Rank < card.Rank || earlier->CurrentLevel < card.CurrentLevel)
      *earlier = std::move(card);
  }
  cards = std::move(kept);
}

void PopSkillPack::SortList(std::vector<RogueCardDisplay>& cards) {
  // The quality is negated to sort it downwards while the id still sorts upwards: quality 4 gives
  // -4, which comes before -3, and two cards of quality 4 are ordered by Id.
  std::ranges::sort(
      cards, {}, [](const RogueCardDisplay& card) { return std::pair(-static_cast<int>(card.Quality), card.Id); });
}

void PopSkillPack::addEntry(const RogueCardDisplay& card) {
  const BaseSlot* entry = copySlot(skillTemplate, *slotlist.get());
  if (!entry) return;
  entry->texts[0]->setText(engine::toText(card.CurrentLevel));
  entry->texts[1]->setText(card.Name);
  showCardPicture(card, *entry->images[0].get());
  entry->images[1]->object().get<BaseImage>()->SetColor(static_cast<int>(card.Quality));
  // The first two images are the picture and the badge, so the tints start at index 2. The
  // template needs at least those two, and may have no more.
  tintByElement(card, std::span(entry->images).subspan(2));
  showQualityFrame(*entry->sceneObjects[0].get(), static_cast<int>(card.Quality));
  RefreshCardBuff(card, *entry);

  BaseButton& button = *entry->buttons[0].get();
  button.dragsOfATap = 2;
  // The card is captured by value because the sorted list it comes from is gone once RefreshSkill
  // returns. The button can be captured by reference, as the listener belongs to that same button.
  button.OnButtonUpEvent.addForever([this, card, &button] { openTip(card, button); });
}

void PopSkillPack::RefreshCardBuff(const RogueCardDisplay& card, const BaseSlot& entry) const {
  engine::Object& row = *entry.sceneObjects[1].get();
  // Clears the row first, so that icons already in it don't mix with those of this card.
  destroyChildren(row);
  for (const std::string_view icon : cardIcons(card))
    if (const BaseSlot* slot = icon.empty() ? nullptr : copySlot(buffTemplate, row))
      slot->images[0]->setSprite(icon);
}

// --- the tip

void PopSkillPack::openTip(const RogueCardDisplay& card, BaseButton& button) {
  // Releases the button of an earlier tip before rayButton_ is overwritten; otherwise that button
  // would stay Pressed.
  closeTip();
  buffTipName->label().setText(card.Name);
  buffTipText->label().setText(levelsOfGroup(card.Group, card.CurrentLevel, &ResRogueCard::backpackDesc));
  BuffTipWindow->setActive(true);
  rayButton_ = &button;
  button.setNowState(ButtonStateType::Pressed);
  placeTip(*BuffTipWindow.get(), *slotlist->parent(), button.pointerData().position, object());
}

// Can be called with no tip open: rayButton_ is then empty and only the window is hidden again.
// The exchange empties it, so a button is released once for each tip.
void PopSkillPack::closeTip() {
  BuffTipWindow->setActive(false);
  if (const auto button = std::exchange(rayButton_, {})) button->setNowState(ButtonStateType::Normal);
}

const engine::Fields& PopSkillPack::fields() {
  using P = PopSkillPack;
  static const engine::Fields list = engine::Fields::of<P>({
      {"skillTemplate", &P::skillTemplate, "the template of an entry, in the bundle \"ui\""},
      {"buffTemplate", &P::buffTemplate, "the template of an entry's icon, in the bundle \"ui\""},
      {"slotlist", &P::slotlist, "the parent of the entries"},
      {"scrollRect", &P::scrollRect, "scrolls the entries"},
      {"noSkillTip", &P::noSkillTip, "shown if the player holds no card"},
      {"BuffTipWindow", &P::BuffTipWindow, "the tip that lists a card's levels"},
      {"buffTipName", &P::buffTipName, "its title"},
      {"buffTipText", &P::buffTipText, "its body"},
      {"CloseBuffTipButton", &P::CloseBuffTipButton, "closes the tip"},
  });
  return list;
}

}  // namespace game
