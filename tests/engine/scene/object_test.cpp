/*
 * Builds small scenes and checks how objects behave in them: sibling order, lookup, changes of
 * parent, transforms, change tracking and references. Each test has its own Scene, which creates
 * the objects and hands them out by reference, so the scene must outlive what the test holds.
 * World positions and activity follow from the chain of parents.
 */
#include "engine/scene/object.h"

#include <gmock/gmock.h>

#include <unordered_set>

#include "engine/scene/ref.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

// Joins without a separator, so one-letter names make an order readable as one word.
std::string namesOf(std::span<Object* const> objects) {
  std::string names;
  for (const Object* object : objects) names += object->name();
  return names;
}

void expectNear(Vec3 a, Vec3 b) {
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(a[i], b[i], 1e-4f) << "axis " << i;
}

TEST(Object, ChildrenKeepTheirOrder) {
  Scene scene;
  Object& top = scene.create("top");
  for (const char* name : {"a", "b", "c", "d"}) scene.create(name, &top);
  // The moves build on one another, starting from "abcd". An index counts places after the object
  // has been taken out: a leaves "dabc", giving "dbc", and goes in at 2, giving "dbac". Indices
  // past either end are clamped, as 99 and -1 show.
  const struct {
    std::string_view child;
    int to;
    std::string order;
  } moves[] = {{"d", 0, "dabc"}, {"a", 2, "dbac"}, {"d", 99, "bacd"}, {"c", -1, "cbad"}, {"b", 1, "cbad"}};
  for (const auto& [child, to, order] : moves) {
    top.child(child)->setSiblingIndex(to);
    EXPECT_EQ(namesOf(top.children()), order);
  }
  EXPECT_EQ(top.child("a")->siblingIndex(), 2);
  top.child("b")->destroy();
  top.child("a")->setParent(nullptr);
  EXPECT_EQ(namesOf(top.children()), "cd");
  EXPECT_EQ(namesOf(scene.roots()), "topa");
}

TEST(Object, IsFoundByPathAndByName) {
  Scene scene;
  Object& top = scene.create("top");
  scene.create("group", &top);
  Object& second = scene.create("group", &top);
  // The first "group" has no such child, so the path lookup must go on to the second of that name.
  Object& deep = scene.create("deep", &second);
  EXPECT_EQ(top.child("group/deep"), &deep);
  EXPECT_EQ(top.child("group/none"), nullptr);
  EXPECT_EQ(top.child(""), nullptr);
  EXPECT_EQ(scene.find("deep"), &deep);
  second.setActive(false);
  EXPECT_EQ(scene.find("deep"), nullptr);
}

TEST(Object, KeepsItsWorldTransformWhenAsked) {
  Scene scene;
  Object& ship = scene.create("ship");
  ship.transform.position = {10, 0, 0};
  ship.transform.setEuler({0, 90, 0});
  ship.transform.scale = {2, 2, 2};
  Object& sailor = scene.create("sailor");
  sailor.transform.position = {10, 0, -4};

  // The sailor is 4 along the ship's right, which the ship's scale of 2 turns into a local 2. Its
  // own scale becomes 0.5, so that the world scale stays 1.
  sailor.setParent(&ship, Keep::WorldTransform);
  expectNear(sailor.transform.position, {2, 0, 0});  // the ship's forward is +x, so its right is -z
  expectNear(sailor.transform.worldPosition(), {10, 0, -4});
  expectNear(sailor.transform.worldScale(), {1, 1, 1});
  expectNear(sailor.transform.forward(), forward);

  sailor.setParent(nullptr, Keep::LocalTransform);
  expectNear(sailor.transform.worldPosition(), {2, 0, 0});
}

