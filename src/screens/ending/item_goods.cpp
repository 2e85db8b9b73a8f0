#include "screens/ending/item_goods.h"

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "presentation/audio_manager.h"
#include "screens/offers/reward_row.h"
#include "ui/widgets/base_animation.h"

namespace game {
void ItemGoods::Refresh(int id, int num, ItemGoods* next) {
  nextGood_ = next;
  SetIsActive(true);
  if (textCount) textCount->setText(engine::toText(num));
  constexpr int gold = 0, lastCurrency = 3;
  const int kind = id >= gold && id <= lastCurrency ? id : gold;
  if (imgIcon) imgIcon->setSprite(spriteOfReward(static_cast<std::size_t>(kind)));
}

void ItemGoods::SetIsActive(bool isActive) {
  object().setActive(isActive);
  if (auto* element = object().get<engine::Element>()) element->setAlpha(0);
}

void ItemGoods::GoodFallDown() {
  if (auto* animation = object().get<BaseAnimation>()) animation->PlayAnimation("Rewardfalldown", true);
}

void ItemGoods::NextGoodFallDown() {
  if (nextGood_) nextGood_->GoodFallDown();
}

void ItemGoods::playLandSound() { AudioManager::Instance().PlaySound(landSound); }

const engine::Fields& ItemGoods::fields() {
  static const engine::Fields list = engine::Fields::of<ItemGoods>({
      {"imgIcon", &ItemGoods::imgIcon, "the image of the currency"},
      {"textCount", &ItemGoods::textCount, "the label of the amount"},
      {"landSound", &ItemGoods::landSound, "the sound of PlayLandSound", {.refersTo = "ResAudio"}},
  });
  return list;
}

std::span<const engine::Operation> ItemGoods::operations() {
  static constexpr engine::Operation list[] = {
      {"NextGoodFallDown", engine::call<&ItemGoods::NextGoodFallDown>},
      {"PlayLandSound", engine::call<&ItemGoods::playLandSound>},
  };
  return list;
}

}  // namespace game
