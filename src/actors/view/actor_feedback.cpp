/*
 * Turns what happens to one actor into HUD bars, popups, effects and sounds. HP is read from the
 * actor's data at the moment of each call, so a change must be in CurHp before the matching method
 * runs, or the bars and the Dying screen effect lag behind. Damage may start that screen effect,
 * and a heal or refill that lifts HP above the limit closes it. The only state kept here belongs
 * to the footsteps: PlayMoveVFX fills it, and StopMoveVFX ends what was started and clears it.
 */
#include "actors/view/actor_feedback.h"

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

constexpr float dyingHPRatio = 0.2f;  // of MaxHP

// The callers test the result for null, because an effect may have ended while its id was still
// stored.
EffectNode* runningEffect(int effect) { return GameManager::Instance().EffectManager->GetEffectNode(effect); }

// In DamageType, each element is followed by its critical variant.
DamageType damageOf(ResElementType element, bool crit) {
  // Elements after Poison have no pair of damage types and are shown as Treat. For the others the
  // order of both enums matters: an element with value 2 gives type 4, or 5 for a critical hit.
  if (element > ResElementType::Poison) return DamageType::Treat;
  return static_cast<DamageType>(2 * static_cast<int>(element) + (crit ? 1 : 0));
}

}  // namespace

FightHUD& ActorFeedback::hud() const { return subject_.manager.hud(); }

void ActorFeedback::Reset() { StopMoveVFX(); }

// --- bars ---

BarValues ActorFeedback::barValues(int damage) const {
  return {.MaxHP = subject_.data.MaxHP(), .CurHp = subject_.data.CurHp, .damage = damage};
}

void ActorFeedback::AddSceneBar() {
  // The bars must exist before updateBars fills them.
  hud().AddSceneBar(*subject_.EntityGO.get(), subject_.data.res);
  if (subject_.IsBoss()) hud().AddBossBar(barValues(0));
  updateBars();
  if (subject_.data.IsPlayer && isDying()) hud().PushScreenFX(ScreenFX::Dying);  // The last level took it along.
}

void ActorFeedback::updateBars(int damage) {
  hud().SetSceneBar(*subject_.EntityGO.get(), barValues(damage));
  if (subject_.IsBoss()) hud().SetBossBar(barValues(damage));
}

void ActorFeedback::showRefill() {
  updateBars();
  if (!isDying()) hud().CloseScreenFX(ScreenFX::Dying);
}

void ActorFeedback::ShowSceneBars(bool isActive) { hud().ShowSceneBar(*subject_.EntityGO.get(), isActive); }

void ActorFeedback::RemoveSceneBar() {
  hud().RemoveSceneBar(*subject_.EntityGO.get());
  if (subject_.IsBoss()) hud().RemoveBossBar();
}

void ActorFeedback::ForceRemoveSceneBar() {
  hud().ForceRemoveSceneBar(*subject_.EntityGO.get());
  if (subject_.IsBoss()) hud().ForceRemoveBossBar();
}

// --- damage numbers ---

// Uses single precision, so that exactly a fifth counts as dying.
bool ActorFeedback::isDying() const {
  // With a MaxHP of 100, 20 HP counts as dying and 21 doesn't.
  return static_cast<float>(subject_.data.CurHp) / static_cast<float>(subject_.data.MaxHP()) <= dyingHPRatio;
}

void ActorFeedback::pushHurt(int value, const SkillEffectExpansionStruct& ext, bool crit,
                             const engine::Object& shownAt) {
  // The player's own damage ignores the element and the Transformed flag; only the critical
  // variant differs.
  const bool isPlayer = subject_.data.IsPlayer;
  const DamageType playersType = crit ? DamageType::OnHurtBurst : DamageType::OnHurt;
  hud().PushDamage({.type = isPlayer ? playersType : damageOf(ext.ElementType, crit),
                    .num = value,
                    .master = &shownAt,
                    .reverse = ext.HitDirect < 0,
                    .isTransformed = !isPlayer && ext.Transformed});
  if (isPlayer && isDying()) hud().PushScreenFX(ScreenFX::Dying);
}

