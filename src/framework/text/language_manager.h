// Selects the game's language, which determines the localized tables and the fonts. The game starts with the base
// tables and applies the language once the UI is ready. Owned by the running game.
#pragma once

#include <string>

#include "engine/core/callbacks.h"
#include "framework/current.h"
#include "framework/text/language_so.h"

namespace engine {
class Assets;
}

namespace game {

class LanguageManager : public Current<LanguageManager> {
 public:
  explicit LanguageManager(LanguageType start = LanguageType::SimpleChinese) : languageType_(start) {}

  // Loads the fonts and applies the language.
  void InitUI(engine::Assets& assets);
  void ChangeLanguage(LanguageType type);

  LanguageType languageType() const { return languageType_; }
  const std::string& LanguageFix() const { return languageFix_; }  // the table name suffix, such as "_en"

  LanguageSO languageSO;  // empty until InitUI()

  // A change of language calls these in turn: first whatever keeps texts from the tables, such as the cards, and
  // then everything that displays text.
  engine::Callbacks<> tablesChanged;
  engine::Callbacks<> refresh;

 private:
  LanguageType languageType_;
  std::string languageFix_;
};

}  // namespace game
