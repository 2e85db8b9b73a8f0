#include "tools/host/content_file.h"

#include <fmt/format.h>

#include <optional>
#include <span>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/data/json_writer.h"
#include "engine/files/files.h"

namespace game {
namespace {

using engine::JsonWriter;
using engine::Value;

// A place in a document and what comes there; none in the parts that stay.
struct Replacement {
  std::span<const std::string> path;
  const ContentFile::Write* write = nullptr;

  Replacement at(std::string_view key) const {
    return write && !path.empty() && path.front() == key ? Replacement{path.subspan(1), write} : Replacement{};
  }
};

void copy(Value value, JsonWriter& to, const Replacement& change = {}) {
  if (change.write && change.path.empty()) return (*change.write)(to);
  switch (value.kind()) {
    case Value::Kind::Null:
      to.null();
      break;
    case Value::Kind::Bool:
      to.value(value.boolean());
      break;
    case Value::Kind::Number:
      if (const auto whole = value.integer())
        to.value(*whole);
      else
        to.value(value.number());
      break;
    case Value::Kind::Text:
      to.value(value.text());
      break;
    case Value::Kind::List: {
      to.beginList();
      std::size_t index = 0;
      for (const Value entry : value) copy(entry, to, change.at(std::to_string(index++)));
      to.endList();
      break;
    }
    case Value::Kind::Record:
      to.beginRecord();
      for (const Value member : value) copy(member, to.key(member.key()), change.at(member.key()));
      if (change.path.size() == 1 && !value[change.path.front()]) (*change.write)(to.key(change.path.front()));
      to.endRecord();
      break;
  }
}

std::string onOneLine(Value value) {
  if (!value.isList() && !value.isRecord()) {
    JsonWriter text;
    copy(value, text);
    return text.text();
  }
  std::string text;
  for (const Value part : value) {
    text += text.empty() ? "" : ", ";
    if (value.isRecord()) text += JsonWriter().value(part.key()).text() + ": ";
    text += onOneLine(part);
  }
  return (value.isList() ? "[" : "{") + text + (value.isList() ? "]" : "}");
}

// `column` is where the text begins, and `indent` where its further lines do.
std::string layOutAt(Value value, std::size_t column, std::size_t indent) {
  constexpr std::size_t width = 118, step = 2;
  std::string line = onOneLine(value);
  const bool isRoot = indent == 0 && value.isRecord();
  if (!isRoot && (column + line.size() <= width || (!value.isList() && !value.isRecord()))) return line;
  std::string text = value.isList() ? "[" : "{";
  bool isFirst = true;
  for (const Value part : value) {
    const std::string key = value.isRecord() ? JsonWriter().value(part.key()).text() + ": " : "";
    text += fmt::format("{}\n{:{}}{}", isFirst ? "" : ",", "", indent + step, key);
    text += layOutAt(part, indent + step + key.size(), indent + step);
    isFirst = false;
  }
  return text + fmt::format("\n{:{}}{}", "", indent, value.isList() ? "]" : "}");
}

}  // namespace

std::string layOut(Value value) { return layOutAt(value, 0, 0) + "\n"; }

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
  file->document_ = engine::Document::parse(*text, path);
  return file->document_ ? std::move(file) : nullptr;
}

void ContentFile::replace(const std::vector<std::string>& path, const Write& write) {
  JsonWriter text;
  copy(root(), text, {path, &write});
  document_ = engine::Document::parse(text.text(), path_);
}

bool ContentFile::save() const {
  if (folder_.empty()) {
    engine::logError("The setting folder is empty: name the folder that {} is saved to, as in content/builtin.",
                     path_);
    return false;
  }
  std::error_code ignored;
  std::filesystem::create_directories((folder_ / path_).parent_path(), ignored);
  const bool isSaved = engine::replaceFile(folder_ / path_, layOut(root()));
  if (!isSaved) engine::logError("{} can't be written.", (folder_ / path_).string());
  return isSaved;
}

}  // namespace game
