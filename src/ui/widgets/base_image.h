// Stands beside an Image and gives it the game's rules: its picture by an id in the player's language (see
// ui_texts.h), and colours to choose from. It is never touched, whatever its template says.
#pragma once

#include <vector>

#include "engine/canvas/image.h"
#include "engine/data/fields.h"

namespace game {

class BaseImage final : public engine::Component {
 public:
  std::vector<engine::Color> colors;
  bool readImage = false;
  int ID = 0;  // of its picture in the table

  engine::Image& image() const;
  void SetColor(int index);     // of `colors`; nothing when it has no such entry
  void SetColorRGB(int index);  // it stays as clear as it is

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool has(int index) const { return index >= 0 && index < static_cast<int>(colors.size()); }

  mutable engine::Image* image_ = nullptr;  // found when first asked for, which may be before created()
};

}  // namespace game
