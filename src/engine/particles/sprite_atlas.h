// Packs many small sprites into one texture, so that all kinds of effects are drawn in a few batches. add()
// returns a cell index for each sprite name. The atlas is packed when it is first drawn, so a headless run loads
// no sprites. Cell 0 is plain white. The sprites come from the same folder as those of the canvas, under the same
// names.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/bitmap.h"
#include "engine/draw/outline.h"

namespace engine {

class Assets;

class SpriteAtlas {
 public:
  explicit SpriteAtlas(Assets& assets) : assets_(assets) {}

  int add(std::string_view sprite);  // returns the same cell for the same name, and 0 for an empty name
  void clear();                      // forgets all sprites; cell indices from before are invalid

  // Returns the atlas texture, repacked if sprites were added. A missing sprite is logged and drawn white. Returns
  // null while the sprites' bundle is closed.
  const Bitmap* texture();

  struct Cell {
    Rect uv;
    float aspect = 1;  // width divided by height
    Outline outline{};
    float hole = 0;  // see holeIn()
  };
  const Cell& cell(int number) const { return cells_[static_cast<std::size_t>(number)]; }

 private:
  Assets& assets_;
  std::vector<std::string> names_{""};
  std::vector<Cell> cells_;  // one for each sprite that is currently packed
  Bitmap texture_;
};

}  // namespace engine
