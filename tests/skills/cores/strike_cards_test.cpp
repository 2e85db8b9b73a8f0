// The game's own cards for the frenzy, the meteors, the stars, the thunder field and the spikes do what their
// texts say. Each case casts the skill at one monster, without the upgrade and with each of its levels.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <utility>

#include "engine/core/allocations.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/text/language_manager.h"
#include "skills/cores/element_core.h"
#include "support/fight.h"

namespace game {
namespace {

// What one cast did. `strength` is that of the last hit, `wounds` the monster's stack at the end,
// and `haste` a percentage.
struct CastResult {
  float hits = 0, strength = 0, gap = 0, wounds = 0;  // `gap` is the time between the last two hits
  float size = 0, castRate = 0, haste = 0, hasteTime = 0;
};

// One measured effect of an upgrade group. A group has two cases if it changes two values.
struct CardCase {
  int group;
  float CastResult::*measure;
  bool isPercent;
  float change;  // for each level
  float named;   // the number in the text of the first level, or 0 if words say it
};

class StrikeCardsTest : public testing::TestWithParam<CardCase>, protected Fight {
 protected:
  static constexpr double step = 1.0 / 20;

  StrikeCardsTest() {
    takeAuthoredContent();
    start(step);
    replaceEffect(ResEffectType::BackoffSingle).event = [](const EffectCall&) {};
    SkillEffectKind& hurt = replaceEffect(ResEffectType::Hurt);
    // Hits are counted in place of hurting, so the monster stays alive for the whole cast.
    hurt.event = hurt.multiEvent = [this](const EffectCall& call) {
      // Burning hurts by itself later, which would add hits and overwrite the strength and the gap
      // of the skill's own.
      if (call.effect.id == ElementConst::BurnDamageID) return;
      ++result_.hits;
      result_.strength = call.ext.AttackEnhance;
      // The exchange stores this hit's time and returns the one before it. The gap means something
      // only if the cast hits at least twice.
      result_.gap = static_cast<float>(now() - std::exchange(lastHit_, now()));
    };
  }

  const ResRogueCardSO& cards() { return *game->tables.SOLoader.GetSO<ResRogueCardSO>(); }

  CastResult castWith(const std::vector<int>& cardIDs) {
    actors().Reset();
    game->misc.Reset();
    // The skill's card comes first in the list, followed by its upgrades from the lowest level up.
    for (const int id : cardIDs)
      for (const int buff : cards().find(id)->buffID)
        hero().BuffManager.AddBuff(&hero(), *game->tables.GetResBuff(buff));
    BaseActor& monster = enemy(101, {0, 4});
    monster.ActorAIModule.SetAIGroupID(0);
    while (!monster.IsAlive()) frame();
    monster.ActorAIModule.SetAIGroupID(0);

    auto& core = static_cast<ElementCore&>(*hero().BuffManager.CoreBuffs().back());
    if (core.CoreType == CoreBuffType::FallingStars) core.ApplyArgumentsChange(0, 8, -100);  // No star misses.
    // Size and cooldown are read before the cast. The rate is the inverse of the cooldown, so 25
    // percent faster means 25 percent more: 10 seconds become 8, and 0.1 becomes 0.125.
    result_ = {.size = core.size(), .castRate = 1 / core.GetMaxCD()};
    const float calm = hero().data.AttackSpeed();
    core.OnUse();
    result_.haste = 100 * (hero().data.AttackSpeed() / calm - 1);
    // Unchanged speed gives exactly 0, and the skill then gets 4.5 seconds to land its hits. A
    // cast that hastens the hero is followed by the loop below until the speed is back to `calm`.
    if (result_.haste == 0) pass(4.5);
    for (; hero().data.AttackSpeed() > calm; frame()) result_.hasteTime += static_cast<float>(step);
    result_.wounds = static_cast<float>(monster.BuffManager.GetWoundStack());
    return result_;
  }

