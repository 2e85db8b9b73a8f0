#include "presentation/effects/line_effect_manager.h"

#include <gtest/gtest.h>

#include "app/sandbox.h"
#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/tables/content.h"
#include "framework/timer.h"
#include "support/test_game.h"

namespace game {
namespace {

using engine::Vec3;

class LineEffectManagerTest : public testing::Test {
 protected:
  LineEffectManagerTest() {
    content.writeFile("builtin/SO/LineEffectSOs/chain.json", R"({"timeS": 1, "lines": [{"width": 1}]})");
    content.writeFile("builtin/SO/LineEffectSOs/beam.json", R"({"lines": [{"width": 1}]})");
    start();
  }
  void start() {
    game.emplace(content, TestGameDef{.step = 0.1});
    lines = &game->sandbox.world.lines;
  }
  void pass(double seconds) { game->pass(seconds); }

  Content content;
  std::optional<TestGame> game;
  LineEffectManager* lines = nullptr;
};

TEST_F(LineEffectManagerTest, AgesByItsSpeedOrRunsUntilItIsRemoved) {
  const int chain = lines->PlayEffect("chain"), fast = lines->PlayEffect("chain");
  int beam = lines->PlayEffect("beam");
  EXPECT_EQ(chain, 5);
  lines->SetSpeed(fast, 2);
  game->timer.TimeStop("panel");
  pass(3);
  game->timer.TimeFlows("panel");
  pass(0.3);
  EXPECT_TRUE(lines->IsActive(fast));
  pass(0.2);
  EXPECT_FALSE(lines->IsActive(fast));
  EXPECT_TRUE(lines->IsActive(chain));
  pass(5);
  EXPECT_FALSE(lines->IsActive(chain));
  EXPECT_TRUE(lines->IsActive(beam));

  const int old = beam;
  beam = lines->RemoveEffect(beam);
  EXPECT_EQ(beam, -1);
  EXPECT_FALSE(lines->IsActive(old));
  EXPECT_EQ(lines->RemoveEffect(beam), -1);
  lines->Reset();
  EXPECT_EQ(lines->PlayEffect("beam"), 8);
}

TEST_F(LineEffectManagerTest, CanBePlayedAheadForASecond) {
  lines->PrePlayNode("beam", 2);
  const int own = lines->PlayEffect("beam");
  EXPECT_TRUE(lines->IsActive(own - 1) && lines->IsActive(own - 2));
  pass(1.1);
  EXPECT_FALSE(lines->IsActive(own - 1) || lines->IsActive(own - 2));
  EXPECT_TRUE(lines->IsActive(own));
}

TEST_F(LineEffectManagerTest, IsNotSeenBeforeItsEndsAreSet) {
  const auto vertices = [&] {
    engine::RenderQueue queue;
    queue.begin({});
    lines->draw(queue);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    return list.vertices().size();
  };
  vertices();  // The first draw also uploads the atlas.
  const int id = lines->PlayEffect("beam");
  pass(0.1);
  EXPECT_EQ(vertices(), 0u);
  lines->SetSourcePos(id, {0, 0, 0});
  lines->SetTargetPos(id, {4, 0, 0});
  EXPECT_GT(vertices(), 0u);
  // The pooled node forgets its ends when it is played again.
  lines->RemoveEffect(id);
  lines->PlayEffect("beam");
  EXPECT_EQ(vertices(), 0u);
}

TEST_F(LineEffectManagerTest, ACallerMayChangeWhatTheEffectDefines) {
  const int longer = lines->PlayEffect("chain", 2);
  const int wide = lines->PlayEffect("beam", {.width = 3, .sourceOffset = {0, 0, 1}, .timeS = 1.5f});
  pass(1.2);
  EXPECT_TRUE(lines->IsActive(longer) && lines->IsActive(wide));
  pass(0.5);
  EXPECT_TRUE(lines->IsActive(longer));
  EXPECT_FALSE(lines->IsActive(wide));
  pass(0.5);
  EXPECT_FALSE(lines->IsActive(longer));

  // A line from 0 to 4 along x, as drawn.
  const int id = lines->PlayEffect("beam");
  lines->SetSourcePos(id, {0, 0, 0});
  lines->SetTargetPos(id, {4, 0, 0});
  lines->SetWidth(id, 2);
  lines->SetSourceOffset(id, {0, 0, 1});
  lines->SetTargetOffset(id, {0, 0, 1});
  engine::RenderQueue queue;
  engine::DrawList list;
  for (int draw = 0; draw < 2; ++draw) {  // The first draw also uploads the atlas.
    queue.begin({.position = {0, 0, -9}});
    lines->draw(queue);
    list.clear({});
    queue.finish(list);
  }
  Vec3 least(99), most(-99);
  for (const engine::Vertex& vertex : list.vertices())
    least = glm::min(least, vertex.position), most = glm::max(most, vertex.position);
  EXPECT_EQ(least, Vec3(1, -1, 0));
  EXPECT_EQ(most, Vec3(5, 1, 0));
}

TEST_F(LineEffectManagerTest, AnUnknownNamePlaysNothing) {
  const engine::LogRecorder log;
  EXPECT_EQ(lines->PlayEffect("boom"), -1);
  EXPECT_TRUE(log.contains("boom"));
  lines->SetSourcePos(-1, {0, 0, 0});
  EXPECT_FALSE(lines->IsActive(-1));
}

// A line of length 4 and width 0.5 emits over its whole length, with half the particle size and emitter width. An
// emitter that isn't proportional stays as it is, in the middle.
TEST(LineEffectNode, ItsParticlesFollowItsLengthAndWidthUnlessTheyKeepTheirSizes) {
  struct Case {
    bool isProportional;
    float particleSize, start, length, width;
  };
  for (const Case& expected : {Case{true, 1.5f, 0, 4, 0.5f}, Case{false, 3, 1.5f, 1, 1}}) {
    LineEffectSO info;
    info.width = 0.5f;
    LineParticles& sparks = info.particles.emplace_back();
    sparks.isProportional = expected.isProportional;
    sparks.burst = 500;
    sparks.shape = engine::EmitterShape::Box;
    sparks.size = {3, 3};
    LineEffectNode node(info);
    node.play(7, info);
    node.sourcePos = {0, 0, 0};
    node.targetPos = {4, 0, 0};
    node.present(0.001f);
    Vec3 least(9), most(-9);
    for (const engine::Particle& particle : node.particles[0].particles()) {
      least = glm::min(least, particle.position), most = glm::max(most, particle.position);
      EXPECT_EQ(particle.size, expected.particleSize);
    }
    const Vec3 size = most - least;
    EXPECT_NEAR(least.x, expected.start, 0.05f);
    EXPECT_NEAR(size.x, expected.length, 0.1f);
    EXPECT_NEAR(size.y, expected.width, 0.05f);
    EXPECT_NEAR(size.z, expected.width, 0.05f);
  }
}

TEST(CoordinateSystem, OffsetsAreAlongTheAxesOfTheLine) {
  const Vec3 by{1, 2, 3};
  EXPECT_EQ(CoordinateSystem({0, 0, 5}).offset(by), by);
  EXPECT_EQ(CoordinateSystem({5, 0, 0}).offset(by), Vec3(3, 2, -1));
  // vertical: only the offset along it applies
  EXPECT_EQ(CoordinateSystem({0, -5, 0}).offset(by), Vec3(0, -3, 0));
  EXPECT_EQ(CoordinateSystem({0, 0, 0}).offset(by), Vec3(0, 0, 0));
}

}  // namespace
}  // namespace game
