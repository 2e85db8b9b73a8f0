#include "engine/draw/font.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <unordered_map>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/data/document.h"
#include "engine/draw/font_face.h"
#include "engine/draw/glyph_atlas.h"

namespace engine {
namespace {

constexpr const char* listFile = "Fonts/fonts.json";

// Larger glyphs are rasterised at this size and stretched, because a few words of them would fill the atlas.
constexpr int largestPixels = 256;
constexpr int shifts = 4;  // subpixel positions per pixel

struct GlyphKey {
  const Font* font;
  char32_t character;
  std::uint16_t pixels;
  std::uint16_t shift;
  friend bool operator==(const GlyphKey&, const GlyphKey&) = default;
};
struct GlyphHash {
  std::size_t operator()(const GlyphKey& key) const {
    const std::uint64_t drawn = std::uint64_t{key.character} << 32 | std::uint64_t{key.pixels} << 16 | key.shift;
    return std::hash<std::uint64_t>()((drawn ^ reinterpret_cast<std::uintptr_t>(key.font)) * 0x9E3779B97F4A7C15u);
  }
};

}  // namespace

struct Fonts::Inner {
  Assets& assets;
  FontFiles files{assets};
  std::vector<std::unique_ptr<FontFace>> faces;
  std::set<std::string, std::less<>> unknown;  // face names that were already warned about
  GlyphAtlas atlas;
  std::unordered_map<GlyphKey, Glyph, GlyphHash> glyphs;
  Shape shape;
  std::uint32_t generation = 1;

  explicit Inner(Assets& itsAssets) : assets(itsAssets) {}
  void loadFaces();
  void linkFaces(Value list);
  const FontFace* find(std::string_view name) const;
};

void Fonts::Inner::loadFaces() {
  const std::string file = fmt::format("{}/{}", Assets::builtin, listFile);
  const auto document = Document::parse(assets.read(Assets::builtin, listFile).value_or("null"), file);
  const Value list = document ? document->root() : Value();
  if (document && !list.isRecord()) logError("{}: there is no list of fonts", file);
  if (list.isRecord())
    for (const Value face : list)
      faces.push_back(std::make_unique<FontFace>(
          files, FaceDef{.name = std::string(face.key()),
                         .file = std::string(face["file"].text()),
                         .index = static_cast<int>(face["index"].number()),
                         .bolder = std::clamp(static_cast<float>(face["bolder"].number()), 0.0f, 0.2f)}));
  linkFaces(list);
  // A face without a name draws placeholder boxes only.
  if (faces.empty()) faces.push_back(std::make_unique<FontFace>(files, FaceDef{}));
}

void Fonts::Inner::linkFaces(Value list) {
  const auto named = [&](Value name) {
    const FontFace* const face = find(name.text());
    if (name && !face)
      logWarning("{}/{}:{}: there is no face '{}'", Assets::builtin, listFile, name.line(), name.text());
    return face;
  };
  for (std::size_t i = 0; i < faces.size(); ++i) {
    std::vector<const FontFace*> others;
    for (const Value name : list[i]["others"])
      if (const FontFace* const other = named(name)) others.push_back(other);
    faces[i]->setOthers(std::move(others));
    faces[i]->setBold(named(list[i]["bold"]));
  }
}

const FontFace* Fonts::Inner::find(std::string_view name) const {
  const auto found = std::ranges::find_if(faces, [&](const auto& face) { return face->name() == name; });
  return found == faces.end() ? nullptr : found->get();
}

Fonts::Fonts(Assets& assets) : inner_(std::make_unique<Inner>(assets)) {}
Fonts::~Fonts() = default;

const Font& Fonts::find(std::string_view face) {
  if (inner_->faces.empty()) inner_->loadFaces();
  if (const FontFace* found = inner_->find(face)) return *found;
  if (!face.empty() && inner_->unknown.emplace(face).second) logWarning("There is no font face '{}'", face);
  return *inner_->faces.front();
}

const Glyph& Fonts::glyph(const Font& font, char32_t character, float pixels, float shift) {
  Inner& in = *inner_;
  const int size = static_cast<int>(std::lround(std::clamp(pixels, 1.0f, 10000.0f)));
  const int drawn = std::min(size, largestPixels);
  const int step = std::clamp(static_cast<int>(shift * shifts), 0, shifts - 1);
  const GlyphKey key{&font, character, static_cast<std::uint16_t>(size), static_cast<std::uint16_t>(step)};
  if (const auto found = in.glyphs.find(key); found != in.glyphs.end()) return found->second;

  static_cast<const FontFace&>(font).draw(character, drawn, static_cast<float>(step) / shifts, in.shape);
  std::optional<Glyph> glyph = in.atlas.add(in.shape);
  if (!glyph) {
    in.atlas.clear();
    in.glyphs.clear();
    ++in.generation;
    glyph = in.atlas.add(in.shape);
  }
  if (drawn < size) {
    const float stretch = static_cast<float>(size) / static_cast<float>(drawn);
    Rect& bounds = glyph->bounds;
    bounds = {bounds.x * stretch, bounds.y * stretch, bounds.width * stretch, bounds.height * stretch};
  }
  return in.glyphs.emplace(key, *glyph).first->second;
}

const Bitmap& Fonts::atlas() const { return inner_->atlas.bitmap(); }
std::uint32_t Fonts::generation() const { return inner_->generation; }

}  // namespace engine
