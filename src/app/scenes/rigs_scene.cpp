#include "app/scenes/rigs_scene.h"

#include <span>

#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "presentation/diorama.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec3;
using Names = std::span<const std::string_view>;

// A place on the stage. Whoever has shown all his movements there makes room for the next.
struct Place {
  Vec3 at{0, 0, 0};
  int face = 1;  // 1: to the right, -1: to the left
  Names rigs{};
  float size = 1;
  int prey = -1;                   // the place of whoever is hit by his blows; none: nobody
  std::string_view blow{}, hit{};  // what is seen of them
};

// What is seen in turn, apart from blows.
struct Show {
  std::string_view effect;
  Vec3 at{0, 0, 0};
  Vec3 size{1, 1, 1};
  float yaw = 0;
  float seconds = -1;   // -1: it ends by itself
  float speed = 0;      // forward, of a shot
  bool isLine = false;  // then `size` is the way to its other end
};

constexpr Vec3 hero{-1, 0, -3.8f}, foe{1.75f, 0, -3.65f}, master{0.2f, 0, 1.2f}, left{-3.7f, 0, -0.75f},
    right{4.1f, 0, 4.2f}, nobody{1, 0, -6.2f};

constexpr std::string_view wardens[] = {"acorn", "bulb"}, quick[] = {"canling", "snip", "gnat"},
                           masters[] = {"bellows", "potbelly_elite", "barrow_elite"},
                           strong[] = {"shearbeak", "scuttler", "barrow"},
                           others[] = {"cloche", "potbelly", "canling"};

constexpr Place fight[] = {
    {.at = hero, .rigs = wardens, .prey = 1, .blow = "Fx_slash_trowel", .hit = "Fx_hit_heavy"},
    {.at = foe, .face = -1, .rigs = quick, .prey = 0, .hit = "Fx_hurt"},
    {.at = master, .face = -1, .rigs = masters, .size = 1.12f},
    {.at = left, .rigs = strong},
    {.at = right, .face = -1, .rigs = others},
};

constexpr Show shows[] = {
    {"Fx_warning_arc", left, Vec3(4.2f), 138, 2},
    {"Fx_drop_glint", nobody, Vec3(1), 0, 4},
    {"Fx_enemy_danger", foe + Vec3(0, 2.2f, 0), Vec3(1), 0, 1.2f},
    {"Fx_roll_dust", hero, Vec3(1), 90},
    {"Fx_PcBoss_warning_rect_VFX", master, {2.4f, 1, 5}, 195, 2},
    {"Fx_heal", hero},
    {"Fx_hit_critical", foe},
    {"Fx_death_burst", right},
    {"Fx_warning_circle", foe, Vec3(1.8f), 0, 1.8f},
    {"Fx_step_puff", hero},
    {"Fx_hit_light", foe},
    {"Fx_level_up", hero},
    {"Fx_flyObj_warning_circle_VFX", {-2.4f, 0, -6.3f}, Vec3(1.5f), 0, 1.8f},
    {"Fx_warning_rect", {3.2f, 0, -0.5f}, {1.6f, 1, 3}, 30, 1.8f},
    {"Fx_water_splash", nobody},
    {"Fx_flyObj_warning_rect_VFX", nobody, Vec3(2), 0, 1.8f},
    {"Fx_oil_splash", nobody},
    {"Fx_dizzy", hero + engine::up, Vec3(1), 0, 1.4f},
    {"Fx_water_drop", nobody, Vec3(1), -90, 0.7f, 6},
    {"Fx_oil_drop", nobody, Vec3(1), -90, 0.7f, 6},
    {"Fx_ember", nobody, Vec3(1), -90, 0.7f, 6},
    {"Fx_bouncing_nut", nobody, Vec3(1), -90, 0.7f, 6},
    {"Fx_character_skill_indicator", hero, Vec3(1), 30, 0.7f},
    {.effect = "Fx_character_lighting_linefx_2001", .at = foe + engine::up, .size = left - foe, .isLine = true},
    {.effect = "Fx_character_lighting_linefx_1001", .at = hero + engine::up, .size = right - hero, .isLine = true},
    {"Fx_character_skill_invincible", hero},
};

class Performer {
 public:
  Performer(engine::Scene& scene, const Place& place) : scene_(&scene), place_(&place) {}
  const Place& place() const { return *place_; }

  void frame(float seconds) {
    before_ = time_;
    time_ += seconds;
    if (time_ >= end_) next();
  }
  // In this frame. His weapon is seen a little before it lands.
  bool swings() const { return passes(hit_ - 0.08f); }
  bool lands() const { return passes(hit_); }

  void flinch() {
    constexpr engine::Color hurt{0.95f, 0.34f, 0.18f, 0.46f};
    if (puppet_) puppet_->ChangeColor(hurt, 0.25f);
  }

 private:
  void next() {
    if (!puppet_ || movement_ == puppet_->armature().data().animations.size()) enter();
    const auto& movement = puppet_->armature().data().animations[movement_++];
    puppet_->playAnimation(movement.name);
    constexpr float repeated = 1.6f, rest = 0.15f;
    before_ = time_ = 0;
    end_ = movement.isLoop ? repeated : movement.length + rest;
    hit_ = movement.hit;
  }

  void enter() {
    movement_ = 0;
    if (puppet_ && place_->rigs.size() == 1) return;  // nobody waits for his place
    if (puppet_) puppet_->object().destroy();
    const std::string rig(place_->rigs[rig_++ % place_->rigs.size()]);
    engine::Object& body = scene_->create(rig);
    body.transform.position = place_->at;
    body.transform.setEuler({45 - GameConfig::CameraForLookDValue, 0, 0});
    body.transform.scale = {place_->size * static_cast<float>(place_->face), place_->size, 1};
    puppet_ = &body.add<RigAnimationController>(rig);
  }

