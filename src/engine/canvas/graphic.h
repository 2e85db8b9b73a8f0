// A component that draws into its Element's rectangle: an image, a text or a custom mesh. The mesh is rebuilt only
// when the graphic, its size or (for text) its scale on the screen has changed; the canvas caches and transforms
// it. An object has at most one Graphic. A graphic receives touches only if it is `touchable`.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/canvas/canvas_part.h"
#include "engine/canvas/canvas_tools.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/draw/draw_list.h"

namespace engine {

template <>
struct EnumNames<Blend> {
  static constexpr std::string_view names[] = {"Normal", "Add", "Multiply"};
};

// Triangles in the element's local space, in runs that each have one DrawState.
struct GraphicMesh {
  struct Run {
    DrawState state;  // clip and grey are set by the canvas
    std::uint32_t firstVertex = 0;
    std::uint32_t firstIndex = 0;  // indices are relative to the run's first vertex
  };
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::vector<Run> runs;
  // A mesh with glyphs is valid for one scale only: the canvas rebuilds it when the scale changes, and snaps it to
  // whole pixels at rest.
  bool hasGlyphs = false;

  void clear();
  void begin(const DrawState& state);                                     // starts a new run
  std::uint32_t addVertex(Vec2 position, Vec2 uv, std::uint32_t color) {  // returns its index in the run
    vertices.push_back({{position.x, position.y, 0}, uv, color});
    return static_cast<std::uint32_t>(vertices.size() - 1) - runs.back().firstVertex;
  }
  void addTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    indices.push_back(a), indices.push_back(b), indices.push_back(c);
  }
  void addRect(Rect rect, Rect uv, std::uint32_t color);  // see packColor
};

class Graphic : public CanvasPart {
 public:
  Color color() const { return color_; }
  void setColor(Color color) { change(color_, color); }
  float grey() const { return grey_; }
  void setGrey(float fraction) { change(grey_, fraction); }  // 1 is fully desaturated

  bool touchable = false;

  // An alpha multiplier. It is read at each draw and needs no layout, which suits lights that pulse constantly.
  float strength = 1;

  // Returns whether a touch at this point in local space hits the graphic. If not, it falls through.
  virtual bool takesTouch(Vec2 /*local*/) const { return true; }

  // Returns the size needed to show the whole graphic, for Arrange and FitContent. `width` is the width to wrap
  // at, or 0 for no limit.
  virtual Vec2 naturalSize(const CanvasTools&, float /*width*/) const { return {0, 0}; }

  // `pixels` is the number of screen pixels per local unit.
  virtual void build(GraphicMesh& mesh, Rect rect, float pixels, const CanvasTools& tools) const = 0;

  void markChanged() { changed_ = true, CanvasPart::markChanged(); }
  void fieldsChanged() override { markChanged(); }
  static const Fields& fields();

 protected:
  template <class T>
  void change(T& field, T value) {
    if (field == value) return;
    field = std::move(value);
    markChanged();
  }

  Rect builtRect() const { return builtRect_; }  // the rectangle of the current or last build()

 private:
  friend class CanvasLayer;
  void join(LayerEntry& entry) override;

  Color color_;
  float grey_ = 0;
  bool changed_ = true;

  GraphicMesh mesh_;
  Rect builtRect_;
  float builtPixels_ = 0;
  std::uint32_t builtGeneration_ = 0;  // of the font atlas
};

}  // namespace engine
