#include "engine/draw/font_face.h"

#include FT_OUTLINE_H
#include FT_ADVANCES_H

#include <algorithm>
#include <cmath>

#include "engine/assets/assets.h"
#include "engine/core/log.h"

namespace engine {
namespace {

// Control characters, zero-width characters and variation selectors are never drawn.
bool isInvisible(char32_t character) {
  return character < 0x20 || (character >= 0x7F && character < 0xA0) ||
         (character >= 0x200B && character <= 0x200F) || (character >= 0xFE00 && character <= 0xFE0F) ||
         character == 0x2060 || character == 0xFEFF;
}

// Latin faces have these double quotes and this ellipsis, too, but draw them too narrow and too low for Chinese.
bool isChineseMark(char32_t character) {
  return character == U'\u201C' || character == U'\u201D' || character == U'\u2026';
}

// The placeholder box for a character that no face has.
constexpr float boxAdvance = 0.6f;
void drawBox(int pixels, Shape& shape) {
  const int line = std::max(1, pixels / 16);
  shape.left = line;
  shape.top = shape.height = std::max(3, pixels * 7 / 10);
  shape.width = std::max(3, static_cast<int>(static_cast<float>(pixels) * boxAdvance) - 2 * line);
  shape.pixels.assign(static_cast<std::size_t>(shape.width * shape.height), 0);
  for (int y = 0; y < shape.height; ++y)
    for (int x = 0; x < shape.width; ++x)
      if (std::min({x, y, shape.width - 1 - x, shape.height - 1 - y}) < line)
        shape.pixels[static_cast<std::size_t>(y * shape.width + x)] = 255;
}

}  // namespace

FontFiles::FontFiles(Assets& assets) : assets_(assets) {
  if (FT_Init_FreeType(&library_) != 0) logError("FreeType does not start: there will be no text");
}

FontFiles::~FontFiles() { FT_Done_FreeType(library_); }

FT_Face FontFiles::open(const std::string& path, int index) {
  auto content = contents_.find(path);
  if (content == contents_.end()) {
    auto read = assets_.read(Assets::builtin, path);
    if (!read) logError("{}/{}: this font is missing", Assets::builtin, path);
    content = contents_.emplace(path, std::move(read).value_or("")).first;
  }
  const std::string& bytes = content->second;
  if (bytes.empty()) return nullptr;
  FT_Face face = nullptr;
  const auto* data = reinterpret_cast<const FT_Byte*>(bytes.data());
  const FT_Error error = FT_New_Memory_Face(library_, data, static_cast<FT_Long>(bytes.size()), index, &face);
  if (!error && FT_IS_SCALABLE(face)) return face;
  logError("{}/{}: no font that can be read (face {}, FreeType's error {})", Assets::builtin, path, index, error);
  FT_Done_Face(face);
  return nullptr;
}

FontFace::~FontFace() { FT_Done_Face(face_); }

FT_Face FontFace::open() const {
  if (wasOpened_) return face_;
  wasOpened_ = true;
  if (!def_.name.empty()) face_ = files_.open(def_.file, def_.index);  // the unnamed face replaces a missing list
  if (face_) {
    const auto toEm = [&](int units) {
      return static_cast<float>(units) / static_cast<float>(face_->units_per_EM);
    };
    metrics_ = {toEm(face_->ascender), toEm(-face_->descender), toEm(face_->height)};
  }
  return face_;
}

bool FontFace::has(char32_t character, Character& found) const {
  FT_Face face = open();
  const FT_UInt index = face ? FT_Get_Char_Index(face, character) : 0;
  if (index == 0) return false;
  FT_Fixed advance = 0;  // in font units, so it is an integer
  FT_Get_Advance(face, index, FT_LOAD_NO_SCALE, &advance);
  found = {this, index, static_cast<float>(advance) / static_cast<float>(face->units_per_EM)};
  return true;
}

const FontFace::Character& FontFace::find(char32_t character) const {
  const auto [entry, isNew] = characters_.try_emplace(character);
  Character& found = entry->second;
  if (!isNew || isInvisible(character) || (!isChineseMark(character) && has(character, found))) return found;
  for (const FontFace* other : others_)
    if (other->has(character, found)) return found;
  if (has(character, found)) return found;
  found.advance = boxAdvance;
  return found;
}

float FontFace::advance(char32_t character, char32_t next) const {
  const Character& found = find(character);
  if (next == 0 || !found.from || !FT_HAS_KERNING(found.from->face_)) return found.advance;
  const Character& after = find(next);
  if (after.from != found.from) return found.advance;
  FT_Vector kerning{0, 0};
  FT_Get_Kerning(found.from->face_, found.index, after.index, FT_KERNING_UNSCALED, &kerning);
  return found.advance + static_cast<float>(kerning.x) / static_cast<float>(found.from->face_->units_per_EM);
}

void FontFace::draw(char32_t character, int pixels, float shift, Shape& shape) const {
  shape = {};
  const Character& found = find(character);
  if (!found.from) {
    if (found.advance > 0) drawBox(pixels, shape);
    return;
  }
  FT_Face face = found.from->face_;
  FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(pixels));
  // Light hinting snaps only vertically: horizontal strokes get sharp edges, while widths and spacing stay as
  // designed.
  if (FT_Load_Glyph(face, found.index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return;
  const float growth = found.from->def_.bolder * static_cast<float>(pixels) * 64;
  if (growth > 0) FT_Outline_Embolden(&face->glyph->outline, std::lround(growth));
  FT_Outline_Translate(&face->glyph->outline, std::lround(shift * 64 - growth / 2), std::lround(-growth / 2));
  if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0) return;

  const FT_Bitmap& bitmap = face->glyph->bitmap;
  shape.left = face->glyph->bitmap_left;
  shape.top = face->glyph->bitmap_top;
  shape.width = static_cast<int>(bitmap.width);
  shape.height = static_cast<int>(bitmap.rows);
  for (int y = 0; y < shape.height; ++y) {
    const std::uint8_t* row = bitmap.buffer + std::ptrdiff_t{y} * bitmap.pitch;
    shape.pixels.insert(shape.pixels.end(), row, row + shape.width);
  }
}

}  // namespace engine
