#include "engine/data/json_writer.h"

#include <fmt/format.h>

#include <cmath>
#include <iterator>

namespace engine {
namespace {

// Returns the length of the UTF-8 character at the start of `text`, or 0 if it is invalid.
std::size_t characterLength(std::string_view text) {
  const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
  const unsigned first = byte(0);
  if (first < 0x80) return 1;
  const std::size_t length = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
  unsigned code = first & (0xFFu >> (length + 1));
  for (std::size_t i = 1; i < length; ++i) {
    if ((byte(i) & 0xC0) != 0x80) return 0;
    code = code << 6 | (byte(i) & 0x3F);
  }
  constexpr unsigned smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  const bool surrogate = code >= 0xD800 && code < 0xE000;
  return first >= 0xC0 && first < 0xF8 && code >= smallest[length] && code < 0x110000 && !surrogate ? length : 0;
}

void appendQuoted(std::string& to, std::string_view text) {
  to += '"';
  while (!text.empty()) {
    const std::size_t length = characterLength(text);
    const char c = text.front();
    if (length == 0)
      to += "\uFFFD";  // a parser would reject the whole file for one invalid character
    else if (c == '"' || c == '\\')
      (to += '\\') += c;
    else if (c >= 0 && c < ' ')
      to += fmt::format("\\u{:04x}", static_cast<int>(c));
    else
      to += text.substr(0, length);
    text.remove_prefix(length == 0 ? 1 : length);
  }
  to += '"';
}

template <class Number>
void appendNumber(std::string& to, Number number) {
  to += fmt::format("{}", std::isfinite(number) ? number : 0);
}

}  // namespace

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
