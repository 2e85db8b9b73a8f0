#include "presentation/rigs/ui_rig_render.h"

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

constexpr std::string_view moveNode = "move";  // a blend node that shows idle at the value 0

float seconds(int milliseconds) { return static_cast<float>(milliseconds) / 1000; }

RigAnimationController* findArmature(const engine::Object& top) {
  std::vector<RigAnimationController*> found;
  top.collect(found);
  return found.empty() ? nullptr : found.front();
}

}  // namespace

UIRigRender::UIRigRender(const ResActor& row, engine::Object& renderGO)
    : renderGO_(&renderGO), armature_(findArmature(renderGO)) {
  if (!armature_) engine::logError("The template of {} for screens has no armature", row.name);
  InitResConfig(row);
}

void UIRigRender::InitResConfig(const ResActor& row) {
  const ResourcesManager& tables = ResourcesManager::Instance();
  std::vector<const ResAction*> attacks;
  const ResAction* roll = nullptr;
  for (const int actionId : row.presetActionPool) {
    const ResAction* action = tables.GetResAction(actionId);
    if (!action) {
      engine::logError("UIRigRender.InitResConfig: 获取ResAction失败, actionId = [{}]", actionId);
      roll = nullptr;
      break;
    }
    if (action->actionKind == ResActionKind::KindRoll) roll = action;
    if (action->actionKind == ResActionKind::KindAttack && !action->hitColliderBoxName.empty())
      attacks.push_back(action);
  }
  std::ranges::sort(attacks, {}, &ResAction::id);
  if (roll) attacks.insert(attacks.begin(), roll);

  for (const ResAction* action : attacks) {
    const ResAnimationConfig* animation = tables.SOLoader.findRow<ResAnimationConfigSO>(action->aniConfigID);
    if (!animation) continue;
    actions_.push_back({.node = animation->aniNodeName,
                        .next = seconds(action->backStartTickMS),
                        .end = seconds(action->allTime),
                        .sound = animation->baseSFXPath,
                        .soundDelay = seconds(animation->baseSFXDelay)});
  }
}

void UIRigRender::PlayIdle() {
  action_ = -1;
  isSoundDue_ = false;
  PlayAnimation(moveNode);
}

void UIRigRender::PlayAnimation(std::string_view name, float weight, float aniSpeed, float startTime) {
  if (!armature_) return;
  armature_->playAnimation(name, startTime);
  armature_->setWeightByName(name, weight);
  armature_->setSpeedByName(name, aniSpeed);
}

void UIRigRender::PlayContinueAnimations() {
  isDemonstration_ = true;
  play(0);
}

void UIRigRender::PlayContinueRollAnimation() {
  const int step = std::max(action_, 0);
  PlayContinueAnimations();
  if (action_ == 0) action_ = step;
}

float UIRigRender::GetContinueAnimationAllTime() const {
  float time = 0;
  for (const Action& action : actions_) time += action.end;
  return time;
}

void UIRigRender::PlaySingleAnimation(int index) {
  isDemonstration_ = false;
  const int count = static_cast<int>(actions_.size());
  play(index == -1 && count > 0 ? RandomUtils::GetRandom(0, count) : index);
}

void UIRigRender::play(int action) {
  if (action < 0 || action >= static_cast<int>(actions_.size())) return PlayIdle();
  action_ = action;
  tick_ = 0;
  isSoundDue_ = true;
  PlayAnimation(actions_[static_cast<std::size_t>(action)].node);
}

void UIRigRender::ChangeColor(engine::Color color) {
  if (armature_) armature_->SetArmatureColor(color);
}

// Once its screen has closed, the hero must not be heard either.
void UIRigRender::Update() {
  if (action_ < 0) return;
  if (!renderGO_ || !renderGO_->activeInHierarchy()) return PlayIdle();
  const float tick = tick_ += Timer::Instance().frameTime();
  const Action& now = actions_[static_cast<std::size_t>(action_)];
  const bool isLast = !isDemonstration_ || action_ + 1 == static_cast<int>(actions_.size());
  if (isLast && tick >= now.end) return PlayIdle();
  if (!isLast && tick >= now.next) play(action_ + 1);

  // If the action has just changed, `tick` is still the previous action's time, and the sound's delay is compared
  // with that.
  const Action& current = actions_[static_cast<std::size_t>(action_)];
  if (!isSoundDue_ || tick < current.soundDelay) return;
  isSoundDue_ = false;
  if (!current.sound.empty()) AudioManager::Instance().PlaySound(current.sound);
}

}  // namespace game
