// A touch area of a button, on an object with an Image. A release counts only on a hot spot. A button may have
// several, even outside its own rectangle. A hot spot is enabled while its object is active.
#pragma once

#include <string_view>

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;

enum class HotSpotType { Rect, Alpha };

class BaseHotSpot final : public engine::Component {
 public:
  engine::Ref<BaseButton> button;  // the hot spot adds itself to this button when it is shown
  bool needButton = true;          // if false, it doesn't add itself, and other code queries it
  float AlphaHitTestMinThreshold = 0.1f;

  HotSpotType hotSpotType() const { return hotSpotType_; }
  void setHotSpotType(HotSpotType type);

  void created() override;
  void shown() override;
  static const engine::Fields& fields();

 private:
  HotSpotType hotSpotType_ = HotSpotType::Rect;
};

}  // namespace game

template <>
struct engine::EnumNames<game::HotSpotType> {
  static constexpr std::string_view names[] = {"Rect", "Alpha"};
};
