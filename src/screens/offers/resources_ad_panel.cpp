/*
 * Presents one offer and pays for it once the advertisement is confirmed. On entering, the type
 * and the title flag are read from the panel's data, and Refresh() keeps the type for the next
 * click. A click passes that type into the callback, and ResReward() pays it, uses up one view and
 * moves on to the panel GetRewardAD. Display and payment share kindOf() and amountOf(), so names,
 * counters and amounts are chosen in one place for both.
 */
#include "screens/offers/resources_ad_panel.h"

#include <string_view>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "framework/text/string_format.h"
#include "profile/advertisement_rewards.h"
#include "profile/player.h"
#include "services/data_report.h"
#include "services/tamsel_ad.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

// What differs between the resources, apart from their amounts.
struct OfferedKind {
  std::string_view reportedAs;
  int nameText;
  // A pointer to a member names the counter without tying it to a player. The same entry thus
  // serves to display the count and to lower it.
  int PlayerRes::*viewsLeft;
  // This too is a pointer to a member, because the sprite is set on each panel and cannot be part
  // of a shared constant.
  std::string ResourcesADPanel::*icon;
};

// The entries are static, so the returned reference stays valid for good. Gold has no case of its
// own and is reached through the default.
const OfferedKind& kindOf(PlayerResourceType type) {
  using P = ResourcesADPanel;
  static constexpr OfferedKind gold{ADRewardType::ResGold, 531, &PlayerRes::goldAD, &P::GoldIcon};
  static constexpr OfferedKind emblems{ADRewardType::ResEvo, 532, &PlayerRes::evolutionEmblemAD,
                                       &P::EvolutionEmblemIcon};
  static constexpr OfferedKind power{ADRewardType::ResPower, 533, &PlayerRes::powerAD, &P::PowerIcon};
  switch (type) {
    case PlayerResourceType::EvolutionEmblem:
      return emblems;
    case PlayerResourceType::Power:
      return power;
    default:
      return gold;
  }
}

}  // namespace

void ResourcesADPanel::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
  rewardBtn->OnButtonUpEvent.addForever([this] { ADClick(); });
}

// offerResource() must have stored both values before it pushed the panel. The flag is kept as an
// int, so it is turned back into a bool here.
void ResourcesADPanel::OnEnter() {
  const auto& offer = UIManager::Instance().GetUIData(PanelType::ResourceAD).enums;
  Refresh(static_cast<PlayerResourceType>(offer.get(offeredResourceKey)), offer.get(isFreeOfferKey) != 0);
}

// Stamina is a fixed number set on the panel, while gold and emblems are worked out from the
// player, so their amounts can differ from one call to the next.
int ResourcesADPanel::amountOf(PlayerResourceType type) const {
  const Player& player = *GameManager::Instance().Player;
  if (type == PlayerResourceType::Power) return rewardPowerNum;
  return type == PlayerResourceType::Gold ? GetRewardGold(player) : GetRewardEvolutionEmblem(player);
}

void ResourcesADPanel::Refresh(PlayerResourceType type, bool isFree) {
  constexpr int notEnough = 47, free = 55;
  playerResourceType_ = type;
  const OfferedKind& kind = kindOf(type);
  UITexts& texts = UITexts::Instance();
  // A free offer of emblems joins text 55 and text 532, in that order. Otherwise text 47 stands
  // alone, without the name of the resource.
  TitleText->setText(isFree ? texts.GetUIText(free) + texts.GetUIText(kind.nameText) : texts.GetUIText(notEnough));
  rewardNumText->setText(engine::toText(amountOf(type)));
  ResIcon->setSprite(this->*kind.icon);
  // With three views of stamina left, this reads powerAD and shows 3; the payment later lowers
  // that same counter to 2.
  adNumText->setText(engine::toText(GameManager::Instance().Player->Res.*kind.viewsLeft));
}

// The advertisement pays what was on offer when it was asked for, even if the panel offers something else by then.
void ResourcesADPanel::ADClick() {
  DataReport::Instance().ReportADRewardStart(kindOf(playerResourceType_).reportedAs, "");
  TamselAdManager::Instance().rewardAd.ShowAd(
      [] { engine::logInfo("Game reward Ad Complete"); },
      [self = engine::Ref(this), type = playerResourceType_](bool isValid) {
        engine::logInfo("Game reward Ad verify");
        // An advertisement that is not confirmed as valid pays nothing and uses up no view. The
        // panel may also have been destroyed while it ran, so self is tested before use.
        if (self && isValid) self->ResReward(type);
      });
}

void ResourcesADPanel::ResReward(PlayerResourceType type) const {
  constexpr int received = 534;
  const OfferedKind& kind = kindOf(type);
  // Taken before the player is changed, so the sum that is added and the sum in the tip are the
  // same even if the payment would alter the calculation.
  const int amount = amountOf(type);
  DataReport::Instance().ReportADRewardComplete(kind.reportedAs, "");
  {
    Player& player = *GameManager::Instance().Player;
    // The payment and the used view belong to one transaction. The enclosing braces end it before
    // the tip and the panels appear, so keep changes to the player inside them.
    const Player::Transaction transaction(player);
    switch (type) {
      case PlayerResourceType::Gold:
        player.Res.AddGold(amount);
        break;
      case PlayerResourceType::EvolutionEmblem:
        player.Res.AddEvolutionEmblem(amount);
        break;
      case PlayerResourceType::Power:
        player.Power.AddPower(amount);
        break;
    }
    --(player.Res.*kind.viewsLeft);
  }
  UIManager& ui = UIManager::Instance();
  UITexts& texts = UITexts::Instance();
  ui.effects.ShowUITip(
      ParseTool::ParseUIText(texts.GetUIText(received), {texts.GetUIText(kind.nameText), engine::toText(amount)}));
  // GetRewardPanel reads its picture and amount from this panel through GetUI(), so the widgets
  // must still be reachable and filled after the close.
  ui.ForceCloseUI(PanelType::ResourceAD);
  ui.PushUI(PanelType::GetRewardAD);
}

const engine::Fields& ResourcesADPanel::fields() {
  using P = ResourcesADPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"TitleText", &P::TitleText, "the title"},
      {"rewardNumText", &P::rewardNumText, "the amount"},
      {"rewardBtn", &P::rewardBtn, "shows the advertisement"},
      {"GoldIcon", &P::GoldIcon, "the picture of gold", {.refersTo = "sprite"}},
      {"EvolutionEmblemIcon", &P::EvolutionEmblemIcon, "the picture of emblems", {.refersTo = "sprite"}},
      {"PowerIcon", &P::PowerIcon, "the picture of stamina", {.refersTo = "sprite"}},
      {"ResIcon", &P::ResIcon, "shows the picture of what is on offer"},
      {"adNumText", &P::adNumText, "how many of these advertisements are left today"},
      {"rewardPowerNum", &P::rewardPowerNum, "the stamina that an advertisement pays", {.min = 1}},
  });
  return list;
}

}  // namespace game
