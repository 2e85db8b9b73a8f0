// A picture by name, stretched over the element. Its border (see Picture) keeps its size; a filled image shows
// only a share of itself, for bars and cool-downs. No picture draws a plain rectangle in its colour; a name that
// is not there draws nothing.
#pragma once

#include <string>

#include "engine/canvas/graphic.h"

namespace engine {

enum class Fill { Whole, Horizontal, Vertical, Radial };

class Image final : public Graphic {
 public:
  const std::string& sprite() const { return sprite_; }
  void setSprite(std::string_view name);

  float fill() const { return fill_; }  // always 0..1, whatever was set
  void setFill(float share);

  // A touch meets it only where the picture's alpha is at least this; 0: everywhere.
  float touchAlpha = 0;

  bool takesTouch(Vec2 local) const override;
  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const override;
  static const Fields& fields();

 private:
  std::string sprite_;
  Fill fillKind_ = Fill::Whole;
  bool fillFromEnd_ = false;  // from the right, from the top; radial: against the clock
  float fill_ = 1;
  Blend blend_ = Blend::Normal;
  bool keepProportions_ = false;
  mutable std::shared_ptr<const Picture> picture_;  // found when first measured or built
};

}  // namespace engine
