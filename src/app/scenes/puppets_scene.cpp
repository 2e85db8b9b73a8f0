/*
 * Puts a fixed cast of puppets into the glasshouse and lets each go through its animations
 * endlessly. The scene builds the room, hooks the world into the engine's drawing, and then
 * creates one Player per role. In each frame the timer and the world are updated first, then every
 * player counts down the time left for its movement and starts the next one when that runs out.
 */
#include "app/scenes/puppets_scene.h"

#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "presentation/diorama.h"
#include "presentation/rig_animation_controller.h"
#include "presentation/types.h"

namespace game {
namespace {

using engine::Vec3;

struct Role {
  const char* rig;
  float x, z;
  int face;  // 1: looks to the right, -1: to the left
};

constexpr Role cast[] = {
    {"bellows", 0.2f, 1.2f, -1},     {"acorn", -1, -3.8f, 1},     {"canling", 1.75f, -3.65f, -1},
    {"shearbeak", -3.7f, -0.75f, 1}, {"canling", 4.1f, 4.2f, -1},
};

// One puppet on the stage. Each movement follows when the one before is over; what repeats is seen for a while.
class Player {
 public:
  // `first` is the index of the animation to begin with. The scene owns the body; the player only
  // keeps a pointer to its controller.
  Player(engine::Scene& scene, const Role& role, std::size_t first) : next_(first) {
    engine::Object& body = scene.create(role.rig);
    body.transform.position = {role.x, 0, role.z};
    body.transform.setEuler({45 - GameConfig::CameraForLookDValue, 0, 0});
    // A scale of -1 mirrors the puppet, so one rig serves both directions.
    body.transform.scale.x = static_cast<float>(role.face);
    puppet_ = &body.add<RigAnimationController>(role.rig);
  }

  void frame(float seconds) {
    left_ -= seconds;
    // `left_` starts at 0, so the first movement begins in the first frame.
    if (left_ > 0) return;
    const auto& movements = puppet_->armature().data().animations;
    // The index grows without end and wraps here, so a rig needs at least one animation.
    const auto& movement = movements[next_++ % movements.size()];
    puppet_->playAnimation(movement.name);
    constexpr float repeats = 2;
    // A loop of 0.5 s is shown for 2 s, one of 3 s for 3 s; a single movement of 0.6 s gets 0.85
    // s, which leaves a short rest.
    left_ = movement.isLoop ? std::max(repeats, movement.length) : movement.length + 0.25f;
  }

 private:
  RigAnimationController* puppet_;
  std::size_t next_;
  float left_ = 0;
};

class PuppetsScene final : public TestScene {
 public:
  explicit PuppetsScene(engine::Engine& engine)
      : engine_(engine), timer_(*engine.clock), world_(engine.scene, engine.assets) {
    addPresentationTypes(engine.types);
    for (const std::string_view bundle : {"ui", "common"}) engine.assets.open(bundle);
    world_.Init();
    world_.environment.LoadEnvironment(RoomStyleSO::load(engine.assets, "Glasshouse"));
    if (const auto hall = engine.templates.find("common", "Rooms/Glasshouse/Hall")) hall->copy(engine.scene);
    engine.hooks.present = [this] { world_.present(engine_.canvas.screen()); };
    engine.hooks.world = [this](engine::DrawList& picture) { world_.draw(picture); };
    // An object without a body, which only gives the light a place to follow near the acorn.
    engine::Object& hero = engine.scene.create("hero");
    hero.transform.position = {-0.5f, 0, -3.8f};
    world_.lights.SetFollowLightOn(&hero);
    // The players begin at 0, 3, 6, 9 and 12, so that the two canlings, at 6 and 12, need not move
    // in step.
    for (const Role& role : cast) players_.emplace_back(engine.scene, role, players_.size() * 3);
  }
  // The hooks capture `this`, so they must go before the members that they use are destroyed.
  ~PuppetsScene() override { engine_.hooks = {}; }

  void frame() override {
    timer_.Update();
    world_.Update();
    for (Player& player : players_) player.frame(timer_.DeltaTime());
  }

 private:
  engine::Engine& engine_;
  EventSystem events_;
  Timer timer_;
  Diorama world_;
  std::vector<Player> players_;
};

}  // namespace

std::unique_ptr<TestScene> openPuppetsScene(engine::Engine& engine) {
  return std::make_unique<PuppetsScene>(engine);
}

std::unique_ptr<TestScene> openCrowdScene(engine::Engine& engine) {
  return std::make_unique<PuppetsScene>(engine);
}

}  // namespace game
