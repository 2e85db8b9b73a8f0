#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/templates.h"
#include "engine/sound/counting_mixer.h"
#include "engine/sound/sound_files.h"
#include "framework/timer.h"
#include "presentation/rigs/rig_game.h"
#include "presentation/rigs/ui_rig_renders_manager.h"

namespace game {
namespace {

// Hero 1 has a roll and three attacks with a hit box; the times come from the tables.
class UIRigRendersTest : public RigGame {
 protected:
  UIRigRendersTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "Acorn", "template": "Hero", "templateBundle": "ui", "presetActionPool": [13, 12, 14, 11, 15]},
      {"id": 2, "name": "Tulip", "template": "Hero", "templateBundle": "ui", "presetActionPool": [99, 11]},
      {"id": 3, "name": "Nobody", "template": "Nobody", "templateBundle": "ui"}])");
    content.write("ResAction", R"([
      {"id": 11, "actionKind": "KindRoll", "aniConfigID": 1, "backStartTickMS": 300, "allTime": 500},
      {"id": 12, "actionKind": "KindAttack", "hitColliderBoxName": "a", "aniConfigID": 2, "backStartTickMS": 350},
      {"id": 13, "actionKind": "KindAttack", "hitColliderBoxName": "b", "aniConfigID": 3, "backStartTickMS": 400},
      {"id": 14, "actionKind": "KindAttack", "hitColliderBoxName": "c", "aniConfigID": 4, "allTime": 900},
      {"id": 15, "actionKind": "KindAttack", "aniConfigID": 5, "allTime": 900}])");
    content.write("ResAnimationConfig", R"([
      {"id": 1, "aniNodeName": "walk"}, {"id": 2, "aniNodeName": "normalAttack01"}, {"id": 3, "aniNodeName": "dead"},
      {"id": 4, "aniNodeName": "normalAttack01", "baseSFXPath": "hit", "baseSFXDelay": 200},
      {"id": 5, "aniNodeName": "idle"}])");
    content.write("ResAudio", R"([{"id": 1, "name": "hit", "type": "SFX", "clipPath": "hit"}])");
    content.writeFile("audio/Assets/Audio/hit.ogg", engine::wavSound(9));
    content.writeFile("ui/UI/Renders/Hero.json", R"({"name": "Hero", "components": [
      {"type": "Armature", "rig": "plain"}, {"type": "ArmatureGraphic"}]})");
    start({.makeMixer = [] { return std::make_unique<engine::CountingMixer>(); }});
    renders = &UIRigRendersManager::Instance();
    game->timer.TimeStop("screen");
  }

  static std::string_view shown(const UIRigRender& hero) {
    return hero.RenderGO()->get<RigAnimationController>()->GetPlayingAniName();
  }
  int plays() const { return static_cast<const engine::CountingMixer&>(*game->engine.mixer).plays; }

  UIRigRendersManager* renders = nullptr;
};

TEST_F(UIRigRendersTest, PlaysAllActionsWhileGameTimeIsStopped) {
  UIRigRender& hero = *renders->GetUIRigRender(1);
  hero.PlayContinueAnimations();
  const struct {
    float at;
    std::string_view shown;
  } samples[] = {{0.275f, "walk"}, {0.3f, "normalAttack01"},  {0.625f, "normalAttack01"}, {0.65f, "dead"},
                 {1.025f, "dead"}, {1.05f, "normalAttack01"}, {1.5f, "normalAttack01"},   {1.925f, ""},
                 {1.975f, "idle"}};
  float now = 0;
  for (const auto& sample : samples) {
    pass(sample.at - now + 0.001f);  // rounds up, because one tick too few would matter
    now = sample.at;
    EXPECT_EQ(shown(hero), sample.shown) << sample.at;
  }
}

TEST_F(UIRigRendersTest, RollsAgainWithinACombo) {
  UIRigRender& hero = *renders->GetUIRigRender(1);
  EXPECT_FLOAT_EQ(hero.GetContinueAnimationAllTime(), 0.5f + 0.9f);
  hero.PlayContinueAnimations();
  pass(0.7);
  EXPECT_EQ(shown(hero), "dead");
  hero.PlayContinueRollAnimation();
  pass(0.3);
  EXPECT_EQ(shown(hero), "walk");
  pass(0.2);
  EXPECT_EQ(shown(hero), "normalAttack01");  // the last action, which follows "dead"
  hero.PlayAnimation("idle", 0, 1, 0.5f);
  EXPECT_EQ(shown(hero), "idle");
}

TEST_F(UIRigRendersTest, PlaysOneActionWithItsSound) {
  UIRigRender& hero = *renders->GetUIRigRender(1);
  hero.PlaySingleAnimation(3);
  pass(0.15);
  EXPECT_EQ(plays(), 0);
  pass(0.1);
  EXPECT_EQ(plays(), 1);
  pass(0.7);
  EXPECT_EQ(shown(hero), "idle");
  for (int i = 0; i < 20; ++i) hero.PlaySingleAnimation(-1), pass(step);
  hero.PlaySingleAnimation(7);  // there is no such action
  pass(step);
  EXPECT_EQ(shown(hero), "idle");
}

TEST_F(UIRigRendersTest, FallsSilentWithItsScreen) {
  engine::Object& screen = game->engine.scene.create("Screen");
  UIRigRender& hero = *renders->GetUIRigRender(1);
  hero.RenderGO()->setParent(&screen);
  hero.PlaySingleAnimation(3);
  pass(0.1);
  screen.setActive(false);
  pass(0.5);
  screen.setActive(true);
  pass(0.5);
  EXPECT_EQ(plays(), 0);
  EXPECT_EQ(shown(hero), "idle");
}

TEST_F(UIRigRendersTest, KeepsOneOfEachHero) {
  engine::LogRecorder log;
  const std::size_t others = game->engine.scene.size();
  UIRigRender* hero = renders->GetUIRigRender(1);
  hero->RenderGO()->setActive(false);
  EXPECT_EQ(renders->GetUIRigRender(1), hero);
  EXPECT_TRUE(hero->RenderGO()->active());
  EXPECT_EQ(game->engine.scene.size(), others + 1);
  hero->RenderGO()->destroy();  // with the screen that showed it
  game->engine.scene.free();
  hero = renders->GetUIRigRender(1);
  hero->PlayIdle();
  EXPECT_EQ(game->engine.scene.size(), others + 1);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
  const engine::ObjectRef forgotten = hero->RenderGO();
  renders->RemoveUIRigRender(1);
  EXPECT_TRUE(forgotten);  // Its screen may still show it.
  EXPECT_NE(renders->GetUIRigRender(1)->RenderGO(), forgotten);

  UIRigRender* tulip = renders->GetUIRigRender(2);
  EXPECT_TRUE(log.contains("UIRigRender.InitResConfig: 获取ResAction失败, actionId = [99]"));
  tulip->PlayContinueAnimations();
  pass(step);
  EXPECT_EQ(shown(*tulip), "idle");
  EXPECT_EQ(renders->GetUIRigRender(3), nullptr);
  EXPECT_EQ(renders->GetUIRigRender(4), nullptr);
}

}  // namespace
}  // namespace game
