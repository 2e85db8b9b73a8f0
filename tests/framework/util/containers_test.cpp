/*
 * Tests three containers: a priority queue, a pool of entities by id, and a pool of scene objects.
 * For the queue the order of equal items is fixed as well. The pools are followed through a round
 * trip, from inserting an object to fetching it again, including what becomes of its state and of
 * objects that were destroyed meanwhile.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "engine/scene/scene.h"
#include "framework/util/native_pool.h"
#include "framework/util/pool.h"
#include "framework/util/priority_queue.h"

namespace game {
namespace {

TEST(PriorityQueue, GivesTheSmallestFirst) {
  PriorityQueue<int> queue;
  for (const int item : {5, 3, 8, 3}) queue.Enqueue(item);
  EXPECT_TRUE(queue.Contains(8));
  EXPECT_FALSE(queue.Contains(4));
  for (const int item : {3, 3, 5, 8}) EXPECT_EQ(queue.Dequeue(), item);
  EXPECT_EQ(queue.Count(), 0u);
}

// Pathfinding depends on this order, which was derived by hand from the rules in the header.
TEST(PriorityQueue, EqualItemsComeOutInAFixedOrder) {
  struct Node {
    int cost;
    char name;
  };
  struct Cheaper {
    bool operator()(const Node& a, const Node& b) const { return a.cost < b.cost; }
  };
  PriorityQueue<Node, Cheaper> queue;
  const auto drain = [&] {
    std::string names;
    while (queue.Count() > 0) names += queue.Dequeue().name;
    return names;
  };
  for (const char name : {'a', 'b', 'c', 'd', 'e'}) queue.Enqueue({1, name});
  // Matches a binary heap where the last item moves to the root and sinks below equal children,
  // the left one first. After a leaves, e sinks below b and d, so b is next and then d.
  EXPECT_EQ(drain(), "abdec");
  for (const Node node : {Node{2, 'a'}, Node{2, 'b'}, Node{1, 'c'}, Node{2, 'd'}}) queue.Enqueue(node);
  EXPECT_EQ(drain(), "cbda");
}

// Has what BasePool needs of an entity. The template finds these members by name, so they can't be
// renamed here alone.
struct Entity {
  struct Row {
    int ResId;
  };
  struct SceneObject {
    bool active = true;
    void setActive(bool on) { active = on; }
  };
  Entity(int id, char letter) : Data(new Row{id}), name(letter) {}
  void Reset() { ++resets; }

  std::unique_ptr<Row> Data;
  std::unique_ptr<SceneObject> EntityGO = std::make_unique<SceneObject>();
  char name;
  int resets = 0;
};

TEST(BasePool, ReturnsTheLastPooledEntityOfAnId) {
  BasePool<Entity> pool;
  EXPECT_EQ(pool.FetchFromPool(7), nullptr);
  for (const char name : {'A', 'B'}) pool.InsertToPool(std::make_unique<Entity>(7, name));
  auto other = std::make_unique<Entity>(8, 'C');
  // Stays valid after the move, which hands over the entity without relocating its scene object.
  const auto* const sceneObject = other->EntityGO.get();
  pool.InsertToPool(std::move(other));
  EXPECT_FALSE(sceneObject->active);

  // The reverse of the order of insertion. One trip through the pool resets an entity once and
  // makes its object active again.
  for (const char name : {'B', 'A'}) {
    const std::unique_ptr<Entity> entity = pool.FetchFromPool(7);
    ASSERT_TRUE(entity);
    EXPECT_EQ(entity->name, name);
    EXPECT_EQ(entity->resets, 1);
    EXPECT_TRUE(entity->EntityGO->active);
  }
  EXPECT_EQ(pool.FetchFromPool(7), nullptr);
}

TEST(BaseNatviePool, SkipsObjectsThatAreGone) {
  engine::Scene scene;
  BaseNatviePool pool;
  engine::Object &kept = scene.create("kept"), &lost = scene.create("lost");
  pool.InsertToPool(kept);
  pool.InsertToPool(lost);
  lost.destroy();
  // Completes the destruction of lost, whose entry in the pool now leads to nothing and must be
  // passed over.
  scene.free();
  EXPECT_EQ(pool.FetchFromPool(), &kept);
  EXPECT_EQ(pool.FetchFromPool(), nullptr);
  pool.InsertToPool(kept);
  const engine::ObjectRef ref(&kept);
  pool.ClearPool();
  scene.free();
  // Clearing the pool destroys what it holds, so the reference turns empty once the scene has
  // freed the object.
  EXPECT_FALSE(ref);
}

}  // namespace
}  // namespace game
