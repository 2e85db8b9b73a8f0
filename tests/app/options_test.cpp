/*
 * These tests feed command lines to readOptions and check both what it stores and what it turns
 * down. problemOf runs the parser on a list of words, and an empty answer from it means that the
 * words were accepted. One test reads the stored values, the other expects a message for bad
 * input.
 */
#include "app/options.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Puts a program name in front, since a real argv starts with one. The options are copied out only
// if the caller passes a place for them, and they replace what a former call left there.
std::string problemOf(std::vector<const char*> words, Options* options = nullptr) {
  words.insert(words.begin(), "game");
  std::string problem;
  const Options read = readOptions(static_cast<int>(words.size()), words.data(), problem);
  if (options) *options = read;
  return problem;
}

TEST(Options, ReadsWhatTestsAndScreenshotsAskFor) {
  Options options;
  EXPECT_EQ(problemOf({"--headless", "--frames", "90", "--seed", "7", "--save", "here", "--shot", "60", "a.png",
                       "--size", "1080x2150", "--events", "e.jsonl", "--scene", "panel", "--language", "en"},
                      &options),
            "");
  EXPECT_TRUE(options.headless);
  EXPECT_EQ(options.frames, 90);
  EXPECT_EQ(options.seed, 7u);
  EXPECT_EQ(options.shotFrame, 60);
  EXPECT_EQ(options.shotFile, "a.png");
  EXPECT_EQ(options.height, 2150);
  EXPECT_EQ(options.scene, "panel");
  EXPECT_EQ(problemOf({"--set", "a=[1, 2]", "--set", "file=x=y", "--do", "first", "--do", "second=2"}, &options),
            "");
  ASSERT_EQ(options.settings.size(), 2u);
  EXPECT_EQ(options.settings[0].value, "[1, 2]");
  // The text is split at the first equals sign, so file=x=y gives the name file and the value x=y.
  EXPECT_EQ(options.settings[1].name + options.settings[1].value, "filex=y");
  EXPECT_EQ(options.commands, (std::vector<std::string>{"first", "second=2"}));
  // A multiplication sign separates the two sizes as well as the letter x does.
  EXPECT_EQ(problemOf({"--size", "540×960"}, &options), "");
  EXPECT_EQ(options.width, 540);
}

TEST(Options, RefusesWhatItCannotUse) {
  const std::vector<std::vector<const char*>> bad = {
      {"--fast"},
      {"panel"},
      {"--frames"},
      {"--frames", "0"},
      {"--frames", "2.5"},
      {"--seed", "x"},
      {"--size", "540"},
      {"--size", "0x960"},
      {"--size", "540x960x"},
      {"--size", "9999x9999"},
      {"--shot", "a.png"},
      {"--shot", "5"},
      {"--shot", "x", "a"},
      {"--language", "fr"},
      {"--scene"},
      {"--set", "a"},
      {"--set", "=1"},
  };
  for (const auto& words : bad) EXPECT_NE(problemOf(words), "") << testing::PrintToString(words);
}

}  // namespace
}  // namespace game
