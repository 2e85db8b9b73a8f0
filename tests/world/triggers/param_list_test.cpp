#include "world/triggers/param_list.h"

#include <gtest/gtest.h>

#include <map>
#include <string>
#include <vector>

#include "app/content/content_kinds.h"

namespace game {
namespace {

using List = std::vector<std::string>;

// The parameters of a new object, and others that differ from them and from each other wherever they can.
struct Lists {
  List initial, other;
};

template <class Kind>
void expectLists(const auto& factory, const std::map<Kind, Lists>& cases) {
  const std::span<const std::string_view> names = engine::EnumNames<Kind>::names;
  for (std::size_t number = 0; number < names.size(); ++number) {
    if (names[number].empty()) continue;
    SCOPED_TRACE(names[number]);
    const auto kind = static_cast<Kind>(number);
    ASSERT_TRUE(cases.contains(kind));
    const auto& [initial, other] = cases.at(kind);
    EXPECT_EQ(factory.InitList(kind), initial);

    TriggerParams params(other);
    const auto object = factory.Create(kind, params);
    ASSERT_TRUE(object) << params.fault();
    EXPECT_EQ(params.doubts(), List{});
    EXPECT_EQ(factory.ChangeDataStructToList(kind, *object), other);
    const auto* whole = dynamic_cast<const void*>(object.get());
    EXPECT_TRUE(factory.paramsOf(kind).equal(whole, whole));
  }
}

TEST(ParamList, EveryKindWritesTheParametersThatItReads) {
  const ContentKinds kinds;
  expectLists<ConditionType>(
      kinds.triggers.conditions,
      {
          {ConditionType::TriggerArea, {{"None", "0", "0", "0", "0", "0"}, {"A", "2", "1", "3", "2", "-7"}}},
          {ConditionType::TriggerAreaCloseOrOpen, {{"", "0"}, {"A", "1"}}},
          {ConditionType::TriggerCountDown, {{"", "0"}, {"T", "3000"}}},
          {ConditionType::RoomDoor, {{"0", "0"}, {"1", "1"}}},
          {ConditionType::EndBatchMonsterClear, {{"0", "0"}, {"0", "3"}}},
          {ConditionType::InteractiveSuccess, {{"0"}, {"2"}}},
      });
  expectLists<ThingTriggered>(kinds.triggers.things,
                              {
                                  {ThingTriggered::TriggerCloseOrOpen, {{"None", "0"}, {"T", "1"}}},
                                  {ThingTriggered::TriggerAreaCloeseOrOpen, {{"None", "0"}, {"A", "1"}}},
                                  {ThingTriggered::CreateObj, {{"0", "0", "0", "0"}, {"3", "5", "-1.5", "2"}}},
                                  {ThingTriggered::OperateDoor, {{"0", "0"}, {"1", "1"}}},
                                  {ThingTriggered::ReleaseMonstersByBatch, {{"1"}, {"2"}}},
                                  {ThingTriggered::AddSkillEffect, {{"None", "0"}, {"Enemy", "5"}}},
                                  {ThingTriggered::StartCreateMonsters, {}},
                                  {ThingTriggered::NextLevel, {}},
                                  {ThingTriggered::EnterBossRoom, {}},
                                  {ThingTriggered::ChangeNavMap, {{"0"}, {"1"}}},
                                  {ThingTriggered::PopUI, {{"MainTopGroup"}, {"Victory"}}},
                                  {ThingTriggered::OperateDoorInRoom, {{"1", "0"}, {"2", "1"}}},
                                  {ThingTriggered::PathFindingNode, {{"None"}, {"W"}}},
                                  {ThingTriggered::PostVictoryEvent, {}},
                              });
}

TEST(ParamList, ActionsHaveNamesOfTheirOwnForTheseLists) {
  const ContentKinds kinds;
  const ThingStructFactory& things = kinds.triggers.things;
  EXPECT_EQ(things.InitListByDataStruct(ThingTriggered::ReleaseMonstersByBatch), List{"1"});
  EXPECT_EQ(things.InitListByTriggerDataStruct(), (List{"None", "0"}));
  const List written{"T", "1"};
  TriggerParams params(written);
  const auto trigger = things.Create(ThingTriggered::TriggerCloseOrOpen, params);
  EXPECT_EQ(things.ChangeTriggerDataStructToList(*trigger), written);
}

}  // namespace
}  // namespace game
