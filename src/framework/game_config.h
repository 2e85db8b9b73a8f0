// The tuning values that are built in, by name. Times are seconds of game time unless the name ends in MS;
// distances are world units, angles degrees. What nobody changes is a constant. What play or a developer's test
// set-up changes belongs to the running game and starts anew with it:
//
//   if (distance < GameConfig::CheckDashMinDistance) ...
//   if (distance < GameConfig::Instance().RadarSearchEnemyRadius) ...
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "framework/current.h"
#include "framework/entity_type.h"

namespace game {

// What the test set-up for flying objects fires.
enum class TestEditFoWay { BulletID = 0, EmitterID = 1 };

class GameConfig : public Current<GameConfig> {
 public:
  GameConfig() = default;

  // --- runtime ids ---
  static constexpr int EntityUidSuffix = 100000;
  static constexpr int GetEntityUid(EntityType type) { return static_cast<int>(type) * EntityUidSuffix; }

  // --- commands ---
  static constexpr float MinCmdLifeTimeMS = 50;       // least age limit of a command to the player's actor
  static constexpr float MaxCmdLifeTimeMS = 100;      // age limit for the others, while they do nothing
  static constexpr int ConstantAfterRollToAtkNo = 3;  // the attack of the combo that follows a roll: 1 or 3

  // --- the charging boss ---
  static constexpr int PC_ActionID_520101 = 520101;
  static constexpr int PC_ActionID_520102 = 520102;
  static constexpr int PC_ActionID_520103 = 520103;
  static constexpr int PC_ActionID_520104 = 520104;
  static constexpr int PC_ActionID_520105 = 520105;
  static constexpr std::string_view PCBossPreBumpWarnningVfx = "Fx_PcBoss_warning_rect_VFX";

  // --- an actor's appearance and feedback ---
  static constexpr float ActorBornTime = 0;                       // hidden while the birth effect plays
  static constexpr float ActorSlientTime = 0.5f;                  // popping in, in frame time
  static constexpr float ActorSlientScaleTime = 0.3f;             // of it, growing from a tenth to full size
  static constexpr float ActorBornTimeWhenNewbieBattleGuide = 1;  // quiet before a guide step, in frame time
  static constexpr float ReturnToZeroInputTime = 0.2f;            // a released stick is remembered so long
  static constexpr int MaxStuckPerAction = 3;                     // hit-stops that one action may cause
  static constexpr float StuckExplosionEffectSpeed = 0.5f;        // of hurt effects during a hit-stop
  static constexpr float DangerVfxHeightY = 0;
  static constexpr int CameraForLookDValue = 10;  // actors tilt so much less than the camera

  // --- dash: for targets between the least distance and the sum of both ---
  static constexpr float CheckDashMinDistance = 1;
  static constexpr float CheckDashMaxDistance = 3;
  static constexpr float DashTimeRate = 0.75f;  // share of the action's first phase

  // --- minds ---
  static constexpr float SwordAttackRadius = 4.5f;  // of hero 2
  static constexpr float ShieldAttackRadius = 3;    // of everybody else
  // How far short of an enemy he who plays by himself stops: a giant tramples on, everybody else keeps him before
  // his blade.
  static constexpr float HugeAvoidErrorDistance = -3;
  static constexpr float AvoidErrorDistance = 1.2f;
  static constexpr float OnlyoneStackRollRandMinTime = 0.15f;  // wait before an automatic roll with one charge
  static constexpr float OnlyoneStackRollRandMaxTime = 0.5f;
  static constexpr float MorethanoneStackRollRandMinTime = 0.3f;  // and with more
  static constexpr float MorethanoneStackRollRandMaxTime = 1.5f;
  static constexpr float PlayerTarryTime = 0;  // auto battle waits so long after the stick was released
  static constexpr float WaitInteractBloodPoolTime = 0.5f;  // and so long at a healing pool
  static constexpr float SkillPriorityAngle = 30;           // element cores prefer targets this near the facing
  static constexpr float SkillPriorityDistance = 0.5f;      // and within this share of their range

