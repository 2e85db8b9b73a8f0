#include "framework/tables/rows/object_tables.h"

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
      {"name", &R::name, "of its object in the scene"},
      {"template", &R::templateName, "the object that is copied for it", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle with the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"size", &R::size, "the scale of the template", {.min = 0}},
      {"movespeed", &R::movespeed, "units in a second"},
      {"permanentEffect", &R::permanentEffect, "effects for the whole flight", column::effect},
      {"triggerTimes", &R::triggerTimes, "after so many hits a straight flight ends; -1: never"},
      {"funcType", &R::funcType, "how it moves"},
      {"catapultParams", &R::catapultParams, "for Catapult"},
      {"traceParams", &R::traceParams, "for Trace"},
      {"parabolaParams", &R::parabolaParams, "for Parabola"},
      {"reboundParams", &R::reboundParams, "for Rebound"},
      {"lifetime", &R::lifetime, "seconds of flight; negative: no limit"},
      {"hitEffectsID", &R::hitEffectsID, "run on each hit", column::skillEffect},
      {"hitSFX", &R::hitSFX, "the sound of each hit", column::sound},
      {"hitScreenEffectID", &R::hitScreenEffectID, "on each hit", column::screenEffect},
      {"hitVFX", &R::hitVFX, "effects on who was hit", column::effect},
      {"bornVFX", &R::bornVFX, "effects when it starts", column::effect},
      {"deathVFX", &R::deathVFX, "effects when it ends", column::effect},
      {"deathSFX", &R::deathSFX, "the sound of its end", column::sound},
      {"explosionPointVFX", &R::explosionPointVFX, "effects at the place of a hit", column::effect},
      {"deathEffectIDs", &R::deathEffectIDs, "run when it ends", column::skillEffect},
      {"initBuffIDs", &R::initBuffIDs, "buffs from the start", column::firstBuffs},
      {"warnningTargetposVfx", &R::warnningTargetposVfx, "warns where it will come down", column::effect},
      {"warnningTargetposVfxRadius", &R::warnningTargetposVfxRadius, "of that warning", {.min = 0}},
  });
  return list;
}

const engine::Fields& ResEmitter::fields() {
  using R = ResEmitter;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "of its object in the scene"},
      {"bulletID", &R::bulletID, "what it fires", {.refersTo = "ResFlyingObject"}},
      {"bornVFX", &R::bornVFX, "effects when it appears", column::effect},
      {"deathVFX", &R::deathVFX, "effects when it ends", column::effect},
      {"permanentEffect", &R::permanentEffect, "effects while it works", column::effect},
      {"lifetime", &R::lifetime, "seconds; -1: until its fire has begun"},
      {"emitStartPosOffset", &R::emitStartPosOffset, "from its anchor, turned with it"},
      {"RangeEmitRangeType", &R::RangeEmitRangeType, "the area for scattering Range"},
      {"rangeEmitRangeAverageParams", &R::rangeEmitRangeAverageParams, "of that area, evenly filled"},
      {"rangeEmitRangeRandomParams", &R::rangeEmitRangeRandomParams, "of that area, filled by chance"},
      {"continueEmitParams", &R::continueEmitParams, "[cycles, seconds between, waves in each, seconds between]"},
      {"scatteringType", &R::scatteringType, "how the shots of one wave spread"},
      {"isRandomEmit", &R::isRandomEmit, "they spread by chance, not evenly"},
      {"bulletsCount", &R::bulletsCount, "shots in one wave", {.min = 0}},
      {"sectorEmitAverageParams", &R::sectorEmitAverageParams, "for Sector, even"},
      {"sectorEmitRandomParams", &R::sectorEmitRandomParams, "for Sector, by chance"},
      {"parallelEmitAverageParams", &R::parallelEmitAverageParams, "for Parallel, even"},
      {"parallelEmitRandomParams", &R::parallelEmitRandomParams, "for Parallel, by chance"},
  });
  return list;
}

const engine::Fields& ResSummon::fields() {
  using R = ResSummon;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "of its object in the scene"},
      {"template", &R::templateName, "the object that is copied for it", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle with the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"resSummonType", &R::resSummonType, "what it does"},
      {"bornVFX", &R::bornVFX, "effects when it appears", column::effect},
      {"permanentVFX", &R::permanentVFX, "effects for its whole life", column::effect},
      {"deathVFX", &R::deathVFX, "effects when it ends", column::effect},
      {"explosionPointVFX", &R::explosionPointVFX, "effects where it explodes", column::effect},
      {"initEffectIDs", &R::initEffectIDs, "run when it appears", column::skillEffect},
      {"deathEffectIDs", &R::deathEffectIDs, "run when it ends", column::skillEffect},
      {"initBuffIDs", &R::initBuffIDs, "buffs from the start", column::firstBuffs},
      {"lifeTime", &R::lifeTime, "seconds; negative: no limit"},
      {"deathRemainTime", &R::deathRemainTime, "seconds that it stays after its end; negative: for good"},
      {"initOffset", &R::initOffset, "added to every place it is put to"},
      {"platRadius", &R::platRadius, "of its area", {.min = 0}},
      {"isFloor", &R::isFloor, "lies on the floor"},
      {"size", &R::size, "the scale of the template", {.min = 0}},
  });
  return list;
}

const engine::Fields& ResInteractable::fields() {
  using R = ResInteractable;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "of its object in the scene"},
      {"template", &R::templateName, "copied for it; its name also tells its kind", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle with the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"interactableObjType", &R::interactableObjType, "stands there, or falls and is collected"},
      {"validDistance", &R::validDistance, "from which it can be used", {.min = 0}},
      {"interactType", &R::interactType, "how it is used"},
      {"interactTypeArgs", &R::interactTypeArgs, "Button: the button's kind; Attack: how many blows"},
      {"interactEventType", &R::interactEventType, "what that starts"},
      {"interactEventTypeArgs", &R::interactEventTypeArgs, "UI: the panel to open"},
      {"successEffectIDs", &R::successEffectIDs, "run when it worked", column::skillEffect},
      {"failEffectIDs", &R::failEffectIDs, "run when it did not", column::skillEffect},
      {"bornVFX", &R::bornVFX, "effects when it appears", column::effect},
      {"permanentEffect", &R::permanentEffect, "effects for its whole life", column::effect},
      {"deathVFX", &R::deathVFX, "effects when it ends", column::effect},
      {"interactSuccVFX", &R::interactSuccVFX, "effects when it worked", column::effect},
      {"bornAnimation", &R::bornAnimation, "played when it appears"},
      {"deathAnimation", &R::deathAnimation, "played when it ends"},
      {"lifetime", &R::lifetime, "seconds; negative: no limit"},
      {"deathRemainTime", &R::deathRemainTime, "seconds that it stays after its end; negative: for good"},
      {"recycleTime", &R::recycleTime, "seconds until a fallen thing flies to the player"},
      {"interactEventStartSFX", &R::interactEventStartSFX, "the sound when it is used", column::sound},
      {"interactingSFX", &R::interactingSFX, "the sound while the player stands by it", column::sound},
      {"interactEventSucSFX", &R::interactEventSucSFX, "the sound when it worked", column::sound},
  });
  return list;
}

}  // namespace game
