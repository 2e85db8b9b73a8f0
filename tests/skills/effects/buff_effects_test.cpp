/*
 * Checks the effects that give buffs to actors or take them away, singly, by tag, by stack or over
 * an area. begin loads the effect rows together with the buff rows shared by the fixture. The
 * effects are then fired through SkillEffect::Event or MultiEvent, and the result is read from the
 * target's BuffManager.
 */
#include "engine/scene/event.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/buff_factory.h"
#include "entities/buffs/buff_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BuffEffectsTest : public SkillsFight {
 protected:
  // Only buff 2 stacks. Buff 1 adds a new entry each time it is given, which lets the tests count
  // applications by the number of ids.
  static constexpr std::string_view buffs = R"(
      {"id": 1, "type": "Counter", "tag": "Debuff"},
      {"id": 2, "type": "Counter", "stackable": true, "maxStacks": 9},
      {"id": 3, "type": "Stone"})";
};

TEST_F(BuffEffectsTest, AnEffectAppliesABuffTheGivenNumberOfTimes) {
  begin(R"({"id": 1, "type": "Buff", "args": ["1", "3"]}, {"id": 2, "type": "Buff", "args": ["1", "3", "9"]},
           {"id": 3, "type": "Buff", "args": ["1", "0"]}, {"id": 4, "type": "Buff", "args": ["77"]})",
        buffs);
  BaseActor& monster = enemy(mob);
  // The reset makes every result the count of this one call, not a running total.
  const auto given = [&](int effect, int times, BaseEntity* source) {
    monster.BuffManager.Reset();
    SkillEffect::MultiEvent(source, &monster, effect, SkillEffect::NoneExt, times);
    return monster.BuffManager.GetBuffsIds().size();
  };
  // The row gives the buff 3 times and the event is repeated twice, which makes 6.
  EXPECT_EQ(given(1, 2, &hero()), 6);
  EXPECT_EQ(given(1, 0, &hero()), 0);
  EXPECT_EQ(given(2, 1, nullptr), 1);  // The count is ignored unless it is the last argument.
  EXPECT_EQ(given(3, 1, &hero()), 0);
  EXPECT_EQ(given(4, 1, &hero()), 0);

  struct Shot final : BaseEntity {
    Shot() : BaseEntity(data) {}
    EntityData data{EntityType::FlyingObject};
  } shot;
  // A null source was accepted above, but a flying object as the source gives nothing.
  EXPECT_EQ(given(1, 1, &shot), 0);
  monster.reactions.KillSelf();
  EXPECT_EQ(given(1, 1, &hero()), 0);
}

TEST_F(BuffEffectsTest, EffectsRemoveBuffs) {
  begin(R"({"id": 1, "type": "RemoveBuff", "args": ["1", "2"]}, {"id": 2, "type": "RemoveBuff", "args": ["1"]},
           {"id": 3, "type": "RemoveBuffStack", "args": ["2", "2"]}, {"id": 4, "type": "RemoveBuffByTag", "args": ["2"]})",
        buffs);
  // Leaves six separate entries of buff 1 and a single entry of buff 2 with 7 stacks.
  for (const int id : {1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2}) give(hero(), id);
  // The entry of buff 2 is subtracted, so this is the number of buffs with id 1 as long as buff 2
  // keeps a stack.
  const auto left = [&] { return hero().BuffManager.GetBuffsIds().size() - 1; };
  SkillEffect::Event(nullptr, &hero(), 1);
  EXPECT_EQ(left(), 4);
  SkillEffect::MultiEvent(nullptr, &hero(), 2, SkillEffect::NoneExt, 2);
  EXPECT_EQ(left(), 2);
  // Three events of 2 stacks each take 6 of the 7, so the entry itself survives.
  SkillEffect::MultiEvent(nullptr, &hero(), 3, SkillEffect::NoneExt, 3);
  EXPECT_EQ(hero().BuffManager.FindBuff(2)->Stack, 1);
  SkillEffect::Event(nullptr, &hero(), 4);
  EXPECT_EQ(left(), 1);
}

TEST_F(BuffEffectsTest, RangeBuffAppliesToAllOpponentsInTheArea) {
  begin(R"({"id": 1, "type": "RangeBuff", "args": ["1", "3", "1", "1", "2"]})", buffs);
  BaseActor* const monsters[] = {&enemy(mob, {2, 0}), &enemy(mob, {0, 3}), &enemy(mob, {9, 0})};
  pass(1);
  const auto given = [&](const SkillEffectExpansionStruct& ext, int times) {
    std::vector<std::size_t> counts;
    for (BaseActor* monster : monsters) monster->BuffManager.Reset();
    SkillEffect::MultiEvent(&hero(), nullptr, 1, ext, times);
    for (BaseActor* monster : monsters) counts.push_back(monster->BuffManager.GetBuffsIds().size());
    return counts;
  };
  EXPECT_THAT(given({}, 1), ElementsAre(2, 0, 0));
  // A Size of 4 brings in the enemy at distance 3, and two events of 2 buffs each make 4. The
  // enemy at 9 stays outside.
  EXPECT_THAT(given({.Size = 4}, 2), ElementsAre(4, 4, 0));
  EXPECT_THAT(hero().BuffManager.GetBuffsIds(), IsEmpty());
}

TEST_F(BuffEffectsTest, AReactionBuffReceivesTheTransformValues) {
  begin(R"({"id": 1, "type": "Buff", "args": ["3", "2"]})", buffs);
  // Static because a local struct can't use the automatic variables of its function. It therefore
  // outlives the test and is cleared before use.
  static std::vector<std::pair<float, float>> values;
  struct Reaction final : BaseBuff {
    void SetValue(float value, float value2) override { values.emplace_back(value, value2); }
  };
  values.clear();
  game->buffs.of[ResBuffType::Stone] = {.make = [] { return std::make_shared<Reaction>(); }};
  SkillEffect::Event(&hero(), &enemy(mob), 1);
  // Without Transform the buff is still made, but SetValue isn't called.
  EXPECT_THAT(values, IsEmpty());
  SkillEffect::Event(&hero(), &enemy(mob), 1, {.Transform = true, .TransformValue = 1.5f, .TransformValue1 = 2});
  EXPECT_THAT(values, ElementsAre(std::pair(1.5f, 2.0f), std::pair(1.5f, 2.0f)));
}

}  // namespace
}  // namespace game
