#include "engine/scene/component.h"

#include <gmock/gmock.h>

#include "engine/scene/witness.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Moments : testing::Test {
  Object& add(std::string name, Object* parent, Witness::Reaction react = {}) {
    Object& object = scene.create(std::move(name), parent);
    object.add<Witness>(diary, std::move(react));
    return object;
  }
  Diary read() { return std::exchange(diary, {}); }

  Diary diary;
  Scene scene;
};

TEST_F(Moments, RunInsideTheCallThatCausesThem) {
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

TEST_F(Moments, OfAFrameComeInOrderOfCreationAndOnlyWhileShown) {
  Object& house = add("house", nullptr);
  add("room", &house);
  read();
  wholeFrame(scene);
  EXPECT_THAT(read(), ElementsAre("house firstFrame", "house frame", "room firstFrame", "room frame",
                                  "house animate", "room animate", "house lateFrame", "room lateFrame"));
  house.setActive(false);
  house.setActive(true);
  house.child("room")->setActive(false);
  read();
  wholeFrame(scene);
  EXPECT_THAT(read(), ElementsAre("house frame", "house animate", "house lateFrame"));
}

TEST_F(Moments, FollowFromTheNewParent) {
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

TEST_F(Moments, WhatIsCreatedInAWalkJoinsTheNextOne) {
  add("parent", nullptr, [this](Witness& self, std::string_view moment) {
    if (moment == "firstFrame") add("child", &self.object());
  });
  read();
  wholeFrame(scene);
  EXPECT_THAT(read(),
              ElementsAre("parent firstFrame", "child created", "child shown", "parent frame", "parent animate",
                          "child firstFrame", "child animate", "parent lateFrame", "child lateFrame"));
}

TEST_F(Moments, OfDestructionRunAtOnceAndOnce) {
  Object& house = add("house", nullptr);
  const ObjectRef room = &add("room", &house);
  Object& hut = add("hut", nullptr, [](Witness& self, std::string_view moment) {
    if (moment == "hidden") self.object().destroy();  // again
  });
  read();
  house.destroy();
  EXPECT_FALSE(room);
  house.destroy();
  EXPECT_THAT(read(), ElementsAre("house hidden", "room hidden", "house destroyed", "room destroyed"));
  hut.destroy();
  EXPECT_THAT(read(), ElementsAre("hut hidden", "hut destroyed"));
  wholeFrame(scene);
  EXPECT_THAT(read(), IsEmpty());
}

TEST_F(Moments, AnObjectMayEndOrHideItselfInAnyOfThem) {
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
    add("it", nullptr, [in = in](Witness& self, std::string_view moment) {
      if (moment == in) self.object().destroy();
    });
    wholeFrame(scene);
    EXPECT_EQ(read(), rest);
    EXPECT_EQ(scene.size(), 0u);
  }
  add("it", nullptr, [](Witness& self, std::string_view moment) {
    if (moment == "created") self.object().setActive(false);
  });
  wholeFrame(scene);
  EXPECT_THAT(read(), ElementsAre("it created"));
}

TEST_F(Moments, ReferencesHoldInTheLastHiddenMoment) {
  Object& panel = scene.create("panel");
  const ObjectRef clock = &scene.create("clock", &panel);
  std::string heard;
  add("hand", &panel, [&](Witness&, std::string_view moment) {
    heard += std::string(moment) + (clock ? " with clock, " : " without, ");
  });
  heard.clear();
  panel.destroy();
  EXPECT_EQ(heard, "hidden with clock, destroyed without, ");

  // Also when the object that dies was just being hidden: its parts have yet to hear of it.
  Object& other = add("panel", nullptr, [](Witness& self, std::string_view moment) {
    if (moment == "hidden") self.object().destroy();
  });
  add("part", &other, [&](Witness& self, std::string_view moment) {
    EXPECT_EQ(ObjectRef(&self.object()).get() != nullptr, moment != "destroyed") << moment;
  });
  read();
  other.setActive(false);
  EXPECT_THAT(read(), ElementsAre("panel hidden", "part hidden", "panel destroyed", "part destroyed"));
}

TEST_F(Moments, WhatLeavesInItsLastHiddenMomentLivesOn) {
  Object& pool = scene.create("pool");
  Object& actor = add("actor", nullptr);
  const ObjectRef effect = &add("effect", &actor, [&](Witness& self, std::string_view moment) {
    if (moment == "hidden") self.object().setParent(&pool);
  });
  read();
  actor.destroy();
  EXPECT_THAT(read(), ElementsAre("actor hidden", "effect hidden", "effect shown", "actor destroyed"));
  wholeFrame(scene);
  EXPECT_EQ(effect->parent(), &pool);
}

TEST_F(Moments, NothingComesToLifeUnderADestroyedObject) {
  add("grave", nullptr, [this](Witness& self, std::string_view moment) {
    if (moment != "destroyed") return;
    EXPECT_TRUE(add("ghost", &self.object()).isDestroyed());
  }).destroy();
  EXPECT_THAT(read(), ElementsAre("grave created", "grave shown", "grave hidden", "grave destroyed"));
  wholeFrame(scene);
  EXPECT_EQ(scene.size(), 0u);
}

TEST(Scene, EndsWithAllMoments) {
  Diary diary;
  {
    Scene scene;
    scene.create("one").add<Witness>(diary, [&](Witness& self, std::string_view moment) {
      if (moment == "destroyed") self.scene().create("late").add<Witness>(diary);
    });
    diary.clear();
  }
  EXPECT_THAT(diary, ElementsAre("one hidden", "one destroyed"));
}

}  // namespace
}  // namespace engine
