// One action of an actor, such as an attack, a roll or a charge. It runs through its phases on its own clock, in
// milliseconds, scaled by the actor's attack speed. The skill effects in its row run at the phase changes. An
// action is created once and reused. Owned by the ActionManager.
//
//   Pre (wind-up) -> Use (active) -> Back (recovery) -> Death (ended, until it is started again)
#pragma once

#include <limits>
#include <span>
#include <vector>

#include "actors/actions/command.h"
#include "actors/movement/move_info.h"
#include "entities/skill_effect.h"
#include "framework/tables/rows/action_tables.h"
#include "presentation/effects/effect_place.h"

namespace game {

class BaseActor;

enum class ActionStateID { Pre = 0, Use = 1, Back = 2, Death = 3 };

class ActorAction {
 public:
  ActorAction(BaseActor& subject, const ResAction& action);
  ActorAction(const ActorAction&) = delete;
  ActorAction& operator=(const ActorAction&) = delete;

  const ResAction& action() const { return action_; }
  const ResAnimationConfig& animation() const { return animation_; }  // an empty row if it is missing

  void AwakeAction(const CmdUnit& unit);
  void Update();
  void ChangeState(ActionStateID phase);
  void goTo(float timeMS) { state_.timeMS = timeMS; }  // Sets the clock without changing the phase.
  void Reset() { state_ = {}; }                        // Doesn't run the cleanup of the Death phase.

  ActionStateID phase() const { return state_.phase; }
  bool IsInActing() const { return state_.phase != ActionStateID::Death; }
  float timeMS() const { return state_.timeMS; }
  float GetResidueValidMS() const {
    return static_cast<float>(action_.allTime) - state_.timeMS + action_.beforeInputTime;
  }
  double actionDeathTickMS() const { return state_.actionDeathTickMS; }  // game time; 0 while running

  // Describe the command that started the action.
  const CommandStruct& structData() const { return state_.command; }
  bool isComboAction() const { return state_.isComboAction; }
  bool IsAutoAction() const { return state_.IsAutoAction; }

  // Takes the actor's time scale. Times the attack speed, it drives the clock, animation, movement and effects.
  void SetSpeed(float actorSpeed);
  float Speed() const { return state_.speed; }
  float CachedSpeed() const { return state_.cachedSpeed; }  // speed at the start; 1 once ended

  engine::Vec3 CacheTargetActorPos() const { return state_.CacheTargetActorPos; }  // at the start of the action
  engine::Vec3 RealTimeTargetActorPos() const { return state_.RealTimeTargetActorPos; }

  // Called when one of the action's hit boxes hits an entity; `ext` describes the hit.
  void OnHitEffects(BaseEntity& hit, SkillEffectExpansionStruct ext, engine::Vec2 boxCenter, engine::Vec2 boxSize);
  void OnScreenEffects(int screenEffectID);  // Does nothing for -1.

  // Builds the aim of an emitter that is not started by an action.
  static ActionExtendStruct GetActionExtendStruct(ResEmitDecisionType type, engine::Vec3 forward,
                                                  engine::Vec3 targetPos);

  struct ScreenStruct {
    int ScreenID = 0;
    float StayTime = 0;   // in seconds
    float DelayTime = 0;  // seconds left
    friend bool operator==(const ScreenStruct&, const ScreenStruct&) = default;
  };
  struct BaseVfx {  // a visual effect that the action has played
    int id = -1;
    std::size_t index = 0;  // in the animation row's lists
    friend bool operator==(const BaseVfx&, const BaseVfx&) = default;
  };
  struct State {
    ActionStateID phase = ActionStateID::Death;
    float timeMS = 0;
    CommandStruct command;
    bool isComboAction = false;
    bool IsAutoAction = false;
    double actionDeathTickMS = 0;
    float speed = 1;
    float cachedSpeed = 1;
    int dashTarget = 0;  // uid; 0 if no dash was attempted
    int hitCounter = 0;
    engine::Vec3 SkillSrcColliderCenter{0, 0, 0};  // of the first hit box, at the start of Use
    engine::Vec2 SkillSrcColliderSize{0, 0};
    engine::Vec3 CacheTargetActorPos{0, 0, 0};
    engine::Vec3 RealTimeTargetActorPos{0, 0, 0};
    float vfxPlayedMS = -std::numeric_limits<float>::infinity();  // effects due by this time have been played
    bool isPlaySFX = false;
    std::vector<BaseVfx> baseVfxs{};
    std::vector<ScreenStruct> screenStructs{};
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }

 private:
  // --- phases: actor_action.cpp ---
  void enter(ActionStateID phase);
  void leave(ActionStateID phase);
  void updatePhase();
  void logStandstill() const;
  void CheckAbort(const std::vector<ResAnimationConfig::RuleParse>& rules);

  void enterPre();
  void face();
  void aim();
  void updatePre();
  void leavePre();
  void enterUse();
  void enterDeath();
  void continueBump();
  void sendNext(int actionID);
  void requestMove(engine::Vec3 direct);  // Lasts the whole action; the speed is set in Use.
  void setActionMoveSpeed(float speed);
  bool isRoll() const;

  // --- skill effects and aim: action_effects.cpp ---
  void OnPreEffects();
  void ExcuteSkillEffects(std::span<const int> effectIDs, BaseEntity& target, SkillEffectExpansionStruct ext);
  ResElementType elementOfEffects() const;
  void CaculateHitColliderInfo();
  SkillEffectExpansionStruct extOfUse() const;
  void UpdateTargetActorPos();
  ActionExtendStruct CaculateActionExtendStruct(const BaseActor* target) const;
  void aimDirect(ActionExtendStruct& aim, const BaseActor* target) const;
  void aimPoint(ActionExtendStruct& aim, const BaseActor* target) const;

  // --- visuals and sound: action_visuals.cpp ---
  void UpdateBaseVfx();
  void playBaseVfx(std::size_t index);
  EffectPlace placeInWorld() const;
  void follow(int effect) const;  // Keeps the effect on the actor, along the attack direction.
  void RemoveBaseVFX();
  void UpdateScreenEffects();

  BaseActor& subject_;
  const ResAction& action_;
  const ResAnimationConfig& animation_;
  const MoveInfoSource moveInfoSource_;  // a roll has the highest priority
  State state_;
};

}  // namespace game
