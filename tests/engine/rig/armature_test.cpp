#include "engine/rig/armature.h"

#include <gtest/gtest.h>

#include "engine/core/allocations.h"
#include "engine/data/field_type.h"
#include "engine/rig/two_bones.h"

namespace engine {
namespace {

std::shared_ptr<const ArmatureData> build(std::string_view text, Findings& findings) {
  return ArmatureData::build(Document::parse(text, "armature.json")->root(), nullptr, findings);
}

class ArmatureTest : public testing::Test {
 protected:
  PlayId play(std::string_view name, const Armature::Start& start = {}) {
    return armature.play(data->animation(name), start);
  }
  // Returns the arm's offset from its rest position.
  Vec2 arm() const { return armature.position(1) - Vec2(1, 2); }
  void expectArm(float x, float y) const {
    EXPECT_NEAR(arm().x, x, 1e-4f);
    EXPECT_NEAR(arm().y, y, 1e-4f);
  }

  Findings findings{"armature.json"};
  std::shared_ptr<const ArmatureData> data = build(twoBones, findings);
  Armature armature{data};
};

TEST_F(ArmatureTest, InterpolatesBetweenItsKeys) {
  ASSERT_TRUE(findings.empty());
  const PlayId dead = play("dead");
  const struct {
    float step, x, height, alpha;
    std::string_view hand;
  } samples[] = {{0.49f, 0, 0.755f, 0.51f, "square"},  // holds its value, then jumps
                 {0.01f, 1, 0.75f, 0.5f, "broken"},
                 {0.25f, 2, 0.625f, 0.25f, "broken"},
                 {9, 3, 0.5f, 0, "broken"}};  // holds the last pose
  for (const auto& sample : samples) {
    armature.advance(sample.step);
    EXPECT_NEAR(armature.position(1).x, 1 + sample.x, 1e-4f);
    EXPECT_NEAR(armature.position(1).y, 2 * sample.height, 1e-4f);  // on a root that shrinks
    EXPECT_NEAR(armature.alpha(1), sample.alpha, 1e-4f);
    EXPECT_EQ(armature.shownDisplay(1), data->display(sample.hand));
  }
  EXPECT_TRUE(armature.isDone(*armature.find(dead)));
  EXPECT_EQ(armature.running(), nullptr);
}

TEST_F(ArmatureTest, AHigherLayerOverridesTheLowerByItsWeight) {
  play("idle", {.isLoop = true});
  const PlayId walk = play("walk", {.others = Armature::Others::Keep, .isLoop = true, .layer = 1});
  const struct { float weight, x, y; } mixes[] = {{0, 1, 0}, {0.25f, 0.75f, 0.25f}, {1, 0, 1}};
  for (const auto& mix : mixes) {
    armature.find(walk)->weight = mix.weight;
    armature.advance(0);
    expectArm(mix.x, mix.y);
  }
  // On the same layer they add up.
  play("idle", {.isLoop = true});
  play("walk", {.others = Armature::Others::Keep, .isLoop = true});
  armature.advance(0);
  expectArm(1, 1);
}

TEST_F(ArmatureTest, AHigherLayerOverridesOnlyTheBonesInItsMask) {
  play("idle", {.isLoop = true});
  play("dead", {.from = 1, .others = Armature::Others::Keep, .layer = 1, .bones = data->withChildren(1)});
  armature.advance(0);
  expectArm(3, 0);  // the root keeps its height
  play("idle", {.isLoop = true});
  play("dead", {.from = 1, .others = Armature::Others::Keep, .layer = 1, .bones = 1});
  armature.advance(0);
  EXPECT_NEAR(armature.position(1).x, 2, 1e-4f);  // still the idle arm
  EXPECT_NEAR(armature.position(1).y, 1, 1e-4f);
}

TEST_F(ArmatureTest, FadesWithinItsGroup) {
  const PlayId idle = play("idle", {.isLoop = true}),
               other = play("idle", {.others = Armature::Others::Keep, .isLoop = true, .layer = 1, .group = 1});
  armature.find(other)->weight = 0;
  play("walk", {.fadeIn = 0.4f, .others = Armature::Others::StopGroup, .isLoop = true});
  armature.find(idle)->isPaused = true;
  armature.advance(0.1f);
  expectArm(0.75f, 0.25f);
  armature.advance(0.31f);
  expectArm(0, 1);
  EXPECT_EQ(armature.find(idle), nullptr);
  EXPECT_NE(armature.find(other), nullptr);
}

TEST_F(ArmatureTest, APlayReplacedBeforeItsFadeBeginsLeavesNoTrace) {
  const Armature::Start fading{.fadeIn = 0.4f, .others = Armature::Others::StopGroup};
  const PlayId dead = play("dead", fading), idle = play("idle", fading);
  armature.advance(1);
  EXPECT_EQ(armature.find(dead), nullptr);
  EXPECT_NE(armature.find(idle), nullptr);
  EXPECT_EQ(armature.shownDisplay(1), data->display("square"));  // "dead" switches it to "broken"
}

TEST_F(ArmatureTest, ALoopThatStopsJustShortOfItsEndIsNeverBeforeItsStart) {
  const auto own = build(R"({"animations": [{"name": "turn", "length": 2.155}]})", findings);
  Armature player(own);
  const PlayId turn = player.play(0, {.isLoop = true});
  player.advance(6.46499968f);  // the last float below three rounds; its quotient by the length is rounded to 3
  EXPECT_GE(player.find(turn)->time, 0);
}

TEST_F(ArmatureTest, ReportsNamedMomentsAndTheEndOnce) {
  const auto own = build(R"({"bones": [{"name": "root"}], "animations": [
      {"name": "swing", "length": 1, "events": [[0, "begin"], [0.5, "hit"], [1, "last"]]},
      {"name": "loop", "length": 1, "loop": true, "events": [[0.9, "step"]]}]})",
                         findings);
  Armature player(own);
  const auto passed = [&](int animation, bool isLoop) {
    player.play(animation, {.isLoop = isLoop});
    std::string names;
    for (int i = 0; i < 8; ++i) {
      player.advance(0.25f);
      for (const Armature::Event& event : player.events())
        names += (event.name.empty() ? "end" : std::string(event.name)) + " ";
    }
    return names;
  };
  EXPECT_EQ(passed(0, false), "begin hit last end ");
  EXPECT_EQ(passed(1, true), "step step ");
}

