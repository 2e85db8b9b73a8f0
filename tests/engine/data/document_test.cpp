/*
 * Checks the JSON reader: values and their defaults, exact integers, line numbers and error
 * messages. A parse yields a document or null, and the values are reached from its root. Looking
 * up something that isn't there gives an empty value that can be asked further, so callers need no
 * checks along the way. Errors go to the caller's string if there is one, and otherwise to the
 * log.
 */
#include "engine/data/document.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"

namespace engine {
namespace {

// Returns the error message for invalid JSON.
std::string problemOf(std::string_view text) {
  std::string problem;
  EXPECT_EQ(Document::parse(text, "words.json", &problem), nullptr) << text;
  return problem;
}

TEST(Document, ReadsAllKindsOfValues) {
  const auto document = Document::parse(R"({"flag": true, "count": -3, "share": 2.5e1, "text": "h\u00e9",
                                            "none": null, "list": [1, [2, 3], {}, []], "after": 4})",
                                        "");
  ASSERT_TRUE(document);
  const Value root = document->root();
  EXPECT_EQ(root.size(), 7u);
  EXPECT_TRUE(root["flag"].boolean());
  EXPECT_EQ(root["count"].integer(), -3);
  EXPECT_EQ(root["share"].number(), 25);
  EXPECT_EQ(root["text"].text(), "h\u00e9");
  // A null tests as false like a missing value, yet it counts among the seven members and is
  // visited by the loop below.
  EXPECT_FALSE(root["none"]);
  EXPECT_EQ(root["list"].size(), 4u);
  EXPECT_EQ(root["list"][1][1].number(), 3);
  EXPECT_TRUE(root["list"][2].isRecord());
  EXPECT_EQ(root["after"].number(), 4);

  std::string keys;
  for (Value member : root) keys += std::string(member.key()) + " ";
  EXPECT_EQ(keys, "flag count share text none list after ");
  for (Value entry : root["list"][3]) ADD_FAILURE() << "an entry in an empty list, line " << entry.line();
}

TEST(Document, AMissingOrMistypedValueReadsAsTheDefault) {
  const auto document = Document::parse(R"({"text": "3", "list": [1]})", "");
  const Value root = document->root();
  // The first lookup already fails; the rest pass the empty value along until number() returns its
  // default.
  EXPECT_EQ(root["nothing"]["at all"][5]["here"].number(7), 7);
  // A text is not converted to a number, even if it looks like one.
  EXPECT_EQ(root["text"].number(7), 7);
  EXPECT_EQ(root["list"][1].text("none"), "none");
  // The size counts entries, not characters.
  EXPECT_EQ(root["text"].size(), 0u);
  EXPECT_EQ(Value().line(), 0);
  for (Value child : Value()) ADD_FAILURE() << child.line();
}

TEST(Document, TheLastOfDuplicateKeysWins) {
  EXPECT_EQ(Document::parse(R"({"a": 1, "b": 2, "a": 3})", "")->root()["a"].number(), 3);
}

TEST(Document, IntegersAreExact) {
  const auto document =
      Document::parse("[9007199254740993, -9223372036854775808, 3.0, 3.5, 1e300, 18446744073709551615]", "");
  const Value root = document->root();
  // It is 2^53 + 1, so a detour through a double would change it.
  EXPECT_EQ(root[0].integer(), 9007199254740993);  // no double has this value
  EXPECT_EQ(root[1].integer(), std::numeric_limits<long long>::min());
  EXPECT_EQ(root[2].integer(), 3);
  // One has a fraction and the other two exceed a long long.
  for (std::size_t i : {3, 4, 5}) EXPECT_FALSE(root[i].integer()) << i;
}

TEST(Document, EveryValueKnowsItsLine) {
  // The parser sees the end of a number only at the next character, which here is usually a newline.
  const auto document = Document::parse(
      "\n// a comment\n[1\n,2.5\r\n,\"x\"\n, /* over\nlines */ true\n,{\n\"a\":\n7}\n,\n[\n]]\n", "");
  ASSERT_TRUE(document);
  std::vector<int> lines;
  for (Value entry : document->root()) lines.push_back(entry.line());
  EXPECT_EQ(document->root().line(), 3);
  EXPECT_EQ(lines, (std::vector{3, 4, 5, 7, 8, 12}));
  EXPECT_EQ(document->root()[4]["a"].line(), 10);
}

TEST(Document, SyntaxErrorsReportTheirLine) {
  const struct {
    std::string text, location;
  } cases[] = {
      {"", ":1: "},
      {"{\n\"a\": 1,\n}\n", ":3: "},
      {"[1,\n2\n3]", ":3: "},
      {"[1,\n\"open\n", ":2: "},
      {"[1] 2", ":1: "},
      {"[1,\n1e999]", ":2: "},
      {"[\"\xff\"]", ":1: "},
      {"[\n/* never closed\n", ":2: "},
      {"\n" + std::string(100000, '['), ":2: more than 200 levels"},
  };
  for (const auto& [text, location] : cases) {
    const std::string problem = problemOf(text);
    EXPECT_TRUE(problem.starts_with("words.json" + location)) << problem;
    // The location alone takes 14 characters, so this demands some message after it.
    EXPECT_GT(problem.size(), 15u) << problem;
  }
}

TEST(Document, LogsTheErrorIfTheCallerDoesNotTakeIt) {
  LogRecorder log;
  EXPECT_FALSE(Document::parse("[", "words.json"));
  EXPECT_TRUE(log.contains("words.json:1: "));
  EXPECT_EQ(log.count(LogLevel::Error), 1);
}

}  // namespace
}  // namespace engine
