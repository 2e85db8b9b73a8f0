#include "ui/widgets/base_image.h"

#include "engine/canvas/image.h"
#include "engine/data/fields.h"
#include "engine/scene/component_type.h"
#include "engine/scene/object.h"
#include "ui/ui_texts.h"

namespace game {

void BaseImage::created() {
  image().touchable = false;
  if (readImage && UITexts::exists()) UITexts::Instance().AddBaseImage(*this);
}

engine::Image& BaseImage::image() const {
  if (!image_) image_ = object().get<engine::Image>();
  if (!image_) image_ = &object().add<engine::Image>();
  return *image_;
}

void BaseImage::SetColor(int index) {
  if (has(index)) image().setColor(colors[static_cast<std::size_t>(index)]);
}

void BaseImage::SetColorRGB(int index) {
  if (!has(index)) return;
  engine::Color color = colors[static_cast<std::size_t>(index)];
  color.a = image().color().a;
  image().setColor(color);
}

const engine::Fields& BaseImage::fields() {
  static const engine::Fields list = engine::Fields::of<BaseImage>({
      {"ID", &BaseImage::ID, "the id of its localised sprite", {.refersTo = "ResUIImage"}},
      {"readImage", &BaseImage::readImage, "it shows the sprite of its ID in the player's language"},
      {"colors", &BaseImage::colors, "the colours that SetColor and SetColorRGB choose from"},
  });
  return list;
}

std::span<const engine::Operation> BaseImage::operations() {
  static constexpr engine::Operation list[] = {{"SetColor", engine::call<&BaseImage::SetColor>},
                                               {"SetColorRGB", engine::call<&BaseImage::SetColorRGB>}};
  return list;
}

}  // namespace game
