/*
 * Writes animated numbers into the properties of an Image, late in each frame. created() saves the
 * image's own values, lateFrame() overwrites those that are named, and hidden() uses up the saved
 * copy to restore them. The two write() overloads translate a name into the property that it sets.
 */
#include "ui/helpers/ui_material_animation.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/data/fields.h"
#include "engine/scene/object.h"

namespace game {
namespace {

void write(engine::Image& image, MaterialFloat name, float value) {
  // The whole colour is read, changed in one channel and set again, so slots that name different
  // channels add up: red from one and alpha from the next both remain. If two slots name the same
  // channel, the later one wins.
  engine::Color color = image.color();
  switch (name) {
    case MaterialFloat::None:
      return;
    case MaterialFloat::red:
      color.r = value;
      return image.setColor(color);
    case MaterialFloat::green:
      color.g = value;
      return image.setColor(color);
    case MaterialFloat::blue:
      color.b = value;
      return image.setColor(color);
    case MaterialFloat::alpha:
      color.a = value;
      return image.setColor(color);
    case MaterialFloat::grey:
      return image.setGrey(value);
    case MaterialFloat::fill:
      return image.setFill(value);
    case MaterialFloat::strength:
      image.strength = value;
  }
}

void write(engine::Image& image, MaterialInt name, float value) {
  // The clamp relies on Multiply being the last mode; one added after it could not be reached.
  constexpr int lastBlend = static_cast<int>(engine::Blend::Multiply);
  // Rounds to the nearest whole number, halves away from zero. A value of 1.6 becomes mode 2, and
  // 7 is clamped to the last mode. For touchable, 0.4 rounds to 0 and means false, while 0.5 means
  // true.
  const int number = static_cast<int>(std::lround(value));
  if (name == MaterialInt::blend) image.setBlend(static_cast<engine::Blend>(std::clamp(number, 0, lastBlend)));
  if (name == MaterialInt::touchable) image.touchable = number != 0;
}

}  // namespace

void UIMaterialAnimation::created() {
  image_ = object().get<engine::Image>();
  // Without an Image nothing is saved, and the other two methods return early.
  if (image_)
    oldMaterial_ = Material{.color = image_->color(),
                            .grey = image_->grey(),
                            .fill = image_->fill(),
                            .strength = image_->strength,
                            .blend = image_->blend(),
                            .touchable = image_->touchable};
}

// Clips have written the values by now.
void UIMaterialAnimation::lateFrame() {
  if (!image_) return;
  engine::Image& image = *image_.get();
  for (const auto& [name, value] :
       {std::pair(FloatName0, Float0), std::pair(FloatName1, Float1), std::pair(FloatName2, Float2),
        std::pair(FloatName3, Float3), std::pair(FloatName4, Float4)})
    write(image, name, value);
  for (const auto& [name, value] : {std::pair(IntName0, Int0), std::pair(IntName1, Int1),
                                    std::pair(IntName2, Int2), std::pair(IntName3, Int3)})
    write(image, name, value);
}

void UIMaterialAnimation::hidden() {
  // Taking the copy out leaves oldMaterial_ empty, which is what limits the restoring to the first
  // call.
  const std::optional<Material> old = std::exchange(oldMaterial_, std::nullopt);
  if (!old || !image_) return;
  // All six values are put back, including those that no slot names, so changes made by other code
  // since created() are undone too.
  image_->setColor(old->color);
  image_->setGrey(old->grey);
  image_->setFill(old->fill);
  image_->strength = old->strength;
  image_->setBlend(old->blend);
  image_->touchable = old->touchable;
}

const engine::Fields& UIMaterialAnimation::fields() {
  using U = UIMaterialAnimation;
  constexpr const char* name = "what the value of the same number sets";
  static const engine::Fields list = engine::Fields::of<U>({
      {"FloatName0", &U::FloatName0, name},
      {"FloatName1", &U::FloatName1, name},
      {"FloatName2", &U::FloatName2, name},
      {"FloatName3", &U::FloatName3, name},
      {"FloatName4", &U::FloatName4, name},
      {"Float0", &U::Float0, "a value, for clips to animate"},
      {"Float1", &U::Float1, "likewise"},
      {"Float2", &U::Float2, "likewise"},
      {"Float3", &U::Float3, "likewise"},
      {"Float4", &U::Float4, "likewise"},
      {"IntName0", &U::IntName0, name},
      {"IntName1", &U::IntName1, name},
      {"IntName2", &U::IntName2, name},
      {"IntName3", &U::IntName3, name},
      {"Int0", &U::Int0, "a whole number, for clips to animate; the blend modes are 0 to 2"},
      {"Int1", &U::Int1, "likewise"},
      {"Int2", &U::Int2, "likewise"},
      {"Int3", &U::Int3, "likewise"},
  });
  return list;
}

}  // namespace game
