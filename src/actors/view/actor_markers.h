// Warnings around an actor: above a monster that is about to strike, on the ground where its blow will fall and
// its flying objects will go, and the arrow under the player while he aims a skill. Owned by the actor. Effects
// end by themselves: they are remembered by their ids.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace game {

class ActorAction;
class BaseActor;
class EffectNode;
struct BaseColliderUnit;
struct CustomizedColliderSO;
struct EffectPlace;

class ActorMarkers {
 public:
  explicit ActorMarkers(BaseActor& subject) : subject_(subject) {}

  // --- above a monster that is about to strike ---
  void PopupDangerVfx();
  void UpdateDangerVfx(bool isHideDangeVfx);  // true: it closes
  void RemoveDangerVfx();

  // --- where his blow will fall, and where a charge will lead: actor_blow_markers.cpp ---
  void PlayWarningActionHitBoxVfx(const ActorAction& action);
  void UpdateWarnActionHitboxVfx(const ActorAction& action);
  void RemoveWarningActionVfx();

  // --- where flying objects will go ---
  void PlayWarningFlyobjVfxs(const ActorAction& action);
  void UpdateWarningFlyobjVfxs(const ActorAction& action);
  void RemoveWarningFlyobjVfxs();

  // --- under the player while he aims ---
  void SetShowDragPos(engine::Vec3 drag);
  void StartShowDragSkillVfx();
  void EndShowDragSkillVfx();
  void UpdateDragSkillVfx();  // every frame

  struct Warning {
    int id = -1;
    float offsetAngle = 0;  // from the way to the target
    friend bool operator==(const Warning&, const Warning&) = default;
  };
  struct State {
    int DangerVfxID = -1;
    bool isDangerClosing = false;
    std::vector<int> warnActionHitboxVfxIds;  // one for each box of the blow
    int warnActionDirectVfxId = -1;           // of a charge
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
  EffectPlace placeOfBlow(const BaseColliderUnit& unit) const;
  EffectPlace placeOfCharge(const CustomizedColliderSO& boxes) const;
  void warnOfBlades(int count);
  void warnOfProjectiles(const ActorAction& action);
  void warn(float angle, float distance, float offsetAngle);  // angles in the world, from +z

  BaseActor& subject_;
  State state_;
};

}  // namespace game
