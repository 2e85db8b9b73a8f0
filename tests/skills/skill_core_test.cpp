/*
 * Checks how a skill core shortens its cooldown and how often it repeats a cast. The fixture makes
 * the factory build a CastingCore, which opens up the base class's calculations without a real
 * skill. The percentages come from the core's own arguments and from the shared game->misc.Common,
 * and each test changes them step by step.
 */
#include "skills/cores/skill_core.h"
#include "framework/tables/rows/buff_type.h"

#include "actors/recording_hud.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

class CastingCore final : public SkillCore {
 public:
  CastingCore() : SkillCore(CoreBuffType::Frenzy, ResElementType::Physics) {}
  float CD() const override { return shortenedCD(); }
  int cast() {
    // The counter starts at zero for each cast, so the result is the number of repeats of this
    // cast alone.
    duplicateNum = 0;
    TryToDuplicate();
    return duplicateNum;
  }
};

class SkillCoreTest : public SkillsFight {
 protected:
  SkillCoreTest() {
    begin("", R"({"id": 1, "type": "FrenzyCore", "args": ["0", "0", "0", "9"]})");
    // Has to come before give(), as the cast below relies on the factory making a CastingCore.
    game->buffs.of[ResBuffType::FrenzyCore] = {.make = [] { return std::make_shared<CastingCore>(); }};
    game->misc.Reset();
    core = static_cast<CastingCore*>(give(hero(), 1));
  }
  CastingCore* core = nullptr;
};

TEST_F(SkillCoreTest, CardsAndHasteShortenTheCoolDown) {
  EXPECT_FLOAT_EQ(core->GetMaxCD(), 9);
  game->misc.Common.ApplyArgumentsChange(1, &CoreArguments::CoolDown, 25);
  // The percentages add up and divide the base: 9 / 1.25 = 7.2, then 9 / 1.5 = 6. With -500 the
  // divisor would be negative; it stops at 0.01, which gives 900.
  EXPECT_FLOAT_EQ(core->GetMaxCD(), 7.2f);
  core->ApplyArgumentsChange(1, &CoreArguments::CoolDown, 25);
  EXPECT_FLOAT_EQ(core->GetMaxCD(), 6);
  core->ApplyArgumentsChange(1, &CoreArguments::CoolDown, -500);  // The cooldown is at its longest, but finite.
  EXPECT_FLOAT_EQ(core->GetMaxCD(), 900);
}

TEST_F(SkillCoreTest, EachFullHundredPercentGuaranteesARepeat) {
  content.write("ResAudio", "[]");
  RecordingHUD hud;
  actors().setHUD(&hud);
  const struct {
    float percent;
    int least;
    double fraction;  // the fraction of casts that get one more repeat
  } cases[] = {{0, 0, 0}, {30, 0, 0.29}, {100, 1, 0}, {150, 1, 0.49}, {250, 2, 0.49}};
  for (const auto& [percent, least, fraction] : cases) {
    game->misc.Reset();
    game->misc.Common.ApplyArgumentsChange(1, 11, percent);
    constexpr int casts = 2000;
    int more = 0;
    for (int i = 0; i < casts; ++i) {
      const int repeats = core->cast();
      // At 250 percent a cast repeats two or three times, never less or more. The average surplus
      // over 2000 casts has a standard error of about 0.011, so 0.04 leaves room for chance.
      ASSERT_TRUE(repeats == least || repeats == least + 1) << percent;
      more += repeats - least;
    }
    EXPECT_NEAR(more / double{casts}, fraction, 0.04) << percent;
  }
  EXPECT_EQ(hud.take().back(), "mark 2");
}

}  // namespace
}  // namespace game
