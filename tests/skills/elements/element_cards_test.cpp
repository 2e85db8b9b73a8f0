// The cards that work on statuses and reactions do what their texts say.
#include <functional>

#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/card_tables.h"
#include "skills/elements/elements_fight.h"

namespace game {
namespace {

// Each Measure is run twice, without and with a card, so it creates its own foes and leaves
// nothing behind that the second run needs.
class ElementCardsTest : public ElementsFight {
 protected:
  using Measure = std::function<double()>;

  // Returns the damage that a foe takes from the statuses of another, at that distance from it.
  Measure damageBeside(float distance, int older, int newer) {
    // The newer status reacts with the older one on the target, and only the neighbour's damage is
    // returned, so the target's own statuses don't blur the result.
    return [=, this] {
      BaseActor &target = foe(), &neighbour = foe({distance, 0});
      frames(2);  // They wake first.
      give(target, {older, newer});
      pass(5);
      return takeDamage(neighbour);
    };
  }

  // Returns how long a status lasts.
  Measure secondsOf(int effect, ResBuffType status) {
    // Time is counted in whole frames, so the result can exceed the real duration by up to one
    // frame.
    return [=, this] {
      BaseActor& target = foe();
      frames(2);
      give(target, {effect});
      const double start = now();
      while (stacks(target, status) > 0) frame();
      return now() - start;
    };
  }
};

TEST_F(ElementCardsTest, EachCardMakesTheDifferenceThatItPromises) {
  beginWithDummies();
  // The hero stands at z = -15, so the foes are 2.9 and 3.1 away, on either side of the edge. The
  // toxic lets a burn react, which counts as Deflagration too; a burn on the far foe would lower
  // the result.
  const Measure burnsNearHero = [&] {
    BaseActor &near = foe({2.9f, -15}), &far = foe({-3.1f, -15});
    give(near, {toxic});
    pass(2.1);
    return stacks(near, ResBuffType::Burn) + stacks(near, ResBuffType::Deflagration) -
           stacks(far, ResBuffType::Burn);
  };
  // The hero starts from 1 health, so that the healing has room and isn't cut off at the maximum.
  // Ending at 1 plus 2% of the maximum gives 2.
  const Measure percentHealed = [&] {
    BaseActor& target = foe();
    frames(3);
    give(target, {parasitic});
    hero().data.CurHp = 1;
    target.reactions.KillSelf();
    frames(3);
    return 100.0 * (hero().data.CurHp - 1) / hero().data.MaxHP();
  };
  // Heavy on electrification turns to stone, and the frame lets the new buff take effect.
  const auto petrified = [&]() -> BaseActor& {
    BaseActor& target = foe();
    give(target, {electrification, heavy});
    frame();
    return target;
  };
  // Averages over 1000 burns, clearing the foe each time so that no try sees the statuses of the
  // one before. For a chance of 0.25 the standard error is about 0.014, well inside the tolerance
  // of 0.05.
  const Measure shareGenerated = [&] {
    BaseActor& target = foe();
    constexpr int tries = 1000;
    double generated = 0;
    for (int i = 0; i < tries; ++i) {
      give(target, {burn});
      generated += stacks(target, ResBuffType::Electrification);
      for (const int id : target.BuffManager.GetBuffsIds()) target.reactions.RemoveBuff(id, 0);
    }
    return generated / tries;
  };

  constexpr int coalHeart = 4111, rootwork = 4121, powderKeg = 4131, mason = 4141, fiveSeasons = 4161;
  const struct {
    int card;
    Measure measure;
    double without, with;
  } cases[] = {
      {coalHeart, burnsNearHero, 0, 2},
      {rootwork, percentHealed, 1, 2},
      {rootwork, damageBeside(3, heavy, parasitic), 0, 4 * 40},
      {powderKeg, damageBeside(2, toxic, burn), 4 * 20, 8 * 20},
      {powderKeg, damageBeside(3, toxic, burn), 0, 8 * 20},
      {powderKeg, secondsOf(toxic, ResBuffType::Toxic), 5, 7},
      {mason, secondsOf(electrification, ResBuffType::Electrification), 6, 8},
      {mason,
       [&] {
         // petrified() advances the time, so it must finish before now() is read. In a single
         // subtraction the order of the two calls would be unspecified.
         const double end = petrified().data.StiffEndTick;
         return end - now();
       },
       1, 2},
      {mason, [&] { return -petrified().data.HurtReduce(); }, 20, 40},
      {fiveSeasons, shareGenerated, 0, 0.25},
  };
  for (const auto& [card, measure, without, with] : cases) {
    SCOPED_TRACE(card);
    EXPECT_NEAR(measure(), without, 0.05);
    // Foes of the first measurement would stand in the same places during the second, so all but
    // the hero go.
    actors().ClearExceptPlayer();
    const ResRogueCard* row = game->tables.SOLoader.GetSO<ResRogueCardSO>()->find(card);
    ASSERT_TRUE(row);
    hero().BuffManager.InitBuffs(row->buffID);
    EXPECT_NEAR(measure(), with, 0.05);
    actors().ClearExceptPlayer();
    // The hero is kept from case to case, so the card's buffs must go before the next case
    // measures without a card.
    for (const int id : row->buffID) hero().reactions.RemoveBuff(id, 0);
  }
}

}  // namespace
}  // namespace game
