/*
 * Fills the chest panel and pays the chapter's reward in a single call, before the panel is shown.
 * UpdateRewards() draws the contents and returns the result of the payment, so the caller can push
 * the panel on success alone. The chapter is stored first because GetReward() reads it from the
 * member. Once the panel is open, its clips call the remaining methods, which handle animation and
 * effects and pay nothing.
 */
#include "screens/offers/reward_box_panel.h"

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/text/string_format.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "screens/offers/reward_row.h"
#include "services/data_report.h"
#include "ui/badges/red_dot_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_text.h"
#include "ui/widgets/ui_fx.h"

namespace game {
namespace {

// Used both for the contents shown and for the stamina added, so the two cannot drift apart.
constexpr int chestPower = 5;
constexpr int chapterBadge = 6;  // of the tab that leads to the chapters

}  // namespace

std::array<int, 5> RewardBoxPanel::contentsOf(int chapter) {
  std::array<int, 5> contents{0, 0, 0, 0, chestPower};
  // A reward of 100, 0, 2, 0 gives {100, 0, 2, 0, 5}; a chapter without a row gives {0, 0, 0, 0,
  // 5}. The copy must bring no more than four values, as a fifth would replace the stamina.
  if (const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(chapter))
    std::ranges::copy(toReward(row->completeReward), contents.begin());
  return contents;
}

bool RewardBoxPanel::UpdateRewards(int chapter) {
  chapter_ = chapter;
  // A clip may have left the line visible on an earlier showing, so it is made invisible again for
  // each chest.
  if (tipText) tipText->object().get<engine::Element>()->setAlpha(0);
  if (rewards)
    showRewardRow(*rewards.get(), contentsOf(chapter),
                  [](int amount) { return GameStringFormat::FormatValid(amount, 3); });
  // The row is filled by now even if this returns false, so a true result is what tells that the
  // contents were paid.
  return GetReward();
}

bool RewardBoxPanel::GetReward() const {
  Player& player = *GameManager::Instance().Player;
  {
    const Player::Transaction transaction(player);
    // A refusal leaves before the stamina is added, and before the badge and the report below. A
    // second attempt on the same chest therefore gives no stamina.
    if (!player.GetStageReward(chapter_)) {
      UIManager::Instance().effects.ShowUITip("Error");
      return false;
    }
    player.Power.AddPower(chestPower);
  }
  // The badge is checked after the transaction has ended, when the chest already counts as
  // emptied.
  RedDotManager::Instance().CheckIntRedDotState(chapterBadge);
  DataReport::Instance().ReportGetStageReward(chapter_);
  return true;
}

// --- the presentation, which the panel's clips drive

// The reward appears only now, so a hasty tap must not close the chest yet.
void RewardBoxPanel::PlayAnimation2() {
  auto& panel = *object().get<BaseUI>();
  panel.enteredAt = Timer::Instance().realElapsedTime();
  panel.PlayAnimation("chest000002", true);
}

void RewardBoxPanel::PlayOpenFx() {
  if (OpenFx) OpenFx->Play();
}

void RewardBoxPanel::PlayLightFx() {
  if (OpenLightFx) OpenLightFx->Play();
}

void RewardBoxPanel::StopFx() {
  // Either effect may be unset. The list holds copies of the references, which still lead to the
  // same effects.
  for (const engine::Ref<UIFX>& effect : {OpenFx, OpenLightFx})
    if (effect) effect->Stop();
}

const engine::Fields& RewardBoxPanel::fields() {
  using P = RewardBoxPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"OpenFx", &P::OpenFx, "the effect of the lid"},
      {"OpenLightFx", &P::OpenLightFx, "the light from inside"},
      {"rewards", &P::rewards, "has a BaseSlot for each currency, and one for stamina"},
      {"tipText", &P::tipText, "a line that is invisible until a clip shows it"},
  });
  return list;
}

std::span<const engine::Operation> RewardBoxPanel::operations() {
  using engine::call;
  static constexpr engine::Operation list[] = {
      {"PlayAnimation2", call<&RewardBoxPanel::PlayAnimation2>},
      {"PlayOpenFx", call<&RewardBoxPanel::PlayOpenFx>},
      {"PlayLightFx", call<&RewardBoxPanel::PlayLightFx>},
      {"StopFx", call<&RewardBoxPanel::StopFx>},
  };
  return list;
}

}  // namespace game
