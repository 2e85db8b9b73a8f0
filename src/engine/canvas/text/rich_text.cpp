#include "engine/canvas/text/rich_text.h"

#include <charconv>

#include "engine/core/utf8.h"

namespace engine {
namespace {

// The style given by the tags that are currently open.
struct Marks {
  std::vector<std::uint32_t> colors;
  std::vector<int> links;
  int bold = 0;
  int underlined = 0;
  int linkCount = 0;
};

// Parses "#RRGGBB" or "#RRGGBBAA". Returns 0 for anything else.
std::uint32_t readColor(std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return 0;
  std::uint32_t value = 0;
  const char* end = text.data() + text.size();
  if (std::from_chars(text.data() + 1, end, value, 16).ptr != end) return 0;
  if (text.size() == 7) value = value << 8 | 0xFF;
  return value >> 24 | (value >> 8 & 0xFF00) | (value << 8 & 0xFF0000) | value << 24;
}

template <class T>
void close(std::vector<T>& open) {
  if (!open.empty()) open.pop_back();
}

// Returns the text between "<" and ">", or an empty view if no ">" follows soon enough.
std::string_view tagAt(std::string_view text) {
  constexpr std::size_t longest = 64;
  const std::size_t end = text.substr(0, longest).find('>');
  return end == text.npos ? std::string_view() : text.substr(1, end - 1);
}

// Returns false if the tag is unknown and so is plain text. An unmatched closing tag is accepted and ignored.
bool apply(std::string_view tag, Marks& marks) {
  if (tag.starts_with("color=")) {
    const std::uint32_t color = readColor(tag.substr(6));
    if (color) marks.colors.push_back(color);
    return color != 0;
  }
  if (tag == "link" || tag.starts_with("link=")) return marks.links.push_back(marks.linkCount++), true;
  if (tag == "b") return ++marks.bold, true;
  if (tag == "u") return ++marks.underlined, true;
  if (tag == "/color") return close(marks.colors), true;
  if (tag == "/link") return close(marks.links), true;
  if (tag == "/b") return marks.bold -= marks.bold > 0, true;
  if (tag == "/u") return marks.underlined -= marks.underlined > 0, true;
  return false;
}

}  // namespace

void readMarkedText(std::string_view text, std::vector<Character>& into) {
  into.clear();
  Marks marks;
  for (std::size_t at = 0; at < text.size();) {
    if (text[at] == '<') {
      const std::string_view tag = tagAt(text.substr(at));
      const bool isBreak = tag == "br";
      if (isBreak) into.push_back({.code = '\n'});
      if (isBreak || apply(tag, marks)) {
        at += tag.size() + 2;
        continue;
      }
    }
    const char32_t code = readCodePoint(text, at);
    if (code == '\r') continue;
    into.push_back({.code = code,
                    .color = marks.colors.empty() ? 0 : marks.colors.back(),
                    .link = marks.links.empty() ? -1 : marks.links.back(),
                    .bold = marks.bold > 0,
                    .underlined = marks.underlined > 0});
  }
}

}  // namespace engine
