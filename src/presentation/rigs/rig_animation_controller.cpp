#include "presentation/rigs/rig_animation_controller.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/rigs/armature_graphic.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/rigs/rig.h"

namespace game {
namespace {

constexpr engine::Color flashWarmth{1, 0.8f, 0.3f, 1};
constexpr float corpseFadesFrom = 0.25f, corpseGoneAt = 0.6f;  // in seconds
constexpr float asideEasing = 24;                              // per second

}  // namespace

// --- lifecycle

void RigAnimationController::created() { InitFromExternalData(ArmatureManager::Instance().rig(rigName_)); }

void RigAnimationController::InitFromExternalData(std::shared_ptr<const Rig> rig) {
  rig_ = std::move(rig);
  stopped_ = {};
  armature_.emplace(rig_->armature);
  layers_.clear();
  for (const RigLayerAndNodes& layer : rig_->layers)
    layers_.emplace_back(*armature_, layer, static_cast<int>(layers_.size()));
}

void RigAnimationController::shown() { ArmatureManager::Instance().shown_.push_back(this); }

void RigAnimationController::hidden() {
  if (ArmatureManager::exists()) std::erase(ArmatureManager::Instance().shown_, this);
}

bool RigAnimationController::isOnCanvas() const { return object().get<ArmatureGraphic>() != nullptr; }

void RigAnimationController::lateFrame() {
  const Timer& timer = Timer::Instance();
  const float seconds = isOnCanvas() ? timer.frameTime() : timer.DeltaTime();
  if (tintDuration_ > 0) armature_->tintAmount = std::max(armature_->tintAmount - seconds / tintDuration_, 0.0f);
  if (life_ == Life::Corpse) corpseAge_ += seconds;
  aside_ = std::lerp(wantedAside_, aside_, std::exp(-asideEasing * seconds));
  armature_->advance(seconds);
  if (frameEvent.empty() && complete.empty()) return;
  const std::vector<engine::Armature::Event> events =
      armature_->events();  // a listener may play another animation
  for (const auto& [animation, event] : events) {
    const std::string_view name = armature_->data().animations[static_cast<std::size_t>(animation)].name;
    event.empty() ? complete(name) : frameEvent(event, name);
  }
}

// --- animations

void RigAnimationController::playAnimation(std::string_view name, float startTime, bool isBoss) {
  for (RigLayerManager& layer : layers_) layer.playAnimation(name, startTime, isBoss);
}

void RigAnimationController::gotoPlayByTime(std::string_view name, float seconds) {
  for (RigLayerManager& layer : layers_) layer.RigGoToPlayByTime(name, seconds);
}

void RigAnimationController::gotoPlayByFrame(std::string_view name, unsigned frame) {
  for (RigLayerManager& layer : layers_) layer.RigGoToPlayByFrame(name, frame);
}

void RigAnimationController::gotoPlayByProgress(std::string_view name, float progress) {
  for (RigLayerManager& layer : layers_) layer.RigGoToPlayByProgress(name, progress);
}

void RigAnimationController::setWeightByName(std::string_view name, float value) {
  for (RigLayerManager& layer : layers_) layer.setWeight(name, value);
}

void RigAnimationController::setSpeedByName(std::string_view name, float speed) {
  for (RigLayerManager& layer : layers_) layer.setSpeed(name, speed);
}

void RigAnimationController::setPaused(std::string_view name, bool isPaused) {
  if (name.empty()) engine::logWarning("ActorAnimator 接收了 [{}] 无效动画名", name);
  for (RigLayerManager& layer : layers_) layer.setPaused(name, isPaused);
}

void RigAnimationController::StopAnimations() {
  const engine::AnimationPlay* play = armature_->running();
  if (!play) return;
  stopped_ = play->id;
  armature_->find(stopped_)->isPaused = true;
}

void RigAnimationController::ResumeAnimations() {
  if (engine::AnimationPlay* play = armature_->find(stopped_)) play->isPaused = false;
  stopped_ = {};
}

void RigAnimationController::setLayerWeightByIndex(int layer, float weight) {
  layers_.at(static_cast<std::size_t>(layer)).setLayerWeight(weight);
}

void RigAnimationController::resetAllAnim() {
  armature_->reset();
  for (RigLayerManager& layer : layers_) layer.reset();
}

std::string_view RigAnimationController::GetPlayingAniName() const {
  const engine::AnimationPlay* play = armature_->running();
  return play ? armature_->data().animations[static_cast<std::size_t>(play->animation)].name : std::string_view();
}

// --- appearance

void RigAnimationController::replaceSlotDisplayByName(std::string_view name) {
  const auto found = std::ranges::find(rig_->replacements, name, &RigReplaceSlotDisplay::name);
  if (found == rig_->replacements.end())
    engine::logWarning("The rig \"{}\" has no display replacement \"{}\"", rigName_, name);
  else if (found->slot >= 0 && found->display >= 0)
    armature_->setDisplay(found->slot, found->display);
}

void RigAnimationController::ChangeColor(engine::Color color, float duration) {
  armature_->tint = duration > 0 ? color * flashWarmth : color;
  armature_->tintAmount = 1;
  tintDuration_ = duration;
}

void RigAnimationController::setLife(Life life) {
  if (life != life_) corpseAge_ = 0;
  life_ = life;
}

float RigAnimationController::opacity() const {
  return 1 - glm::smoothstep(corpseFadesFrom, corpseGoneAt, corpseAge_);
}

void RigAnimationController::resetAppearance() {
  SetArmatureColor({});
  ResetColor();
  setLife(Life::Alive);
  aside_ = wantedAside_ = 0;
  const auto& slots = armature_->data().slots;
  for (std::size_t i = 0; i < slots.size(); ++i) armature_->setDisplay(static_cast<int>(i), slots[i].display);
}

engine::EdgeLight RigAnimationController::edgeLight() const {
  engine::EdgeLight light;
  light.lamp.color = lampLight_;
  return light;
}

// --- bones

engine::Vec3 RigAnimationController::GetWorldPosByRigBoneName(std::string_view boneName, engine::Vec3 center,
                                                              float rotateYAngle, float rotateXAngle,
                                                              float scaleRatio) const {
  const int bone = armature_->data().bone(boneName.empty() ? "root" : boneName);
  return GetWorldPosByRigBone(bone, center, rotateYAngle, rotateXAngle, scaleRatio);
}

engine::Vec3 RigAnimationController::GetWorldPosByRigBone(int bone, engine::Vec3 center, float rotateYAngle,
                                                          float rotateXAngle, float scaleRatio) const {
  if (bone < 0) return {0, 0, 0};
  const int root = armature_->data().bone("root");
  const engine::Vec2 from = root < 0 ? engine::Vec2(0) : armature_->position(root);
  engine::Vec3 offset(armature_->position(bone), 0);
  offset = VectorUtils::RotateVector3(offset, rotateYAngle, engine::up);
  offset = VectorUtils::RotateVector3(offset, rotateXAngle, engine::right);
  return center + engine::Vec3(from, 0) + offset * scaleRatio;
}

engine::Vec3 RigAnimationController::GetWorldPosByRigSlot(int slot, engine::Vec3 center, float rotateYAngle,
                                                          float rotateXAngle) const {
  const auto& slots = armature_->data().slots;
  const int bone = slot < 0 ? -1 : slots.at(static_cast<std::size_t>(slot)).bone;
  return GetWorldPosByRigBone(bone, center, rotateYAngle, rotateXAngle, 1);
}

const engine::Fields& RigAnimationController::fields() {
  using R = RigAnimationController;
  static const engine::Fields list = engine::Fields::of<R>({
      {"rig", &R::rigName_, "the rig's name", {.required = true, .refersTo = "rig"}},
      {"lampLight", &R::lampLight_, "the colour of the lamp-side edge light; brighter for heroes"},
      {"xRay", &R::xRay_, "how it shows where it is covered; the defaults suit a small monster"},
  });
  return list;
}

}  // namespace game
