// The markers around an actor: the danger sign above a monster that is about to attack, the ground markers for its
// hit boxes and flying objects, and the arrow under the hero while the player aims a skill. Owned by the actor.
// Effects can end on their own, so they are stored by id.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "presentation/effects/effect_place.h"

namespace game {

class ActorAction;
class BaseActor;
class EffectNode;
struct BaseColliderUnit;
struct CustomizedColliderSO;

class ActorMarkers {
 public:
  explicit ActorMarkers(BaseActor& subject) : subject_(subject) {}

  // --- the danger sign above a monster that is about to attack ---
  void PopupDangerVfx();
  void UpdateDangerVfx(bool isHideDangeVfx);  // true starts the closing animation
  void RemoveDangerVfx();

  // --- hit boxes and the path of a charge: actor_attack_markers.cpp ---
  void PlayWarningActionHitBoxVfx(const ActorAction& action);
  void UpdateWarnActionHitboxVfx(const ActorAction& action);
  void RemoveWarningActionVfx();

  // --- the paths of flying objects ---
  void PlayWarningFlyobjVfxs(const ActorAction& action);
  void UpdateWarningFlyobjVfxs(const ActorAction& action);
  void RemoveWarningFlyobjVfxs();

  // --- the aiming arrow under the hero ---
  void SetShowDragPos(engine::Vec3 drag);
  void StartShowDragSkillVfx();
  void EndShowDragSkillVfx();
  void UpdateDragSkillVfx();  // Called every frame.

  struct Warning {
    int id = -1;
    float offsetAngle = 0;  // from the direction to the target
    friend bool operator==(const Warning&, const Warning&) = default;
  };
  struct State {
    int DangerVfxID = -1;
    bool isDangerClosing = false;
    std::vector<int> warnActionHitboxVfxIds;  // one for each hit box
    int warnActionDirectVfxId = -1;           // the path of a charge
    std::vector<Warning> warnings;
    int showDragSkillVfxID = -1;
    engine::Vec3 showDragUIPos{0, 0, 0};
    float signedAngle = 0;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  void showDangerPart(const EffectNode& node, std::string_view name, bool isActive) const;
  EffectPlace placeOfHitBox(const BaseColliderUnit& unit) const;
  EffectPlace placeOfCharge(const CustomizedColliderSO& boxes) const;
  void warnOfBlades(int count);
  void warnOfProjectiles(const ActorAction& action);
  void warn(float angle, float distance, float offsetAngle);  // Angles are in world space, from +z.

  BaseActor& subject_;
  State state_;
};

}  // namespace game
