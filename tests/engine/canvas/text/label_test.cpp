#include "engine/canvas/text/label.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas_stage.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(MarkedTextTest, ReadsCharactersAndNestedTags) {
  std::vector<Character> characters;
  const auto read = [&](std::string_view text) {
    readMarkedText(text, characters);
    std::u32string result;
    for (const Character& character : characters) result += character.code;
    return result;
  };
  EXPECT_EQ(read("<color=#FF0000>红<b>x</b></color>y"), U"红xy");
  EXPECT_EQ(characters[0].color, 0xFF0000FFu);
  EXPECT_TRUE(characters[1].bold && characters[1].color == 0xFF0000FFu);
  EXPECT_TRUE(!characters[2].bold && characters[2].color == 0);

  EXPECT_EQ(read("<link=a>1</link> <link><u>2</u></link>"), U"1 2");
  EXPECT_EQ(characters[0].link, 0);
  EXPECT_EQ(characters[1].link, -1);
  EXPECT_TRUE(characters[2].link == 1 && characters[2].underlined);

  EXPECT_EQ(read("a<br>b\r\nc"), U"a\nb\nc");
  EXPECT_EQ(read("</b></color></link>1 < 2 <i> <color=red> <"), U"1 < 2 <i> <color=red> <");
}

// A monospaced font with an advance of 1.
class MonospacedFont final : public Font {
  float advance(char32_t, char32_t) const override { return 1; }
  float ascent() const override { return 0.75f; }
  float descent() const override { return 0.25f; }
  float lineHeight() const override { return 1; }
};

TEST(TextLinesTest, BreaksLinesAtSpacesAndBetweenChineseCharacters) {
  const struct {
    std::string_view text;
    int room;
    std::vector<std::u32string> lines;
  } cases[] = {
      {"one two three", 8, {U"one two ", U"three"}},
      {"one two", 3, {U"one ", U"two"}},  // the trailing space may overflow
      {"a  b", 1, {U"a  ", U"b"}},
      {"enormous", 3, {U"eno", U"rmo", U"us"}},  // the word is longer than a line
      {"a enormous", 5, {U"a ", U"enorm", U"ous"}},
      {"火焰会蔓延", 3, {U"火焰会", U"蔓延"}},
      {"火焰会，蔓延", 3, {U"火焰", U"会，蔓", U"延"}},  // no line begins with a comma
      {"火焰（蔓延）", 3, {U"火焰", U"（蔓", U"延）"}},  // or ends with an opening bracket
      {"造成120%伤害", 4, {U"造成", U"120%", U"伤害"}},
      {"one\n\ntwo", 0, {U"one\n", U"\n", U"two"}},
      {"", 5, {}},
  };
  const MonospacedFont font;
  for (const auto& wanted : cases) {
    std::vector<Character> characters;
    readMarkedText(wanted.text, characters);
    TextLines lines;
    lines.breakInto(characters, {.font = &font, .bold = &font, .size = 1}, static_cast<float>(wanted.room));
    std::vector<std::u32string> found;
    for (const TextLine& line : lines.lines()) {
      found.emplace_back();
      for (int i = line.first; i < line.end; ++i) found.back() += characters[i].code;
    }
    EXPECT_EQ(found, wanted.lines) << wanted.text;
  }
}

TEST(LabelTest, FindsTheCharacterAndTheLinkAtAPoint) {
  CanvasStage stage;
  auto& label = stage.addLabel("Bolts <link><u>leap</u></link> on\nto <link><b>two</b></link> foes", {400, 200});
  setFields(label, R"({"align": "Left", "place": "Top"})");
  stage.canvas.layout();
  EXPECT_EQ(label.characterCount(), 25);

  const float top = label.topOf(0), secondTop = label.topOf(20), height = top - secondTop;
  EXPECT_NEAR(top, 100, 5);
  EXPECT_GT(height, 30);
  std::string read;  // the characters hit by a pointer that moves along the first line
  std::string links;
  for (float x = -220; x < 220; x += 1) {
    const Vec2 point{x, top - height / 2};
    const int character = label.characterAt(point), link = label.linkAt(point);
    if (character >= 0 && (read.empty() || read.back() != char('A' + character))) read += char('A' + character);
    if (link >= 0 && (links.empty() || links.back() != char('0' + link))) links += char('0' + link);
  }
  EXPECT_EQ(read, "ABCDEGHIJLM");  // without the spaces
  EXPECT_EQ(links, "0");
  EXPECT_EQ(label.characterAt({0, -90}), -1);
  EXPECT_EQ(label.nearestCharacter({-300, 300}), 0);
  EXPECT_EQ(label.nearestCharacter({-300, -90}), 14);

  label.setText("");  // nothing of the old text is left
  EXPECT_EQ(label.nearestCharacter({0, 0}), -1);
  EXPECT_EQ(label.linkAt({0, 0}), -1);
}

