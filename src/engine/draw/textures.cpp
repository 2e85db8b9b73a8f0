#include "engine/draw/textures.h"

#include "engine/draw/bitmap.h"
#include "engine/draw/mipmaps.h"

namespace engine {
namespace {

GLuint makeTexture(bool hasMipmaps) {
  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  if (hasMipmaps) Mipmaps::setUpTexture();
  return name;
}

void premultiply(std::uint8_t* pixel) {
  const unsigned alpha = pixel[3];
  for (int part = 0; part < 3; ++part) pixel[part] = static_cast<std::uint8_t>((pixel[part] * alpha + 127) / 255);
}

}  // namespace

Textures::Textures() : white_(makeTexture(false)) {
  const std::uint8_t pixel[] = {255, 255, 255, 255};
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
}

Textures::~Textures() {
  for (const auto& [identity, texture] : textures_) glDeleteTextures(1, &texture.name);
  glDeleteTextures(1, &white_);
}

GLuint Textures::find(const Bitmap* bitmap) {
  if (!bitmap || bitmap->width <= 0 || bitmap->height <= 0) return white_;
  Texture& texture = textures_[bitmap->identity.get().get()];
  if (texture.name && texture.version == bitmap->version) return texture.name;

  const bool grows = !bitmap->rowVersions.empty();
  const bool isNew = !texture.name;
  if (isNew) texture = {bitmap->identity.get(), makeTexture(!grows), 0};
  glBindTexture(GL_TEXTURE_2D, texture.name);
  if (isNew || !grows)
    uploadAll(*bitmap);
  else
    uploadNewRows(*bitmap, texture.version);
  if (!grows) glGenerateMipmap(GL_TEXTURE_2D);
  texture.version = bitmap->version;
  return texture.name;
}

void Textures::uploadAll(const Bitmap& bitmap) {
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, bitmap.width, bitmap.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               premultiplied(bitmap, 0, bitmap.height));
}

void Textures::uploadNewRows(const Bitmap& bitmap, std::uint32_t since) {
  const auto isNew = [&](int row) { return bitmap.rowVersions[static_cast<std::size_t>(row)] > since; };
  for (int first = 0; first < bitmap.height; ++first) {
    int end = first;
    while (end < bitmap.height && isNew(end)) ++end;
    if (end == first) continue;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, bitmap.width, end - first, GL_RGBA, GL_UNSIGNED_BYTE,
                    premultiplied(bitmap, first, end));
    first = end;
  }
}

const std::uint8_t* Textures::premultiplied(const Bitmap& bitmap, int firstRow, int endRow) {
  const auto at = [&](int row) { return bitmap.pixels.data() + std::ptrdiff_t{row} * bitmap.width * 4; };
  scratch_.assign(at(firstRow), at(endRow));
  for (std::size_t i = 0; i < scratch_.size(); i += 4) premultiply(&scratch_[i]);
  return scratch_.data();
}

void Textures::dropUnused() {
  std::erase_if(textures_, [](const auto& entry) {
    const Texture& texture = entry.second;
    if (!texture.bitmap.expired()) return false;
    glDeleteTextures(1, &texture.name);
    return true;
  });
}

}  // namespace engine
