// Something that draws itself into its Element's rectangle: an image, a text, a mesh of its own. It builds its
// triangles only when it, its size or (for letters) its scale on the screen has changed; the canvas keeps them and
// places them. An object has one Graphic at most. Touches meet a graphic only when it is `touchable`.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/canvas/canvas_part.h"
#include "engine/canvas/canvas_tools.h"
#include "engine/core/math.h"
#include "engine/data/fields.h"
#include "engine/draw/draw_list.h"

namespace engine {

template <>
struct EnumNames<Blend> {
  static constexpr std::string_view names[] = {"Normal", "Add", "Multiply"};
};

// Triangles in the element's own space, with the state of each run of them.
struct GraphicMesh {
  struct Run {
    DrawState state;  // clip and grey are set by the canvas
    std::uint32_t firstVertex = 0;
    std::uint32_t firstIndex = 0;  // indices count from the run's first vertex
  };
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::vector<Run> runs;
  // Made for one scale: the canvas has it built again for another one, and puts it on whole pixels at rest.
  bool hasLetters = false;

  void clear();
  void begin(const DrawState& state);                                  // what follows is drawn so
  std::uint32_t addVertex(Vec2 place, Vec2 uv, std::uint32_t color) {  // answers its index in the run
    vertices.push_back({{place.x, place.y, 0}, uv, color});
    return static_cast<std::uint32_t>(vertices.size() - 1) - runs.back().firstVertex;
  }
  void addTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    indices.push_back(a), indices.push_back(b), indices.push_back(c);
  }
  void addRect(Rect place, Rect uv, std::uint32_t color);  // see packColor
};

class Graphic : public CanvasPart {
 public:
  Color color() const { return color_; }
  void setColor(Color color) { change(color_, color); }
  float grey() const { return grey_; }
  void setGrey(float share) { change(grey_, share); }  // 1: drawn without colour

  bool touchable = false;

  // How strongly it is drawn. It is read with each draw and costs no layout, for lights that never rest.
  float strength = 1;

  // Whether a touch at this point of the element's own space meets it, or falls through to what lies beneath.
  virtual bool takesTouch(Vec2 /*local*/) const { return true; }

  // The size that shows all of it, for rows, columns and elements that fit their content. `width`: what there is
  // to wrap into, 0 for no limit.
  virtual Vec2 naturalSize(const CanvasTools&, float /*width*/) const { return {0, 0}; }

  // `pixels`: how many pixels one unit takes on the screen.
  virtual void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const = 0;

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

  Rect builtPlace() const { return builtPlace_; }  // what build() is or was called with last

 private:
  friend class CanvasLayer;
  void join(LayerEntry& entry) override;

  Color color_;
  float grey_ = 0;
  bool changed_ = true;

  GraphicMesh mesh_;
  Rect builtPlace_;  // what the mesh was built for
  float builtPixels_ = 0;
  std::uint32_t builtLetters_ = 0;  // the generation of the letters' atlas
};

}  // namespace engine
