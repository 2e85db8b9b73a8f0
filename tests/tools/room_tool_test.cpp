#include <fmt/format.h>

#include <filesystem>

#include "engine/assets/document_asset.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"
#include "tools/host/tool_panel.h"
#include "tools/rooms/room_area.h"
#include "tools/rooms/room_config.h"
#include "tools/rooms/room_map_config.h"
#include "tools/tool_stage.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"

namespace game {
namespace {

struct RoomToolTest : ToolStage {
  // Opens the tool on an empty folder for its exports.
  RoomMapConfig1& openRoom(std::string room) {
    open("room-tool", {{"room", std::move(room)}, {"folder", folder.path().string()}});
    return find<RoomMapConfig1>();
  }
  RoomDataSO read(const std::string& text) const {
    RoomDataSO record;
    engine::Findings findings("room");
    const auto document = engine::Document::parse(text, "room");
    EXPECT_TRUE(document && RoomDataSO::fields().read(&record, document->root(), findings)) << text;
    return record;
  }
  std::string exported(std::string_view room) const {
    return engine::readFile(folder.path() / MapFile<RoomDataSO>::pathOf(room)).value_or("");
  }
};

TEST_F(RoomToolTest, EveryRoomSurvivesImportAndExportWithAllItsMonsters) {
  RoomMapConfig1& tool = openRoom("Glasshouse/Fight1");
  int rooms = 0, monsters = 0;
  for (const std::string& path : engine->assets.list(engine::Assets::builtin, "SO/MapSOs/RoomSOs/Glasshouse")) {
    const std::string original = *engine->assets.read(engine::Assets::builtin, path);
    const RoomDataSO before = read(original);
    const std::string folderOfRooms = std::string(RoomDataSO::folder) + "/";
    tool.room =
        path.substr(folderOfRooms.size(), path.size() - folderOfRooms.size() - std::string(".json").size());
    const auto sets =
        std::max({before.floorDecorations.size(), before.highWalls.size(), before.monsterRefreshPoints.size()});
    const auto at = [](std::size_t set, const auto& list) {
      return set < list.size() ? static_cast<int>(set) : -1;
    };
    for (std::size_t set = 0; set < sets; ++set) {
      tool.floorDecSO = at(set, before.floorDecorations);
      tool.highWallSO = at(set, before.highWalls);
      tool.monsterSO = at(set, before.monsterRefreshPoints);
      tool.pathFindingNodeLayoutSO = at(set, before.pathFindingNodeLayouts);
      tool.importAll();
      tool.exportAll();
    }
    const RoomDataSO after = read(exported(tool.room));
    EXPECT_TRUE(RoomDataSO::fields().equal(&before, &after)) << path << "\n" << exported(tool.room);
    ++rooms;
    for (const auto& set : after.monsterRefreshPoints)
      for (const auto& batch : set.mInfos) monsters += static_cast<int>(batch.monsters.size());
    const auto hasNote = [](const std::string& text) { return text.find("\"//\"") != std::string::npos; };
    EXPECT_EQ(hasNote(exported(tool.room)), hasNote(original)) << path;
  }
  EXPECT_GE(rooms, 15);
  EXPECT_GT(monsters, 100);
  EXPECT_EQ(allErrors(), "");
}

TEST_F(RoomToolTest, TheMouseMovesAMarkerAndTheExportedRoomHasIt) {
  RoomMapConfig1& tool = openRoom("Glasshouse/Fight1");
  std::vector<MonsterRefreshElement*> monsters;
  tool.object().collect(monsters);
  const auto pixelOf = [](engine::Vec3 at) { return engine::Vec2(CameraManager::Instance().view().toPixel(at)); };
  frames(60);
  const engine::Vec3 from = monsters.front()->object().transform.worldPosition(), to{2, 0, 2.5f};
  constexpr int mouse = engine::InputEvent::mouse;
  play(engine::InputScript()
           .press(pixelOf(from), mouse)
           .wait(2)
           .move(pixelOf(to), mouse)
           .wait(2)
           .release(mouse)
           .wait());
  play(engine::InputScript().move(pixelOf({-3, 0, -5}), mouse).key(engine::Key::N).wait(2));
  tool.addMonsterBatches();
  tool.exportMonsterRefreshPointData();
  const std::string text = exported(tool.room);
  const std::string original =
      *engine->assets.read(engine::Assets::builtin, MapFile<RoomDataSO>::pathOf(tool.room));
  const std::size_t changed = original.find("monsterRefreshPoints");
  EXPECT_EQ(text.substr(0, changed), original.substr(0, changed));  // All other text stays.
  const MonsterRefreshPointSO after = read(text).monsterRefreshPoints.front();
  EXPECT_EQ(after.mInfos.front().monsters.front().pos, engine::Vec2(2, 2.5f));
  ASSERT_EQ(after.mInfos.size(), 4u);
  EXPECT_EQ(after.mInfos[2].monsters.size(), 5u);  // It had four.
  EXPECT_TRUE(after.mInfos[3].monsters.empty());
}

TEST_F(RoomToolTest, RemovingABatchRenumbersTheOthers) {
  RoomMapConfig1& tool = openRoom("Glasshouse/Fight1");
  tool.batchesTimeMS = {1, 2, 3};
  tool.deleteMonsterBatches(3);
  EXPECT_EQ(errors("当前总批次为：3, 当前删除批次为：4。超出了批次范围"), 1);
  EXPECT_TRUE(ToolPanel::run(tool.object(), "deleteMonsterBatches=last"));
  EXPECT_EQ(errors("last is no number"), 1);
  EXPECT_EQ(tool.Batches, 3);
  const engine::ObjectRef last = tool.object().child("MonsterBatches3");
  tool.deleteMonsterBatches(1);
  EXPECT_EQ(tool.batchesTimeMS, (std::vector{1, 3}));
  EXPECT_EQ(last->name(), "MonsterBatches2");
  for (int i = 0; i < 4; ++i) tool.deleteMonsterBatches();
  EXPECT_EQ(tool.Batches, 0);
}

TEST_F(RoomToolTest, WhatIsUnsetOrMissingIsNamedAndNothingChanges) {
  RoomMapConfig1& tool = openRoom("Glasshouse/Fight1");
  std::vector<MonsterRefreshElement*> before, after;
  tool.object().collect(before);
  tool.monsterSO = 7;
  tool.importMonsterRefreshPointData();
  EXPECT_EQ(errors("monsterRefreshPoints 7"), 1);
  tool.monsterSO = -1;
  tool.exportMonsterRefreshPointData();
  EXPECT_EQ(errors("怪物刷新点so选项是空的！请选择怪物刷新点so"), 1);
  tool.monsterSO = 7;
  tool.exportMonsterRefreshPointData();
  EXPECT_EQ(errors("monsterRefreshPoints 7"), 2);
  tool.room = "Nowhere";
  tool.monsterSO = 0;
  tool.importMonsterRefreshPointData();
  EXPECT_EQ(errors("Nowhere"), 1);
  tool.object().collect(after);
  EXPECT_EQ(after, before);
  EXPECT_EQ(exported("Glasshouse/Fight1"), "");
}

TEST_F(RoomToolTest, WhatCouldNotBeImportedIsNotExported) {
  const std::string path = MapFile<RoomDataSO>::pathOf("Glasshouse/Fight1");
  const std::filesystem::path file = folder.path() / path;
  std::filesystem::create_directories(file.parent_path());
  open("cube-move");
  const std::string original = *engine->assets.read(engine::Assets::builtin, path);

  engine::replaceFile(file, original.substr(0, original.size() / 2));
  openRoom("Glasshouse/Fight1").exportAll();
  engine::replaceFile(file, original);  // The developer mends it, and doesn't import it again.
  find<RoomMapConfig1>().exportAll();
  EXPECT_EQ(engine::readFile(file), original);
  find<RoomMapConfig1>().importAll();
  find<MonsterRefreshElement>().object().destroy();
  find<RoomMapConfig1>().exportAll();
  EXPECT_NE(engine::readFile(file), original);

  engine::replaceFile(file, original);
  open("room-tool", {{"room", "Glasshouse/Fight1"}, {"folder", folder.path().string()}, {"curStyleSO", "Glas"}});
  EXPECT_GE(errors("no room style Glas"), 1);
  find<RoomMapConfig1>().exportAll();
  EXPECT_EQ(engine::readFile(file), original);
}

TEST_F(RoomToolTest, ANewRoomCanBeEditedBeforeTheContentIsBuilt) {
  open("cube-move");
  const std::string original =
      *engine->assets.read(engine::Assets::builtin, MapFile<RoomDataSO>::pathOf("Glasshouse/Fight1"));
  const std::filesystem::path file = folder.path() / MapFile<RoomDataSO>::pathOf("Glasshouse/New");
  std::filesystem::create_directories(file.parent_path());
  engine::replaceFile(file, original);
  RoomMapConfig1& tool = openRoom("Glasshouse/New");
  tool.addMonsterBatches();
  tool.exportAll();
  EXPECT_EQ(allErrors(), "");
  EXPECT_EQ(read(exported("Glasshouse/New")).monsterRefreshPoints.front().mInfos.size(),
            read(original).monsterRefreshPoints.front().mInfos.size() + 1);
}

TEST_F(RoomToolTest, AnExportWritesOnlyWhatHasChanged) {
  RoomMapConfig1& tool = openRoom("Glasshouse/Fight1");
  tool.triggerAreaSO = "Yard";
  const std::filesystem::path file = folder.path() / MapFile<TriggerAreaSO>::pathOf("Yard");
  std::filesystem::create_directories(file.parent_path());
  const struct {
    const char *before, *after;
  } cases[] = {
      {R"({"//": "a \"yard\"", "aType": "Rect",   "size": [2, 3]})",
       R"({"//": "a \"yard\"", "aType": "Rect",   "size": [2, 3], "offsetPos": [4, 5]})"},
      {"{\n  \"offsetPos\": [1,1],\n  \"aType\": \"Rect\", \"size\": [2,3]\n}\n",
       "{\n  \"offsetPos\": [4, 5],\n  \"aType\": \"Rect\", \"size\": [2,3]\n}\n"},
      {"{\n  \"aType\": \"Rect\", \"size\": [2,3]\n}\n",
       "{\n  \"aType\": \"Rect\", \"size\": [2,3],\n  \"offsetPos\": [4, 5]\n}\n"},
      {R"({"aType": "Rect", "offsetPos": null, "size": [2, 3]})",
       R"({"aType": "Rect", "offsetPos": [4, 5], "size": [2, 3]})"},
  };
  for (const auto& [before, after] : cases) {
    engine::replaceFile(file, before);
    tool.importTriggerAreaData();
    tool.exportTriggerAreaData();
    EXPECT_EQ(engine::readFile(file), before);
    find<TriggerAreaElement>().object().transform.position = {4, 0, 5};
    tool.exportTriggerAreaData();
    EXPECT_EQ(engine::readFile(file), after);
  }
  EXPECT_EQ(allErrors(), "");
}

// --- the brush

struct RoomBrushTest : ToolStage {
  std::string flags(RoomConfig& brush) const {
    std::string all;
    for (const RoomMapNode& node : brush.nodes) all += std::to_string(static_cast<int>(node.flag));
    return all;
  }
};

TEST_F(RoomBrushTest, PaintsSquaresThatEndAtTheGrid) {
  open("room-brush", {{"gridSize", "[4, 4]"}});
  auto& brush = find<RoomConfig>();
  brush.setNodeFlag(0, 3, AreaType::CORNER);
  EXPECT_EQ(flags(brush), "1100110000000000");
  brush.setNodeFlag(15, 5, AreaType::HIGH_WALL);
  EXPECT_EQ(flags(brush), "1100144404440444");
  brush.setNodeFlag(5, 2, AreaType::NONE);
  EXPECT_EQ(errors("must be odd"), 1);
  EXPECT_EQ(flags(brush), "1100144404440444");
  EXPECT_EQ(brush.GetNodeIndex({-2, 0, -2}), 0);
  EXPECT_EQ(brush.GetNodeIndex({2, 0, 2}), -1);
}

TEST_F(RoomBrushTest, AFileRestoresTheGridAndABadOneChangesNothing) {
  open("room-brush", {{"gridSize", "[4, 2]"}});
  auto& brush = find<RoomConfig>();
  const std::string file = (folder.path() / "area.txt").string();
  brush.setNodeFlag(6, 1, AreaType::ROAD_CLOSURE);
  brush.writeRoomAreaData(file);
  EXPECT_EQ(
      engine::readFile(file),
      "{\n\"bound\":[\n-2,-1,2,1\n],\n\"metric\":{\n\"cellSize\":[\n1,1\n],\n\"colNum\":4,\n\"rowNum\":2\n},\n"
      "\"node\":[\n0,0,0,0,\n0,0,5,0\n]\n}");
  brush.gridSize = {3, 3};
  brush.updateGrid();
  brush.readRoomAreaData(file);
  frames(1);
  EXPECT_EQ(flags(brush), "00000050");

  const char* const bad[] = {
      "",
      "[]",
      "{\"bound\":[0,0,1,1]}",
      R"({"bound":[0,0,1.5,1],"metric":{"cellSize":[1,1],"colNum":1,"rowNum":1},"node":[0]})",
      R"({"bound":[0,0,1,1],"metric":{"cellSize":[0,1],"colNum":1,"rowNum":1},"node":[0]})",
      R"({"bound":[0,0,1,1],"metric":{"cellSize":[1,1],"colNum":0,"rowNum":1},"node":[]})",
      R"({"bound":[0,0,1,1],"metric":{"cellSize":[1,1],"colNum":2,"rowNum":1},"node":[0]})",
      R"({"bound":[0,0,1,1],"metric":{"cellSize":[1,1],"colNum":1,"rowNum":1},"node":[7]})"};
  int refused = errors();
  for (const char* text : bad) {
    engine::replaceFile(file, text);
    brush.readRoomAreaData(file);
    EXPECT_EQ(errors(), ++refused) << text;
    EXPECT_EQ(flags(brush), "00000050") << text;
  }
  brush.readRoomAreaData("/nowhere");
  EXPECT_EQ(errors("/nowhere"), 1);
}

TEST_F(RoomBrushTest, OpensItsFileAndNeverReplacesOneThatItCannotRead) {
  const std::string file = (folder.path() / "area.txt").string();
  const std::string plan =
      "{\n\"bound\":[\n-1,0,1,0\n],\n\"metric\":{\n\"cellSize\":[\n1,1\n],\n\"colNum\":2,\n\"rowNum\":1\n},\n"
      "\"node\":[\n0,5\n]\n}";
  for (const std::string& kept : {plan, plan.substr(0, 40)}) {
    engine::replaceFile(file, kept);
    open("room-brush", {{"file", file}}, {"writeRoomAreaData"});
    EXPECT_EQ(engine::readFile(file), kept);
  }
  EXPECT_EQ(errors("it isn't replaced"), 1);
}

TEST_F(RoomBrushTest, TheMousePaintsWithTheChosenKind) {
  open("room-brush", {{"gridSize", "[4, 4]"}});
  frames(60);
  const auto pixel = engine::Vec2(CameraManager::Instance().view().toPixel({0.5f, 0, 0.5f}));
  constexpr int mouse = engine::InputEvent::mouse;
  play(engine::InputScript().key(engine::Key::Digit3).wait(2).press(pixel, mouse).wait(2).release(mouse).wait());
  auto& brush = find<RoomConfig>();
  EXPECT_EQ(flags(brush), "0000000000300000");

  const auto other = engine::Vec2(CameraManager::Instance().view().toPixel({-1.5f, 0, 0.5f}));
  play(engine::InputScript().press(pixel, mouse).wait().move(other, mouse).wait(2).release(mouse).wait());
  EXPECT_EQ(flags(brush), "0000000033300000") << "a fast drag leaves gaps";

  // A press on a button of the panel paints nothing, wherever it leads.
  const engine::Vec2 button{60, engine->canvas.screen().y - 40};
  play(engine::InputScript().key(engine::Key::Digit4).press(button, mouse).wait(2).move(pixel, mouse).wait(2));
  EXPECT_EQ(flags(brush), "0000000033300000");
}

}  // namespace
}  // namespace game
