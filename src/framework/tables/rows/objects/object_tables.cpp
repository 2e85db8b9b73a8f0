#include "framework/tables/rows/objects/object_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResBulletFuncType> {
  static constexpr std::string_view names[] = {"Normal", "Catapult", "Trace", "Rebound", "Parabola"};
};
template <>
struct EnumNames<game::ResRangeEmitRangeType> {
  static constexpr std::string_view names[] = {"None", "Sector", "Ring"};
};
template <>
struct EnumNames<game::ResScatteringType> {
  static constexpr std::string_view names[] = {"None", "Sector", "Parallel", "Range"};
};
template <>
struct EnumNames<game::ResSummonType> {
  static constexpr std::string_view names[] = {
      "None",      "FloorAOE",   "Emitter", "ThunderBall",   "AbsorbThunderBall",
      "PoisonFog", "GrowthPool", "Flower",  "HitColliderAOE"};
};
template <>
struct EnumNames<game::ResInteractabelObjType> {
  static constexpr std::string_view names[] = {"None", "Static", "FallingObj"};
};
template <>
struct EnumNames<game::ResInteractType> {
  static constexpr std::string_view names[] = {"None", "Touch", "Button", "Attack"};
};
template <>
struct EnumNames<game::ResInteractEventType> {
  static constexpr std::string_view names[] = {"None", "UI"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResFlyingObject::fields() {
  using R = ResFlyingObject;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the name of its scene object"},
      {"template", &R::templateName, "the template to instantiate", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle that contains the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"size", &R::size, "the scale of the template", {.min = 0}},
      {"movespeed", &R::movespeed, "move speed, in units per second"},
      {"permanentEffect", &R::permanentEffect, "visual effects for the whole flight", column::effect},
      {"triggerTimes", &R::triggerTimes, "a straight flight ends after this many hits; -1: never"},
      {"funcType", &R::funcType, "the type of flight"},
      {"catapultParams", &R::catapultParams, "Catapult (bouncing between opponents): [number of hits]"},
      {"traceParams", &R::traceParams,
       "Trace (homing): [unused, seconds of homing, search radius, degrees per second, seconds to reach that turn "
       "rate]"},
      {"parabolaParams", &R::parabolaParams, "Parabola: [height of the arc]"},
      {"reboundParams", &R::reboundParams, "unused"},
      {"lifetime", &R::lifetime, "seconds of flight; negative: no limit"},
      {"hitEffectsID", &R::hitEffectsID, "skill effects run on each hit", column::skillEffect},
      {"hitSFX", &R::hitSFX, "the sound of each hit", column::sound},
      {"hitScreenEffectID", &R::hitScreenEffectID, "camera effect on each hit", column::screenEffect},
      {"hitVFX", &R::hitVFX, "visual effects on the actor that was hit", column::effect},
      {"bornVFX", &R::bornVFX, "visual effects at launch", column::effect},
      {"deathVFX", &R::deathVFX, "visual effects when it ends", column::effect},
      {"deathSFX", &R::deathSFX, "the sound when it ends", column::sound},
      {"explosionPointVFX", &R::explosionPointVFX, "visual effects at the hit position", column::effect},
      {"deathEffectIDs", &R::deathEffectIDs, "skill effects run when it ends", column::skillEffect},
      {"initBuffIDs", &R::initBuffIDs, "unused", column::initialBuffs},
      {"warnningTargetposVfx", &R::warnningTargetposVfx, "marks where it will land", column::effect},
      {"warnningTargetposVfxRadius", &R::warnningTargetposVfxRadius, "the radius of that marker", {.min = 0}},
  });
  return list;
}

