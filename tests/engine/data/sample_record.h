// A record with a field of every kind, for the tests, the benchmark and the fuzzer.
#pragma once

#include <array>
#include <limits>
#include <random>

#include "engine/core/curve.h"
#include "engine/data/fields.h"

namespace engine {

enum class SampleLayer { Back, Middle, Front = 3 };
template <>
struct EnumNames<SampleLayer> {
  static constexpr std::string_view names[] = {"Back", "Middle", "", "Front"};
};

struct SamplePart {
  std::string name;
  int count = 1;
  std::vector<float> times;
  static const Fields& fields();
};

struct SampleBase {
  int id = 0;
  static const Fields& fields();
};

// The virtual destructor puts the base class at a non-zero offset.
struct SampleRecord : SampleBase {
  virtual ~SampleRecord() = default;

  bool flag = false;
  long long coins = 0;
  float ratio = 0.5f;
  double seconds = 0;
  std::string text = "none";
  Vec2 size{1, 1};
  Vec3 position{0, 0, 0};
  Vec4 border{0, 0, 0, 0};
  Quat rotation = identityRotation;
  Color color;
  Curve curve;
  SampleLayer layer = SampleLayer::Middle;
  SamplePart part;
  std::vector<int> numbers;
  std::vector<bool> flags;
  std::vector<std::string> words;
  std::vector<std::vector<int>> rows;
  std::vector<SamplePart> parts;
  std::map<std::string, double> prices;
  std::map<std::string, SamplePart> named;
  static const Fields& fields();
};

inline const Fields& SamplePart::fields() {
  static const Fields list = Fields::of<SamplePart>({
      {"name", &SamplePart::name, "what it is called"},
      {"count", &SamplePart::count, "how many there are", {.min = 0}},
      {"times", &SamplePart::times, "when they come"},
  });
  return list;
}

inline const Fields& SampleBase::fields() {
  static const Fields list = Fields::of<SampleBase>({{"id", &SampleBase::id, "the key", {.required = true}}});
  return list;
}

inline const Fields& SampleRecord::fields() {
  using R = SampleRecord;
  static const Fields list = Fields::of<R, SampleBase>({
      {"flag", &R::flag, ""},
      {"coins", &R::coins, ""},
      {"ratio", &R::ratio, "a fraction", {.min = 0, .max = 1}},
      {"seconds", &R::seconds, ""},
      {"text", &R::text, "", {.refersTo = "words"}},
      {"size", &R::size, ""},
      {"position", &R::position, ""},
      {"border", &R::border, ""},
      {"rotation", &R::rotation, ""},
      {"color", &R::color, ""},
      {"curve", &R::curve, ""},
      {"layer", &R::layer, ""},
      {"part", &R::part, ""},
      {"numbers", &R::numbers, "", {.refersTo = "number"}},
      {"flags", &R::flags, ""},
      {"words", &R::words, ""},
      {"rows", &R::rows, ""},
      {"parts", &R::parts, ""},
      {"prices", &R::prices, ""},
      {"named", &R::named, ""},
  });
  return list;
}

}  // namespace engine
