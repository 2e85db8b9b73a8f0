// A whole game for a test or benchmark: an Engine with a fixed time step, and a Sandbox in it. It has the real
// services and managers and runs the real frame. Only one may exist at a time.
//
// This header only declares the managers, to keep tests quick to compile: include those that you use.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>

namespace engine {
class Engine;
class Mixer;
}  // namespace engine

namespace game {

class ActorManager;
class AnalyticsSink;
class BattleMisc;
class BuffFactory;
class CameraManager;
class CollidersManager;
class Content;
class EffectManager;
class EventSystem;
class GameConfig;
class GameManager;
class InputManager;
class LanguageManager;
class NavMap;
class PathFindUnitManager;
class Player;
class PlayerAIEventManager;
class ResourcesManager;
class Sandbox;
class SceneHUD;
class SceneUIManager;
class SkillEffectHandlers;
class Timer;
class UIManager;
class UITexts;

struct TestGameDef {
  double step = 1.0 / 60;                                       // the duration of a frame, in seconds
  std::filesystem::path saveFolder{};                           // if empty, a temporary folder is used
  std::function<std::unique_ptr<engine::Mixer>()> makeMixer{};  // if unset, the mixer is silent
  float loadUpTo = 1;                                           // skips the loading steps beyond this progress
  AnalyticsSink* analytics{};                                   // if null, analytics events are dropped
};

class TestGame {
  struct Parts;
  std::unique_ptr<Parts> parts_;

 public:
  // Runs on the game's own content.
  explicit TestGame(const TestGameDef& def = {});
  // Runs on a test's content. Settings and bundles that the test has not written are added, empty.
  explicit TestGame(Content& content, const TestGameDef& def = {});
  ~TestGame();

  void frame();
  void frames(int count);
  void pass(double seconds);  // rounded to whole frames

  // Sets a function that is called in each frame after the input is read, before the fight is updated.
  void afterInput(std::function<void()> call);

  const double step;
  engine::Engine& engine;
  Sandbox& sandbox;
  GameManager& manager;

  // Shortcuts to the members of `sandbox` that tests use most. A new manager needs none.
  EventSystem& events;
  GameConfig& config;
  Timer& timer;
  ResourcesManager& tables;
  LanguageManager& languages;
  InputManager& input;
  UITexts& texts;
  UIManager& ui;
  Player& player;
  CameraManager& camera;
  EffectManager& effects;
  SkillEffectHandlers& skillEffects;
  BuffFactory& buffs;
  NavMap& navMap;
  BattleMisc& misc;
  CollidersManager& colliders;
  ActorManager& actors;
  PlayerAIEventManager& playerTasks;
  PathFindUnitManager& waypoints;
  SceneUIManager& tweens;
  SceneHUD& hud;

 private:
  TestGame(const std::filesystem::path& content, const TestGameDef& def);
};

}  // namespace game
