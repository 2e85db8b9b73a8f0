// The renderer's texture cache, with one texture per bitmap. Pixels are uploaded on first use and whenever the
// bitmap's version changes. They are premultiplied by alpha, so that the colour of transparent pixels does not
// bleed into the edges when filtered. Once the textures fill their share of the memory, those that have not been
// drawn for longest make room, and are uploaded again when they are needed. Those of the world stay longest,
// because a fight can't wait for them. Needs a current GL context for its whole lifetime.
#pragma once

#include <epoxy/gl.h>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/draw/early_images.h"

namespace engine {

struct Bitmap;

class Textures {
 public:
  explicit Textures(std::size_t share = 160 << 20);  // in bytes
  ~Textures();
  Textures(const Textures&) = delete;
  Textures& operator=(const Textures&) = delete;

  GLuint find(const Bitmap* bitmap);  // returns a white texture for null
  // Uploads it before it is needed, if the share has room for it or it belongs to the world. A large image of a
  // panel follows some frames later, once another thread has decoded it, and then stays for a while.
  void prepare(const Bitmap* bitmap, bool isOfWorld);
  void beginFrame();  // frees the textures of destroyed bitmaps, and those that must make room
  std::size_t count() const { return textures_.size(); }

 private:
  struct Texture {
    std::weak_ptr<const char> bitmap;
    GLuint name = 0;
    std::uint32_t version = 0;  // that of its pixels; 0 while it has none
    std::size_t bytes = 0;
    bool isOfWorld = false;
    std::uint64_t staysUntil = 0;  // the first frame in which it may make room
  };
  Texture& textureOf(const Bitmap& bitmap);
  void free(const Texture& texture);
  bool makeRoomFor(const Bitmap& bitmap);
  bool makeRoom();  // returns false if all textures have been drawn lately
  void uploadAll(const Bitmap& bitmap);
  void uploadEarly();  // what another thread has decoded
  void uploadNewRows(const Bitmap& bitmap, std::uint32_t since);
  void uploadRows(const Bitmap& bitmap, int first, int end);

  GLuint white_ = 0;
  // Keyed by the BitmapIdentity's address, which cannot be reused while the weak pointer exists.
  std::unordered_map<const char*, Texture> textures_;
  std::vector<std::uint8_t> scratch_;
  EarlyImages early_;
  std::uint64_t frame_ = 0;
  std::size_t share_, bytes_ = 0;
};

}  // namespace engine
