// A sprite, given by name and stretched over the element. Its nine-slice border (see Bitmap) keeps its size. A
// filled image shows only a fraction of the sprite, for bars and cooldowns; a bar with a border at both ends keeps
// both ends. An empty name draws a plain rectangle in the image's colour, and an unknown name draws nothing.
#pragma once

#include <algorithm>
#include <memory>
#include <span>
#include <string>

#include "engine/canvas/graphic.h"

namespace engine {

struct Bitmap;
struct Operation;

enum class Fill { Whole, Horizontal, Vertical, Radial };

class Image final : public Graphic {
 public:
  const std::string& sprite() const { return sprite_; }
  void setSprite(std::string_view name);

  float fill() const { return fill_; }  // always clamped to 0..1
  void setFill(float fraction) { change(fill_, std::clamp(fraction, 0.0f, 1.0f)); }
  Blend blend() const { return blend_; }
  void setBlend(Blend blend) { change(blend_, blend); }

  // A touch hits the image only where the sprite's alpha is at least this; 0 accepts touches everywhere.
  float touchAlpha = 0;

  bool takesTouch(Vec2 local) const override;
  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect rect, float pixels, const CanvasTools& tools) const override;

  void fieldsChanged() override;
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  const Bitmap* bitmap(const CanvasTools& tools) const;
  Rect spriteRect(Rect rect) const;  // the sprite's rectangle, letterboxed if it keeps its proportions

  std::string sprite_;
  Fill fillKind_ = Fill::Whole;
  bool fillFromEnd_ = false;  // from the right or the top; radial: counterclockwise
  float fill_ = 1;
  Blend blend_ = Blend::Normal;
  bool keepProportions_ = false;
  mutable std::shared_ptr<const Bitmap> bitmap_;  // loaded when first measured or built
};

template <>
struct EnumNames<Fill> {
  static constexpr std::string_view names[] = {"Whole", "Horizontal", "Vertical", "Radial"};
};

}  // namespace engine
