// Who fights: the player's hero and every monster. An actor is one object made of parts, each with a file of its
// own. Parts know their actor and reach each other through him. What happens to him in a frame, and in which
// order, stands in base_actor.cpp: the order is part of the rules.
//
// All that changes in a part stands in its `State`, and Reset() puts a fresh one in its place: so a monster out of
// the pool is as good as new. Owned by the ActorManager; others keep his uid.
//
//   root, named as in his row        stands where he stands
//     renderer                       faces the camera
//       rotateRoot                   turns to where he looks, and shakes
//         his body                   from his template
//         VFXRoot                    effects that hang on him
//         ... centerPoint            what the camera looks at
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

  // --- what he does ---
  game::ActorInputModule ActorInputModule{*this};
  game::ActionManager ActionManager{*this};
  game::ActorAIModule ActorAIModule{*this};
  std::unique_ptr<game::PlayerAI> PlayerAI;  // none: he was never the player

  // --- where he goes and looks ---
  game::ActorMoveInfoModule ActorMoveInfoModule{*this};
  NavMoveComponent mover{*this};
  game::NavPath NavPath;
  ActorFacing facing{*this};
  ActorRotator rotator{*this};
  ActorTargeting targeting{*this};
  ActorForcedMove forcedMove{*this};
  ActorWallBump wallBump{*this};
  ActorAutoCommands autoCommands{*this};

  // --- what happens to him ---
  game::ActorColliderHub ActorColliderHub{*this};
  game::BuffManager BuffManager{*this};
  ActorReactions reactions{*this};
  ActorEntrance entrance{*this};

  // --- what is seen of him ---
  game::ActorController ActorController{*this};
  ActorFeedback feedback{*this};
  ActorMarkers markers{*this};
  engine::ObjectRef centerPoint;

  // --- his life ---
  void SetPlayer(bool isPlayer);
  void PlayerSetEnv();  // camera and light follow him
  void Awake();
  void PreUpdate();  // of all actors, before any of them is updated
  void Update() override;
  void lateUpdate();  // of all actors, when all blows have fallen
  void Again();       // the player, in the next level
  void Reset() override;

  void EnterRunning();  // called by his states
  void LeaveRunning();
  void EnterDeath();

  // --- size ---
  void ReSize();  // as his attributes say
  void SetSize(float size) { SetSize({size, size, size}); }
  void SetSize(engine::Vec3 size) { EntityGO->transform.scale = size; }
  void PlayPermanentVfx();

  // --- questions ---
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
  std::unique_ptr<PlayerControls> controls_;  // of the player
  engine::Registration stageChanged_;
  engine::Registration heroUpgraded_;
  engine::Registration weaponUpgraded_;
};

}  // namespace game