  bool passes(float moment) const { return hit_ > 0 && before_ < moment && time_ >= moment; }

  engine::Scene* scene_;
  const Place* place_;
  engine::Ref<RigAnimationController> puppet_;
  std::size_t rig_ = 0, movement_ = 0;
  float before_ = 0, time_ = 0, end_ = 0, hit_ = 0;  // of the movement; `before_`: in the last frame
};

// The glasshouse and whoever stands in it.
class Glasshouse final : public RigsScene {
 public:
  // `pause`: seconds from one of the shows to the next.
  Glasshouse(engine::Engine& engine, std::vector<Place> places, std::vector<Show> effects, float pause)
      : engine_(engine),
        timer_(*engine.clock),
        world_(engine.scene, engine.assets),
        places_(std::move(places)),
        shows_(std::move(effects)),
        pause_(pause) {
    for (const std::string_view bundle : {"ui", "common"}) engine.assets.open(bundle);
    world_.Init();
    world_.environment.LoadEnvironment(RoomStyleSO::load(engine.assets, "Glasshouse"));
    if (const auto hall = engine.templates.find("common", "Rooms/Glasshouse/Hall")) hall->copy(engine.scene);
    engine.hooks.present = [this] { world_.present(engine_.canvas.screen()); };
    engine.hooks.world = [this](engine::DrawList& picture) { world_.draw(picture); };

    engine::Object& lit = engine.scene.create("between hero and foe");
    lit.transform.position = hero + (foe - hero) * 0.2f;
    world_.lights.SetFollowLightOn(&lit);
    for (const Place& place : places_) performers_.emplace_back(engine.scene, place);
  }
  ~Glasshouse() override { engine_.hooks = {}; }

  void frame() override {
    timer_.Update();
    world_.Update();
    const float seconds = timer_.DeltaTime();
    for (Performer& performer : performers_) {
      performer.frame(seconds);
      strike(performer);
    }
    fly(seconds);
    untilShow_ -= seconds;
    for (; untilShow_ <= 0; untilShow_ += pause_) {
      line_ = world_.lines.RemoveEffect(line_);
      play(shows_[next_++ % shows_.size()]);
    }
  }

  std::size_t liveParticles() const override { return world_.effects.liveParticles(); }

 private:
  void strike(const Performer& performer) {
    const Place& place = performer.place();
    if (place.prey < 0) return;
    const auto prey = static_cast<std::size_t>(place.prey);
    const float side = place.face > 0 ? 0 : 180;  // hits fly to the right, blades forward
    if (performer.swings() && !place.blow.empty()) play({place.blow, place.at, Vec3(1), side + 90});
    if (!performer.lands()) return;
    play({place.hit, places_[prey].at, Vec3(1), side});
    performers_[prey].flinch();
  }

  void play(const Show& show) {
    if (show.isLine) {
      line_ = world_.lines.PlayEffect(show.effect);
      world_.lines.SetSourcePos(line_, show.at);
      return world_.lines.SetTargetPos(line_, show.at + show.size);
    }
    const engine::Quat turn = engine::rotationFromEuler({0, show.yaw, 0});
    const int id = world_.effects.playEffect(
        show.effect, {.pos = show.at, .scale = show.size, .rotation = turn, .lifeTimeS = show.seconds});
    if (show.speed > 0) shot_ = {id, show.at, turn * engine::forward * show.speed};
  }

  void fly(float seconds) {
    shot_.at += shot_.velocity * seconds;
    if (EffectNode* node = world_.effects.GetEffectNode(shot_.id)) node->setPos(shot_.at);
  }

  struct Shot {
    int id = -1;
    Vec3 at{0, 0, 0}, velocity{0, 0, 0};
  };

  engine::Engine& engine_;
  EventSystem events_;
  Timer timer_;
  Diorama world_;
  std::vector<Place> places_;
  std::vector<Show> shows_;
  std::vector<Performer> performers_;
  Shot shot_;
  int line_ = -1;  // stays until the next show
  float pause_;
  float untilShow_ = 0;
  std::size_t next_ = 0;
};

}  // namespace

std::unique_ptr<RigsScene> openRigsScene(engine::Engine& engine) {
  return std::make_unique<Glasshouse>(engine, std::vector(std::begin(fight), std::end(fight)),
                                      std::vector(std::begin(shows), std::end(shows)), 0.7f);
}

std::unique_ptr<RigsScene> openCrowdScene(engine::Engine& engine) {
  static constexpr std::string_view everybody[] = {"acorn",  "canling",  "snip",           "shearbeak",
                                                   "gnat",   "potbelly", "bulb",           "barrow",
                                                   "cloche", "scuttler", "potbelly_elite", "barrow_elite"};
  constexpr std::string_view hits[] = {"Fx_hit_light", "Fx_hurt", "Fx_death_burst", "Fx_hit_heavy",
                                       "Fx_roll_dust"};
  constexpr std::size_t across = 5, count = 25;
  std::vector<Place> places;
  std::vector<Show> all;
  for (std::size_t i = 0; i < count; ++i) {
    const Vec3 at((static_cast<float>(i % across) - 2) * 2.1f, 0, 5.5f - static_cast<float>(i / across) * 3);
    places.push_back(
        {.at = at, .face = i % 2 ? 1 : -1, .rigs = Names(everybody).subspan(i % std::size(everybody), 1)});
    all.push_back({hits[i * 2 % std::size(hits)], at});
  }
  return std::make_unique<Glasshouse>(engine, std::move(places), std::move(all), 0.03f);
}

}  // namespace game
