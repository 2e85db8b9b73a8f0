// Something that draws itself into its Element's rectangle: an image, a text, a mesh of its own. It builds its
// triangles only when it, its size or its scale on the screen has changed; the canvas keeps them and places
// them. Touches meet a graphic only when it is `touchable`.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields.h"
#include "engine/draw/draw_list.h"
#include "engine/scene/component.h"

namespace engine {

class Assets;
class Fonts;

// What graphics need to measure and build themselves.
struct CanvasTools {
  Assets& assets;
  Fonts& fonts;
  std::string_view pictureBundle = "ui";  // sprites are looked up there, then in "builtin"
  std::string_view pictureFolder = "Assets/GameRes/UI/";
};

// Triangles in the element's own space, with the state of each run of them.
struct GraphicMesh {
  struct Run {
    DrawState state;
    std::uint32_t firstIndex = 0;
  };
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::vector<Run> runs;

  void clear() { vertices.clear(), indices.clear(), runs.clear(); }
  void begin(const DrawState& state);  // what follows is drawn so
  void addRect(Rect place, Rect uv, Color color);
};

class Graphic : public Component {
 public:
  Color color() const { return color_; }
  void setColor(Color color) { change(color_, color); }
  float grey() const { return grey_; }
  void setGrey(float share) { change(grey_, share); }  // 1: drawn without colour

  bool touchable = false;

  // Whether a touch at this point of the element's own space meets it, or falls through to what lies beneath.
  virtual bool takesTouch(Vec2 /*local*/) const { return true; }

  // The size that shows all of it, for rows, columns and elements that fit their content. `width`: what there is
  // to wrap into, 0 for no limit.
  virtual Vec2 naturalSize(const CanvasTools&, float /*width*/) const { return {0, 0}; }

  // `pixels`: how many pixels one unit takes on the screen.
  virtual void build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const = 0;

  void markChanged();
  void fieldsChanged() override { markChanged(); }
  static const Fields& fields();

 protected:
  template <class T>
  void change(T& field, T value) {
    if (field == value) return;
    field = std::move(value);
    markChanged();
  }

 private:
  friend class CanvasLayer;
  Color color_;
  float grey_ = 0;
  bool changed_ = true;
  std::uint64_t* layerChanges_ = nullptr;
  GraphicMesh mesh_;
};

}  // namespace engine
