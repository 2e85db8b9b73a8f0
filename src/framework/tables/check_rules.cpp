#include "framework/tables/check_rules.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace game {
namespace {

// --- rows by themselves

void pairs(TableRules& rules) {
  const auto check = [&](std::string_view table, int id, std::string_view column, const auto& list) {
    if (!list.empty() && list.size() != 2)
      rules.add(fmt::format("{} {}", table, id), fmt::format("{} has 2 entries or none", column));
  };
  for (const ResAction& row : rules.rows<ResActionSO>())
    check(row.table, row.id, "firstCDRange", row.firstCDRange);
  for (const ResAIAction& row : rules.rows<ResAIActionSO>()) {
    check(row.table, row.id, "conditionDistanceParams", row.conditionDistanceParams);
    check(row.table, row.id, "conditionAngleParams", row.conditionAngleParams);
  }
  for (const ResGameUnlock& row : rules.rows<ResGameUnlockSO>())
    check(row.table, row.id, "excuteGuideIDs", row.excuteGuideIDs);
}

void effectsOfAnimations(TableRules& rules) {
  for (const ResAnimationConfig& row : rules.rows<ResAnimationConfigSO>()) {
    const std::size_t count = row.baseEffectSOName.size();
    if (row.baseEffectDelay.size() != count || row.baseEffectIsFollowLogicDirect.size() != count ||
        row.baseEffectIsNeedParallel.size() != count || row.baseEffectParents.size() != count)
      rules.add(fmt::format("ResAnimationConfig {}", row.id), "the lists of baseEffect are not equally long");
  }
}

// Weights are added up as whole numbers.
void weightsOfMinds(TableRules& rules) {
  for (const ResAIGroup& row : rules.rows<ResAIGroupSO>()) {
    const std::string where = fmt::format("ResAIGroup {}", row.id);
    if (row.AIActionWeightList.size() != row.AIActionIDList.size())
      rules.add(where, "needs a weight for each action");
    if (!std::ranges::all_of(row.AIActionWeightList, [](float weight) { return weight == std::floor(weight); }))
      rules.add(where, "weights are whole numbers");
  }
}

void keywords(TableRules& rules) {
  const auto& explained = std::get<std::unique_ptr<const ResRogueDescSO>>(rules.tables());
  for (const ResRogueCard& row : rules.rows<ResRogueCardSO>())
    for (std::string_view text : {std::string_view(row.desc), std::string_view(row.backpackDesc)})
      for (std::size_t open = text.find('['); open != text.npos; open = text.find('[', open + 1)) {
        const std::string_view keyword = text.substr(open + 1, text.find(']', open) - open - 1);
        if (!explained || !explained->byKeyword.first(keyword))
          rules.add(fmt::format("ResRogueCard {}", row.id), fmt::format("nothing explains [{}]", keyword));
      }
}

// --- rows that belong together

void chapters(TableRules& rules) {
  const auto& table = std::get<std::unique_ptr<const ResChapterSO>>(rules.tables());
  if (!table || table->rows().empty()) return rules.add("ResChapter", "needs chapter 0");
  const ResChapter& last = table->rows().back();
  for (const ResChapter& row : table->rows()) {
    if (row.chapter > last.chapter || (row.chapter == last.chapter && row.levelIDs[1] > last.levelIDs[1]))
      rules.add(fmt::format("ResChapter {}", row.chapter), "the last row is the last level of the last chapter");
    if (row.levelIDs[0] > row.levelIDs[1])
      rules.add(fmt::format("ResChapter {}", row.chapter), "levelIDs is [first, last]");
  }
  for (int chapter = 0; chapter <= last.chapter; ++chapter) {
    rules.need("ResChapter", {fmt::format("{}", chapter)});
    rules.need("ResChapterMonsterAdj", {fmt::format("{}", chapter)});
    // A level that no row covers could not be built.
    int lastLevel = 0;
    for (const ResChapter* row : table->rowsOf(chapter)) lastLevel = std::max(lastLevel, row->levelIDs[1]);
    for (int level = 1; level <= lastLevel; ++level)
      if (std::ranges::none_of(table->rowsOf(chapter), [&](const ResChapter* row) {
            return row->levelIDs[0] <= level && level <= row->levelIDs[1];
          }))
        rules.add(fmt::format("ResChapter {}", chapter), fmt::format("no row covers level {}", level));
  }
}

void growthOfMonsters(TableRules& rules) {
  const auto& growth = std::get<std::unique_ptr<const ResLevelMonsterAdjSO>>(rules.tables());
  for (const ResChapter& row : rules.rows<ResChapterSO>())
    for (int level = row.levelIDs[0]; growth && level <= row.levelIDs[1]; ++level)
      if (!growth->find(level, row.levelAdjID))
        rules.add(fmt::format("ResChapter {}", row.chapter),
                  fmt::format("there is no ResLevelMonsterAdj {} with configID {}", level, row.levelAdjID));
}

void heroes(TableRules& rules) { rules.need("ResActor", {"1", "2"}); }

void weapons(TableRules& rules) {
  rules.need("ResWeapon", {"1"});
  for (const ResWeapon& row : rules.rows<ResWeaponSO>())
    if (row.actorIDs.empty()) rules.add(fmt::format("ResWeapon {}", row.id), "needs a hero");
  const auto& unlocks = std::get<std::unique_ptr<const ResWeaponUnlockSO>>(rules.tables());
  const ResWeaponUnlock* first = unlocks ? unlocks->find(1) : nullptr;
  if (!first || first->unlocked != 1) rules.add("ResWeaponUnlock 1", "must be owned from the start");
}

void talents(TableRules& rules) {
  const auto& table = std::get<std::unique_ptr<const ResWeaponTalentSO>>(rules.tables());
  for (const ResWeaponTalent& row : rules.rows<ResWeaponTalentSO>())
    if (row.preTalent != 0 && !table->find(row.preTalent / 100, row.preTalent % 100))
      rules.add(fmt::format("ResWeaponTalent {}", row.id), fmt::format("there is no talent {}", row.preTalent));
}

void heroLevels(TableRules& rules) {
  const auto costs = rules.rows<ResLevelCostSO>();
  const auto& growth = std::get<std::unique_ptr<const ResLevelAttributeSO>>(rules.tables());
  if (costs.empty() || costs.back().upgradeCost != -1) rules.add("ResLevelCost", "the last level costs -1");
  for (const ResLevelCost& row : costs)
    if (growth && !growth->find(2, row.level))
      rules.add("ResLevelAttribute", fmt::format("there is no level {} of actor 2", row.level));
}

void entrancesOfMasters(TableRules& rules) {
  for (const ResActor& row : rules.rows<ResActorSO>())
    if (row.actorType == ResActorType::Boss) rules.need("ResBossCamera", {fmt::format("{}", row.id)});
}

// --- what the code asks for by name

void soundsOfScreens(TableRules& rules) { rules.need("ResAudio", {"ui_click", "BGM_main"}); }
void soundsOfFights(TableRules& rules) { rules.need("ResAudio", {"drop_normal", "revive_normal"}); }
void textsOfStart(TableRules& rules) { rules.need("ResUIText", {"48", "88"}); }
void skillEffects(TableRules& rules) {
  rules.need("ResSkillEffect", {"900002", "900003", "99996", "40201", "1000109"});
}
void screenEffects(TableRules& rules) { rules.need("ResUIScreenEffect", {"1", "2"}); }
void elements(TableRules& rules) {
  rules.need("ResETransformInit", {"1", "2", "3", "4", "5"});
  rules.need("ResElementAmplification", {"1", "2", "3", "4", "5"});
}
void globalBuffs(TableRules& rules) { rules.need("ResGuide", {"105"}); }

struct Rule {
  std::string_view name;
  void (*check)(TableRules& rules);
  bool on = true;
};
constexpr bool toCome = false;

constexpr Rule list[] = {
    {"pairs", pairs},
    {"effects of animations", effectsOfAnimations},
    {"weights of minds", weightsOfMinds},
    {"keywords", keywords},
    {"chapters", chapters},
    {"growth of monsters", growthOfMonsters, toCome},
    {"heroes", heroes},
    {"weapons", weapons},
    {"talents", talents},
    {"hero levels", heroLevels, toCome},
    {"entrances of masters", entrancesOfMasters, toCome},
    {"sounds of screens", soundsOfScreens},
    {"sounds of fights", soundsOfFights, toCome},
    {"texts of start", textsOfStart},
    {"skill effects", skillEffects, toCome},
    {"screen effects", screenEffects, toCome},
    {"elements", elements, toCome},
    {"global buffs", globalBuffs, toCome},
};

}  // namespace

void TableRules::need(std::string_view table, std::initializer_list<std::string_view> names) {
  const auto known = names_.find(table);
  for (std::string_view name : names)
    if (known == names_.end() || !known->second.contains(std::string(name)))
      add(std::string(table), fmt::format("needs a row {}", name));
}

void TableRules::run(bool rulesToCome) {
  for (const Rule& rule : list)
    if (rule.on || rulesToCome) rule.check(*this);
}

}  // namespace game
