/*
 * Adds up, for the hero of each weapon, the lowering of damage that may come together, and reports
 * sums above a limit. What all heroes share is summed once: buffs from objects, cards and the
 * highest global buff. Each weapon then gets a copy, to which its talents and the hero's first
 * buffs are added.
 */
#include "app/content/reduction_check.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <utility>

#include "entities/entity_attributes.h"
#include "entities/skill_effect.h"
#include "framework/tables/arguments.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/tables/tables.h"
#include "skills/buffs/change_buffs.h"

namespace game {
namespace {

// The comparison is strict, so exactly this much is still allowed.
constexpr float mostPercent = 75;

// Monsters hurt physically. The two attributes lower the damage one after the other.
struct Reduction {
  // Percentages of the same attribute are added, and only percent() combines the two sums.
  float ofAll = 0, ofPhysics = 0;
  std::string parts;

  void add(std::string_view name, EntityAttributeMap attribute, float percent) {
    // Values that raise the damage are left out and don't offset others, so the sum is the worst
    // case.
    if (percent <= 0) return;
    if (attribute == EntityAttributeMap::HurtReduce)
      ofAll += percent;
    else if (attribute == EntityAttributeMap::PhysicsReduce)
      ofPhysics += percent;
    else
      return;
    parts += fmt::format("{}{} {:g}%", parts.empty() ? "" : ", ", name, percent);
  }
  // With 50 and 40, half of the damage passes the first and 60% of that the second, so 100 - 50 *
  // 60 / 100 = 70% is taken away. The limits at 0 matter when both sums exceed 100: two of 120
  // would otherwise multiply to a positive rest and give 96%.
  float percent() const { return 100 - std::max(0.0f, 100 - ofAll) * std::max(0.0f, 100 - ofPhysics) / 100; }
};

// An id that occurs twice in `ids` counts twice. Ids without a row and changes that aren't flat
// are skipped.
void addBuffs(Reduction& sum, const Tables& tables, const auto& ids) {
  const auto* buffs = tableOf<ResBuffSO>(tables);
  for (const int id : ids) {
    const ResBuff* buff = buffs ? buffs->find(id) : nullptr;
    if (!buff || buff->type != ResBuffType::AttributeChange) continue;
    const auto change = readArguments<AttributeChangeArguments>(buff->args);
    if (change.type == AttributeModifiedType::Flat) sum.add(buff->name, change.attribute, change.value);
  }
}

// Only the talents of the weapon in use count, but the milestones of all weapons.
void addTalents(Reduction& sum, const Tables& tables, int weapon) {
  const auto add = [&sum](const auto& row, const std::string& name) {
    if (row.attrType == ResTalentType::Attribute)
      sum.add(name, static_cast<EntityAttributeMap>(row.attrKey), row.attrValue);
  };
  for (const ResWeaponTalent& talent : rowsOf<ResWeaponTalentSO>(tables))
    if (talent.weaponid == weapon) add(talent, talent.name);
  for (const ResWeaponTalentMod& mod : rowsOf<ResWeaponTalentModSO>(tables)) add(mod, mod.modName);
}

// Follows each object to its success effects and takes the buffs that their arguments refer to.
// The set makes a buff count once, even if several objects give it.
std::set<int> buffsOfObjects(const Tables& tables, const SkillEffectHandlers& handlers) {
  const auto* effects = tableOf<ResSkillEffectSO>(tables);
  std::set<int> buffs;
  for (const ResInteractable& object : rowsOf<ResInteractableSO>(tables))
    for (const int id : object.successEffectIDs) {
      const ResSkillEffect* effect = effects ? effects->find(id) : nullptr;
      const auto kind = effect ? handlers.of.find(effect->type) : handlers.of.end();
      if (kind == handlers.of.end() || !kind->second.arguments) continue;
      // The check is made only for its references, so it needs no name and its faults are ignored.
      for (const auto& reference : ArgumentCheck("", kind->second.arguments->fields(), effect->args).references)
        if (reference.kind == ResBuff::table) buffs.insert(std::stoi(reference.name));
    }
  return buffs;
}

// Of two cards that exclude each other, only the one with the greater sum counts.
bool counts(const Tables& tables, const ResRogueCard& card) {
  // The id breaks ties. If cards 4 and 9 exclude each other and both take away 30%, only 9 counts,
  // whereas without the id neither would.
  const auto worth = [&tables](const ResRogueCard& one) {
    Reduction sum;
    addBuffs(sum, tables, one.buffID);
    return std::pair(sum.percent(), one.id);
  };
  const auto* cards = tableOf<ResRogueCardSO>(tables);
  return std::ranges::all_of(card.exclusiveCardIDs, [&](int id) {
    // The table exists here, because `card` is one of its rows. An excluded id without a row
    // excludes nothing.
    const ResRogueCard* other = cards->find(id);
    return !other || worth(card) > worth(*other);
  });
}

}  // namespace

std::vector<std::string> checkDamageReduction(const Tables& tables, const SkillEffectHandlers& handlers) {
  Reduction common;
  addBuffs(common, tables, buffsOfObjects(tables, handlers));
  for (const ResRogueCard& card : rowsOf<ResRogueCardSO>(tables))
    if (counts(tables, card)) addBuffs(common, tables, card.buffID);
  // Levels aren't added up, only the highest counts. Without any rows it stays 0, which add()
  // ignores.
  int boost = 0;
  for (const ResGlobalBuff& level : rowsOf<ResGlobalBuffSO>(tables)) boost = std::max(boost, level.HRValue);
  common.add("the last global buff", EntityAttributeMap::HurtReduce, static_cast<float>(boost));

  std::vector<std::string> lines;
  for (const ResWeapon& weapon : rowsOf<ResWeaponSO>(tables)) {
    const auto* actors = tableOf<ResActorSO>(tables);
    // Only the first actor of a weapon is looked at, and a weapon without one is skipped.
    const ResActor* hero = actors && !weapon.actorIDs.empty() ? actors->find(weapon.actorIDs[0]) : nullptr;
    if (!hero) continue;
    // A copy, so that the talents of one weapon don't count for the next.
    Reduction sum = common;
    addTalents(sum, tables, weapon.id);
    addBuffs(sum, tables, hero->initBuffIDs);
    if (sum.percent() > mostPercent)
      lines.push_back(
          fmt::format("{} {}: together, all that lowers the damage of this hero takes away {:.0f}%, and "
                      "{:g}% is the most: {}",
                      hero->table, hero->id, sum.percent(), mostPercent, sum.parts));
  }
  return lines;
}

}  // namespace game
