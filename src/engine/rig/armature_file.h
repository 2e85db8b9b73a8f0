// The raw contents of an armature file (see armature_data.h). Used only by armature_data.cpp, which resolves the
// names and bakes the keys.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"

namespace engine {

// Holds the values as written, in file units and degrees, with names still unresolved. The initial
// values here are the defaults of optional fields.
struct ArmatureFile {
  struct Bone {
    std::string name, parent;
    Vec2 at{0, 0};
    float turn = 0;
    Vec2 scale{1, 1};
    static const Fields& fields();
  };
  struct Slot {
    std::string name, bone, display;
    static const Fields& fields();
  };
  struct Display {
    std::string name;
    // Left, top, width and height in x, y, z and w, in pixels of the page.
    Vec4 rect{0, 0, 0, 0};
    // In pixels from the rectangle's upper left corner, with y pointing down.
    Vec2 pivot{0, 0};
    // A higher number makes the sprite smaller: at 2, 210 pixels span 105 file units.
    float pixels = 1;
    static const Fields& fields();
  };

  // The order must match the names in armature_file.cpp.
  enum class Interpolation { Smooth, Line, Hold };
  template <class T>
  struct Key {
    float time = 0;
    T value{};
    Interpolation interpolation = Interpolation::Smooth;  // towards the next key
    friend bool operator==(const Key&, const Key&) = default;
  };
  using Keys = std::vector<Key<float>>;

  struct BoneKeys {
    Keys turn, x, y, sx, sy;
    static const Fields& fields();
  };
  struct SlotKeys {
    Keys alpha;
    std::vector<Key<std::string>> display;
    static const Fields& fields();
  };
  struct Animation {
    std::string name;
    float length = 1;
    bool loop = false;
    float hit = 0, speed = 0;
    // Keyed by name, so a bone has one set of keys per animation.
    std::map<std::string, BoneKeys> bones;
    std::map<std::string, SlotKeys> slots;
    // The value of each key is the event's name.
    std::vector<Key<std::string>> events;
    static const Fields& fields();
  };

  std::string page;
  std::vector<Bone> bones;
  std::vector<Slot> slots;
  std::vector<Display> displays;
  std::vector<Animation> animations;
  static const Fields& fields();
};

// Lets keys be used as fields like plain numbers. The definitions are in the .cpp file, next to
// the reader and writer.
template <>
struct FieldKind<ArmatureFile::Key<float>> {
  static const FieldType type;
};
template <>
struct FieldKind<ArmatureFile::Key<std::string>> {
  static const FieldType type;
};

}  // namespace engine
