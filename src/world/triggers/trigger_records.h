// The records of triggers, areas and waypoints. One that has a `folder` is a file there, in the bundle "builtin",
// and is named after that file. A field refers to it with {.refersTo = GameTriggerSO::kind}.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "world/triggers/trigger_types.h"

namespace engine {
class Assets;
}

namespace game {

// Content writes a condition or an action as one list, the kind followed by its parameters:
// ["OperateDoor", "Out", true]. Numbers are kept as text, and true and false as "1" and "0".
struct ConditionInfo {
  ConditionType cType = ConditionType::None;
  std::vector<std::string> conditionParams{};
  bool operator==(const ConditionInfo&) const = default;
};

struct ThingInfo {
  ThingTriggered thType = ThingTriggered::None;
  std::vector<std::string> thingParams{};
  bool operator==(const ThingInfo&) const = default;
};

struct GameTriggerSO {
  static constexpr std::string_view folder = "SO/GameTriggerSOs", kind = "trigger";
  static const engine::Fields& fields();

  std::string name{};
  int uid = 0;
  int order = 0;
  bool isOpen = true;
  bool isLoop = false;
  ConditionCalculationType calType = ConditionCalculationType::Single;
  std::vector<ConditionInfo> conList{};
  std::string conditionExpression{};
  std::vector<ThingInfo> thingsTriggered{};
};

struct TriggerAreaSO {
  static constexpr std::string_view folder = "SO/TriggerAreaSOs", kind = "trigger area";
  static const engine::Fields& fields();

  std::string name{};
  int uid = 0;
  engine::Vec2 offsetPos{0, 0};
  engine::Vec2 size{0, 0};
  TriggerAreaType aType = TriggerAreaType::None;
};

struct PathFindingNodeInfo {
  static const engine::Fields& fields();

  engine::Vec3 pos{0, 0, 0};
  engine::Vec2 size{0, 0};
};

struct PathFindingNodeSO : PathFindingNodeInfo {
  static constexpr std::string_view folder = "SO/PathFindingSOs", kind = "waypoint";
  static const engine::Fields& fields();

  std::string name{};
};

// The waypoints that a room gets whenever the hero enters it.
struct PathFindingNodeLayoutSO {
  static const engine::Fields& fields();

  std::vector<PathFindingNodeInfo> pathFindingNodes{};
};

struct PlayerBornPosSO {
  static const engine::Fields& fields();

  engine::Vec2 pos{0, 0};
};

// All triggers, areas and waypoints of the content, by name.
struct TriggerAssets {
  // Returns what is wrong with the files. Of two files with one name, the first is used.
  std::vector<engine::Findings> read(engine::Assets& assets);

  static bool holdsKind(std::string_view kind);
  bool has(std::string_view kind, std::string_view name) const;

  template <class Record>
  using ByName = std::map<std::string, Record, std::less<>>;
  ByName<GameTriggerSO> triggers;
  ByName<TriggerAreaSO> areas;
  ByName<PathFindingNodeSO> waypoints;
};

}  // namespace game

template <>
struct engine::FieldKind<game::ConditionInfo> {
  static const FieldType type;
};
template <>
struct engine::FieldKind<game::ThingInfo> {
  static const FieldType type;
};
