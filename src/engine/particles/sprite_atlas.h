// Many small pictures on one large one, so that effects of all kinds are drawn in a few batches. Effects take a
// number for each picture that they name; the sheet is put together when it is first drawn, so a run without a
// window reads no picture at all. Cell 0 is plain white. The pictures lie with the others of the canvas, under the
// same names.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/bitmap.h"

namespace engine {

class SpriteAtlas {
 public:
  explicit SpriteAtlas(Assets& assets) : assets_(assets) {}

  int add(std::string_view picture);  // the same number for the same name; 0 for none

  // Puts the sheet together when something was added since. A picture that is missing is logged and drawn white.
  // None as long as the bundle with the pictures is closed.
  const Bitmap* picture();

  struct Cell {
    Rect uv;
    float aspect = 1;  // its width for each height
  };
  const Cell& cell(int number) const { return cells_[static_cast<std::size_t>(number)]; }

 private:
  Assets& assets_;
  std::vector<std::string> names_{""};
  std::vector<Cell> cells_;  // as many as stand on the sheet now
  Bitmap picture_;
};

}  // namespace engine
