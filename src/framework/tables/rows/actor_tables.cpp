#include "framework/tables/rows/actor_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResActorType> {
  static constexpr std::string_view names[] = {"None", "Hero", "Boss", "Elite", "Mob"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResActor::fields() {
  using R = ResActor;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key; 1 and 2 are heroes", column::key},
      {"name", &R::name, "the display name; also shown in dialogues"},
      {"template", &R::templateName, "the template to instantiate", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle that contains the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"isShowDanger", &R::isShowDanger, "shows the danger marker before it attacks"},
      {"radius", &R::radius, "the body radius", {.min = 0}},
      {"size", &R::size, "the scale of the template", {.min = 0}},
      {"actorType", &R::actorType, "determines the health bar, drops and pool size"},
      {"height", &R::height, "the body height; the health bar is shown above it"},
      {"centerHeight", &R::centerHeight, "the height of its center above its feet"},
      {"hpwidth", &R::hpwidth, "the health bar's width, relative to the default"},
      {"forwardRotationLimit", &R::forwardRotationLimit,
       "the minimum angle between its facing and screen-down, in degrees"},
      {"backwardRotationLimit", &R::backwardRotationLimit, "the same limit for screen-up"},
      {"hitForwardRotationLimit", &R::hitForwardRotationLimit,
       "the same limit for its attacks; a low value lets it attack in almost any direction"},
      {"hitBackwardRotationLimit", &R::hitBackwardRotationLimit, "the attack limit for screen-up"},
      {"atk", &R::atk, "attack"},
      {"def", &R::def, "defence"},
      {"hp", &R::hp, "max HP"},
      {"movespeed", &R::movespeed, "move speed, in units per second"},
      {"attackspeed", &R::attackspeed, "attack speed; 1 plays the animations at normal speed"},
      {"critRatio", &R::critRatio, "the chance of a critical hit, in percent"},
      {"critDamage", &R::critDamage, "critical hit damage, in percent; 150 means x 1.5"},
      {"hurtReduce", &R::hurtReduce, "damage reduction on every hit taken, in percent"},
      {"damageEnhance", &R::damageEnhance, "damage bonus on every hit dealt, in percent"},
      {"eleHurtReduce",
       &R::eleHurtReduce,
       "damage reduction for physics, fire, thunder, wood, earth, poison",
       {.count = 6}},
      {"eleDamageEnhance", &R::eleDamageEnhance, "damage bonus for the same six elements", {.count = 6}},
      {"lifetime", &R::lifetime, "seconds of game time until it dies by itself; -1: never"},
      {"isBackPush", &R::isBackPush, "an attacker that hits it may recoil"},
      {"stiffable", &R::stiffable, "hits cause hit stun"},
      {"interruptable", &R::interruptable, "hits interrupt its action"},
      {"backoffResist", &R::backoffResist, "only a hit of greater strength knocks it back"},
      {"receiveStuck", &R::receiveStuck, "hit-stop applies to it"},
      {"presetActionPool", &R::presetActionPool, "all actions that it can perform", column::action},
      {"AIGroupID", &R::AIGroupID, "a monster's AI", {.refersTo = "ResAIGroup"}},
      {"hurtActionID", &R::hurtActionID, "the action performed when it is hurt", column::action},
      {"cmdMapperID", &R::cmdMapperID, "which actions the player's commands start", {.refersTo = "ResCMDMapper"}},
      {"sleepAniConfigID", &R::sleepAniConfigID, "the animation while it is asleep", column::animation},
      {"reviveAniConfigID", &R::reviveAniConfigID, "the revive animation; a boss's entrance", column::animation},
      {"moveAniConfigID", &R::moveAniConfigID, "the walk animation", column::animation},
      {"onHurtAniConfigID", &R::onHurtAniConfigID, "unused; the animation is that of hurtActionID",
       column::animation},
      {"deathAniConfigID", &R::deathAniConfigID, "the death animation", column::animation},
      {"bornVFX", &R::bornVFX, "visual effects at spawn", column::effect},
      {"deathVFX", &R::deathVFX, "visual effects when it dies", column::effect},
      {"permanentVFX", &R::permanentVFX, "visual effects for its whole lifetime", column::effect},
      {"partsIDs", &R::partsIDs, "unused"},
      {"goldDrop", &R::goldDrop, "gold that it drops"},
      {"diamondDrop", &R::diamondDrop, "unused"},
      {"hpDropRate", &R::hpDropRate, "the chance of a health drop, in percent"},
      {"cardDropRate", &R::cardDropRate, "the chance of a card drop, in percent"},
      {"initBuffIDs", &R::initBuffIDs, "buffs applied at spawn", column::initialBuffs},
      {"actorColor", &R::actorColor, "a tint [red, green, blue], each 0 to 255", {.min = 0, .max = 255}},
      {"isCloseMeshCombine", &R::isCloseMeshCombine, "unused"},
      {"itemDrop", &R::itemDrop, "evolution emblems, primal horns and sword horns that it drops", {.min = 0}},
  });
  return list;
}

}  // namespace game
