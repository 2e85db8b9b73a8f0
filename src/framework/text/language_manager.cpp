/*
 * Switches the language in a fixed order: the tables first, then the callbacks that reread texts
 * from them, and last those that display the texts.
 */
#include "framework/text/language_manager.h"

#include "framework/builtin_record.h"
#include "framework/resources_manager.h"

namespace game {

void LanguageManager::InitUI(engine::Assets& assets) {
  languageSO = readBuiltin<LanguageSO>(assets, LanguageSO::path());
  // The fonts must be in place before ChangeLanguage() calls `refresh`.
  languageSO.RefreshList();
  ChangeLanguage(languageType_);
}

void LanguageManager::ChangeLanguage(LanguageType type) {
  languageType_ = type;
  languageFix_ = type == LanguageType::English ? "_en" : "";
  ResourcesManager::Instance().SOLoader.setLanguage(languageFix_);
  tablesChanged();
  refresh();
}

}  // namespace game
