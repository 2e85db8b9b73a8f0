// A picture by name, stretched over the element. Its border (see Bitmap) keeps its size; a filled image shows only
// a share of itself, for bars and cool-downs, and one with a border at both ends keeps them as well. No name draws
// a plain rectangle in its colour; a name that is not there draws nothing.
#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/canvas/graphic.h"
#include "engine/scene/component_type.h"

namespace engine {

enum class Fill { Whole, Horizontal, Vertical, Radial };

class Image final : public Graphic {
 public:
  const std::string& sprite() const { return sprite_; }
  void setSprite(std::string_view name);

  float fill() const { return fill_; }  // always 0..1, whatever was set
  void setFill(float share) { change(fill_, std::clamp(share, 0.0f, 1.0f)); }
  void setFillKind(Fill kind, bool fromEnd = false) { change(fillKind_, kind), change(fillFromEnd_, fromEnd); }
  void setBlend(Blend blend) { change(blend_, blend); }
  void setKeepProportions(bool keep) { change(keepProportions_, keep); }

  // A touch meets it only where the picture's alpha is at least this; 0: everywhere.
  float touchAlpha = 0;

  bool takesTouch(Vec2 local) const override;
  Vec2 naturalSize(const CanvasTools& tools, float width) const override;
  void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const override;

  void fieldsChanged() override;
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  const Bitmap* picture(const CanvasTools& tools) const;
  Rect pictureIn(Rect place) const;  // where the picture lies when it keeps its proportions

  std::string sprite_;
  Fill fillKind_ = Fill::Whole;
  bool fillFromEnd_ = false;  // from the right, from the top; radial: against the clock
  float fill_ = 1;
  Blend blend_ = Blend::Normal;
  bool keepProportions_ = false;
  mutable std::shared_ptr<const Bitmap> picture_;  // found when first measured or built
};

template <>
struct EnumNames<Fill> {
  static constexpr std::string_view names[] = {"Whole", "Horizontal", "Vertical", "Radial"};
};

}  // namespace engine
