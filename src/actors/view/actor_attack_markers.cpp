// Ground markers that telegraph an attack: one for each hit box at its current position, and the path of a charge.
#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "framework/game_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

using engine::Vec3;

constexpr float widerThanCircle = 1.15f;  // safety margin on the width of a charge's marker

bool isWindUpOfCharge(int action) {
  return action == GameConfig::PC_ActionID_520101 || action == GameConfig::PC_ActionID_520104;
}

engine::Quat turnedBy(float angle) { return engine::rotationFromEuler({0, angle, 0}); }

void move(int effect, const EffectPlace& place) {
  EffectNode* node = GameManager::Instance().EffectManager->GetEffectNode(effect);
  if (!node) return;
  node->setPos(*place.pos);
  node->setRotation(*place.rotation);
}

}  // namespace

void ActorMarkers::PlayWarningActionHitBoxVfx(const ActorAction& action) {
  const std::string& name = action.action().warningHitboxVFX;
  const CustomizedColliderSO* boxes = subject_.ActorColliderHub.boxesOf(action.action().id);
  if (!name.empty() && boxes)
    for (const BaseColliderUnit& unit : boxes->customizedColliders)
      state_.warnActionHitboxVfxIds.push_back(subject_.PlayEffect(name, placeOfHitBox(unit)));

  if (!isWindUpOfCharge(action.action().id) || !subject_.targeting.GetMaxDisOppo()) return;
  const CustomizedColliderSO* charge = subject_.ActorColliderHub.boxesOf(GameConfig::PC_ActionID_520102);
  if (charge && !charge->customizedColliders.empty())
    state_.warnActionDirectVfxId =
        subject_.PlayEffect(GameConfig::PCBossPreBumpWarnningVfx, placeOfCharge(*charge));
}

void ActorMarkers::UpdateWarnActionHitboxVfx(const ActorAction& action) {
  for (std::size_t i = 0; i < state_.warnActionHitboxVfxIds.size(); ++i)
    move(state_.warnActionHitboxVfxIds[i],
         placeOfHitBox(subject_.ActorColliderHub.boxesOf(action.action().id)->customizedColliders[i]));
  if (state_.warnActionDirectVfxId != -1 && action.action().actionTargetWay == ResActionTargetWay::RealTime)
    move(state_.warnActionDirectVfxId,
         placeOfCharge(*subject_.ActorColliderHub.boxesOf(GameConfig::PC_ActionID_520102)));
}

void ActorMarkers::RemoveWarningActionVfx() {
  for (const int id : state_.warnActionHitboxVfxIds) subject_.RemoveEffect(id);
  state_.warnActionHitboxVfxIds.clear();
  if (state_.warnActionDirectVfxId != -1) subject_.RemoveEffect(state_.warnActionDirectVfxId);
  state_.warnActionDirectVfxId = -1;
}

// An arc's effect is centred on its forward direction, whereas the collider's angle is that of the arc's start.
EffectPlace ActorMarkers::placeOfHitBox(const BaseColliderUnit& unit) const {
  const ColliderStruct box =
      subject_.ActorColliderHub.UpdateColliderStructByColliderUnit(unit, CollisionLayer::HitLayer);
  const Vec3 place{box.center.x, 0, box.center.y};
  if (unit.shape == ColliderShape::Rect)
    return {.pos = place, .scaledBy = {box.RealSize.x, 1, box.RealSize.y}, .rotation = turnedBy(box.RotateAngle)};
  return {.pos = place,
          .scaledBy = Vec3(box.RealSize.x),
          .rotation = box.isCircle ? engine::identityRotation : turnedBy(box.RotateAngle + unit.circleSize.y / 2)};
}

EffectPlace ActorMarkers::placeOfCharge(const CustomizedColliderSO& boxes) const {
  const BaseColliderUnit& unit = boxes.customizedColliders.front();
  const ColliderStruct box =
      subject_.ActorColliderHub.UpdateColliderStructByColliderUnit(unit, CollisionLayer::HitLayer);
  const float size = subject_.data.SizeX();
  float width = size;
  if (unit.shape == ColliderShape::Rect) width = unit.rectSize.x;
  if (box.isCircle) width = unit.circleSize.x * 2 * widerThanCircle;
  const ResAction& charge = subject_.ActionManager.GetAction(GameConfig::PC_ActionID_520102)->action();
  const float length = charge.displaceSpeed * charge.useStateRealTimeMS / 1000;
  return {.pos = Vec3{box.center.x, 0, box.center.y},
          .scaledBy = {width, size, length},
          .rotation = engine::rotationTowards(subject_.targeting.GetToOppoActorDirect())};
}

}  // namespace game
