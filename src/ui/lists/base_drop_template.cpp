#include "ui/lists/base_drop_template.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "ui/lists/base_dropdown.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

BaseButton* buttonIn(const BaseSlot& row) {
  const engine::Object* object = row.sceneObjects.empty() ? nullptr : row.sceneObjects[0].get();
  return object ? object->get<BaseButton>() : nullptr;
}

void setState(const engine::Ref<BaseButton>& button, ButtonStateType state) {
  if (button && button->nowState() != state) button->setNowState(state);
}

}  // namespace

void BaseDropTemplate::open(BaseDropdown& its, engine::Vec2 canvas) {
  dropDown = &its;
  if (!view_ || view_->object().children().empty()) return;
  // The root lies behind the list and covers the panel, so this is a touch on anything else.
  if (auto* behind = object().get<BaseButton>())
    behind->OnButtonDownEvent.addForever([this] { dropDown->Hide(); });
  setState(its.ArrowButton, ButtonStateType::Pressed);
  addRows();
  place(canvas);
  OnSelectChange();
  view_->SetVerticalSlotToCenter(its.value());
}

engine::Object& BaseDropTemplate::content() const { return *view_->object().children().front(); }

void BaseDropTemplate::addRows() {
  const auto source = UIManager::Instance().templates().find("ui", rowTemplate_);
  if (!source) return;
  int number = 0;
  for (const std::string& option : dropDown->options()) {
    engine::Object& row = source->copy(object().scene(), &content());
    const auto* slot = row.get<BaseSlot>();
    if (!slot->texts.empty() && slot->texts[0]) slot->texts[0]->setText(option);
    if (BaseButton* button = buttonIn(*slot))
      button->OnButtonUpEvent.addForever([this, number] {
        const engine::Ref<BaseDropdown> chosen = dropDown;
        chosen->setValue(number);
        if (chosen) chosen->Hide();
      });
    ++number;
  }
}

// The list is as wide as its dropdown and lies below it, or above if there is no room.
void BaseDropTemplate::place(engine::Vec2 canvas) {
  const auto* from = dropDown->object().get<engine::Element>();
  auto* panel = view_->object().get<engine::Element>();
  UIManager::Instance().canvas().layout();  // to know the height of the rows
  const engine::Rect rect = from->rect();
  const engine::Vec2 lower = from->toCanvas()({rect.x, rect.y});
  const engine::Vec2 upper = from->toCanvas()({rect.right(), rect.top()});
  const float height = std::min(panel->size().y, content().get<engine::Element>()->rect().height);
  const bool fitsBelow = lower.y - height > -canvas.y / 2;
  panel->setPivot({0.5f, fitsBelow ? 1 : 0});
  panel->setPosition({(lower.x + upper.x) / 2, fitsBelow ? lower.y : upper.y});
  panel->setSize({upper.x - lower.x, height});
}

void BaseDropTemplate::OnSelectChange() {
  int number = 0;
  for (const engine::Object* row : content().children()) {
    const bool isOn = number++ == dropDown->value();
    const auto* slot = row->get<BaseSlot>();
    if (!slot->texts.empty() && slot->texts[0]) slot->texts[0]->setColor(isOn ? pressColor : normalColor);
    setState(buttonIn(*slot), isOn ? ButtonStateType::Pressed : ButtonStateType::Normal);
  }
}

void BaseDropTemplate::hidden() {
  if (dropDown) setState(dropDown->ArrowButton, ButtonStateType::Normal);
}

const engine::Fields& BaseDropTemplate::fields() {
  using D = BaseDropTemplate;
  static const engine::Fields list = engine::Fields::of<D>({
      {"pressColor", &D::pressColor, "the text colour of the chosen row"},
      {"normalColor", &D::normalColor, "the text colour of the other rows"},
      {"view", &D::view_, "the list that holds the rows; its height is the most that it takes"},
      {"rowTemplate", &D::rowTemplate_, "the template of a row, in the bundle \"ui\""},
  });
  return list;
}

}  // namespace game
