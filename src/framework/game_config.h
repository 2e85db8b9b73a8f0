// Built-in tuning values. Times are in seconds of game time unless the name ends in MS, distances in world units,
// and angles in degrees. Fixed values are constants. Values that gameplay or a developer's test setup changes are
// members of the instance, so they are reset with each new game:
//
//   if (distance < GameConfig::CheckDashMinDistance) ...
//   if (distance < GameConfig::Instance().RadarSearchEnemyRadius) ...
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/current.h"
#include "framework/entity_type.h"
#include "framework/log_name.h"

namespace game {

// Selects what the flying object test setup fires.
enum class TestEditFoWay { BulletID = 0, EmitterID = 1 };

class GameConfig : public Current<GameConfig> {
 public:
  GameConfig() = default;
  static const engine::Fields& fields();

  // --- runtime ids ---
  static constexpr int EntityUidSuffix = 100000;
  static constexpr int GetEntityUid(EntityType type) { return static_cast<int>(type) * EntityUidSuffix; }

  // --- commands ---
  static constexpr float MinCmdLifeTimeMS = 50;       // minimum lifetime of a command to the player actor
  static constexpr float MaxCmdLifeTimeMS = 100;      // lifetime of a command to any other actor while it is idle
  static constexpr int ConstantAfterRollToAtkNo = 3;  // the attack of the combo that follows a roll: 1 or 3

  // --- the charging boss ---
  static constexpr int PC_ActionID_520101 = 520101;
  static constexpr int PC_ActionID_520102 = 520102;
  static constexpr int PC_ActionID_520103 = 520103;
  static constexpr int PC_ActionID_520104 = 520104;
  static constexpr int PC_ActionID_520105 = 520105;
  static constexpr std::string_view PCBossPreBumpWarnningVfx = "Fx_PcBoss_warning_rect_VFX";

  // --- an actor's appearance and feedback ---
  static constexpr float ActorBornTime = 0;       // hidden while the birth effect plays
  static constexpr float ActorSlientTime = 0.5f;  // duration of the spawn pop-in, in frame time
  // the part of it spent scaling from 10% to full size
  static constexpr float ActorSlientScaleTime = 0.3f;
  static constexpr float ActorBornTimeWhenNewbieBattleGuide = 1;  // delay before a tutorial step, in frame time
  static constexpr float ReturnToZeroInputTime = 0.2f;            // how long a released stick's value is kept
  static constexpr int MaxStuckPerAction = 3;                     // hit-stops that one action may cause
  static constexpr float StuckExplosionEffectSpeed = 0.5f;        // speed of hurt effects during a hit-stop
  static constexpr float DangerVfxHeightY = 0;
  static constexpr int CameraForLookDValue = 10;  // actors tilt this many degrees less than the camera

  // --- dash: applies to targets between the min distance and min + max distance ---
  static constexpr float CheckDashMinDistance = 1;
  static constexpr float CheckDashMaxDistance = 3;
  static constexpr float DashTimeRate = 0.75f;  // fraction of the action's first phase

  // --- AI and auto battle ---
  static constexpr float SwordAttackRadius = 4.5f;  // for hero 2
  static constexpr float ShieldAttackRadius = 3;    // for all other heroes
  // How far short of an enemy auto battle stops. A giant hero runs through the enemy.
  static constexpr float HugeAvoidErrorDistance = -3;
  static constexpr float AvoidErrorDistance = 0;
  static constexpr float ExcuteRollSightRadius = 20;  // auto battle rolls straight at an enemy this far away
  static constexpr float OnlyoneStackRollRandMinTime = 0.15f;  // delay before an automatic roll with one charge
  static constexpr float OnlyoneStackRollRandMaxTime = 0.5f;
  static constexpr float MorethanoneStackRollRandMinTime = 0.3f;  // the same with several charges
  static constexpr float MorethanoneStackRollRandMaxTime = 1.5f;
  static constexpr float PlayerTarryTime = 0;  // delay before auto battle resumes after the stick is released
  static constexpr float WaitInteractBloodPoolTime = 0.5f;  // how long auto battle waits at a healing pool
  static constexpr float SkillPriorityAngle = 30;           // element cores prefer targets within this angle
  static constexpr float SkillPriorityDistance = 0.5f;      // and within this fraction of their range

