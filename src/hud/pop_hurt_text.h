// Animates a damage number or a mark as it pops out of an actor; it is on the root of the template. Offsets and
// duration are random within ranges. DamageNumbers starts it, and keeps it apart from other numbers.
#pragma once

#include <string_view>

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/scene/event.h"

namespace engine {
class Graphic;
class Image;
class Label;
}  // namespace engine

namespace game {

enum class FollowMasterType { Actor, HPbar };

class PopHurtText final : public engine::Component {
 public:
  engine::Ref<engine::Graphic> fontText;  // Numerals or a Label
  engine::Ref<engine::Label> prefixText;  // the element's name
  engine::Ref<engine::Image> critImage;

  // Ranges of random offsets (x from, y from, x to, y to), in world units along the camera's right and up.
  engine::Vec4 startVec2{-1, 0, 1, 1};
  engine::Vec4 targetVec2{-1, 1.2f, 2, 3};
  engine::Vec2 costTime{1, 1.5f};
  engine::Curve XCurve = engine::Curve::linear();
  engine::Curve YCurve = engine::Curve::linear();
  engine::Curve AlphaCurve = engine::Curve::constant(1);
  engine::Vec2 startScale{1, 1};
  engine::Vec2 targetScale{1, 1};
  engine::Curve ScaleCurve = engine::Curve::constant(1);
  engine::Event overEvent;
  FollowMasterType followMaster = FollowMasterType::Actor;

  void setText(std::string_view text);
  void DefaultUpdate(engine::Vec3 position, bool reverse);  // starts the animation at `position`

  static const engine::Fields& fields();
};

}  // namespace game

template <>
struct engine::EnumNames<game::FollowMasterType> {
  static constexpr std::string_view names[] = {"Actor", "HPbar"};
};