const engine::Fields& ResEmitter::fields() {
  using R = ResEmitter;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the name of its scene object"},
      {"bulletID", &R::bulletID, "the flying object that it fires", {.refersTo = "ResFlyingObject"}},
      {"bornVFX", &R::bornVFX, "visual effects at spawn", column::effect},
      {"deathVFX", &R::deathVFX, "visual effects when it ends", column::effect},
      {"permanentEffect", &R::permanentEffect, "visual effects while it is active", column::effect},
      {"lifetime", &R::lifetime, "seconds; -1: until it has started firing"},
      {"emitStartPosOffset", &R::emitStartPosOffset, "the offset from its anchor, rotated with the anchor"},
      {"RangeEmitRangeType", &R::RangeEmitRangeType, "the shape of the target area if scatteringType is Range"},
      {"rangeEmitRangeAverageParams", &R::rangeEmitRangeAverageParams,
       "Range, even spread: [radius, angle] of a Sector; [inner radius, outer radius, angle] of a Ring"},
      {"rangeEmitRangeRandomParams", &R::rangeEmitRangeRandomParams,
       "Range, random spread: the same, followed by the spacing of the grid"},
      {"continueEmitParams", &R::continueEmitParams, "[cycles, seconds between, waves in each, seconds between]"},
      {"scatteringType", &R::scatteringType, "how the shots of one wave spread"},
      {"isRandomEmit", &R::isRandomEmit, "the shots spread randomly instead of evenly"},
      {"bulletsCount", &R::bulletsCount, "shots in one wave", {.min = 0}},
      {"sectorEmitAverageParams", &R::sectorEmitAverageParams,
       "Sector, even spread: [1 to add the extra angle, degrees between shots, extra angle]"},
      {"sectorEmitRandomParams", &R::sectorEmitRandomParams,
       "Sector, random spread: [angle of the fan, smallest angle between shots]"},
      {"parallelEmitAverageParams", &R::parallelEmitAverageParams,
       "Parallel, even spread: [1 to add the extra width, spacing, extra width]"},
      {"parallelEmitRandomParams", &R::parallelEmitRandomParams,
       "Parallel, random spread: [width of the line, smallest gap]"},
  });
  return list;
}

const engine::Fields& ResSummon::fields() {
  using R = ResSummon;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the name of its scene object"},
      {"template", &R::templateName, "the template to instantiate", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle that contains the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"resSummonType", &R::resSummonType, "the summon's behaviour"},
      {"bornVFX", &R::bornVFX, "visual effects at spawn", column::effect},
      {"permanentVFX", &R::permanentVFX, "visual effects for its whole lifetime", column::effect},
      {"deathVFX", &R::deathVFX, "visual effects when it ends", column::effect},
      {"explosionPointVFX", &R::explosionPointVFX, "unused", column::effect},
      {"initEffectIDs", &R::initEffectIDs, "unused", column::skillEffect},
      {"deathEffectIDs", &R::deathEffectIDs, "skill effects run when it ends", column::skillEffect},
      {"initBuffIDs", &R::initBuffIDs, "buffs applied at spawn", column::initialBuffs},
      {"lifeTime", &R::lifeTime, "seconds; negative: no limit"},
      {"deathRemainTime", &R::deathRemainTime, "seconds that it lingers after it ends; negative: forever"},
      {"initOffset", &R::initOffset, "an offset added to every position it is given"},
      {"platRadius", &R::platRadius, "unused, but the debug views draw a circle of this radius", {.min = 0}},
      {"isFloor", &R::isFloor, "it lies on the ground"},
      {"size", &R::size, "the scale of the template", {.min = 0}},
  });
  return list;
}

const engine::Fields& ResInteractable::fields() {
  using R = ResInteractable;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the name of its scene object"},
      {"template", &R::templateName, "the template; its name also sets the kind", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle that contains the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"interactableObjType", &R::interactableObjType, "static, or a drop that is collected"},
      {"validDistance", &R::validDistance, "how far in front of it auto battle stops", {.min = 0}},
      {"interactType", &R::interactType, "how the player interacts with it"},
      {"interactTypeArgs", &R::interactTypeArgs, "Button: the button's kind; Attack: the number of hits"},
      {"interactEventType", &R::interactEventType, "the event that the interaction starts"},
      {"interactEventTypeArgs", &R::interactEventTypeArgs, "UI: the panel to open"},
      {"successEffectIDs", &R::successEffectIDs, "skill effects run on success", column::skillEffect},
      {"failEffectIDs", &R::failEffectIDs, "unused; no interaction fails", column::skillEffect},
      {"bornVFX", &R::bornVFX, "visual effects at spawn", column::effect},
      {"permanentEffect", &R::permanentEffect, "visual effects for its whole lifetime", column::effect},
      {"deathVFX", &R::deathVFX, "visual effects when it ends", column::effect},
      {"interactSuccVFX", &R::interactSuccVFX, "visual effects on success", column::effect},
      {"bornAnimation", &R::bornAnimation, "unused; its clip is named Born"},
      {"deathAnimation", &R::deathAnimation, "unused; its clip is named Death"},
      {"lifetime", &R::lifetime, "seconds; negative: no limit"},
      {"deathRemainTime", &R::deathRemainTime, "seconds that it lingers after it ends; negative: forever"},
      {"recycleTime", &R::recycleTime, "seconds until a drop flies to the hero"},
      {"interactEventStartSFX", &R::interactEventStartSFX, "the sound when it is used", column::sound},
      {"interactingSFX", &R::interactingSFX, "the sound while the hero stands next to it", column::sound},
      {"interactEventSucSFX", &R::interactEventSucSFX, "the sound on success", column::sound},
  });
  return list;
}

}  // namespace game
