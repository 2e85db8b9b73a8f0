/*
 * Fills one card's face from a RogueCardDisplay and keeps that face under whichever button state
 * is entered. The quality picks the frames and the colours of the title and the badge, while the
 * card's Tag picks the colour of the element tints. Because the state slots share one content
 * object, show writes the texts and pictures once, and only the frames exist twice.
 */
#include "screens/cards/rogue_card_box.h"

#include "engine/core/number_text.h"
#include "engine/scene/ref_field.h"
#include "progression/rogue_card_display.h"
#include "screens/cards/card_look.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_text.h"
#include "ui/widgets/button_state_slot.h"

namespace game {

// The object must have a BaseButton, but either state slot may be missing. When the Pressed slot
// is entered, content becomes its child, and it goes back when Normal is entered. Each listener
// holds its own slot pointer, so the two don't interfere.
void RogueCardBox::created() {
  const BaseButton& button = *object().get<BaseButton>();
  for (const ButtonStateType state : {ButtonStateType::Normal, ButtonStateType::Pressed})
    if (ButtonStateSlot* slot = button.GetState(state))
      slot->OnEnterEvent.addForever([this, slot] { content->setParent(&slot->object()); });
}

void RogueCardBox::show(const RogueCardDisplay& card) {
  const int quality = static_cast<int>(card.Quality);
  SetBack(quality);
  TitleText->label().setText(card.Name);
  TitleText->SetColor(quality);
  LevelBack->SetColor(quality);
  LevelText->label().setText(engine::toText(card.CurrentLevel));
  RogueDesText->label().setText(linkedDescription(card));
  // Follows the new description, so that a box used for another card doesn't keep the scroll
  // position of the last one.
  ScrollRect->ToTop();
  showCardPicture(card, RogueIcon->image());
  // The Tag's number is used directly as the colour's index, so a new tag needs a colour in each
  // of these images.
  for (const engine::Ref<BaseImage>& tint : elementTints) tint->SetColor(static_cast<int>(card.Tag));
  RefreshCardBuff(card);
}

// Sets both lists, because a frame changed in only one of them would show another quality once the
// card is selected.
void RogueCardBox::SetBack(int quality) {
  showQualityFrame(*BackList.get(), quality);
  showQualityFrame(*SelectBackList.get(), quality);
}

void RogueCardBox::RefreshCardBuff(const RogueCardDisplay& card) { showCardIcons(card, *BuffList.get()); }

const engine::Fields& RogueCardBox::fields() {
  using B = RogueCardBox;
  static const engine::Fields list = engine::Fields::of<B>({
      {"content", &B::content, "the face, which is hidden until the card's entry shows it"},
      {"BackList", &B::BackList, "has one frame for each quality"},
      {"SelectBackList", &B::SelectBackList, "the same for the selected card"},
      {"TitleText", &B::TitleText, "the name, with one colour for each quality"},
      {"RogueDesText", &B::RogueDesText, "the description; it must receive pointer events"},
      {"ScrollRect", &B::ScrollRect, "scrolls the description"},
      {"RogueIcon", &B::RogueIcon, "the picture"},
      {"elementTints", &B::elementTints, "images with one colour for each ResCardTag"},
      {"LevelBack", &B::LevelBack, "the level's badge, with one colour for each quality"},
      {"LevelText", &B::LevelText, "the level"},
      {"BuffList", &B::BuffList, "has two BaseSlots, whose first images show the type and the element"},
      {"TipMaster", &B::TipMaster, "the keyword tips open beside it"},
      {"WorthTag", &B::WorthTag, "shown if the card is worth taking"},
      {"shade", &B::shade, "shown while another card is selected"},
  });
  return list;
}

}  // namespace game
