#include "screens/ending/run_end_panel.h"

#include <algorithm>

#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "profile/player.h"
#include "screens/ending/item_goods.h"
#include "ui/panels/base_ui.h"

namespace game {

void RunEndPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  if (!SlotList) return;
  for (const engine::Object* slot : SlotList->children())
    if (auto* item = slot->get<ItemGoods>()) itemGoodsList_.emplace_back(item);
}

void RunEndPanel::CloseSlots() {
  getRewardIDs_.clear();
  getRewardNum_.clear();
  for (const engine::Ref<ItemGoods>& item : itemGoodsList_) item->SetIsActive(false);
}

void RunEndPanel::showRewards() {
  const Player& player = *GameManager::Instance().Player;
  const auto rows = ResourcesManager::Instance().GetResChapter(player.CurStage);
  if (chapterName) chapterName->setText(rows.empty() ? std::string_view() : rows.front()->chapterName);

  CloseSlots();
  for (std::size_t kind = 0; kind < player.ProgressRewardList.size(); ++kind) {
    if (player.ProgressRewardList[kind] <= 0) continue;
    getRewardIDs_.push_back(static_cast<int>(kind));
    getRewardNum_.push_back(player.ProgressRewardList[kind]);
  }
  const std::size_t count = std::min(getRewardIDs_.size(), itemGoodsList_.size());
  for (std::size_t i = 0; i < count; ++i) {
    ItemGoods* next = i + 1 < count ? itemGoodsList_[i + 1].get() : nullptr;
    itemGoodsList_[i]->Refresh(getRewardIDs_[i], getRewardNum_[i], next);
  }
}

void RunEndPanel::GoodsFallDown() {
  if (!hasRewards()) return engine::logError("该章节没有奖励");
  if (!itemGoodsList_.empty()) itemGoodsList_.front()->GoodFallDown();
}

}  // namespace game