  // --- rooms, drops and flying objects ---
  static constexpr int BossConfigID = 999;  // theme, rooms and monsters of the test stage
  static constexpr float CameraInitRotateYAngle = -49.4f;
  static constexpr float FallingTimeSecond = 0.3f;
  static constexpr float FallingHeight = 2.5f;
  static constexpr float FallingError = 0.15f;  // scatter of a drop's landing position
  static constexpr float FallingObjPreparingTick = 0.2f;
  static constexpr float RecycleMinTimeSecond = 0.4f;  // pickup flight time per 20 units, and its minimum
  static constexpr float RecycleMaxTimeSecond = 0.8f;  // maximum pickup flight time
  static constexpr float InteractableBloodPoolCostTime = 1.5f;
  static constexpr float WarningFlyobjVfxScaleX = 1;
  static constexpr float WarningFlyobjVfxScaleY = 1;
  static constexpr std::string_view WarningFlyobjRectVfxName = "Fx_flyObj_warning_rect_VFX";
  static constexpr float CatapultMaxDistance = 40;  // max distance to a bouncing projectile's next target
  static constexpr float TraceFiltTime = 0.5f;      // how long a homing projectile ignores its first target
  // camera shots for a boss's entrance and the return to the hero
  static constexpr int BossCameraLookInID = 0;
  static constexpr int BossCameraPlayerID = 2;
  static constexpr int D_BossCameraLookInID = 3;  // the same outside the forest
  static constexpr int D_BossCameraPlayerID = 2;

  // --- advertisements: maximum rewards per day, and resurrections per run ---
  static constexpr int GoldMaxADNum = 10;
  static constexpr int evolutionEmblemMaxADNum = 10;
  static constexpr int PowerADMaxADNum = 5;
  static constexpr int resurrectionMaxADNum = 1;

  // --- tutorial ---
  static constexpr int WriteSpeed = 20;              // characters per second
  static constexpr float BreakGuideDuration = 0.4f;  // minimum delay before a step, and minimum time of its text
  static constexpr float GuideDragDuration = 1;
  static constexpr float GuideDragWaitDuration = 1;
  static constexpr std::string_view GuideButtonClickSfx = "ui_click";
  static constexpr int GuideGlobalBuffChapterID = 105;

  // --- changed during play ---
  float RadarSearchEnemyRadius = 32;    // set to the shorter side of each room's grid
  bool IsCreateMonstersForTest = true;  // spawn batches by index, not by time; each chapter sets it
  bool PlayerBaseAutoEnable = true;     // whether a new profile has auto battle on

  // --- switches for developers and tests; fields() lists them, and --set changes them ---
  LogOutPutLevel outPutLevel = LogOutPutLevel::Local;  // which channels of VorLog are written
  LogName localName = LogName::DKW;
  bool IsOpenEnemyAI = true;
  bool IsOpenDash = true;
  bool IsEnemyPlayHurtAni = false;
  bool DebugOpenOutBattleGuide = true;  // enables the tutorial outside battles
  bool DebugUI = false;                 // shows the button that opens the debug panel
  bool IsDrawColliders = false;         // hit boxes, hurt boxes and debug circles
  bool IsDebugNavpath = false;          // the hero follows auto battle's paths; enables navigation keys
  bool IsDrawNavPath = false;
  bool IsDrawMapgrids = false;
  bool IsDrawFindTargetInfo = false;
  bool IsDrawMapLogicNodes = false;
  bool IsDrawPathFindUnits = false;
  bool IsDrawDashParams = false;
  bool IsUswBossChapterConfig = false;  // stages use BossConfigID, and every enemy is TestBossID unless that is 0
  int TestBossID = 0;
  bool isTestForEdit = false;  // collider editing: the hero is TestEditCollisionPlayerActorID
  int TestEditCollisionPlayerActorID = 2;
  bool IsEditFoCollision = false;  // flying object editing: actions fire what the members below select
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
  // Extra cells of a hallway's grid: x + y on one axis and z + w on the other, swapped for a rotated hallway.
  static constexpr engine::Vec4 ExtendedRowCell4{0, 0, 0, 4};
  static constexpr int RoomEnterAreaOffset = -6;
  static constexpr int RoomOutAreaOffset = 7;
  static constexpr int HallWayEnterAreaOffset = -6;
  static constexpr int HallWayOutAreaOffset = 6;

  static constexpr int MinPathNodesCount = 2;  // a shorter path has no next node
  static constexpr float ZeroValue = 0.001f;   // numbers that differ by at most this count as equal
};

}  // namespace game

template <>
struct engine::EnumNames<game::TestEditFoWay> {
  static constexpr std::string_view names[] = {"BulletID", "EmitterID"};
};
