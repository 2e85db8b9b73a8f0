#include "ui/lists/base_dropdown.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/canvas_layer.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "ui/lists/base_drop_template.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

void BaseDropdown::created() {
  if (ArrowButton) ArrowButton->OnButtonUpEvent.addForever([this] { Show(); });
  setValue(value_);  // The template may name an option that doesn't exist.
  showChoice();
}

void BaseDropdown::setValue(int value) {
  const int chosen = std::clamp(value, 0, std::max(static_cast<int>(options_.size()) - 1, 0));
  if (std::exchange(value_, chosen) == chosen) return;
  showChoice();
  if (list_) list_->OnSelectChange();
  OnValueChanged(chosen);
}

void BaseDropdown::showChoice() {
  if (caption) caption->setText(options_.empty() ? "" : options_[static_cast<std::size_t>(value_)]);
}

void BaseDropdown::Show() {
  engine::Object* layer = &object();
  while (layer && !layer->get<engine::CanvasLayer>()) layer = layer->parent();
  const auto found = UIManager::Instance().templates().find("ui", listTemplate_);
  if (isOpen() || options_.empty() || !layer || !found) return;
  list_ = found->copy(object().scene(), layer).get<BaseDropTemplate>();
  if (list_) list_->open(*this, layer->get<engine::CanvasLayer>()->size());
}

void BaseDropdown::Hide() {
  if (list_) list_->object().destroy();
  list_ = {};
}

const engine::Fields& BaseDropdown::fields() {
  using D = BaseDropdown;
  static const engine::Fields list = engine::Fields::of<D>({
      {"ArrowButton", &D::ArrowButton, "the button that opens the list"},
      {"caption", &D::caption, "the label that shows the chosen option"},
      {"listTemplate", &D::listTemplate_, "the template of the list, in the bundle \"ui\""},
      {"options", &D::options_, "the options to choose from"},
      {"value", &D::value_, "the number of the option that is chosen at first", {.min = 0}},
  });
  return list;
}

}  // namespace game
