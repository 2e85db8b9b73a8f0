// Which language the game speaks: the tables with its texts, and its fonts. It starts in the plain tables and
// applies its language once, when the screens are ready. Belongs to the running game.
#pragma once

#include <string>

#include "engine/assets/assets.h"
#include "engine/core/callbacks.h"
#include "framework/current.h"
#include "framework/text/language_so.h"

namespace game {

class LanguageManager : public Current<LanguageManager> {
 public:
  explicit LanguageManager(LanguageType start = LanguageType::SimpleChinese) : languageType_(start) {}

  // Loads the fonts and applies the language.
  void InitUI(engine::Assets& assets);
  void ChangeLanguage(LanguageType type);

  LanguageType languageType() const { return languageType_; }
  const std::string& LanguageFix() const { return languageFix_; }  // ends the names of its tables: "_en"

  LanguageSO languageSO;  // without fonts until InitUI()

  // Whoever shows texts takes them anew. The cards add themselves before the screens, which show their texts.
  engine::Callbacks<> refresh;

 private:
  LanguageType languageType_;
  std::string languageFix_;
};

}  // namespace game
