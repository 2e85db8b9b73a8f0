#include "tools/host/tool_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <optional>
#include <stdexcept>

#include "actors/base_actor.h"
#include "app/sandbox.h"
#include "app/scenes/fight/fight_room.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "framework/input/input_manager.h"
#include "presentation/environment/environment_manager.h"
#include "tools/host/entry.h"
#include "tools/host/tool_panel.h"
#include "tools/host/tool_template.h"
#include "tools/host/workshop.h"
#include "tools/types.h"
#include "world/data/room_style.h"

namespace game {
namespace {

class ToolScene final : public TestScene {
 public:
  ToolScene(std::string_view name, ToolHost host, engine::Engine& engine, const TestSceneDef& def)
      : engine_(engine), def_(def), name_(name) {
    engine.assets.open(toolBundle);
    addToolTypes(engine.types);
    if (host == ToolHost::Game) {
      entry_.emplace(engine, def);
      return;
    }
    sandbox_.emplace(engine, SandboxDef{.language = def.language});
    engine::setLogLevel(engine::LogLevel::Info);  // Tools log what they have done. A whole game would drown it.
    sandbox_->player.Config.AutoBattleEnabled = false;
    if (host == ToolHost::Room || host == ToolHost::Play)
      addRoom();
    else
      sandbox_->world.environment.LoadEnvironment(RoomStyleSO::load(engine.assets, "Glasshouse"));
    if (host == ToolHost::Room) InputManager::Instance().PlayerActor = nullptr;
    openTool(*sandbox_);
  }

  ~ToolScene() override {
    if (tool_) tool_->destroy();
    engine_.scene.free();
  }

  void frame() override {
    if (sandbox_) sandbox_->frame();
    if (entry_) entry_->frame();
    if (entry_ && entry_->game() && !workshop_) openTool(*entry_->game());
    if (!workshop_ || (entry_ && !entry_->hasStarted())) return;
    if (++framesOpen_ < 2 || commandsRun_ == def_.commands.size()) return;
    const std::string& command = def_.commands[commandsRun_++];
    if (!ToolPanel::run(*tool_.get(), command))
      throw std::runtime_error(fmt::format("The tool {} has no command {}.", name_, command));
  }

  std::string report() const override {
    const bool isDone = def_.endsAfterCommands && !def_.commands.empty() && commandsRun_ == def_.commands.size();
    return isDone ? fmt::format("Ran {}.", fmt::join(def_.commands, ", ")) : "";
  }

  // A command fails if it, or the tool before it, logs an error.
  bool hasFailed() const override {
    if (def_.commands.empty()) return false;
    return commandsRun_ < def_.commands.size() || engine::errorsLogged() > errorsBefore_;
  }

 private:
  void addRoom() {
    FightRoom::build(engine_);
    BaseActor* hero = sandbox_->battle.actors.CreatePlayer();
    if (hero) hero->entrance.InitStatue(FightRoom::entrance);
  }

  void openTool(GameCore& game) {
    errorsBefore_ = engine::errorsLogged();
    workshop_.emplace(engine_, game);
    const ToolTemplate tool(engine_, name_, def_.settings);
    tool_ = &tool.tree->copy(engine_.scene);
    changeGameConfig(tool.others);
    ToolPanel::open(*tool_.get());
  }

  engine::Engine& engine_;
  TestSceneDef def_;
  std::string name_;
  std::optional<Sandbox> sandbox_;
  std::optional<Entry> entry_;
  std::optional<Workshop> workshop_;
  engine::ObjectRef tool_;
  int framesOpen_ = 0;
  std::size_t commandsRun_ = 0;
  int errorsBefore_ = 0;
};

}  // namespace

std::unique_ptr<TestScene> openTool(std::string_view templateName, ToolHost host, engine::Engine& engine,
                                    const TestSceneDef& def) {
  return std::make_unique<ToolScene>(templateName, host, engine, def);
}

}  // namespace game
