// Tests the behaviour of each buff type.
#include "skills/buff_kinds.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/buff_factory.h"
#include "entities/buffs/buff_manager.h"
#include "framework/event_system.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The callback of effect 5 is overwritten, so a run leaves an entry in `ran` and its `source`
// instead of its usual work. The step of 0.25 s adds up without rounding, so intervals of whole
// seconds end exactly on a frame.
class BuffKindsTest : public SkillsFight {
 protected:
  // Effect 5 records the `times` of each call.
  void beginWith(std::string_view buffs, double step = 0.25) {
    // The buff rows of the tests share these: 5 is recorded, 6 takes stacks of buff 1 away, and 7
    // gives buff 2.
    begin(R"({"id": 5, "type": "StartGuideMove"}, {"id": 6, "type": "RemoveBuffStack", "args": ["1", "3"]},
             {"id": 7, "type": "Buff", "args": ["2"]})",
          buffs, step);
    replaceEffect(ResEffectType::StartGuideMove).multiEvent = [this](const EffectCall& call) {
      ran.push_back(call.times);
      source = call.source;
      EXPECT_EQ(call.target, &hero());
    };
  }
  // Empties the record as it returns it, so an expectation covers the runs since the previous
  // take() and no older ones.
  std::vector<int> take() { return std::exchange(ran, {}); }
  BuffManager& buffs() { return hero().BuffManager; }

  std::vector<int> ran;
  BaseEntity* source = nullptr;
};

// --- triggers ---

TEST_F(BuffKindsTest, AnIntervalTriggerRunsItsEffectsFromTheBuffsSource) {
  // Row 1 lists effect 5 twice, so one trigger leaves two equal entries, and with effectByStacks
  // their value is the stack count.
  beginWith(
      R"({"id": 1, "type": "BuffIntervalTrigger", "args": ["1", "1", "5", "5"], "stackable": true, "maxStacks": 3,
                "effectByStacks": true},
               {"id": 2, "type": "BuffIntervalTrigger", "args": ["0.1", "0", "5"]},
               {"id": 3, "type": "BuffIntervalTrigger", "args": ["0", "0", "5"]})");
  BaseActor& monster = enemy(mob);
  give(hero(), 1, &monster);
  EXPECT_THAT(take(), ElementsAre(1, 1));
  EXPECT_EQ(source, &monster);
  pass(0.75);
  EXPECT_THAT(take(), IsEmpty());
  give(hero(), 1);  // The interval restarts.
  EXPECT_THAT(take(), ElementsAre(2, 2));
  pass(0.75);
  EXPECT_THAT(take(), IsEmpty());
  // Given again at 0.75 s, the buff is due at 1.75 s and 2.75 s. This pass runs from 1.5 s to 2.75
  // s, so it holds both triggers: two times two entries, with two stacks each.
  pass(1.25);
  EXPECT_THAT(take(), ElementsAre(2, 2, 2, 2));
  actors().ClearExceptPlayer();
  pass(1);
  EXPECT_EQ(source, nullptr);  // The source was removed, and its object may have been reused.

  buffs().Reset();
  take();
  give(hero(), 2);
  // One second is four frames, so about ten runs at an interval of 0.1 s mean two or three in one
  // frame. The tolerance allows for rounding at the last one.
  pass(1);
  EXPECT_NEAR(static_cast<double>(take().size()), 10, 1);  // even when a frame is longer than the interval
  EXPECT_EQ(give(hero(), 3), nullptr);
  EXPECT_TRUE(log.contains("interval 0 is below 0.001"));
}

