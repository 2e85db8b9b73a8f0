/*
 * Builds a line as a chain of strips, cut so that each strip lies within one repeat of the sprite
 * and between two neighbouring bends. addLine derives the number of bends and repeats from the
 * length, then walks a fraction from 0 to 1 and asks Jags for the sideways offset at both ends of
 * a strip. No animation state is kept between calls: scroll and bends follow from the time passed
 * in.
 */
#include "engine/particles/line.h"

#include <cmath>

#include "engine/core/random.h"
#include "engine/data/fields.h"
#include "engine/particles/mesh.h"
#include "engine/particles/strip.h"

namespace engine {

const Fields& LineDef::fields() {
  using D = LineDef;
  constexpr FieldRule notNegative{.min = 0};
  // The minimum of jagStep matters because addLine divides by it; length may be 0, which addLine
  // checks before dividing.
  static const Fields list = Fields::of<D, Material>({
      {"width", &D::width, "in world units, multiplied by the effect's width", notNegative},
      {"length", &D::length, "of one repeat of the sprite; 0 stretches it over the whole line", notNegative},
      {"uvSpeed", &D::uvSpeed, "sprite repeats per second that scroll to the target", notNegative},
      {"jag", &D::jag, "the largest sideways offset", notNegative},
      {"jagStep", &D::jagStep, "the distance between two bends", {.min = 0.05}},
      {"jagRate", &D::jagRate, "how often per second the bends change", notNegative},
      {"color", &D::color, "multiplied with the sprite"},
  });
  return list;
}

namespace {

// The random bends at a given time. They are seeded by the time, so drawing twice gives the same result.
class Jags {
 public:
  // The cast holds the bends still between changes: at a rate of 20, a time of 0.12 gives 2.4 and
  // so step 2, which lasts until 0.15.
  Jags(const LineDef& def, float time) : reach_(def.jag), first_(static_cast<std::uint64_t>(time * def.jagRate)) {}
  float at(int bend, int bends) const {
    // Both ends get no offset, so the ribbon still meets its two points.
    if (bend <= 0 || bend >= bends) return 0;
    // The bend number stays far below 2^20, so it can't overlap the time step in the seed.
    Random random(first_ << 20 | static_cast<std::uint64_t>(bend));
    return random.range(-reach_, reach_);
  }

 private:
  float reach_;
  std::uint64_t first_;
};

}  // namespace

void addLine(Mesh& mesh, const LineDef& def, Vec3 from, Vec3 to, float widthFactor, float time, Vec3 viewDirection,
             const SpriteAtlas::Cell& cell) {
  constexpr float most = 200;  // limits the number of segments
  const float length = glm::distance(from, to);
  const Vec3 edge = stripEdge(to - from, viewDirection, def.width * widthFactor);
  if (length <= 0 || edge == Vec3(0)) return;
  const Vec3 aside = normalized(edge);
  const Jags jags(def, time);
  // This counts the sections between bends: a length of 3 with a step of 0.5 gives 7. Without jag
  // there is one straight section.
  const int bends = def.jag > 0 ? static_cast<int>(std::min(length / def.jagStep, most)) + 1 : 1;
  const float repeats = def.length > 0 ? std::min(length / def.length, most) : 1;
  const float run = def.length > 0 ? std::fmod(time * def.uvSpeed, 1.0f) : 0;

  const auto pointAt = [&](float fraction, float along) {
    const float bend = fraction * static_cast<float>(bends);
    const int last = static_cast<int>(bend);
    const float stray = std::lerp(jags.at(last, bends), jags.at(last + 1, bends), bend - static_cast<float>(last));
    const Vec3 middle = glm::mix(from, to, fraction) + aside * stray;
    return StripPoint{.lower = middle - edge, .upper = middle + edge, .along = along, .color = def.color};
  };
  // A segment ends at each bend and at the end of each repeat of the sprite.
  for (float fraction = 0; fraction < 1;) {
    // With 2 repeats and a run of 0.25, the line starts at -0.25, which is 0.75 into a repeat, and
    // the first cut falls at fraction 0.125.
    const float repeat = fraction * repeats - run;
    // The small tolerance counts 2.9999 as 3. Otherwise rounding could find the same boundary
    // again and the loop would stop advancing.
    const float nextRepeat = (std::floor(repeat + 1e-3f) + 1 + run) / repeats;
    const float nextBend =
        (std::floor(fraction * static_cast<float>(bends) + 1e-3f) + 1) / static_cast<float>(bends);
    const float next = std::min({nextRepeat, nextBend, 1.0f});
    const float start = std::floor(repeat + 1e-3f);
    // The tolerance can put a position just outside its repeat, so both ends are clamped to 0 and
    // 1.
    addStrip(mesh, pointAt(fraction, std::max(0.0f, repeat - start)),
             pointAt(next, std::min(1.0f, next * repeats - run - start)), cell);
    fraction = next;
  }
}

}  // namespace engine
