// The actions of triggers that need a room, the stage or a panel, each with its parameters.
#include <algorithm>

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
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

// Looked up again on each call, so no action keeps a reference to the manager. RoomManager must be
// set by the time an action runs.
RoomsManager& rooms() { return *GameManager::Instance().RoomManager; }

// Content counts doors and batches from 1.
constexpr engine::FieldRule countedFromOne{.min = 1};
// Turns a number from content into an index from 0: 1 becomes 0 and 3 becomes 2. Zero and all
// negative numbers become -1, and raising them to 0 first keeps the subtraction from overflowing.
int indexOf(int number) { return std::max(number, 0) - 1; }

struct ThingStructCreateObj final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructCreateObj;
    static const engine::Fields list = engine::Fields::of<T>({
        {"actType", &T::actType, "InteractiveObj: a row of ResInteractable; SceneFallingObject: a room object"},
        {"objID", &T::objID, "its id"},
        {"offsetPos", &T::offsetPos, "where it appears, along x and z from the room's centre"},
    });
    return list;
  }
  void check(TriggerParams& params) const {
    // The same number can exist as a row of ResInteractable and as a room object; actType selects
    // where it is looked up. The id is passed as text, so 12 becomes "12".
    params.refer(actType == ObjType::InteractiveObj ? ResInteractable::table : RoomObjInfo::kind,
                 engine::toText(objID));
  }

  void ToDoThing() override {
    engine::logInfo("造物者");
    if (actType == ObjType::SceneFallingObject) rooms().CreateObjInRoom(objID, offsetPos);
    if (actType == ObjType::InteractiveObj) createInteractable();
  }

  // Creates the interactable in steps that depend on each other: the room gives the world
  // position, the position is needed to create the object, and the returned uid is needed to find
  // it again.
  void createInteractable() const {
    const Room* room = rooms().getCurRoom();
    // Without a current room there is no centre from which offsetPos could be measured, so this
    // logs an error and creates nothing.
    if (!room) return engine::logError("现在没有激活的房间");
    InteractableManager& interactables = *GameManager::Instance().InteractableManager;
    const engine::Vec2 position = TriggerPositionUtility::ChangeToWorldPosByCurRoomCenter(offsetPos, *room);
    const int uid = interactables.CreateInteractable(objID, atHeight(position));
    // The lookup can give null, and then only the start of the logic map is skipped.
    if (BaseInteractable* created = interactables.GetInteractableByUid(uid)) created->StartLogicMap();
    // This comes last, when the new object already exists, and runs even if the lookup found
    // nothing.
    GameManager::Instance().RoomToLogicMap->ProcessObstacles();
  }

  ObjType actType{};
  int objID = 0;
  engine::Vec2 offsetPos{0, 0};
};

// Opens or closes the doors on one side of the current room. A dType other than Out or Enter does
// nothing.
struct ThingStructOperateDoor final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructOperateDoor;
    static const engine::Fields list = engine::Fields::of<T>({
        {"dType", &T::dType, "the doors through which the room is entered or left"},
        {"isEnable", &T::isEnable, "1 opens them, 0 closes them"},
    });
    return list;
  }

  void ToDoThing() override {
    if (dType == DoorType::Out) isEnable ? rooms().OpenOutDoor() : rooms().CloseOutDoor();
    if (dType == DoorType::Enter) isEnable ? rooms().OpenEnterDoor() : rooms().CloseEnterDoor();
  }

  DoorType dType{};
  // Unless content sets it, the action closes the doors.
  bool isEnable = false;
};

struct ThingStructOperateDoorInRoom final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructOperateDoorInRoom;
    static const engine::Fields list = engine::Fields::of<T>({
        {"index", &T::index, "which of the doors inside the room", countedFromOne},
        {"isEnable", &T::isEnable, "1 opens it, 0 closes it"},
    });
    return list;
  }

  void ToDoThing() override {
    // Content's door 1 is passed on as index 0.
    isEnable ? rooms().OpenDoorInRoomByIndex(indexOf(index)) : rooms().CloseDoorInRoomByIndex(indexOf(index));
  }

  // The default names the first door and so keeps to countedFromOne, which 0 would not.
  int index = 1;
  bool isEnable = false;
};

struct ThingStructReleaseMonstersByBatch final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructReleaseMonstersByBatch;
    static const engine::Fields list =
        engine::Fields::of<T>({{"batchIndex", &T::batchIndex, "the batch", countedFromOne}});
    return list;
  }

  // A batchIndex of 2 releases the batch with index 1.
  void ToDoThing() override { rooms().ReleaseMonstersByBatch(indexOf(batchIndex)); }

  int batchIndex = 1;
};

// It takes no parameters, so it declares no fields of its own.
struct ThingStructStartCreateMonsters final : ThingStructBase {
  void ToDoThing() override { rooms().StartMakeMonsters(); }
};

struct ThingStructChangeNavMap final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructChangeNavMap;
    static const engine::Fields list =
        engine::Fields::of<T>({{"modeType", &T::modeType, "the room or hallway that becomes current"}});
    return list;
  }

  // The rooms manager moves one step forwards or back; any other modeType leaves the current room
  // or hallway as it is.
  void ToDoThing() override {
    if (modeType == ChangeNavMapType::Next) rooms().SetNext();
    if (modeType == ChangeNavMapType::Last) rooms().SetLast();
  }

  ChangeNavMapType modeType{};
};

struct ThingStructNextLevel final : ThingStructBase {
  void ToDoThing() override { GameManager::Instance().StageManager->changeToNextLevel(true); }
};

struct ThingStructPopUI final : ThingStructBase {
  static const engine::Fields& fields() {
    using T = ThingStructPopUI;
    static const engine::Fields list = engine::Fields::of<T>({{"UIName", &T::UIName, "the panel that opens"}});
    return list;
  }
  void check(TriggerParams& params) const {
    // The valid panels run from the enum's zero value up to, but not including, None. None itself
    // is refused, and so would be a panel declared after it.
    if (UIName < PanelType{} || UIName >= PanelType::None) params.refuse("there is no such panel");
  }

  void ToDoThing() override { UIManager::Instance().PushUI(UIName); }

  Named<PanelType> UIName;
};

}  // namespace

// Ties each value of ThingTriggered to the struct that carries it out. A new action needs its
// struct above and a line here, or triggers can't reach it.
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
