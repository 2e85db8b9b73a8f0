/*
 * Fills an icon slot and empties it in two stages: CloseBuff() notes the buff and its bar and
 * starts the exit clip, and CloseBuffSlot() later does the removal, which ShowBuff() can still
 * call off by clearing masterBar_.
 */
#include "hud/hp_buff_slot.h"

#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "ui/widgets/base_animation.h"
#include "ui/widgets/base_slot.h"

namespace game {

void HPBuffSlot::ShowBuff(std::string_view sprite, int stacks) {
  // With masterBar_ null, a late CloseBuffSlot() returns early and the buff's ID stays in the bar.
  const bool isClosing = std::exchange(masterBar_, nullptr).get() != nullptr;
  object().setActive(true);
  const auto* clips = object().get<BaseAnimation>();
  if (clips && isClosing) clips->SampleAnimation();  // a reactivated slot resets its pose by itself
  const auto* slot = object().get<BaseSlot>();
  if (!slot) return;
  if (!slot->images.empty() && slot->images[0]) slot->images[0]->setSprite(sprite);
  if (slot->texts.empty() || !slot->texts[0]) return;
  slot->texts[0]->setText(engine::toText(stacks));
  slot->texts[0]->object().setActive(stacks > 1);  // a single stack shows no count
}

void HPBuffSlot::CloseBuff(int itsBuffID, BaseSlot& itsMasterBar) {
  buffID_ = itsBuffID;
  masterBar_ = &itsMasterBar;
  auto* clips = object().get<BaseAnimation>();
  if (!clips || !object().activeInHierarchy()) return CloseBuffSlot();
  clips->PlayAnimation("CoreBuffExit", false);
}

void HPBuffSlot::CloseBuffSlot() {
  const engine::Ref<BaseSlot> bar = std::exchange(masterBar_, nullptr);
  if (!bar) return;
  std::erase(bar->ints, buffID_);
  // Erasing shifts the later IDs forward, and moving this slot behind its siblings does the same
  // for their icons: of 7, 8, 9, closing 8 leaves 7, 9.
  object().setSiblingIndex(static_cast<int>(object().parent()->children().size()));
  object().setActive(false);
}

std::span<const engine::Operation> HPBuffSlot::operations() {
  static constexpr engine::Operation list[] = {{"CloseBuffSlot", engine::call<&HPBuffSlot::CloseBuffSlot>}};
  return list;
}

}  // namespace game
