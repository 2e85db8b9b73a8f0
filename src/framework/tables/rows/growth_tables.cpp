#include "framework/tables/rows/growth_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResTalentType> {
  static constexpr std::string_view names[] = {"Attribute", "Skill"};
};
}  // namespace engine

namespace game {
namespace {

// The screen appends "_n" to the sprite name for a learned talent and "_d" otherwise.
constexpr engine::FieldRule talentSprite{.refersTo = "sprite pair:Slot/Talent/"};

}  // namespace

const engine::Fields& ResWeaponTalent::fields() {
  using R = ResWeaponTalent;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"weaponid", &R::weaponid, "the weapon that the talent belongs to", column::weapon},
      {"level", &R::level, "the second part of the key", {.min = 1, .max = 99, .required = true}},
      {"name", &R::name, "the display name"},
      {"backPath", &R::backPath, "the sprite behind its icon", talentSprite},
      {"iconPath", &R::iconPath, "the icon sprite", talentSprite},
      {"preTalent", &R::preTalent, "must be learned first: its id x 100 + level; 0: none"},
      {"sonBranchid", &R::sonBranchid, "the sprite of the branch that leads to it", column::branchSprite},
      {"sonBranchLayout",
       &R::sonBranchLayout,
       "1: to the right; 0: upwards; -1: to the left",
       {.min = -1, .max = 1}},
      {"nodeStartOffset", &R::nodeStartOffset, "the branch's start, relative to the previous talent"},
      {"nodeEndOffset", &R::nodeEndOffset, "the talent's position, relative to the branch's end"},
      {"attrType", &R::attrType, "Attribute: it changes an attribute; Skill: it changes nothing"},
      {"attrKey", &R::attrKey, "the id of that attribute"},
      {"attrValue", &R::attrValue, "the bonus in percent; for the attack speed, 0.01 is one percent"},
      {"desc", &R::desc, "the description"},
      {"modDesc", &R::modDesc, "the bonus text; /replace0 is the hero, /replace1 the attribute"},
      {"unlockCost", &R::unlockCost, "its price: emblems, primal horns, sword horns", column::price},
      {"branchScale", &R::branchScale, "the scale of the branch"},
      {"nodeScale", &R::nodeScale, "the scale of the talent's node", {.min = 0}},
      {"unlocked", &R::unlocked, "learned from the start"},
  });
  return list;
}

const engine::Fields& ResWeaponTalentMod::fields() {
  using R = ResWeaponTalentMod;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "a row number for authors"},
      {"weaponid",
       &R::weaponid,
       "the key: the weapon whose talents count; every hero gains the bonus",
       {.required = true, .refersTo = "ResWeapon"}},
      {"modName", &R::modName, "the display name"},
      {"iconPath", &R::iconPath, "the icon sprite", talentSprite},
      {"talentNum",
       &R::talentNum,
       "unlocks when the player has learned more levels than this of the weapon's talents",
       {.min = 0}},
      {"attrType", &R::attrType, "Attribute: it changes an attribute; Skill: it changes nothing"},
      {"attrKey", &R::attrKey, "the id of that attribute"},
      {"attrValue", &R::attrValue, "the bonus in percent; for the attack speed, 0.01 is one percent"},
      {"modDes", &R::modDes, "the description"},
      {"effectDes", &R::effectDes,
       "the effect text; /replace0 is the hero, /replace1 the attribute, /replace2 the amount"},
  });
  return list;
}

const engine::Fields& ResWeaponTalentTotalMod::fields() {
  using R = ResWeaponTalentTotalMod;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"talentNum",
       &R::talentNum,
       "unlocks when the player has learned more levels of talents than this; only the highest row applies",
       {.min = 0}},
      {"atk", &R::atk, "attack bonus, in percent"},
      {"def", &R::def, "defence bonus, in percent"},
      {"hp", &R::hp, "max HP bonus, in percent"},
      {"movespeed", &R::movespeed, "move speed bonus, in percent"},
      {"attackspeed", &R::attackspeed, "attack speed bonus; 0.01 is one percent"},
      {"critRatio", &R::critRatio, "critical hit chance bonus, in percent"},
      {"critDamage", &R::critDamage, "critical hit damage bonus, in percent"},
  });
  return list;
}

const engine::Fields& ResLevelAttribute::fields() {
  using R = ResLevelAttribute;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"actorId", &R::actorId, "the key; all heroes use actor 2", {.required = true, .refersTo = "ResActor"}},
      {"level", &R::level, "the second part of the key", column::key},
      {"atk", &R::atk, "attack at that level"},
      {"def", &R::def, "defence"},
      {"hp", &R::hp, "max HP"},
      {"movespeed", &R::movespeed, "move speed, in units per second"},
      {"attackspeed", &R::attackspeed, "attack speed; 1 plays the animations at normal speed"},
      {"critRatio", &R::critRatio, "the chance of a critical hit, in percent"},
      {"critDamage", &R::critDamage, "critical hit damage, in percent; 150 means x 1.5"},
  });
  return list;
}

const engine::Fields& ResLevelCost::fields() {
  using R = ResLevelCost;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"level", &R::level, "the key", column::key},
      {"upgradeCost", &R::upgradeCost, "gold for the next level; -1: this is the last level", {.min = -1}},
  });
  return list;
}

const engine::Fields& ResGlobalBuff::fields() {
  using R = ResGlobalBuff;
  static const engine::Fields list = engine::Fields::of<R>({
      {"ID", &R::ID, "the key: the buff's level", column::key},
      {"DEExp", &R::DEExp, "experience needed for the next level of the damage buff", {.min = 0}},
      {"DEValue", &R::DEValue, "damage bonus at this level, in percent"},
      {"HRExp", &R::HRExp, "experience needed for the next level of damage reduction", {.min = 0}},
      {"HRValue", &R::HRValue, "damage reduction, in percent"},
      {"MSExp", &R::MSExp, "experience needed for the next level of move speed", {.min = 0}},
      {"MSValue", &R::MSValue, "move speed bonus, in percent"},
      {"ASExp", &R::ASExp, "experience needed for the next level of attack speed", {.min = 0}},
      {"ASValue", &R::ASValue, "attack speed bonus, in percent"},
      {"TimeExp", &R::TimeExp, "experience needed for the next level of game speed", {.min = 0}},
      {"TimeValue", &R::TimeValue, "game speed bonus, in percent; 0: no such level"},
  });
  return list;
}

}  // namespace game
