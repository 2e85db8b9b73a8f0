#include "framework/tables/rows/weapon_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace game {

const engine::Fields& ResWeapon::fields() {
  using R = ResWeapon;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key; 1 is the weapon to start with", column::key},
      {"name", &R::name, "the display name"},
      {"weaponDes", &R::weaponDes, "the description on the weapon tree"},
      {"weaponFunc", &R::weaponFunc, "the ability text on the weapon tree"},
      {"iconPath", &R::iconPath, "the icon sprite", column::sprite},
      {"initCardGroup",
       &R::initCardGroup,
       "the card groups that a run with this weapon starts with",
       {.refersTo = "card group"}},
      {"coreBuff", &R::coreBuff, "unused", column::buff},
      {"actorIDs", &R::actorIDs, "its heroes; the first is used", {.required = true, .refersTo = "ResActor"}},
      {"coreBuffScreenEffectsID", &R::coreBuffScreenEffectsID, "unused", column::screenEffect},
      {"normalAttack1", &R::normalAttack1, "unused", column::action},
      {"normalAttack2", &R::normalAttack2, "unused", column::action},
      {"normalAttack3", &R::normalAttack3, "unused", column::action},
      {"specialAttack", &R::specialAttack, "unused", column::action},
      {"rollingAction", &R::rollingAction, "unused", column::action},
      {"attackIcon", &R::attackIcon, "the icon of the attack button", column::skillIcon},
      {"rollingIcon", &R::rollingIcon, "the icon of the roll button", column::skillIcon},
      {"usualStateParams", &R::usualStateParams, "unused"},
      {"coreStateParams", &R::coreStateParams, "unused"},
      {"usualStateAIParams", &R::usualStateAIParams, "unused"},
      {"coreStateAIParams", &R::coreStateAIParams, "unused"},
      {"skillParams", &R::skillParams, "the skill descriptions to show", {.refersTo = "ResWeaponDesc"}},
  });
  return list;
}

const engine::Fields& ResWeaponDesc::fields() {
  using R = ResWeaponDesc;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the skill's name"},
      {"description", &R::description, "the skill's description"},
      {"fileName", &R::fileName, "the icon sprite", column::skillIcon},
  });
  return list;
}

const engine::Fields& ResWeaponLevel::fields() {
  using R = ResWeaponLevel;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key: the weapon", {.required = true, .refersTo = "ResWeapon"}},
      {"level", &R::level, "the second part of the key", column::key},
      {"atk", &R::atk, "attack bonus, in percent"},
      {"def", &R::def, "defence bonus, in percent"},
      {"hp", &R::hp, "max HP bonus, in percent"},
      {"movespeed", &R::movespeed, "move speed bonus, in percent"},
      {"attackspeed", &R::attackspeed, "attack speed bonus; 0.01 is one percent"},
      {"critRatio", &R::critRatio, "critical hit chance bonus, in percent"},
      {"critDamage", &R::critDamage, "critical hit damage bonus, in percent"},
      {"upgradeCost", &R::upgradeCost, "next level's price: emblems, primal horns, sword horns", column::price},
  });
  return list;
}

const engine::Fields& ResWeaponUnlock::fields() {
  using R = ResWeaponUnlock;
  static constexpr engine::FieldRule head{.refersTo = "sprite:Slot/Head/EvolutionaryTree/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the weapon", {.required = true, .refersTo = "ResWeapon"}},
      {"iconPath", &R::iconPath, "the hero's portrait", head},
      {"atk", &R::atk, "points of attack for owning it, whichever weapon is equipped"},
      {"def", &R::def, "points of defence"},
      {"hp", &R::hp, "points of max HP"},
      {"movespeed", &R::movespeed, "move speed bonus, in units per second"},
      {"attackspeed", &R::attackspeed, "attack speed bonus; 0.01 is one percent"},
      {"critRatio", &R::critRatio, "critical hit chance bonus, in percent"},
      {"critDamage", &R::critDamage, "critical hit damage bonus, in percent"},
      {"unlockCost", &R::unlockCost, "its price: emblems, primal horns, sword horns", column::price},
      {"unlocked", &R::unlocked, "1: owned from the start; -1: not in use", {.min = -1, .max = 1}},
      {"preWeapon", &R::preWeapon, "the weapon that must be owned first", column::weapon},
      {"unlockStage", &R::unlockStage, "the chapter that must be reached first", {.min = 0}},
      {"nodeOffset", &R::nodeOffset, "its position on the weapon tree"},
      {"rootBranchLength", &R::rootBranchLength, "the length of the branch from the root"},
      {"branchIcon0", &R::branchIcon0, "the sprite of a branch beside it", column::branchSprite},
      {"branchOffset0", &R::branchOffset0, "the position of that branch"},
      {"branchRotation0", &R::branchRotation0, "the rotation of that branch, in degrees"},
      {"branchScale0", &R::branchScale0, "the scale of that branch"},
      {"branchLayout0", &R::branchLayout0, "1: in front; -1: behind", {.min = -1, .max = 1}},
      {"branchIcon1", &R::branchIcon1, "the sprite of a second branch", column::branchSprite},
      {"branchOffset1", &R::branchOffset1, "the position of that branch"},
      {"branchRotation1", &R::branchRotation1, "the rotation of that branch, in degrees"},
      {"branchScale1", &R::branchScale1, "the scale of that branch"},
      {"branchLayout1", &R::branchLayout1, "1: in front; -1: behind", {.min = -1, .max = 1}},
      {"branchIcon2", &R::branchIcon2, "the sprite of a third branch", column::branchSprite},
      {"branchOffset2", &R::branchOffset2, "the position of that branch"},
      {"branchRotation2", &R::branchRotation2, "the rotation of that branch, in degrees"},
      {"branchScale2", &R::branchScale2, "the scale of that branch"},
      {"branchLayout2", &R::branchLayout2, "1: in front; -1: behind", {.min = -1, .max = 1}},
  });
  return list;
}

}  // namespace game
