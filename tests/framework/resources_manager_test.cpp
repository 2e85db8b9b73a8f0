/*
 * Tests the look-ups that the resources manager offers over loaded tables: by id, by other
 * columns, by random choice and by the highest value. A large part is about absence, since a
 * missing row may be an error, a warning or quite normal depending on the getter, and callers get
 * a null pointer, an empty list or a fallback value. Each test writes just the rows it needs, then
 * loads them and queries the manager.
 */
#include "framework/resources_manager.h"

#include <gmock/gmock.h>

#include <limits>
#include <set>

#include "engine/core/log.h"
#include "framework/loaded_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/tables/rows/weapon_tables.h"

namespace game {
namespace {

using engine::LogLevel;
using testing::ElementsAre;

// Collects one member from a list of row pointers, in list order. Owner is a parameter of its own
// because a pointer to an inherited member has the type of the base class, not that of the row.
template <class Rows, class M, class Owner>
std::vector<M> column(const Rows& rows, M Owner::*member) {
  std::vector<M> values;
  for (const auto* row : rows) values.push_back(row->*member);
  return values;
}

TEST(ResourcesManager, EachGetterLogsItsOwnMessageForAMissingRow) {
  const Content content;
  const LoadedTables tables(content);
  const ResourcesManager& manager = tables.manager;
  // The tables hold no matching rows, so each look-up has to fail. Messages are compared in full,
  // including trailing blanks, and the level is Error unless a case says otherwise.
  const struct {
    std::string message;
    std::function<bool()> lookUp;  // true when nothing was found
    LogLevel level = LogLevel::Error;
  } cases[] = {
      {"ResourcesManager.GetResActor: Invalid ID [0]. ", [&] { return !manager.GetResActor(0); }},
      {"ResourcesManager.GetResBuff: Invalid ID [7654321]. ", [&] { return !manager.GetResBuff(7654321); }},
      {"不存在ID:520的Boss镜头配置", [&] { return !manager.GetBossCameraByID(520); }},
      {"ResourcesManager.ResLevelMonsterAdj: Invalid ID [3] CFGID [1]. ",
       [&] { return !manager.ResLevelMonsterAdj(3, 1); }},
      {"ResourcesManager.GetResWeaponTalent: Invalid ID [4]. ", [&] { return !manager.GetResWeaponTalent(4, 2); }},
      {"ResourcesManager.GetResAnimation: Invalid ID [8]. ", [&] { return !manager.GetResAnimation(8); }},
      {"ResourcesManager.GetResAnimation: Invalid ID [8]. 因为 行为表-行为[7] 没有填写对应动画配置ID",
       [&] { return !manager.GetResAnimation(8, 7); }},
      {"ResourcesManager.GetResRogueCardByID: Invalid ID [6]. ", [&] { return !manager.GetResRogueCardByID(6); }},
      {"ResourcesManager.ResGameUnlock: Invalid ID [2]. ", [&] { return !manager.GetResGameUnlock(2); }},
      {"ResourcesManager.GetResAudio: Invalid ID [3]. ", [&] { return !manager.GetResAudio(3); }},
      {"不存在id为4的对话", [&] { return manager.GetDialogueListByID(4).empty(); }, LogLevel::Warning},
      {"ResourcesManager.GetResActorIDByWeaponID: Invalid ID [9]. ",
       [&] { return manager.GetResActorIDByWeaponID(9) == -1; }},
      {"ResourcesManager.GetResRogueCardByGroup: Invalid ID [5]. ",
       [&] { return manager.GetResRogueCardByGroup(5).empty(); }},
      {"章节表的章节数量为0", [&] { return manager.GetMaxChapterAndLevelByResChapter().chapter == 0; }},
      {"章节[1]-关卡[2] 没有对应的对话", [&] { return manager.GetDialogueListByChapterLevel(1, 2).empty(); },
       LogLevel::Warning},
      {"ResourcesManager.GetResAudio: Invalid name [x]. ", [&] { return !manager.GetResAudioByName("x"); },
       LogLevel::Warning},
      {"找不到章节3剧情故事", [&] { return !manager.GetStory(3); }, LogLevel::Warning},
      {"找不到章节3剧情提示", [&] { return !manager.GetRandomStoryTip(3); }, LogLevel::Warning},
  };
  for (const auto& [message, lookUp, level] : cases) {
    SCOPED_TRACE(message);
    const engine::LogRecorder log;
    EXPECT_TRUE(lookUp());
    // Exactly one line is allowed, so a getter that relies on another one must not report the same
    // miss twice. This is an ASSERT because the next lines read the first entry.
    ASSERT_EQ(log.lines().size(), 1u);
    EXPECT_EQ(log.lines()[0].text, message);
    EXPECT_EQ(log.lines()[0].level, level);
  }
}

TEST(ResourcesManager, MissingOptionalRowsLogNothing) {
  const Content content;
  const LoadedTables tables(content);
  const engine::LogRecorder log;
  // Id 0 means "none" for buffs, descriptions and cards, so it isn't reported, whereas
  // GetResActor(0) is an error.
  EXPECT_FALSE(tables.manager.GetResBuff(0));
  EXPECT_FALSE(tables.manager.GetResRogueDesc(0));
  EXPECT_FALSE(tables.manager.GetResRogueCardByID(0));
  EXPECT_TRUE(tables.manager.GetResWeaponTalentsByWeaponID(1).empty());
  EXPECT_FALSE(tables.manager.GetResWeaponLevel(1, 2));
  EXPECT_TRUE(tables.manager.GetResWeaponTalentModsByWeaponID(1).empty());
  EXPECT_TRUE(tables.manager.GetResChapter(1).empty());
  EXPECT_TRUE(log.lines().empty());
}

TEST(ResourcesManager, FindsRowsByOtherColumnsInTableOrder) {
  Content content;
  content.write("ResWeapon", R"([{"id": 1, "actorIDs": [11, 2]}, {"id": 2, "actorIDs": [2]}])");
  content.write("ResWeaponUnlock", R"([{"id": 3, "unlocked": 1}, {"id": 1, "unlocked": -1}, {"id": 2}])");
  content.write("ResRogueCard", R"([{"id": 1, "group": 8}, {"id": 2, "group": 3}, {"id": 3, "group": 8}])");
  content.write("ResChapter", R"([{"chapter": 2, "levelIDs": [1, 2]}, {"chapter": 1, "levelIDs": [1, 9]},
                                  {"chapter": 2, "levelIDs": [3, 5]}])");
  const LoadedTables tables(content);
  const ResourcesManager& manager = tables.manager;
  // Weapon 1 also lists actor 2, but in second place, so weapon 2 is found.
  EXPECT_EQ(manager.GetResWeaponByActorID(2)->id, 2);  // only a weapon's first actor counts
  EXPECT_EQ(manager.GetResActorIDByWeaponID(1), 11);
  // Only the row with -1 is left out; row 2 doesn't give the column at all and still counts.
  EXPECT_THAT(column(manager.GetResUseWeaponUnlock(), &ResWeaponUnlock::id), ElementsAre(3, 2));
  EXPECT_THAT(column(manager.GetResRogueCardByGroup(8), &ResRogueCard::id), ElementsAre(1, 3));
  // One card stands for each group, the first in the table: card 1 for group 8 and card 2 for
  // group 3. Card 3 repeats group 8 and is dropped.
  EXPECT_THAT(column(manager.GetResRogueCardGroupByGroup(), &ResRogueCard::id), ElementsAre(1, 2));
  EXPECT_EQ(manager.GetResChapter(2).size(), 2u);
  EXPECT_EQ(manager.GetMaxChapterAndLevelByResChapter().chapter, 2);
  // The highest level is taken within the highest chapter, over all its rows: 5 from the second
  // row of chapter 2, not the 9 of chapter 1.
  EXPECT_EQ(manager.GetMaxChapterAndLevelByResChapter().level, 5);
}

TEST(ResourcesManager, RandomTipsCoverExactlyTheChaptersReached) {
  Content content;
  content.write("ResStory", R"([{"id": 1, "storyType": "LoadingTip", "unlockRequire": 2},
                                {"id": 2, "storyType": "LoadingStory", "unlockRequire": 1},
                                {"id": 3, "storyType": "LoadingTip", "unlockRequire": 0},
                                {"id": 4, "storyType": "LoadingTip", "unlockRequire": 3}])");
  const LoadedTables tables(content);
  EXPECT_EQ(tables.manager.GetStory(1)->id, 2);
  std::set<int> seen;
  // Chapter 2 allows tips that require 2 or less, which are rows 1 and 3. Row 4 requires 3, and
  // row 2 is a story and not a tip. The set drops repeats, so it ends up with just the ids that
  // can be drawn.
  for (int i = 0; i < 100; ++i) seen.insert(tables.manager.GetRandomStoryTip(2)->id);
  EXPECT_THAT(seen, ElementsAre(1, 3));
}

