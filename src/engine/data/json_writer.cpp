/*
 * Appends JSON straight to one string, without whitespace and without keeping a stack of open
 * records and lists. The single flag `first_` says whether the next item goes without a comma.
 * Callers must therefore balance begin and end themselves, and write exactly one value after each
 * key.
 */
#include "engine/data/json_writer.h"

#include <fmt/format.h>

#include <cmath>
#include <iterator>

#include "engine/core/utf8.h"

namespace engine {
namespace {

void appendQuoted(std::string& to, std::string_view text) {
  to += '"';
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t begin = at;
    // Moves `at` past the character, so `begin` to `at` spans its bytes.
    const char32_t character = readCodePoint(text, at);
    if (character == '"' || character == '\\')
      (to += '\\') += text[begin];
    else if (character < ' ')
      to += fmt::format("\\u{:04x}", static_cast<int>(character));
    else if (character == replacementCharacter)
      to += "\uFFFD";  // a parser would reject the whole file for one invalid character
    else
      to += text.substr(begin, at - begin);
  }
  to += '"';
}

template <class Number>
void appendNumber(std::string& to, Number number) {
  // Number stays a float for floats: 0.1f is written as 0.1, whereas widened to double it would be
  // 0.10000000149011612.
  to += fmt::format("{}", std::isfinite(number) ? number : 0);
}

}  // namespace

// Called before every key, value and opening bracket, but not before a closing one.
void JsonWriter::separate() {
  if (!first_) text_ += ',';
  first_ = false;
}

JsonWriter& JsonWriter::beginRecord() {
  separate();
  text_ += '{';
  first_ = true;
  return *this;
}

JsonWriter& JsonWriter::endRecord() {
  text_ += '}';
  // Even an empty record is an item of whatever encloses it, so the next item there needs a comma.
  first_ = false;
  return *this;
}

JsonWriter& JsonWriter::beginList() {
  separate();
  text_ += '[';
  first_ = true;
  return *this;
}

JsonWriter& JsonWriter::endList() {
  text_ += ']';
  first_ = false;
  return *this;
}

JsonWriter& JsonWriter::key(std::string_view name) {
  separate();
  appendQuoted(text_, name);
  text_ += ':';
  // Keeps the value after the colon from getting a comma. That value then clears the flag, so the
  // next key gets one: {"a":1,"b":2}.
  first_ = true;
  return *this;
}

JsonWriter& JsonWriter::value(std::string_view text) {
  separate();
  appendQuoted(text_, text);
  return *this;
}

JsonWriter& JsonWriter::value(double number) {
  separate();
  appendNumber(text_, number);
  return *this;
}

JsonWriter& JsonWriter::value(float number) {
  separate();
  appendNumber(text_, number);
  return *this;
}

JsonWriter& JsonWriter::value(int number) { return value(static_cast<long long>(number)); }

JsonWriter& JsonWriter::value(long long number) {
  separate();
  text_ += fmt::format("{}", number);
  return *this;
}

JsonWriter& JsonWriter::value(bool flag) {
  separate();
  text_ += flag ? "true" : "false";
  return *this;
}

JsonWriter& JsonWriter::null() {
  separate();
  text_ += "null";
  return *this;
}

}  // namespace engine
