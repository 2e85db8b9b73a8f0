// The game's own Chain Spark, Pinwheel, Weedkiller, Ghost Seed, Growth Spurt and Smudge Pot, with their cards.
#include <gmock/gmock.h>

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

#include "combat/emitters/emitter_manager.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/summons/summon_manager.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/effect_type.h"
#include "support/fight.h"

namespace game {
namespace {

// Each test calls equip, lets watch cast the skill and run the frames, and then reads what the
// wrapped skill effects wrote to calls.
class RoamingCardsTest : public testing::Test, protected Fight {
 protected:
  // Ids are built from these numbers: 200 is the skill, 200 * 10 + 1 = 2001 the card that gives
  // it, and 201 to 203 the groups of its upgrades.
  static constexpr int chainSpark = 200, pinwheel = 230, weedkiller = 240, ghostSeed = 260, growthSpurt = 280,
                       smudgePot = 290;
  static constexpr int fogBreath = 710204, spiritHit = 711120, petalHit = 711238, seedHit = 711239;

  struct Call {
    int id;
    SkillEffectExpansionStruct ext;
    int times;
  };

  // Hits are recorded in place of hurting, and nobody is knocked back.
  RoamingCardsTest() {
    takeAuthoredContent();
    start(1.0 / 30);
    using enum ResEffectType;
    // Emptied first, so that the wrappers below find no original to run for these two and only
    // record them.
    for (const ResEffectType type : {Hurt, BackoffSingle}) replaceEffect(type) = {};
    for (const ResEffectType type : {Hurt, BackoffSingle, Buff, RangeBuff, Summon, CreateEmitter}) {
      SkillEffectKind& kind = game->skillEffects.of[type];
      // Both ways to run an effect are wrapped, or calls through the other one would go uncounted.
      // The capture copies the original before the assignment replaces it.
      for (SkillEffectKind::Run* run : {&kind.event, &kind.multiEvent})
        *run = [this, original = *run](const EffectCall& call) {
          // Recorded before the original runs, so an effect that sets off others stands ahead of
          // them in calls.
          calls.push_back({call.effect.id, call.ext, call.times});
          if (original) original(call);
        };
    }
  }

  const ResRogueCardSO& cards() { return *game->tables.SOLoader.GetSO<ResRogueCardSO>(); }

  // Starts anew with the skill, these upgrades, and monsters that stand in a grid beside the hero.
  BaseCoreBuff& equip(int skill, const std::vector<int>& upgrades, int monsters) {
    game->manager.SummonManager->Reset();
    game->manager.EmitterManager->Reset();
    FlyingObjectManager::Instance().Reset();
    actors().Reset();
    game->misc.Reset();
    hero();
    // Three to a column, the middle one first: monsters 0 to 3 stand at (3, 0), (3, 2), (3, -2)
    // and (5, 0). A lone monster is therefore straight beside the hero.
    for (int i = 0; i < monsters; ++i)
      enemy(101, engine::Vec2(3 + 2 * (i / 3), (i + 1) % 3 * 2 - 2)).ActorAIModule.SetAIGroupID(0);
    while (!std::ranges::all_of(actors().GetCampActors(EntityCamp::Enemy), &BaseActor::IsAlive)) frame();
    for (BaseActor* monster : actors().GetCampActors(EntityCamp::Enemy)) monster->ActorAIModule.SetAIGroupID(0);
    take(skill * 10 + 1);
    for (const int card : upgrades) take(card);
    // One frame lets the new buffs settle, and what they set off is then cleared, so that counts
    // begin with the cast.
    frame();
    calls.clear();
    // The skill's core has to be the last core buff even after the upgrades. Use the reference
    // before the next equip, which resets the actors.
    return *hero().BuffManager.CoreBuffs().back();
  }

  // The id must be in the card table, because the result of the search is used unchecked.
  void take(int card) {
    for (const int buff : cards().find(card)->buffID)
      hero().BuffManager.AddBuff(&hero(), *game->tables.GetResBuff(buff));
  }

  // Uses the skill once. A giant walks to and fro at 4 units a second.
  void watch(BaseCoreBuff& core, double seconds) {
    core.OnUse();
    giantSeconds = 0;
    // At 30 frames a second, 2 seconds are 60 frames. With 0 seconds no frame runs, and only what
    // OnUse does at once is seen.
    for (int i = 0; i < seconds / game->step; ++i) {
      if (core.OnHuge()) {
        giantSeconds += game->step;
        giantAttack = hero().data.valueOf(EntityAttributeMap::Attack);
        hero().RePos({1.5, 0, i % 2 * 4 * game->step});
      }
      frame();
    }
  }

