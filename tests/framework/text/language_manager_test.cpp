/*
 * Tests the choice of language and what depends on it: the fonts for each role, the suffix for
 * translated tables, and the notice to listeners. LanguageManager has no fonts and no suffix until
 * InitUI is called, so the tests look at it before and after that call.
 */
#include "framework/text/language_manager.h"

#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "framework/resources_manager.h"

namespace game {
namespace {

TEST(LanguageManagerTest, EveryRoleHasAFontInEveryLanguage) {
  const engine::LogRecorder log;
  engine::Assets assets(CONTENT_FOLDER);
  engine::Random random;
  const ResourcesManager resources(assets, random);
  LanguageManager languages;
  EXPECT_FALSE(languages.languageSO.GetFont(LanguageType::English, FontType::Common));
  languages.InitUI(assets);
  for (const LanguageType language : {LanguageType::SimpleChinese, LanguageType::English})
    for (int role = 0; role <= static_cast<int>(FontType::Number2); ++role)
      EXPECT_TRUE(languages.languageSO.GetFont(language, static_cast<FontType>(role))) << role;
  EXPECT_TRUE(log.lines().empty());
}

TEST(LanguageManagerTest, EveryLanguageHasOneEntry) {
  LanguageSO fonts;
  const auto entry = [](LanguageType type, const char* font) {
    return LanguageData{.type = type, .fonts = {{.type = FontType::Common, .font = font}}};
  };
  fonts.list = {entry(LanguageType::English, "serif"), entry(LanguageType::English, "sans")};
  EXPECT_FALSE(fonts.ContainsLanguage(LanguageType::SimpleChinese));
  // The count stays at 2 for a new reason: the second English entry is dropped and one for Chinese
  // is added. Of equal entries the first wins, hence "serif" below.
  fonts.RefreshList();
  EXPECT_EQ(fonts.list.size(), 2u);
  EXPECT_TRUE(fonts.ContainsLanguage(LanguageType::SimpleChinese));
  // The added entry has no fonts, so the lookup finds nothing.
  EXPECT_FALSE(fonts.GetFont(LanguageType::SimpleChinese, FontType::Common));
  EXPECT_EQ(*fonts.GetFont(LanguageType::English, FontType::Common), "serif");
}

TEST(LanguageManagerTest, ListenersAreNotifiedAfterTheLanguageIsApplied) {
  engine::Assets assets(CONTENT_FOLDER);
  engine::Random random;
  const ResourcesManager resources(assets, random);
  LanguageManager languages(LanguageType::English);
  EXPECT_EQ(languages.LanguageFix(), "");  // until the screens are ready
  std::string notifications;
  languages.refresh.addForever([&] { notifications += "screens "; });
  languages.tablesChanged.addForever([&] { notifications += "cards" + languages.LanguageFix() + " "; });
  languages.InitUI(assets);
  languages.ChangeLanguage(LanguageType::SimpleChinese);
  // Each change tells the tables before the screens. The suffix is read inside the listener, so
  // "_en" and then no suffix show that the new language was already in effect.
  EXPECT_EQ(notifications, "cards_en screens cards screens ");
}

}  // namespace
}  // namespace game
