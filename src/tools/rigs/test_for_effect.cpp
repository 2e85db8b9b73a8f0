#include "tools/rigs/test_for_effect.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref_field.h"
#include "framework/game_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/host/content_file.h"
#include "tools/host/workshop.h"
#include "tools/rigs/rig_figures.h"

namespace game {
namespace {

EffectManager& playedEffects() { return *GameManager::Instance().EffectManager; }

}  // namespace

void TestForEffect::created() {
  OverlayView::created();
  if (armatureComp) RigFigures::faceCamera(armatureComp->object());
}

void TestForEffect::playNode() {
  if (!armatureComp) return engine::logError("The setting armatureComp is empty.");
  armatureComp->resetAllAnim();
  RigFigures::play(*armatureComp.get(), node);
}

void TestForEffect::playEffect() {
  removeEffect();
  EffectPlace place = place_;
  place.parent = effectParent.get();
  curEffect = playedEffects().playEffect(effectInfo, place);
}

void TestForEffect::readPlace() {
  const std::string path = fmt::format("{}/{}.json", EffectInfo::folder, effectInfo);
  const auto file = ContentFile::open(Workshop::Instance().engine.assets, folder, path);
  if (!file) return;
  EffectInfo info;
  engine::Findings findings(path);
  const bool isGood = EffectInfo::fields().read(&info, file->root(), findings);
  findings.logAll();
  if (!isGood) return;
  place_.pos = info.pos;
  place_.scale = info.scale;
  place_.rotation = info.rotation;
  playedEffects().setEffectPos(curEffect, info.pos);
  playedEffects().setEffectScale(curEffect, info.scale);
  playedEffects().setEffectRotation(curEffect, info.rotation);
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
  if (input.pressed(Key::R)) readPlace();
  if (const engine::AnimationPlay* play = armatureComp ? armatureComp->armature().running() : nullptr)
    curAniStatePlayTimeMS = static_cast<int>(std::lround(play->time * 1000));
  if (!isTogetherPlayed_ && armatureComp && !armatureComp->GetPlayingAniName().empty()) {
    isTogetherPlayed_ = true;
    playEffect();
  }
  if (isStopping_ && playedEffects().IsAllParticleDeath(curEffect)) removeEffect();
}

void TestForEffect::draw(engine::Gizmos& gizmos) {
  if (!armatureComp) return;
  gizmos.color = {1, 1, 1, 1};
  gizmos.text(armatureComp->object().transform.worldPosition() + engine::Vec3(0, 0, -1.5f),
              fmt::format("{} ms", curAniStatePlayTimeMS));
}

const engine::Fields& TestForEffect::fields() {
  using T = TestForEffect;
  static const engine::Fields list = engine::Fields::of<T>({
      {"effectInfo", &T::effectInfo, "the effect", {.refersTo = "effect"}},
      {"node", &T::node, "the animation"},
      {"folder", &T::folder, "where the effect's file is edited, as in content/builtin"},
      {"effectParent", &T::effectParent, "what carries the effect"},
      {"armatureComp", &T::armatureComp, "the figure"},
      {"weight", &T::weight, "the value of the animation, if it is a blend"},
  });
  return list;
}

std::span<const engine::Operation> TestForEffect::operations() {
  using engine::call;
  using T = TestForEffect;
  static constexpr engine::Operation list[] = {
      {"playNode", call<&T::playNode>},         {"playEffect", call<&T::playEffect>},
      {"removeEffect", call<&T::removeEffect>}, {"PlayTogether", call<&T::PlayTogether>},
      {"stopEmitting", call<&T::stopEmitting>}, {"readPlace", call<&T::readPlace>},
  };
  return list;
}

}  // namespace game
