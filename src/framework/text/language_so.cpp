/*
 * Describes the layout of the font list for reading and finds a font by language and then by text
 * role. RefreshList() turns whatever was read into one entry for each language, in enum order. The
 * lookups compare the stored type instead of relying on positions, so they work before and after
 * that step.
 */
#include "framework/text/language_so.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/data/fields.h"
#include "framework/ui_load_path.h"

// A name's position is its enum value, so the order must match LanguageType. Count only marks the
// end and has no name.
template <>
struct engine::EnumNames<game::LanguageType> {
  static constexpr std::string_view names[] = {"SimpleChinese", "English"};
};

namespace game {

const engine::Fields& FontSet::fields() {
  static const engine::Fields list = engine::Fields::of<FontSet>({
      {"type", &FontSet::type, "the text role"},
      {"font", &FontSet::font, "the name of a face in fonts.json"},
  });
  return list;
}

const engine::Fields& LanguageData::fields() {
  static const engine::Fields list = engine::Fields::of<LanguageData>({
      {"type", &LanguageData::type, "the language"},
      {"fonts", &LanguageData::fonts, "one font for each text role"},
  });
  return list;
}

std::string LanguageSO::path() { return fmt::format("{}/LanguageSO.json", UILoadPath::LanguageDataFolder); }

const engine::Fields& LanguageSO::fields() {
  static const engine::Fields list = engine::Fields::of<LanguageSO>({
      {"list", &LanguageSO::list, "one entry for each language"},
  });
  return list;
}

bool LanguageSO::ContainsLanguage(LanguageType language) const {
  return std::ranges::find(list, language, &LanguageData::type) != list.end();
}

void LanguageSO::RefreshList() {
  std::vector<LanguageData> each;
  for (int i = 0; i < static_cast<int>(LanguageType::Count); ++i) {
    const auto known = std::ranges::find(list, LanguageType{i}, &LanguageData::type);
    // If only English was read, the result is SimpleChinese without fonts, followed by English
    // with its own. For duplicates the first entry wins and the others are dropped. An entry that
    // was moved from is not visited again, since each pass looks for a different language.
    each.push_back(known == list.end() ? LanguageData{.type = LanguageType{i}, .fonts = {}} : std::move(*known));
  }
  list = std::move(each);
}

const std::string* LanguageSO::GetFont(LanguageType language, FontType type) const {
  const auto data = std::ranges::find(list, language, &LanguageData::type);
  if (data == list.end()) return nullptr;
  const auto set = std::ranges::find(data->fonts, type, &FontSet::type);
  // The pointer leads into `list`, so it must not be kept across RefreshList() or a reload of the
  // fonts.
  return set == data->fonts.end() ? nullptr : &set->font;
}

}  // namespace game
