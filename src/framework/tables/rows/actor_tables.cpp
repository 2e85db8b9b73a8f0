#include "framework/tables/rows/actor_tables.h"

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
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key; 1 and 2 are heroes", column::key},
      {"name", &R::name, "also the speaker's name in dialogues"},
      {"template", &R::templateName, "the object that is copied for it", column::objectTemplate},
      {"templateBundle", &R::templateBundle, "the bundle with the template", column::bundle},
      {"resBundle", &R::resBundle, "a bundle that the template needs, opened first", column::bundle},
      {"isShowDanger", &R::isShowDanger, "shows the danger marker before it attacks"},
      {"radius", &R::radius, "of the body", {.min = 0}},
      {"size", &R::size, "the scale of the template", {.min = 0}},
      {"actorType", &R::actorType, "decides about health bar, drops and how many are kept ready"},
      {"height", &R::height, "of the body; the health bar hangs above it"},
      {"centerHeight", &R::centerHeight, "of its middle above its feet"},
      {"hpwidth", &R::hpwidth, "of the health bar, as a share of the usual one"},
      {"forwardRotationLimit", &R::forwardRotationLimit,
       "degrees that its look keeps from straight down the screen"},
      {"backwardRotationLimit", &R::backwardRotationLimit, "and from straight up"},
      {"hitForwardRotationLimit", &R::hitForwardRotationLimit,
       "the same for its blows: a low one lets it strike almost anywhere"},
      {"hitBackwardRotationLimit", &R::hitBackwardRotationLimit, "and from straight up"},
      {"atk", &R::atk, "attack"},
      {"def", &R::def, "defence"},
      {"hp", &R::hp, "the most health"},
      {"movespeed", &R::movespeed, "units in a second"},
      {"attackspeed", &R::attackspeed, "1 is the speed of the animations"},
      {"critRatio", &R::critRatio, "the chance of a critical hit, in percent"},
      {"critDamage", &R::critDamage, "its damage in percent; 150 is half as much again"},
      {"hurtReduce", &R::hurtReduce, "less damage from every hit, in percent"},
      {"damageEnhance", &R::damageEnhance, "more damage with every hit, in percent"},
      {"eleHurtReduce",
       &R::eleHurtReduce,
       "less damage by physics, fire, thunder, wood, earth, poison",
       {.count = 6}},
      {"eleDamageEnhance", &R::eleDamageEnhance, "more damage with each of these six", {.count = 6}},
      {"lifetime", &R::lifetime, "seconds of game time until it dies by itself; -1: never"},
      {"isBackPush", &R::isBackPush, "doesn't give way: who strikes it may recoil"},
      {"stiffable", &R::stiffable, "hits make it freeze for a moment"},
      {"interruptable", &R::interruptable, "hits break off what it does"},
      {"backoffResist", &R::backoffResist, "how strong a blow must be to knock it back"},
      {"receiveStuck", &R::receiveStuck, "can be held in its place"},
      {"presetActionPool", &R::presetActionPool, "all that it can do", column::action},
      {"AIGroupID", &R::AIGroupID, "a monster's mind", {.refersTo = "ResAIGroup"}},
      {"hurtActionID", &R::hurtActionID, "done when it is hurt", column::action},
      {"cmdMapperID", &R::cmdMapperID, "which actions the player's commands start", {.refersTo = "ResCMDMapper"}},
      {"sleepAniConfigID", &R::sleepAniConfigID, "while it waits to be woken", column::animation},
      {"reviveAniConfigID", &R::reviveAniConfigID, "coming back to life; a master's entrance", column::animation},
      {"moveAniConfigID", &R::moveAniConfigID, "walking", column::animation},
      {"onHurtAniConfigID", &R::onHurtAniConfigID, "being hurt", column::animation},
      {"deathAniConfigID", &R::deathAniConfigID, "dying", column::animation},
      {"bornVFX", &R::bornVFX, "effects when it appears", column::effect},
      {"deathVFX", &R::deathVFX, "effects when it dies", column::effect},
      {"permanentVFX", &R::permanentVFX, "effects for its whole life", column::effect},
      {"partsIDs", &R::partsIDs, "its parts"},
      {"goldDrop", &R::goldDrop, "gold that it leaves"},
      {"diamondDrop", &R::diamondDrop, "diamonds that it leaves"},
      {"hpDropRate", &R::hpDropRate, "the chance that it leaves health, in percent"},
      {"cardDropRate", &R::cardDropRate, "the chance that it leaves a card, in percent"},
      {"initBuffIDs", &R::initBuffIDs, "buffs from the start", column::firstBuffs},
      {"actorColor", &R::actorColor, "a tint [red, green, blue], each 0 to 255", {.min = 0, .max = 255}},
      {"isCloseMeshCombine", &R::isCloseMeshCombine, "its pieces are drawn one by one"},
      {"itemDrop", &R::itemDrop, "evolution emblems, primal horns and sword horns that it leaves", {.min = 0}},
  });
  return list;
}

}  // namespace game
