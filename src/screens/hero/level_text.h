/*
 * Builds a level's caption from the translated word, a colon and the number.
 */
#pragma once

#include <string>

#include "engine/core/number_text.h"
#include "framework/text/string_format.h"
#include "ui/ui_texts.h"

namespace game {

// Returns "Level: 12".
inline std::string levelText(int level) {
  constexpr int levelWord = 1;
  std::string text = UITexts::Instance().GetUIText(levelWord);
  const std::string_view colon = ParseTool::colonAfter(text);
  // At most one space goes, so that the colon follows the word directly.
  if (text.ends_with(' ')) text.pop_back();
  return text.append(colon) + engine::toText(level);
}

}  // namespace game
