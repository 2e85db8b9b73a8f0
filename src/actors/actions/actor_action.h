// One thing that an actor can do: a blow, a roll, a charge. It runs through its phases on a clock of its own, in
// milliseconds, which his attack speed drives; what it does to the world follows from its row at the edges between
// them. Made once and used again and again: it keeps only what changes. Owned by the ActionManager.
//
//   Pre (winds up) -> Use (strikes) -> Back (recovers) -> Death (has ended, until it begins again)
#pragma once

#include <limits>
#include <span>
#include <vector>

#include "actors/actions/command.h"
#include "actors/movement/move_info.h"
#include "entities/skill_effect.h"
#include "framework/tables/rows/action_tables.h"

namespace game {

class BaseActor;
struct EffectPlace;

enum class ActionStateID { Pre = 0, Use = 1, Back = 2, Death = 3 };

class ActorAction {
 public:
  ActorAction(BaseActor& subject, const ResAction& action);
  ActorAction(const ActorAction&) = delete;
  ActorAction& operator=(const ActorAction&) = delete;

  const ResAction& action() const { return action_; }
  const ResAnimationConfig& animation() const { return animation_; }  // an empty one when there is no such row

  void AwakeAction(const CmdUnit& unit);
  void Update();
  void ChangeState(ActionStateID phase);
  void goTo(float timeMS) { state_.timeMS = timeMS; }  // on its clock; no phase begins by that
  void Reset() { state_ = {}; }                        // without the end of what ran

  ActionStateID phase() const { return state_.phase; }
  bool IsInActing() const { return state_.phase != ActionStateID::Death; }
  float timeMS() const { return state_.timeMS; }
  float GetResidueValidMS() const {
    return static_cast<float>(action_.allTime) - state_.timeMS + action_.beforeInputTime;
  }
  double actionDeathTickMS() const { return state_.actionDeathTickMS; }  // game time of its end; 0 while it runs

  // The command that began it, and how.
  const CommandStruct& structData() const { return state_.command; }
  bool isComboAction() const { return state_.isComboAction; }
  bool IsAutoAction() const { return state_.IsAutoAction; }

  // Of the actor himself; with his attack speed it drives the clock, the animation, the way and the effects.
  void SetSpeed(float actorSpeed);
  float Speed() const { return state_.speed; }
  float CachedSpeed() const { return state_.cachedSpeed; }  // when it began; 1 when it has ended

  engine::Vec3 CacheTargetActorPos() const { return state_.CacheTargetActorPos; }  // when it began
  engine::Vec3 RealTimeTargetActorPos() const { return state_.RealTimeTargetActorPos; }

  // One of its boxes has struck; `ext` tells how.
  void OnHitEffects(BaseEntity& hit, SkillEffectExpansionStruct ext, engine::Vec2 boxCenter, engine::Vec2 boxSize);
  void OnScreenEffects(int screenEffectID);  // -1: none

  // For whatever aims an emitter without an action.
  static ActionExtendStruct GetActionExtendStruct(ResEmitDecisionType type, engine::Vec3 forward,
                                                  engine::Vec3 targetPos);

  struct ScreenStruct {
    int ScreenID = 0;
    float StayTime = 0;   // seconds
    float DelayTime = 0;  // seconds that it still waits
    friend bool operator==(const ScreenStruct&, const ScreenStruct&) = default;
  };
  struct BaseVfx {  // one that it has played
    int id = -1;
    std::size_t index = 0;  // in the animation's row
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
    int dashTarget = 0;  // uid; 0: he doesn't dash
    int hitCounter = 0;
    engine::Vec3 SkillSrcColliderCenter{0, 0, 0};  // of its first box, when its use began
    engine::Vec2 SkillSrcColliderSize{0, 0};
    engine::Vec3 CacheTargetActorPos{0, 0, 0};
    engine::Vec3 RealTimeTargetActorPos{0, 0, 0};
    float vfxPlayedMS = -std::numeric_limits<float>::infinity();  // effects that were due by then have been played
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
  void requestWay(engine::Vec3 direct);  // while it runs; the speed comes with Use
  void setWaySpeed(float speed);
  bool isRoll() const;

  // --- what it does to the world: action_effects.cpp ---
  void OnPreEffects();
  void ExcuteSkillEffects(std::span<const int> effectIDs, BaseEntity& target, SkillEffectExpansionStruct ext);
  ResElementType elementOfEffects() const;
  void CaculateHitColliderInfo();
  SkillEffectExpansionStruct extOfUse() const;
  void UpdateTargetActorPos();
  ActionExtendStruct CaculateActionExtendStruct(const BaseActor* target) const;
  void aimDirect(ActionExtendStruct& aim, const BaseActor* target) const;
  void aimPoint(ActionExtendStruct& aim, const BaseActor* target) const;

  // --- what is seen and heard of it: action_visuals.cpp ---
  void UpdateBaseVfx();
  void playBaseVfx(std::size_t index);
  EffectPlace placeInWorld() const;
  void follow(int effect) const;  // it stays on the actor and turns with his blows
  void RemoveBaseVFX();
  void UpdateScreenEffects();

  BaseActor& subject_;
  const ResAction& action_;
  const ResAnimationConfig& animation_;
  const MoveInfoSource moveInfoSource_;  // a roll goes before all else
  State state_;
};

}  // namespace game
