/*
 * Loads PNG files as bitmaps, together with an optional JSON sidecar for borders, scale and
 * margin, and writes bitmaps back as PNG. Loading checks the header and size first and keeps the
 * compressed file; decoded() produces the pixels from it when they are needed and stores them in
 * the bitmap. Hit tests through alphaAt() take the same path, so they can trigger a decode.
 */
#include "engine/draw/bitmap.h"

#define STBI_NO_STDIO
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <algorithm>
#include <fstream>
#include <limits>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"

namespace engine {
namespace {

constexpr int longestSide = 8192;  // the largest texture size that every GPU supports
// A limit on the area besides the one on the sides: 8192 x 2048 is just allowed, 8192 x 4096 is
// not. At 4 bytes per pixel this is at most 64 MiB.
constexpr std::int64_t mostPixels = 4096 * 4096;

// The metadata for NAME.png, read from NAME.json.
struct Metadata {
  Vec4 border{0, 0, 0, 0};
  float scale = 1;
  float margin = 0;

  static const Fields& fields() {
    static const Fields list = Fields::of<Metadata>({
        {"border", &Metadata::border, "nine-slice borders: left, bottom, right, top, in pixels", {.min = 0}},
        {"scale", &Metadata::scale, "pixels per canvas unit", {.min = 0.01, .max = 100}},
        {"margin", &Metadata::margin, "padding for a shadow on all sides, in pixels", {.min = 0}},
    });
    return list;
  }
};

// Needs the bitmap's width and height to be set already, as border and margin are checked against
// them. Without a sidecar, or with one that can't be parsed, the bitmap keeps its defaults.
// Findings are only logged and don't stop the image from loading.
void readMetadata(Bitmap& bitmap, const AssetSource& from) {
  const std::string path = std::string(from.path.substr(0, from.path.rfind('.'))) + ".json";
  const std::optional<std::string> text = from.assets.read(from.bundle, path);
  if (!text) return;
  const std::string file = AssetSource{from.assets, from.bundle, path}.file();
  const auto document = Document::parse(*text, file);
  if (!document) return;

  Findings findings(file);
  Metadata metadata;
  Metadata::fields().read(&metadata, document->root(), findings);
  // Opposite borders must fit side by side: 24 on the left and 24 on the right are too much for an
  // image 40 pixels wide. All four are then dropped, not just the pair that is too large.
  if (metadata.border.x + metadata.border.z > static_cast<float>(bitmap.width) ||
      metadata.border.y + metadata.border.w > static_cast<float>(bitmap.height)) {
    findings.add(document->root()["border"], "border", "is larger than the image");
    metadata.border = {0, 0, 0, 0};
  }
  findings.logAll();
  bitmap.border = metadata.border;
  bitmap.scale = metadata.scale;
  // Keeps naturalSize() from becoming negative: in an image of 100 x 40, a margin of 30 is cut to
  // 20, which leaves a height of 0.
  bitmap.margin = std::min(metadata.margin, std::min(bitmap.width, bitmap.height) / 2.0f);
}

// Returns why an image of this size is refused, or an empty text if it is accepted.
std::string_view refusal(int width, int height) {
  const bool fits = width <= longestSide && height <= longestSide && std::int64_t{width} * height <= mostPixels;
  return fits ? std::string_view() : "it is too large";
}

const stbi_uc* dataOf(std::string_view png) { return reinterpret_cast<const stbi_uc*>(png.data()); }
int sizeOf(std::string_view png) {
  // stb takes the length as an int, so a larger size is capped instead of wrapping to a negative
  // number.
  return static_cast<int>(std::min<std::size_t>(png.size(), std::numeric_limits<int>::max()));
}

}  // namespace

std::vector<std::uint8_t> decodePng(std::string_view png) {
  int width = 0, height = 0, parts = 0;
  // The last argument asks for RGBA whatever the file contains; `parts` receives the file's own
  // number of channels, which isn't needed here.
  stbi_uc* const decoded = stbi_load_from_memory(dataOf(png), sizeOf(png), &width, &height, &parts, 4);
  if (!decoded) return {};
  // Starting with a size_t makes the whole product a size_t, so it can't overflow an int.
  std::vector<std::uint8_t> pixels(decoded, decoded + std::size_t{4} * width * height);
  stbi_image_free(decoded);
  return pixels;
}

// Expects whole RGBA pixels, so the size must be a multiple of 4. Call it once per buffer, as a
// second pass would darken translucent pixels again.
void premultiply(std::vector<std::uint8_t>& pixels) {
  for (std::size_t i = 0; i < pixels.size(); i += 4) {
    const unsigned alpha = pixels[i + 3];
    for (std::size_t part = i; part < i + 3; ++part)
      pixels[part] = static_cast<std::uint8_t>((pixels[part] * alpha + 127) / 255);
  }
}

const RecordType& spriteSidecarKeys() { return recordType<Metadata>; }

std::uint8_t Bitmap::alphaAt(Vec2 uv) const {
  if (width <= 0 || height <= 0) return 0;
  const auto index = [](float part, int count) {
    // A coordinate of exactly 1 would give `count`, one past the end, hence the second clamp.
    return std::clamp(static_cast<int>(std::clamp(part, 0.0f, 1.0f) * static_cast<float>(count)), 0, count - 1);
  };
  // `uv` counts from the bottom but rows are stored from the top: with 4 rows, uv.y = 0 reads row
  // 3 and uv.y = 1 reads row 0.
  const auto row = static_cast<std::size_t>(height - 1 - index(uv.y, height));
  const auto at = (row * static_cast<std::size_t>(width) + static_cast<std::size_t>(index(uv.x, width))) * 4 + 3;
  const std::vector<std::uint8_t>& all = decoded();  // They stay, as whoever is hit once is hit again.
  // There are no pixels if decoding failed; such a bitmap counts as transparent.
  return at < all.size() ? all[at] : 0;
}

// Fills `pixels` on the first call although it is const, so calls for one bitmap must not run at
// the same time on several threads. `compose` is used if there is no file or it can't be decoded.
// The returned reference is to the member itself, which letGoOfPixels() empties.
const std::vector<std::uint8_t>& Bitmap::decoded() const {
  if (pixels.empty() && !png.empty()) pixels = decodePng(png);
  if (pixels.empty() && compose) pixels = compose();
  return pixels;
}

std::shared_ptr<const Bitmap> AssetKind<Bitmap>::load(std::string_view bytes, const AssetSource& from) {
  if (from.path.ends_with(".json")) return nullptr;  // metadata, found when a whole folder is loaded
  auto bitmap = std::make_shared<Bitmap>();
  int parts = 0;
  std::string_view problem;
  // This reads only the header, so an oversized image is refused before any memory is spent on its
  // pixels.
  if (!stbi_info_from_memory(dataOf(bytes), sizeOf(bytes), &bitmap->width, &bitmap->height, &parts))
    problem = stbi_failure_reason();
  else
    problem = refusal(bitmap->width, bitmap->height);

  if (problem.empty()) bitmap->png = bytes;
  bitmap->isDrawn = from.assets.decodesImages;
  // Decoding at once reveals damage behind an intact header. If images aren't decoded, such damage
  // goes unnoticed here. If there was a problem before, `png` is still empty, so decoded() returns
  // nothing and the first reason is kept.
  if (bitmap->isDrawn && bitmap->decoded().empty()) {
    if (problem.empty()) problem = stbi_failure_reason();
    bitmap->png.clear();
  }
  // From here on, an empty `png` is the sign of any failure above.
  if (bitmap->png.empty()) {
    logError("{}: not a readable PNG image: {}", from.file(), problem);
    return nullptr;
  }
  readMetadata(*bitmap, from);
  return bitmap;
}

std::string spritePath(std::string_view name) { return fmt::format("Assets/GameRes/UI/{}.png", name); }

// Writes `pixels` as they are, without calling decoded(), so they must be in memory.
bool writePng(const std::filesystem::path& path, const Bitmap& bitmap) {
  if (bitmap.width <= 0 || bitmap.height <= 0) return false;
  std::ofstream file(path, std::ios::binary);
  // stb wants a plain function pointer, so the lambda captures nothing and gets the stream through
  // `to`.
  const auto write = [](void* to, void* data, int size) {
    static_cast<std::ofstream*>(to)->write(static_cast<const char*>(data), size);
  };
  const int row = bitmap.width * 4;
  // The callback can't report a failed write to stb; the state of the stream after the flush shows
  // it, as well as a file that couldn't be opened.
  return stbi_write_png_to_func(write, &file, bitmap.width, bitmap.height, 4, bitmap.pixels.data(), row) &&
         file.flush().good();
}

}  // namespace engine