TEST(Transform, ConvertsBetweenLocalAndWorldSpace) {
  Scene scene;
  Object& outer = scene.create("outer");
  Object& inner = scene.create("inner", &outer);
  outer.transform.position = {1, 2, 3};
  outer.transform.setEuler({20, 130, -40});
  outer.transform.scale = {2, 0.5f, 3};
  inner.transform.position = {-4, 5, 6};
  // A turn inside an unevenly scaled parent shears the result, which no single position, rotation
  // and scale can express.
  inner.transform.setEuler({0, 30, 0});

  const Vec3 point{7, -8, 9};
  const Vec3 world = inner.transform.toWorld(point);
  expectNear(inner.transform.toLocal(world), point);
  expectNear(Vec3(inner.transform.worldMatrix() * Vec4(point, 1)), world);
  inner.transform.setWorldPosition({3, 3, 3});
  expectNear(inner.transform.worldPosition(), {3, 3, 3});

  outer.transform.scale = {0, 1, 1};  // not invertible, but must not produce NaN
  // Undoing the scale of 0 on x would be 0 / 0 here; the expected result is 0.
  expectNear(outer.transform.toLocal(outer.transform.position), {0, 0, 0});
}

TEST(Transform, LooksAtAPoint) {
  Scene scene;
  Object& base = scene.create("base");
  Object& head = scene.create("head", &base);
  base.transform.setEuler({0, 77, 0});
  // The head lies on the axis that the base turns about, so it stays at (0, 1, 0) in the world and
  // the target is straight along +x. Its local rotation has to cancel the parent's 77 degrees.
  head.transform.position = {0, 1, 0};
  head.transform.lookAt({5, 1, 0});
  expectNear(head.transform.forward(), right);
  head.transform.lookAt(head.transform.worldPosition());
  expectNear(head.transform.forward(), right);
}

TEST(Object, TreeVersionTracksChangesInTheSubtree) {
  Scene scene;
  Object& top = scene.create("top");
  Object& middle = scene.create("middle", &top);
  Object& leaf = scene.create("leaf", &middle);
  Object& elsewhere = scene.create("elsewhere");
  std::uint64_t before = top.treeVersion();
  // Stores the current version and compares the previous one with it, so each call asks about the
  // time since the last call.
  const auto changed = [&] { return std::exchange(before, top.treeVersion()) != top.treeVersion(); };
  leaf.setActive(false);
  EXPECT_TRUE(changed());
  leaf.setActive(false);
  EXPECT_FALSE(changed());
  leaf.setParent(&elsewhere);
  EXPECT_TRUE(changed());
  leaf.setActive(true);
  EXPECT_FALSE(changed());
  leaf.setParent(&middle);
  EXPECT_TRUE(changed());
  scene.create("second", &middle).setSiblingIndex(0);
  // Called for its side effect: it takes in the creation and the move above, so the next check
  // sees just leaf's move from 1 to 0.
  changed();
  leaf.setSiblingIndex(0);
  EXPECT_TRUE(changed());
  leaf.destroy();
  EXPECT_TRUE(changed());
}

TEST(ObjectRef, BecomesNullWhenItsObjectIsDestroyed) {
  Scene scene;
  Object* first = &scene.create("first");
  const ObjectRef ref = first;
  struct Part : Component {};
  const Ref<Part> part = &first->add<Part>();
  EXPECT_EQ(ref.get(), first);
  EXPECT_TRUE(part);
  first->destroy();
  EXPECT_FALSE(ref);
  EXPECT_FALSE(part);
  scene.free();
  Object& second = scene.create("second");  // in the same slot
  EXPECT_FALSE(ref);
  // Sharing a slot must not make the old reference equal to one for the new object.
  EXPECT_NE(ref, ObjectRef(&second));
}

TEST(Object, FindsComponentsByTypeOrBase) {
  struct Shape : Component {};
  struct Round : Shape {};
  Scene scene;
  Object& top = scene.create("top");
  Object& hidden = scene.create("hidden", &top);
  hidden.setActive(false);
  Round& round = hidden.add<Round>();
  Shape& shape = top.add<Shape>();
  EXPECT_EQ(top.get<Round>(), nullptr);
  EXPECT_EQ(hidden.get<Shape>(), &round);
  // The nearest match wins and inactive parents count, so hidden's round comes before top's shape.
  EXPECT_EQ(scene.create("leaf", &hidden).getInParents<Shape>(), &round);
  std::vector<Shape*> all, active;
  top.collect(all);
  top.collect(active, true);
  EXPECT_THAT(all, testing::ElementsAre(&shape, &round));
  EXPECT_THAT(active, testing::ElementsAre(&shape));
}

}  // namespace
}  // namespace engine