void ActorFeedback::PushHealPopup(int value, const engine::Object& shownAt) {
  const bool isPlayer = subject_.data.IsPlayer;
  if (isPlayer && !isDying()) hud().CloseScreenFX(ScreenFX::Dying);
  hud().PushDamage(
      {.type = isPlayer ? DamageType::Treat : DamageType::TreatEnemy, .num = value, .master = &shownAt});
}

// Shows a text only for Repeat on a Hero; other combinations are dropped silently.
void ActorFeedback::PushEffectText(HurtBoxType type, std::span<const std::string> args) {
  if (type == HurtBoxType::Repeat && subject_.data.res.actorType == ResActorType::Hero)
    hud().PushHurtBox(type, *subject_.EntityGO.get(), false, args);
}

// --- hit effects ---

void ActorFeedback::PlayHurtEffect(const ActorAction& attack, engine::Vec2 pos, int scaleX) {
  // Slows an effect only while the actor is stuck, and skips one that is already gone.
  const auto slowDown = [this](int effect) {
    if (EffectNode* node = subject_.reactions.isStuck() ? runningEffect(effect) : nullptr)
      node->SetSpeed(GameConfig::StuckExplosionEffectSpeed);
  };
  const ResAnimationConfig& animation = attack.animation();
  // The sign mirrors the effect: a SizeX of 1.5 and a scaleX of -1 give a width of -1.5.
  const float side = subject_.data.SizeX() * static_cast<float>(scaleX);
  for (const std::string& name : animation.explosionPointFXSOName)
    slowDown(subject_.PlayEffect(
        name, {.pos = engine::Vec3{pos.x, 0, pos.y}, .scaledBy = {side, subject_.data.SizeY(), 1}}));
  for (const std::string& name : animation.hitEffectSOName) slowDown(subject_.PlayEffect(name, subject_.onBody()));
  AudioManager::Instance().PlaySound(animation.hitSFXPath);
}

// --- footsteps ---

// The effect is played once per walk, so it should loop. It is rotated from its second frame on.
void ActorFeedback::PlayMoveVFX() {
  // While time stands still the walk counts as ended, so effect and sound start afresh once it
  // runs again.
  if (Timer::Instance().GetTimeScale() == 0) return StopMoveVFX();
  const ResAnimationConfig* move = subject_.data.moveAniConfig;
  if (!move) return;
  if (!state_.isMoveSfxPlayed) {
    state_.isMoveSfxPlayed = true;
    AudioManager::Instance().PlaySound(move->baseSFXPath);
  }
  // The sound comes first, so a walk without an effect is still heard.
  if (move->baseEffectSOName.empty()) return;

  // An effect that ends early keeps its id here, so it isn't started again before StopMoveVFX.
  if (state_.moveVfxID == -1) {
    state_.moveVfxID = subject_.PlayEffect(move->baseEffectSOName.front(), {.pos = subject_.position()});
  } else if (EffectNode* node = runningEffect(state_.moveVfxID)) {
    // For example, a heading of 30 and a camera yaw of 10 give a rotation of -50.
    const float heading = engine::signedAngleAboutUp(engine::right, subject_.data.MoveDirection);
    const float cameraYaw = CameraManager::Instance().GetRotateYAngle();
    node->setRotation(engine::rotationFromEuler({0, -(heading + 2 * cameraYaw), 0}));
    node->setPos(subject_.position());
    node->SetSpeed(subject_.data.ActorTimeScale);
  }
}

void ActorFeedback::StopMoveVFX() {
  if (state_.moveVfxID != -1) subject_.RemoveEffect(state_.moveVfxID);
  // The path is read again here, so moveAniConfig must still be the one whose sound was started.
  if (state_.isMoveSfxPlayed) AudioManager::Instance().StopSound(subject_.data.moveAniConfig->baseSFXPath);
  state_ = {};
}

}  // namespace game
