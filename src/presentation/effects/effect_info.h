// The definition of an effect: a file in SO/EffectSOs, identified by its name. Besides its own particles, trails
// and so on, it may have children: named parts that the game activates individually ("loop", "end"). It is plain
// data and immutable after loading; EffectManager plays it.
//
//   {"pos": [0, 0.8, 0], "lifeTimeS": 0.6,
//    "particles": [{"sprite": "Effects/spark", "glows": true, "burst": 12, "speed": [3, 6], "life": [0.2, 0.4]}],
//    "children": [{"name": "smoke", "whenStopped": "Fades", "particles": [...]}]}
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/particles/floor_area.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/sweep.h"
#include "engine/particles/trail.h"

namespace game {

// What a part does when the effect is stopped. Stays: it keeps running. Fades: it stops emitting, and the effect
// waits for its last particle. Hides: it is hidden immediately.
enum class WhenStopped : std::uint8_t { Stays, Fades, Hides };

struct EffectPart {
  static const engine::Fields& fields();
  std::string name;
  bool active = true;

  // Relative to the parent. A caller may override these for the effect's root.
  engine::Vec3 pos{0, 0, 0};
  engine::Vec3 scale{1, 1, 1};
  engine::Quat rotation = engine::identityRotation;

  WhenStopped whenStopped = WhenStopped::Stays;
  std::vector<engine::ParticleDef> particles;
  std::vector<engine::TrailDef> trails;
  std::vector<engine::SweepDef> sweeps;
  std::vector<engine::FloorAreaDef> areas;
};

struct EffectInfo : EffectPart {
  static constexpr std::string_view folder = "SO/EffectSOs";
  static const engine::Fields& fields();

  float lifeTimeS = -1;   // seconds of game time; -1: until all its particles and sweeps have finished
  std::string sound;      // the name of a ResAudio row, played when the effect starts; may be empty
  bool thinsOut = false;  // the more copies of it there are, the fainter is each
  std::vector<EffectPart> children;
};

}  // namespace game

template <>
struct engine::EnumNames<game::WhenStopped> {
  static constexpr std::string_view names[] = {"Stays", "Fades", "Hides"};
};
