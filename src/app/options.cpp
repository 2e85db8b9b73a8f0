/*
 * Turns the command line into Options by means of one table, which also yields the help text.
 * readOptions() looks up each word in `switches`, lets the row say how many values follow, and
 * hands exactly those to the row's read function. The first unknown switch or invalid value ends
 * the reading with a sentence in `problem`. A new option therefore needs just a field in Options
 * and a row here.
 */
#include "app/options.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <span>
#include <vector>

#include "engine/core/number_text.h"

namespace game {
namespace {

using Words = std::span<const std::string_view>;

// One row of the table. `values` does double duty: the help prints it, and count() derives from it
// how many words `read` receives, so the two must agree.
struct Switch {
  std::string_view name;
  std::string_view values;  // as the help shows them, one word each
  std::string_view help;
  bool (*read)(Options&, Words);  // returns false if a value is invalid

  // Counts the places where a word begins: "FRAME FILE.png" gives 2, at positions 0 and 6, and an
  // empty text gives 0. Separate the words by a single space, since a second one would count as
  // another word.
  int count() const {
    int words = 0;
    for (std::size_t i = 0; i < values.size(); ++i) words += i == 0 || values[i - 1] == ' ';
    return words;
  }
};

// Leaves `into` as it was if the word is no number, or is 0 or less.
bool readPositive(std::string_view word, int& into) {
  const auto number = engine::parseInt(word);
  if (!number || *number <= 0) return false;
  into = *number;
  return true;
}

// Accepts "540x960" as well as "540×960". The sign × takes more than one byte in UTF-8, so
// `length` records how much to skip before the height. The width may already be stored when the
// height turns out to be invalid, which is harmless as the options then count as invalid.
bool readSize(std::string_view word, Options& options) {
  const std::string_view cross = "×";
  std::size_t at = word.find('x');
  std::size_t length = 1;
  if (at == std::string_view::npos) at = word.find(cross), length = cross.size();
  if (at == std::string_view::npos) return false;
  // Applies to each side by itself: 8192 passes, 8193 doesn't.
  constexpr int largest = 8192;
  return readPositive(word.substr(0, at), options.width) && options.width <= largest &&
         readPositive(word.substr(at + length), options.height) && options.height <= largest;
}

// The help lists the rows in this order. Most readers store the value first and then return
// whether it is valid, joined by a comma. Those that switch something off need the ", true" at the
// end, because the assignment itself yields false and would be taken for an error. A chapter that
// isn't a number becomes -1 and so fails the test for 0 or more.
const Switch switches[] = {
    {"--headless", "", "no window, no sound, steps of 1/60 s as fast as possible",
     [](Options& o, Words) { return o.headless = true; }},
    {"--frames", "N", "exit after N frames", [](Options& o, Words w) { return readPositive(w[0], o.frames); }},
    {"--seed", "S", "seed the random numbers with S",
     [](Options& o, Words w) {
       // Unlike readPositive(), this admits 0, which the optional field keeps apart from no seed
       // at all.
       const auto seed = engine::parseInt(w[0]);
       if (seed) o.seed = static_cast<std::uint64_t>(*seed);
       return seed.has_value();
     }},
    {"--save", "DIR", "keep the save file in DIR",
     [](Options& o, Words w) { return o.save = w[0], !w[0].empty(); }},
    {"--shot", "FRAME FILE.png", "save a screenshot of that frame, without a display",
     [](Options& o, Words w) { return o.shotFile = w[1], readPositive(w[0], o.shotFrame) && !w[1].empty(); }},
    {"--times", "", "draw without a display, and print the frame times",
     [](Options& o, Words) { return o.times = true; }},
    {"--size", "WxH", "the window's or screenshot's size in pixels",
     [](Options& o, Words w) { return readSize(w[0], o); }},
    {"--events", "FILE", "write the analytics events as JSON lines",
     [](Options& o, Words w) { return o.events = w[0], !w[0].empty(); }},
    {"--scene", "NAME", "show a test scene instead of the game",
     [](Options& o, Words w) { return o.scene = w[0], !w[0].empty(); }},
    {"--monster", "ID", "in a fight scene, meet only this monster or boss",
     [](Options& o, Words w) { return readPositive(w[0], o.monster); }},
    {"--chapter", "C", "in the scene \"run\", play this chapter; 0 is the first battle",
     [](Options& o, Words w) { return o.run.chapter = engine::parseInt(w[0]).value_or(-1), o.run.chapter >= 0; }},
    {"--weapon", "ID", "in the scene \"run\", take weapon 1 or 2",
     [](Options& o, Words w) { return readPositive(w[0], o.run.weapon) && o.run.weapon <= 2; }},
    {"--hero-level", "N", "in the scene \"run\", instead of the level that the chapter is made for",
     [](Options& o, Words w) { return readPositive(w[0], o.run.heroLevel); }},
    {"--no-rolls", "", "in \"run\" and \"campaign\", auto battle neither rolls nor casts skills",
     [](Options& o, Words) { return o.run.rolls = false, true; }},
    {"--careful", "", "in \"run\" and \"campaign\", a scripted hand that dodges and casts replaces auto battle",
     [](Options& o, Words) { return o.run.isCareful = true; }},
    {"--no-skills", "", "with --careful, neither choose nor cast skills",
     [](Options& o, Words) { return o.run.casts = false, true; }},
    {"--random-keys", "", "in the scene \"run\", press random keys now and then",
     [](Options& o, Words) { return o.run.randomKeys = true; }},
    {"--random-taps", "", "in the scene \"run\", tap, drag and press keys all over the screen now and then",
     [](Options& o, Words) { return o.run.randomTaps = true; }},
    {"--impatient", "",
     "in the scene \"run\", hammer on keys and buttons for seconds at a time, and accept every revival",
     [](Options& o, Words) { return o.run.isImpatient = true; }},
    {"--cards-by-lot", "", "in \"run\" and \"campaign\", let the lot choose from each offer of cards",
     [](Options& o, Words) { return o.run.cardsByLot = true; }},
    {"--no-levels", "", "in the scene \"campaign\", never raise the hero's level",
     [](Options& o, Words) { return o.run.levelsUp = false, true; }},
    {"--no-talents", "", "in the scene \"campaign\", learn no talents",
     [](Options& o, Words) { return o.run.learnsTalents = false, true; }},
    {"--first-weapon", "", "in the scene \"campaign\", always set out with the first weapon",
     [](Options& o, Words) { return o.run.keepsFirstWeapon = true; }},
    {"--all-cards", "", "in the scene \"run\", unlock all cards and take them by lot",
     [](Options& o, Words) { return o.run.allCards = o.run.cardsByLot = true; }},
    {"--tally", "", "in the scene \"run\", also count the casts of each skill, and the buffs given",
     [](Options& o, Words) { return o.run.tally = true; }},
    {"--show", "NAMES",
     "show only this part of a scene, as in \"--scene skills --show burn\", or skip to this panel in \"run\"",
     [](Options& o, Words w) { return o.show = w[0], !w[0].empty(); }},
    {"--set", "NAME=VALUE", "change a setting of a tool, or a debug switch such as IsDrawColliders=true",
     [](Options& o, Words w) {
       // Splits at the first "=", so "A=b=c" sets A to "b=c". An empty value is allowed, an empty
       // name isn't.
       const std::size_t at = w[0].find('=');
       if (at == 0 || at == std::string_view::npos) return false;
       o.settings.push_back({std::string(w[0].substr(0, at)), std::string(w[0].substr(at + 1))});
       return true;
     }},
    {"--do", "COMMAND", "run a command of a tool, as in exportHighWallData; may be repeated",
     [](Options& o, Words w) { return o.commands.emplace_back(w[0]), !w[0].empty(); }},
    {"--language", "en", "English texts",
     [](Options& o, Words w) { return o.language = w[0], w[0] == "en" || w[0] == "zh"; }},
    {"--help", "", "this list", [](Options& o, Words) { return o.help = true; }},
};

}  // namespace

Options readOptions(int argc, const char* const* argv, std::string& problem) {
  Options options;
  // Skips the program's name. With an argc of 0 the minimum is 0 too, and the list is empty
  // instead of starting past its end.
  const std::vector<std::string_view> words(argv + std::min(argc, 1), argv + argc);
  for (std::size_t i = 0; i < words.size();) {
    const Switch* found = nullptr;
    for (const Switch& one : switches)
      if (one.name == words[i]) found = &one;
    if (!found) {
      problem = fmt::format("There is no switch {}. --help lists them.", words[i]);
      return options;
    }
    const auto count = static_cast<std::size_t>(found->count());
    // The count is checked first, so that `read` can use w[0] and w[1] unasked. For "--shot 5", i
    // is 0, count is 2 and there are 2 words: 2 >= 2, and the file name is missing.
    if (i + count >= words.size() || !found->read(options, Words(words).subspan(i + 1, count))) {
      // Only switches with values get here, as the readers of the others return true in every
      // case.
      problem = fmt::format("{} needs {}: {}.", found->name, found->values, found->help);
      return options;
    }
    i += 1 + count;
  }
  return options;
}

// Pads each switch with its values to 24 characters to align the help: "--size WxH" has 10 and
// gets 14 spaces more.
std::string describeOptions() {
  std::string text;
  for (const Switch& one : switches)
    text += fmt::format("  {:<24} {}\n", fmt::format("{} {}", one.name, one.values), one.help);
  return text;
}

}  // namespace game
