#include "ui/panels/extra_ui.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "ui/ui_manager.h"

namespace game {

void ExtraUI::shown() {
  if (Layout < 0 || index < 0) return;
  const UILayout* layout = UIManager::Instance().GetLayout(Layout);
  if (!layout) return;
  object().setParent(&layout->object());
  object().setSiblingIndex(siblingIndexFor(object(), index));
}

const engine::Fields& ExtraUI::fields() {
  static const engine::Fields list = engine::Fields::of<ExtraUI>({
      {"Layout", &ExtraUI::Layout, "the layer that it moves to; -1: it isn't moved"},
      {"index", &ExtraUI::index, "the sort order in that layer, higher in front; -1: it isn't moved"},
      {"isDisPlay", &ExtraUI::isDisPlay, "it is shown with its panel"},
  });
  return list;
}

}  // namespace game
