/*
 * Keeps the list of panels in one layer and works out where a part belongs among its siblings.
 * Panels are matched by UIID, not by address. The sibling position is computed from the live
 * children of the parent and does not use the list.
 */
#include "ui/panels/ui_layout.h"

#include <algorithm>
#include <optional>

#include "engine/scene/scene.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/extra_ui.h"

namespace game {

void UILayout::PushUI(BaseUI& panel) {
  BaseUI* listed = GetUI(panel.UIID);
  if (!listed) {
    // This must happen before setParent() below, because the old layer is found through the
    // panel's current parents.
    if (auto* before = panel.object().getInParents<UILayout>()) before->RemoveUI(panel);
    UIList.push_back(&panel);
    listed = &panel;
  }
  panel.object().setParent(&object());
  listed->OnEnter();
}

BaseUI* UILayout::GetUI(int id) const {
  for (const engine::Ref<BaseUI>& panel : UIList)
    if (panel && panel->UIID == id) return panel.get();
  return nullptr;
}

BaseUI* UILayout::GetPeekUI() const { return UIList.empty() ? nullptr : UIList.back().get(); }

void UILayout::RemoveUI(const BaseUI& panel) {
  // Empty references are swept out along with the match.
  std::erase_if(UIList, [&](const engine::Ref<BaseUI>& listed) { return !listed || listed->UIID == panel.UIID; });
}

// --- the order within a layer

namespace {

// Returns nullopt for an object that is neither a panel nor an ExtraUI.
std::optional<int> sortIndexOf(const engine::Object& object) {
  if (const auto* panel = object.get<BaseUI>()) return panel->index;
  if (const auto* extra = object.get<ExtraUI>()) return extra->index;
  return std::nullopt;
}

}  // namespace

int siblingIndexFor(const engine::Object& part, int index) {
  int position = 0, passed = 0;
  const engine::Object* parent = part.parent();
  for (const engine::Object* other : parent ? parent->children() : part.scene().roots()) {
    if (other == &part) continue;
    ++passed;
    const std::optional<int> itsIndex = sortIndexOf(*other);
    // Hidden siblings and those without an index count as passed but never set the position. For
    // index 2 among visible siblings with 1, none, 2 and 5, the position becomes 1, then 3, and
    // stays 3.
    if (other->activeInHierarchy() && itsIndex && *itsIndex <= index) position = passed;
  }
  return position;
}

}  // namespace game