TEST_F(BuffKindsTest, AStackTriggerFiresOnlyAtTheExactStackCount) {
  beginWith(R"({"id": 1, "type": "Counter", "stackable": true, "maxStacks": 99},
               {"id": 2, "type": "BuffStackTrigger", "args": ["1", "0", "3", "5"]},
               {"id": 3, "type": "BuffStackTrigger", "args": ["1", "1", "3", "5", "6"]})");
  // Gives one stack per frame and returns how often effect 5 ran after each. The frame matters,
  // because the trigger looks at the count when it updates, not when a stack arrives.
  const auto runsPerStack = [&](int trigger, int stacks) {
    buffs().Reset();
    give(hero(), trigger);
    frame();  // there is no counter yet
    std::vector<std::size_t> runs;
    for (int i = 0; i < stacks; ++i) {
      give(hero(), 1);
      frame();
      runs.push_back(take().size());
    }
    return runs;
  };
  EXPECT_THAT(runsPerStack(2, 7), ElementsAre(0, 0, 1, 0, 0, 1, 0));
  EXPECT_THAT(runsPerStack(3, 4), ElementsAre(0, 0, 1, 0));  // The trigger ends and removes the stacks.
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(1));

  buffs().Reset();
  give(hero(), 2);
  // The count passes from 3 to 4 before the trigger sees it, and at 4 it must not make up for the
  // missed match.
  for (int i = 0; i < 4; ++i) give(hero(), 1);
  frame();
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(BuffKindsTest, EndTriggersFireOnExpiryRemovalOrDeath) {
  content.writeFile("builtin/SO/EffectSOs/Fx_farewell.json", R"({"lifeTimeS": 100})");
  beginWith(R"({"id": 1, "type": "BuffEndTrigger", "args": ["5"], "lifetime": 0},
               {"id": 2, "type": "SubjectEndTrigger", "args": ["1", "0"], "triggerVFX": ["Fx_farewell"]})");
  give(hero(), 1);
  frame();
  EXPECT_EQ(take().size(), 1);
  give(hero(), 1);
  buffs().RemoveBuff(1, 1);
  EXPECT_EQ(take().size(), 1);
  give(hero(), 1);
  // Reset drops the buff without its end effects, unlike expiry and RemoveBuff above.
  buffs().Reset();
  EXPECT_EQ(take().size(), 0);

  BaseActor& monster = enemy(mob);
  pass(1);
  give(monster, 2);
  frame();
  EXPECT_EQ(monster.BuffManager.GetBuffsIds().size(), 1);
  monster.reactions.KillSelf();
  // Counted after the death and right before Update, so the difference of one comes from the
  // trigger and not from effects of dying.
  const std::size_t before = monster.EffectsList().size();
  monster.BuffManager.Update();
  EXPECT_EQ(monster.EffectsList().size(), before + 1);
  EXPECT_THAT(monster.BuffManager.GetBuffsIds(), IsEmpty());
}

// Buff 2 runs effect 7 as soon as it is given, which gives buff 2 again inside the same call. The
// result is the test's own buff plus 32 nested ones, and one error where the chain is cut off.
TEST_F(BuffKindsTest, ABuffThatAppliesItselfStopsAtTheRecursionLimit) {
  beginWith(R"({"id": 2, "type": "BuffIntervalTrigger", "args": ["1", "1", "7"]})");
  give(hero(), 2);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 1);
  EXPECT_EQ(buffs().GetBuffsIds().size(), 33);
}

// --- changes ---

TEST_F(BuffKindsTest, AnAttributeGrowsWithTheStacks) {
  beginWith(
      R"({"id": 1, "type": "AttributeChange", "args": ["1", "0", "0", "20"], "lifetime": 5, "stackable": true,
                "stackType": "RefreshTime", "maxStacks": 3, "effectByStacks": true},
               {"id": 2, "type": "AttributeChange", "args": ["3", "1", "0", "100"]})",
      0.1);
  int changes = 0;
  const auto listener = game->events.AddListener(EventType::MAXHP_CHANGE, [&](EventArguments) { ++changes; });
  std::vector<float> attacks;
  for (int i = 0; i < 4; ++i) {
    give(hero(), 1);
    attacks.push_back(hero().data.Attack());
    pass(1);
  }
  EXPECT_THAT(attacks, ElementsAre(30, 50, 70, 70));
  EXPECT_EQ(changes, 4);
  // The last give came at 3 s and renewed the 5 s although the stacks were full, so the buff ends
  // at 8 s. The passes stop at 7.8 s and 8.1 s, on both sides of it.
  pass(3.8);
  EXPECT_EQ(hero().data.Attack(), 70);
  pass(0.3);
  EXPECT_EQ(hero().data.Attack(), 10);
  EXPECT_EQ(changes, 4);

  give(hero(), 2);
  EXPECT_EQ(hero().data.CurHp, 200);
  buffs().RemoveBuff(2, 1);
  EXPECT_EQ(hero().data.CurHp, 100);
  EXPECT_EQ(changes, 6);
}

