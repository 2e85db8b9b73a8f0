// The PNG reader and writer of picture.cpp, compiled once, here.
#include <cstddef>
#include <cstdlib>

namespace {

// The packed pixels of a PNG may unfold to a thousand times their size, whatever its header says. No piece of
// memory for one needs to be larger than this: the largest picture that we take, in 16 bits, twice.
constexpr std::size_t largestPiece = std::size_t{256} << 20;

void* take(std::size_t size) { return size <= largestPiece ? std::malloc(size) : nullptr; }
void* takeMore(void* piece, std::size_t size) {
  return size <= largestPiece ? std::realloc(piece, size) : nullptr;
}

}  // namespace

#define STBI_MALLOC(size) take(size)
#define STBI_REALLOC(piece, size) takeMore(piece, size)
#define STBI_FREE(piece) std::free(piece)
#define STBI_ONLY_PNG
#define STBI_NO_STDIO
#define STB_IMAGE_IMPLEMENTATION
#include <stb/stb_image.h>

#define STBI_WRITE_NO_STDIO
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>
