#include "tools/types.h"

#include "engine/scene/component_type.h"
#include "tools/bench/entry_for_ai_move.h"
#include "tools/bench/entry_for_random_bomb.h"
#include "tools/bench/test_entries.h"
#include "tools/bench/test_probes.h"
#include "tools/bench/test_scene_build.h"
#include "tools/bullets/bullet_tests.h"
#include "tools/colliders/edit_armature_collider.h"
#include "tools/colliders/test_edit_collision.h"
#include "tools/host/plain_shape.h"
#include "tools/host/tool_canvas.h"
#include "tools/host/tool_info.h"
#include "tools/panels/panel_tests.h"
#include "tools/panels/popup_mgr.h"
#include "tools/panels/scroll_rect_select.h"
#include "tools/panels/select_animation.h"
#include "tools/rigs/camera_movement.h"
#include "tools/rigs/multi_armatures.h"
#include "tools/rigs/rig_tests.h"
#include "tools/rigs/test_flash.h"
#include "tools/rigs/test_for_effect.h"
#include "tools/rooms/door_in_room_element.h"
#include "tools/rooms/level_map_generator.h"
#include "tools/rooms/room_base_edit.h"
#include "tools/rooms/room_config.h"
#include "tools/rooms/room_map_config.h"
#include "tools/rooms/room_markers.h"
#include "tools/rooms/room_mouse.h"
#include "tools/samples/language_samples.h"
#include "tools/views/debug_for_sat.h"
#include "tools/views/entity_views.h"
#include "tools/views/footprints.h"
#include "tools/views/nav_map_helper.h"

namespace game {

void addToolTypes(engine::ComponentTypes& types) {
  if (types.find("ToolInfo")) return;
  types.add<PlainShape>("PlainShape");
  types.add<ToolCanvas>("ToolCanvas");
  types.add<ToolInfo>("ToolInfo");

  // authoring
  types.add<DoorInRoomElement>("DoorInRoomElement");
  types.add<EditArmatureCollider>("EditArmatureCollider");
  types.add<FloorDecorationElement>("FloorDecorationElement");
  types.add<HighWallElement>("HighWallElement");
  types.add<LevelMapGenerator>("LevelMapGenerator");
  types.add<MonsterRefreshElement>("MonsterRefreshElement");
  types.add<PathFindingNodeElement>("PathFindingNodeElement");
  types.add<PathFindingNodeLayoutElement>("PathFindingNodeLayoutElement");
  types.add<PlayerBornPosElement>("PlayerBornPosElement");
  types.add<RoomBaseEdit>("RoomBaseEdit");
  types.add<RoomConfig>("RoomConfig");
  types.add<RoomMapConfig1>("RoomMapConfig1");
  types.add<RoomMouse>("RoomMouse");
  types.add<TriggerAreaElement>("TriggerAreaElement");

  // views
  types.add<DebugForSAT>("DebugForSAT");
  types.add<EntityViews>("EntityViews");
  types.add<Footprints>("Footprints");
  types.add<NavMapHelper>("NavMapHelper");

  // benches
  types.add<EntryForAIMoveFindTargetNode>("EntryForAIMoveFindTargetNode");
  types.add<EntryForBoss>("EntryForBoss");
  types.add<EntryForNavpath>("EntryForNavpath");
  types.add<EntryForRandomBomb>("EntryForRandomBomb");
  types.add<LanguageSamples>("LanguageSamples");
  types.add<PopupBench>("PopupBench");
  types.add<PopupItem>("PopupItem");
  types.add<TestCode>("TestCode");
  types.add<TestEditActorCollision>("TestEditActorCollision");
  types.add<TestEditFoCollision>("TestEditFoCollision");
  types.add<TestForArrowBullet>("TestForArrowBullet");
  types.add<TestForCubeMove>("TestForCubeMove");
  types.add<TestForGameTrigger>("TestForGameTrigger");
  types.add<TestForParabolic>("TestForParabolic");
  types.add<TestForSceneConfig>("TestForSceneConfig");
  types.add<TestForSceneMgr>("TestForSceneMgr");
  types.add<TestForTraceBullet>("TestForTraceBullet");
  types.add<TestStandardUnit>("TestStandardUnit");

  // panels
  types.add<EditUIManager>("EditUIManager");
  types.add<ScrollRectSelect>("ScrollRectSelect");
  types.add<ScrollTestPanel>("ScrollTestPanel");

  // rigs and effects
  types.add<CameraMovement>("CameraMovement");
  types.add<EntryForUIRigRender>("EntryForUIRigRender");
  types.add<SelectAnimationButton>("SelectAnimationButton");
  types.add<SelectAnimationScrollview>("SelectAnimationScrollview");
  types.add<TestFlash>("TestFlash");
  types.add<TestForConfig>("TestForConfig");
  types.add<TestForEffect>("TestForEffect");
  types.add<TestForLineToUse>("TestForLineToUse");
  types.add<TestForReplaceSlotDisplay>("TestForReplaceSlotDisplay");
  types.add<TestMultiArmatures>("TestMultiArmatures");
  types.add<TestMultiArmaturesForBoss>("TestMultiArmaturesForBoss");
}

}  // namespace game
