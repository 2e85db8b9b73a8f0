#include "tools/colliders/edit_armature_collider.h"

#include <fmt/format.h>

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "entities/debug/gizmos_extend.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/host/content_file.h"
#include "tools/host/workshop.h"

namespace game {

const BaseActor* EditArmatureCollider::baseActor() const {
  return GameManager::Instance().ActorManager->GetActorByUid(uid_);
}

const ResAction* EditArmatureCollider::currentAction() const {
  return action == 0 ? nullptr : ResourcesManager::Instance().GetResAction(action);
}

void EditArmatureCollider::CopyColliders(std::vector<BaseColliderUnit>& copier,
                                         const std::vector<BaseColliderUnit>& beCopier) {
  copier = beCopier;
}

// --- choosing

void EditArmatureCollider::firstFrame() {
  if (actor == 0) return;
  uid_ = GameManager::Instance().ActorManager->CreateEnemyActor({.enemyID = actor, .pos = {0, 0}});
}

void EditArmatureCollider::begin() {
  const ActorManager& actors = *GameManager::Instance().ActorManager;
  if (actor == 0 && actors.PlayerActor()) uid_ = actors.PlayerActor()->Data->Uid;
  const BaseActor* found = baseActor();
  constexpr int framesToGrow = 60;  // Actors appear small.
  const bool stands =
      found && (found->IsRunning() || found->IsBoss());  // A boss sleeps until the camera shows it.
  if (!stands || ++framesStanding_ < framesToGrow) return;
  hasBegun_ = true;
  GameManager::Instance().GamePause = true;
  action == 0 ? choose(1) : readBoxes();
}

void EditArmatureCollider::choose(int step) {
  const BaseActor* found = baseActor();
  if (!found) return;
  const std::vector<int>& all = found->data.res.presetActionPool;
  const auto count = std::ssize(all);
  auto at = std::ranges::find(all, action) - all.begin();
  if (at == count) at = step > 0 ? -1 : 0;
  for (std::ptrdiff_t tried = 0; tried < count; ++tried) {
    at = (at + step + count) % count;
    action = all[static_cast<std::size_t>(at)];
    if (currentAction() && !currentAction()->hitColliderBoxName.empty()) break;
  }
  if (hasChosen_) curAniStatePlayTimeMS = 0;
  hasChosen_ = true;
  RigColliderUnits.clear();
  readBoxes();
}

void EditArmatureCollider::nextAction() { choose(1); }

void EditArmatureCollider::nextBone() {
  const BaseActor* found = baseActor();
  if (!found) return;
  std::vector<RigAnimationController*> rigs;
  found->EntityGO->collect(rigs);
  if (rigs.empty()) return;
  const auto& bones = rigs.front()->armature().data().bones;
  const auto at = static_cast<std::size_t>(rigs.front()->armature().data().bone(selectedBoneName) + 1);
  selectedBoneName = bones[at % bones.size()].name;
}

void EditArmatureCollider::readBoxes() {
  const ResAction* chosen = currentAction();
  if (!chosen) action = 0;  // It has been logged.
  if (!chosen || !baseActor()) return;
  curAniAllTimeMS = static_cast<float>(chosen->allTime);
  std::vector<EditedCollider> boxes;
  const bool areGood = addBoxes(std::string(CustomizedColliderSO::body), CollisionLayer::HurtLayer, boxes) &&
                       (chosen->hitColliderBoxName.empty() ||
                        addBoxes(chosen->hitColliderBoxName, CollisionLayer::HitLayer, boxes));
  if (areGood) RigColliderUnits = std::move(boxes);
}

bool EditArmatureCollider::addBoxes(const std::string& name, CollisionLayer layer,
                                    std::vector<EditedCollider>& to) const {
  const std::string path =
      fmt::format("{}/{}/{}.json", CustomizedColliderSO::folder, baseActor()->data.res.templateName, name);
  const auto file = ContentFile::open(Workshop::Instance().engine.assets, folder, path);
  if (!file) return false;
  CustomizedColliderSO boxes;
  engine::Findings findings(path);
  const bool isGood = CustomizedColliderSO::fields().read(&boxes, file->root(), findings);
  findings.logAll();
  for (BaseColliderUnit& unit : boxes.customizedColliders) to.push_back({std::move(unit), layer});
  return isGood;
}

// --- playing

void EditArmatureCollider::frame() {
  repaintCount = (repaintCount + 1) % 10;
  if (!hasBegun_) return begin();
  using engine::Key;
  const engine::Input& input = Workshop::Instance().input();
  if (input.pressed(Key::Up)) choose(-1);
  if (input.pressed(Key::Down)) choose(1);
  if (input.pressed(Key::R)) readBoxes();
  if (input.pressed(Key::B)) nextBone();
  if (input.pressed(Key::Space)) isPlaying = !isPlaying;
  constexpr float step = 1000.0f / 60;
  const float way = static_cast<float>(input.held(Key::Right) - input.held(Key::Left));
  if (way != 0) isPlaying = false;
  curAniStatePlayTimeMS += step * (isPlaying ? 1 : way);
  if (isPlaying && curAniStatePlayTimeMS > curAniAllTimeMS + step) curAniStatePlayTimeMS = 0;
  curAniStatePlayTimeMS = std::clamp(curAniStatePlayTimeMS, 0.0f, curAniAllTimeMS + step);
  pose();
}

void EditArmatureCollider::pose() {
  const BaseActor* found = baseActor();
  const ResAction* chosen = currentAction();
  const auto* rows = ResourcesManager::Instance().SOLoader.GetSO<ResAnimationConfigSO>();
  const ResAnimationConfig* animation = chosen && rows ? rows->find(chosen->aniConfigID) : nullptr;
  if (!found || !animation) return;
  std::vector<RigAnimationController*> rigs;
  found->EntityGO->collect(rigs);
  if (rigs.empty()) return;
  // ActorAction starts the animation at the action's own start, and then plays it at the speed of its row.
  const auto start = static_cast<float>(chosen->preStartTickMS);
  const float played = std::max(curAniStatePlayTimeMS - start, 0.0f) * animation->animationTimeScale;
  rigs.front()->resetAllAnim();
  rigs.front()->playAnimation(animation->aniNodeName, (start + played) / 1000);
  rigs.front()->StopAnimation(animation->aniNodeName);
}

// --- drawing

// A hit box whose time passed between two frames is live once.
std::vector<std::size_t> EditArmatureCollider::drawnUnits() {
  std::vector<std::size_t> drawn;
  const float now = curAniStatePlayTimeMS;
  for (std::size_t i = 0; i < RigColliderUnits.size(); ++i) {
    auto& [unit, layer, isDrawed] = RigColliderUnits[i];
    const bool isAlways = layer == CollisionLayer::HurtLayer || unit.startTimeMS == -1 || unit.endTimeMS == -1;
    const bool isLive = unit.startTimeMS <= now && now <= unit.endTimeMS;
    const bool isMissed = now > unit.endTimeMS && now <= curAniAllTimeMS && !isDrawed;
    if (isAlways || isLive || isMissed) {
      drawn.push_back(i);
      isDrawed = true;
    }
    if (now >= curAniAllTimeMS) isDrawed = false;
  }
  return drawn;
}

void EditArmatureCollider::draw(engine::Gizmos& gizmos) {
  const BaseActor* found = baseActor();
  if (!found || !hasBegun_) return;
  for (const std::size_t index : drawnUnits()) {
    const auto& [unit, layer, isDrawed] = RigColliderUnits[index];
    const engine::Color color =
        layer == CollisionLayer::HurtLayer ? GizmosExtend::hurtColliderColor : GizmosExtend::hitColliderColor;
    const auto outline = unit.shape == ColliderShape::Arc ? GizmosExtend::DrawArc : GizmosExtend::DrawRect;
    outline(gizmos, found->ActorColliderHub.UpdateColliderStructByColliderUnit(unit, layer), color, true);
  }
  gizmos.color = GizmosExtend::dbBoneCenterColor;
  if (!selectedBoneName.empty())
    gizmos.sphere(found->ActorController.GetWorldPosByRigBoneName(selectedBoneName), 0.05f);
  gizmos.color = {1, 1, 1, 1};
  gizmos.text(found->position() + engine::Vec3(0, 0, -1.5f),
              fmt::format("{}: {:.0f} of {:.0f} ms  {}", action, curAniStatePlayTimeMS, curAniAllTimeMS,
                          selectedBoneName));
}

const engine::Fields& EditArmatureCollider::fields() {
  using T = EditArmatureCollider;
  static const engine::Fields list = engine::Fields::of<T>({
      {"actor", &T::actor, "the actor; 0 is the hero"},
      {"action", &T::action, "its action; 0 is the first that hits"},
      {"folder", &T::folder, "where changed boxes are read from, as in content/builtin"},
      {"selectedBoneName", &T::selectedBoneName, "the bone that is marked"},
      {"isPlaying", &T::isPlaying, "whether the animation plays at first"},
      {"curAniStatePlayTimeMS", &T::curAniStatePlayTimeMS, "the time at which it begins", {.min = 0}},
  });
  return list;
}

std::span<const engine::Operation> EditArmatureCollider::operations() {
  static constexpr engine::Operation list[] = {{"nextAction", engine::call<&EditArmatureCollider::nextAction>},
                                               {"readBoxes", engine::call<&EditArmatureCollider::readBoxes>},
                                               {"nextBone", engine::call<&EditArmatureCollider::nextBone>}};
  return list;
}

}  // namespace game
