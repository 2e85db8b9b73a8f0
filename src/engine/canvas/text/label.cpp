#include "engine/canvas/text/label.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

bool isBlank(const Letter& letter) { return letter.code <= ' ' || letter.code == 0xA0 || letter.code == 0x3000; }

float distance(Rect box, Vec2 p) {
  return glm::length(p - glm::clamp(p, Vec2(box.x, box.y), Vec2(box.right(), box.top())));
}

}  // namespace

void Label::setText(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  markChanged();
}

void Label::setFace(std::string_view face) {
  if (face_ == face) return;
  face_ = face;
  markChanged();
}

// --- the text in lines

TextBlock& Label::block(const CanvasTools& tools, Vec2 room) const {
  const Font& font = tools.fonts.find(face_);
  const bool shrinks = shrinkTo_ > 0 && room.y > 0;
  block_.setText(text_);
  block_.breakInto({.font = &font,
                    .bold = &font.bold(),
                    .size = fontSize_,
                    .letterSpacing = letterSpacing_,
                    .lineSpacing = lineSpacing_},
                   {.wrapWidth = wrap_ ? room.x : 0,
                    .smallestSize = shrinks ? shrinkTo_ : 0,
                    .size = shrinks ? room : Vec2(0, 0)});
  return block_;
}

Vec2 Label::naturalSize(const CanvasTools& tools, float width) const { return block(tools, {width, 0}).size(); }

int Label::characterCount() const {
  block_.setText(text_);
  return static_cast<int>(block_.letters().size());
}

Vec2 Label::lineStart(const TextLine& line) const {
  const Rect place = builtPlace();
  const TextStyle& style = block_.style();
  const float height = style.lineHeight(), ascent = style.font->ascent(), descent = style.font->descent();
  const float fromTop = place_ == TextPlace::Top ? 0 : place_ == TextPlace::Middle ? 0.5f : 1;
  const float fromLeft = align_ == TextAlign::Left ? 0 : align_ == TextAlign::Center ? 0.5f : 1;
  const auto index = static_cast<float>(&line - block_.lines().data());
  const float top = place.top() - (place.height - block_.size().y) * fromTop - index * height;
  // What a line has more than its letters is shared above and below them.
  const float baseLine = top - (height + (ascent - descent) * style.size) / 2;
  return {place.x + (place.width - line.width) * fromLeft, baseLine};
}

// --- drawing

void Label::build(GraphicMesh& mesh, Rect place, float pixels, const CanvasTools& tools) const {
  mesh.hasLetters = true;
  block(tools, {place.width, place.height});
  if (block_.style().size * pixels < 1) return;
  mesh.begin({.picture = &tools.fonts.atlas()});
  if (edge_.color.a > 0) addEdge(mesh, pixels, tools);
  addLetters(mesh, pixels, tools, {0, 0}, nullptr);
  addUnderlines(mesh, pixels);
}

void Label::addEdge(GraphicMesh& mesh, float pixels, const CanvasTools& tools) const {
  const Vec2 drop{0, -edge_.drop * pixels};
  if (edge_.width <= 0) return addLetters(mesh, pixels, tools, drop, &edge_.color);
  const int copies = edge_.width * pixels > 3 ? 16 : 8;
  for (int i = 0; i < copies; ++i) {
    const float angle = glm::two_pi<float>() * static_cast<float>(i) / static_cast<float>(copies);
    const Vec2 way{std::cos(angle), std::sin(angle)};
    addLetters(mesh, pixels, tools, drop + way * edge_.width * pixels, &edge_.color);
  }
}

// `shift` in pixels. No colour: each letter has its own.
void Label::addLetters(GraphicMesh& mesh, float pixels, const CanvasTools& tools, Vec2 shift,
                       const Color* color) const {
  const TextStyle& style = block_.style();
  const std::uint32_t common = packColor(color ? *color : this->color());
  // Between small letters even a quarter of a pixel shows. Large ones need no pictures for it.
  const float size = style.size * pixels, steps = size < 40 ? 4 : 1;
  for (const TextLine& line : block_.lines()) {
    const Vec2 start = glm::round(lineStart(line) * pixels);
    for (int i = line.first; i < line.end; ++i) {
      const Letter& letter = block_.letters()[i];
      if (isBlank(letter) || !isVisible(i)) continue;
      const float pen = std::round(letter.x * pixels * steps) / steps, whole = std::floor(pen);
      const Glyph& glyph =
          tools.fonts.glyph(letter.bold ? *style.bold : *style.font, letter.code, size, pen - whole);
      if (glyph.place.width <= 0) continue;
      const Vec2 corner = (start + shift + Vec2(whole + glyph.place.x, glyph.place.y)) / pixels;
      mesh.addRect({corner.x, corner.y, glyph.place.width / pixels, glyph.place.height / pixels}, glyph.uv,
                   color || !letter.color ? common : colorOf(letter));
    }
  }
}