TEST(LabelTest, ALongTextShrinksToFitDownToTheMinimumSize) {
  CanvasStage stage;
  auto& label = stage.addLabel("a caption that is much too long", {300, 60});
  setFields(label, R"({"fontSize": 50, "wrap": false})");
  const auto width = [&] {
    float low = 0, high = 0;
    const DrawList list = stage.drawn();
    for (const Vertex& vertex : list.vertices())
      low = std::min(low, vertex.position.x), high = std::max(high, vertex.position.x);
    return high - low;
  };
  const float whole = width();
  EXPECT_GT(whole, 600);
  setFields(label, R"({"shrinkTo": 10})");
  EXPECT_LE(width(), 304);
  EXPECT_GT(width(), 280);
  setFields(label, R"({"shrinkTo": 40})");
  EXPECT_NEAR(width(), whole * 0.8f, 5);
}

TEST(LabelTest, DrawsOnlyTheVisibleCharacters) {
  CanvasStage stage;
  auto& label = stage.addLabel("a <b>b</b>c", {300, 60});
  std::vector<std::size_t> characters;
  for (const int count : {0, 1, 2, 3, -1}) {
    label.setVisibleCharacters(count);
    characters.push_back(stage.drawn().vertices().size() / 4);
  }
  EXPECT_THAT(characters, ElementsAre(0, 1, 1, 2, 3));
}

// Every font size adds another set of glyphs to the atlas.
TEST(LabelTest, AGrowingTextIsBuiltForAFewSizesOnly) {
  CanvasStage stage;
  auto& label = stage.addLabel("growing", {400, 100});
  auto& element = *label.object().get<Element>();
  stage.canvas.layout();
  const int before = stage.layer.builds();
  for (int i = 0; i <= 200; ++i) {
    element.setScale(Vec2(1 + 0.01f * static_cast<float>(i)));
    stage.canvas.layout();
  }
  EXPECT_LE(stage.layer.builds() - before, 6);
  stage.canvas.layout();
  const DrawList list = stage.drawn();
  const Vertex *corner = &list.vertices()[0], *opposite = &list.vertices()[2];
  const float pixels = opposite->position.x - corner->position.x;
  EXPECT_NEAR(pixels, (opposite->uv.x - corner->uv.x) * static_cast<float>(stage.fonts.atlas().width), 0.01f)
      << "at rest, a glyph is drawn at its size in the atlas";
  EXPECT_NEAR(corner->position.x, std::round(corner->position.x), 0.01f) << "and lies on whole pixels";
}

// Uses three times as many glyphs as the atlas holds, but never all at once.
TEST(LabelTest, GlyphsAreRebuiltAfterTheAtlasIsReset) {
  CanvasStage stage;
  stage.addLabel("A", {100, 100});
  auto& others = stage.addLabel("", {1000, 1000});
  setFields(others, R"({"fontSize": 100})");
  const std::uint32_t before = stage.fonts.generation();
  for (int page = 0; page < 8; ++page) {
    std::string text;
    for (int i = 0; i < 60; ++i) text += {'\xE4', char(0xB8 + page), char(0x80 + i)};
    others.setText(text);
    const DrawList list = stage.drawn();
    const Glyph& glyph = stage.fonts.glyph(stage.fonts.find(""), 'A', 36);
    EXPECT_EQ(list.vertices()[0].uv, Vec2(glyph.uv.x, glyph.uv.y)) << page;
  }
  EXPECT_GT(stage.fonts.generation(), before);
}

}  // namespace
}  // namespace engine
