/*
 * Fills the glasshouse with rigs that act on fixed spots, and plays a list of effects in rotation
 * beside them. Each Performer runs one spot: it steps through the animations of a rig, swaps the
 * rig when they are over, and reports the frames in which an attack swings and lands. Glasshouse
 * advances the performers, turns those reports into effects and a flinch of the target, moves the
 * current projectile, and starts the next listed effect when its pause is over. The two functions
 * at the end differ only in the spots, effects and pause that they hand over.
 */
#include "app/scenes/rigs_scene.h"

#include <span>

#include "app/sandbox.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/timer.h"
#include "presentation/diorama.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "world/data/room_style.h"

namespace game {
namespace {

using engine::Vec3;
using Names = std::span<const std::string_view>;

// A spot in the room. When a rig has played all its animations there, the next one replaces it.
struct Spot {
  Vec3 at{0, 0, 0};
  int face = 1;  // 1: to the right, -1: to the left
  // Only a view, so the names must outlive the spot; they lie in static arrays.
  Names rigs{};
  float size = 1;
  int target = -1;                  // the index of the spot that its attacks hit; -1 for none
  std::string_view swing{}, hit{};  // the effects of an attack and of its hit
};

// An effect that is shown in rotation, independently of the attacks.
struct ShownEffect {
  std::string_view effect;
  Vec3 at{0, 0, 0};
  Vec3 size{1, 1, 1};
  float yaw = 0;
  float seconds = -1;   // -1 if it ends by itself
  float speed = 0;      // the forward speed of a projectile
  bool isLine = false;  // if set, `size` is the offset of its other end
};

// The places are shared by the spots and the effects, so moving one here keeps both together.
constexpr Vec3 hero{-1, 0, -3.8f}, enemy{1.75f, 0, -3.65f}, boss{0.2f, 0, 1.2f}, left{-3.7f, 0, -0.75f},
    right{3.6f, 0, 4.2f}, emptySpot{1, 0, -6.2f}, farLeft{-2.8f, 0, 7}, farRight{1.4f, 0, 8};

constexpr std::string_view heroes[] = {"acorn", "bulb"}, quick[] = {"canling", "snip", "gnat"},
                           bosses[] = {"bellows", "potbelly_elite", "barrow_elite"},
                           laterBosses[] = {"stoker", "longshears", "mother_cloche", "winder"},
                           strong[] = {"shearbeak",  "scuttler",        "barrow",
                                       "snip_elite", "shearbeak_elite", "scuttler_elite"},
                           others[] = {"cloche",     "potbelly",     "canling", "canling_elite",
                                       "gnat_elite", "puddlehopper", "alarm"};

// The order matters, because `target` is an index into this list: spots 0 and 1 hit each other. A
// new spot put before them would redirect their attacks.
constexpr Spot fight[] = {
    {.at = hero, .rigs = heroes, .target = 1, .swing = "Fx_slash_trowel", .hit = "Fx_hit_heavy"},
    {.at = enemy, .face = -1, .rigs = quick, .target = 0, .hit = "Fx_hurt"},
    {.at = boss, .face = -1, .rigs = bosses, .size = 1.12f},
    {.at = left, .rigs = strong},
    {.at = right, .face = -1, .rigs = others},
    {.at = farLeft, .rigs = Names(laterBosses).first(2)},
    {.at = farRight, .face = -1, .rigs = Names(laterBosses).last(2)},
};

// Played from top to bottom, then again from the start. The positional values are effect, place,
// size, yaw, seconds and speed; "Fx_charge_dust" flies for 0.7 s at speed 6, so it covers about
// 4.2 units. No projectile here lasts longer than the pause of 0.7 s that openRigsScene() sets,
// since only one can be in flight at a time.
constexpr ShownEffect shownEffects[] = {
    {"Fx_warning_arc", left, Vec3(4.2f), 138, 2},
    {"Fx_drop_glint", emptySpot, Vec3(1), 0, 4},
    {"Fx_enemy_danger", enemy + Vec3(0, 3, 0), Vec3(1), 0, 1.2f},
    {"Fx_roll_dust", hero, Vec3(1), 90},
    {"Fx_PcBoss_warning_rect_VFX", boss, {2.4f, 1, 5}, 195, 2},
    {"Fx_heal", hero},
    {"Fx_hit_critical", enemy},
    {"Fx_death_burst", right},
    {"Fx_warning_blow", enemy, {1.3f, 1, 1.5f}, -90, 0.8f},
    {"Fx_warning_circle", enemy, Vec3(1.8f), 0, 1.8f},
    {"Fx_step_puff", hero, Vec3(1), 0, 0.8f},
    {"Fx_arrival", right},
    {"Fx_slash_round", hero, Vec3(1), 90},
    {"Fx_warning_lunge", enemy, {0.8f, 1, 1.6f}, -90, 0.7f},
    {"Fx_shield_bash", hero, Vec3(1), 90},
    {"Fx_warning_landing", enemy, Vec3(1), -135},
    {"Fx_hit_light", enemy},
    {"Fx_level_up", hero},
    {"Fx_flyObj_warning_circle_VFX", {-2.4f, 0, -6.3f}, Vec3(1.5f), 0, 1.8f},
    {"Fx_warning_rect", {3.2f, 0, -0.5f}, {1.6f, 1, 3}, 30, 1.8f},
    {"Fx_warning_stab", left, Vec3(3.2f), 120, 0.8f},
    {"Fx_stab", left, Vec3(1), 120},
    {"Fx_warning_landing_elite", left, Vec3(1), 120},
    {"Fx_warning_lane", emptySpot, {2, 1, 8}, 90, 1.15f},
    {"Fx_charge_dust", boss, Vec3(1), -90, 0.7f, 6},
    {"Fx_warning_stomp", boss, Vec3(3.1f), 0, 1.1f},
    {"Fx_bellows_stomp", boss},
    {"Fx_warning_horn", boss, Vec3(6), -120, 1},
    {"Fx_bellows_horn", boss, Vec3(1), -120},
    {"Fx_bellows_cinder", emptySpot, Vec3(1), -90, 0.7f, 4.2f},
    {"Fx_bellows_cinder_out", emptySpot},
    {"Fx_bellows_roar", boss},
    {"Fx_bellows_crash", boss, Vec3(1), -90},
    {"Fx_bellows_break", boss, Vec3(1), 0, 2},
    {"Fx_death_boss", boss},
    {"Fx_warning_stoker_shovel", farLeft, Vec3(1.7f), 0, 1},
    {"Fx_warning_stoker_rise", farLeft, Vec3(2.3f), 0, 1},
    {"Fx_warning_stoker_steam", boss, Vec3(1), 180, 1.05f},
    {"Fx_stoker_shovel", farLeft, Vec3(1), 90},
    {"Fx_stoker_embers", left, Vec3(1.7f), 0, 1.5f},
    {"Fx_stoker_coal_embers", left, Vec3(1), 0, 1.5f},
    {"Fx_stoker_blow", farLeft, Vec3(1), 120},
    {"Fx_stoker_steam", emptySpot, Vec3(1), -90, 0.7f, 4.6f},
    {"Fx_stoker_dig", farLeft},
    {"Fx_stoker_mound", emptySpot, Vec3(1), -90, 0.7f, 4},
    {"Fx_stoker_rise", farLeft},
    {"Fx_stoker_cough", farLeft},
    {"Fx_stoker_coal", emptySpot, Vec3(1), -90, 0.7f, 4},
    {"Fx_stoker_coal_lands", emptySpot},
    {"Fx_stoker_roar", farLeft},
    {"Fx_stoker_hot", farLeft, Vec3(1), 0, 1.5f},
    {"Fx_stoker_break", farLeft, Vec3(1), 0, 1.5f},
    {"Fx_warning_longshears_stab", farLeft, Vec3(4.6f), 150, 1},
    {"Fx_warning_longshears_cut", farLeft, Vec3(4.6f), 150, 0.85f},
    {"Fx_warning_longshears_stream", boss, Vec3(1), 180, 1},
    {"Fx_warning_longshears_rows", boss, Vec3(1), 180, 1},
    {"Fx_longshears_stab", farLeft, Vec3(1), 150},
    {"Fx_longshears_cut", farLeft, Vec3(1), 150},
    {"Fx_longshears_leaf", emptySpot, Vec3(1), -90, 0.7f, 7},
    {"Fx_longshears_rows", boss, Vec3(1), 180},
    {"Fx_longshears_roar", farLeft},
    {"Fx_longshears_wind", farLeft, Vec3(1), 0, 1.5f},
    {"Fx_warning_mother_toll", farRight, Vec3(2.9f), 0, 1.05f},
    {"Fx_mother_toll", farRight},
    {"Fx_mother_dew", farRight},
    {"Fx_mother_drop", emptySpot, Vec3(1), -90, 0.7f, 4},
    {"Fx_mother_splash", emptySpot},
    {"Fx_mother_bubble", emptySpot, Vec3(1), -90, 0.7f, 3.3f},
    {"Fx_mother_pop", emptySpot},
    {"Fx_mother_puddle", left, Vec3(1), 0, 1.5f},
    {"Fx_mother_dries", left},
    {"Fx_mother_glow", farRight},
    {"Fx_mother_roar", farRight},
    {"Fx_mother_rain", farRight, Vec3(1), 0, 1.5f},
    {"Fx_mother_break", farRight, Vec3(1), 0, 1.5f},
    {"Fx_warning_winder_down", farRight, Vec3(3.1f), -150, 0.85f},
    {"Fx_warning_winder_up", farRight, Vec3(3.1f), -150, 0.8f},
    {"Fx_warning_winder_whirl", farRight, Vec3(3), 0, 0.85f},
    {"Fx_warning_winder_lane", boss, {1.7f, 1, 7.6f}, 90, 0.9f},
    {"Fx_warning_winder_spin", farRight, Vec3(3.2f), 0, 1.05f},
    {"Fx_warning_winder_rows", boss, Vec3(1), 180, 1.05f},
    {"Fx_warning_winder_hands", boss, Vec3(1), 180, 1.05f},
    {"Fx_winder_down", farRight, Vec3(1), -150},
    {"Fx_winder_up", farRight, Vec3(1), -150},
    {"Fx_winder_whirl", farRight},
    {"Fx_winder_spin", farRight},
    {"Fx_winder_cog", emptySpot, Vec3(1), -90, 0.7f, 4.8f},
    {"Fx_winder_falling_cog", emptySpot, Vec3(1), -90, 0.7f, 4.8f},
    {"Fx_winder_cog_lands", emptySpot},
    {"Fx_winder_strike", farRight},
    {"Fx_winder_call", farRight},
    {"Fx_winder_roar", farRight},
    {"Fx_winder_wound", farRight, Vec3(1), 0, 1.5f},
    {"Fx_winder_slack", farRight, Vec3(1), 0, 1.5f},
    {"Fx_winder_break", farRight, Vec3(1), 0, 1.5f},
    {"Fx_water_splash", emptySpot},
    {"Fx_flyObj_warning_rect_VFX", emptySpot, Vec3(2), 0, 1.8f},
    {"Fx_oil_splash", emptySpot},
    {"Fx_dizzy", hero + engine::up, Vec3(1), 0, 1.4f},
    {"Fx_water_drop", emptySpot, Vec3(1), -90, 0.7f, 6},
    {"Fx_oil_drop", emptySpot, Vec3(1), -90, 0.7f, 6},
    {"Fx_ember", emptySpot, Vec3(1), -90, 0.7f, 6},
    {"Fx_oil_slick", emptySpot},
    {"Fx_warning_fan", left, Vec3(1.2f), 120, 0.9f},
    {"Fx_coal", emptySpot, Vec3(1), -90, 0.7f, 6},
    {"Fx_coal_crash", emptySpot},
    {"Fx_coal_glow", emptySpot, Vec3(1), 0, 3},
    {"Fx_coal_out", emptySpot},
    {"Fx_singed", hero},
    {"Fx_cloche_light", right, Vec3(1), 0, 1.6f},
    {"Fx_cloche_cure", enemy},
    {"Fx_crown_lost", right},
    {"Fx_bouncing_nut", emptySpot, Vec3(1), -90, 0.7f, 6},
    {"Fx_blade_wave", emptySpot, Vec3(1), -90, 0.5f, 9},
    {"Fx_storm_wave", emptySpot, Vec3(1), -90, 0.5f, 9},
    {"Fx_monster_wave", emptySpot, Vec3(0.6f), -90, 0.7f, 6},
    {"Fx_character_skill_indicator", hero, Vec3(1), 30, 0.7f},
    {.effect = "Fx_character_lighting_linefx_2001",
     .at = enemy + engine::up,
     .size = left - enemy,
     .isLine = true},
    {.effect = "Fx_character_lighting_linefx_1001", .at = hero + engine::up, .size = right - hero, .isLine = true},
    {"Fx_character_skill_invincible", hero},
};

// Plays the rigs of one spot in turn. It keeps a pointer to the spot, which must therefore stay
// where it is. After frame(), swings() and lands() tell what happened within that frame, so they
// have to be asked before the next one.
class Performer {
 public:
  Performer(engine::Scene& scene, const Spot& spot) : scene_(&scene), spot_(&spot) {}
  const Spot& spot() const { return *spot_; }