std::uint32_t Label::colorOf(const Letter& letter) const {
  const auto alpha = static_cast<std::uint32_t>(std::lround(static_cast<float>(letter.color >> 24) * color().a));
  return letter.color ? (letter.color & 0xFFFFFF) | alpha << 24 : packColor(color());
}

void Label::addUnderlines(GraphicMesh& mesh, float pixels) const {
  const auto isLined = [&](int i) { return block_.letters()[i].underlined && isVisible(i); };
  const float size = block_.style().size;
  const float thickness = std::max(1.0f, std::round(size * 0.07f * pixels)) / pixels;
  bool hasBegun = false;
  for (const TextLine& line : block_.lines()) {
    const Vec2 start = glm::round(lineStart(line) * pixels) / pixels;
    const float y = std::round((start.y - size * 0.2f) * pixels) / pixels;
    for (int i = line.first; i < line.end; ++i) {
      if (!isLined(i)) continue;
      const Letter& first = block_.letters()[i];
      while (i + 1 < line.end && isLined(i + 1) && block_.letters()[i + 1].color == first.color) ++i;
      const Letter& last = block_.letters()[i];
      const float end = std::min(last.x + last.advance - letterSpacing_, line.width);
      if (!std::exchange(hasBegun, true)) mesh.begin({});
      mesh.addRect({start.x + first.x, y, end - first.x, thickness}, {}, colorOf(first));
    }
  }
}

// --- what lies where

// As high as its line's letters can be; empty before the text was laid out.
Rect Label::boxOf(int character) const {
  const auto line = std::ranges::upper_bound(block_.lines(), character, {}, &TextLine::end);
  if (character < 0 || line == block_.lines().end()) return {};
  const TextStyle& style = block_.style();
  const Letter& letter = block_.letters()[character];
  const float ascent = style.font->ascent() * style.size, descent = style.font->descent() * style.size;
  const Vec2 start = lineStart(*line);
  return {start.x + letter.x, start.y - descent, letter.advance, ascent + descent};
}

int Label::linkAt(Vec2 local) const {
  for (int i = 0; i < characterCount(); ++i)
    if (const int link = block_.letters()[i].link; link >= 0 && boxOf(i).contains(local)) return link;
  return -1;
}

int Label::characterAt(Vec2 local) const {
  const int nearest = nearestCharacter(local);
  return nearest >= 0 && boxOf(nearest).contains(local) ? nearest : -1;
}

int Label::nearestCharacter(Vec2 local) const {
  int nearest = -1;
  float best = 0;
  for (int i = 0; i < characterCount(); ++i) {
    if (isBlank(block_.letters()[i])) continue;
    const float away = distance(boxOf(i), local);
    if (nearest >= 0 && away >= best) continue;
    nearest = i;
    best = away;
  }
  return nearest;
}

float Label::topOf(int character) const { return boxOf(character).top(); }

// --- templates

const Fields& TextEdge::fields() {
  static const Fields list = Fields::of<TextEdge>({
      {"color", &TextEdge::color, "not clear: there is an edge"},
      {"width", &TextEdge::width, "all around the letters; 0: a single copy of them", {.min = 0}},
      {"drop", &TextEdge::drop, "how far it lies below them"},
  });
  return list;
}

const Fields& Label::fields() {
  // clang-format off
  static const Fields list = Fields::of<Label>(Graphic::fields(), {
      {"text", &Label::text_, "with tags, see label.h"},
      {"face", &Label::face_, "by its name in the font list; none: the first one"},
      {"fontSize", &Label::fontSize_, "in canvas units", {.min = 0}},
      {"letterSpacing", &Label::letterSpacing_, "added between letters, in canvas units"},
      {"lineSpacing", &Label::lineSpacing_, "1: as the face has it", {.min = 0}},
      {"align", &Label::align_, "where its lines lie"},
      {"place", &Label::place_, "where all of it lies"},
      {"wrap", &Label::wrap_, "lines end where the element does"},
      {"shrinkTo", &Label::shrinkTo_, "the smallest size for a text that doesn't fit; 0: it stands over", {.min = 0}},
      {"edge", &Label::edge_, "an outline or a shadow"},
      {"visible", &Label::visible_, "how many characters are drawn; -1: all", {.min = -1}},
  });
  // clang-format on
  return list;
}

std::span<const Operation> Label::operations() {
  static constexpr Operation list[] = {{"SetText", call<&Label::setText>}};
  return list;
}

}  // namespace engine
