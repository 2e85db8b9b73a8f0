// A paper puppet as data, shared by everyone who wears it: bones, the pictures that hang on them, and animations.
// Lengths are hundredths of a world unit, x to the right, y up, degrees against the clock; the puppet stands on
// (0, 0) and looks to the right.
//
//   {"page": "Rigs/acorn_page",   one picture with all pieces, in the bundle "common". It has not the name of this
//                                 file, since NAME.json beside NAME.png is where a picture has its notes
//    "bones": [{"name": "root"},
//              {"name": "back", "parent": "root", "at": [0, 41], "turn": 0, "scale": [1, 1]}],
//    "slots": [{"name": "head", "bone": "head", "display": "head"}],          in drawing order, back to front
//    "displays": [{"name": "head", "rect": [4, 4, 210, 180],                on the page: left, top, width, height
//                  "pivot": [105, 20], "pixels": 2}],                       the joint in it; pixels a length
//    "animations": [{"name": "idle", "length": 1.6, "loop": true,
//                    "hit": 0.2, "speed": 3.5,     for action tables: seconds until the blow lands; world units a
//                                                  second at which the feet of a walk stand still on the floor
//                    "bones": {"head": {"turn": [[0, 0], [0.8, 3], [1.6, 0]], "x": [], "y": [], "sx": [],
//                                       "sy": []}},
//                    "slots": {"blade": {"alpha": [[0, 1]], "display": [[0, "blade"], [0.2, "blur"]]}}}]}
//
// Keys of an animation are added to the resting pose (scales are multiplied with it). Between keys the value runs
// smoothly; a key may carry how: [time, value, "line"], [time, value, "hold"].
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/core/math.h"
#include "engine/data/document.h"
#include "engine/draw/outline.h"

namespace engine {

class Findings;

// One bit for each bone.
using BoneSet = std::uint64_t;
inline constexpr std::size_t mostBones = 64;
inline constexpr BoneSet allBones = ~BoneSet{0};

struct ArmatureData {
  static constexpr float unit = 0.01f;  // of the world, for each length of the file; here all is in world units

  struct Bone {
    std::string name;
    int parent = -1;  // stands before this one
    Vec2 at{0, 0};
    float turn = 0;  // in radians
    Vec2 scale{1, 1};
  };
  struct Display {
    std::string name;
    Rect place;  // from the joint
    Rect uv;
    Outline outline{};  // of all that is seen
    Outline body{};     // without soft shadows
  };
  struct Slot {
    std::string name;
    int bone = 0;
    int display = -1;  // none: empty
  };

  // Everything that can move is a number in one row: `partsOfBone` for each bone, then the alpha of each slot. 0
  // is the resting pose, also for scales and alphas, so that movements can be added up.
  enum Part { Turn, X, Y, ScaleX, ScaleY, partsOfBone };
  std::size_t rowSize() const { return bones.size() * partsOfBone + slots.size(); }
  std::size_t alphaOf(std::size_t slot) const { return bones.size() * partsOfBone + slot; }

  struct Animation {
    struct Channel {
      std::uint16_t part = 0;  // in the row
      std::uint16_t bone = 0;  // to which it belongs
    };
    struct Switch {
      float time = 0;
      int slot = 0;
      int display = 0;
    };
    std::string name;
    float length = 1;  // seconds
    bool isLoop = false;
    float hit = 0, speed = 0;  // see above

    // The values of all channels at each moment at which one of them bends; in between all run straight. So a pose
    // is one look-up and one walk over two rows that lie side by side. Where one jumps, its moment stands twice.
    std::vector<Channel> channels;
    std::vector<float> moments;
    std::vector<float> values;
    std::vector<Switch> switches;  // by time
  };

  std::shared_ptr<const Bitmap> page;  // none: plain white pieces
  std::vector<Bone> bones;             // never none
  std::vector<Slot> slots;
  std::vector<Display> displays;
  std::vector<Animation> animations;
  int middle = 0;   // the bone "center" that carries the body, else the first one
  float width = 0;  // of the resting pose

  // The place of that name, -1 when there is none. Of several bones the last one counts.
  int bone(std::string_view name) const;
  int slot(std::string_view name) const;
  int display(std::string_view name) const;
  int animation(std::string_view name) const;
  BoneSet withChildren(int bone) const;

  // Always answers a puppet: what could not be understood is left out and stands in `findings`.
  static std::shared_ptr<const ArmatureData> build(Value from, std::shared_ptr<const Bitmap> page,
                                                   Findings& findings);
  // The same with the page that the file names, from its own bundle.
  static std::shared_ptr<const ArmatureData> build(const Document& file, Assets& assets, std::string_view bundle,
                                                   Findings& findings);
};

template <>
struct AssetKind<ArmatureData> {
  static std::shared_ptr<const ArmatureData> load(std::string_view bytes, const AssetSource& from);
};

}  // namespace engine
