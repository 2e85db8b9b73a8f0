// An effect as content says it: a file of SO/EffectSOs, known by its name. It has parts of its own and may have
// children: further parts with a name, which the game switches on and off one by one ("loop", "end"). Plain data,
// never changed after loading; the EffectManager plays it.
//
//   {"pos": [0, 0.8, 0], "lifeTimeS": 0.6,
//    "particles": [{"picture": "Effects/spark", "glows": true, "burst": 12, "speed": [3, 6], "life": [0.2, 0.4]}],
//    "children": [{"name": "smoke", "whenStopped": "Fades", "particles": [...]}]}
#pragma once

#include <string_view>
#include <vector>

#include "engine/particles/floor_area.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/sweep.h"
#include "engine/particles/trail.h"

namespace game {

// What becomes of a part when the effect is told to stop: it goes on; it emits nothing more, and the effect waits
// for its last particle; or it is hidden at once.
enum class WhenStopped : std::uint8_t { Stays, Fades, Hides };

struct EffectPart {
  static const engine::Fields& fields();
  std::string name;
  bool active = true;

  // Relative to what it is under; a caller may say otherwise for the whole effect.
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

  float lifeTimeS = -1;  // seconds of game time; -1: until all its particles and sweeps are over
  std::vector<EffectPart> children;
};

}  // namespace game

template <>
struct engine::EnumNames<game::WhenStopped> {
  static constexpr std::string_view names[] = {"Stays", "Fades", "Hides"};
};
