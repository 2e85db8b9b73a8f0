// Lets clips animate what they can't reach by themselves: an Image's strength, its blend mode, or one channel of
// its colour. In every frame it writes each value whose name is set. When it is hidden for the first time, the
// image gets its own values back; what is written after that stays.
#pragma once

#include <optional>

#include "engine/canvas/image.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

enum class MaterialFloat { None, red, green, blue, alpha, grey, fill, strength };
enum class MaterialInt { None, blend, touchable };

class UIMaterialAnimation final : public engine::Component {
 public:
  MaterialFloat FloatName0{}, FloatName1{}, FloatName2{}, FloatName3{}, FloatName4{};
  float Float0 = 0, Float1 = 0, Float2 = 0, Float3 = 0, Float4 = 0;
  MaterialInt IntName0{}, IntName1{}, IntName2{}, IntName3{};
  float Int0 = 0, Int1 = 0, Int2 = 0, Int3 = 0;  // rounded; clips animate only floats

  void created() override;
  void lateFrame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  struct Material {
    engine::Color color;
    float grey, fill, strength;
    engine::Blend blend;
    bool touchable;
  };

  engine::Ref<engine::Image> image_;
  std::optional<Material> oldMaterial_;
};

}  // namespace game

template <>
struct engine::EnumNames<game::MaterialFloat> {
  static constexpr std::string_view names[] = {"None",  "red",  "green", "blue",
                                               "alpha", "grey", "fill",  "strength"};
};
template <>
struct engine::EnumNames<game::MaterialInt> {
  static constexpr std::string_view names[] = {"None", "blend", "touchable"};
};
