/*
 * Checks that handles to removed values stay dead, and that the map may be changed while it is
 * being iterated or while it destroys a value.
 */
#include "engine/core/slot_map.h"

#include <gmock/gmock.h>

#include <functional>
#include <memory>

namespace engine {
namespace {

TEST(SlotMap, AStaleHandleStaysInvalidWhenItsSlotIsReused) {
  SlotMap<int> map;
  const auto first = map.add(1);
  EXPECT_TRUE(map.remove(first));
  EXPECT_FALSE(map.remove(first));
  const auto second = map.add(2);
  // The index is reused, so something else in the handle has to tell the two apart.
  EXPECT_EQ(second.index, first.index);
  EXPECT_EQ(map.get(first), nullptr);
  EXPECT_EQ(*map.get(second), 2);
  EXPECT_EQ(map.get({}), nullptr);
  EXPECT_EQ(map.size(), 1u);
}

TEST(SlotMap, MayRemoveWhileIterating) {
  SlotMap<int> map;
  const auto a = map.add(1), b = map.add(2), c = map.add(3);
  std::vector<int> seen;
  map.each([&](SlotMap<int>::Id id, int value) {
    seen.push_back(value);
    // Removes the current value and the next; b is then skipped and c still visited.
    if (id == a) map.remove(a), map.remove(b);
  });
  EXPECT_THAT(seen, testing::ElementsAre(1, 3));
  EXPECT_EQ(*map.get(c), 3);
}

TEST(SlotMap, TheDestructorOfAValueMayAddOthers) {
  using End = std::function<void(void*)>;
  SlotMap<std::unique_ptr<void, End>> map;
  int dummy = 0;
  SlotMap<std::unique_ptr<void, End>>::Id id;
  id = map.add({&dummy, [&](void*) {
                  // The value is destroyed when its handle is already invalid. The hundred
                  // additions that follow must not disturb the removal in progress.
                  EXPECT_EQ(map.get(id), nullptr);
                  for (int i = 0; i < 100; ++i) map.add({nullptr, [](void*) {}});
                }});
  map.remove(id);
  EXPECT_EQ(map.size(), 100u);
}

}  // namespace
}  // namespace engine