  // --- rooms, drops and flying objects ---
  static constexpr int BossConfigID = 999;  // theme, rooms and monsters of the test stage
  static constexpr float CameraInitRotateYAngle = -49.4f;
  static constexpr float FallingTimeSecond = 0.3f;
  static constexpr float FallingHeight = 2.5f;
  static constexpr float FallingError = 0.15f;  // scatter of a drop's landing
  static constexpr float FallingObjPreparingTick = 0.2f;
  static constexpr float RecycleMinTimeSecond = 0.4f;  // of a collected item's flight: 20 units, or less
  static constexpr float RecycleMaxTimeSecond = 0.8f;  // and at most
  static constexpr float InteractableBloodPoolCostTime = 1.5f;
  static constexpr float WarningFlyobjVfxScaleX = 1;
  static constexpr float WarningFlyobjVfxScaleY = 1;
  static constexpr std::string_view WarningFlyobjRectVfxName = "Fx_flyObj_warning_rect_VFX";
  static constexpr float CatapultMaxDistance = 40;  // to a bouncing projectile's next target
  static constexpr float TraceFiltTime = 0.5f;      // so long a traced projectile ignores its first target
  static constexpr int BossCameraLookInID = 0;      // camera looks of a boss's entrance and of the way back
  static constexpr int BossCameraPlayerID = 2;
  static constexpr int D_BossCameraLookInID = 3;  // the same outside the forest
  static constexpr int D_BossCameraPlayerID = 2;

  // --- advertisements: most rewards per day, resurrections per run ---
  static constexpr int GoldMaxADNum = 10;
  static constexpr int evolutionEmblemMaxADNum = 10;
  static constexpr int PowerADMaxADNum = 5;
  static constexpr int resurrectionMaxADNum = 1;

  // --- guide ---
  static constexpr int WriteSpeed = 20;              // letters a second
  static constexpr float BreakGuideDuration = 0.4f;  // least delay before a step, least time of its text
  static constexpr float GuideDragDuration = 1;
  static constexpr float GuideDragWaitDuration = 1;
  static constexpr std::string_view GuideButtonClickSfx = "ui_click";
  static constexpr int GuideGlobalBuffChapterID = 105;

  // --- written in play ---
  float RadarSearchEnemyRadius = 32;    // the shorter side of the room's grid, from the first room on
  bool IsCreateMonstersForTest = true;  // batches by index, not by time; each chapter sets it
  bool PlayerBaseAutoEnable = true;     // auto battle of a new profile

  // --- switches of developers and tests ---
  bool IsOpenEnemyAI = true;
  bool IsOpenDash = true;
  bool IsEnemyPlayHurtAni = false;
  bool DebugOpenOutBattleGuide = true;  // the guide outside battles
  bool DebugUI = false;                 // the button of the debug panel
  bool IsDebugNavpath = false;          // the player walks by auto battle's paths; navigation keys
  bool IsDrawNavPath = false;
  bool IsDrawMapgrids = false;
  bool IsDrawFindTargetInfo = false;
  bool IsDrawMapLogicNodes = false;
  bool IsDrawPathFindUnits = false;
  bool IsDrawDashParams = false;
  bool IsUswBossChapterConfig = false;  // stages use BossConfigID, and every enemy is TestBossID unless that is 0
  int TestBossID = 0;
  bool isTestForEdit = false;  // colliders are being edited: the player is TestEditCollisionPlayerActorID
  int TestEditCollisionPlayerActorID = 2;
  bool IsEditFoCollision = false;  // flying objects are being edited: actions fire the following
  game::TestEditFoWay TestEditFoWay = game::TestEditFoWay::BulletID;
  int EditFoCollisionSkillEmitterID = 12345;
  int EditFoCollisonEmitterID = -1;
  int EditFoCollisonFoID = 1;
  engine::Vec3 EditFoCollisonEmitterOffsetPos{0, 0, 0};
};

struct FrameworkConfig {
  static constexpr std::string_view GameResPath = "Assets/GameRes/";
  static constexpr std::string_view CommonSOPath = "Assets/GameRes/CommonSO/";
  static constexpr std::string_view BaseInfoSOPath = "SO/MapSOs/RoomSOs/BaseInfoSOs/BaseInfoSO";

  static constexpr int ExtendedDic = 8;  // world units by which a room's grid is wider and longer than the room
  // Cells by which a hallway's grid is longer: x + y one way, z + w the other; changed round when it is turned.
  static constexpr engine::Vec4 ExtendedRowCell4{0, 0, 0, 4};
  static constexpr int RoomEnterAreaOffset = -6;
  static constexpr int RoomOutAreaOffset = 7;
  static constexpr int HallWayEnterAreaOffset = -6;
  static constexpr int HallWayOutAreaOffset = 6;

  static constexpr int MinPathNodesCount = 2;  // a shorter path has no next node
  static constexpr float ZeroValue = 0.001f;   // numbers nearer than this count as equal
};

}  // namespace game
