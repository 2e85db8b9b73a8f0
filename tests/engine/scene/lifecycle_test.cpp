#include "engine/scene/component.h"

#include <gmock/gmock.h>

#include "engine/scene/lifecycle_spy.h"
#include "engine/scene/ref.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Lifecycle : testing::Test {
  Object& add(std::string name, Object* parent, LifecycleSpy::Reaction react = {}) {
    Object& object = scene.create(std::move(name), parent);
    object.add<LifecycleSpy>(callLog, std::move(react));
    return object;
  }
  CallLog read() { return std::exchange(callLog, {}); }

  CallLog callLog;
  Scene scene;
};

TEST_F(Lifecycle, CallbacksRunInsideTheCallThatCausesThem) {
  Object& house = add("house", nullptr);
  Object& room = add("room", &house);
  EXPECT_THAT(read(), ElementsAre("house created", "house shown", "room created", "room shown"));

  house.setActive(false);
  EXPECT_THAT(read(), ElementsAre("house hidden", "room hidden"));
  room.setActive(false);
  room.setActive(true);
  add("cellar", &house);
  EXPECT_THAT(read(), ElementsAre("cellar created"));
  house.setActive(true);
  EXPECT_THAT(read(), ElementsAre("house shown", "room shown", "cellar shown"));
}

TEST_F(Lifecycle, FrameCallbacksRunInCreationOrderAndOnlyWhileShown) {
  Object& house = add("house", nullptr);
  add("room", &house);
  read();
  runFrame(scene);
  EXPECT_THAT(read(), ElementsAre("house firstFrame", "house frame", "room firstFrame", "room frame",
                                  "house animate", "room animate", "house lateFrame", "room lateFrame"));
  house.setActive(false);
  house.setActive(true);
  house.child("room")->setActive(false);
  read();
  runFrame(scene);
  EXPECT_THAT(read(), ElementsAre("house frame", "house animate", "house lateFrame"));
}

TEST_F(Lifecycle, ReparentingUpdatesActivity) {
  Object& house = add("house", nullptr);
  Object& attic = add("attic", nullptr);
  Object& chest = add("chest", &house);
  attic.setActive(false);
  read();
  chest.setParent(&attic);
  EXPECT_THAT(read(), ElementsAre("chest hidden"));
  chest.setParent(nullptr);
  EXPECT_THAT(read(), ElementsAre("chest shown"));
}

TEST_F(Lifecycle, AComponentCreatedInAPassJoinsTheNextOne) {
  add("parent", nullptr, [this](LifecycleSpy& self, std::string_view callback) {
    if (callback == "firstFrame") add("child", &self.object());
  });
  read();
  runFrame(scene);
  EXPECT_THAT(read(),
              ElementsAre("parent firstFrame", "child created", "child shown", "parent frame", "parent animate",
                          "child firstFrame", "child animate", "parent lateFrame", "child lateFrame"));
}

TEST_F(Lifecycle, DestructionCallbacksRunImmediatelyAndOnce) {
  Object& house = add("house", nullptr);
  const ObjectRef room = &add("room", &house);
  Object& hut = add("hut", nullptr, [](LifecycleSpy& self, std::string_view callback) {
    if (callback == "hidden") self.object().destroy();  // again
  });
  read();
  house.destroy();
  EXPECT_FALSE(room);
  house.destroy();
  EXPECT_THAT(read(), ElementsAre("house hidden", "room hidden", "house destroyed", "room destroyed"));
  hut.destroy();
  EXPECT_THAT(read(), ElementsAre("hut hidden", "hut destroyed"));
  runFrame(scene);
  EXPECT_THAT(read(), IsEmpty());
}

TEST_F(Lifecycle, AnObjectMayDestroyOrHideItselfInAnyCallback) {
  const struct {
    std::string_view in;
    std::vector<std::string> rest;
  } cases[] = {
      {"created", {"it created", "it destroyed"}},
      {"shown", {"it created", "it shown", "it hidden", "it destroyed"}},
      {"firstFrame", {"it created", "it shown", "it firstFrame", "it hidden", "it destroyed"}},
      {"frame", {"it created", "it shown", "it firstFrame", "it frame", "it hidden", "it destroyed"}},
  };
  for (const auto& [in, rest] : cases) {
    add("it", nullptr, [in](LifecycleSpy& self, std::string_view callback) {
      if (callback == in) self.object().destroy();
    });
    runFrame(scene);
    EXPECT_EQ(read(), rest);
    EXPECT_EQ(scene.size(), 0u);
  }
  add("it", nullptr, [](LifecycleSpy& self, std::string_view callback) {
    if (callback == "created") self.object().setActive(false);
  });
  runFrame(scene);
  EXPECT_THAT(read(), ElementsAre("it created"));
}

TEST_F(Lifecycle, ReferencesAreStillValidInTheLastHiddenCallback) {
  Object& panel = scene.create("panel");
  const ObjectRef clock = &scene.create("clock", &panel);
  std::string heard;
  add("hand", &panel, [&](LifecycleSpy&, std::string_view callback) {
    heard += std::string(callback) + (clock ? " with clock, " : " without, ");
  });
  heard.clear();
  panel.destroy();
  EXPECT_EQ(heard, "hidden with clock, destroyed without, ");

  // The same holds if the object is destroyed while being hidden, before its children were notified.
  Object& other = add("panel", nullptr, [](LifecycleSpy& self, std::string_view callback) {
    if (callback == "hidden") self.object().destroy();
  });
  add("part", &other, [&](LifecycleSpy& self, std::string_view callback) {
    EXPECT_EQ(ObjectRef(&self.object()).get() != nullptr, callback != "destroyed") << callback;
  });
  read();
  other.setActive(false);
  EXPECT_THAT(read(), ElementsAre("panel hidden", "part hidden", "panel destroyed", "part destroyed"));
}

TEST_F(Lifecycle, AnObjectReparentedInItsLastHiddenCallbackSurvives) {
  Object& pool = scene.create("pool");
  Object& actor = add("actor", nullptr);
  const ObjectRef effect = &add("effect", &actor, [&](LifecycleSpy& self, std::string_view callback) {
    if (callback == "hidden") self.object().setParent(&pool);
  });
  read();
  actor.destroy();
  EXPECT_THAT(read(), ElementsAre("actor hidden", "effect hidden", "effect shown", "actor destroyed"));
  runFrame(scene);
  EXPECT_EQ(effect->parent(), &pool);
}

TEST_F(Lifecycle, ChildrenOfADestroyedObjectGetNoCallbacks) {
  add("grave", nullptr, [this](LifecycleSpy& self, std::string_view callback) {
    if (callback != "destroyed") return;
    EXPECT_TRUE(add("ghost", &self.object()).isDestroyed());
  }).destroy();
  EXPECT_THAT(read(), ElementsAre("grave created", "grave shown", "grave hidden", "grave destroyed"));
  runFrame(scene);
  EXPECT_EQ(scene.size(), 0u);
}

TEST(Scene, ItsDestructorRunsTheLifecycleCallbacks) {
  CallLog callLog;
  {
    Scene scene;
    scene.create("one").add<LifecycleSpy>(callLog, [&](LifecycleSpy& self, std::string_view callback) {
      if (callback == "destroyed") self.scene().create("late").add<LifecycleSpy>(callLog);
    });
    callLog.clear();
  }
  EXPECT_THAT(callLog, ElementsAre("one hidden", "one destroyed"));
}

}  // namespace
}  // namespace engine