  void frame(float seconds) {
    // Together with the new time this gives the span of the frame, which passes() tests.
    before_ = time_;
    time_ += seconds;
    // `end_` starts at 0, so the first frame already brings in a rig and its first animation.
    if (time_ >= end_) next();
  }
  // Both are true for one frame. The swing effect starts shortly before the hit.
  bool swings() const { return passes(hit_ - 0.08f); }
  bool lands() const { return passes(hit_); }

  void flinch() {
    constexpr engine::Color hurt{0.95f, 0.34f, 0.18f, 0.46f};
    // There is no controller before the first rig has entered.
    if (controller_) controller_->ChangeColor(hurt, 0.25f);
  }

 private:
  // Starts the next animation, after bringing in a rig if there is none yet or the present one has
  // shown them all.
  void next() {
    if (!controller_ || animation_ == controller_->armature().data().animations.size()) enter();
    // Read without a check after enter() has set the index to 0, so each rig needs at least one
    // animation.
    const auto& animation = controller_->armature().data().animations[animation_++];
    controller_->playAnimation(animation.name);
    constexpr float repeated = 1.6f, rest = 0.15f;
    // What the last frame ran over is dropped. With both times at 0 no hit is reported in the
    // frame that starts an animation.
    before_ = time_ = 0;
    // An animation of 0.8 s that does not loop ends after 0.95 s; a loop is cut or repeated to
    // fill 1.6 s.
    end_ = animation.isLoop ? repeated : animation.length + rest;
    hit_ = animation.hit;
  }

