// The weapon tables: definitions, bonuses per level, and the layout of the weapon tree where they are unlocked.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

// What levels, weapons and talents add to a hero.
struct HeroAttributes {
  // Base of both the level rows and the unlock rows, so code that adds up bonuses can take either
  // through a reference to this type.
  float atk = 0, def = 0, hp = 0, movespeed = 0, attackspeed = 0, critRatio = 0, critDamage = 0;
};

// Weapon 1 is the starting weapon.
struct ResWeapon {
  static constexpr std::string_view table = "ResWeapon";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string weaponDes, weaponFunc;
  std::string iconPath;
  std::vector<int> initCardGroup;
  int coreBuff = 0;
  std::vector<int> actorIDs;  // the first is the playable hero
  std::vector<int> coreBuffScreenEffectsID;
  int normalAttack1 = 0, normalAttack2 = 0, normalAttack3 = 0, specialAttack = 0, rollingAction = 0;
  std::string attackIcon, rollingIcon;
  std::vector<float> usualStateParams, coreStateParams, usualStateAIParams, coreStateAIParams;
  std::vector<int> skillParams;
};
// Rows can be found by weapon id through the base class and by hero through byActor. The base is
// constructed first, so rows() is already filled when byActor is built, and the index points into
// the vector that the table keeps.
struct ResWeaponSO : Table<ResWeapon, &ResWeapon::id> {
  using Table::Table;
  // Only the first actor becomes the key: a row with actorIDs {7, 8} is found under 7 but not
  // under 8. A row with an empty list gets no key and is left out of the index.
  Index<ResWeapon, int> byActor{rows(), [](const ResWeapon& row) {
                                  return row.actorIDs.empty() ? std::nullopt : std::optional(row.actorIDs[0]);
                                }};
};

struct ResWeaponDesc {
  static constexpr std::string_view table = "ResWeaponDesc";
  static const engine::Fields& fields();

  int id = 0;
  std::string name;
  std::string description;
  std::string fileName;
};
using ResWeaponDescSO = Table<ResWeaponDesc, &ResWeaponDesc::id>;

// The key is the pair of id and level, so find() needs both, in that order. `index` is not part of
// the key.
struct ResWeaponLevel : HeroAttributes {
  static constexpr std::string_view table = "ResWeaponLevel";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  int level = 0;
  std::vector<int> upgradeCost = {0, 0, 0};
};
using ResWeaponLevelSO = Table<ResWeaponLevel, &ResWeaponLevel::id, &ResWeaponLevel::level>;

struct ResWeaponUnlock : HeroAttributes {
  static constexpr std::string_view table = "ResWeaponUnlock";
  static const engine::Fields& fields();

  int id = 0;
  std::string iconPath;
  std::vector<int> unlockCost = {0, 0, 0};
  int unlocked = 0;  // 1: owned from the start; -1: not in use
  int preWeapon = 0;
  int unlockStage = 0;
  engine::Vec2 nodeOffset{0, 0};
  float rootBranchLength = 0;
  std::string branchIcon0, branchIcon1, branchIcon2;
  engine::Vec2 branchOffset0{0, 0}, branchOffset1{0, 0}, branchOffset2{0, 0};
  float branchRotation0 = 0, branchRotation1 = 0, branchRotation2 = 0;
  engine::Vec2 branchScale0{1, 1}, branchScale1{1, 1}, branchScale2{1, 1};
  int branchLayout0 = 0, branchLayout1 = 0, branchLayout2 = 0;
};
struct ResWeaponUnlockSO : Table<ResWeaponUnlock, &ResWeaponUnlock::id> {
  using Table::Table;
  // A bool key splits the table in two: all(true) returns the rows whose `unlocked` is anything
  // but -1, and all(false) the rest, each in table order.
  Index<ResWeaponUnlock, bool> byUse{rows(), [](const ResWeaponUnlock& row) { return row.unlocked != -1; }};
};

}  // namespace game
