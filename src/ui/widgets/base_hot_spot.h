// A touch area of a button, on an object with an Image: a release counts only on one of them. One button may have
// several, also outside its own rectangle. Switched off and on by the object's activity.
#pragma once

#include "engine/data/fields.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;

enum class HotSpotType { Rect, Alpha };

class BaseHotSpot final : public engine::Component {
 public:
  engine::Ref<BaseButton> button;  // it adds itself there when it is shown
  bool needButton = true;          // false: it stays alone, and somebody else asks for it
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
