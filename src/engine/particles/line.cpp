#include "engine/particles/line.h"

#include "engine/core/random.h"

namespace engine {

const Fields& LineDef::fields() {
  using D = LineDef;
  constexpr FieldRule notNegative{.min = 0};
  static const Fields list = Fields::of<D, Material>({
      {"width", &D::width, "in world units, at the width 1 of its effect", notNegative},
      {"length", &D::length, "of one picture, which is repeated; 0: one along the whole line", notNegative},
      {"uvSpeed", &D::uvSpeed, "pictures a second that run to the target", notNegative},
      {"jag", &D::jag, "how far it strays to the sides, at most", notNegative},
      {"jagStep", &D::jagStep, "the way from one bend to the next", {.min = 0.05}},
      {"jagRate", &D::jagRate, "new bends a second", notNegative},
      {"color", &D::color, ""},
  });
  return list;
}

namespace {

// The bends of one moment: the same whenever it is drawn.
class Jags {
 public:
  Jags(const LineDef& def, float time) : reach_(def.jag), first_(static_cast<std::uint64_t>(time * def.jagRate)) {}
  float at(int bend, int bends) const {
    if (bend <= 0 || bend >= bends) return 0;
    Random random(first_ << 20 | static_cast<std::uint64_t>(bend));
    return random.range(-reach_, reach_);
  }

 private:
  float reach_;
  std::uint64_t first_;
};

}  // namespace

void addLine(Mesh& mesh, const LineDef& def, Vec3 from, Vec3 to, float widthFactor, float time, Vec3 sight,
             const SpriteAtlas::Cell& cell) {
  constexpr float most = 200;  // pieces, whatever the data says
  const float length = glm::distance(from, to);
  const Vec3 edge = stripEdge(to - from, sight, def.width * widthFactor);
  if (length <= 0 || edge == Vec3(0)) return;
  const Vec3 aside = normalized(edge);
  const Jags jags(def, time);
  const int bends = def.jag > 0 ? static_cast<int>(std::min(length / def.jagStep, most)) + 1 : 1;
  const float pictures = def.length > 0 ? std::min(length / def.length, most) : 1;
  const float run = def.length > 0 ? std::fmod(time * def.uvSpeed, 1.0f) : 0;

  const auto pointAt = [&](float share, float along) {
    const float bend = share * static_cast<float>(bends);
    const int last = static_cast<int>(bend);
    const float stray = std::lerp(jags.at(last, bends), jags.at(last + 1, bends), bend - static_cast<float>(last));
    const Vec3 middle = glm::mix(from, to, share) + aside * stray;
    return StripPoint{.lower = middle - edge, .upper = middle + edge, .along = along, .color = def.color};
  };
  // A piece ends at each bend, and where a picture ends: the next one begins there.
  for (float share = 0; share < 1;) {
    const float picture = share * pictures - run;
    const float nextPicture = (std::floor(picture + 1e-3f) + 1 + run) / pictures;
    const float nextBend = (std::floor(share * static_cast<float>(bends) + 1e-3f) + 1) / static_cast<float>(bends);
    const float next = std::min({nextPicture, nextBend, 1.0f});
    const float start = std::floor(picture + 1e-3f);
    addStrip(mesh, pointAt(share, std::max(0.0f, picture - start)),
             pointAt(next, std::min(1.0f, next * pictures - run - start)), cell);
    share = next;
  }
}

}  // namespace engine
