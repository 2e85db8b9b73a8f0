#include "engine/draw/textures.h"

#include <algorithm>
#include <limits>

#include "engine/draw/bitmap.h"
#include "engine/draw/mipmaps.h"

namespace engine {
namespace {

// How long a texture stays for certain after it was drawn. A busy frame must not upload what another has just
// freed. Those of the world outlast the loading screen behind which they were uploaded, so that its images make
// room first.
constexpr std::uint64_t framesInPanels = 60, framesInWorld = 3600;

// The same for a large image that was loaded ahead: its panel may open only after the player has decided
// something.
constexpr std::uint64_t framesAhead = 900;

// Putting an image together from others takes long, so its texture never makes room.
constexpr std::uint64_t forever = std::numeric_limits<std::uint64_t>::max();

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

std::size_t bytesOf(const Bitmap& bitmap) {
  const std::size_t pixels = std::size_t{4} * static_cast<std::size_t>(bitmap.width * bitmap.height);
  return bitmap.rowVersions.empty() ? pixels * 4 / 3 : pixels;  // Only an image that doesn't grow has mipmaps.
}

void upload(const Bitmap& bitmap, int firstRow, int endRow, const std::vector<std::uint8_t>& premultiplied) {
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstRow, bitmap.width, endRow - firstRow, GL_RGBA, GL_UNSIGNED_BYTE,
                  premultiplied.data());
}

}  // namespace

Textures::Textures(std::size_t share) : white_(makeTexture(false)), share_(share) {
  const std::uint8_t pixel[] = {255, 255, 255, 255};
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
}

Textures::~Textures() {
  for (const auto& [identity, texture] : textures_) glDeleteTextures(1, &texture.name);
  glDeleteTextures(1, &white_);
}

GLuint Textures::find(const Bitmap* bitmap) {
  if (!bitmap || bitmap->width <= 0 || bitmap->height <= 0) return white_;
  Texture& texture = textureOf(*bitmap);
  texture.staysUntil = std::max(texture.staysUntil, frame_ + (texture.isOfWorld ? framesInWorld : framesInPanels));
  if (texture.version == bitmap->version) return texture.name;

  const bool grows = !bitmap->rowVersions.empty();
  glBindTexture(GL_TEXTURE_2D, texture.name);
  if (texture.version == 0 || !grows)
    uploadAll(*bitmap);
  else
    uploadNewRows(*bitmap, texture.version);
  if (!grows) glGenerateMipmap(GL_TEXTURE_2D);
  texture.version = bitmap->version;
  bitmap->letGoOfPixels();
  return texture.name;
}

// A new one gets its memory, but no pixels yet.
Textures::Texture& Textures::textureOf(const Bitmap& bitmap) {
  Texture& texture = textures_[bitmap.identity.get().get()];
  if (texture.name) return texture;
  texture = {.bitmap = bitmap.identity.get(),
             .name = makeTexture(bitmap.rowVersions.empty()),
             .bytes = bytesOf(bitmap),
             .staysUntil = bitmap.compose ? forever : frame_ + framesInPanels};
  bytes_ += texture.bytes;
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, bitmap.width, bitmap.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  return texture;
}

void Textures::prepare(const Bitmap* bitmap, bool isOfWorld) {
  if (!bitmap) return;
  const char* const identity = bitmap->identity.get().get();
  if (!textures_.contains(identity)) {
    const bool hasRoom = makeRoomFor(*bitmap);
    if (!isOfWorld && early_.add(*bitmap)) return;
    if (!isOfWorld && !hasRoom) return bitmap->letGoOfPixels();
  }
  if (isOfWorld) textureOf(*bitmap).isOfWorld = true;
  find(bitmap);
}

void Textures::uploadAll(const Bitmap& bitmap) {
  const std::vector<std::uint8_t> early = early_.take(bitmap);
  if (!early.empty()) return upload(bitmap, 0, bitmap.height, early);
  uploadRows(bitmap, 0, bitmap.height);
  scratch_ = std::vector<std::uint8_t>();  // as large as the image
}

void Textures::uploadNewRows(const Bitmap& bitmap, std::uint32_t since) {
  const auto isNew = [&](int row) { return bitmap.rowVersions[static_cast<std::size_t>(row)] > since; };
  for (int first = 0; first < bitmap.height; ++first) {
    int end = first;
    while (end < bitmap.height && isNew(end)) ++end;
    if (end == first) continue;
    uploadRows(bitmap, first, end);
    first = end;
  }
}

// Getting the memory of a large texture takes as long as filling it, so each has a frame of its own.
void Textures::uploadEarly() {
  const Bitmap* const bitmap = early_.next();
  if (!bitmap) return;
  if (textures_.contains(bitmap->identity.get().get())) return void(find(bitmap));
  makeRoomFor(*bitmap);
  textureOf(*bitmap).staysUntil = frame_ + framesAhead;
}

void Textures::uploadRows(const Bitmap& bitmap, int first, int end) {
  const std::uint8_t* const pixels = bitmap.decoded().data();
  const auto at = [&](int row) { return pixels + std::ptrdiff_t{row} * bitmap.width * 4; };
  scratch_.assign(at(first), at(end));
  premultiply(scratch_);
  upload(bitmap, first, end, scratch_);
}

void Textures::free(const Texture& texture) {
  glDeleteTextures(1, &texture.name);
  bytes_ -= texture.bytes;
}

void Textures::beginFrame() {
  ++frame_;
  std::erase_if(textures_, [&](const auto& entry) {
    const bool isGone = entry.second.bitmap.expired();
    if (isGone) free(entry.second);
    return isGone;
  });
  uploadEarly();
  if (bytes_ > share_) makeRoom();  // One a frame keeps up with whatever is uploaded over time.
}

bool Textures::makeRoomFor(const Bitmap& bitmap) {
  while (bytes_ + bytesOf(bitmap) > share_)
    if (!makeRoom()) return false;
  return true;
}

bool Textures::makeRoom() {
  const auto next =
      std::ranges::min_element(textures_, {}, [](const auto& entry) { return entry.second.staysUntil; });
  if (next == textures_.end() || next->second.staysUntil > frame_) return false;
  free(next->second);
  textures_.erase(next);
  return true;
}

}  // namespace engine
