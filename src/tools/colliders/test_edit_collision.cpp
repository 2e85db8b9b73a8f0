#include "tools/colliders/test_edit_collision.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "framework/game_manager.h"

namespace game {

void TestEditActorCollision::created() {
  GameConfig& config = GameConfig::Instance();
  config.IsUswBossChapterConfig = config.isTestForEdit = true;
  config.IsOpenEnemyAI = false;
  config.PlayerBaseAutoEnable = false;  // He stays in the room.
  config.TestEditCollisionPlayerActorID = initActorID;
  config.IsDrawColliders = true;
}

void TestEditActorCollision::frame() {
  const auto enemies = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
  if (!enemies.empty()) enemies.front()->DestroySelf();
}

const engine::Fields& TestEditActorCollision::fields() {
  static const engine::Fields list = engine::Fields::of<TestEditActorCollision>({
      {"initActorID", &TestEditActorCollision::initActorID, "the actor that the player controls"},
  });
  return list;
}

void TestEditFoCollision::created() {
  constexpr int heroWithSword = 2;
  GameConfig& config = GameConfig::Instance();
  config.isTestForEdit = config.IsUswBossChapterConfig = config.IsEditFoCollision = true;
  config.IsOpenEnemyAI = false;
  config.TestEditCollisionPlayerActorID = heroWithSword;
  config.IsDrawColliders = true;
}

void TestEditFoCollision::frame() {
  GameConfig& config = GameConfig::Instance();
  config.EditFoCollisonFoID = InitFoID;
  config.EditFoCollisonEmitterID = InitEmitterID;
  config.EditFoCollisonEmitterOffsetPos = EmitterOffsetPos;
  config.TestEditFoWay = TestEditFoWay;
}

const engine::Fields& TestEditFoCollision::fields() {
  using T = TestEditFoCollision;
  static const engine::Fields list = engine::Fields::of<T>({
      {"TestEditFoWay", &T::TestEditFoWay, "BulletID tests a flying object, EmitterID an emitter"},
      {"InitFoID", &T::InitFoID, "the flying object"},
      {"EmitterOffsetPos", &T::EmitterOffsetPos, "where the emitter stands, from the hero"},
      {"InitEmitterID", &T::InitEmitterID, "the emitter"},
  });
  return list;
}

}  // namespace game