  // Begins a new round of animations, usually with the next rig of the spot. The names wrap
  // around: three of them come as 0, 1, 2, 0.
  void enter() {
    // Must come before the early return, because a rig that stays also has to start over at its
    // first animation.
    animation_ = 0;
    if (controller_ && spot_->rigs.size() == 1) return;  // No other rig uses this spot.
    // The old body goes first, so that two rigs never share the spot.
    if (controller_) controller_->object().destroy();
    const std::string rig(spot_->rigs[rig_++ % spot_->rigs.size()]);
    engine::Object& body = scene_->create(rig);
    body.transform.position = spot_->at;
    body.transform.setEuler({55 - GameConfig::CameraForLookDValue, 0, 0});
    // The sign of the width mirrors the rig: size 1.12 and face -1 give a scale of -1.12 by 1.12.
    body.transform.scale = {spot_->size * static_cast<float>(spot_->face), spot_->size, 1};
    controller_ = &body.add<RigAnimationController>(rig);
  }

  // True only in the frame that reaches `time`. For a hit at 0.5 s, a frame from 0.49 to 0.51
  // reports it, and the next one, from 0.51, does not. The clock runs on while an animation loops,
  // so a loop hits once at most. A hit of 0 or less means that the animation has none.
  bool passes(float time) const { return hit_ > 0 && before_ < time && time_ >= time; }

