#include "app/run.h"

#include <fmt/format.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <optional>
#include <stdexcept>
#include <thread>

#include "app/application.h"
#include "app/content/content_folder.h"
#include "app/content/verify_content.h"
#include "app/frame_meter.h"
#include "app/scenes/test_scene.h"
#include "app/title.h"
#include "engine/core/frame_pacer.h"
#include "engine/core/log.h"
#include "engine/draw/renderer.h"
#include "engine/draw/window.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/game_config.h"
#include "screens/ending/posters.h"
#include "services/advertisement_sdk.h"

namespace game {
namespace {

// A run in a window keeps pace with real time and plays sound. Every other run is deterministic.
bool isPlayed(const Options& options) { return !options.headless && options.shotFrame == 0 && !options.times; }
bool isDrawn(const Options& options) { return !options.headless || options.shotFrame > 0 || options.times; }

engine::EngineDef defineEngine(const Options& options) {
  engine::EngineDef def;
  def.content = contentFolder();
  def.width = options.width;
  def.height = options.height;
  if (isPlayed(options)) {
    def.clock = std::make_unique<engine::RealClock>();
    def.mixer = engine::makeMixer();
    def.seed = static_cast<std::uint64_t>(def.clock->wall().utc);
  }
  def.seed = options.seed.value_or(def.seed);
  return def;
}

// The render target: a window, or the screenshot file.
class Screen {
 public:
  Screen(const Options& options, engine::Engine& engine)
      : engine_(engine),
        window_(engine::Window::open(
            {.title = title, .width = options.width, .height = options.height, .hidden = !isPlayed(options)})) {
    if (!window_) throw std::runtime_error("The game can't be shown. It needs a display and OpenGL 3.3.");
    renderer_.emplace();
  }

  // Collects the input and the window's size. Returns false once the window has been closed.
  bool beginFrame() {
    if (!window_->collectEvents(engine_.input)) return false;
    engine_.canvas.setScreen(window_->width(), window_->height());
    return true;
  }
  bool isFrameDue() const { return window_->isFrameDue(); }

  void show() {
    renderer_->draw(engine_.drawList(), window_->viewport());
    window_->show();
  }

  // Draws the frame and waits until the GPU has finished it.
  void draw() {
    renderer_->draw(engine_.drawList(), window_->viewport());
    renderer_->read(1, 1);
  }

  void save(const Options& options) {
    renderer_->draw(engine_.drawList(), options.width, options.height);
    if (!engine::writePng(options.shotFile, renderer_->read(options.width, options.height)))
      throw std::runtime_error(fmt::format("The screenshot can't be written to {}.", options.shotFile.string()));
  }

 private:
  engine::Engine& engine_;
  std::unique_ptr<engine::Window> window_;
  std::optional<engine::Renderer> renderer_;
};

int play(const Options& options, engine::Engine& engine) {
  Screen screen(options, engine);
  engine::FramePacer pacer(std::chrono::steady_clock::now());
  const auto isOver = [&] { return options.frames > 0 && engine.clock->frame() >= options.frames; };
  while (!isOver()) {
    std::this_thread::sleep_until(pacer.nextStep());
    if (!screen.beginFrame()) return 0;
    if (!screen.isFrameDue()) continue;
    for (int steps = pacer.takeSteps(std::chrono::steady_clock::now()); steps > 0 && !isOver(); --steps)
      engine.frame();
    screen.show();
  }
  return 0;
}

int runHeadless(const Options& options, engine::Engine& engine, const TestScene* scene) {
  std::optional<Screen> screen;
  if (isDrawn(options)) screen.emplace(options, engine);
  FrameMeter times;
  const int last = options.frames > 0 ? options.frames : options.shotFrame;
  for (int frame = 1; last == 0 || frame <= last; ++frame) {
    if (options.times) times.begin();
    engine.frame();
    if (options.times) {
      screen->draw();
      if (!scene || !scene->isLoading()) times.end(frame);
    }
    if (frame == options.shotFrame) screen->save(options);
    if (scene && !scene->report().empty()) {
      std::printf("%s\n", scene->report().c_str());
      break;
    }
  }
  std::printf("%s", times.summary().c_str());
  if (engine.clock->frame() < options.shotFrame)
    throw std::runtime_error(fmt::format("There is no screenshot of frame {}: the run ended with frame {}.",
                                         options.shotFrame, engine.clock->frame()));
  return scene && scene->hasFailed() ? 1 : 0;
}

int listScenes(const std::string& missing, std::span<const TestSceneKind> tools) {
  std::fprintf(stderr, "There is no scene %s. These are there:\n", missing.c_str());
  for (const std::span<const TestSceneKind> list : {std::span<const TestSceneKind>(testScenes()), tools})
    for (const TestSceneKind& one : list)
      std::fprintf(stderr, "  %-12.*s %.*s\n", static_cast<int>(one.name.size()), one.name.data(),
                   static_cast<int>(one.help.size()), one.help.data());
  return 2;
}

// Applies the debug switches as soon as there is a game.
class DebugSwitches {
 public:
  DebugSwitches(std::vector<Setting> settings, const Tools& tools, engine::Engine& engine)
      : settings_(std::move(settings)), tools_(tools), engine_(engine) {}
  void Update() {
    if (settings_.empty() || !GameConfig::exists()) return;
    changeGameConfig(settings_);
    settings_.clear();
    if (tools_.addDebugViews) tools_.addDebugViews(engine_.scene);
  }

