#include "screens/unlocks/unlock_card_scrow_view.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "framework/util/math_utils.h"
#include "ui/lists/base_scroll_rect.h"

namespace game {

void UnlockCardScrowView::created() {
  object().get<BaseScrollRect>()->OnPointUpEvent.addForever([this](const engine::Pointer& pointer) {
    const engine::Vec2 moved = glm::abs(pointer.position - pointer.pressedAt);
    if (moved.x <= FrameworkConfig::ZeroValue && moved.y <= FrameworkConfig::ZeroValue) tapped();
  });
}

const engine::Fields& UnlockCardScrowView::fields() {
  static const engine::Fields list = engine::Fields::of<UnlockCardScrowView>({
      {"tapped", &UnlockCardScrowView::tapped, "fired by a tap that hits no entry"},
  });
  return list;
}

}  // namespace game
