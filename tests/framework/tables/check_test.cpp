/*
 * Runs the check of all tables twice: on the shipped content, which must give no findings, and on
 * a small folder whose rows contain mistakes on purpose. Content begins with empty tables, so the
 * second test writes only the rows it needs, and many of them refer to each other. Findings are
 * matched by a part of their text and in any order, so others may appear beside them. The negative
 * matches cover repeated rows and words that must not be reported.
 */
#include "framework/tables/check.h"

#include <gmock/gmock.h>

#include "engine/assets/assets.h"
#include "framework/tables/content.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

// Joins place and message, so one substring can match across both.
std::vector<std::string> linesOf(const TableCheck& check) {
  std::vector<std::string> lines;
  for (const auto& [where, what] : check.findings) lines.push_back(where + ": " + what);
  return lines;
}

TEST(TableCheck, TheShippedContentIsValid) {
  engine::Assets assets(CONTENT_FOLDER);
  EXPECT_THAT(linesOf(checkTables(assets)), testing::IsEmpty());
}

TEST(TableCheck, ListsAllFindingsAtOnce) {
  Content content;
  // Makes the table missing, which is reported, and not just empty.
  content.remove("ResUIImage");
  // The rows begin with chapter 0, so a row 1 is missing. Chapter 2 covers level 1 and levels 3 to
  // 4, which leaves the gap at 2.
  content.write("ResChapter", R"([{"chapter": 0, "levelIDs": [1, 1]}, {"chapter": 2, "levelIDs": [1, 1]},
                                  {"chapter": 2, "levelIDs": [3, 4]}])");
  // The AI is followed across tables: actor 1 has group 3, which has AI action 4, which uses
  // action 1003. That is not in the actor's presetActionPool.
  content.write("ResActor",
                R"([{"id": 1, "size": [1, 1], "bornVFX": ["Dust", ""], "presetActionPool": [1001, 1002],
                                   "AIGroupID": 3}])");
  content.write("ResAIGroup", R"([{"id": 3, "AIActionIDList": [4], "AIActionWeightList": [0.5]}])");
  content.write("ResAIAction", R"([{"id": 4, "actionID": 1003}])");
  content.write("ResAIMove", R"([{"id": 5, "conditionDistanceParams": [0, 9], "mainDecision": "LinkLine"}])");
  content.write("ResActor_en", R"([{"id": 1, "name": 5}])");
  content.write("ResAction", R"([{"id": 1001, "firstCDRange": [100]}])");
  // Catapult is what makes catapultParams necessary; the row leaves them out.
  content.write("ResFlyingObject", R"([{"id": 5, "funcType": "Catapult"}])");
  content.write("ResEmitter", R"([{"id": 6, "bulletID": 5, "continueEmitParams": [1, 0]}])");
  // Both & and , separate the ids here. Card 1 asks for the missing card 2, and card 3 names
  // itself.
  content.write("ResRogueCard",
                R"([{"id": 1, "group": 4, "desc": "Bolts [leap] on [fire].", "preCardIDs": "2&1,3"},
                    {"id": 3, "group": 4, "preCardIDs": "1&3"}])");
  // Two rows with one id are fine here and in the combo table below, as the negative matches at
  // the end confirm.
  content.write("ResDialogue", R"([{"id": 1}, {"id": 1, "order": 1}])");
  content.write("ResNormalAttackCMDComboConfig", R"([{"id": 103}, {"id": 103}])");
  content.write("ResGameUnlock", R"([{"id": 6, "unlockConditionType": "Stage"}])");
  // Both rows have chapter 7 and leave out the rest of their key, so they collide as "7, 0".
  content.write("ResGuide", R"([{"id": 1, "chapterID": 7}, {"id": 2, "chapterID": 7}])");
  content.write("ResRogueDesc", R"([{"id": 1, "str": "fire"}])");
  // The misspelt word is in the English text only, so the finding has to name the language.
  content.write("ResRogueCard_en", R"([{"id": 1, "group": 4, "desc": "Sets [fire] to [fier]."}])");
  content.write("ResRogueDesc_en", R"([{"id": 1, "str": "fire"}])");
  content.write("ResUIImage_en", R"([{"ID": 1, "IconPath": "Loading/name_en"}])");
  // Group 4 exists through the two cards above, while no card belongs to 5.
  content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1], "initCardGroup": [4, 5]}])");
  engine::Assets assets(content.folder());
  const TableCheck check = checkTables(assets);
  const std::vector<std::string> lines = linesOf(check);
  for (const char* part : {"ResUIImage: the table is missing",
                           "ResActor.asset:1: id 1: size: needs 3 entries, has 2",
                           "presetActionPool[1]: there is no ResAction 1002",
                           "ResActor_en.asset:1: id 1: name",
                           "ResAction 1001: firstCDRange needs 2 entries or none, has 1",
                           "ResEmitter 6: continueEmitParams needs 4 entries, has 2",
                           "ResFlyingObject 5: catapultParams needs 1 or more entries, has 0",
                           "weights must be integers",
                           "its AI uses 1003",
                           "ResAIMove 5: randomPointRadius needs 2 entries, has 0",
                           "no ResRogueDesc for [leap]",
                           "preCardIDs: there is no ResRogueCard 2",
                           "there is no card group 5",
                           "ResChapter: needs a row 1",
                           "ResChapter 2: no row covers level 2",
                           "ResWeaponUnlock 1: must be owned",
                           "ResGameUnlock 6: args needs",
                           "ResGuide: needs a row 105",
                           "ResGuide 7, 0: is listed twice",
                           "ResRogueCard 3: preCardIDs requires the card itself"})
    EXPECT_THAT(lines, Contains(HasSubstr(part)));
  EXPECT_THAT(lines, Contains("ResRogueCard 1, desc in English: no ResRogueDesc for [fier]"));
  EXPECT_THAT(lines, Not(Contains(HasSubstr("ResDialogue 1"))));  // Its rows are the lines of one dialogue.
  EXPECT_THAT(lines, Not(Contains(HasSubstr("ResNormalAttackCMDComboConfig 103"))));  // Each adds to the combo.
  EXPECT_THAT(lines, Not(Contains(HasSubstr("[fire]"))));

  // References to assets are returned for the caller to check.
  ASSERT_EQ(check.references.size(), 2u);
  // The empty second entry of bornVFX gives no reference, so only Dust and the icon path remain.
  EXPECT_EQ(check.references[0].kind, "effect");
  EXPECT_EQ(check.references[0].name, "Dust");
  EXPECT_EQ(check.references[1].name, "Loading/name_en");
}

}  // namespace
}  // namespace game
