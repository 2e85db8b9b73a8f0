#include "ui/panels/extra_ui.h"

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
      {"Layout", &ExtraUI::Layout, "the layer that it moves into; -1: it stays"},
      {"index", &ExtraUI::index, "higher ones lie in front of others in the layer; -1: it stays"},
      {"isDisPlay", &ExtraUI::isDisPlay, "it is shown with its panel"},
  });
  return list;
}

}  // namespace game
