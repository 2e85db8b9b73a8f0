#include <algorithm>
#include <limits>

#include "app/sandbox.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "profile/profile_fixture.h"

namespace game {
namespace {

class RandomOperationsTest : public ProfileFixture {
 protected:
  int below(int end) { return random_.range(0, end); }

  // Mostly small, and sometimes negative or near the limits of an int.
  int amount() {
    constexpr int most = std::numeric_limits<int>::max();
    constexpr int extremes[] = {most, -most - 1, PlayerRes::maxAmount, -1, 0};
    return below(20) == 0 ? extremes[below(5)] : below(60);
  }

  std::vector<std::function<void(Player&)>> operations() {
    return {
        [&](Player& p) {
          p.Res.add({amount(), amount(), amount(), amount()});
        },
        [&](Player& p) { p.Res.RemoveGold(amount()), p.Res.RemoveEvolutionEmblem(amount()); },
        [&](Player& p) { p.Res.RemovePrimalHorn(amount()), p.Res.RemoveSwordHorn(amount()); },
        [&](Player& p) { p.Res.AddDiamond(amount()), p.Res.AddCardDrawCount(amount()); },
        [&](Player& p) { p.Power.AddPower(amount() % 7); },
        [&](Player& p) { below(50) == 0 ? p.Power.AddPower(amount()) : void(p.Power.RemovePower(amount() / 4)); },
        [&](Player& p) { p.Heroes.UpgradeLevel(1); },
        [&](Player& p) { p.Talent.ActiveTalent(10 + below(12), below(3)); },
        [&](Player& p) { p.Weapon.UnlockWeapon(below(4)), p.Weapon.UpgradeWeapon(below(4)); },
        [&](Player& p) { p.Weapon.ChangeDefaultWeapon(below(4)); },
        [&](Player& p) { p.GlobalBuff.ChargeBuffTime(static_cast<GBuffType>(below(5)), amount()); },
        [&](Player& p) { p.GetStageReward(below(6)); },
        [&](Player& p) {
          p.setStage(p.CurStage = below(std::min(p.maxStage(), 4) + 1));
          p.run = {.level = 1 + below(3), .levels = 3, .isInRoom = true, .room = below(4), .rooms = 4};
          p.QuickSave.Save(p);
        },
        [&](Player& p) { p.GetStageProcessReward(below(20) == 0); },
        [&](Player& p) { p.Push.TryToPushGift(); },
        [&](Player& p) {
          if (!p.Push.PushGifts().empty()) p.Push.PushGifts().front()->GetReward();
        },
        [&](Player&) { game_->sandbox.state = below(2) ? GameStateID::Game : GameStateID::Loading; },
        [&](Player&) { pass(below(600) - 200); },
    };
  }

  bool amountsAreSound() const {
    const auto isAmount = [](int value) { return value >= 0 && value <= PlayerRes::maxAmount; };
    const Player& p = *player_;
    for (int type = 0; type < 5; ++type) {
      const float progress = p.GlobalBuff.GetBuffLevelDuration(static_cast<GBuffType>(type));
      if (p.GlobalBuff.GetBuffTime(static_cast<GBuffType>(type)) < 0 || !(progress >= 0 && progress <= 1))
        return false;
    }
    for (const auto& gift : p.Push.PushGifts())
      if (gift->Duration < 0 || gift->Duration > 15 * 60) return false;
    return std::ranges::all_of(wealth(), isAmount) && isAmount(p.Res.Diamond()) && isAmount(p.Res.CardDrawCnt()) &&
           isAmount(p.Power.PowerValue()) && p.Power.TickTillNextRefill() >= 0 &&
           p.Power.TickTillFullRefill() >= 0;
  }

  // Returns the record without what a start may change: the day's advertisements and the offer on show.
  std::string lastingRecord() const {
    PlayerSave record = player_->record();
    record.PlayDate.clear();
    record.GoldADNum = record.EvolutionEmblemADNum = record.PowerADNum = record.PushGiftID = 0;
    return textOf(record);
  }

  engine::Random random_{15};
};

TEST_F(RandomOperationsTest, AmountsStaySoundAndALoadedProfileEqualsTheSavedOne) {
  constexpr int rounds = 40, perRound = 2500;
  const auto all = operations();
  now_ = std::numeric_limits<int>::max() - 200'000;  // The test passes the end of 32-bit time.
  for (int round = 0; round < rounds; ++round) {
    const engine::LogRecorder log;
    if (round % 4 == 0) startWith(veteran());  // so that there is something left to buy
    {
      const Player::Transaction oneSave(*player_);  // A save for each operation would take minutes.
      for (int i = 0; i < perRound; ++i) {
        const int operation = below(static_cast<int>(all.size()));
        all[static_cast<std::size_t>(operation)](*player_);
        ASSERT_TRUE(amountsAreSound()) << "operation " << operation << ": " << textOf(player_->record());
      }
      pass(1);  // adds the stamina that is due, as a start does
    }
    const std::string before = lastingRecord();
    start();
    ASSERT_EQ(lastingRecord(), before);
    ASSERT_FALSE(log.contains("The save has"));
  }
}

}  // namespace
}  // namespace game
