// The fonts of each language, by text role. A font is the name of a face in the font list.
// LanguageManager::InitUI() reads them.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"

namespace game {

enum class LanguageType { SimpleChinese = 0, English = 1, Count = 2 };

enum class FontType {
  CommonBold = 0,
  Common = 1,
  FloatingReaction = 2,  // floating combat text
  FloatingDamage = 3,
  TitleBold = 4,
  Title5 = 5,
  Number0 = 6,
  Number1 = 7,
  Number2 = 8,
};

struct FontSet {
  static const engine::Fields& fields();
  FontType type = FontType::CommonBold;
  std::string font;
};

struct LanguageData {
  static const engine::Fields& fields();
  LanguageType type = LanguageType::SimpleChinese;
  std::vector<FontSet> fonts;
};

struct LanguageSO {
  static std::string path();
  static const engine::Fields& fields();
  std::vector<LanguageData> list;

  bool ContainsLanguage(LanguageType language) const;
  void RefreshList();  // leaves one entry for each language, in order; one that is missing gets no fonts

  // Returns null if the language has no font for this role.
  const std::string* GetFont(LanguageType language, FontType type) const;
};

}  // namespace game

template <>
struct engine::EnumNames<game::FontType> {
  static constexpr std::string_view names[] = {"CommonBold",     "Common",    "FloatingReaction",
                                               "FloatingDamage", "TitleBold", "Title5",
                                               "Number0",        "Number1",   "Number2"};
};
