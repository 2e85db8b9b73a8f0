// What the skills share: the use, the repeats, and the end of all that is in flight.
#include "skills/cores/element_core.h"
#include "framework/tables/rows/buff_type.h"

#include "entities/buffs/buff_factory.h"
#include "skills/cores/strikes_fight.h"

namespace game {
namespace {

// Logs the direction of each cast and answers with an outcome that the test picks, so what remains
// under test is the handling of cooldown and repeats in ElementCore.
class LoggingCore final : public ElementCore {
 public:
  using ElementCore::Outcome;
  LoggingCore() : ElementCore(CoreBuffType::Fire, ResElementType::Fire) {}

  Outcome outcome = Outcome::MayRepeat;
  std::vector<engine::Vec3> aims;

 private:
  Outcome cast(engine::Vec3 dir) override { return aims.push_back(dir), outcome; }
  float DuplicateInterval() const override { return 0.5f; }
};

class ElementCoreTest : public SkillsFight {
 protected:
  static constexpr int duplicate = 11;  // the slot in the run's bonuses

  ElementCoreTest() {
    // A step of 1/64 s is exact in binary, so 32 frames make exactly the 0.5 s between repeats,
    // and a test can tell "at" from "after".
    begin("", R"({"id": 1, "type": "FireCore", "args": ["0", "0", "2.9", "4", "0", "0", "2", "20"]})", 1.0 / 64);
    game->buffs.of[ResBuffType::FireCore] = {.make = [] { return std::make_shared<LoggingCore>(); }};
    core = static_cast<LoggingCore*>(give(hero(), 1));
  }
  void setBonus(Slot slot, float value) { game->misc.Common.ApplyArgumentsChange(1, slot, value); }

  LoggingCore* core = nullptr;
};

TEST_F(ElementCoreTest, OnlyACastStartsTheCoolDownAndNoneHappensDuringIt) {
  core->outcome = LoggingCore::Outcome::Refused;
  core->OnUse();
  EXPECT_EQ(core->GetCurrentCD(), 0);
  core->outcome = LoggingCore::Outcome::Spent;
  core->OnDirUse({1, 0, 0});
  EXPECT_GT(core->aims.back().x, 0.99f);
  pass(3.9);
  core->OnUse();
  // Two, because the refused cast was logged too; this third use is stopped by the cooldown of 4 s
  // before it reaches cast().
  EXPECT_EQ(core->aims.size(), 2u);
  pass(0.1 + 1.0 / 64);
  core->OnUse();
  EXPECT_EQ(core->aims.size(), 3u);
}

TEST_F(ElementCoreTest, RepeatsComeStrictlyAfterTheirIntervalsUnaimedAndGrantNoMore) {
  setBonus(duplicate, 200);
  core->OnDirUse({1, 0, 0});
  // Repeats are due 0.5 s and 1 s after the use, at frames 32 and 64, and come one frame later, at
  // 33 and 65. The 100 further frames bring none, since repeats grant no repeats.
  for (const auto& [wait, casts] : {std::pair{32, 1u}, {1, 2u}, {31, 2u}, {1, 3u}, {100, 3u}}) {
    frames(wait);
    EXPECT_EQ(core->aims.size(), casts);
  }
  EXPECT_EQ(core->aims.back(), engine::Vec3(0));
  // This is 165 frames after the use: the repeats haven't restarted the cooldown.
  EXPECT_NEAR(core->GetCurrentCD(), 4 - 165 / 64.0, 1e-3);
}

TEST_F(ElementCoreTest, RepeatsDoNotFollowIntoTheNextLevel) {
  setBonus(duplicate, 200);
  core->OnUse();
  actors().ClearExceptPlayer();
  pass(2);
  EXPECT_EQ(core->aims.size(), 1u);
}

TEST_F(ElementCoreTest, TheRunMultipliesDamageButAddsToSizeAndCount) {
  for (const Slot slot : {&CoreArguments::Size, &CoreArguments::Damage}) {
    core->ApplyArgumentsChange(1, slot, 30);
    setBonus(slot, 50);
  }
  core->ApplyArgumentsChange(1, &CoreArguments::ExtraNum, 1.9f);
  setBonus(&CoreArguments::ExtraNum, 1);
  // Damage is (1 + 0.2 + 0.3) * (1 + 0.5) = 2.25, and size is 2 * (1 + 0.3 + 0.5) = 3.6. The count
  // drops each fraction before adding: 2 + 1 + 1 = 4, where the plain sum of 5.8 would give 5.
  EXPECT_FLOAT_EQ(core->damage(), 2.25f);
  EXPECT_FLOAT_EQ(core->size(), 3.6f);
  EXPECT_EQ(core->Num(), 4);
}

// --- every skill that has something in flight ---

struct StrikingSkill {
  const char* type;
  std::vector<float> args;
};

class InFlightTest : public StrikesFight, public testing::WithParamInterface<StrikingSkill> {
 protected:
  InFlightTest() {
    beginWith(GetParam().type, GetParam().args);
    standing({0, 4});
  }
  bool showsACircle() { return !playing(ElementVFXConst::MeteorAimVFX).empty(); }
};

INSTANTIATE_TEST_SUITE_P(Skills, InFlightTest,
                         testing::Values(StrikingSkill{"FireCore", {0, 0, 3, 1, 0, 0.5, 2, 0, 0, 1, 12, 1, 1}},
                                         StrikingSkill{"FStarCore", {0, 0, 3, 1, 0, 0.5, 2, 0, 1, 12, 1, 1}},
                                         StrikingSkill{"TFieldCore", {0, 0, 0, 1, 0, 0.5, 2, 0, 1, 12, 1, 1}},
                                         StrikingSkill{"ESpikeCore", {0, 0, 3, 1, 0, 0.5, 2, 0, 12, 0.5, 1, 1}}),
                         [](const auto& one) { return one.param.type; });

TEST_P(InFlightTest, IsUsedAutomaticallyOnlyWithAnEnemyInRange) {
  EXPECT_TRUE(core().IsAutoUsable());
  // The distance to the monster is now 12.1, just over the range of 12.
  hero().RePos({0, 0, -8.1f});
  EXPECT_FALSE(core().IsAutoUsable());
}

TEST_P(InFlightTest, NothingStrikesTheMonstersOfTheNextLevel) {
  core().OnUse();
  pass(0.25);
  clearLevel();
  calls.clear();
  standing({0, 4});
  pass(2.5);
  EXPECT_THAT(calls, testing::IsEmpty());
  // A strike now shows that the silence before came from the cleared level and not from a core
  // that no longer works.
  core().OnUse();
  pass(1.5);
  EXPECT_THAT(calls, testing::Not(testing::IsEmpty()));
}

TEST_P(InFlightTest, AHitMayEndTheCoreWhichLeavesNothingBehind) {
  // Removes the core from inside its own strike, so the rest of that strike has to cope with the
  // core's end.
  onCall = [this] { hero().BuffManager.RemoveBuff(coreRow, 0); };
  core().OnUse();
  pass(3);
  core().OnUse();
  pass(1.5);
  ASSERT_FALSE(calls.empty());
  EXPECT_EQ(calls.back().time, calls.front().time);
  EXPECT_FALSE(showsACircle());
}

TEST_P(InFlightTest, ANegativeCountEndsAtOnce) {
  // A count of 3 - 5 = -2 must end the skill without a strike, except for the field.
  change(&CoreArguments::ExtraNum, -5);
  core().OnUse();
  pass(2);
  EXPECT_EQ(calls.empty(), core().CoreType != CoreBuffType::ThunderField);  // The field has no count.
}

}  // namespace
}  // namespace game
