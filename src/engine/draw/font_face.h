// One font face: its metrics as fractions of the font size, and its rasterised glyphs. The file is read on first
// use. A character that it lacks comes from its fallback faces (`others`), and one that no face has is drawn as a
// box. Owned by Fonts.
#pragma once

#include <ft2build.h>

#include FT_FREETYPE_H

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/font.h"

namespace engine {

class Assets;

// The FreeType library and the loaded font files. One file may contain several faces.
class FontFiles {
 public:
  explicit FontFiles(Assets& assets);
  ~FontFiles();
  FontFiles(const FontFiles&) = delete;
  FontFiles& operator=(const FontFiles&) = delete;

  FT_Face open(const std::string& path, int index);  // logs an error and returns null if it can't be read

 private:
  Assets& assets_;
  FT_Library library_ = nullptr;
  std::map<std::string, std::string> contents_;
};

// The coverage of one glyph (0..255, top row first) and its offset from the pen on the baseline.
struct Shape {
  int left = 0, top = 0;  // `top` counts up from the baseline
  int width = 0, height = 0;
  std::vector<std::uint8_t> pixels;
};

struct FaceDef {
  std::string name;
  std::string file;  // in the built-in bundle
  int index = 0;     // in a collection (.ttc)
  float bolder = 0;  // thickens strokes by this fraction of the size, for a script without a bold face
};

class FontFace final : public Font {
 public:
  FontFace(FontFiles& files, FaceDef def) : files_(files), def_(std::move(def)) {}
  ~FontFace() override;
  FontFace(const FontFace&) = delete;
  FontFace& operator=(const FontFace&) = delete;

  const std::string& name() const { return def_.name; }
  void setOthers(std::vector<const FontFace*> others) { others_ = std::move(others); }
  void setBold(const FontFace* bold) { bold_ = bold; }

  float advance(char32_t character, char32_t next) const override;
  float ascent() const override { return metrics().ascent; }
  float descent() const override { return metrics().descent; }
  float lineHeight() const override { return metrics().lineHeight; }
  const Font& bold() const override { return bold_ ? *bold_ : *this; }

  // `shift` is the pen's subpixel offset to the right, 0..1.
  void draw(char32_t character, int pixels, float shift, Shape& shape) const;

 private:
  struct Character {
    const FontFace* from = nullptr;  // null for the placeholder box or an invisible character
    FT_UInt index = 0;
    float advance = 0;
  };
  struct Metrics {
    float ascent = 0.9f, descent = 0.3f, lineHeight = 1.2f;  // for a face without a file
  };
  FT_Face open() const;
  const Metrics& metrics() const { return open(), metrics_; }
  const Character& find(char32_t character) const;
  bool has(char32_t character, Character& found) const;

  FontFiles& files_;
  FaceDef def_;
  std::vector<const FontFace*> others_;
  const FontFace* bold_ = nullptr;
  mutable bool wasOpened_ = false;
  mutable FT_Face face_ = nullptr;
  mutable Metrics metrics_;
  mutable std::unordered_map<char32_t, Character> characters_;
};

}  // namespace engine
