#include "tools/panels/select_animation.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/scene/template.h"
#include "tools/rigs/multi_armatures.h"
#include "ui/widgets/button_state_slot.h"

namespace game {

// --- one animation

void SelectAnimationButton::Init(int itsIndex, const std::string& name, SelectAnimationScrollview& view) {
  InitStateSlot();
  index = itsIndex;
  aniName = name;
  parentView_ = &view;
  isSelected = false;
  OnButtonDownEvent.addForever([this] { OnClickDown(); });
  std::vector<engine::Label*> labels;
  if (const ButtonStateSlot* slot = GetState(ButtonStateType::Normal)) slot->object().collect(labels);
  if (!labels.empty()) labels.front()->setText(name);
}

void SelectAnimationButton::OnClickDown() {
  if (!isCanClick || !parentView_) return;
  const bool isMain = parentView_->viewIndex == 0;
  if (isMain && isSelected) return engine::logInfo("不可取消选择, 总骨架需要必须指定一个动画 !!!!!!! ");
  parentView_->ChangeSelectedBtn(index, !isMain && isSelected);
}

void SelectAnimationButton::SetIsCanClick(std::span<const std::string>) {
  isCanClick = true;
  UpdateColor();
}

void SelectAnimationButton::ChangeIsSelected(bool selected) {
  isSelected = selected;
  UpdateColor();
}

void SelectAnimationButton::UpdateColor() {
  constexpr engine::Color chosen{0.8f, 0.9f, 0, 1}, white, grey{0.5f, 0.5f, 0.5f, 1};
  const ButtonStateSlot* slot = GetState(ButtonStateType::Normal);
  if (auto* image = slot ? slot->object().get<engine::Image>() : nullptr)
    image->setColor(!isCanClick ? grey : isSelected ? chosen : white);
}

// --- the list

void SelectAnimationScrollview::Init(const std::vector<std::string>& names, const engine::Template& button,
                                     int itsIndex, TestMultiArmaturesForBoss& test) {
  viewIndex = itsIndex;
  test_ = &test;
  if (const engine::Object* text = object().child("aniName")) startText_ = text->get<engine::Label>()->text();
  engine::Object* content = object().child("Viewport/Content");
  for (const std::string& name : names) {
    auto* added = button.copy(scene(), content).get<SelectAnimationButton>();
    if (!added) return engine::logError("The template of the buttons has no SelectAnimationButton.");
    added->Init(static_cast<int>(buttons_.size()), name, *this);
    buttons_.emplace_back(added);
  }
}

void SelectAnimationScrollview::PreSet() {
  for (const auto& button : buttons_)
    if (button && button->aniName == TestMultiArmaturesForBoss::idles[static_cast<std::size_t>(viewIndex)])
      button->OnClickDown();
}

void SelectAnimationScrollview::SetIsCanClick(std::span<const std::string> statuses) {
  for (const auto& button : buttons_)
    if (button) button->SetIsCanClick(statuses);
}

void SelectAnimationScrollview::ChangeSelectedBtn(int index, bool wasSelected) {
  selectedIndex = index;
  std::string chosen;
  for (const auto& button : buttons_) {
    if (!button) continue;
    button->ChangeIsSelected(button->index == index && !wasSelected);
    if (button->isSelected) chosen = button->aniName;
  }
  if (test_) test_->SetAninames(chosen, static_cast<std::size_t>(viewIndex));
}

void SelectAnimationScrollview::frame() {
  const engine::Object* text = object().child("aniName");
  if (!text || !test_ || viewIndex < 0) return;
  const std::string& name = test_->aniName(static_cast<std::size_t>(viewIndex));
  text->get<engine::Label>()->setText(name.empty() ? startText_ : name);
}

}  // namespace game
