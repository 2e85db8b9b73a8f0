/*
 * Checks how a target or an empty spot is chosen around a point, and which enemies a strike area
 * reaches. The tests place monsters by hand, search with `choice` and compare what it returns with
 * their places. Choices among equals are random, so the tests repeat them and compare the set of
 * results.
 */
#include "skills/cores/target_choice.h"

#include <set>

#include "skills/cores/strike_area.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

class TargetChoiceTest : public SkillsFight {
 protected:
  using Measure = TargetChoice::Measure;
  static constexpr engine::Vec3 origin{0, 0, 0}, tap{0, 0, 0}, north{0, 0, 1};

  TargetChoiceTest() { begin(""); }

  // The frames run before the monsters are moved, so that these have appeared by then. The order
  // of `places` is the index that tests use.
  void place(const std::vector<engine::Vec3>& places) {
    actors().ClearExceptPlayer();
    monsters.clear();
    for (std::size_t i = 0; i < places.size(); ++i) monsters.push_back(&enemy(rock));
    frames(3);
    for (std::size_t i = 0; i < places.size(); ++i) monsters[i]->RePos(places[i]);
  }

  std::vector<BaseActor*> monsters;
  TargetChoice choice;
};

// A range of 10 makes 5 the limit of near. At z = 4, x = 2.2 is 28.8 degrees off the aim and x =
// 2.4 is 31. At a height of 9, z = 6 is 10.8 away in space but 6 on the ground.
TEST_F(TargetChoiceTest, PrefersTheAimThenTheNearThenAnyAndPicksEachOfThem) {
  const struct {
    const char* what;
    std::vector<engine::Vec3> places;
    engine::Vec3 aim;
    std::set<int> picked;
    Measure range = Measure::InSpace, nearness = Measure::OnGround;
  } cases[] = {
      {"within 30 degrees, to both sides", {{0, 0, -1}, {2.2f, 0, 4}, {-2.2f, 0, 4}, {2.4f, 0, 4}}, north, {1, 2}},
      {"near beats far on the aim", {{0, 0, 6}, {0, 0, -5}}, north, {1}},
      {"a tap has no aim", {{0, 0, 2}, {0, 0, -2}, {0, 0, 7}}, tap, {0, 1}},
      {"the boundary counts", {{0, 0, 10}, {7, 0, 0}, {0, 0, -10.01f}}, north, {0, 1}},
      {"height counts in space", {{0, 9, 6}, {7, 0, 0}}, tap, {1}},
      {"but not on the ground", {{0, 9, 6}, {7, 0, 0}}, tap, {0, 1}, Measure::OnGround},
      {"near on the ground", {{0, 4, 4}, {7, 0, 0}}, tap, {0}},
      {"but not in space", {{0, 4, 4}, {7, 0, 0}}, tap, {0, 1}, Measure::InSpace, Measure::InSpace},
  };
  for (const auto& one : cases) {
    place(one.places);
    std::set<int> picked;
    for (int i = 0; i < 60; ++i) {
      const BaseActor* target = choice.find(origin, 10, one.range).preferred(one.aim, one.nearness);
      // If there is no target, the index is the number of monsters, which no case expects.
      picked.insert(static_cast<int>(std::ranges::find(monsters, target) - monsters.begin()));
    }
    EXPECT_EQ(picked, one.picked) << one.what;
  }
}

TEST_F(TargetChoiceTest, WithNobodyInRangeTheSpotLiesInTheNearHalf) {
  place({{0, 0, -15}});
  const engine::Vec3 from{3, 0, 1};
  std::set<std::pair<bool, bool>> quarters;
  for (int i = 0; i < 100; ++i) {
    // Only the direction of the aim counts: its length of 7 is more than the 5 allowed.
    const engine::Vec3 aimed = choice.find(from, 10).spot(north * 7.0f) - from;
    EXPECT_EQ(aimed.x, 0);
    EXPECT_THAT(aimed.z, testing::AllOf(testing::Gt(0), testing::Le(5)));
    const engine::Vec3 tapped = choice.spot(tap) - from;
    EXPECT_LE(glm::length(tapped), 5.001f);
    quarters.insert({tapped.x > 0, tapped.z > 0});
  }
  // Without an aim the spots must spread to all sides.
  EXPECT_EQ(quarters.size(), 4u);
}

TEST_F(TargetChoiceTest, ADeadBodyIsPresentButNoTarget) {
  place({{0, 0, 4}});
  EXPECT_TRUE(isEnemyWithin(origin, 4));
  EXPECT_FALSE(isEnemyWithin(origin, 3.99f));
  // Health is set directly, so the body stays among the actors.
  monsters[0]->data.CurHp = 0;
  EXPECT_FALSE(isEnemyWithin(origin, 10));
  EXPECT_EQ(choice.find(origin, 10).any(), nullptr);
  EXPECT_TRUE(isAnyEnemyPresent());
}

TEST_F(TargetChoiceTest, AStrikeHitsTheLivingInsideItsRadiusButNotOnIt) {
  place({{0, 0, 1.99f}, {2, 0, 0}, {0, 0, -1}, {0, 2, 1}, {-1, 0, 0}});
  monsters[2]->data.CurHp = 0;
  std::vector<BaseActor*> hit;
  StrikeArea{origin, 2}.forEachEnemy([&](BaseActor& monster) { hit.push_back(&monster); });
  // Left out are the one exactly at 2, the dead one and the one at a height of 2, which is 2.24
  // away in space.
  EXPECT_THAT(hit, testing::ElementsAre(monsters[0], monsters[4]));
}

}  // namespace
}  // namespace game
