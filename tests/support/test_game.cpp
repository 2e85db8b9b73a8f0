/*
 * Builds a complete game that advances by a fixed step for each frame, so tests control time
 * exactly. Content supplied by a test is first filled up with the files and rows that loading
 * needs; then the engine and the sandbox are built on it, and the members of TestGame refer to
 * their parts. Time moves only when a test asks for frames.
 */
#include "support/test_game.h"

#include <cmath>
#include <string>
#include <utility>

#include "app/sandbox.h"
#include "engine/engine.h"
#include "framework/tables/content.h"

namespace game {
namespace {

// Returns the folder, so that the delegating constructor can fill it up before the engine opens
// it.
const std::filesystem::path& completed(Content& content) {
  const auto addIfMissing = [&](const std::string& name, std::string_view text) {
    const std::string file = "builtin/" + name + ".json";
    // A file that the test has written is kept.
    if (!std::filesystem::exists(content.folder() / file)) content.writeFile(file, text);
  };
  for (const char* name :
       {"Default/DefaultEnvironment", "SO/CameraSO/CameraOffsetSO", "SO/CollisionMapSOs/CollisionConfigSO",
        "SO/CollisionMapSOs/MapConfigSO", "SO/InputSOs/InputMapConfigSO", "SO/LanguageSO/LanguageSO",
        "SO/SaveSO/SaveConfigSO", "SO/UISO/uiso"})
    addIfMissing(name, "{}");
  for (const std::string kind : {"Quake", "Shake", "Zoom", "Look"})
    addIfMissing("SO/CameraSO/Camera" + kind + "SO", R"({"list": []})");
  // Loading looks up these rows.
  if (engine::readFile(content.folder() / "design/Assets/DesignData/ResETransformInit.asset") == "[]")
    content.write("ResETransformInit",
                  R"([{"index": 1}, {"index": 2}, {"index": 3}, {"index": 4}, {"index": 5}])");
  if (engine::readFile(content.folder() / "design/Assets/DesignData/ResGlobalBuff.asset") == "[]")
    content.write("ResGlobalBuff", R"([{"ID": 1}])");
  for (const char* bundle : {"audio", "ui", "common"})
    std::filesystem::create_directory(content.folder() / bundle);
  return content.folder();
}

}  // namespace

// The sandbox uses the engine, so the engine is declared first; it is built first and destroyed
// last.
struct TestGame::Parts {
  Parts(const std::filesystem::path& content, const TestGameDef& def)
      : engine({.content = content,
                .clock = std::make_unique<engine::SteppedClock>(def.step),
                .mixer = def.makeMixer ? def.makeMixer() : nullptr}),
        sandbox(engine, {.saveFolder = def.saveFolder, .loadUpTo = def.loadUpTo, .analytics = def.analytics}) {}

  engine::Engine engine;
  Sandbox sandbox;
};

// Uses the built content as it is and adds nothing to it.
TestGame::TestGame(const TestGameDef& def) : TestGame(std::filesystem::path(CONTENT_FOLDER), def) {}

TestGame::TestGame(Content& content, const TestGameDef& def) : TestGame(completed(content), def) {}

// The references point into parts_, which owns the engine and the sandbox, so they are valid for
// as long as this object lives.
TestGame::TestGame(const std::filesystem::path& content, const TestGameDef& def)
    : parts_(std::make_unique<Parts>(content, def)),
      step(def.step),
      engine(parts_->engine),
      sandbox(parts_->sandbox),
      manager(sandbox),
      events(sandbox.services.events),
      config(sandbox.services.config),
      timer(sandbox.services.timer),
      tables(sandbox.services.resources),
      languages(sandbox.services.language),
      input(sandbox.services.input),
      texts(sandbox.services.texts),
      ui(sandbox.services.ui),
      player(sandbox.player),
      camera(sandbox.world.camera),
      effects(sandbox.world.effects),
      skillEffects(sandbox.battle.skillEffects),
      buffs(sandbox.battle.buffs),
      navMap(sandbox.battle.navMap),
      misc(sandbox.battle.misc),
      colliders(sandbox.battle.colliders),
      actors(sandbox.battle.actors),
      playerTasks(sandbox.battle.playerTasks),
      waypoints(sandbox.battle.waypoints),
      tweens(sandbox.sceneUI),
      hud(sandbox.hud) {}

// Defined here because destroying parts_ needs the complete type Parts.
TestGame::~TestGame() = default;

void TestGame::frame() { engine.frame(); }

// A count of zero or less runs nothing.
void TestGame::frames(int count) {
  for (; count > 0; --count) frame();
}

// Rounds to the nearest whole frame. At 60 frames per second, 0.45 s is 27 frames, and anything
// under half a step runs none.
void TestGame::pass(double seconds) { frames(static_cast<int>(std::lround(seconds / step))); }

// Replaces the callback that was set before.
void TestGame::afterInput(std::function<void()> call) { sandbox.afterInput = std::move(call); }

}  // namespace game
