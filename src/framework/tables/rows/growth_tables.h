// The tables of progression between runs: weapon talents, hero levels and global buffs.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/tables/table.h"

namespace game {

enum class ResTalentType { Attribute = 0, Skill = 1 };

// The profile stores a learned talent as id x 100 + level.
struct ResWeaponTalent {
  static constexpr std::string_view table = "ResWeaponTalent";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  int weaponid = 0;
  int level = 0;
  std::string name;
  std::string backPath, iconPath;
  int preTalent = 0;
  std::string sonBranchid;
  int sonBranchLayout = 0;
  engine::Vec2 nodeStartOffset{0, 0}, nodeEndOffset{0, 0};
  ResTalentType attrType = ResTalentType::Attribute;
  int attrKey = 0;
  float attrValue = 0;
  std::string desc, modDesc;
  std::vector<int> unlockCost = {0, 0, 0};
  engine::Vec2 branchScale{1, 1};
  float nodeScale = 1;
  bool unlocked = false;
};
struct ResWeaponTalentSO : Table<ResWeaponTalent, &ResWeaponTalent::id, &ResWeaponTalent::level> {
  using Table::Table;
  Index<ResWeaponTalent, int> byWeapon{rows(), &ResWeaponTalent::weaponid};
};

// What every hero gains when the player has learned more than `talentNum` levels of one weapon's talents.
struct ResWeaponTalentMod {
  static constexpr std::string_view table = "ResWeaponTalentMod";
  static const engine::Fields& fields();

  int id = 0;
  int weaponid = 0;
  std::string modName;
  std::string iconPath;
  int talentNum = 0;
  ResTalentType attrType = ResTalentType::Attribute;
  int attrKey = 0;
  float attrValue = 0;
  std::string modDes, effectDes;
};
using ResWeaponTalentModSO = Table<ResWeaponTalentMod, &ResWeaponTalentMod::weaponid>;

// What every hero gains when the player has learned more than `talentNum` levels of talents in total.
struct ResWeaponTalentTotalMod : HeroAttributes {
  static constexpr std::string_view table = "ResWeaponTalentTotalMod";
  static const engine::Fields& fields();

  int id = 0;
  int talentNum = 0;
};
using ResWeaponTalentTotalModSO = Table<ResWeaponTalentTotalMod, &ResWeaponTalentTotalMod::id>;

// All heroes use the rows of actor 2.
struct ResLevelAttribute : HeroAttributes {
  static constexpr std::string_view table = "ResLevelAttribute";
  static const engine::Fields& fields();

  int index = 0;
  int actorId = 0;
  int level = 0;
};
using ResLevelAttributeSO = Table<ResLevelAttribute, &ResLevelAttribute::actorId, &ResLevelAttribute::level>;

struct ResLevelCost {
  static constexpr std::string_view table = "ResLevelCost";
  static const engine::Fields& fields();

  int index = 0;
  int level = 0;
  int upgradeCost = -1;
};
using ResLevelCostSO = Table<ResLevelCost, &ResLevelCost::level>;

struct ResGlobalBuff {
  static constexpr std::string_view table = "ResGlobalBuff";
  static const engine::Fields& fields();

  int ID = 0;
  int DEExp = 0, DEValue = 0;
  int HRExp = 0, HRValue = 0;
  int MSExp = 0, MSValue = 0;
  int ASExp = 0, ASValue = 0;
  int TimeExp = 0, TimeValue = 0;
};
using ResGlobalBuffSO = Table<ResGlobalBuff, &ResGlobalBuff::ID>;

}  // namespace game
