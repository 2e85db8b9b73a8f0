// The actions of triggers that need a room, the stage or a panel. Content counts doors and batches from 1.
#include <algorithm>

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_manager.h"
#include "ui/ui_manager.h"
#include "world/actions/stage_actions.h"
#include "world/data/room_objects.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/rooms_manager.h"
#include "world/rooms/trigger_position_utility.h"
#include "world/stage/stage_manager.h"
#include "world/triggers/trigger_kinds.h"

namespace game {
namespace {

RoomsManager& rooms() { return *GameManager::Instance().RoomManager; }

int readIndex(TriggerParams& params) {
  const int number = params.integer();
  if (number < 1) params.doubt("doors and batches are counted from 1");
  return std::max(number, 0) - 1;
}

struct ThingStructCreateObj final : ThingStructBase {
  explicit ThingStructCreateObj(TriggerParams& params)
      : actType(params.choice<ObjType>()),
        objID(params.integer(actType == ObjType::InteractiveObj ? ResInteractable::table : RoomObjInfo::kind)),
        offsetPos{params.number(), params.number()} {}

  void ToDoThing() override {
    engine::logInfo("造物者");
    if (actType == ObjType::SceneFallingObject) rooms().CreateObjInRoom(objID, offsetPos);
    if (actType == ObjType::InteractiveObj) createInteractable();
  }

  void createInteractable() const {
    const Room* room = rooms().getCurRoom();
    if (!room) return engine::logError("现在没有激活的房间");
    InteractableManager& interactables = *GameManager::Instance().InteractableManager;
    const engine::Vec2 position = TriggerPositionUtility::ChangeToWorldPosByCurRoomCenter(offsetPos, *room);
    const int uid = interactables.CreateInteractable(objID, atHeight(position));
    if (BaseInteractable* created = interactables.GetInteractableByUid(uid)) created->StartLogicMap();
    RoomToLogicMap::ProcessObstacles();
  }

  ObjType actType;
  int objID;
  engine::Vec2 offsetPos;
};

struct ThingStructOperateDoor final : ThingStructBase {
  explicit ThingStructOperateDoor(TriggerParams& params)
      : dType(params.choice<DoorType>()), isEnable(params.flag()) {}

  void ToDoThing() override {
    if (dType == DoorType::Out) isEnable ? rooms().OpenOutDoor() : rooms().CloseOutDoor();
    if (dType == DoorType::Enter) isEnable ? rooms().OpenEnterDoor() : rooms().CloseEnterDoor();
  }

  DoorType dType;
  bool isEnable;
};

struct ThingStructOperateDoorInRoom final : ThingStructBase {
  explicit ThingStructOperateDoorInRoom(TriggerParams& params)
      : index(readIndex(params)), isEnable(params.flag()) {}

  void ToDoThing() override {
    isEnable ? rooms().OpenDoorInRoomByIndex(index) : rooms().CloseDoorInRoomByIndex(index);
  }

  int index;
  bool isEnable;
};

struct ThingStructReleaseMonstersByBatch final : ThingStructBase {
  explicit ThingStructReleaseMonstersByBatch(TriggerParams& params) : batchIndex(readIndex(params)) {}

  void ToDoThing() override { rooms().ReleaseMonstersByBatch(batchIndex); }

  int batchIndex;
};

struct ThingStructStartCreateMonsters final : ThingStructBase {
  void ToDoThing() override { rooms().StartMakeMonsters(); }
};

struct ThingStructChangeNavMap final : ThingStructBase {
  explicit ThingStructChangeNavMap(TriggerParams& params) : modeType(params.choice<ChangeNavMapType>()) {}

  void ToDoThing() override {
    if (modeType == ChangeNavMapType::Next) rooms().SetNext();
    if (modeType == ChangeNavMapType::Last) rooms().SetLast();
  }

  ChangeNavMapType modeType;
};

struct ThingStructNextLevel final : ThingStructBase {
  void ToDoThing() override { GameManager::Instance().StageManager->changeToNextLevel(true); }
};

struct ThingStructPopUI final : ThingStructBase {
  explicit ThingStructPopUI(TriggerParams& params) : UIName(params.choice<PanelType>()) {
    if (UIName < PanelType{} || UIName >= PanelType::None) params.refuse("there is no such panel");
  }

  void ToDoThing() override { UIManager::Instance().PushUI(UIName); }

  PanelType UIName;
};

}  // namespace

void addStageThings(TriggerKinds& kinds) {
  using enum ThingTriggered;
  kinds.things.add<ThingStructCreateObj>(CreateObj);
  kinds.things.add<ThingStructOperateDoor>(OperateDoor);
  kinds.things.add<ThingStructReleaseMonstersByBatch>(ReleaseMonstersByBatch);
  kinds.things.add<ThingStructStartCreateMonsters>(StartCreateMonsters);
  kinds.things.add<ThingStructNextLevel>(NextLevel);
  kinds.things.add<ThingStructChangeNavMap>(ChangeNavMap);
  kinds.things.add<ThingStructPopUI>(PopUI);
  kinds.things.add<ThingStructOperateDoorInRoom>(OperateDoorInRoom);
}

}  // namespace game
