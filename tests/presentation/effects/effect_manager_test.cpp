#include "presentation/effects/effect_manager.h"

#include <gmock/gmock.h>

#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "engine/sound/counting_mixer.h"
#include "engine/sound/sound_files.h"
#include "framework/event_system.h"
#include "framework/tables/content.h"
#include "framework/timer.h"
#include "presentation/effects/effect_place.h"
#include "support/test_game.h"

namespace game {
namespace {

using engine::Object;
using engine::Vec3;

// Runs frames of a tenth of a second.
class EffectManagerTest : public testing::Test {
 protected:
  EffectManagerTest() {
    write("spark", R"({"pos": [1, 2, 3], "scale": [2, 2, 2], "rotation": [0, 30, 0],
                       "particles": [{"burst": 3, "life": 0.5}]})");
    write("timed", R"({"lifeTimeS": 2, "particles": [{"rate": 10, "loop": true}]})");
    write("empty", "{}");
    write("bell", R"({"sound": "ring"})");
    content.write("ResAudio", R"([{"id": 1, "name": "ring", "type": "SFX", "clipPath": "ring"}])");
    content.writeFile("audio/Assets/Audio/ring.ogg", engine::wavSound(1));
    write("loop", R"({"particles": [{"rate": 10, "loop": true, "speed": 1, "life": 9}]})");
    write("bolt", R"({"particles": [{"burst": 1, "loop": true, "life": 1}], "children": [
                       {"name": "smoke", "whenStopped": "Fades", "particles": [{"rate": 10, "loop": true, "life": 0.5}]},
                       {"name": "ribbon", "whenStopped": "Hides", "trails": [{}]}]})");
    write("ribbon", R"({"whenStopped": "Hides", "trails": [{}], "lifeTimeS": 9})");
    write("danger", R"({"children": [{"name": "loop", "particles": [{"burst": 1, "loop": true}]},
                                     {"name": "end", "active": false, "particles": [{"burst": 1, "life": 0.3}]}]})");
    start();
  }
  void start() {
    game.emplace(content,
                 TestGameDef{.step = 0.1, .makeMixer = [] { return std::make_unique<engine::CountingMixer>(); }});
    effects = &game->effects;
  }

  void write(const std::string& name, std::string_view text) {
    content.writeFile("builtin/SO/EffectSOs/" + name + ".json", text);
  }
  void pass(double seconds) { game->pass(seconds); }
  bool runs(int id) { return effects->GetEffectNode(id) != nullptr; }
  std::vector<engine::Vertex> drawn() {
    engine::RenderQueue queue;
    queue.begin({});
    effects->draw(queue);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    return {list.vertices().begin(), list.vertices().end()};
  }

  Content content;
  std::optional<TestGame> game;
  EffectManager* effects = nullptr;
};

TEST_F(EffectManagerTest, AnEffectPlaysItsSoundOnceEachTimeItStarts) {
  const int& plays = static_cast<const engine::CountingMixer&>(*game->engine.mixer).plays;
  effects->playEffect("spark");
  const int first = effects->playEffect("bell");
  pass(1);
  EXPECT_EQ(plays, 1);
  EXPECT_FALSE(runs(first));
  effects->playEffect("bell");  // This one comes from the pool.
  EXPECT_EQ(plays, 2);
}

TEST_F(EffectManagerTest, AgesInGameTimeByItsSpeed) {
  const int id = effects->playEffect("timed");
  effects->GetEffectNode(id)->SetSpeed(0.5f);
  pass(2);
  game->timer.TimeStop("panel");
  pass(1);
  game->timer.TimeFlows("panel");
  pass(1.7);
  EXPECT_TRUE(runs(id));
  pass(0.4);
  EXPECT_FALSE(runs(id));
}

TEST_F(EffectManagerTest, ChangesARunningEffectByItsId) {
  const int id = effects->playEffect("timed");
  for (const int any : {id, id + 1}) {  // The second doesn't run.
    effects->setEffectPos(any, {7, 8, 9});
    effects->setEffectScale(any, {2, 3, 4});
    effects->setEffectRotation(any, engine::rotationFromEuler({0, 90, 0}));
    effects->SetEffectSpeed(any, 2);
  }
  const engine::Transform& transform = effects->GetEffectNode(id)->effectObj()->transform;
  EXPECT_EQ(transform.position, Vec3(7, 8, 9));
  EXPECT_EQ(transform.scale, Vec3(2, 3, 4));
  EXPECT_NEAR(transform.worldEuler().y, 90, 1e-3f);
  effects->GetEffectNode(id)->SetLifeTimeS(3);
  pass(1.4);
  EXPECT_TRUE(runs(id));
  pass(0.2);
  EXPECT_FALSE(runs(id));
}

