/*
 * Starts, updates and removes the marker effects of one actor. Each marker is an effect started
 * through the actor, and only its id is kept in the state, where -1 stands for none. The update
 * methods look the effect up anew on each call and do nothing for one that has ended. The remove
 * methods also clear the ids, which the danger sign and the aiming arrow need before they can be
 * started again.
 */
#include "actors/view/actor_markers.h"

#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "actors/effect_arguments.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/buffs/weapon_const.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/util/math_utils.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec3;

constexpr std::string_view dangerVfx = "Fx_enemy_danger";
constexpr std::string_view showDragSkillVfxName = "Fx_character_skill_indicator";

constexpr float dangerPushBack = 1.5405025f;  // divides the height; offsets the camera's pitch
constexpr float betweenBlades = 12;           // approximate, in degrees

EffectNode* markerOf(int effect) { return GameManager::Instance().EffectManager->GetEffectNode(effect); }

float angleOnGround(Vec3 direct) { return engine::signedAngleAboutUp(engine::forward, direct); }

// Callers treat a null row as missing data and leave out the marker or fall back to a default.
template <class Table>
const typename Table::RowType* findRow(int id) {
  return ResourcesManager::Instance().SOLoader.findRow<Table>(id);
}

// Returns a position above the actor's head on screen. The higher it is, the further it is pushed from the camera.
Vec3 GetDangeVfxPos(const BaseActor& actor) {
  const float height = actor.data.res.height + GameConfig::DangerVfxHeightY;
  Vec3 away = actor.position() - CameraManager::Instance().view().position;
  // Only the horizontal direction counts, so the push doesn't change the height of the sign.
  away.y = 0;
  const auto& body = actor.ActorController.objects().BodyGO;
  const auto* rig = body ? body->get<RigAnimationController>() : nullptr;
  // The figure may be drawn beside its real position, so the sign is shifted along the camera's
  // right by the same amount. Without a rig there is no shift.
  const Vec3 feet = actor.position() + CameraManager::Instance().view().right() * (rig ? rig->aside() : 0);
  // A total height of about 3.08 pushes the sign 2 units away from the camera.
  return feet + engine::up * height + engine::normalized(away) * (height / dangerPushBack);
}

}  // namespace

void ActorMarkers::Reset() {
  // The effects must be removed before the state is cleared, since their ids would be lost and
  // they would keep running.
  RemoveDangerVfx();
  RemoveWarningActionVfx();
  RemoveWarningFlyobjVfxs();
  EndShowDragSkillVfx();
  state_ = {};
}

// --- danger ---

void ActorMarkers::PopupDangerVfx() {
  // Does nothing while an id is held, so repeated calls don't stack signs.
  if (!subject_.data.res.isShowDanger || state_.DangerVfxID != -1) return;
  state_.DangerVfxID = subject_.PlayEffect(
      dangerVfx, {.addedPos = GetDangeVfxPos(subject_), .scaledBy = Vec3(subject_.data.SizeX())});
}

void ActorMarkers::UpdateDangerVfx(bool isHideDangeVfx) {
  EffectNode* node = markerOf(state_.DangerVfxID);
  if (!node) return;
  node->setPos(GetDangeVfxPos(subject_));
  // The switch to the closing part happens once, but the sign keeps following the actor until
  // RemoveDangerVfx.
  if (!isHideDangeVfx || state_.isDangerClosing) return;
  state_.isDangerClosing = true;
  showDangerPart(*node, "loop", false);
  showDangerPart(*node, "end", true);
}

void ActorMarkers::showDangerPart(const EffectNode& node, std::string_view name, bool isActive) const {
  const engine::Object* marker = node.effectObj();
  if (!marker) return;
  if (engine::Object* part = marker->child(name)) return part->setActive(isActive);
  // Lists the children that do exist, so that a misnamed part can be found from the log.
  std::string there;
  for (const engine::Object* child : marker->children()) there += child->name() + ", ";
  engine::logError("BaseActor: {} 的示警特效找不到 {}T 了 !!! DangerVfx的子物体们 = [{}]",
                   subject_.EntityGO->name(), name, there);
}

void ActorMarkers::RemoveDangerVfx() {
  if (state_.DangerVfxID != -1) subject_.RemoveEffect(state_.DangerVfxID);
  state_.DangerVfxID = -1;
  // Without this the next sign would never play its closing part.
  state_.isDangerClosing = false;
}

// --- flying objects ---

void ActorMarkers::PlayWarningFlyobjVfxs(const ActorAction& action) {
  if (!action.action().checkWariningFlyObj) return;
  // Blades replace the markers of the action's own projectiles. Markers are added to the list, so
  // a second call without a removal in between would show both sets.
  if (const int blades = subject_.BuffManager.projectSwordBlastNums(); blades > 0)
    warnOfBlades(blades);
  else
    warnOfProjectiles(action);
}

