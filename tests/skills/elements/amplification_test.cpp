/*
 * Gives a hero cores of one element after another and checks what their number strengthens.
 * addCore() makes the buff factory build a PlainCore of the wanted element under one shared buff
 * type, so the element alone tells the cores apart. The expectations then read the hero's
 * enhancement and the shared values in game->misc, which change as cores are added.
 */
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "framework/tables/rows/buff_type.h"
#include "skills/elements/elements_fight.h"

namespace game {
namespace {

class AmplificationTest : public ElementsFight {
 protected:
  struct PlainCore final : BaseCoreBuff {
    explicit PlainCore(ResElementType element) : BaseCoreBuff(CoreBuffType::None, element) {}
  };

  void addCore(BaseActor& owner, ResElementType element) {
    row_.type = ResBuffType::WaterCore;
    game->buffs.of[row_.type] = {.make = [=] { return std::make_shared<PlainCore>(element); }};
    owner.reactions.AddBuff(&owner, row_);
  }

 private:
  ResBuff row_;
};

TEST_F(AmplificationTest, EachCoreStrengthensItsElementTheSecondItsStatusAndTheThirdItsReaction) {
  beginWithDummies();
  using enum ResElementType;
  const BattleMisc& misc = game->misc;
  const struct {
    ResElementType element;
    std::function<float()> status, reaction;
  } cases[] = {
      {Fire, [&] { return misc.Burn.Damage(); }, [&] { return misc.Burn.ExDamage(); }},
      {Thunder, [&] { return misc.Electrification.ThunderReduceRatio(); },
       [&] { return misc.Electrification.ExDamage(); }},
      {Wood, [&] { return static_cast<float>(misc.Parasitic.ParasticHeathRegen()); },
       [&] { return misc.Parasitic.ExDamage(); }},
      {Earth, [&] { return static_cast<float>(misc.Heavy.MoveSlow()); }, [&] { return misc.Heavy.ExDamage(); }},
      {Poison, [&] { return misc.Toxic.Damage(); }, nullptr},
  };
  for (const auto& [element, status, reaction] : cases) {
    // Measured before the first core of this element, since cores of the elements before stay on
    // the hero.
    const float statusBefore = status(), reactionBefore = reaction ? reaction() : 0;
    for (int cores = 1; cores <= 5; ++cores) {
      SCOPED_TRACE(testing::Message() << cores << " of element " << static_cast<int>(element));
      addCore(hero(), element);
      // Neither this core of another element nor the foe's may count: if they did, the thresholds
      // of 2 and 3 would be passed too early.
      addCore(hero(), Physics);
      addCore(foe(), element);
      // Five cores give 10, 20, 30, 40 and 40, as the fourth is the last that counts here.
      EXPECT_EQ(hero().data.GetElementEnhanceValue(element), 10 * std::min(cores, 4));
      EXPECT_EQ(status() > statusBefore, cores >= 2);
      EXPECT_TRUE(!reaction || (reaction() > reactionBefore) == (cores >= 3));
    }
  }
}

TEST_F(AmplificationTest, ANewRunCountsFromTheStart) {
  beginWithDummies();
  for (int run = 0; run < 2; ++run) {
    addCore(hero(), ResElementType::Fire);
    EXPECT_EQ(hero().data.GetElementEnhanceValue(ResElementType::Fire), 10);
    // Without both resets the second run would find the first run's core and reach 20.
    actors().Reset();
    game->misc.Reset();
  }
}

}  // namespace
}  // namespace game
