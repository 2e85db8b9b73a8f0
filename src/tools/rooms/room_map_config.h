// The room tool: shows a room of the game with a marker for everything that it contains, and writes the markers'
// places back into the content. A room's file has several sets of each kind; the index of a set is a setting, and
// -1 stands for none. Only what has been imported can be exported: otherwise a set without markers, such as one
// that couldn't be read, would replace the content.
//
//   ./play --scene room-tool --set room=Glasshouse/Fight2 --set folder=content/builtin
#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/object.h"
#include "engine/scene/ref.h"
#include "tools/rooms/room_markers.h"
#include "world/data/cell.h"
#include "world/data/room_common.h"

namespace engine {
struct CallValue;
struct Operation;
}  // namespace engine

namespace game {

struct RoomContentKind;
struct RoomStyleSO;
struct StyleForRoomTypeSO;

class RoomMapConfig1 final : public engine::Component {
 public:
  static constexpr const char* floorName = "Floor";

  std::string folder;  // where exports go; files that are there already are read in place of the game's

  // --- what the room is built from ---
  std::string curStyleSO = "Glasshouse";
  Cell RoomSize{0, 0};  // if it is zero, that of the room's file
  RoomType rType = RoomType::Monster;
  int floorIndex = 0, cornerIndexForB = 0, cornerIndexForC = 0, cornerIndexForA = 0;

  // --- the content that is edited ---
  std::string room;
  int floorDecSO = 0, highWallSO = 0, monsterSO = 0, pathFindingNodeLayoutSO = -1;
  std::string playerBornPosSO, triggerAreaSO, pathFindingNodeSO;  // a level, a trigger area and a waypoint

  // --- the markers' templates, in the bundle "tools"; monsters of other kinds get a plain marker ---
  std::string playerTemplate = "Marker", triggerAreaTemplate = "Marker", pathFindingNodeTemplate = "Marker",
              pathFindingNodeLayoutTemplate = "Marker", bossTemplate = "Marker";
  std::vector<std::string> monsterTemplates;  // of MonsterType1 to MonsterType19

  int Batches = 0;
  std::vector<int> batchesTimeMS;
  int deleteBatchIndex = 0;
  engine::ObjectRef roomObj;

  void createRoom();

  void exportFloorDecorationData();
  void importFloorDecorationData();
  void exportHighWallData();
  void importHighWallData();
  void exportMonsterRefreshPointData();
  void importMonsterRefreshPointData();
  void exportPlayerBornPosData();
  void importPlayerBornData();
  void exportTriggerAreaData();
  void importTriggerAreaData();
  void exportPathFindingNodeData();
  void importPathFindingNodeData();
  void exportPathFindingNodeLayoutData();
  void importPathFindingNodeLayoutData();
  void importAll();  // every kind that is set
  void exportAll();

  void addMonsterBatches();
  void deleteMonsterBatches();           // the last one
  void deleteMonsterBatches(int index);  // from 0
  void RefreshBatchesInfo();

  // Returns a copy of the template at the middle of the room, or null if it has no name or is missing.
  engine::Object* createMonsterRefreshPointObj(std::string_view templateName);
  std::string getTemplateByMonsterType(RoomCommon::Monster kind) const;  // empty if the kind has none
  std::vector<engine::Object*> findAllBatchesObj() const;

  void firstFrame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  // The file of a kind, and the path of its value in there. The file is empty if the kind is not set.
  struct Target {
    std::string file;
    std::vector<std::string> path;
    friend bool operator==(const Target&, const Target&) = default;
  };
  Target targetOf(const RoomContentKind& kind) const;
  // These log the reason if not.
  bool isSet(const RoomContentKind& kind) const;
  bool mayExport(const RoomContentKind& kind) const;
  void finishImport(const RoomContentKind& kind);
  Cell sizeOfRoom() const;
  const RoomStyleSO* style() const;  // logs it if it is missing
  template <class Record>
  std::optional<Record> load(const RoomContentKind& kind) const;
  template <class Record>
  void save(const RoomContentKind& kind, const Record& record) const;
  template <class Marker, class Info, class Kind>
  void exportPieces(const RoomContentKind& kind, std::vector<Info>& infos, Kind Info::*type) const;

  template <class Marker>
  std::vector<Marker*> markers() const;
  template <class Marker>
  const Marker* onlyMarker(const RoomContentKind& kind) const;  // logs it if there is none
  template <class Marker>
  void deleteAllElementObjs() const;
  template <class Marker>
  Marker& createMarker(engine::Object* placed, engine::Vec3 at) const;
  engine::Object* createObjByTemplate(std::string_view templateName, engine::Object& parent) const;
  engine::Object* createPiece(std::string_view templateName) const;
  void createMonsterBatchesObj(int count);
  void RefreshBatchesObjs();
  const StyleForRoomTypeSO* GetRoomStyleByRoomType(const RoomStyleSO& style) const;
  void deleteByCommand(const engine::CallValue& value);
  void deleteAtIndex() { deleteMonsterBatches(deleteBatchIndex); }

  std::map<const RoomContentKind*, Target> imported_;  // what the markers of each kind stand for
};

}  // namespace game
