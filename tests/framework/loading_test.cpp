/*
 * Covers the loading of design tables from a content folder: what is logged for missing, damaged
 * or partly broken tables, how a language variant replaces a table, and which values are derived
 * from a row while it is parsed. Tests that watch Init() itself build the assets and manager by
 * hand, while the others use LoadedTables, which runs Init() in its constructor. Log recorders are
 * created just before the step whose messages matter.
 */
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "framework/loaded_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/card_tables.h"

namespace game {
namespace {

using engine::LogLevel;

TEST(TableLoading, ALookupLogsAnErrorBeforeInitAndWorksAfterIt) {
  Content content;
  content.write("ResBuff", R"([{"id": 7, "lifetime": 2.5}])");
  engine::Assets assets(content.folder());
  engine::Random random;
  ResourcesManager manager(assets, random);
  {
    const engine::LogRecorder log;
    EXPECT_FALSE(manager.GetResBuff(7));
    EXPECT_TRUE(log.contains("load bundle before load assets please."));
  }
  // A new recorder, so that the error from the look-up before Init() doesn't count here.
  const engine::LogRecorder log;
  EXPECT_TRUE(manager.SOLoader.Init());
  ASSERT_TRUE(manager.GetResBuff(7));
  EXPECT_EQ(manager.GetResBuff(7)->lifetime, 2.5f);
  EXPECT_TRUE(log.lines().empty());
}

TEST(TableLoading, MissingTablesAreOneErrorThatNamesThemAll) {
  Content content;
  content.remove("ResActor");
  content.remove("ResWeaponTalent");
  engine::Assets assets(content.folder());
  engine::Random random;
  ResourcesManager manager(assets, random);
  const engine::LogRecorder log;
  EXPECT_FALSE(manager.SOLoader.Init());
  EXPECT_EQ(log.count(LogLevel::Error), 1);
  EXPECT_TRUE(log.contains("ResActor, ResWeaponTalent"));
  // A failed Init() leaves the manager usable: the look-up returns an empty list and logs a
  // message of its own.
  EXPECT_TRUE(manager.GetResWeaponTalents().empty());
  EXPECT_TRUE(log.contains("ResourcesManager.GetResWeaponTalents null. "));
}

TEST(TableLoading, DamagedTablesAreOneErrorThatNamesThemAll) {
  Content content;
  // This text breaks off in the middle of a row, while the next one is valid JSON but not a list.
  // Both kinds of damage end up in the same error.
  content.write("ResActor", "[{\"id\": 1,");
  content.write("ResWeapon", "{}");
  engine::Assets assets(content.folder());
  engine::Random random;
  ResourcesManager manager(assets, random);
  const engine::LogRecorder log;
  EXPECT_FALSE(manager.SOLoader.Init());
  EXPECT_EQ(log.count(LogLevel::Error), 1);
  EXPECT_TRUE(log.contains("ResActor.asset, Assets/DesignData/ResWeapon.asset"));
  EXPECT_TRUE(log.contains("needs a list of rows"));
}

TEST(TableLoading, ABrokenRowLeavesTheRestUsable) {
  Content content;
  content.write("ResBuff", "[\n{\"id\": 1, \"lifetime\": \"long\", \"tag\": \"Debuff\"},\n{\"id\": 2}\n]");
  const engine::LogRecorder log;
  const LoadedTables tables(content);
  EXPECT_TRUE(log.contains("Assets/DesignData/ResBuff.asset:2: id 1: lifetime: needs number"));
  EXPECT_EQ(log.count(LogLevel::Error), 0);
  ASSERT_TRUE(tables.manager.GetResBuff(1));
  // The unreadable field keeps its default of -1, while the tag after it in the same row is still
  // read.
  EXPECT_EQ(tables.manager.GetResBuff(1)->lifetime, -1);
  EXPECT_EQ(tables.manager.GetResBuff(1)->tag, ResBuffTagType::Debuff);
  EXPECT_TRUE(tables.manager.GetResBuff(2));
}

TEST(TableLoading, ALocalizedTableOverridesTheBaseTable) {
  Content content;
  content.write("ResChapter", R"([{"chapter": 1, "levelIDs": [1, 2], "chapterName": "棕榈"}])");
  content.write("ResChapter_en", R"([{"chapter": 1, "levelIDs": [1, 2], "chapterName": "Palms"}])");
  content.write("ResBuff", R"([{"id": 1}])");
  LoadedTables tables(content);
  const ResourcesManager& manager = tables.manager;
  // Kept as a pointer to show later that switching the language neither moves nor reloads the base
  // rows.
  const ResChapter* const base = manager.GetResChapter(1)[0];

  const engine::LogRecorder log;
  tables.manager.SOLoader.setLanguage("_en");
  const ResChapter* const english = manager.GetResChapter(1)[0];
  EXPECT_EQ(english->chapterName, "Palms");
  // Passing false asks for the base table even while a language is set.
  EXPECT_EQ(&manager.SOLoader.GetSO<ResChapterSO>(false)->rows()[0], base);
  // ResBuff has no "_en" variant, so the base table answers, and the empty log below shows that
  // this isn't reported.
  EXPECT_TRUE(manager.GetResBuff(1));

  tables.manager.SOLoader.setLanguage("");
  EXPECT_EQ(manager.GetResChapter(1)[0], base);
  EXPECT_EQ(english->chapterName, "Palms");  // Rows in use stay valid.
  EXPECT_TRUE(log.lines().empty());
}

TEST(TableLoading, PhasesOfAnActionAreDerivedFromItsTimes) {
  Content content;
  // Each phase lasts until the next one starts: 300 - 100 = 200 before use, 500 - 300 = 200 in use
  // and 800 - 500 = 300 after it. The total counts from the start of the first phase, 800 - 100 =
  // 700.
  content.write("ResAction", R"([{"id": 1001, "preStartTickMS": 100, "useStartTickMS": 300, "backStartTickMS": 500,
                                 "allTime": 800, "useInputRule": [103, 101]}])");
  const LoadedTables tables(content);
  const ResAction& action = *tables.manager.GetResAction(1001);
  EXPECT_EQ(action.preStateTimeMS, 300);
  EXPECT_EQ(action.useStateTimeMS, 500);
  EXPECT_EQ(action.preStateRealTimeMS, 200);
  EXPECT_EQ(action.useStateRealTimeMS, 200);
  EXPECT_EQ(action.backStateRealTimeMS, 300);
  EXPECT_EQ(action.allStateRealTimeMS, 700);
  EXPECT_TRUE(action.preInputRuleConfig.empty());
  ASSERT_EQ(action.useInputRuleConfig.size(), 2u);
  EXPECT_EQ(action.useInputRuleConfig[0].cmdID, 103);
  EXPECT_TRUE(action.useInputRuleConfig[0].isImmediatelyAbort);
}

TEST(TableLoading, RequiredCardsAreParsedFromText) {
  const struct {
    std::string text;
    std::vector<std::vector<int>> groups;
    bool isValid = true;
  } cases[] = {{"12,13&20", {{12, 13}, {20}}}, {"&&5,", {{5}}}, {"", {}}, {"5&x", {}, false}, {"5.5", {}, false}};
  for (const auto& [text, groups, isValid] : cases) {
    SCOPED_TRACE(text);
    Content content;
    content.write("ResRogueCard", R"([{"id": 1, "group": 1, "preCardIDs": ")" + text + "\"}]");
    const engine::LogRecorder log;
    const LoadedTables tables(content);
    // Invalid text must leave a message, and valid text, even when empty, must leave none.
    EXPECT_EQ(log.lines().empty(), isValid);
    EXPECT_EQ(tables.manager.GetResRogueCardByGroup(1)[0]->GetPreCardsID(), groups);
  }
}

}  // namespace
}  // namespace game
