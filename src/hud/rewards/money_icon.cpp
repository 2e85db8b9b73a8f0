#include "hud/rewards/money_icon.h"

#include <algorithm>
#include <utility>

#include "framework/game_manager.h"
#include "framework/util/random_utils.h"
#include "hud/rewards/flying_reward.h"
#include "profile/player.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

constexpr std::string_view goldSprite = "Slot/Item/icon_gold";
constexpr std::string_view emblemSprite = "Slot/Item/icon_stone";

constexpr std::string_view spriteOf(LootKind horns) {
  return horns == LootKind::PrimalHorn ? "Slot/Item/debris02" : "Slot/Item/debris01";
}

struct ExtraIcons {
  int gold = 0, emblems = 0;
};

constexpr ExtraIcons extraIconsOf(ResActorType rank) {
  switch (rank) {
    case ResActorType::Boss:
      return {7, 2};
    case ResActorType::Elite:
      return {5, 1};
    case ResActorType::Mob:
      return {2, 1};
    default:
      return {};
  }
}

LevelLoot& loot() { return GameManager::Instance().Player->Loot; }

void launch(BaseUI* icon, FlyingReward::Flight flight) {
  if (auto* carrier = icon ? icon->object().get<FlyingReward>() : nullptr)
    carrier->fly(std::move(flight));
  else if (flight.credit)
    flight.credit();
}

}  // namespace

void MoneyIcon::PushMoneyIcons(int gold, int emblems, engine::Vec3 from, ResActorType rank) {
  const Counters counters = hooks.counters();
  const LevelLoot::Drop coins = loot().drop(LootKind::Gold, gold);
  const LevelLoot::Drop stones = loot().drop(LootKind::Emblem, emblems);
  pushAnimations_.clear();
  if (coins.amount > 0) PushMoney(from, counters.gold, goldSprite, [coins] { loot().pay(coins); });
  if (stones.amount > 0) PushMoney(from, counters.emblems, emblemSprite, [stones] { loot().pay(stones); });

  const ExtraIcons extra = extraIconsOf(rank);
  for (int i = 0; coins.amount > 0 && i < extra.gold; ++i) PushMoney(from, counters.gold, goldSprite, {});
  for (int i = 0; stones.amount > 0 && i < extra.emblems; ++i) PushMoney(from, counters.emblems, emblemSprite, {});
}

void MoneyIcon::PushMoney(engine::Vec3 from, const engine::ObjectRef& counter, std::string_view sprite,
                          std::function<void()> credit) {
  BaseUI* icon = UIManager::Instance().effects.GetSFX(UISFXType::Money);
  launch(icon, {.from = from,
                .counter = counter,
                .sprite = sprite,
                .sound = "get_money_normal",
                .clip = icon ? GetPushIndex(*icon) : 0,
                .credit = std::move(credit)});
}

// Draws a clip that this drop has not used yet, so that its icons spread. When all are used, it returns the first.
int MoneyIcon::GetPushIndex(const BaseUI& icon) {
  const auto* player = icon.object().get<engine::ClipPlayer>();
  const int unused = player ? static_cast<int>(player->clips.size() - pushAnimations_.size()) : 0;
  if (unused <= 0) return 0;
  int clip = RandomUtils::GetRandom(0, unused);
  for (const int used : pushAnimations_)
    if (used <= clip) ++clip;
  pushAnimations_.insert(std::ranges::lower_bound(pushAnimations_, clip), clip);
  return clip;
}

void MoneyIcon::PushHorns(HornType type, int amount, engine::Vec3 from) {
  const auto horns = loot().drop(type == HornType::Primal ? LootKind::PrimalHorn : LootKind::SwordHorn, amount);
  if (horns.amount == 0) return;
  const auto credit = [this, horns] {
    loot().pay(horns);
    hooks.hornsCredited(spriteOf(horns.kind), horns.amount);
  };
  const UISFXType kind = type == HornType::Primal ? UISFXType::Debris02 : UISFXType::Debris01;
  launch(UIManager::Instance().effects.GetSFX(kind),
         {.from = from, .counter = hooks.counters().horns, .sprite = spriteOf(horns.kind), .credit = credit});
}

}  // namespace game
