// UI localisation: texts and sprites by id, and a font for each FontType, in the player's language. Registered
// widgets are filled when they are created and again on every language change. Until a language is first applied,
// they keep their template's content. It is owned by the running game and created after the LanguageManager.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"
#include "framework/current.h"
#include "framework/tables/rows/text_tables.h"

namespace game {

class BaseText;
class BaseImage;

class UITexts : public Current<UITexts> {
 public:
  UITexts();

  // Returns an error message for a missing text, so that the gap is visible on the screen.
  const std::string& GetUIText(int id);
  // Returns the name of a sprite. If there is none, it logs an error and returns "".
  std::string_view GetUIImage(int id) const;
  const std::string& GetPlayerAttr(int attribute);  // returns the attribute's name, or "" if it has none

  // Widgets register once, when they are created. Destroyed widgets are dropped automatically.
  void AddBaseText(BaseText& text);
  void AddBaseImage(BaseImage& image);

  void RefreshLanguage();

 private:
  void RefreshBaseText(BaseText& text) const;
  void RefreshBaseImage(BaseImage& image) const;

  const ResUITextSO* texts_ = nullptr;  // the current language's table; null until a language is applied
  const ResUIImageSO* images_ = nullptr;
  std::map<int, std::string> missingTexts_;  // the error messages, by text id
  std::vector<engine::Ref<BaseText>> baseTexts_;
  std::vector<engine::Ref<BaseImage>> baseImages_;
  engine::Registration languageChanged_;
};

}  // namespace game
