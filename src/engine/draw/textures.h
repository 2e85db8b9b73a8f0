// The renderer's textures, one for each picture that was drawn. Pixels are uploaded once, and again when the
// picture's version has changed, with the colour multiplied by the alpha: so no colour of invisible pixels shows
// at the edges when a picture is drawn smaller. Needs a current context all its life.
#pragma once

#include <epoxy/gl.h>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/draw/bitmap.h"

namespace engine {

class Textures {
 public:
  Textures();
  ~Textures();
  Textures(const Textures&) = delete;
  Textures& operator=(const Textures&) = delete;

  GLuint find(const Bitmap* picture);  // none: a white one
  void dropGone();                     // those whose picture no longer exists
  std::size_t count() const { return textures_.size(); }

 private:
  struct Texture {
    std::weak_ptr<const char> picture;
    GLuint name = 0;
    std::uint32_t version = 0;
  };
  void uploadAll(const Bitmap& picture);
  void uploadNewRows(const Bitmap& picture, std::uint32_t since);
  const std::uint8_t* premultiplied(const Bitmap& picture, int firstRow, int endRow);

  GLuint white_ = 0;
  // By the picture's mark. Its address can't come back as long as the weak pointer holds it.
  std::unordered_map<const char*, Texture> textures_;
  std::vector<std::uint8_t> scratch_;
};

}  // namespace engine
