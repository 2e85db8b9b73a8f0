#include "engine/assets/assets.h"

#include <fmt/format.h>
#include <physfs.h>

#include <algorithm>
#include <array>
#include <cassert>

#include "engine/assets/held_file.h"
#include "engine/core/log.h"

namespace engine {
namespace {

const char* lastProblem() { return PHYSFS_getErrorByCode(PHYSFS_getLastErrorCode()); }

// "a/b.png" stays inside its bundle; "/a", "../a", "a/../../b" and "a\b" may escape from it.
bool staysInside(std::string_view path) {
  if (path.starts_with('/') || path.find('\\') != path.npos) return false;
  for (std::size_t start = 0; start <= path.size();) {
    const std::size_t end = std::min(path.find('/', start), path.size());
    if (const std::string_view step = path.substr(start, end - start); step == ".." || step == ".") return false;
    start = end + 1;
  }
  return true;
}

std::string join(std::string_view folder, std::string_view name) {
  if (folder.empty() || name.empty()) return std::string(folder.empty() ? name : folder);
  return fmt::format("{}/{}", folder, name);
}

bool mount(const std::filesystem::path& source, const char* as) {
  std::error_code unreadable;
  if (std::filesystem::is_directory(source, unreadable)) return PHYSFS_mount(source.c_str(), as, 1);
  PHYSFS_Io* const file = holdFile(source);
  if (!file) PHYSFS_setErrorCode(PHYSFS_ERR_PERMISSION);
  if (file && PHYSFS_mountIo(file, source.c_str(), as, 1)) return true;
  if (file) file->destroy(file);
  return false;
}

std::vector<std::string> namesIn(const std::string& folder) {
  std::vector<std::string> names;
  char** const found = PHYSFS_enumerateFiles(folder.c_str());
  for (char** name = found; name && *name; ++name) names.emplace_back(*name);
  PHYSFS_freeList(found);
  return names;
}

}  // namespace

std::string AssetSource::file() const { return join(bundle, path); }

Assets::Assets(const std::filesystem::path& content) : content_(content) {
  assert(!PHYSFS_isInit() && "one Assets at a time");
  // PhysicsFS uses the program's path only to find its base directory, which we don't need.
  if (!PHYSFS_init("./game")) logError("no content can be read ({}): is HOME set?", lastProblem());
  open(builtin);
}

Assets::~Assets() { PHYSFS_deinit(); }

std::filesystem::path Assets::sourceOf(std::string_view bundle) const {
  std::filesystem::path source = content_ / bundle;
  std::error_code unreadable;
  if (!std::filesystem::is_directory(source, unreadable)) source += ".zip";
  return source;
}

bool Assets::open(std::string_view bundle) {
  if (isOpen(bundle)) return true;
  if (!PHYSFS_isInit() || bundle.empty() || bundle.find('/') != bundle.npos || !staysInside(bundle)) return false;

  const std::filesystem::path source = sourceOf(bundle);
  std::error_code unreadable;
  if (!std::filesystem::exists(source, unreadable)) return false;
  const std::string mountedAs(bundle);
  if (!mount(source, mountedAs.c_str())) {
    logError("{}: {}", source.string(), lastProblem());
    return false;
  }
  open_.push_back(mountedAs);
  return true;
}

bool Assets::close(std::string_view bundle) {
  if (!isOpen(bundle)) return true;
  if (bundle == builtin) return false;
  const std::string folder = fmt::format("{}/", bundle);
  const auto isOfIt = [&](const auto& entry) { return entry.first.path.starts_with(folder); };
  const auto isUnused = [&](const auto& entry) { return isOfIt(entry) && entry.second.use_count() <= 1; };
  // Repeated, because an asset may have been the last user of another.
  while (std::erase_if(loaded_, isUnused) > 0) {
  }
  if (std::ranges::any_of(loaded_, isOfIt) || !PHYSFS_unmount(sourceOf(bundle).c_str())) return false;
  std::erase(open_, bundle);
  return true;
}

bool Assets::isOpen(std::string_view bundle) const { return std::ranges::find(open_, bundle) != open_.end(); }

std::shared_ptr<const void> Assets::find(std::type_index kind, std::string_view bundle, std::string_view path,
                                         Load make) {
  if (!isOpen(bundle)) return nullptr;
  const auto [entry, isNew] = loaded_.try_emplace({kind, join(bundle, path)});
  if (!isNew) return entry->second;
  // The entry reads as missing while it loads, which ends the recursion if assets refer to each other in a cycle.
  if (const std::optional<std::string> bytes = read(bundle, path))
    entry->second = make(*bytes, {*this, bundle, path});
  return entry->second;
}

std::optional<std::string> Assets::read(std::string_view bundle, std::string_view path) const {
  if (!isOpen(bundle) || !staysInside(path)) return std::nullopt;
  const std::string name = join(bundle, path);
  PHYSFS_Stat stat;
  if (!PHYSFS_stat(name.c_str(), &stat) || stat.filetype != PHYSFS_FILETYPE_REGULAR) return std::nullopt;
  PHYSFS_File* const file = PHYSFS_openRead(name.c_str());
  if (!file) return std::nullopt;

  // Reads in chunks, because the length that a damaged bundle reports cannot be trusted.
  constexpr PHYSFS_sint64 mostReserved = 1 << 24;
  std::string content;
  content.reserve(static_cast<std::size_t>(std::clamp<PHYSFS_sint64>(stat.filesize, 0, mostReserved)));
  std::array<char, 1 << 16> chunk;
  PHYSFS_sint64 count = 0;
  while ((count = PHYSFS_readBytes(file, chunk.data(), chunk.size())) > 0)
    content.append(chunk.data(), static_cast<std::size_t>(count));
  const bool complete = count == 0 && PHYSFS_eof(file);
  if (!complete) logError("{}: {}", name, lastProblem());
  PHYSFS_close(file);
  return complete ? std::optional(std::move(content)) : std::nullopt;
}

std::vector<std::string> Assets::list(std::string_view bundle, std::string_view folder) const {
  if (!isOpen(bundle) || !staysInside(folder)) return {};
  while (folder.ends_with('/')) folder.remove_suffix(1);
  std::vector<std::string> files;
  std::vector<std::string> folders{std::string(folder)};
  while (!folders.empty()) {
    const std::string inside = std::move(folders.back());
    folders.pop_back();
    for (const std::string& name : namesIn(join(bundle, inside))) {
      if (name.empty()) continue;  // A damaged zip can hold "a//b", which would make "a" a folder of itself.
      const std::string path = join(inside, name);
      PHYSFS_Stat stat;
      if (!PHYSFS_stat(join(bundle, path).c_str(), &stat)) continue;
      if (stat.filetype == PHYSFS_FILETYPE_DIRECTORY) folders.push_back(path);
      if (stat.filetype == PHYSFS_FILETYPE_REGULAR) files.push_back(path);
    }
  }
  std::ranges::sort(files);
  return files;
}

std::string Assets::nameOf(std::string_view path) {
  const std::string_view name = path.substr(path.rfind('/') + 1);  // npos + 1 is 0
  return std::string(name.substr(0, name.rfind('.')));
}

}  // namespace engine