 private:
  CastResult result_;
  double lastHit_ = 0;
};

// A change can be negative while the text names its size, as with the gap of 273: -0.5 and 0.5.
constexpr CardCase strikeCards[] = {
    {211, &CastResult::strength, true, 30, 30},   {212, &CastResult::hits, false, 1, 1},
    {213, &CastResult::hits, true, 100, 0},       {213, &CastResult::wounds, false, 2, 0},
    {221, &CastResult::size, true, 15, 15},       {222, &CastResult::hits, false, 1, 1},
    {223, &CastResult::strength, true, 100, 100}, {223, &CastResult::gap, true, -50, 0},
    {251, &CastResult::haste, false, 15, 15},     {252, &CastResult::castRate, true, 25, 25},
    {253, &CastResult::hasteTime, true, 100, 0},  {271, &CastResult::size, true, 15, 15},
    {272, &CastResult::castRate, true, 25, 25},   {273, &CastResult::strength, true, 100, 100},
    {273, &CastResult::gap, false, -0.5f, 0.5f},  {301, &CastResult::hits, false, 2, 2},
    {302, &CastResult::strength, true, 40, 40},   {303, &CastResult::gap, true, -50, 0},
    {303, &CastResult::size, true, 50, 50},
};
INSTANTIATE_TEST_SUITE_P(Upgrades, StrikeCardsTest, testing::ValuesIn(strikeCards));

TEST_P(StrikeCardsTest, EachLevelChangesWhatItsTextSays) {
  const auto& [group, measure, isPercent, change, named] = GetParam();
  // Group 211 belongs to the skill card 211 / 10 * 100 + 1 = 2101.
  std::vector<int> held{group / 10 * 100 + 1};
  const float plain = castWith(held).*measure;
  // The last digit of the group sets its lowest colour: 211 has 3 levels, 212 has 2 and 213 only
  // gold.
  const int levels = 4 - group % 10;  // green, blue, gold
  for (int level = 1; level <= levels; ++level) {
    // Lower levels stay held, so 2112 is measured along with 2111 and the total is twice the
    // change.
    const int id = held.emplace_back(group * 10 + level);
    SCOPED_TRACE(id);
    const float total = change * static_cast<float>(level);
    const bool isTime = measure == &CastResult::gap || measure == &CastResult::hasteTime;
    // Times are counted in whole frames, so they may be off by one and a half, or 0.075 seconds.
    // The other values must match almost exactly.
    EXPECT_NEAR(castWith(held).*measure, isPercent ? plain * (1 + total / 100) : plain + total,
                isTime ? 1.5 * step : 1e-3);
    if (named == 0) continue;
    // The texts are looked up again after each change of language. The format writes 30 without
    // decimals and keeps 0.5 as it is.
    for (const LanguageType language : {LanguageType::English, LanguageType::SimpleChinese}) {
      game->languages.ChangeLanguage(language);
      EXPECT_THAT(cards().find(id)->desc, testing::HasSubstr(fmt::format("{:g}", named)));
      EXPECT_THAT(cards().find(id)->backpackDesc,
                  testing::HasSubstr(fmt::format("{:g}", named * static_cast<float>(level))));
    }
  }
}

TEST_F(StrikeCardsTest, ASecondCastAllocatesNothing) {
  for (const int skill : {2101, 2201, 2501, 2701, 3001}) {
    // The first cast may allocate what later casts reuse, so only the second is measured.
    castWith({skill});
    actors().ClearExceptPlayer();  // A hit would create statuses.
    BaseCoreBuff& core = *hero().BuffManager.CoreBuffs().back();
    // The extra frame makes sure that the cooldown is over, or the second use would measure no
    // cast.
    pass(core.GetCurrentCD() + step);
    const long before = engine::allocations();
    core.OnUse();
    pass(3);
    EXPECT_EQ(engine::allocations() - before, 0) << skill;
  }
}

}  // namespace
}  // namespace game
