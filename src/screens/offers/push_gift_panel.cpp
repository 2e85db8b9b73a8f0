/*
 * Picks one unfinished gift each time the panel is entered and hands it to the slot whose ID
 * equals the gift's StyleID. The slots are gathered once, at creation, from the direct children of
 * GiftList. From then on each refresh hides them all and lets the chosen slot show itself.
 */
#include "screens/offers/push_gift_panel.h"

#include <algorithm>
#include <ranges>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "screens/offers/push_gift_slot.h"
#include "ui/panels/base_ui.h"

namespace game {

void PushGiftPanel::created() {
  for (const engine::Object* child : GiftList->children())
    if (auto* slot = child->get<PushGiftSlot>()) slots_.emplace_back(slot);
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { Refresh(); });
}

void PushGiftPanel::Refresh() {
  Clear();
  // The list is searched from its end. With A and B unfinished and C done, in that order, C is
  // skipped and B is shown.
  const auto newestFirst = GameManager::Instance().Player->Push.PushGifts() | std::views::reverse;
  const auto gift = std::ranges::find_if(newestFirst, [](const auto& one) { return !one->IsDone(); });
  // Clear() has already run, so with no unfinished gift, or none with a matching slot, the panel
  // shows no slot at all.
  if (gift == newestFirst.end()) return;
  if (PushGiftSlot* slot = GetSlot((*gift)->StyleID)) slot->Refresh(*gift);
}

PushGiftSlot* PushGiftPanel::GetSlot(int id) const {
  const auto found = std::ranges::find(slots_, id, [](const auto& slot) { return slot->ID; });
  if (found != slots_.end()) return found->get();
  engine::logError("不存在id为{}的推送礼包样式", id);
  return nullptr;
}

void PushGiftPanel::Clear() const {
  for (const engine::Ref<PushGiftSlot>& slot : slots_) slot->object().setActive(false);
}

const engine::Fields& PushGiftPanel::fields() {
  static const engine::Fields list = engine::Fields::of<PushGiftPanel>({
      {"GiftList", &PushGiftPanel::GiftList, "the parent of the PushGiftSlots"},
  });
  return list;
}

}  // namespace game
