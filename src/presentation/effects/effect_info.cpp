#include "presentation/effects/effect_info.h"

namespace game {

const engine::Fields& EffectPart::fields() {
  using P = EffectPart;
  static const engine::Fields list = engine::Fields::of<P>({
      {"name", &P::name, "by which the game finds a child"},
      {"active", &P::active, "false: it waits until the game switches it on"},
      {"pos", &P::pos, "relative to what it is under"},
      {"scale", &P::scale, "what marks an area has the radius 1 at scale 1"},
      {"rotation", &P::rotation, ""},
      {"whenStopped", &P::whenStopped, "Stays, Fades with its last particle, or Hides at once"},
      {"particles", &P::particles, "sparks, dust, and pictures that grow and fade"},
      {"trails", &P::trails, "ribbons behind something fast"},
      {"sweeps", &P::sweeps, "blades of light"},
      {"areas", &P::areas, "warnings on the floor; they last until the effect is ended"},
  });
  return list;
}

const engine::Fields& EffectInfo::fields() {
  using I = EffectInfo;
  static const engine::Fields list = engine::Fields::of<I, EffectPart>({
      {"lifeTimeS", &I::lifeTimeS, "seconds of game time; -1: until all its particles and sweeps are over"},
      {"children", &I::children, "further parts that can be switched on and off by their names"},
  });
  return list;
}

}  // namespace game
