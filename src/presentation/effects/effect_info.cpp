#include "presentation/effects/effect_info.h"
#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace game {

const engine::Fields& EffectPart::fields() {
  using P = EffectPart;
  static const engine::Fields list = engine::Fields::of<P>({
      {"name", &P::name, "the name by which the game finds a child"},
      {"active", &P::active, "false: inactive until the game activates it"},
      {"pos", &P::pos, "relative to the parent"},
      {"scale", &P::scale, "a floor area has the radius 1 at scale 1"},
      {"rotation", &P::rotation, "relative to the parent"},
      {"whenStopped", &P::whenStopped,
       "when the effect is stopped, it Stays, Fades with its last particle, or Hides at once"},
      {"particles", &P::particles, "particle emitters: sparks, dust, and sprites that grow and fade"},
      {"trails", &P::trails, "ribbons behind a moving object"},
      {"sweeps", &P::sweeps, "slash arcs of melee attacks"},
      {"areas", &P::areas, "attack warnings on the ground; they last until the effect is ended"},
  });
  return list;
}

const engine::Fields& EffectInfo::fields() {
  using I = EffectInfo;
  static const engine::Fields list = engine::Fields::of<I, EffectPart>({
      {"lifeTimeS", &I::lifeTimeS, "seconds of game time; -1: until its particles and sweeps have finished"},
      {"sound", &I::sound, "plays once when the effect starts", column::sound},
      {"thinsOut", &I::thinsOut, "the more copies of it there are, the fainter is each"},
      {"children", &I::children, "further parts that the game can activate by name"},
  });
  return list;
}

}  // namespace game