  engine::Scene* scene_;
  const Spot* spot_;
  engine::Ref<RigAnimationController> controller_;
  std::size_t rig_ = 0, animation_ = 0;
  float before_ = 0, time_ = 0, end_ = 0,
        hit_ = 0;  // within the animation; `before_` is the time of the last frame
};

// The glasshouse room with its rigs and effects.
class Glasshouse final : public RigsScene {
 public:
  // `pause` is the time between two effects, in seconds.
  Glasshouse(engine::Engine& engine, std::vector<Spot> spots, std::vector<ShownEffect> effects, float pause)
      : game_(engine), spots_(std::move(spots)), effects_(std::move(effects)), pause_(pause) {
    world_.environment.LoadEnvironment(RoomStyleSO::load(engine.assets, "Glasshouse"));
    if (const auto hall = engine.templates.find("common", "Rooms/Glasshouse/Hall")) hall->copy(engine.scene);

    // The light follows an empty object a fifth of the way from the hero to the enemy, at about
    // (-0.45, 0, -3.77).
    engine::Object& lit = engine.scene.create("between hero and enemy");
    lit.transform.position = hero + (enemy - hero) * 0.2f;
    world_.lights.SetFollowLightOn(&lit);
    // Each performer points into `spots_`, which must not grow or shrink from here on. Both lists
    // have the same order, so a target's index fits either.
    for (const Spot& spot : spots_) performers_.emplace_back(engine.scene, spot);
  }