TEST(ResourcesManager, ProgressOnlyTutorialStepsAreNeitherFirstNorLast) {
  Content content;
  content.write("ResGuide",
                R"([{"chapterID": 1, "stepID": 3, "isModifyGuideData": 1}, {"chapterID": 1, "stepID": 2},
                                {"chapterID": 1, "stepID": 0, "isModifyGuideData": 1}, {"chapterID": 1, "stepID": 1},
                                {"chapterID": 4, "stepID": 6, "isModifyGuideData": 1}])");
  const LoadedTables tables(content);
  const ResourcesManager& manager = tables.manager;
  // Steps 0 and 3 of chapter 1 only modify progress, so the first and last steps are 1 and 2
  // although the table goes from 0 to 3.
  EXPECT_EQ(manager.GetTheChapterStartStepID(1), 1);
  EXPECT_EQ(manager.GetTheChapterLastStepID(1), 2);
  // Unlike the look-up of the last step, this check does count progress-only steps: step 3 is the
  // last, and step 2 isn't because 3 follows it.
  EXPECT_TRUE(manager.IsTheLastOneStep(1, 3));
  EXPECT_FALSE(manager.IsTheLastOneStep(1, 2));
  EXPECT_FALSE(manager.IsTheChapterAllModify(1));
  EXPECT_TRUE(manager.IsTheChapterAllModify(4));

  // A chapter without rows.
  EXPECT_EQ(manager.GetTheChapterStartStepID(9), std::numeric_limits<int>::max());
  // The search for a maximum starts from the lowest int and finds nothing to replace it, so
  // callers must expect this value for a chapter without rows. The two checks below hold for the
  // same reason: no row contradicts them.
  EXPECT_EQ(manager.GetTheChapterLastStepID(9), std::numeric_limits<int>::lowest());
  EXPECT_TRUE(manager.IsTheLastOneStep(9, -1));
  EXPECT_TRUE(manager.IsTheChapterAllModify(9));

  int chapter = 2, step = 5;
  // Both arguments are passed by reference and raised to the last chapter in the table and its
  // step, here from 2 and 5 to 4 and 6. A chapter beyond the table, such as 7, stays as it is
  // together with its step.
  manager.SetMaxGuideIDs(chapter, step);
  EXPECT_EQ(chapter, 4);
  EXPECT_EQ(step, 6);
  chapter = 7, step = 1;
  manager.SetMaxGuideIDs(chapter, step);
  EXPECT_EQ(chapter, 7);
  EXPECT_EQ(step, 1);
}

