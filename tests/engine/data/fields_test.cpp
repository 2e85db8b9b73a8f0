/*
 * Checks the field table of a sample record, which reads the record from JSON, writes it, compares
 * it and copies it. Most tests go through Reading, which parses a text, reads it into a fresh
 * record and keeps the findings beside it. Problems don't stop the reading: they are collected
 * with their place, and the field concerned keeps its default. The last tests go the other way,
 * writing random records and damaged text and reading them back.
 */
#include "engine/data/fields.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/data/sample_record.h"

namespace engine {
namespace {

using testing::ElementsAre;

// Holds the outcome of one read. The text must be valid JSON, because the parsed document is used
// without a check.
struct Reading {
  SampleRecord record;
  Findings findings{"design/Sample.json"};
  bool clean = false;

  explicit Reading(std::string_view text, void (*prepare)(Findings&) = nullptr) {
    // The document is local to the constructor, so what the tests later take from the record must
    // not point into it.
    const auto document = Document::parse(text, "");
    findings.setRecord("Sample 7");
    // Runs before the read because the switches it sets change what the read reports and collects.
    if (prepare) prepare(findings);
    clean = SampleRecord::fields().read(&record, document->root(), findings);
  }
  std::string messages() const {
    std::string all;
    for (const auto& [where, what] : findings.entries()) all += where + ": " + what + "\n";
    return all;
  }
};

TEST(Fields, ReadsPresentKeysAndKeepsOtherDefaults) {
  // Among these, 1 stands for true, a null leaves the default, and the key "//" is accepted as a
  // comment instead of being reported as unknown.
  const Reading read(R"({"id": 7, "color": "#ff000080", "layer": "Front", "part": {"count": 3},
                         "ratio": 0.25, "flag": 1, "rotation": [0, 90, 0], "text": null, "//": "an author's comment"})");
  EXPECT_TRUE(read.clean) << read.messages();
  EXPECT_EQ(read.record.id, 7);
  EXPECT_EQ(read.record.color, (Color{1, 0, 0, 128 / 255.0f}));
  EXPECT_EQ(read.record.layer, SampleLayer::Front);
  EXPECT_EQ(read.record.part.count, 3);
  EXPECT_EQ(read.record.ratio, 0.25f);
  EXPECT_TRUE(read.record.flag);
  // The angles are in degrees, and a yaw of 90 turns forward to the x axis.
  EXPECT_NEAR((read.record.rotation * forward).x, 1, 1e-6);
  EXPECT_EQ(read.record.text, "none");
  EXPECT_EQ(read.record.size, Vec2(1, 1));
}

TEST(Fields, CurvesAreKeysOrOneOfTwoShapes) {
  // Keys of two numbers are joined by straight lines, so halfway from 1 to 3 is 2. Keys of four
  // add slopes; two flat ones also pass through 2 by symmetry. {"linear": [1, 2]} runs over one
  // second, hence 1.5 at 0.5 and 2 from then on.
  const struct {
    std::string written;
    std::vector<float> values;  // at 0, 0.5 and 2
  } cases[] = {
      {"[[0, 1], [1, 3], [2, 0]]", {1, 2, 0}},
      {"[[0, 1, 0, 0], [1, 3, 0, 0]]", {1, 2, 3}},
      {"[[0, 1], [0.25, 1], [0.25, 5]]", {1, 5, 5}},
      {"[]", {0, 0, 0}},
      {R"({"constant": 4})", {4, 4, 4}},
      {R"({"linear": [1, 2]})", {1, 1.5f, 2}},
  };
  for (const auto& [written, values] : cases) {
    // The id is included because a record without one is itself a finding.
    const Reading read(R"({"id": 7, "curve": )" + written + "}");
    EXPECT_TRUE(read.clean) << read.messages();
    const Curve& curve = read.record.curve;
    EXPECT_THAT((std::vector{curve.at(0), curve.at(0.5f), curve.at(2)}),
                testing::Pointwise(testing::FloatEq(), values))
        << written;
  }
}

TEST(Fields, FindingsNameLineRecordAndField) {
  // Some values fail by range and not by kind: 3000000000 exceeds an int and 1e39 a float. An enum
  // has to be written by name, so the number 2 is refused too. Nested places are spelled out as a
  // path, such as parts[1].times[1].
  const struct {
    std::string written, message;
  } cases[] = {
      {R"("size": [1, 2, 3])", "size: needs 2 entries, has 3"},
      {R"("size": [1, "2"])", "size[1]: needs number, has \"2\""},
      {R"("numbers": [1, 2.5])", "numbers[1]: needs integer, has 2.5"},
      {R"("numbers": 1)", "numbers: needs list of integer, has 1"},
      {R"("numbers": [3000000000])", "numbers[0]: needs integer, has 3000000000"},
      {R"("position": [1e39, 0, 0])", "position[0]: needs number, has 1e+39"},
      {R"("flag": 2)", "flag: needs true or false, has 2"},
      {R"("ratio": 1.5)", "ratio: 1.5 is above 1"},
      {R"("color": "#12345g")", "color: needs colour \"#RRGGBB\", \"#RRGGBBAA\" or [r, g, b, a], has \"#12345g\""},
      {R"("color": [1, 1])", "color: needs 4 entries, has 2"},
      {R"("layer": "Top")", "layer: needs one of Back, Middle, Front, has \"Top\""},
      {R"("layer": 4)", "layer: needs one of Back, Middle, Front, has 4"},
      {R"("layer": 2)", "layer: needs one of Back, Middle, Front, has 2"},
      {R"("layer": "")", "layer: needs one of Back, Middle, Front, has \"\""},
      {R"("curve": [[0, 1], [1, 1, 1]])", "curve[1]: needs curve [[time, value], ...], has a list"},
      {R"("curve": [[1, 1], [0, 1]])", "curve[1]: keys must follow each other in time"},
      {R"("part": [])", "part: needs a record"},
      {R"("parts": [{}, {"count": -1}])", "parts[1].count: -1 is below 0"},
      {R"("parts": [{}, {"times": [0, true]}])", "parts[1].times[1]: needs number, has true"},
      {R"("named": {"big": {"size": 1}})", "named.big.size: is no field of this record"},
      {R"("prices": {"big": "1"})", "prices.big: needs number, has \"1\""},
      {R"("sizes": [1, 2])", "sizes: is no field of this record"},
  };
  for (const auto& [written, message] : cases) {
    // The field under test is put on the second line, so a message that gave the record's line
    // would say 1 and fail.
    const Reading read("{\"id\": 7,\n" + written + "}");
    EXPECT_FALSE(read.clean);
    // Comparing the entire text also proves that there was one finding and no follow-up.
    EXPECT_EQ(read.messages(), "design/Sample.json:2: Sample 7: " + message + "\n");
  }
  // A missing field has no line of its own and gets that of its record.
  EXPECT_EQ(Reading("\n{}").messages(), "design/Sample.json:2: Sample 7: id: is missing\n");
  EXPECT_EQ(Reading("3").messages(), "design/Sample.json:1: Sample 7: needs a record\n");
}

TEST(Fields, ABadValueKeepsTheDefaultAndTheOthersAreRead) {
  const Reading read(R"({"id": 7, "ratio": 9, "numbers": [1, "x"], "text": "read"})");
  EXPECT_EQ(read.findings.entries().size(), 2u) << read.messages();
  EXPECT_EQ(read.record.ratio, 0.5f);
  // One bad entry discards the list, so the valid 1 before it is not kept.
  EXPECT_TRUE(read.record.numbers.empty());
  EXPECT_EQ(read.record.text, "read");
}

TEST(Fields, ASaveMayHoldUnknownKeys) {
  // The unknown key inside `part` shows that the switch reaches nested records.
  const Reading read(R"({"id": 7, "newer": 1, "part": {"newer": 2}})",
                     [](Findings& findings) { findings.ignoresUnknownKeys = true; });
  EXPECT_TRUE(read.clean) << read.messages();
}

TEST(Fields, CollectsReferences) {
  const Reading read(R"({"id": 7, "text": "hello", "numbers": [0, 12, -1, 5]})",
                     [](Findings& findings) { findings.keepsReferences = true; });
  std::vector<std::string> names;
  for (const auto& [where, kind, name] : read.findings.references)
    names.push_back(where + " " + std::string(kind) + " " + name);
  const std::string prefix = "design/Sample.json:1: Sample 7: ";
  // The entries 0 and -1 refer to nothing and are left out, but the indices still count them: 12
  // is entry 1 and 5 is entry 3.
  EXPECT_THAT(names, ElementsAre(prefix + "text words hello", prefix + "numbers[1] number 12",
                                 prefix + "numbers[3] number 5"));
}

// Generates random records with both extreme and common values.
class RandomRecords {
 public:
  explicit RandomRecords(unsigned seed) : source_(seed) {}

  SampleRecord record() {
    SampleRecord made;
    made.id = integer<int>();
    made.flag = flag();
    made.coins = integer<long long>();
    // Stays between 0 and 1, since a ratio above 1 would be a finding and the read would not be
    // clean.
    made.ratio = static_cast<float>(below(1001)) / 1000;
    made.seconds = real();
    made.text = text();
    for (float* part :
         {&made.size.x, &made.size.y, &made.position.x, &made.position.y, &made.position.z, &made.border.x,
          &made.border.y, &made.border.z, &made.border.w, &made.color.r, &made.color.a})
      *part = static_cast<float>(real());
    made.rotation = rotationFromEuler({below(361) - 180, below(361), below(361)});
    // The second time may be 0 as well, which tests two keys at one time.
    made.curve = Curve({{0, 1, 2, 3}, {static_cast<float>(below(9)), static_cast<float>(real()), 0.1f, -0.1f}});
    made.layer = flag() ? SampleLayer::Front : SampleLayer::Back;
    made.part = part();
    // Runs zero to three times, so empty lists and maps are covered too.
    for (int i = below(4); i-- > 0;) {
      made.numbers.push_back(integer<int>());
      made.flags.push_back(flag());
      made.words.push_back(text());
      made.rows.emplace_back(below(3), integer<int>());
      made.parts.push_back(part());
      made.prices[text()] = real();
      made.named[text()] = part();
    }
    return made;
  }

 private:
  // `end` must be positive. The remainder is taken unsigned, so the result lies between 0 and end
  // - 1.
  int below(int end) { return static_cast<int>(source_() % static_cast<unsigned>(end)); }
  bool flag() { return below(2) == 1; }
  template <class Integer>
  Integer integer() {
    using Limits = std::numeric_limits<Integer>;
    // Five of the six cases are the values where conversions tend to break; the last is arbitrary.
    const Integer cases[] = {0, 1, -1, Limits::max(), Limits::min(), static_cast<Integer>(source_())};
    return cases[below(6)];
  }
  double real() {  // in the range of a float, but usually not exactly representable as one
    // The first factor lies between about -2e9 and 2.3e9 and is scaled by 2^-100 to 2^49. The
    // largest result, about 1.3e24, is far below a float's limit.
    return std::ldexp(static_cast<double>(source_()) - 2e9, below(150) - 100);
  }
  std::string text() {
    // Each piece needs care in JSON or UTF-8: quotes, escapes, control characters and characters
    // of several bytes. The zero byte is built by count because a literal "\0" would turn into an
    // empty string.
    static const std::string pieces[] = {"a",    "\"",     "\\",         "\n",
                                         "\x01", "\u4e2d", "\U0001F600", std::string(1, '\0')};
    std::string made;
    for (int i = below(5); i-- > 0;) made += pieces[below(8)];
    return made;
  }
  // The count is not negative, as a part's count below 0 is a finding.
  SamplePart part() { return {text(), below(9), std::vector<float>(below(3), static_cast<float>(real()))}; }

  std::mt19937 source_;
};

TEST(Fields, RecordsRoundTripThroughJson) {
  const Fields& fields = SampleRecord::fields();
  // The seed determines the generator's sequence, so a failing seed can be run again.
  for (unsigned seed = 0; seed < 500; ++seed) {
    const SampleRecord record = RandomRecords(seed).record();
    JsonWriter writer;
    fields.write(&record, writer);
    const Reading read(writer.text());
    ASSERT_TRUE(read.clean) << read.messages() << writer.text();
    // Going field by field lets a failure name the field that was lost.
    for (const Field& field : fields)
      ASSERT_TRUE(field.type->equal(field.of(&record), field.of(&read.record)))
          << field.name << " in " << writer.text();

    SampleRecord copy;
    // Shows that equal() can fail, without which the check after the copy would mean little.
    EXPECT_FALSE(fields.equal(&record, &copy));
    fields.copy(&copy, &record, nullptr);
    EXPECT_TRUE(fields.equal(&record, &copy));
  }
}

TEST(Fields, InvalidUtf8DoesNotCorruptAFile) {
  // Covers a stray byte, overlong forms, a surrogate, a value above U+10FFFF and a cut-off
  // character.
  for (std::string_view text :
       {"\xff", "a\xc0\x80", "\xed\xa0\x80", "\xf5\x80\x80\x80", "\xe4\xb8", "\xf0\x80\x80\x80"}) {
    JsonWriter writer;
    // The valid second entry shows whether the damage spreads: after the cut-off \xe4\xb8, a
    // reader that waited for a third byte would swallow the closing quote.
    writer.beginList().value(text).value("\u4e2d").endList();
    const auto document = Document::parse(writer.text(), "");
    ASSERT_TRUE(document) << writer.text();
    // A substring is enough, since valid characters such as the a in the second case may surround
    // the replacement.
    EXPECT_THAT(std::string(document->root()[0].text()), testing::HasSubstr("\uFFFD"));
    EXPECT_EQ(document->root()[1].text(), "\u4e2d");
  }
}

}  // namespace
}  // namespace engine
