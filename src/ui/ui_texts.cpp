#include "ui/ui_texts.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/text/language_manager.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

// Maps the ids of the attributes that the player sees to the text ids of their names.
constexpr struct {
  int attribute, text;
} attributeNames[] = {
    {1, 19},  {2, 20},  {3, 18},  {4, 22},  {5, 21},  {6, 23},  {7, 24},  // attack to critical damage
    {8, 70},  {9, 71},                                                    // damage reduction and damage bonus
    {40, 72}, {41, 73}, {42, 74}, {43, 75}, {44, 76}, {45, 77},           // damage bonus per element
    {50, 78}, {51, 79}, {52, 80}, {53, 81}, {54, 82}, {55, 83},           // damage reduction per element
};

// Drops destroyed widgets whenever the list would have to grow, which keeps its size bounded.
template <class T>
void addTo(std::vector<engine::Ref<T>>& list, T& widget) {
  if (list.size() == list.capacity()) std::erase_if(list, [](const engine::Ref<T>& listed) { return !listed; });
  list.push_back(&widget);
}

}  // namespace

UITexts::UITexts() : languageChanged_(LanguageManager::Instance().refresh.add([this] { RefreshLanguage(); })) {}

const std::string& UITexts::GetUIText(int id) {
  if (const ResUIText* row = texts_ ? texts_->find(id) : nullptr) return row->Text;
  std::string& message = missingTexts_[id];
  if (message.empty()) message = fmt::format("UIText{}不存在,请检查UITextSO和UIText excel表格是否正确", id);
  return message;
}

std::string_view UITexts::GetUIImage(int id) const {
  if (const ResUIImage* row = images_ ? images_->find(id) : nullptr) return row->IconPath;
  engine::logError("UIImage{}不存在,请检查UIImageSO和UIText 下的 UIImage excel表格是否正确", id);
  return {};
}

const std::string& UITexts::GetPlayerAttr(int attribute) {
  static const std::string none;
  const auto* found =
      std::ranges::find(attributeNames, attribute, [](const auto& name) { return name.attribute; });
  return found == std::end(attributeNames) ? none : GetUIText(found->text);
}

void UITexts::AddBaseText(BaseText& text) {
  addTo(baseTexts_, text);
  RefreshBaseText(text);
}

void UITexts::AddBaseImage(BaseImage& image) {
  addTo(baseImages_, image);
  RefreshBaseImage(image);
}

void UITexts::RefreshLanguage() {
  const SOLoader& tables = ResourcesManager::Instance().SOLoader;
  texts_ = tables.GetSO<ResUITextSO>();
  for (const engine::Ref<BaseText>& text : baseTexts_)
    if (text) RefreshBaseText(*text.get());
  images_ = tables.GetSO<ResUIImageSO>();
  for (const engine::Ref<BaseImage>& image : baseImages_)
    if (image) RefreshBaseImage(*image.get());
}

void UITexts::RefreshBaseText(BaseText& text) const {
  if (const ResUIText* row = text.readText && texts_ ? texts_->find(text.ID) : nullptr)
    text.label().setText(text.prefixStr + row->Text + text.suffixStr);

  const LanguageManager& languages = LanguageManager::Instance();
  if (!text.readFont || languages.languageSO.list.empty()) return;
  if (const std::string* face = languages.languageSO.GetFont(languages.languageType(), text.FontType))
    text.label().setFace(*face);
  else
    engine::logError("无法读取语言设置，请检查LanguageSO");
}

void UITexts::RefreshBaseImage(BaseImage& image) const {
  if (const ResUIImage* row = image.readImage && images_ ? images_->find(image.ID) : nullptr)
    image.image().setSprite(row->IconPath);
}

}  // namespace game
