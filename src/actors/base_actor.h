// An actor: the hero, a monster or a boss. It is one object composed of parts, each in its own file. The parts
// hold a reference to their actor and reach each other through it. base_actor.cpp defines their update order,
// which is part of the game rules.
//
// Each part keeps its mutable data in its `State`, which Reset() replaces, so a pooled actor equals a new one.
// Owned by the ActorManager; other code stores the uid.
//
//   root, named after the row        at the actor's position
//     renderer                       faces the camera
//       rotateRoot                   turns with the facing, and shakes
//         body                       copied from the template
//         VFXRoot                    parent of attached effects
//         ... centerPoint            the camera's look target
#pragma once

#include <memory>

#include "actors/actions/action_manager.h"
#include "actors/actions/actor_input_module.h"
#include "actors/actor_collider_hub.h"
#include "actors/actor_data.h"
#include "actors/actor_reactions.h"
#include "actors/ai/actor_ai_module.h"
#include "actors/ai/actor_auto_commands.h"
#include "actors/ai/actor_targeting.h"
#include "actors/ai/player_ai.h"
#include "actors/movement/actor_facing.h"
#include "actors/movement/actor_forced_move.h"
#include "actors/movement/actor_move_info_module.h"
#include "actors/movement/actor_rotator.h"
#include "actors/movement/actor_wall_bump.h"
#include "actors/movement/nav_move_component.h"
#include "actors/player_controls.h"
#include "actors/states/actor_entrance.h"
#include "actors/states/actor_state_death.h"
#include "actors/states/actor_state_prepare.h"
#include "actors/states/actor_state_running.h"
#include "actors/view/actor_controller.h"
#include "actors/view/actor_feedback.h"
#include "actors/view/actor_markers.h"
#include "engine/core/callbacks.h"
#include "entities/base_entity.h"
#include "entities/buffs/buff_manager.h"
#include "entities/navigation/nav_path.h"

namespace game {

class ActorManager;

class BaseActor final : public BaseEntity {
 public:
  BaseActor(ActorManager& manager, const ResActor& res, engine::Object& root);
  ~BaseActor() override;

  ActorManager& manager;
  ActorData data;

  // --- commands, actions and AI ---
  game::ActorInputModule ActorInputModule{*this};
  game::ActionManager ActionManager{*this};
  game::ActorAIModule ActorAIModule{*this};
  std::unique_ptr<game::PlayerAI> PlayerAI;  // null except on the player actor

  // --- movement and facing ---
  game::ActorMoveInfoModule ActorMoveInfoModule{*this};
  NavMoveComponent mover{*this};
  game::NavPath NavPath;
  ActorFacing facing{*this};
  ActorRotator rotator{*this};
  ActorTargeting targeting{*this};
  ActorForcedMove forcedMove{*this};
  ActorWallBump wallBump{*this};
  ActorAutoCommands autoCommands{*this};

  // --- colliders, buffs and reactions ---
  game::ActorColliderHub ActorColliderHub{*this};
  game::BuffManager BuffManager{*this};
  ActorReactions reactions{*this};
  ActorEntrance entrance{*this};

  // --- presentation ---
  game::ActorController ActorController{*this};
  ActorFeedback feedback{*this};
  ActorMarkers markers{*this};
  engine::ObjectRef centerPoint;

  // --- lifecycle ---
  void SetPlayer(bool isPlayer);
  void RefreshLevel(bool refillsHP = true);  // the hero's level, weapons, talents or global buffs have changed
  void PlayerSetEnv();                       // Makes the camera and the light follow this actor.
  void Awake();
  void PreUpdate();  // Runs for all actors before any Update().
  void Update() override;
  void lateUpdate();  // Runs for all actors after hits are resolved.
  void Again();       // Prepares the hero for the next level.
  void endAttacks();  // Ends its action, and all that its skills have in flight. It may attack again at once.
  void Reset() override;

  void EnterRunning();  // These three are called by the actor's states.
  void LeaveRunning();
  void EnterDeath();

  // --- size ---
  void ReSize();  // Applies the size attributes.
  void SetSize(float size) { SetSize({size, size, size}); }
  void SetSize(engine::Vec3 size) { EntityGO->transform.scale = size; }
  void PlayPermanentVfx();
  void InitVFXRootForBoss();  // lays the effects on its body flat, although the body faces the camera

  // --- queries ---
  bool IsDead() const override { return data.CurHp <= 0 || IsTimeout(); }
  bool IsTimeout() const { return data.lifeTime != -1 && data.lifeTime <= 0; }
  bool IsRunning() const { return fsm.CurStateID() == EntityStateID::Running; }
  bool IsAlive() const override { return IsRunning() && !IsDead(); }
  bool IsBoss() const { return data.res.actorType == ResActorType::Boss; }
  bool IsInRFree() const { return fsm.IsCurState(EntityStateID::RFree); }
  bool IsInRSkill() const { return fsm.IsCurState(EntityStateID::RSkill); }
  bool IsCanApplyStickMove() const;
  int rollActionID() const { return data.ResId * 1000 + 1; }

 private:
  void build(engine::Object& root);
  void leavePlayer();
  void UpdateMoveData();

  ActorStatePrepare prepare_{*this, fsm};
  ActorStateRunning running_{*this, fsm};
  ActorStateDeath death_{*this, fsm};

  bool isAwaken_ = false;
  std::unique_ptr<PlayerControls> controls_;  // null except on the player actor
  engine::Registration stageChanged_;
  engine::Registration heroUpgraded_;
  engine::Registration weaponUpgraded_;
  engine::Registration talentLearned_;
};

}  // namespace game