TEST_F(EffectManagerTest, AHiddenEffectGoesOnUnseen) {
  const auto isDrawn = [&] {
    engine::RenderQueue queue;
    queue.begin({.position = {0, 0, -10}});
    effects->draw(queue);
    engine::DrawList list;
    list.clear({});
    queue.finish(list);
    return !list.vertices().empty();
  };
  isDrawn();  // The first draw also uploads the atlas.
  const int id = effects->playEffect("timed");
  pass(0.5);
  EXPECT_TRUE(isDrawn());
  effects->GetEffectNode(id)->Show(false);
  EXPECT_FALSE(isDrawn());
  pass(0.5);
  effects->GetEffectNode(id)->Show(true);
  EXPECT_GE(effects->GetEffectNode(id)->liveParticles(), 9u);
  EXPECT_TRUE(isDrawn());
}

TEST_F(EffectManagerTest, EndsWithItsParticlesWhenNoTimeIsSet) {
  const int spark = effects->playEffect("spark"), empty = effects->playEffect("empty"),
            loop = effects->playEffect("loop"), shortened = effects->playEffect("loop", {.lifeTimeS = 0.25f});
  pass(0.1);
  EXPECT_FALSE(runs(empty));
  pass(0.3);
  EXPECT_TRUE(runs(spark));
  EXPECT_FALSE(runs(shortened));
  pass(0.3);
  EXPECT_FALSE(runs(spark));
  EXPECT_TRUE(runs(loop));
}

TEST_F(EffectManagerTest, ReusesPooledObjectsWithNewIds) {
  const int first = effects->playEffect("spark"), second = effects->playEffect("spark");
  effects->removeEffect(first);
  EXPECT_FALSE(runs(first));
  EXPECT_TRUE(runs(second));

  const std::size_t objects = game->engine.scene.size();
  effects->Reset();
  EXPECT_FALSE(runs(second));
  const int third = effects->playEffect("spark"), fourth = effects->playEffect("spark");
  EXPECT_EQ(game->engine.scene.size(), objects);
  EXPECT_THAT((std::vector{first, second, third, fourth}), testing::ElementsAre(5, 6, 7, 8));
}

TEST_F(EffectManagerTest, CanFillThePoolUnheard) {
  const int& plays = static_cast<const engine::CountingMixer&>(*game->engine.mixer).plays;
  effects->PrePlayNode("bell", 2);
  EXPECT_EQ(plays, 0);
  pass(1.1);
  const std::size_t objects = game->engine.scene.size();
  effects->playEffect("bell"), effects->playEffect("bell");
  EXPECT_EQ(game->engine.scene.size(), objects);
  effects->playEffect("bell");
  EXPECT_GT(game->engine.scene.size(), objects);
}

TEST_F(EffectManagerTest, EndsWithItsParent) {
  Object& actor = game->engine.scene.create("actor");
  const int lost = effects->playEffect("timed", {.parent = &actor});
  actor.destroy();
  EXPECT_FALSE(effects->GetEffectNode(lost)->effectObj());
  effects->GetEffectNode(lost)->setPos({1, 1, 1});  // harmless
  pass(0.1);
  EXPECT_FALSE(runs(lost));

  const int next = effects->playEffect("timed");
  EXPECT_TRUE(effects->GetEffectNode(next)->effectObj());
}

// A despawned actor is inactive in a pool, and may still have effects attached.
TEST_F(EffectManagerTest, EndsWhenHiddenUnlessItHasALifetime) {
  Object& actor = game->engine.scene.create("actor");
  const int loop = effects->playEffect("loop", {.parent = &actor});
  const int timed = effects->playEffect("timed", {.parent = &actor});
  pass(0.5);
  actor.setActive(false);
  pass(0.1);
  EXPECT_FALSE(runs(loop));
  EXPECT_TRUE(runs(timed));
  pass(1.5);
  EXPECT_FALSE(runs(timed));
  actor.destroy();  // the pooled effects are no longer its children
  EXPECT_TRUE(effects->GetEffectNode(effects->playEffect("loop"))->effectObj());
}

TEST_F(EffectManagerTest, IsPlacedByItsDefinitionAndItsCaller) {
  struct Case {
    EffectPlace place;
    Vec3 pos, scale;
    float yaw;
  };
  for (const auto& [place, pos, scale, yaw] :
       {Case{{}, {1, 2, 3}, {2, 2, 2}, 30}, Case{{.pos = Vec3(5, 0, 0)}, {5, 0, 0}, {2, 2, 2}, 30},
        Case{{.addedPos = {5, 0, 0}}, {6, 2, 3}, {2, 2, 2}, 30},
        Case{{.scaledBy = {-1, 3, 1}}, {1, 2, 3}, {-2, 6, 2}, 30},
        Case{{.scale = Vec3(1), .rotation = engine::identityRotation}, {1, 2, 3}, {1, 1, 1}, 0},
        Case{{.addedEuler = {0, 60, 0}}, {1, 2, 3}, {2, 2, 2}, 90}}) {
    const Object* object = effects->GetEffectNode(effects->playEffect("spark", place))->effectObj();
    EXPECT_EQ(object->transform.position, pos);
    EXPECT_EQ(object->transform.scale, scale);
    EXPECT_NEAR(object->transform.euler().y, yaw, 1e-3f);
  }
}

