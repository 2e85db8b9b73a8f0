#include "tools/rigs/test_for_effect.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/host/workshop.h"

namespace game {
namespace {

EffectManager& playedEffects() { return *GameManager::Instance().EffectManager; }

}  // namespace

// A figure in the world leans back to face the camera.
void TestForEffect::created() {
  if (armatureComp) armatureComp->object().transform.setEuler({CameraManager::Instance().GetRotateXAngle(), 0, 0});
}

void TestForEffect::playNode() {
  if (!armatureComp) return engine::logError("The setting armatureComp is empty.");
  armatureComp->resetAllAnim();
  armatureComp->playAnimation(node);
}

void TestForEffect::playEffect() {
  removeEffect();
  curEffect = playedEffects().playEffect(effectInfo, {.parent = effectParent.get()});
  if (curEffect == -1) engine::logError("There is no effect {}.", effectInfo);
}

void TestForEffect::removeEffect() {
  playedEffects().removeEffect(curEffect);
  curEffect = -1;
  isStopping_ = false;
}

void TestForEffect::PrePlay() { playedEffects().PrePlayNode(effectInfo, 1); }

void TestForEffect::PlayTogether() {
  isTogetherPlayed_ = false;
  playNode();
}

void TestForEffect::stopEmitting() {
  if (!playedEffects().IsExistDissipationComp(curEffect)) return;
  playedEffects().StopParticleEmitting(curEffect);
  isStopping_ = true;
}

void TestForEffect::frame() {
  using engine::Key;
  const engine::Input& input = Workshop::Instance().input();
  if (armatureComp) armatureComp->setWeightByName(node, weight);
  if (input.pressed(Key::Digit3)) playNode();
  if (input.pressed(Key::Digit1)) playEffect();
  if (input.pressed(Key::Digit2)) removeEffect();
  if (input.pressed(Key::J)) PrePlay();
  if (input.pressed(Key::K)) stopEmitting();
  if (input.pressed(Key::Space)) PlayTogether();
  if (!isTogetherPlayed_ && armatureComp && !armatureComp->GetPlayingAniName().empty()) {
    isTogetherPlayed_ = true;
    playEffect();
  }
  if (isStopping_ && playedEffects().IsAllParticleDeath(curEffect)) removeEffect();
}

const engine::Fields& TestForEffect::fields() {
  using T = TestForEffect;
  static const engine::Fields list = engine::Fields::of<T>({
      {"effectInfo", &T::effectInfo, "the effect", {.refersTo = "effect"}},
      {"node", &T::node, "the animation"},
      {"effectParent", &T::effectParent, "what carries the effect"},
      {"armatureComp", &T::armatureComp, "the figure"},
      {"weight", &T::weight, "the value of the animation, if it is a blend"},
  });
  return list;
}

std::span<const engine::Operation> TestForEffect::operations() {
  using engine::call;
  using T = TestForEffect;
  static constexpr engine::Operation list[] = {{"playNode", call<&T::playNode>},
                                               {"playEffect", call<&T::playEffect>},
                                               {"removeEffect", call<&T::removeEffect>},
                                               {"PlayTogether", call<&T::PlayTogether>},
                                               {"stopEmitting", call<&T::stopEmitting>}};
  return list;
}

}  // namespace game
