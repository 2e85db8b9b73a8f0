#include "actors/base_actor.h"

#include <algorithm>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"

namespace game {

// --- frame ---

void BaseActor::PreUpdate() {
  if (!isAwaken_) return;
  entrance.Update();
  markers.UpdateDragSkillVfx();
  if (PlayerAI) PlayerAI->Update();
  ActorAIModule.Update();
  ActionManager.PreUpdate();  // Picks up the commands of the AIs and the player.
}

void BaseActor::Update() {
  if (!isAwaken_) return;
  if (data.lifeTime != -1) data.lifeTime = std::max(data.lifeTime - Timer::Instance().DeltaTime(), 0.0f);
  ActorInputModule.Update();
  forcedMove.updateTimedStates();
  reactions.updateTimedStates();
  fsm.Update();  // Actions start here, and the actor dies here.
  ActionManager.Update();
  ActorColliderHub.Update();
  BuffManager.Update();
  UpdateMoveData();
  facing.rotate().Enabled = !data.IsRotateFobidden();
  rotator.UpdateHitDirectAngle();
  facing.UpdateActorFace();
  reactions.UpdateForStuck();
}

void BaseActor::lateUpdate() {
  if (!isAwaken_) return;
  mover.step();
  if (data.ActorTimeScale != 0) rotator.SetRotation();
  ActorController.lateUpdate();
}

void BaseActor::UpdateMoveData() {
  ActorMoveInfoModule.Update();
  const MoveInfo& info = ActorMoveInfoModule.CurrentMoveInfo();
  data.SetMoveDirection(info.MoveDirect);
  data.RealMoveSpeed = info.MoveSpeed;
}

// --- lifecycle ---

BaseActor::BaseActor(ActorManager& itsManager, const ResActor& res, engine::Object& root)
    : BaseEntity(data), manager(itsManager), data(res) {
  build(root);
  ReSize();
  PlayPermanentVfx();
}

BaseActor::~BaseActor() = default;

void BaseActor::build(engine::Object& root) {
  EntityGO = &root;
  engine::Scene& scene = root.scene();
  engine::Object& renderer = scene.create("renderer", &root);
  engine::Object& rotateRoot = scene.create("rotateRoot", &renderer);
  engine::Object& body = manager.makeBody(data.res, rotateRoot);
  VFXRoot = &scene.create("VFXRoot", &rotateRoot);
  engine::Object& center = scene.create(data.res.name + "centerPoint", &rotateRoot);
  center.transform.position = {0, data.res.centerHeight, 0};
  centerPoint = &center;
  ActorController.Init({&renderer, &rotateRoot, &body});
}

void BaseActor::SetPlayer(bool isPlayer) {
  data.IsPlayer = isPlayer;
  if (!isPlayer) return;
  PlayerAI = std::make_unique<game::PlayerAI>(*this);
  manager.playerActor_ = this;
  controls_ = std::make_unique<PlayerControls>(*this);
  PlayerSetEnv();
  manager.hooks.becamePlayer(*this);
  data.RefreshLevelAttribute();
  const auto refresh = [this](EventArguments) { RefreshLevel(); };
  heroUpgraded_ = EventSystem::Instance().AddListener(EventType::HERO_UPGRADE, refresh);
  weaponUpgraded_ = EventSystem::Instance().AddListener(EventType::WEAPON_UPGRADE, refresh);
  talentLearned_ = EventSystem::Instance().AddListener(EventType::ACTIVE_TALENT,
                                                       [this](EventArguments) { RefreshLevel(false); });
}

void BaseActor::RefreshLevel(bool refillsHP) {
  data.RefreshLevelAttribute(refillsHP);
  if (!IsDead()) feedback.showRefill();
}

void BaseActor::PlayerSetEnv() {
  CameraManager::Instance().SetVirtualCameraFollow(EntityGO);
  manager.hooks.lightFollows(EntityGO);
}

void BaseActor::Awake() {
  fsm.Awake();
  BuffManager.InitBuffs(data.res.initBuffIDs);
  ActionManager.Awake();
  isAwaken_ = true;
  stageChanged_ = EventSystem::Instance().AddListener(EventType::STAGE_CHANGE, [this](EventArguments) {
    feedback.StopMoveVFX();
    markers.EndShowDragSkillVfx();
  });
}

void BaseActor::EnterRunning() {
  ActorColliderHub.CreateActorHurtColliders();
  ActorAIModule.Awake();
  if (PlayerAI) PlayerAI->EnterRunning();
}

void BaseActor::LeaveRunning() { ActorColliderHub.RemoveActorHitColliders(); }

void BaseActor::EnterDeath() {
  ActorAIModule.Reset();
  BuffManager.Clear();
}

void BaseActor::Again() {
  if (IsDead()) {
    death_.withdrawOffer();  // Its panel has closed with the last level.
  } else {
    feedback.AddSceneBar();
    ActorColliderHub.CreateActorHurtColliders();
  }
  forcedMove.release();  // A boss that was to do it is gone.
  endAttacks();
}

// All visual effects end too, so the permanent ones start again.
void BaseActor::endAttacks() {
  ActionManager.StopCurrentAction();
  ActionManager.ClearCmdUnits();
  RemoveAllEffect();
  PlayPermanentVfx();
  BuffManager.endAttacks();
}

// Restores a fresh actor for the pool. Parts that clean up outside the actor are reset before the data that they
// read.
void BaseActor::Reset() {
  BaseEntity::Reset();
  feedback.ForceRemoveSceneBar();
  if (data.IsPlayer) leavePlayer();
  isAwaken_ = false;
  stageChanged_ = {};

  fsm.Reset();
  ActorAIModule.Reset();
  ActorColliderHub.Reset();
  ActionManager.Reset();
  ActorInputModule.Reset();
  BuffManager.Reset();
  mover.Reset();
  ActorMoveInfoModule.Reset();
  NavPath = {};
  wallBump.Reset();
  forcedMove.Reset();
  facing.Reset();
  rotator.Reset();
  reactions.Reset();
  entrance.Reset();
  markers.Reset();
  feedback.Reset();
  ActorController.Reset();
  data.Reset();
}

void BaseActor::leavePlayer() {
  manager.playerActor_ = nullptr;
  manager.hooks.lightFollows({});
  CameraManager::Instance().SetVirtualCameraFollow({});
  controls_.reset();
  PlayerAI.reset();
  heroUpgraded_ = {};
  weaponUpgraded_ = {};
  talentLearned_ = {};
}

// --- size and appearance ---

void BaseActor::ReSize() { SetSize({data.SizeX(), data.SizeY(), data.SizeZ()}); }

void BaseActor::PlayPermanentVfx() { PlayEffects(data.res.permanentVFX, onBody()); }

void BaseActor::InitVFXRootForBoss() {
  engine::Transform& root = VFXRoot->transform;
  const float tilt = engine::eulerFromRotation(root.rotation).x - CameraManager::Instance().GetRotateXAngle();
  root.rotation = root.rotation * engine::rotationFromEuler({tilt, 0, 0});
}

bool BaseActor::IsCanApplyStickMove() const {
  const MoveInfo& move = ActorMoveInfoModule.CurrentMoveInfo();
  if (move.isRunning() && move.Source == MoveInfoSource::SkillEffect) return false;
  const ActorAction* action = ActionManager.currentAction();
  if (!action || action->action().actionKind != ResActionKind::KindRoll) return true;
  return action->phase() != ActionStateID::Pre && action->phase() != ActionStateID::Use;
}

}  // namespace game