TEST_F(BuffKindsTest, AnActionChangesUntilTheBuffEnds) {
  content.write("ResAction", R"([{"id": 7001, "cooldown": 4000, "allTime": 100}])");
  content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero"},
                                {"id": 7, "name": "mob", "hp": 10, "presetActionPool": [7001]}])");
  beginWith(R"({"id": 1, "type": "ActionChange", "args": ["7001", "0", "-500"], "stackable": true, "maxStacks": 2},
               {"id": 2, "type": "ActionChange", "args": ["7001", "1", "2"]},
               {"id": 3, "type": "ActionChange", "args": ["7001", "2", "-50"]})");
  BaseActor& monster = enemy(mob);
  const ActionCD& cd = monster.ActionManager.cdManager();
  const float usual = cd.GetCD(7001);
  for (const int id : {1, 2, 3}) give(monster, id);
  // Halving alone would give exactly half, so being strictly below it shows that the -500 counts
  // beside the -50 percent.
  EXPECT_LT(cd.GetCD(7001), usual / 2);
  EXPECT_EQ(cd.GetMaxStacks(7001), 2);
  give(monster, 1);
  for (const int id : {1, 2, 3}) monster.BuffManager.RemoveBuff(id, 0);
  EXPECT_EQ(cd.GetCD(7001), usual);
  EXPECT_EQ(cd.GetMaxStacks(7001), 1);
}

TEST_F(BuffKindsTest, ParalysisForbidsAllActionsUntilItEnds) {
  beginWith(R"({"id": 1, "type": "Paralyse", "lifetime": 1})");
  BaseActor& monster = enemy(mob);
  pass(1);
  give(monster, 1);
  const ActorData& data = monster.data;
  EXPECT_TRUE(data.IsNormalAttackFobidden() && data.IsSpecialAttackFobidden() && data.IsRollingFobidden() &&
              data.IsMovingFobidden() && data.IsRotateFobidden());
  EXPECT_TRUE(data.NeedInterruptAction);
  pass(1.25);
  // Joined by ||, so a single ban that stays behind fails the test.
  EXPECT_FALSE(data.IsNormalAttackFobidden() || data.IsSpecialAttackFobidden() || data.IsRollingFobidden() ||
               data.IsMovingFobidden() || data.IsRotateFobidden());
}

TEST_F(BuffKindsTest, CardsChangeCoresAndTheRun) {
  beginWith(R"({"id": 1, "type": "FireCore"},
               {"id": 2, "type": "FireChange", "args": ["3", "-10", "7", "20"], "stackable": true, "maxStacks": 9},
               {"id": 3, "type": "CommonMiscChange", "args": ["6", "25", "3", "5.5"]},
               {"id": 4, "type": "BurnChange", "args": ["2", "0.5"]}, {"id": 5, "type": "FireChange", "args": ["3"]})");
  std::vector<std::string> notifications;
  game->buffs.of[ResBuffType::FireCore] = {
      .make = [&] { return std::make_shared<ListeningCore>(CoreBuffType::Fire, notifications); }};
  give(hero(), 2);  // The change is lost, because there is no core yet.
  buffs().RemoveBuff(2, 0);
  give(hero(), 1);
  const BaseCoreBuff& core = *buffs().GetCoreBuff(CoreBuffType::Fire);
  // The change row holds pairs of position and value: -10 at 3 and 20 at 7. Two gives add up to
  // -20 and 40, and one removal takes back one share.
  const auto sums = [&] { return std::pair(core.GetAdditionalValue(3), core.GetAdditionalValue(7)); };
  give(hero(), 2);
  give(hero(), 2);
  EXPECT_EQ(sums(), std::pair(-20.0f, 40.0f));
  buffs().RemoveBuff(2, 0);
  EXPECT_EQ(sums(), std::pair(-10.0f, 20.0f));

  give(hero(), 3);
  give(hero(), 4);
  EXPECT_EQ(game->misc.Common.Size(), 25);
  EXPECT_EQ(game->misc.Common.CoolDown(), 5);
  EXPECT_EQ(game->misc.Burn.Damage(), 0.5f);
  buffs().RemoveBuff(3, 0);
  buffs().RemoveBuff(4, 0);
  EXPECT_EQ(game->misc.Common.Size(), 0);
  EXPECT_EQ(game->misc.Burn.Damage(), 0);
  EXPECT_EQ(give(hero(), 5), nullptr);  // an index without its value
}