TEST_F(ArmatureTest, AHiddenBoneHidesItsOwnSlotsOnly) {
  armature.setBoneVisible(0, false);
  armature.advance(0);
  EXPECT_EQ(armature.shownDisplay(0), -1);
  EXPECT_NE(armature.shownDisplay(1), -1);
  armature.setBoneVisible(0, true);
  armature.advance(0);
  EXPECT_NE(armature.shownDisplay(0), -1);
}

TEST_F(ArmatureTest, APlayIdIsNeverReused) {
  const PlayId first = play("normalAttack01");
  const PlayId second = play("normalAttack01", {.from = 0.25f});
  EXPECT_EQ(armature.find(first), nullptr);
  EXPECT_EQ(armature.newestOf(data->animation("normalAttack01")), second);
  armature.find(second)->isPaused = true;
  armature.advance(1);
  expectArm(2.5f, 0);
  armature.find(second)->isPaused = false;
  armature.find(second)->speed = 0.5f;
  armature.advance(0.1f);
  expectArm(3, 0);
  EXPECT_EQ(play("unknown"), PlayId::None);
  EXPECT_NE(armature.find(second), nullptr);
}

TEST_F(ArmatureTest, AdvancingAndChangingAnimationsAllocatesNothing) {
  const long before = allocations();
  for (int i = 0; i < 100; ++i) {
    play(i % 2 ? "idle" : "dead", {.fadeIn = 0.1f, .others = Armature::Others::StopGroup});
    armature.advance(0.05f);
  }
  EXPECT_EQ(allocations(), before);
}

TEST(ArmatureData, ReportsErrorsAndKeepsTheRest) {
  Findings findings("armature.json");
  const auto data = build(R"({"bones": [{"name": "arm", "parent": "root"}],
      "slots": [{"name": "hand", "bone": "foot", "display": "glove"}],
      "animations": [{"name": "idle", "length": 1, "bones": {"leg": {"turn": [[0, 1]]},
                                                             "arm": {"x": [[1, 2], [0, 1]], "y": [[0, 100]]}}}]})",
                          findings);
  std::string all;
  for (const Findings::Entry& entry : findings.entries()) all += entry.where + ": " + entry.what + "\n";
  for (const std::string_view part : {"\"root\"", "\"foot\"", "\"glove\"", "\"leg\"", "follow each other in time"})
    EXPECT_NE(all.find(part), std::string::npos) << part << " in\n" << all;
  Armature armature(data);
  armature.play(0, {});
  armature.advance(0);
  EXPECT_NEAR(armature.position(0).y, 1, 1e-5f);
}

}  // namespace
}  // namespace engine