  void frame() override {
    game_.frame();
    const float seconds = Timer::Instance().DeltaTime();
    for (Performer& performer : performers_) {
      performer.frame(seconds);
      // Comes right after the performer's own step, since swings and hits are only reported for
      // the current frame.
      playAttackEffects(performer);
    }
    // Before the new effects, so a projectile is first seen at its starting place and moves from
    // the next frame on.
    fly(seconds);
    untilEffect_ -= seconds;
    // Catches up after a long frame, so the rate does not depend on the frame rate. With a pause
    // of 0.03 s, 0.01 s left and a frame of 0.05 s, the count goes from -0.04 to -0.01 to 0.02,
    // and two effects start. The pause must be above 0, or this would never end.
    for (; untilEffect_ <= 0; untilEffect_ += pause_) {
      line_ = world_.lines.RemoveEffect(line_);
      play(effects_[next_++ % effects_.size()]);
    }
  }

  std::size_t liveParticles() const override { return world_.effects.liveParticles(); }

 private:
  void playAttackEffects(const Performer& performer) {
    const Spot& spot = performer.spot();
    // Spots without a target play their attacks without any effects.
    if (spot.target < 0) return;
    const auto target = static_cast<std::size_t>(spot.target);
    // A rig that looks left therefore hits with a yaw of 180 and swings with 270.
    const float side = spot.face > 0 ? 0 : 180;  // Hit effects point right, swing effects forward.
    if (performer.swings() && !spot.swing.empty()) play({spot.swing, spot.at, Vec3(1), side + 90});
    // The hit is shown at the target's place, while the swing above stays with the attacker.
    if (!performer.lands()) return;
    play({spot.hit, spots_[target].at, Vec3(1), side});
    performers_[target].flinch();
  }

