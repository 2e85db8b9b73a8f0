#include "framework/tables/rows/growth_tables.h"

#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResTalentType> {
  static constexpr std::string_view names[] = {"Attribute", "Skill"};
};
}  // namespace engine

namespace game {
namespace {

// The screen adds "_n" to the picture's name for a learned talent and "_d" for others.
constexpr engine::FieldRule talentPicture{.refersTo = "picture pair:Slot/Talent/"};

}  // namespace

const engine::Fields& ResWeaponTalent::fields() {
  using R = ResWeaponTalent;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"id", &R::id, "the key", column::key},
      {"weaponid", &R::weaponid, "whose talent it is", column::weapon},
      {"level", &R::level, "the other half of the key", {.min = 1, .max = 99, .required = true}},
      {"name", &R::name, "its name"},
      {"backPath", &R::backPath, "the picture behind its sign", talentPicture},
      {"iconPath", &R::iconPath, "its sign", talentPicture},
      {"preTalent", &R::preTalent, "must be learned first: its id x 100 + level; 0: none"},
      {"sonBranchid", &R::sonBranchid, "the branch that leads to it", column::branchPicture},
      {"sonBranchLayout",
       &R::sonBranchLayout,
       "1: to the right; 0: upwards; -1: to the left",
       {.min = -1, .max = 1}},
      {"nodeStartOffset", &R::nodeStartOffset, "where the branch begins, from the talent before"},
      {"nodeEndOffset", &R::nodeEndOffset, "where the talent is, from the branch's end"},
      {"attrType", &R::attrType, "whether it changes an attribute or a skill"},
      {"attrKey", &R::attrKey, "which one"},
      {"attrValue", &R::attrValue, "by how much"},
      {"desc", &R::desc, "what it does"},
      {"modDesc", &R::modDesc, "what it gives; /replace0 is the hero, /replace1 the attribute"},
      {"unlockCost", &R::unlockCost, "its price: emblems, primal horns, sword horns", column::price},
      {"branchScale", &R::branchScale, "how large the branch is"},
      {"nodeScale", &R::nodeScale, "how large the talent is drawn", {.min = 0}},
      {"unlocked", &R::unlocked, "learned from the start"},
  });
  return list;
}

const engine::Fields& ResWeaponTalentMod::fields() {
  using R = ResWeaponTalentMod;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "for the author's own numbering"},
      {"weaponid", &R::weaponid, "the key: the weapon that gains it", {.required = true, .refersTo = "ResWeapon"}},
      {"modName", &R::modName, "its name"},
      {"iconPath", &R::iconPath, "its sign", talentPicture},
      {"talentNum", &R::talentNum, "needs more talents of the weapon than this", {.min = 0}},
      {"attrType", &R::attrType, "whether it changes an attribute or a skill"},
      {"attrKey", &R::attrKey, "which one"},
      {"attrValue", &R::attrValue, "by how much"},
      {"modDes", &R::modDes, "what it is"},
      {"effectDes", &R::effectDes,
       "what it does; /replace0 is the hero, /replace1 the attribute, /replace2 how much"},
  });
  return list;
}

const engine::Fields& ResWeaponTalentTotalMod::fields() {
  using R = ResWeaponTalentTotalMod;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"talentNum", &R::talentNum, "needs more talents in all than this; only the highest counts", {.min = 0}},
      {"atk", &R::atk, "more attack"},
      {"def", &R::def, "more defence"},
      {"hp", &R::hp, "more health"},
      {"movespeed", &R::movespeed, "more speed"},
      {"attackspeed", &R::attackspeed, "faster attacks"},
      {"critRatio", &R::critRatio, "more critical hits, in percent"},
      {"critDamage", &R::critDamage, "harder critical hits, in percent"},
  });
  return list;
}

const engine::Fields& ResLevelAttribute::fields() {
  using R = ResLevelAttribute;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"actorId", &R::actorId, "the key: all heroes grow like 2", {.required = true, .refersTo = "ResActor"}},
      {"level", &R::level, "the other half of the key", column::key},
      {"atk", &R::atk, "attack at that level"},
      {"def", &R::def, "defence"},
      {"hp", &R::hp, "health"},
      {"movespeed", &R::movespeed, "units in a second"},
      {"attackspeed", &R::attackspeed, "1 is the speed of the animations"},
      {"critRatio", &R::critRatio, "the chance of a critical hit, in percent"},
      {"critDamage", &R::critDamage, "its damage in percent; 150 is half as much again"},
  });
  return list;
}

const engine::Fields& ResLevelCost::fields() {
  using R = ResLevelCost;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "for the author's own numbering"},
      {"level", &R::level, "the key", column::key},
      {"upgradeCost", &R::upgradeCost, "gold for the next level; -1: there is none", {.min = -1}},
  });
  return list;
}

const engine::Fields& ResGlobalBuff::fields() {
  using R = ResGlobalBuff;
  static const engine::Fields list = engine::Fields::of<R>({
      {"ID", &R::ID, "the key: the buff's level", column::key},
      {"DEExp", &R::DEExp, "experience from here to the next level of more damage", {.min = 0}},
      {"DEValue", &R::DEValue, "more damage at this level, in percent"},
      {"HRExp", &R::HRExp, "the same for less hurt", {.min = 0}},
      {"HRValue", &R::HRValue, "less hurt, in percent"},
      {"MSExp", &R::MSExp, "the same for speed", {.min = 0}},
      {"MSValue", &R::MSValue, "more speed, in percent"},
      {"ASExp", &R::ASExp, "the same for faster attacks", {.min = 0}},
      {"ASValue", &R::ASValue, "faster attacks, in percent"},
      {"TimeExp", &R::TimeExp, "the same for a faster game", {.min = 0}},
      {"TimeValue", &R::TimeValue, "a faster game, in percent; 0: no such level"},
  });
  return list;
}

}  // namespace game
