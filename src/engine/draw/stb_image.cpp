// Compiles the stb PNG reader and writer that bitmap.cpp uses.
#include <cstddef>
#include <cstdlib>

namespace {

// Guards against decompression bombs: PNG data can expand a thousandfold, whatever its header says. The limit per
// allocation is twice the size of the largest accepted image at 16 bits per channel.
constexpr std::size_t maxAllocation = std::size_t{256} << 20;

void* limitedMalloc(std::size_t size) { return size <= maxAllocation ? std::malloc(size) : nullptr; }
void* limitedRealloc(void* block, std::size_t size) {
  return size <= maxAllocation ? std::realloc(block, size) : nullptr;
}

}  // namespace

#define STBI_MALLOC(size) limitedMalloc(size)
#define STBI_REALLOC(block, size) limitedRealloc(block, size)
#define STBI_FREE(block) std::free(block)
#define STBI_ONLY_PNG
#define STBI_NO_STDIO
#define STB_IMAGE_IMPLEMENTATION
#include <stb/stb_image.h>

#define STBI_WRITE_NO_STDIO
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>
