// Walking monsters reach a standing hero, whatever lies between them.
#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/core/random.h"
#include "entities/navigation/nav_map.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_manager.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

class ChaseTest : public testing::Test, protected Fight {
 protected:
  // The monsters have the radii and speeds of the game's own, and the last is as large as a boss.
  static constexpr int firstMonster = 11, monsterKinds = 6;

  ChaseTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1},
      {"id": 11, "hp": 9, "radius": 0.4, "movespeed": 2.5}, {"id": 12, "hp": 9, "radius": 0.45, "movespeed": 2.4},
      {"id": 13, "hp": 9, "radius": 0.5, "movespeed": 3.2}, {"id": 14, "hp": 9, "radius": 0.6, "movespeed": 1.3},
      {"id": 15, "hp": 9, "radius": 0.7, "movespeed": 2.9}, {"id": 16, "hp": 9, "radius": 1.2, "movespeed": 2}])");
    start();
    hero();
  }

  void stamp(const Wall& block) {
    game->manager.RoomToLogicMap->ChangeLogicMapNodesInRect(HeightType::ShortWall, {0, 0}, block.center,
                                                            block.size);
  }
  BaseActor& chaser(int id, Vec2 from) {
    BaseActor& monster = enemy(id, from);
    monster.targeting.SetTargetPos(hero().position(), FindSimilarNodeType::Cross);
    return monster;
  }
  // Also expects that the monster never steps from a free cell into a blocked one.
  testing::AssertionResult arrives(BaseActor& monster) {
    const auto isFree = [&] { return game->navMap.IsCanWalk(game->navMap.FindNode(monster.position())); };
    const double deadline = now() + 2 + 40 / monster.data.MoveSpeed();
    while (glm::distance(monster.position(), hero().position()) > 0.75f) {
      const bool wasFree = isFree();
      frame();
      if (now() > deadline || (wasFree && !isFree()))
        return testing::AssertionFailure() << (isFree() ? "stuck at " : "in a block at ") << monster.position().x
                                           << ", " << monster.position().z;
    }
    return testing::AssertionSuccess();
  }
};

// CHASES=1000 is the full sweep. The blocks may touch and overlap, but leave both ends of the room free.
TEST_F(ChaseTest, AMonsterGetsRoundRandomBlocks) {
  const char* const asked = std::getenv("CHASES");
  const int count = asked ? std::atoi(asked) : 36;
  for (int seed = 0; seed < count; ++seed) {
    engine::Random random(static_cast<std::uint64_t>(seed));
    const auto within = [&](float low, float high) {
      return Vec2{random.range(low, high), random.range(low, high)};
    };
    const Vec3 across = engine::rotateAboutUp(engine::forward, random.range(0.0f, 360.0f)) * 7.5f;
    makeRoom({24, 24});
    for (int blocks = random.range(1, 6); blocks > 0; --blocks) stamp({within(-2.5f, 2.5f), within(0.3f, 4)});
    if (seed % 4 != 1) game->manager.RoomToLogicMap->ProcessObstacles();
    hero().RePos(across);
    BaseActor& monster = chaser(firstMonster + random.range(0, monsterKinds), {-across.x, -across.z});

    if (seed % 4 >= 2) {  // One more block appears in front of the monster, or on top of it.
      pass(random.range(0.7f, 2.5f));
      const Vec3 pos = monster.position() + monster.data.MoveDirection * random.range(0.0f, 2.5f);
      stamp({{pos.x, pos.z}, within(0.3f, 3)});
    }
    EXPECT_TRUE(arrives(monster)) << "seed " << seed;
    monster.DestroySelf();
  }
}

TEST_F(ChaseTest, AMonsterInsideABlockKeepsItsPath) {
  makeRoom({24, 24});
  hero().RePos({7, 0, 0});
  BaseActor& monster = chaser(firstMonster, {-7.25f, 0.25f});
  monster.data.attributes[EntityAttributeMap::Movespeed].ChangeBaseValue(0);
  pass(1);
  stamp({{-7, 0}, {3, 3}});
  frame();
  std::vector<int>& nodes = monster.NavPath.nodes;
  ASSERT_GT(nodes.size(), 2) << "the block makes it search once";
  nodes.pop_back();  // Another search would restore the node.
  const std::vector<int> marked = nodes;
  frames(3);
  EXPECT_EQ(nodes, marked);
}

TEST_F(ChaseTest, AMonsterGoesRoundTwoBlocksThatTouchAtACorner) {
  makeRoom({24, 24}, {{.center = {-1, 1}, .size = {2, 2}}, {.center = {1, -1}, .size = {2, 2}}});
  hero().RePos({3.25f, 0, 3.25f});
  EXPECT_TRUE(arrives(chaser(firstMonster, {-3.25f, -3.25f})));
}

}  // namespace
}  // namespace game
