// A Fight whose content has a level: three rooms of 20 x 20 in a row along x, 40 apart, built from plain
// templates. The rooms lead on by themselves. A test may rewrite any file before it calls begin().
#pragma once

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <string>
#include <string_view>

#include "app/sandbox.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "support/fight.h"
#include "world/rooms/room.h"

namespace game {

class LevelFixture : public testing::Test, public Fight {
 protected:
  static constexpr int mob = 7, drop = 1, chest = 2, nextLevelEffect = 301;
  static constexpr std::string_view inARow =
      R"({"size": [3, 1], "startRoomsCoordinates": [[0, 0]], "endRoomsCoordinates": [[2, 0]], "roomsCountRange": [3, 3]})";

  LevelFixture();

  void writeSO(std::string_view path, std::string_view json) {
    content.writeFile(fmt::format("builtin/SO/{}.json", path), json);
  }
  void writeTemplate(std::string_view name, std::string_view keys = R"("active": true)") {
    content.writeFile(fmt::format("common/{}.json", name), fmt::format(R"({{"name": "{}", {}}})", name, keys));
  }
  void writeTrigger(std::string_view name, std::string_view condition, std::string_view things) {
    writeSO(fmt::format("GameTriggerSOs/{}", name),
            fmt::format(R"({{"conList": [{}], "thingsTriggered": [{}]}})", condition, things));
  }
  static std::string heroEnters(std::string_view area) {
    return fmt::format(R"(["TriggerArea", "{}", "Enter", "Actor", "Self", "More", 0])", area);
  }

  // The members are JSON, and those that hold keys need no braces.
  struct Layout {
    std::string_view size = "[20, 20]";
    std::string_view decorations = "{}", highWalls = "{}", refreshPoints = "{}", waypoints = "";
  };
  void writeLayout(std::string_view name, const Layout& layout);
  struct Level {
    std::string_view route = inARow;
    std::string_view hallway = R"("HallNext")";  // its triggers
    std::string_view start = R"("room": "Plain", "usualTriggers": ["RoomNext"])";
    std::string_view middle = R"("room": "Plain", "usualTriggers": ["RoomNext"])";
    std::string_view boss = R"("room": "Plain")";
    std::string_view more = R"("specialRooms": [])";
  };
  void writeLevel(const Level& level, std::string_view name = "Test");
  // Writes triggers that let the hero go back where he came from. Wherever he comes in, the way on opens after a
  // second, and the way back when he has left its area.
  static constexpr std::string_view roomWithWayBack =
      R"("room": "Plain", "usualTriggers": ["RoomNext", "RoomLast", "RoomOpens", "RoomEntered"])";
  static constexpr std::string_view hallwayWithWayBack = R"("HallNext", "HallLast", "HallOpens", "HallEntered")";
  void writeWaysBack();

  // Starts the game and the first level of chapter 0, and lets the hero arrive.
  void begin(int seed = 1);
  void walkTo(engine::Vec2 position) {
    hero().RePos({position.x, 0, position.y});
    frame();
  }
  void enterSecondRoom() {
    walkTo({13.5f, 0});
    walkTo({33, 0});
    frame();
  }
  bool isFree(engine::Vec2 at) { return game->navMap.IsCanWalk(game->navMap.FindNode({at.x, 0, at.y})); }
  std::string dump();  // the names and places of all objects of the level

  Battle& battle() { return game->sandbox.battle; }
  RoomsManager& rooms() { return battle().rooms; }
  StageManager& stage() { return battle().stage; }
  RoomBuilder& body(int room) { return rooms().GetRoomByID(room)->roomRender; }

  engine::LogRecorder log;
};

}  // namespace game
