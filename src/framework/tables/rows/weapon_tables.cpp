#include "framework/tables/rows/weapon_tables.h"

#include "framework/tables/columns.h"

namespace game {

const engine::Fields& ResWeapon::fields() {
  using R = ResWeapon;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key; 1 is the weapon to start with", column::key},
      {"name", &R::name, "its name"},
      {"weaponDes", &R::weaponDes, "what it is, on the tree"},
      {"weaponFunc", &R::weaponFunc, "what it does, on the tree"},
      {"iconPath", &R::iconPath, "its picture", column::picture},
      {"initCardGroup",
       &R::initCardGroup,
       "the groups of cards that a run with it begins with",
       {.refersTo = "card group"}},
      {"coreBuff", &R::coreBuff, "the buff that makes it special", column::buff},
      {"actorIDs", &R::actorIDs, "its heroes; the first is played", {.required = true, .refersTo = "ResActor"}},
      {"coreBuffScreenEffectsID", &R::coreBuffScreenEffectsID, "with that buff", column::screenEffect},
      {"normalAttack1", &R::normalAttack1, "the first blow", column::action},
      {"normalAttack2", &R::normalAttack2, "the second blow in a row", column::action},
      {"normalAttack3", &R::normalAttack3, "the third blow in a row", column::action},
      {"specialAttack", &R::specialAttack, "the special attack", column::action},
      {"rollingAction", &R::rollingAction, "the roll", column::action},
      {"attackIcon", &R::attackIcon, "on the button of the attack", column::skillIcon},
      {"rollingIcon", &R::rollingIcon, "on the button of the roll", column::skillIcon},
      {"usualStateParams", &R::usualStateParams, "numbers of its usual state"},
      {"coreStateParams", &R::coreStateParams, "numbers while its buff is at work"},
      {"usualStateAIParams", &R::usualStateAIParams, "the same for automatic play"},
      {"coreStateAIParams", &R::coreStateAIParams, "the same for automatic play"},
      {"skillParams", &R::skillParams, "the skills that are explained", {.refersTo = "ResWeaponDesc"}},
  });
  return list;
}

const engine::Fields& ResWeaponDesc::fields() {
  using R = ResWeaponDesc;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the skill's name"},
      {"description", &R::description, "what it does"},
      {"fileName", &R::fileName, "its picture", column::skillIcon},
  });
  return list;
}

const engine::Fields& ResWeaponLevel::fields() {
  using R = ResWeaponLevel;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key: the weapon", {.required = true, .refersTo = "ResWeapon"}},
      {"level", &R::level, "the other half of the key", column::key},
      {"atk", &R::atk, "more attack"},
      {"def", &R::def, "more defence"},
      {"hp", &R::hp, "more health"},
      {"movespeed", &R::movespeed, "more speed"},
      {"attackspeed", &R::attackspeed, "faster attacks"},
      {"critRatio", &R::critRatio, "more critical hits, in percent"},
      {"critDamage", &R::critDamage, "harder critical hits, in percent"},
      {"upgradeCost", &R::upgradeCost, "of the next level: emblems, primal horns, sword horns", column::price},
  });
  return list;
}

const engine::Fields& ResWeaponUnlock::fields() {
  using R = ResWeaponUnlock;
  static constexpr engine::FieldRule head{.refersTo = "picture:Slot/Head/EvolutionaryTree/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key: the weapon", {.required = true, .refersTo = "ResWeapon"}},
      {"iconPath", &R::iconPath, "the hero's head", head},
      {"atk", &R::atk, "more attack for owning it, with every weapon"},
      {"def", &R::def, "more defence"},
      {"hp", &R::hp, "more health"},
      {"movespeed", &R::movespeed, "more speed"},
      {"attackspeed", &R::attackspeed, "faster attacks"},
      {"critRatio", &R::critRatio, "more critical hits, in percent"},
      {"critDamage", &R::critDamage, "harder critical hits, in percent"},
      {"unlockCost", &R::unlockCost, "its price: emblems, primal horns, sword horns", column::price},
      {"unlocked", &R::unlocked, "1: owned from the start; -1: not in use", {.min = -1, .max = 1}},
      {"preWeapon", &R::preWeapon, "must be owned first", column::weapon},
      {"unlockStage", &R::unlockStage, "the chapter that must be reached first", {.min = 0}},
      {"nodeOffset", &R::nodeOffset, "its place on the tree"},
      {"rootBranchLength", &R::rootBranchLength, "of the branch from the root"},
      {"branchIcon0", &R::branchIcon0, "a branch beside it", column::branchPicture},
      {"branchOffset0", &R::branchOffset0, "where that branch is"},
      {"branchRotation0", &R::branchRotation0, "how far it is turned, in degrees"},
      {"branchScale0", &R::branchScale0, "how large it is"},
      {"branchLayout0", &R::branchLayout0, "1: in front; -1: behind", {.min = -1, .max = 1}},
      {"branchIcon1", &R::branchIcon1, "a second branch", column::branchPicture},
      {"branchOffset1", &R::branchOffset1, "where that branch is"},
      {"branchRotation1", &R::branchRotation1, "how far it is turned, in degrees"},
      {"branchScale1", &R::branchScale1, "how large it is"},
      {"branchLayout1", &R::branchLayout1, "1: in front; -1: behind", {.min = -1, .max = 1}},
      {"branchIcon2", &R::branchIcon2, "a third branch", column::branchPicture},
      {"branchOffset2", &R::branchOffset2, "where that branch is"},
      {"branchRotation2", &R::branchRotation2, "how far it is turned, in degrees"},
      {"branchScale2", &R::branchScale2, "how large it is"},
      {"branchLayout2", &R::branchLayout2, "1: in front; -1: behind", {.min = -1, .max = 1}},
  });
  return list;
}

}  // namespace game
