#include "presentation/effects/line_effect_info.h"
#include "engine/data/fields.h"

namespace game {

const engine::Fields& LineParticles::fields() {
  using P = LineParticles;
  static const engine::Fields list = engine::Fields::of<P, engine::ParticleDef>({
      {"where", &P::where, "on the line: Start, Center or End"},
      {"isProportional", &P::isProportional,
       "false: it stays as it is when the line stretches, and the next three keys don't apply"},
      {"lengthByLineLength", &P::lengthByLineLength, "scales the emitter's depth with the line's length"},
      {"sizeByLineWidth", &P::sizeByLineWidth, "scales the particles' size with the line's width"},
      {"spaceByLineWidth", &P::spaceByLineWidth, "scales the emitter's width and height with the line's width"},
  });
  return list;
}

const engine::Fields& LineEffectSO::fields() {
  using S = LineEffectSO;
  static const engine::Fields list = engine::Fields::of<S>({
      {"width", &S::width, "multiplies the widths of its lines", {.min = 0}},
      {"sourceOffset", &S::sourceOffset, "offset of the source: right, up and along the line"},
      {"targetOffset", &S::targetOffset, "offset of the target: right, up and along the line"},
      {"timeS", &S::timeS, "seconds of game time; -1: until it is removed"},
      {"isReverse", &S::isReverse, "the lines run from the target to the source"},
      {"lines", &S::lines, "ribbons from one end to the other"},
      {"particles", &S::particles, "particle emitters along the line"},
  });
  return list;
}

}  // namespace game
