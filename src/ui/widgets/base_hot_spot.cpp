#include "ui/widgets/base_hot_spot.h"

#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "ui/widgets/base_button.h"

namespace game {

void BaseHotSpot::created() {
  if (auto* image = object().get<engine::Image>()) image->touchable = true;
  setHotSpotType(hotSpotType_);
}

void BaseHotSpot::setHotSpotType(HotSpotType type) {
  hotSpotType_ = type;
  if (auto* image = object().get<engine::Image>())
    image->touchAlpha = type == HotSpotType::Alpha ? AlphaHitTestMinThreshold : 0;
}

void BaseHotSpot::shown() {
  if (!needButton || !button) return;
  auto& known = button->hotspots;
  if (std::ranges::find(known, engine::Ref(this)) == known.end()) known.push_back(this);
}

const engine::Fields& BaseHotSpot::fields() {
  static const engine::Fields list = engine::Fields::of<BaseHotSpot>({
      {"button", &BaseHotSpot::button, "the button that this touch area belongs to"},
      {"needButton", &BaseHotSpot::needButton, "it adds itself to that button"},
      {"hotSpotType", &BaseHotSpot::hotSpotType_, "Rect, or Alpha for only the sprite's opaque pixels"},
      {"AlphaHitTestMinThreshold",
       &BaseHotSpot::AlphaHitTestMinThreshold,
       "the minimum alpha that counts as opaque",
       {.min = 0, .max = 1}},
  });
  return list;
}

}  // namespace game
