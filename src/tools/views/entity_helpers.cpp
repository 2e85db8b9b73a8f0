#include "tools/views/entity_helpers.h"

#include "actors/base_actor.h"
#include "combat/flying/flying_object.h"
#include "combat/interactables/base_interactable.h"
#include "combat/summons/base_summon.h"
#include "engine/engine.h"
#include "entities/colliders/collider_struct.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/debug/gizmos_extend.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "tools/host/plain_colors.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec3;
using namespace GizmosExtend;
using namespace PlainColors;

}  // namespace

void DrawCollidersForeach(engine::Gizmos& gizmos, std::span<const ColliderId> list, Color color,
                          bool isDrawDirect) {
  for (const ColliderId id : list) {
    const EntityCollider* collider = CollidersManager::Instance().get(id);
    if (!collider || !collider->IsActive()) continue;
    if (collider->hasCollided()) color = collidedColor;
    GizmosExtend::draw(gizmos, collider->colliderStruct(), color, isDrawDirect);
  }
}

void ActorColliderHelper::draw(engine::Gizmos& gizmos) {
  if (!Subject || GameConfig::Instance().isTestForEdit) return;
  std::vector<ColliderId> weak, bodies;
  for (const ColliderId id : Subject->ActorColliderHub.HurtColliders()) {
    const EntityCollider* box = CollidersManager::Instance().get(id);
    if (box) (box->colliderUnit().hurtBoxType == HurtBoxType::Weak ? weak : bodies).push_back(id);
  }
  DrawCollidersForeach(gizmos, weak, hurtColliderColor, true);
  DrawCollidersForeach(gizmos, bodies, hurtColliderColor, true);
  DrawCollidersForeach(gizmos, Subject->ActorColliderHub.HitColliders(), hitColliderColor, true);
}

void FOCollisionHelper::draw(engine::Gizmos& gizmos) {
  if (!Subject || GameConfig::Instance().IsEditFoCollision) return;
  DrawCollidersForeach(gizmos, Subject->ColliderHub.HitColliders(), hitColliderColor, true);
}

void InteractableCollisionHelper::draw(engine::Gizmos& gizmos) {
  if (!Subject || GameConfig::Instance().isTestForEdit) return;
  DrawCollidersForeach(gizmos, Subject->ColliderHub.HurtColliders(), hurtColliderColor, true);
  DrawCollidersForeach(gizmos, Subject->ColliderHub.HitColliders(), hitColliderColor, true);
}

// --- actors

void ActorDebugHelper::draw(engine::Gizmos& gizmos) {
  if (!subject_) return;
  const ActorData& data = subject_->data;
  gizmos.color = data.IsPlayer ? black : red;
  gizmos.sphere(data.TargetPos, 0.2f);
  DrawCircle(gizmos, data.Radius(), black);
  if (!data.IsPlayer) return;
  gizmos.color = black;
  gizmos.line(subject_->position(), subject_->position() + 1.2f * subject_->facing.GetActorFaceDirect());
  if (RotateAngle != 0) DrawTestCameraProject(gizmos);
  if (!GameConfig::Instance().IsDrawDashParams) return;
  constexpr float least = GameConfig::CheckDashMinDistance, most = GameConfig::CheckDashMaxDistance;
  DrawCircle(gizmos, data.Radius() + least, blue);
  DrawCircle(gizmos, most + least, blue);
}

void ActorDebugHelper::DrawCircle(engine::Gizmos& gizmos, float radius, Color color) const {
  const auto boxes = subject_->ActorColliderHub.HurtColliders();
  const EntityCollider* first = boxes.empty() ? nullptr : CollidersManager::Instance().get(boxes.front());
  if (!first) return;
  const BaseColliderUnit& unit = first->colliderUnit();
  const Vec3 bone = subject_->ActorController.GetWorldPosByRigBoneName(unit.anchorBoneName);
  const Vec3 center = subject_->GetColliderAnchorBoneStruct(unit.anchorOffset, bone).correctedBoneProjectPos;
  DrawArc(gizmos, circleAt(center, radius), color, false);
}

void ActorDebugHelper::DrawTestCameraProject(engine::Gizmos& gizmos) const {
  const Vec3 way = engine::rotateAboutUp(CameraManager::Instance().RightProjectVec3(), RotateAngle);
  gizmos.color = red;
  gizmos.line(subject_->position(), subject_->position() + 5.0f * engine::normalized(way));
}

void SummonDebugHelper::draw(engine::Gizmos& gizmos) {
  if (subject_)
    DrawArc(gizmos, circleAt(subject_->position(), subject_->data.PlatRadius), hitColliderColor, false);
}

// --- paths

void NavPathHelper::frame() {
  if (InputManager::Instance().input().held(engine::Key::Delete)) return track_.clear();
  if (track_.size() == longestTrack) track_.erase(track_.begin());
  track_.push_back(object().transform.worldPosition());
}

void NavPathHelper::draw(engine::Gizmos& gizmos) {
  if (!GameConfig::Instance().IsDrawNavPath || !navPath_) return;
  const NavMap& map = *GameManager::Instance().navMap;
  if (navPath_->generation == map.generation() && navPath_->GetNextValidNode() != NavMap::none) {
    gizmos.color = data_->IsPlayer ? green : red;
    for (const Vec3 center : navPath_->GetPathNodesCenter(map)) gizmos.box(center, Vec3(NavMap::precious));
  }
  if (!data_->IsPlayer) return;
  gizmos.color = black;
  for (std::size_t i = 1; i < track_.size(); ++i) gizmos.line(track_[i - 1], track_[i]);
}

}  // namespace game
