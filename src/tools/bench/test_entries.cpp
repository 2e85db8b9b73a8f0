/*
 * Sets switches in the shared GameConfig and, each frame, passes keys and positions on to the
 * actors. The three components don't depend on each other. Those that need a hero look him up anew
 * every frame and do nothing with him while there is none.
 */
#include "tools/bench/test_entries.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/ref_field.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "tools/host/workshop.h"

namespace game {

void EntryForBoss::created() {
  GameConfig::Instance().IsUswBossChapterConfig = true;
  GameConfig::Instance().TestBossID = BossID;
}

void EntryForBoss::frame() {
  // Written again each frame, so that a BossID changed while the game runs reaches the
  // configuration.
  GameConfig::Instance().TestBossID = BossID;
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  const engine::Input& input = Workshop::Instance().input();
  if (hero && input.pressed(engine::Key::N)) hero->ActorController.ChangeMoveAniTimesacaleRatio(0.5f);
  if (hero && input.pressed(engine::Key::M)) hero->ActorController.ResetMoveAniTimesacaleRatio();
}

const engine::Fields& EntryForBoss::fields() {
  static const engine::Fields list = engine::Fields::of<EntryForBoss>({
      {"BossID", &EntryForBoss::BossID, "the actor that every enemy becomes"},
  });
  return list;
}

void EntryForNavpath::created() {
  GameConfig::Instance().IsDrawNavPath = GameConfig::Instance().IsDebugNavpath = true;
}

void TestStandardUnit::created() { GameConfig::Instance().isTestForEdit = false; }

void TestStandardUnit::frame() {
  const auto heroes = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Player);
  // The hero may not exist yet, and the cube's reference may be empty.
  if (heroes.empty() || !isFllowPlayer || !unitCube) return;
  const engine::Vec3 hero = heroes.front()->position();
  // The offset runs along the world's x and doesn't turn with the hero, and the height is fixed. A
  // hero at x = 2 and z = 5 puts the cube at (3.5, 1, 5).
  unitCube->transform.position = {hero.x + 1.5f, 1, hero.z};
  unitCube->transform.rotation = heroes.front()->EntityGO->transform.rotation;
}

const engine::Fields& TestStandardUnit::fields() {
  static const engine::Fields list = engine::Fields::of<TestStandardUnit>({
      {"unitCube", &TestStandardUnit::unitCube, "what stands beside the hero"},
      {"isFllowPlayer", &TestStandardUnit::isFllowPlayer, "whether it follows him"},
  });
  return list;
}

}  // namespace game
