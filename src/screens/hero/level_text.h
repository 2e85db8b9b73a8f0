#pragma once

#include <string>

#include "engine/core/number_text.h"
#include "ui/ui_texts.h"

namespace game {

// Returns "Level 12". In languages whose word for it doesn't end in a space, one is added.
inline std::string levelText(int level) {
  constexpr int levelWord = 1;
  std::string text = UITexts::Instance().GetUIText(levelWord);
  if (!text.ends_with(' ')) text += ' ';
  return text + engine::toText(level);
}

}  // namespace game
