// The layouts of the game's own rooms: what blocks the way leaves room for the doors, and no monster arrives in
// it.
#include <gmock/gmock.h>

#include <algorithm>

#include "app/sandbox.h"
#include "support/test_game.h"
#include "world/data/find_entry.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"

namespace game {
namespace {

// Checks the layouts in the game's built-in content. Footprints and positions are relative to the
// middle of the room, so a room of 20 x 20 reaches from -10 to 10 on both axes.
class AuthoredLayouts : public testing::Test {
 protected:
  using Vec2 = engine::Vec2;

  struct Block {
    Vec2 center, size;
    // The distance along the axis where the point is farther out, negative inside the block. Past
    // a corner it is less than the straight line: for a 2 x 1 block at the origin, the point (2,
    // 1.5) gives 1, not 1.41.
    float distanceTo(Vec2 point) const {
      const Vec2 away = glm::abs(point - center) - size / 2.0f;
      return std::max(away.x, away.y);
    }
    // The gap has to be negative on both axes, so blocks that merely touch do not overlap.
    bool overlaps(const Block& other) const {
      const Vec2 gap = glm::abs(center - other.center) - (size + other.size) / 2.0f;
      return gap.x < 0 && gap.y < 0;
    }
  };

  // A layout stores a kind and a position. The size comes from the shared base info, looked up by
  // that kind.
  std::vector<Block> blocksOf(const RoomDataSO& layout) const {
    const auto& [decorations, highWalls] = utility.loadBaseInfoSO();
    std::vector<Block> blocks;
    for (const FloorDecorationSO& set : layout.floorDecorations)
      for (const auto& [kind, pos] : set.decorations)
        blocks.push_back(
            {onGround(pos), findEntry(decorations.baseInfos, &FloorDecorationBaseInfo::fType, kind)->fSize});
    for (const HighWallSO& set : layout.highWalls)
      for (const auto& [kind, pos] : set.walls)
        blocks.push_back({onGround(pos), findEntry(highWalls.baseInfos, &HighWallBaseInfo::hType, kind)->hSize});
    return blocks;
  }

  TestGame game;
  // Refers into game, which must stay declared before it, as members are initialised in that
  // order.
  const RoomUtility& utility = game.sandbox.battle.rooms.utility;
};

TEST_F(AuthoredLayouts, KeepTheirDoorsFreeAndPlaceEveryMonsterOnFreeFloor) {
  constexpr float passage = 5, depth = 2.5f, elbowRoom = 0.5f, fromDoor = 3;
  int count = 0;
  for (const std::string& path : utility.assets().list(engine::Assets::builtin, RoomDataSO::folder)) {
    // The base info turns up in the same listing but holds sizes, not a layout.
    if (path == BaseInfoSO::path()) continue;
    SCOPED_TRACE(path);
    const RoomDataSO& layout = MapFile<RoomDataSO>::load(utility.assets(), path)->record;
    const Vec2 half = Vec2(layout.size) / 2.0f;
    const std::vector<Block> blocks = blocksOf(layout);
    const Vec2 doors[] = {{0, half.y}, {0, -half.y}, {half.x, 0}, {-half.x, 0}};
    for (const Block& block : blocks) {
      EXPECT_TRUE(glm::all(glm::lessThanEqual(glm::abs(block.center) + block.size / 2.0f, half)));
      for (const Vec2 door : doors) {
        // The zone is centred on the wall's line, so half of it lies outside. For a door at (0,
        // 10) it covers x from -2.5 to 2.5 and y from 7.5 to 12.5.
        const Vec2 size = door.x == 0 ? Vec2(passage, 2 * depth) : Vec2(2 * depth, passage);
        EXPECT_FALSE(block.overlaps({door, size})) << block.center.x << " " << block.center.y;
      }
    }
    for (const MonsterRefreshPointSO& plan : layout.monsterRefreshPoints)
      for (const MonsterBatchInfo& batch : plan.mInfos)
        for (const MonsterInfo& monster : batch.monsters) {
          ++count;
          const Vec2 at = monster.pos;
          EXPECT_TRUE(glm::all(glm::lessThanEqual(glm::abs(at) + elbowRoom, half))) << at.x << " " << at.y;
          for (const Block& block : blocks) EXPECT_GE(block.distanceTo(at), elbowRoom) << at.x << " " << at.y;
          // The first batch is told by its address, so the loop must take batches by reference.
          // Later batches get 0, which any distance meets.
          const float enough = &batch == &plan.mInfos.front() ? fromDoor : 0;
          for (const Vec2 door : doors) EXPECT_GE(glm::distance(at, door), enough) << at.x << " " << at.y;
        }
  }
  // Without this, an empty listing would pass with nothing checked.
  EXPECT_GT(count, 0);
}

}  // namespace
}  // namespace game
