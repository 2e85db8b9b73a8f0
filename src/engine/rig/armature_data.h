// The shared data of a 2D cut-out armature: bones, the sprites (displays) attached to them, and animations. In the
// file, lengths are hundredths of a world unit, x is right, y is up and angles are counterclockwise degrees. The
// armature stands at (0, 0) and faces right.
//
//   {"page": "Rigs/acorn_page",   the texture with all sprites, in the bundle "common". Its name differs from this
//                                 file's, because NAME.json next to NAME.png holds a bitmap's metadata
//    "bones": [{"name": "root"},
//              {"name": "back", "parent": "root", "at": [0, 41], "turn": 0, "scale": [1, 1]}],
//    "slots": [{"name": "head", "bone": "head", "display": "head"}],          in drawing order, back to front
//    "displays": [{"name": "head", "rect": [4, 4, 210, 180],                on the page: left, top, width, height
//                  "pivot": [105, 20], "pixels": 2}],                       the joint; pixels per unit of length
//    "animations": [{"name": "idle", "length": 1.6, "loop": true,
//                    "hit": 0.2, "speed": 3.5,     for action tables: seconds until the attack hits; the speed in
//                                                  world units per second at which a walk's feet don't slide
//                    "bones": {"head": {"turn": [[0, 0], [0.8, 3], [1.6, 0]], "x": [], "y": [], "sx": [],
//                                       "sy": []}},
//                    "slots": {"blade": {"alpha": [[0, 1]], "display": [[0, "blade"], [0.2, "blur"]]}},
//                    "events": [[0.2, "swing"]]}]}                        moments that code can listen to
//
// Keys are added to the rest pose (scales are multiplied with it). Values are eased between keys, unless a key
// names another interpolation: [time, value, "line"] or [time, value, "hold"].
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/asset_kind.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/draw/outline.h"

namespace engine {

class Assets;
class Document;
class Findings;
struct Bitmap;

// One bit for each bone.
using BoneSet = std::uint64_t;
inline constexpr std::size_t maxBones = 64;
inline constexpr BoneSet allBones = ~BoneSet{0};

struct ArmatureData {
  static constexpr float unit = 0.01f;  // world units per file unit; this struct uses world units

  struct Bone {
    std::string name;
    int parent = -1;  // always precedes this bone
    Vec2 at{0, 0};
    float rotation = 0;  // in radians
    Vec2 scale{1, 1};
  };
  struct Display {
    std::string name;
    Rect rect;  // relative to the joint
    Rect uv;
    Outline outline{};  // of all visible pixels
    Outline body{};     // without soft shadows
  };
  struct Slot {
    std::string name;
    int bone = 0;
    int display = -1;  // -1: empty
  };

  // A pose is one row of numbers: `partsOfBone` for each bone, then the alpha of each slot. 0 is the rest pose,
  // also for scales and alphas, so that animations can be added.
  enum Part { Rotation, X, Y, ScaleX, ScaleY, partsOfBone };
  std::size_t rowSize() const { return bones.size() * partsOfBone + slots.size(); }
  std::size_t alphaOf(std::size_t slot) const { return bones.size() * partsOfBone + slot; }

  struct Animation {
    struct Channel {
      std::uint16_t part = 0;  // index in the row
      std::uint16_t bone = 0;  // the bone that it belongs to
    };
    struct Switch {
      float time = 0;
      int slot = 0;
      int display = 0;
    };
    std::string name;
    float length = 1;  // seconds
    bool isLoop = false;
    float hit = 0;  // see above

    // `values` has one row with all channels for each time at which any channel has a key, and is interpolated
    // linearly. Sampling a pose is thus one search and one pass over two adjacent rows. Where a channel jumps, the
    // time appears twice.
    std::vector<Channel> channels;
    std::vector<float> times;
    std::vector<float> values;
    std::vector<Switch> switches;  // sorted by time
    struct Moment {
      float time = 0;
      std::string name;
    };
    std::vector<Moment> events;  // named moments, which Armature::events() reports
  };

  std::shared_ptr<const Bitmap> page;  // null draws plain white quads
  std::vector<Bone> bones;             // never empty
  std::vector<Slot> slots;
  std::vector<Display> displays;
  std::vector<Animation> animations;
  int middle = 0;   // the bone "center" that carries the body, or else the first bone
  float width = 0;  // in the rest pose

  // These return the index for a name, or -1. If several have the same name, the last one is used.
  int bone(std::string_view name) const;
  int slot(std::string_view name) const;
  int display(std::string_view name) const;
  int animation(std::string_view name) const;
  BoneSet withChildren(int bone) const;

  // Never returns null: invalid entries are left out and reported in `findings`.
  static std::shared_ptr<const ArmatureData> build(Value from, std::shared_ptr<const Bitmap> page,
                                                   Findings& findings);
  // Also loads the page that the file names, from the same bundle.
  static std::shared_ptr<const ArmatureData> build(const Document& file, Assets& assets, std::string_view bundle,
                                                   Findings& findings);
};

template <>
struct AssetKind<ArmatureData> {
  static std::shared_ptr<const ArmatureData> load(std::string_view bytes, const AssetSource& from);
};

}  // namespace engine