// A card gives the position of the number that it changes, and the code gives the member.
TEST(BuffKinds, TheSlotOfAMemberIsThePositionOfItsField) {
  BuffFactory factory;
  addBuffKinds(factory);
  int records = 0;
  for (const auto& [type, kind] : factory.of) {
    // A kind that changes something has a list as its last argument, and the first field of a list
    // entry is the slot, whose record names the members that can be changed.
    const engine::FieldType* entry = kind.arguments ? (kind.arguments->fields().end() - 1)->type->entry : nullptr;
    if (!entry || !entry->record) continue;  // It changes nothing.
    const engine::RecordType& slots = *entry->record->fields().begin()->type->record;
    // Position n has to lie at n times the size of a float, so the third member at 8. A gap or a
    // member of another size would send a card's number to the wrong place.
    std::ptrdiff_t expected = 0;
    for (const engine::Field& field : slots.fields()) {
      EXPECT_EQ(field.offset, expected) << slots.id.name() << " " << field.name;
      expected += sizeof(float);
    }
    ++records;
  }
  // Without a lower bound the test would pass even if the loop skipped all kinds.
  EXPECT_GE(records, 22);
}

// --- life steal and regeneration ---

TEST_F(BuffKindsTest, LifeStealAndRegenerationFollowTheRunsParameters) {
  beginWith(R"({"id": 1, "type": "Lifesteal"}, {"id": 2, "type": "Liferegen"})");
  game->misc.Reset();
  hero().data.attributes[EntityAttributeMap::MaxHP].ChangeBaseValue(230);
  give(hero(), 1);
  give(hero(), 2);
  pass(7);
  EXPECT_EQ(hero().data.CurHp, 100);

  game->misc.Common.ApplyArgumentsChange(1, 8, 10);
  frame();
  EXPECT_EQ(hero().data.valueOf(EntityAttributeMap::LifeSteal), 10);
  buffs().RemoveBuff(1, 0);
  EXPECT_EQ(hero().data.valueOf(EntityAttributeMap::LifeSteal), 0);

  buffs().Reset();
  give(hero(), 2);
  game->misc.Common.ApplyArgumentsChange(1, 12, 5);
  // The heal comes every 5 s: none at 4.75 s, then two by 10 s. Five percent of 230 is 11.5, which
  // heals 12, so 100 becomes 124.
  pass(4.75);
  EXPECT_EQ(hero().data.CurHp, 100);
  pass(5.25);
  EXPECT_EQ(hero().data.CurHp, 124);
  // Five percent of 240.9 is 12.045, which would round up to 13, while five percent of 240 is 12.
  hero().data.attributes[EntityAttributeMap::MaxHP].ChangeBaseValue(240.9f);  // Only whole HP count.
  pass(5);
  EXPECT_EQ(hero().data.CurHp, 136);
  game->misc.Common.ApplyArgumentsChange(1, 13, -9);  // a negative interval
  pass(5);
  // At most one more heal of 12: a negative interval must not make the timer run again and again.
  EXPECT_LE(hero().data.CurHp, 148);
}

TEST_F(BuffKindsTest, OnlyActorsHaveAttributes) {
  beginWith(
      R"({"id": 1, "type": "AttributeChange", "args": ["1", "0", "0", "20"]}, {"id": 2, "type": "Counter"})");
  struct Summoned final : BaseEntity {
    explicit Summoned(engine::Scene& scene) : BaseEntity(data) { EntityGO = VFXRoot = &scene.create("ball"); }
    EntityData data{EntityType::Summon};
    game::BuffManager buffs{*this};
  } ball(game->engine.scene);
  // Refusing buff 1 doesn't stop the list, so buff 2 is still added.
  ball.buffs.InitBuffs(std::vector{1, 2});
  EXPECT_THAT(ball.buffs.GetBuffsIds(), ElementsAre(2));
  EXPECT_TRUE(log.contains("only actors can have it"));
}

}  // namespace
}  // namespace game
