// How the rooms of a theme look: the templates, in the bundle "common", from which they are put together.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "presentation/environment/environment_def.h"
#include "world/data/cell.h"
#include "world/data/room_common.h"

namespace game {

// Candidates, of which each room draws one per list. D is for the west and north sides, E for east and south.
struct StyleForRoomTypeSO {
  static constexpr std::string_view folder = "SO/MapSOs/RoomTypeStyleSOs";
  static const engine::Fields& fields();

  using Templates = std::vector<std::string>;
  Templates floorTemplates;
  Templates cornerTemplatesForB, cornerTemplatesForC, cornerTemplatesForA;
  Templates airWallsForD, airWallsForE;
  Templates openAndCloseDoorTemplatesForD, openAndCloseDoorTemplatesForE;
};

struct StyleForRoomTypeInfo {
  static const engine::Fields& fields();
  RoomType rType = RoomType::None;
  std::string rTypeInfo;
};

struct FloorDecoration {
  static const engine::Fields& fields();
  RoomCommon::FloorDecoration fType{};
  std::string templateName;
};

struct HighWall {
  static const engine::Fields& fields();
  RoomCommon::HighWall hType{};
  std::string templateName;
};

// Pieces for the rooms of one size.
struct SizeForStyle {
  static const engine::Fields& fields();
  Cell size{1, 1};
  StyleForRoomTypeSO::Templates floorTemplates{}, cornerTemplates{};
};

// Adds the entries by the x and y of their sizes. A size that occurs twice is logged, and the first entry counts.
void getCurStyleSOByStyle(std::map<std::pair<int, int>, const SizeForStyle*>& styles,
                          const std::vector<SizeForStyle>& list);

struct RoomStyleSO : EnvironmentStyle {
  static constexpr std::string_view folder = "SO/MapSOs/StyleSOs";
  static const engine::Fields& fields();

  std::string hallWayTemplate, handRailTemplate;
  std::vector<FloorDecoration> floorDecorationTemplates;
  std::vector<HighWall> highWallTemplates;
  std::vector<StyleForRoomTypeInfo> rStyleRoomsInfos;

  // For scenes without a stage. Faults are logged, and leave the defaults.
  static RoomStyleSO load(engine::Assets& assets, std::string_view name);
};

}  // namespace game