  double count(int id) const { return static_cast<double>(std::ranges::count(calls, id, &Call::id)); }
  // Without such a call the result is an empty Call, so a measure reads default values and not
  // past the end.
  Call first(int id) const {
    const auto call = std::ranges::find(calls, id, &Call::id);
    return call == calls.end() ? Call{} : *call;
  }

  std::vector<Call> calls;
  double giantSeconds = 0;
  float giantAttack = 0;
};

TEST_F(RoamingCardsTest, EachSkillHitsAndGivesItsStatus) {
  using namespace ElementConst;
  // `hit` and `status` are effect ids, and each must be called at least once within 2 seconds at a
  // single monster.
  const struct {
    int skill, hit, status;
  } skills[] = {{chainSpark, LightningChainID, ElectrificationBuffID},
                {pinwheel, petalHit, ParasiticBuffID},
                {weedkiller, PoisonBottleDamage, ToxicBuffID},
                {ghostSeed, seedHit, ParasiticBuffID},
                {growthSpurt, EarthquakeID, HeavyBuffID},
                {smudgePot, PoisonZoneDamageID, fogBreath}};
  for (const auto& [skill, hit, status] : skills) {
    SCOPED_TRACE(skill);
    watch(equip(skill, {}, 1), 2);
    EXPECT_GT(count(hit), 0);
    EXPECT_GT(count(status), 0);
  }
}

TEST_F(RoamingCardsTest, EachLevelChangesWhatItsTextSays) {
  using namespace ElementConst;
  using Measure = std::function<double(BaseCoreBuff&)>;
  // Ignores the core and divides the count by `per`, for rows that want a share of all the calls.
  const auto number = [this](int id, double per = 1) -> Measure {
    return [=, this](BaseCoreBuff&) { return count(id) / per; };
  };
  // Reads the first call only, so later hits with other values do not matter.
  const auto field = [this](int id, float SkillEffectExpansionStruct::*member) -> Measure {
    return [=, this](BaseCoreBuff&) { return first(id).ext.*member; };
  };
  const auto damage = [&](int id) { return field(id, &SkillEffectExpansionStruct::AttackEnhance); };
  // Four full cooldowns leave time for additional charges to fill, since the cast has just spent
  // one.
  const Measure charges = [this](BaseCoreBuff& core) { return pass(4 * core.GetMaxCD()), core.GetCharge(); };
  // Makes its own cast after the one in watch. The raised Size and ExtraNum are there to give many
  // chain hits, because a chance shows only in a large sample: 30 bolts in 100 hits give 30. The
  // row still allows an error of 8.
  const Measure boltChance = [this](BaseCoreBuff& core) {
    game->misc.Common.ApplyArgumentsChange(0, &CoreArguments::Size, 2000);
    game->misc.Common.ApplyArgumentsChange(0, &CoreArguments::ExtraNum, 8);
    // The cast that watch made has started the cooldown, so the next one must wait for its end.
    pass(core.GetCurrentCD() + 0.1);
    watch(core, 12);
    return 100 * count(ThunderBoltID) / count(LightningChainID);
  };

  enum Unit { More, Percent };
  // A row gives the scene, the time to watch and the value to compare. A group has several rows if
  // its upgrade changes several things, and isInText is false where the texts are not searched for
  // the number.
  const struct {
    int group, monsters;
    double seconds;
    Measure measure;
    int change;  // for each level
    Unit unit;
    double tolerance = 0.5;
    bool isInText = true;
  } effects[] = {
      {201, 1, 0.1, damage(LightningChainID), 30, Percent},
      {202, 9, 2, number(LightningChainID, 2), 2, More},
      {203, 2, 1.5, number(LightningChainID, 2), 1, More, 0, false},
      {203, 2, 0, boltChance, 30, More, 8},
      {231, 0, 2, number(FlowerPetalBulletID), 25, Percent},
      {232, 0, 0, number(FlowerSummonID), 1, More},
      {233, 1, 1, damage(petalHit), 80, Percent},
      {233, 1, 1, field(petalHit, &SkillEffectExpansionStruct::Duration), 50, Percent},
      {241, 3, 3, number(PoisonBottleDamage), 1, More},
      {242, 1, 1, [this](BaseCoreBuff&) { return first(ToxicBuffID).times; }, 1, More},
      {243, 3, 2, number(PoisonBottleDamage, 3), 1, More},
      {243, 1, 2, number(PoisonBottleDamage), 5, More, 0, false},
      {261, 1, 2, damage(seedHit), 30, Percent},
      {262, 0, 0, charges, 1, More},
      {263, 1, 4, damage(spiritHit), 100, Percent},
      {281, 0, 10, [this](BaseCoreBuff&) { return giantSeconds; }, 20, Percent, 1},
      {282, 1, 8, [this](BaseCoreBuff&) { return count(EarthquakeID) / 10; }, 1, More},
      {283, 1, 7, number(EarthquakeID), 60, Percent},
      {283, 0, 0.1, [this](BaseCoreBuff&) { return giantAttack; }, 25, Percent, 0.5, false},
      {291, 1, 9, [this](BaseCoreBuff&) { return count(fogBreath) - 1; }, 25, Percent},
      {292, 5, 0.1, number(PoisonFogID), 1, More},
      {293, 1, 0.1, field(fogBreath, &SkillEffectExpansionStruct::Size), 40, Percent},
      {293, 1, 0.1, damage(PoisonZoneDamageID), 100, Percent},
  };
  for (const auto& effect : effects) {
    std::vector<int> levels;
    // Builds the whole fight anew with the cards now in `levels`, which it sees by reference. The
    // skill comes from the group: 203 / 10 * 10 = 200.
    const auto measure = [&] {
      BaseCoreBuff& core = equip(effect.group / 10 * 10, levels, effect.monsters);
      watch(core, effect.seconds);
      return effect.measure(core);
    };
    const double before = measure();
    // Levels add up: the card of level 2 is measured together with that of level 1, so the table
    // must list a group's cards in rising level.
    for (const ResRogueCard* card : cards().byGroup.all(effect.group)) {
      SCOPED_TRACE(card->id);
      levels.push_back(card->id);
      const double gain = measure() - before;
      const int total = effect.change * card->level;
      // With a change of 30 percent, level 2 must give 60: damage of 1 becomes 1.6, and 100 * 0.6
      // / 1 = 60. `before` stays the value without upgrades.
      EXPECT_NEAR(effect.unit == Percent ? 100 * gain / before : gain, total, effect.tolerance);
      if (!effect.isInText) continue;
      // The card names the change of one level and the backpack the sum so far, such as 30 and 60
      // at level 2.
      EXPECT_THAT(card->desc, testing::HasSubstr(std::to_string(effect.change)));
      EXPECT_THAT(card->backpackDesc, testing::HasSubstr(std::to_string(total)));
    }
    // A group without cards would skip the loop and pass unchecked.
    EXPECT_FALSE(levels.empty()) << effect.group;
  }
}

TEST_F(RoamingCardsTest, AFlowerTurnsAQuarterBetweenPetalsHalfASecondApart) {
  BaseCoreBuff& core = equip(pinwheel, {}, 0);
  // The bonuses are picked so that dividing by them gives round values: an argument of 5.8 gets
  // 100 percent, and 5.8 / 2 = 2.9. Argument 9 becomes 0.5 in the same way, and 2.9 / 0.5 = 5.8
  // rounds up to the 6 petals expected.
  core.ApplyArgumentsChange(0, 1, 100 * core.argument(1) / 2.9f - 100);
  core.ApplyArgumentsChange(0, 9, 100 * core.argument(9) / 0.5f - 100);
  watch(core, 4);
  std::erase_if(calls, [](const Call& call) { return call.id != ElementConst::FlowerPetalBulletID; });
  ASSERT_EQ(calls.size(), 6u);
  const auto aim = [this](std::size_t i) {
    return calls[i].ext.ActionExtendStruct.DirectDecisionResult.ForwardDirect;
  };
  // The angle is signed, so a flower that turned the other way would fail with -90.
  for (std::size_t i = 1; i < calls.size(); ++i)
    EXPECT_NEAR(engine::signedAngleAboutUp(aim(i - 1), aim(i)), 90, 13);
}

TEST_F(RoamingCardsTest, GrowthSpurtShortensTheRollForGood) {
  // Asks for a roll in every frame, so that one starts as soon as it may, and counts the frames in
  // which rolling begins. Going back to the origin keeps the hero from rolling away.
  const auto rollsInHalfAMinute = [this] {
    int rolls = 0;
    for (int i = 0; i < 30 / game->step; ++i) {
      const bool wasRolling = hero().IsInRSkill();
      hero().RePos({0, 0, 0});
      hero().ActorInputModule.SendActionCmdEvent(CommandID::Roll, {});
      frame();
      rolls += !wasRolling && hero().IsInRSkill();
    }
    return rolls;
  };
  // The other skill serves as the baseline, so the hero holds one skill in both counts.
  equip(chainSpark, {}, 0);
  const int before = rollsInHalfAMinute();
  equip(growthSpurt, {}, 0);
  // Growth Spurt is held but not cast here. A wait of 0.8 times the length allows 1 / 0.8 times
  // the rolls, such as 25 in place of 20.
  EXPECT_NEAR(rollsInHalfAMinute(), before / 0.8, 1);
}

}  // namespace
}  // namespace game
