#include "screens/tutorial/guide_permanent_panel.h"

#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"

namespace game {

void GuidePermanentPanel::SetPermanentInfo(std::string_view text, float posY) const {
  if (text.empty()) return;
  GuideText->setText(text);
  box->setPosition({0, posY});
}

const engine::Fields& GuidePermanentPanel::fields() {
  static const engine::Fields list = engine::Fields::of<GuidePermanentPanel>({
      {"box", &GuidePermanentPanel::box, "the parent of the text"},
      {"GuideText", &GuidePermanentPanel::GuideText, "the text"},
  });
  return list;
}

}  // namespace game
