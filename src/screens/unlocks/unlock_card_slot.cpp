#include "screens/unlocks/unlock_card_slot.h"

#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "screens/cards/card_look.h"
#include "ui/widgets/base_slot.h"

namespace game {

engine::Element& UnlockCardSlot::element() const { return *object().get<engine::Element>(); }

void UnlockCardSlot::Init(const RogueCardDisplay& data, CardSlotFuncType type, float delay) {
  Reset();
  displayData_ = data;
  activeTime_ = delay;
  isActive_ = type == CardSlotFuncType::OnlyPopup;
  Renew();
  Show();
}

void UnlockCardSlot::Reset() {
  tick_ = activeTime_ = 0;
  isActive_ = false;
}

void UnlockCardSlot::Show() {
  if (!isActive_) element().setAlpha(0);
  displaySlot->texts[0]->setText(displayData_->Name);
  showCardPicture(*displayData_, *displaySlot->images[0].get());
  tintByElement(*displayData_, std::span(displaySlot->images).subspan(1));
  showQualityFrame(*BgGroup.get(), static_cast<int>(displayData_->Quality));
  showCardIcons(*displayData_, *BuffList.get());
  const bool hasElement = BuffList->children().back()->active();
  if (!hasElement) engine::logInfo("{}SpriteNull", nameOf(displayData_->Tag));
}

void UnlockCardSlot::ChangeScale(float scale) { element().setScale({scale, scale}); }

void UnlockCardSlot::frame() {
  if (isActive_) return;
  tick_ += scene().frameTime();
  if (tick_ < activeTime_) return;
  isActive_ = true;
  element().setAlpha(1);
  if (animationComp) animationComp->play("Appear");
}

const engine::Fields& UnlockCardSlot::fields() {
  using S = UnlockCardSlot;
  static const engine::Fields list = engine::Fields::of<S>({
      {"BgGroup", &S::BgGroup, "has a frame for each quality"},
      {"displaySlot", &S::displaySlot, "a BaseSlot with the name, the picture and the card's button"},
      {"BuffList", &S::BuffList, "has two BaseSlots, whose first images show the type and the element"},
      {"animationComp", &S::animationComp, "plays \"Appear\" when a card of the grid appears"},
      {"InitScale", &S::InitScale, "the scale at which the card rests"},
  });
  return list;
}

}  // namespace game
