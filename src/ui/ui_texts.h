// What the player reads on the screens, in his language: texts and pictures by their ids, and a font for each role
// of a text. Widgets that ask for one of them are filled when they are made, and all again with each change of the
// language; before the first one they keep what their templates say. Belongs to the running game; the language
// stands before it.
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

  // A text that is missing reads as a complaint, so that the gap is seen on the screen.
  const std::string& GetUIText(int id);
  std::string_view GetUIImage(int id) const;        // the name of a picture; empty with an error when missing
  const std::string& GetPlayerAttr(int attribute);  // the name of an attribute; empty for one that has none

  // Once, when they are made; they leave by themselves when they end.
  void AddBaseText(BaseText& text);
  void AddBaseImage(BaseImage& image);

  void RefreshLanguage();

 private:
  void RefreshBaseText(BaseText& text) const;
  void RefreshBaseImage(BaseImage& image) const;

  const ResUITextSO* texts_ = nullptr;  // of the language; none until it is applied
  const ResUIImageSO* images_ = nullptr;
  std::map<int, std::string> missingTexts_;  // the complaints
  std::vector<engine::Ref<BaseText>> baseTexts_;
  std::vector<engine::Ref<BaseImage>> baseImages_;
  engine::Registration languageChanged_;
};

}  // namespace game