  // Starts an effect as one of three kinds: a line between two points, one that stays in place, or
  // a projectile that fly() moves afterwards.
  void play(const ShownEffect& shown) {
    if (shown.isLine) {
      // Attacks never ask for a line, so this comes only from frame(), which has just removed the
      // one before.
      line_ = world_.lines.PlayEffect(shown.effect);
      world_.lines.SetSourcePos(line_, shown.at);
      // The offset starts at the raised source, so a line from above the enemy with `left - enemy`
      // ends just as high above `left`.
      return world_.lines.SetTargetPos(line_, shown.at + shown.size);
    }
    const engine::Quat rotation = engine::rotationFromEuler({0, shown.yaw, 0});
    const int id = world_.effects.playEffect(
        shown.effect, {.pos = shown.at, .scale = shown.size, .rotation = rotation, .lifeTimeS = shown.seconds});
    // Replaces the projectile that was tracked before, which would then stop moving. Attack
    // effects have no speed and leave it alone.
    if (shown.speed > 0) shot_ = {id, shown.at, rotation * engine::forward * shown.speed};
  }

  // Moves the tracked projectile by hand. Its place is still counted on when the effect is over,
  // but then there is no node to set.
  void fly(float seconds) {
    shot_.at += shot_.velocity * seconds;
    if (EffectNode* node = world_.effects.GetEffectNode(shot_.id)) node->setPos(shot_.at);
  }

  struct Shot {
    int id = -1;
    Vec3 at{0, 0, 0}, velocity{0, 0, 0};
  };

  Sandbox game_;
  // Refers into `game_`, so it has to be declared after it.
  Diorama& world_ = game_.world;
  std::vector<Spot> spots_;
  std::vector<ShownEffect> effects_;
  std::vector<Performer> performers_;
  Shot shot_;
  int line_ = -1;  // stays until the next effect
  float pause_;
  float untilEffect_ = 0;
  std::size_t next_ = 0;
};

}  // namespace

std::unique_ptr<RigsScene> openRigsScene(engine::Engine& engine) {
  // The scene keeps copies of the constant tables, because openCrowdScene() passes lists that it
  // builds itself.
  return std::make_unique<Glasshouse>(engine, std::vector(std::begin(fight), std::end(fight)),
                                      std::vector(std::begin(shownEffects), std::end(shownEffects)), 0.7f);
}

// Sets up 25 spots in a grid of five by five. None has a target, so the effects come only from the
// rotation.
std::unique_ptr<RigsScene> openCrowdScene(engine::Engine& engine) {
  // Static, because the spots keep views of these names after the function has returned.
  static constexpr std::string_view allRigs[] = {"acorn",  "canling",  "snip",           "shearbeak",
                                                 "gnat",   "potbelly", "bulb",           "barrow",
                                                 "cloche", "scuttler", "potbelly_elite", "barrow_elite"};
  constexpr std::string_view hits[] = {"Fx_hit_light", "Fx_hurt", "Fx_death_burst", "Fx_hit_heavy",
                                       "Fx_roll_dust"};
  constexpr std::size_t across = 5, count = 25;
  std::vector<Spot> spots;
  std::vector<ShownEffect> all;
  for (std::size_t i = 0; i < count; ++i) {
    const std::size_t column = i % across, row = i / across;
    // The grid is centred on x = 0, with rows 3 apart: number 7 is in column 2 of row 1, at x = 0
    // and z = 2.5. The last row lies at z = -6.5.
    const Vec3 at((static_cast<float>(column) - 2) * 2.1f, 0, 5.5f - static_cast<float>(row) * 3);
    // A view of a single name, so the rig is never replaced. Number 12 starts again with the first
    // of the twelve names.
    spots.push_back({.at = at, .face = i % 2 ? 1 : -1, .rigs = Names(allRigs).subspan(i % std::size(allRigs), 1)});
    // Steps of two through five effects give 0, 2, 4, 1, 3, so neighbours in a row differ and
    // every effect appears once in it.
    all.push_back({hits[i * 2 % std::size(hits)], at});
  }
  // All 25 effects take 0.75 s, then the round begins again.
  return std::make_unique<Glasshouse>(engine, std::move(spots), std::move(all), 0.03f);
}

}  // namespace game
