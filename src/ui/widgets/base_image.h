// A sibling of an Image that adds a localised sprite by id (see ui_texts.h) and a list of colours to choose from.
// The image never receives input, whatever its template says.
#pragma once

#include <span>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace engine {
class Image;
struct Operation;
}  // namespace engine

namespace game {

class BaseImage final : public engine::Component {
 public:
  std::vector<engine::Color> colors;
  bool readImage = false;
  int ID = 0;  // its row in ResUIImage

  engine::Image& image() const;
  void SetColor(int index);     // takes an index into `colors`; ignores an invalid one
  void SetColorRGB(int index);  // the same, but keeps the current alpha

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool has(int index) const { return index >= 0 && index < static_cast<int>(colors.size()); }

  mutable engine::Image* image_ = nullptr;  // looked up on first use, which may be before created()
};

}  // namespace game