TEST(ResourcesManager, AMissingCurveIsConstantAndAFailedLoadIsRetried) {
  Content content;
  content.writeFile("common/Assets/GameRes/CommonSO/CurveSO.asset",
                    R"({"Curves": [{"linear": [0, 1]}, {"constant": 3}, {"constant": 4}]})");
  LoadedTables tables(content);
  const engine::LogRecorder log;
  // The "common" bundle isn't open yet, so the curve falls back to the constant 1. The failure
  // must not be remembered, or the same call after open() couldn't return 3.
  EXPECT_EQ(tables.manager.GetCurve(1).at(0), 1);
  EXPECT_TRUE(log.contains("load bundle before load assets please."));
  tables.assets.open("common");
  EXPECT_EQ(tables.manager.GetCurve(1).at(0), 3);
  EXPECT_EQ(tables.manager.GetCurve(0).at(0.5f), 0.5f);
  // There are three curves, so -1 is below the range, 3 is just past its end and 5 is well beyond
  // it.
  for (int missing : {-1, 3, 5}) EXPECT_EQ(tables.manager.GetCurve(missing).at(0.5f), 1) << missing;
  // The one line is from the failed load; an index without a curve isn't logged.
  EXPECT_EQ(log.lines().size(), 1u);
}

}  // namespace
}  // namespace game
