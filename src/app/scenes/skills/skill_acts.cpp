/*
 * Builds the list of acts from the game's tables, and merges chosen ones into a single act.
 * findSkillActs() walks the cards, keeps those that give a main core, and adds each one plain and
 * upgraded, followed by a fixed set of statuses and reactions. combineSkillActs() then looks up
 * keys in such a list and joins the weapons, buffs and effects that it finds.
 */
#include "app/scenes/skills/skill_acts.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <stdexcept>

#include "engine/core/number_text.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/buff_factory.h"
#include "entities/buffs/element_const.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/weapon_tables.h"

namespace game {
namespace {

void append(std::vector<int>& to, const std::vector<int>& ids) { to.insert(to.end(), ids.begin(), ids.end()); }

// The table doesn't tell a core from another buff, so this makes a temporary buff of each row's
// type and looks at its class. A type without a factory is skipped beforehand, since at() would
// throw for it.
bool givesMainCore(const ResRogueCard& card, const ResourcesManager& tables, const BuffFactory& buffs) {
  return std::ranges::any_of(card.buffID, [&](int id) {
    const ResBuff* row = tables.GetResBuff(id);
    if (!row || !buffs.of.contains(row->type)) return false;
    const auto core = std::dynamic_pointer_cast<BaseCoreBuff>(buffs.of.at(row->type).make());
    return core && !core->BaseAppended;
  });
}

// Takes the first weapon in the table whose initial card groups include the card's group. With 0,
// the skill belongs to no weapon.
int weaponStartingWith(const ResRogueCard& card, const ResourcesManager& tables) {
  for (const ResWeapon& weapon : tables.SOLoader.GetSO<ResWeaponSO>()->rows())
    if (std::ranges::count(weapon.initCardGroup, card.group) > 0) return weapon.id;
  return 0;
}

// An upgrade requires the skill or its other upgrades, and nothing else. It follows them in the table.
SkillAct upgraded(SkillAct act, const ResRogueCard& skill, const ResRogueCardSO& cards) {
  // Grows during the single pass below. If B requires A, and C requires A and B, then B is held by
  // the time C is tested.
  std::set<int> held{skill.id};
  const auto isHeld = [&](const std::vector<int>& ids) {
    return std::ranges::all_of(ids, [&](int id) { return held.contains(id); });
  };
  for (const ResRogueCard& card : cards.rows()) {
    // The test for empty matters: all_of() is true for an empty list, so every card without
    // requirements would count as an upgrade.
    if (card.GetPreCardsID().empty() || !std::ranges::all_of(card.GetPreCardsID(), isHeld)) continue;
    held.insert(card.id);
    append(act.buffs, card.buffID);
  }
  act.key += "+";
  act.name += " +";
  return act;
}

void addStatusesAndReactions(std::vector<SkillAct>& acts, const ResourcesManager& tables) {
  using namespace ElementConst;
  // The order and the repeats count, because the effects are run in turn: "static" applies the
  // same one twice, and "deflagration" puts burn on top of toxic.
  const std::pair<std::string, std::vector<int>> all[] = {
      {"burn", {BurnBuffID}},
      {"static", {ElectrificationBuffID, ElectrificationBuffID}},
      {"heavy", {HeavyBuffID}},
      {"vines", {ParasiticBuffID}},
      {"toxic", {ToxicBuffID, ToxicBuffID}},
      {"superconduction", {BurnBuffID, ElectrificationBuffID}},
      {"stone", {ElectrificationBuffID, HeavyBuffID}},
      {"bramble", {HeavyBuffID, ParasiticBuffID}},
      {"spirits", {ParasiticBuffID, ToxicBuffID}},
      {"deflagration", {ToxicBuffID, BurnBuffID}},
  };
  const auto keywords = tables.SOLoader.GetSO<ResRogueDescSO>()->rows();
  for (const auto& [key, effects] : all) {
    // The key also finds the translated keyword. If the table has none, the key itself serves as
    // the name.
    const auto keyword = std::ranges::find(keywords, key, &ResRogueDesc::str);
    acts.push_back({.key = key, .name = keyword == keywords.end() ? key : keyword->display, .effects = effects});
  }
}

// A number is taken as a buff before the keys are searched, and isn't checked here.
// createPerformer() skips a number that has no row.
SkillAct actOf(const std::vector<SkillAct>& acts, std::string_view key) {
  if (const auto buff = engine::parseInt(key)) return {.key = {}, .name = std::string(key), .buffs = {*buff}};
  if (const auto found = std::ranges::find(acts, key, &SkillAct::key); found != acts.end()) return *found;
  std::string keys;
  for (const SkillAct& act : acts) keys += " " + act.key;
  throw std::runtime_error(fmt::format("There is no {} to show. There are:{}", key, keys));
}

}  // namespace

std::vector<SkillAct> findSkillActs(const ResourcesManager& tables, const BuffFactory& buffs) {
  std::vector<SkillAct> acts;
  const ResRogueCardSO& cards = *tables.SOLoader.GetSO<ResRogueCardSO>();
  for (const ResRogueCard& card : cards.rows()) {
    if (!givesMainCore(card, tables, buffs)) continue;
    const SkillAct plain{card.iconPath, card.name, weaponStartingWith(card, tables), card.buffID};
    acts.push_back(plain);
    acts.push_back(upgraded(plain, card, cards));
  }
  addStatusesAndReactions(acts, tables);
  return acts;
}

SkillAct combineSkillActs(const std::vector<SkillAct>& acts, std::string_view keys) {
  SkillAct all{.key = std::string(keys), .name = {}};
  // For "nutburst+,104121" the first key spans 0 to 9 and the second 10 to 16, where min() turns
  // the missing comma into the end of the text. Empty `keys` give an act with nothing in it.
  for (std::size_t begin = 0, end = 0; begin < keys.size(); begin = end + 1) {
    end = std::min(keys.find(',', begin), keys.size());
    const SkillAct one = actOf(acts, keys.substr(begin, end - begin));
    all.name += (begin == 0 ? "" : ", ") + one.name;
    // An act has room for one weapon, so the last key that needs one wins.
    if (one.weapon != 0) all.weapon = one.weapon;
    append(all.buffs, one.buffs);
    append(all.effects, one.effects);
  }
  return all;
}

}  // namespace game
