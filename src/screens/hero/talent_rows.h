// The talents and milestones of one weapon, as its window shows them. A talent has a row for each level; the
// window shows that of its highest learned level, or the first if none is learned.
#pragma once

#include <optional>
#include <span>
#include <vector>

namespace game {

struct ResWeaponTalent;
struct ResWeaponTalentMod;

class TalentRows {
 public:
  void ReadData(int weaponID);

  std::span<const int> ids() const { return ids_; }  // in table order
  // The shown rows of these talents, in the same order.
  std::span<const ResWeaponTalent* const> talents() const { return talents_; }
  std::span<const ResWeaponTalentMod* const> talentMods() const { return talentMods_; }

  std::optional<std::size_t> talentsContainID(int id) const;  // its index
  const ResWeaponTalent* getTalentByID(int id) const;         // its shown row, or null
  const ResWeaponTalentMod* GetModByNum(int num) const;       // the first with that `talentNum`, or null

  // Returns what the talent adds at the row's level, together with the levels below. Haste is in percent too. A
  // talent that changes a skill has no such number, and gives -1.
  static float GetTalentValue(const ResWeaponTalent& row);

 private:
  static float GetTalentAttribute(const ResWeaponTalent& row);

  std::vector<int> ids_;
  std::vector<const ResWeaponTalent*> talents_;
  std::span<const ResWeaponTalentMod* const> talentMods_;
};

}  // namespace game
