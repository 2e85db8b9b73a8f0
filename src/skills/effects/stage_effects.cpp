// Effects on the presentation of a fight: the boss entrance and the music.
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "entities/fight_hud.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"
#include "skills/effects/families.h"
#include "skills/skill_effects.h"

namespace game {
namespace {

// The entrance also runs while game time is stopped. The boss wakes when the camera reaches it.
void playBossEntrance(int cameraLook) {
  const BaseActor* boss = GameManager::Instance().ActorManager->FindBoss();
  if (!boss) return engine::logError("SkillEffect.EventBossCamera: no available boss actor. ");
  CameraManager::Instance().ClearZoom();
  // Must be static: the delayed music call keeps a pointer to the row and reads it after this
  // function has returned.
  static const ResBossCamera noDelays;
  const ResBossCamera* row = ResourcesManager::Instance().GetBossCameraByID(boss->data.ResId);
  if (!row) row = &noDelays;

  // Both delays count from now, not from each other. With a look delay of 1 and a music delay of
  // 3, the camera moves after one second and the music starts two seconds later.
  const auto after = [](float seconds, std::function<void()> act) {
    Timer::Instance().calls.after(seconds, TimeBase::Frame, std::move(act));
  };
  // The centre is copied now, so the delayed call does not touch the boss, which may be gone by
  // then. The camera goes to where the boss stood when the entrance began.
  after(row->DelayLookTime, [cameraLook, center = boss->centerPoint] {
    CameraManager::Instance().CameraLook(cameraLook, center, EventType::BOSS_CAMERA_IN_END);
  });
  GameManager::Instance().ActorManager->hud().showBossEntrance(*row);
  after(row->PlayBossBGMTime, [row] { AudioManager::Instance().PlaySound(row->BossBGMName); });
}

// Turns the camera to the hero at once, without a delay or an end event. Without a hero, the look
// stage is left alone too.
void lookAtPlayer(int cameraLook) {
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (!hero) return;
  CameraManager::Instance().CameraLook(cameraLook, hero->centerPoint);
  CameraManager::Instance().SetNowLookStage(LookStage::Enter);
}

struct PlaySoundArguments {
  std::string_view name;
  static const engine::Fields& fields() {
    using A = PlaySoundArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"name",
         &A::name,
         "\"default\" is the chapter's music; without a name, the music stops",
         {.refersTo = "ResAudio"}},
    });
    return list;
  }
};

void playSound(const EffectCall& call, const PlaySoundArguments& args) {
  // The raw argument list decides between stopping and playing, before the name is looked at.
  if (call.effect.args.empty()) return AudioManager::Instance().StopBGM();
  std::string_view name = args.name;
  if (name == musicOfChapter) {
    const int stage = GameManager::Instance().Player->stage();
    const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(stage);
    // Without a row for the current stage, the music that is playing goes on.
    if (!row) return;
    name = row->bgm;
  }
  AudioManager::Instance().PlaySound(name);
}

}  // namespace

void addStageEffects(SkillEffectHandlers& handlers, const SkillEffectHooks& hooks) {
  using enum ResEffectType;
  // The hook is copied into the lambda, so the handlers do not depend on `hooks` after
  // registration. It is asked at each call, because the answer may change between fights. Without
  // a hook, the forest's camera is used.
  const auto here = [isForest = hooks.isForest](int inForest, int elsewhere) {
    return !isForest || isForest() ? inForest : elsewhere;
  };
  const auto bossCamera = [here](const EffectCall&) {
    playBossEntrance(here(GameConfig::BossCameraLookInID, GameConfig::D_BossCameraLookInID));
  };
  const auto loggedBossCamera = [bossCamera](const EffectCall& call) {
    engine::logWarning("执行boss镜头");
    bossCamera(call);
  };
  const auto playerCamera = [here](const EffectCall&) {
    lookAtPlayer(here(GameConfig::BossCameraPlayerID, GameConfig::D_BossCameraPlayerID));
  };
  // BossCamera fills its slots by hand: the first stays empty, the second logs before the
  // entrance, and the third runs it silently.
  handlers.add({
      {BossCamera, {nullptr, loggedBossCamera, bossCamera}},
      {BossCameraPlayer, scaled(effectKind(playerCamera))},
      {PlaySound, scaled(effectKind(playSound))},
  });
}

}  // namespace game