 private:
  std::vector<Setting> settings_;
  const Tools& tools_;
  engine::Engine& engine_;
};

// The largest blocks are images. They get pages of their own, so that their memory goes back to the system when
// they are freed. Smaller blocks don't: a frame needs several of them, and new pages would cost it 15 ms.
void giveImagesBackToTheSystem() { mallopt(M_MMAP_THRESHOLD, 4 << 20); }

int runOrThrow(const Options& options, const Tools& tools) {
  const bool isTool = std::ranges::find(tools.scenes, options.scene, &TestSceneKind::name) != tools.scenes.end();
  if (!isTool && !options.commands.empty())
    throw std::runtime_error("--do needs --scene with the name of a tool.");
  giveImagesBackToTheSystem();
  const bool isForPlayers = options.scene.empty() && options.settings.empty();
  if (isForPlayers) engine::setLogLevel(engine::LogLevel::Notice);
  verifyContent(contentFolder());
  engine::Engine engine(defineEngine(options));
  engine.assets.decodesImages = isDrawn(options);
  std::optional<AnalyticsFile> events;
  AnalyticsSink* const analytics = options.events.empty() ? nullptr : &events.emplace(options.events);
  const auto runFrames = [&](const TestScene* scene) {
    return isPlayed(options) ? play(options, engine) : runHeadless(options, engine, scene);
  };
  const LanguageType language = options.language == "en" ? LanguageType::English : LanguageType::SimpleChinese;
  if (!options.scene.empty()) {
    DebugSwitches debugSwitches(isTool ? std::vector<Setting>() : options.settings, tools, engine);
    const std::unique_ptr<TestScene> scene = openTestScene(options.scene, engine,
                                                           {.language = language,
                                                            .analytics = analytics,
                                                            .monster = options.monster,
                                                            .run = options.run,
                                                            .show = options.show,
                                                            .settings = options.settings,
                                                            .commands = options.commands,
                                                            .endsAfterCommands = options.shotFrame == 0,
                                                            .save = options.save},
                                                           tools.scenes);
    if (!scene) return listScenes(options.scene, tools.scenes);
    engine.hooks.game = [&] {
      debugSwitches.Update();
      scene->frame();
    };
    return runFrames(scene.get());
  }

  // The player's real save file is used only in a run with a window.
  std::optional<engine::TemporaryFolder> fresh;
  if (options.save.empty() && !isPlayed(options)) fresh.emplace();
  LocalAdvertisements advertisements;
  Posters posters(engine, advertisements);
  Application application(engine, {.folder = fresh                  ? fresh->path()
                                             : options.save.empty() ? engine::playerFolder(title)
                                                                    : options.save,
                                   .advertisements = &advertisements,
                                   .analytics = analytics,
                                   .language = language});
  DebugSwitches debugSwitches(options.settings, tools, engine);
  engine.hooks.game = [&, frame = engine.hooks.game] {
    debugSwitches.Update();
    frame();
  };
  return runFrames(nullptr);
}

}  // namespace

int run(const Options& options, const Tools& tools) {
  try {
    return runOrThrow(options, tools);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    if (isPlayed(options)) engine::showErrorBox(title, error.what());  // a player may have no terminal
    return 1;
  }
}

}  // namespace game
