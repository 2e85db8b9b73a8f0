#include "tools/host/content_file.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/json_writer.h"
#include "engine/files/files.h"

namespace game {
namespace {

using engine::JsonWriter;
using engine::Value;

// --- finding a value in a JSON text, which is known to be valid

constexpr std::string_view spaces = " \t\r\n";

std::size_t afterSpaces(std::string_view text, std::size_t at) {
  return std::min(text.find_first_not_of(spaces, at), text.size());
}

// Returns the end of the value that begins there.
std::size_t endOf(std::string_view text, std::size_t at) {
  if (std::string_view("{[\"").find(text[at]) == std::string_view::npos)
    return std::min(text.find_first_of(",]} \t\r\n", at), text.size());
  int depth = 0;
  do {
    const char sign = text[at];
    if (sign == '"')
      for (++at; text[at] != '"'; ++at) at += text[at] == '\\';
    depth += (sign == '{' || sign == '[') - (sign == '}' || sign == ']');
    ++at;
  } while (depth > 0);
  return at;
}

// Returns where the child of the list or record at `at` begins, or, if there is none, where that ends.
std::size_t childOf(std::string_view text, std::size_t at, std::string_view key) {
  const bool isRecord = text[at] == '{';
  at = afterSpaces(text, at + 1);
  for (int index = 0; text[at] != '}' && text[at] != ']'; ++index) {
    std::string name = std::to_string(index);
    if (isRecord) {
      const std::size_t end = endOf(text, at);
      name = text.substr(at + 1, end - at - 2);
      at = afterSpaces(text, text.find(':', end) + 1);
    }
    if (name == key) return at;
    at = afterSpaces(text, endOf(text, at));
    if (text[at] == ',') at = afterSpaces(text, at + 1);
  }
  return at;
}

// --- laying a value out as people write it: what fits on a line stays on it

std::string onOneLine(Value value) {
  if (value.isList() || value.isRecord()) {
    std::string text;
    for (const Value part : value) {
      text += text.empty() ? "" : ", ";
      if (value.isRecord()) text += JsonWriter().value(part.key()).text() + ": ";
      text += onOneLine(part);
    }
    return (value.isList() ? "[" : "{") + text + (value.isList() ? "]" : "}");
  }
  JsonWriter to;
  if (const auto whole = value.integer())
    to.value(*whole);
  else if (value.isNumber())
    to.value(value.number());
  else if (value.isText())
    to.value(value.text());
  else
    value ? to.value(value.boolean()) : to.null();
  return to.text();
}

// `column` is where the text begins, and `indent` where its further lines do.
std::string layOut(Value value, std::size_t column, std::size_t indent) {
  constexpr std::size_t width = 118, step = 2;
  std::string line = onOneLine(value);
  if (column + line.size() <= width || (!value.isList() && !value.isRecord())) return line;
  std::string text = value.isList() ? "[" : "{";
  bool isFirst = true;
  for (const Value part : value) {
    const std::string key = value.isRecord() ? JsonWriter().value(part.key()).text() + ": " : "";
    text += fmt::format("{}\n{:{}}{}", isFirst ? "" : ",", "", indent + step, key);
    text += layOut(part, indent + step + key.size(), indent + step);
    isFirst = false;
  }
  return text + fmt::format("\n{:{}}{}", "", indent, value.isList() ? "]" : "}");
}

}  // namespace

std::unique_ptr<ContentFile> ContentFile::open(engine::Assets& assets, const std::filesystem::path& folder,
                                               const std::string& path) {
  std::optional<std::string> text;
  if (!folder.empty()) text = engine::readFile(folder / path);
  if (!text) text = assets.read(engine::Assets::builtin, path);
  if (!text) {
    engine::logError("There is no file {}.", path);
    return nullptr;
  }
  auto file = std::make_unique<ContentFile>();
  file->folder_ = folder;
  file->path_ = path;
  file->text_ = std::move(*text);
  file->document_ = engine::Document::parse(file->text_, path);
  return file->document_ ? std::move(file) : nullptr;
}

Value ContentFile::at(const std::vector<std::string>& path) const {
  Value value = document_->root();
  for (const std::string& key : path)
    value = value.isList() ? value[static_cast<std::size_t>(engine::parseInt(key).value_or(0))] : value[key];
  return value;
}

void ContentFile::replace(const std::vector<std::string>& path, const Write& write) {
  JsonWriter written;
  write(written);
  const auto value = engine::Document::parse(written.text(), path_);
  std::size_t begin = afterSpaces(text_, 0), parent = begin;
  for (const std::string& key : path) parent = std::exchange(begin, childOf(text_, begin, key));
  const std::size_t line = text_.rfind('\n', begin) + 1, indent = afterSpaces(text_, line) - line;
  if (text_[begin] != '}') {  // a value that is there, even if it is null
    text_.replace(begin, endOf(text_, begin) - begin, layOut(value->root(), begin - line, indent));
  } else {  // a new member at the end of its record
    const std::string key = JsonWriter().value(path.back()).text() + ": ";
    const bool isOnOneLine = text_.find('\n', parent) > begin;
    const std::size_t last = text_.find_last_not_of(spaces, begin - 1) + 1;
    std::string added = text_[last - 1] == '{' ? "" : isOnOneLine ? ", " : ",";
    if (!isOnOneLine) added += fmt::format("\n{:{}}", "", indent + 2);
    added += key + layOut(value->root(), last - line + added.size() + key.size(), indent + 2);
    text_.insert(last, added);
  }
  document_ = engine::Document::parse(text_, path_);
}

bool ContentFile::save() const {
  if (folder_.empty()) {
    engine::logError("The setting folder is empty: name the folder that {} is saved to, as in content/builtin.",
                     path_);
    return false;
  }
  std::error_code ignored;
  std::filesystem::create_directories((folder_ / path_).parent_path(), ignored);
  const bool isSaved = engine::replaceFile(folder_ / path_, text_);
  if (!isSaved) engine::logError("{} can't be written.", (folder_ / path_).string());
  return isSaved;
}

}  // namespace game