// Spreads the markers in a fan around the attack direction. The fan is off by half a step until the next frame.
void ActorMarkers::warnOfBlades(int count) {
  // Three blades give a total of 32, a step of 16 and offsets of -16, 0 and 16. As the middle is
  // moved back by 8, they first appear at -24, -8 and 8 around the attack direction.
  const float total = betweenBlades * static_cast<float>(count) - 4;
  // A single blade has no gaps to divide by, so it gets no offset and points straight ahead.
  const float step = count > 1 ? total / static_cast<float>(count - 1) : 0;
  const float first = count > 1 ? -total / 2 : 0;
  const float middle = CameraManager::Instance().GetRotateYAngle() + subject_.facing.GetActorHitAngle() - step / 2;
  const auto* blast = findRow<ResSkillEffectSO>(WeaponConst::EnemySwordBlast);  // holds the blades' distance
  // If the row is missing, the markers are placed at the actor's own position.
  const float distance = blast ? readArguments<ProjectFlyingObjectArguments>(blast->args).distance : 0;
  for (int i = 0; i < count; ++i) {
    const float offset = first + static_cast<float>(i) * step;
    // The stored offset leaves out the half step, so the next UpdateWarningFlyobjVfxs centres the
    // fan.
    warn(middle + offset, distance, offset);
  }
}

void ActorMarkers::warnOfProjectiles(const ActorAction& action) {
  const float angle = angleOnGround(action.CacheTargetActorPos() - subject_.position());
  const ResAction& row = action.action();
  for (const auto* effects : {&row.preEffectsID, &row.useEffectsID, &row.useLeaveEffectsID, &row.hitEffectsID})
    for (const int id : *effects) {
      // The type must be checked before the arguments are read, because they are read as those of
      // a flying object.
      const auto* effect = findRow<ResSkillEffectSO>(id);
      if (!effect || effect->type != ResEffectType::ProjectFlyingObject) continue;
      const auto args = readArguments<ProjectFlyingObjectArguments>(effect->args);
      if (findRow<ResFlyingObjectSO>(args.flyingObject)) warn(angle, args.distance, 0);
    }
}

void ActorMarkers::warn(float angle, float distance, float offsetAngle) {
  const Vec3 pos = subject_.position() + engine::rotateAboutUp(engine::forward, angle) * distance;
  const int id =
      subject_.PlayEffect(GameConfig::WarningFlyobjRectVfxName,
                          {.pos = pos,
                           .scaledBy = {GameConfig::WarningFlyobjVfxScaleX, 1, GameConfig::WarningFlyobjVfxScaleY},
                           .rotation = engine::rotationFromEuler({0, angle, 0})});
  // An effect that couldn't be started is not stored, so the list holds only ids that can be
  // looked up and removed.
  if (id != -1) state_.warnings.push_back({id, offsetAngle});
}

// The markers turn towards the target but don't move.
void ActorMarkers::UpdateWarningFlyobjVfxs(const ActorAction& action) {
  if (state_.warnings.empty()) return;
  // With FixedTime the markers keep to the cached target position; otherwise they follow the
  // target as it moves.
  const bool isFixed = action.action().actionTargetWay == ResActionTargetWay::FixedTime;
  const Vec3 target = isFixed ? action.CacheTargetActorPos() : action.RealTimeTargetActorPos();
  const float angle = angleOnGround(target - subject_.position());
  for (const Warning& warning : state_.warnings)
    if (EffectNode* node = markerOf(warning.id))
      node->setRotation(engine::rotationFromEuler({0, angle + warning.offsetAngle, 0}));
}

void ActorMarkers::RemoveWarningFlyobjVfxs() {
  for (const Warning& warning : state_.warnings) subject_.RemoveEffect(warning.id);
  state_.warnings.clear();
}

// --- aiming ---

void ActorMarkers::SetShowDragPos(Vec3 drag) {
  state_.showDragUIPos = drag;
  // A zero drag has no direction to measure, so the angle falls back to 0.
  const bool isNone = JVMathUtils::IsApproximateEqual(drag, Vec3(0));
  state_.signedAngle = isNone ? 0 : engine::signedAngleAboutUp(CameraManager::Instance().RightProjectVec3(), drag);
}

void ActorMarkers::StartShowDragSkillVfx() {
  if (state_.showDragSkillVfxID != -1) return;
  state_.showDragSkillVfxID = subject_.PlayEffect(
      showDragSkillVfxName,
      {.pos = subject_.position(), .scale = Vec3(subject_.data.SizeX()), .rotation = engine::identityRotation});
}

void ActorMarkers::EndShowDragSkillVfx() {
  if (state_.showDragSkillVfxID != -1) subject_.RemoveEffect(state_.showDragSkillVfxID);
  state_.showDragSkillVfxID = -1;
}

void ActorMarkers::UpdateDragSkillVfx() {
  EffectNode* node = markerOf(state_.showDragSkillVfxID);
  // While there is no drag, the arrow keeps its last rotation and position.
  if (!node || JVMathUtils::IsApproximateEqual(state_.showDragUIPos, Vec3(0))) return;
  node->setRotation(engine::rotationFromEuler({0, state_.signedAngle, 0}));
  node->setPos(subject_.position() + node->info().pos);
}

}  // namespace game
