#include "presentation/effects/line_effect_info.h"

namespace game {

const engine::Fields& LineParticles::fields() {
  using P = LineParticles;
  static const engine::Fields list = engine::Fields::of<P, engine::ParticleDef>({
      {"where", &P::where, "on the line: Start, Center or End"},
      {"lengthByLineLength", &P::lengthByLineLength, "depth of the emitter for each unit of the line"},
      {"sizeByLineWidth", &P::sizeByLineWidth, "by which the size follows the line's width"},
      {"spaceByLineWidth", &P::spaceByLineWidth, "by which the emitter's width and height follow it"},
  });
  return list;
}

const engine::Fields& LineEffectSO::fields() {
  using S = LineEffectSO;
  static const engine::Fields list = engine::Fields::of<S>({
      {"width", &S::width, "by which the widths of its lines are multiplied", {.min = 0}},
      {"sourceOffset", &S::sourceOffset, "to the right of the line, up, and along it"},
      {"targetOffset", &S::targetOffset, "the same at its other end"},
      {"timeS", &S::timeS, "seconds of game time; -1: until it is removed"},
      {"isReverse", &S::isReverse, "the lines run from the target to the source"},
      {"lines", &S::lines, "ribbons from one end to the other"},
      {"particles", &S::particles, "what flies about the line"},
  });
  return list;
}

}  // namespace game