TEST_F(EffectManagerTest, FadesBeforeItIsRemoved) {
  const int id = effects->playEffect("bolt");
  Object* ribbon = effects->GetEffectNode(id)->effectObj()->child("ribbon");
  pass(1);
  EXPECT_TRUE(effects->IsExistDissipationComp(id));
  EXPECT_FALSE(effects->IsAllParticleDeath(id));
  const engine::LogRecorder details{engine::LogLevel::Debug};
  effects->StopParticleEmitting(id);
  EXPECT_TRUE(details.contains("hideGO [ribbon]"));
  EXPECT_FALSE(ribbon->active());
  pass(0.3);
  EXPECT_FALSE(effects->IsAllParticleDeath(id));
  pass(0.3);
  EXPECT_TRUE(effects->IsAllParticleDeath(id));
  EXPECT_TRUE(runs(id));

  effects->removeEffect(id);
  EXPECT_TRUE(effects->IsAllParticleDeath(id));
  effects->playEffect("bolt");
  EXPECT_TRUE(ribbon->activeInHierarchy());
}

TEST_F(EffectManagerTest, AnEffectThatCannotFadeCountsAsDead) {
  const engine::LogRecorder log(engine::LogLevel::Error);
  EXPECT_TRUE(effects->IsAllParticleDeath(effects->playEffect("ribbon")));  // it hides immediately: no error
  EXPECT_TRUE(log.lines().empty());
  EXPECT_FALSE(effects->IsExistDissipationComp(effects->playEffect("loop")));
  EXPECT_TRUE(effects->IsAllParticleDeath(effects->playEffect("loop")));
  EXPECT_TRUE(log.contains("缺失消散脚本，特效预制体名称：loop"));
}

TEST_F(EffectManagerTest, ContinuesWithTheActivatedChild) {
  const int id = effects->playEffect("danger");
  pass(1);
  Object* object = effects->GetEffectNode(id)->effectObj();
  object->child("loop")->setActive(false);
  object->child("end")->setActive(true);
  pass(0.2);
  EXPECT_TRUE(runs(id));
  pass(0.3);
  EXPECT_FALSE(runs(id));

  effects->playEffect("danger");
  EXPECT_TRUE(object->child("loop")->active());
  EXPECT_FALSE(object->child("end")->active());
}

// Particles move at the game's playback speed, including the bonus, and freeze while time is stopped.
TEST_F(EffectManagerTest, MovesAsFastAsTheGamePlays) {
  write("flyer",
        R"({"lifeTimeS": 3, "particles": [{"burst": 1, "life": 9, "speed": 1, "direction": [1, 0, 0]}]})");
  start();
  const int id = effects->playEffect("flyer");
  const auto flown = [&] {
    const std::vector<engine::Vertex> vertices = drawn();
    return (vertices[0].position.x + vertices[2].position.x) / 2;  // the middle of the only particle
  };
  pass(0.5);
  EXPECT_NEAR(flown(), 0.5f, 1e-3f);
  game->timer.TimeStop("panel");
  pass(2);
  EXPECT_NEAR(flown(), 0.5f, 1e-3f);
  game->timer.TimeFlows("panel");
  game->timer.globalBonus = 100;
  effects->GetEffectNode(id)->SetSpeed(2);
  pass(0.5);
  EXPECT_NEAR(flown(), 0.5f + 0.5f * 4, 1e-3f);
  pass(0.5);  // the bonus doesn't age it
  EXPECT_TRUE(runs(id));
}

// A wrong count would stay unseen: the effect would be faint for the rest of the game.
TEST_F(EffectManagerTest, OnlyManyCopiesAreFaint) {
  write("petal", R"({"thinsOut": true, "lifeTimeS": 1, "particles": [{"burst": 1, "life": 9}]})");
  start();
  const auto alpha = [&] { return drawn()[0].color >> 24; };
  for (int round = 0; round < 2; ++round) {
    effects->playEffect("petal");
    pass(0.1);
    EXPECT_EQ(alpha(), 255u);
    for (int i = 0; i < 9; ++i) effects->playEffect("petal");
    pass(0.1);
    EXPECT_LT(alpha(), 100u);
    pass(1);
  }
}

TEST_F(EffectManagerTest, AnUnknownNamePlaysNothing) {
  const engine::LogRecorder log;
  EXPECT_EQ(effects->playEffect("boom"), -1);
  EXPECT_TRUE(log.contains("effectManager 播放特效失败 [boom]"));
  EXPECT_FALSE(runs(-1));
  EXPECT_FALSE(runs(0));
  effects->removeEffect(-1);
  EXPECT_TRUE(effects->IsAllParticleDeath(-1));
  EXPECT_EQ(effects->GetEffectInfo("boom"), nullptr);
}

}  // namespace
}  // namespace game
