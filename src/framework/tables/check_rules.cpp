/*
 * Checks loaded tables with a list of plain functions, which add a finding for what breaks their
 * rule and then carry on, so that one run shows many problems. checkRules() calls them in the
 * order of the array. They share the read-only tables and names and append to one list of
 * findings, which no rule reads, so their order affects just the order of the report. Some rules
 * walk rows and compare columns, while others ask need() whether fixed keys exist. A rule whose
 * lookup table is absent either skips its test or reports what it can't find.
 */
#include "framework/tables/check_rules.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <type_traits>

#include "framework/tables/all_tables.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/rows/guide_tables.h"
#include "framework/tables/rows/objects/emit_params.h"
#include "framework/tables/rows/objects/flight_params.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/rows/offer_tables.h"
#include "framework/tables/tables.h"

namespace game {
namespace {

// --- rules for single rows

void pairs(CheckedTables& checked) {
  // Takes any list type, since the columns checked below need not share one. An empty list passes,
  // a list of 1 or 3 entries doesn't.
  const auto check = [&](std::string_view table, int id, std::string_view column, const auto& list) {
    if (!list.empty() && list.size() != 2)
      checked.add(fmt::format("{} {}", table, id),
                  fmt::format("{} needs 2 entries or none, has {}", column, list.size()));
  };
  for (const ResAction& row : rowsOf<ResActionSO>(checked.tables))
    check(row.table, row.id, "firstCDRange", row.firstCDRange);
  for (const ResAIAction& row : rowsOf<ResAIActionSO>(checked.tables)) {
    check(row.table, row.id, "conditionDistanceParams", row.conditionDistanceParams);
    check(row.table, row.id, "conditionAngleParams", row.conditionAngleParams);
  }
  for (const ResGameUnlock& row : rowsOf<ResGameUnlockSO>(checked.tables))
    check(row.table, row.id, "excuteGuideIDs", row.excuteGuideIDs);
}

void animationEffects(CheckedTables& checked) {
  for (const ResAnimationConfig& row : rowsOf<ResAnimationConfigSO>(checked.tables)) {
    // The names set the length that the other four lists must match. A row gets one finding,
    // however many of its lists differ.
    const std::size_t count = row.baseEffectSOName.size();
    if (row.baseEffectDelay.size() != count || row.baseEffectIsFollowLogicDirect.size() != count ||
        row.baseEffectIsNeedParallel.size() != count || row.baseEffectParents.size() != count)
      checked.add(fmt::format("ResAnimationConfig {}", row.id), "the lists of baseEffect are not equally long");
  }
}

void flights(CheckedTables& checked) {
  // The tests themselves are in faultOfFlight() and faultOfEmitter(), which return an empty string
  // if the row is usable. A row therefore gets one finding at most.
  for (const ResFlyingObject& row : rowsOf<ResFlyingObjectSO>(checked.tables))
    if (const std::string fault = faultOfFlight(row); !fault.empty())
      checked.add(fmt::format("ResFlyingObject {}", row.id), fault);
  for (const ResEmitter& row : rowsOf<ResEmitterSO>(checked.tables))
    if (const std::string fault = faultOfEmitter(row); !fault.empty())
      checked.add(fmt::format("ResEmitter {}", row.id), fault);
}

// The AI sums the weights as integers.
void aiWeights(CheckedTables& checked) {
  for (const ResAIGroup& row : rowsOf<ResAIGroupSO>(checked.tables)) {
    const std::string where = fmt::format("ResAIGroup {}", row.id);
    // Tested apart from the next rule, so a group can get a finding for each.
    if (row.AIActionWeightList.size() != row.AIActionIDList.size())
      checked.add(where, "needs a weight for each action");
    // A weight of 2.5 differs from its floor, 2, and is reported. A weight of 2 passes.
    if (!std::ranges::all_of(row.AIActionWeightList, [](float weight) { return weight == std::floor(weight); }))
      checked.add(where, "weights must be integers");
  }
}

// A missing parameter of a move rule would be read as 0.
void aiMoves(CheckedTables& checked) {
  for (const ResAIMove& row : rowsOf<ResAIMoveSO>(checked.tables)) {
    const auto need = [&](std::size_t count, std::string_view column, const std::vector<float>& list) {
      if (list.size() != count)
        checked.add(fmt::format("ResAIMove {}", row.id),
                    fmt::format("{} needs {} entries, has {}", column, count, list.size()));
    };
    // Needed by every row, so it is tested before the rows without a main decision are skipped.
    need(2, "conditionDistanceParams", row.conditionDistanceParams);
    // Without a main decision the lists below may have any length. A second decision is looked at
    // only together with a main one.
    if (row.mainDecision == ResAIMovePointDecision::None) continue;
    need(2, "mainDecisionArgs", row.mainDecisionArgs);
    need(2, "randomPointRadius", row.randomPointRadius);
    if (row.secondDecision != ResAIMovePointDecision::None) need(1, "secondDecisionArgs", row.secondDecisionArgs);
  }
}

// The AI would wait forever for an action that its actor can't perform.
void aiActions(CheckedTables& checked) {
  const auto* groups = tableOf<ResAIGroupSO>(checked.tables);
  const auto* actions = tableOf<ResAIActionSO>(checked.tables);
  // Without both tables the path from an actor to its actions can't be followed.
  if (!groups || !actions) return;
  for (const ResActor& actor : rowsOf<ResActorSO>(checked.tables)) {
    const ResAIGroup* group = groups->find(actor.AIGroupID);
    // An unknown group is passed over here, as is an unknown id in its list below. This rule is
    // only about actions that exist but don't suit the actor.
    if (!group) continue;
    // These are ids of ResAIAction rows, not of actions. The actionID of such a row is what must
    // be in the pool of the actor.
    for (const int id : group->AIActionIDList)
      if (const ResAIAction* row = actions->find(id);
          row && std::ranges::find(actor.presetActionPool, row->actionID) == actor.presetActionPool.end())
        checked.add(fmt::format("ResActor {}", actor.id),
                    fmt::format("its AI uses {}, which is not in presetActionPool", row->actionID));
  }
}

void keywords(CheckedTables& checked) {
  // May be null. Then every keyword in the texts gets a finding.
  const auto* explained = tableOf<ResRogueDescSO>(checked.tables);
  for (const ResRogueCard& row : rowsOf<ResRogueCardSO>(checked.tables))
    for (const auto& [column, text] :
         {std::pair<std::string_view, std::string_view>("desc", row.desc), {"backpackDesc", row.backpackDesc}})
      for (std::size_t open = text.find('['); open != text.npos; open = text.find('[', open + 1)) {
        // In "a [Fire] b" the brackets are at 2 and 7, which gives a length of 4 and the keyword
        // "Fire". Without a closing bracket the length becomes huge and substr() cuts it to the
        // rest of the text, which is then looked up as the keyword.
        const std::string_view keyword = text.substr(open + 1, text.find(']', open) - open - 1);
        if (!explained || !explained->byKeyword.first(keyword))
          // app/content/source_places.cpp recognises English texts by " in English" before the colon.
          checked.add(fmt::format("ResRogueCard {}, {} in {}", row.id, column, checked.language),
                      fmt::format("no ResRogueDesc for [{}]", keyword));
      }
}

// A card that requires itself would never be offered.
void preCards(CheckedTables& checked) {
  // Each inner list holds alternatives. For card 7, the list {7, 9} passes because card 9 can meet
  // it, but {7} can't be met by another card.
  for (const ResRogueCard& row : rowsOf<ResRogueCardSO>(checked.tables))
    for (const std::vector<int>& alternatives : row.GetPreCardsID())
      if (std::ranges::all_of(alternatives, [&](int id) { return id == row.id; }))
        checked.add(fmt::format("ResRogueCard {}", row.id), "preCardIDs requires the card itself");
}

void unlockConditions(CheckedTables& checked) {
  // Only the Stage condition is tested for arguments.
  for (const ResGameUnlock& row : rowsOf<ResGameUnlockSO>(checked.tables))
    if (row.unlockConditionType == ResUnlockConditionType::Stage && row.args.empty())
      checked.add(fmt::format("ResGameUnlock {}", row.id), "args needs the chapter that must be won");
}

// --- rules across rows

void chapters(CheckedTables& checked) {
  const auto* table = tableOf<ResChapterSO>(checked.tables);
  // Stops here because back() must not be called on an empty table.
  if (!table || table->rows().empty()) return checked.add("ResChapter", "needs chapter 0");
  const ResChapter& last = table->rows().back();
  for (const ResChapter& row : table->rows()) {
    // The loop over chapters below takes its upper bound from the last row, so no other row may
    // lie beyond it. Rows are compared by chapter first and by last level second.
    if (row.chapter > last.chapter || (row.chapter == last.chapter && row.levelIDs[1] > last.levelIDs[1]))
      checked.add(fmt::format("ResChapter {}", row.chapter),
                  "the last row must be the last level of the last chapter");
    if (row.levelIDs[0] > row.levelIDs[1])
      checked.add(fmt::format("ResChapter {}", row.chapter), "levelIDs must be [first, last]");
  }
  // Counts through all numbers instead of the rows, which also finds a chapter that was skipped.
  for (int chapter = 0; chapter <= last.chapter; ++chapter) {
    checked.need("ResChapter", {fmt::format("{}", chapter)});
    checked.need("ResChapterMonsterAdj", {fmt::format("{}", chapter)});
    // A level that no row covers could not be generated.
    int lastLevel = 0;
    // Several rows can share a chapter, so the highest end among them is its last level. A chapter
    // without rows keeps 0 and gets no findings about levels.
    for (const ResChapter* row : table->rowsOf(chapter)) lastLevel = std::max(lastLevel, row->levelIDs[1]);
    // Rows for levels [1, 3] and [5, 6] give a finding for level 4. Overlapping rows pass.
    for (int level = 1; level <= lastLevel; ++level)
      if (std::ranges::none_of(table->rowsOf(chapter), [&](const ResChapter* row) {
            return row->levelIDs[0] <= level && level <= row->levelIDs[1];
          }))
        checked.add(fmt::format("ResChapter {}", chapter), fmt::format("no row covers level {}", level));
  }
}

void monsterScaling(CheckedTables& checked) {
  const auto* growth = tableOf<ResLevelMonsterAdjSO>(checked.tables);
  // Looks up each level of the range on its own, so a range of [1, 5] can give five findings. The
  // test of `growth` in the loop condition skips everything if that table is absent.
  for (const ResChapter& row : rowsOf<ResChapterSO>(checked.tables))
    for (int level = row.levelIDs[0]; growth && level <= row.levelIDs[1]; ++level)
      if (!growth->find(level, row.levelAdjID))
        checked.add(fmt::format("ResChapter {}", row.chapter),
                    fmt::format("there is no ResLevelMonsterAdj {} with configID {}", level, row.levelAdjID));
}

void heroes(CheckedTables& checked) { checked.need("ResActor", {"1", "2"}); }

void weapons(CheckedTables& checked) {
  checked.need("ResWeapon", {"1"});
  for (const ResWeapon& row : rowsOf<ResWeaponSO>(checked.tables))
    if (row.actorIDs.empty()) checked.add(fmt::format("ResWeapon {}", row.id), "needs a hero");
  const auto* unlocks = tableOf<ResWeaponUnlockSO>(checked.tables);
  // Null if either the table or its row 1 is absent, so one test below covers both cases.
  const ResWeaponUnlock* first = unlocks ? unlocks->find(1) : nullptr;
  if (!first || first->unlocked != 1) checked.add("ResWeaponUnlock 1", "must be owned from the start");
}

void talents(CheckedTables& checked) {
  // Used without a null test in the loop, because the loop only runs if the table has rows. A
  // preTalent packs the two keys of a talent into one number: 302 is looked up as (3, 2). The
  // second key must therefore stay below 100, and 0 stands for no earlier talent.
  const auto* table = tableOf<ResWeaponTalentSO>(checked.tables);
  for (const ResWeaponTalent& row : rowsOf<ResWeaponTalentSO>(checked.tables))
    if (row.preTalent != 0 && !table->find(row.preTalent / 100, row.preTalent % 100))
      checked.add(fmt::format("ResWeaponTalent {}, {}", row.id, row.level),
                  fmt::format("there is no talent {}", row.preTalent));
}

// The rows of these tables may share a key: the game reads all of them.
template <class T>
constexpr bool sharesKeys = std::is_same_v<T, ResChapterSO> || std::is_same_v<T, ResWeaponTalentModSO> ||
                            std::is_same_v<T, ResDialogueSO> || std::is_same_v<T, ResNormalAttackCMDComboConfigSO>;

// Of two rows with the same key, the game would only ever find the first.
template <class T>
void distinctKeysOf(CheckedTables& checked) {
  // Leaves out the tables with shared keys at compile time.
  if constexpr (!sharesKeys<T>)
    for (const auto& row : rowsOf<T>(checked.tables)) {
      // Compares addresses, so `row` must be a reference into the table and not a copy. The first
      // row with a key finds itself and passes. Each later one finds the first, so three equal
      // keys give two findings.
      const auto key = T::keyOf(row);
      if (tableOf<T>(checked.tables)->find(key) != &row)
        checked.add(fmt::format("{} {}", row.table, fmt::join(key, ", ")), "is listed twice");
    }
}

void distinctKeys(CheckedTables& checked) {
  // Deduces the table types from AllTables and runs the check once for each. A table added to that
  // list is covered without a change here.
  [&]<class... T>(TableList<T...>) { (distinctKeysOf<T>(checked), ...); }(AllTables());
}

void heroLevels(CheckedTables& checked) {
  const auto costs = rowsOf<ResLevelCostSO>(checked.tables);
  const auto* growth = tableOf<ResLevelAttributeSO>(checked.tables);
  // Tests for an empty table first, since back() needs a row. The -1 marks the level after which
  // there is no further upgrade.
  if (costs.empty() || costs.back().upgradeCost != -1) checked.add("ResLevelCost", "the last level must cost -1");
  // Each level that can be paid for needs a row of attributes. Only actor 2 is looked up.
  for (const ResLevelCost& row : costs)
    if (growth && !growth->find(2, row.level))
      checked.add("ResLevelAttribute", fmt::format("there is no level {} of actor 2", row.level));
}

void bossEntrances(CheckedTables& checked) {
  // Only actors of type Boss need a camera row, whose key is the id of the actor.
  for (const ResActor& row : rowsOf<ResActorSO>(checked.tables))
    if (row.actorType == ResActorType::Boss) checked.need("ResBossCamera", {fmt::format("{}", row.id)});
}

// --- rows that the code requires

void uiSounds(CheckedTables& checked) { checked.need("ResAudio", {"ui_click", "BGM_main"}); }
// Sounds can be named by text because namesOf() adds the name of every ResAudio row to the known
// keys.
void combatSounds(CheckedTables& checked) { checked.need("ResAudio", {"drop_normal", "revive_normal"}); }
void startupTexts(CheckedTables& checked) { checked.need("ResUIText", {"48", "88"}); }
void skillEffects(CheckedTables& checked) { checked.need("ResSkillEffect", {"99996", "40201"}); }
void dropEffects(CheckedTables& checked) { checked.need("ResSkillEffect", {"900002", "900003"}); }
void spawningEffects(CheckedTables& checked) { checked.need("ResSkillEffect", {"1000109"}); }
void screenEffects(CheckedTables& checked) { checked.need("ResUIScreenEffect", {"1", "2"}); }
// Both tables must have rows for the same five keys.
void elements(CheckedTables& checked) {
  checked.need("ResETransformInit", {"1", "2", "3", "4", "5"});
  checked.need("ResElementAmplification", {"1", "2", "3", "4", "5"});
}
void globalBuffs(CheckedTables& checked) { checked.need("ResGuide", {"105"}); }

using Rule = void (*)(CheckedTables& checked);

// A new rule has to be added here, or checkRules() won't run it.
constexpr Rule rules[] = {
    pairs,         animationEffects, flights,          aiWeights,      aiMoves,       aiActions,    keywords,
    chapters,      heroes,           heroLevels,       weapons,        talents,       startupTexts, skillEffects,
    uiSounds,      combatSounds,     unlockConditions, monsterScaling, bossEntrances, elements,     dropEffects,
    screenEffects, spawningEffects,  globalBuffs,      distinctKeys,   preCards};

}  // namespace

void CheckedTables::need(std::string_view table, std::initializer_list<std::string_view> rows) {
  // A table that isn't among the names counts as having no rows, so each row asked for is
  // reported. Keys are compared as text: "1" doesn't match "01".
  const auto known = names.find(table);
  for (std::string_view row : rows)
    if (known == names.end() || !known->second.contains(std::string(row)))
      add(std::string(table), fmt::format("needs a row {}", row));
}

// Takes its input by value, but the members are references, so the findings still reach the list
// of the caller.
void checkRules(CheckedTables checked) {
  for (Rule rule : rules) rule(checked);
}

// Findings carry the language of `checked`, which tells the texts of one language from those of
// another.
void checkKeywords(CheckedTables checked) { keywords(checked); }

}  // namespace game
