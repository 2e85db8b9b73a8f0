// Compares the numbers in texts with the rows that they describe: those of cards with their buffs, those of
// keywords with the statuses that they explain, and those of talents. The content check runs it for each language.
// A number that stands in no row belongs into words, as in "strikes twice".
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

struct ContentKinds;
struct Tables;

// `texts` are the tables of that language.
std::vector<std::string> checkTextNumbers(const Tables& tables, const Tables& texts, std::string_view language,
                                          const ContentKinds& kinds);

}  // namespace game
