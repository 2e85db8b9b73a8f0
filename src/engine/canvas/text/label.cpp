/*
 * Lays out a label's text, turns it into mesh rectangles and finds characters at a point.
 * Measuring and drawing both go through block(), which brings the shared block_ up to date, so
 * block_ holds the lines of whichever ran last. build() adds the edge, then the glyphs, then the
 * underlines, from back to front. The hit tests read the same lines through boxOf() and
 * lineStart(), so they match the drawn text only after it has been built.
 */
#include "engine/canvas/text/label.h"

#include <algorithm>
#include <cmath>

#include "engine/data/fields.h"
#include "engine/draw/font.h"
#include "engine/scene/component_type.h"

namespace engine {
namespace {

// Blank characters get no glyph and are never the nearest character. They keep their index and
// their box, so linkAt() can still find the spaces inside a link.
bool isBlank(const Character& character) {
  return character.code <= ' ' || character.code == 0xA0 || character.code == 0x3000;
}

// Clamping gives the nearest point of the box, so the distance is 0 inside it. For a box from (10,
// 0) to (30, 20), the point (34, 23) is nearest to (30, 20), at a distance of 5.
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

// --- line layout

TextBlock& Label::block(const CanvasTools& tools, Vec2 room) const {
  const Font& font = tools.fonts.find(face_);
  // Shrinking needs a height to fit into. Without one, the text keeps its full font size and only
  // wraps.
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

// The height of 0 turns shrinking off, so a label that may shrink still asks for its full size.
Vec2 Label::naturalSize(const CanvasTools& tools, float width) const { return block(tools, {width, 0}).size(); }

// Needs only the parsed text, not its lines, so it is right even before the first layout.
int Label::characterCount() const {
  block_.setText(text_);
  return static_cast<int>(block_.characters().size());
}

// `line` must be an element of block_.lines() and not a copy, because its index is derived from
// its address.
Vec2 Label::lineStart(const TextLine& line) const {
  const Rect rect = builtRect();
  const TextStyle& style = block_.style();
  // Ascent and descent are fractions of the font size, both positive. With a line height of 48, a
  // size of 40, an ascent of 0.8 and a descent of 0.2, the baseline is (48 + 0.6 * 40) / 2 = 36
  // below the line's top: 4 of leading and 32 of ascent.
  const float height = style.lineHeight(), ascent = style.font->ascent(), descent = style.font->descent();
  // The share of the free height that goes above the text. In a rectangle 100 high, a text 60 high
  // placed in the middle starts 20 below the top.
  const float fromTop = place_ == TextPlace::Top ? 0 : place_ == TextPlace::Middle ? 0.5f : 1;
  const float fromLeft = align_ == TextAlign::Left ? 0 : align_ == TextAlign::Center ? 0.5f : 1;
  const auto index = static_cast<float>(&line - block_.lines().data());
  const float top = rect.top() - (rect.height - block_.size().y) * fromTop - index * height;
  // The line's leading is split evenly above and below the glyphs.
  const float baseLine = top - (height + (ascent - descent) * style.size) / 2;
  return {rect.x + (rect.width - line.width) * fromLeft, baseLine};
}

// --- drawing

void Label::build(GraphicMesh& mesh, Rect rect, float pixels, const CanvasTools& tools) const {
  mesh.hasGlyphs = true;
  // Measuring may have left lines for another width, so the text is laid out again for the final
  // rectangle.
  block(tools, {rect.width, rect.height});
  // Text smaller than a pixel is left out, with its edge and underlines.
  if (block_.style().size * pixels < 1) return;
  mesh.begin({.texture = &tools.fonts.atlas()});
  if (edge_.color.a > 0) addEdge(mesh, pixels, tools);
  addGlyphs(mesh, pixels, tools, {0, 0}, nullptr);
  addUnderlines(mesh, pixels);
}

void Label::addEdge(GraphicMesh& mesh, float pixels, const CanvasTools& tools) const {
  // Local y points up, so a positive drop moves the copy down.
  const Vec2 drop{0, -edge_.drop * pixels};
  if (edge_.width <= 0) return addGlyphs(mesh, pixels, tools, drop, &edge_.color);
  // The outline is made of copies of the whole text, shifted around a circle. A wider circle needs
  // more of them to look closed: a width of 2 at 2 pixels per unit is 4 pixels, which takes 16
  // copies, each with all the glyphs.
  const int copies = edge_.width * pixels > 3 ? 16 : 8;
  for (int i = 0; i < copies; ++i) {
    const float angle = glm::two_pi<float>() * static_cast<float>(i) / static_cast<float>(copies);
    const Vec2 way{std::cos(angle), std::sin(angle)};
    addGlyphs(mesh, pixels, tools, drop + way * edge_.width * pixels, &edge_.color);
  }
}

// `shift` is in pixels. If `color` is null, each character uses its own colour.
void Label::addGlyphs(GraphicMesh& mesh, float pixels, const CanvasTools& tools, Vec2 shift,
                      const Color* color) const {
  const TextStyle& style = block_.style();
  const std::uint32_t common = packColor(color ? *color : this->color());
  // Small glyphs are positioned to a quarter of a pixel. Large ones don't need the extra atlas entries.
  const float size = style.size * pixels, steps = size < 40 ? 4 : 1;
  for (const TextLine& line : block_.lines()) {
    // Each line starts on a whole pixel, so the fractions below depend only on the character's
    // place in its line.
    const Vec2 start = glm::round(lineStart(line) * pixels);
    for (int i = line.first; i < line.end; ++i) {
      const Character& character = block_.characters()[i];
      // Hidden characters are skipped only when drawing, after the layout, so the text doesn't
      // move while more of it appears.
      if (isBlank(character) || !isVisible(i)) continue;
      // With 4 steps, a character at 10.3 pixels moves to 10.25: the glyph is requested for the
      // fraction 0.25 and placed at the whole pixel 10. So a small glyph has at most four variants
      // per size.
      const float pen = std::round(character.x * pixels * steps) / steps, whole = std::floor(pen);
      const Glyph& glyph =
          tools.fonts.glyph(character.bold ? *style.bold : *style.font, character.code, size, pen - whole);
      if (glyph.bounds.width <= 0) continue;
      const Vec2 corner = (start + shift + Vec2(whole + glyph.bounds.x, glyph.bounds.y)) / pixels;
      mesh.addRect({corner.x, corner.y, glyph.bounds.width / pixels, glyph.bounds.height / pixels}, glyph.uv,
                   color || !character.color ? common : colorOf(character));
    }
  }
}

std::uint32_t Label::colorOf(const Character& character) const {
  // A character's colour has its alpha in the top byte, and 0 means that it has none of its own.
  // The label's alpha scales it, so fading the label fades coloured text too: 128 at an alpha of
  // 0.5 becomes 64.
  const auto alpha =
      static_cast<std::uint32_t>(std::lround(static_cast<float>(character.color >> 24) * color().a));
  return character.color ? (character.color & 0xFFFFFF) | alpha << 24 : packColor(color());
}

void Label::addUnderlines(GraphicMesh& mesh, float pixels) const {
  const auto isLined = [&](int i) { return block_.characters()[i].underlined && isVisible(i); };
  const float size = block_.style().size;
  // A whole number of pixels, and at least one, so that thin underlines don't vanish. A size of 36
  // at 1 pixel per unit gives 2.52, rounded to 3.
  const float thickness = std::max(1.0f, std::round(size * 0.07f * pixels)) / pixels;
  bool hasBegun = false;
  for (const TextLine& line : block_.lines()) {
    const Vec2 start = glm::round(lineStart(line) * pixels) / pixels;
    const float y = std::round((start.y - size * 0.2f) * pixels) / pixels;
    for (int i = line.first; i < line.end; ++i) {
      if (!isLined(i)) continue;
      // Neighbours with the same colour share one rectangle, which leaves no seams between them.
      // `i` moves on to the last character of the run.
      const Character& first = block_.characters()[i];
      while (i + 1 < line.end && isLined(i + 1) && block_.characters()[i + 1].color == first.color) ++i;
      const Character& last = block_.characters()[i];
      // The underline stops before the letter spacing that follows the last character, and within
      // the width that the alignment uses.
      const float end = std::min(last.x + last.advance - letterSpacing_, line.width);
      // Underlines have no texture, so they need a new part of the mesh, begun only once there is
      // something to draw.
      if (!std::exchange(hasBegun, true)) mesh.begin({});
      mesh.addRect({start.x + first.x, y, end - first.x, thickness}, {}, colorOf(first));
    }
  }
}

// --- hit testing

// The box reaches from the font's descent to its ascent. It is empty before the text has been laid out.
Rect Label::boxOf(int index) const {
  // Finds the first line that ends after the index. If two lines end at 5 and 9, index 4 is on the
  // first and index 5 on the second. A negative index would also find the first line, so it is
  // rejected separately.
  const auto line = std::ranges::upper_bound(block_.lines(), index, {}, &TextLine::end);
  if (index < 0 || line == block_.lines().end()) return {};
  const TextStyle& style = block_.style();
  const Character& character = block_.characters()[index];
  const float ascent = style.font->ascent() * style.size, descent = style.font->descent() * style.size;
  const Vec2 start = lineStart(*line);
  return {start.x + character.x, start.y - descent, character.advance, ascent + descent};
}

int Label::linkAt(Vec2 local) const {
  for (int i = 0; i < characterCount(); ++i)
    if (const int link = block_.characters()[i].link; link >= 0 && boxOf(i).contains(local)) return link;
  return -1;
}

int Label::characterAt(Vec2 local) const {
  // The nearest character has a distance of 0 if the point is inside any box that isn't blank, so
  // testing that one box is enough.
  const int nearest = nearestCharacter(local);
  return nearest >= 0 && boxOf(nearest).contains(local) ? nearest : -1;
}

int Label::nearestCharacter(Vec2 local) const {
  int nearest = -1;
  float best = 0;
  for (int i = 0; i < characterCount(); ++i) {
    if (isBlank(block_.characters()[i])) continue;
    const float away = distance(boxOf(i), local);
    // On a tie the earlier character wins. `best` means nothing until a first candidate is found.
    if (nearest >= 0 && away >= best) continue;
    nearest = i;
    best = away;
  }
  return nearest;
}

float Label::topOf(int index) const { return boxOf(index).top(); }

// --- templates

const Fields& TextEdge::fields() {
  // Built by the first call and kept until the program ends, so callers may hold on to the
  // reference.
  static const Fields list = Fields::of<TextEdge>({
      {"color", &TextEdge::color, "of the outline or shadow; transparent disables it"},
      {"width", &TextEdge::width, "of the outline; 0 draws a single copy, as a shadow", {.min = 0}},
      {"drop", &TextEdge::drop, "downward offset"},
  });
  return list;
}

const Fields& Label::fields() {
  // clang-format off
  static const Fields list = Fields::of<Label>(Graphic::fields(), {
      {"text", &Label::text_, "it may have the tags <color=#RRGGBB>, <b>, <u>, <link> and <br>"},
      {"face", &Label::face_, "a face in fonts.json; empty selects the first"},
      {"fontSize", &Label::fontSize_, "in canvas units", {.min = 0}},
      {"letterSpacing", &Label::letterSpacing_, "added between characters, in canvas units"},
      {"lineSpacing", &Label::lineSpacing_, "multiplies the font's line height", {.min = 0}},
      {"align", &Label::align_, "horizontal alignment"},
      {"place", &Label::place_, "vertical alignment"},
      {"wrap", &Label::wrap_, "wrap lines at the element's width"},
      {"shrinkTo", &Label::shrinkTo_, "the minimum font size when shrinking to fit; 0: overflow", {.min = 0}},
      {"edge", &Label::edge_, "an outline or a shadow"},
      {"visible", &Label::visible_, "how many characters are drawn; -1: all", {.min = -1}},
  });
  // clang-format on
  return list;
}

std::span<const Operation> Label::operations() {
  // Static, because the returned span only points to the array.
  static constexpr Operation list[] = {{"SetText", call<&Label::setText>}};
  return list;
}

}  // namespace engine
