#include "engine/files/files.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <system_error>

#include "engine/core/log.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

struct CloseFile {
  void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, CloseFile>;

fs::path temporaryNameOf(const fs::path& path) { return fs::path(path) += "_tmp"; }

bool writeToDisk(const fs::path& path, std::string_view content) {
  File file(std::fopen(path.c_str(), "wb"));
  if (!file) return false;
  const bool written = std::fwrite(content.data(), 1, content.size(), file.get()) == content.size() &&
                       std::fflush(file.get()) == 0 && fsync(fileno(file.get())) == 0;
  return std::fclose(file.release()) == 0 && written;
}

// A rename survives a power cut only if its directory is flushed as well.
void flushFolderOf(const fs::path& path) {
  const fs::path folder = path.has_parent_path() ? path.parent_path() : ".";
  const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY);
  if (handle < 0) return;
  fsync(handle);
  close(handle);
}

// Makes `backup` a second name for the file at `path`, replacing the old backup. `path` stays in place, so an
// interruption at any point leaves a complete file under both names.
bool keepAs(const fs::path& path, const fs::path& backup) {
  const fs::path link = temporaryNameOf(backup);
  std::error_code error;
  fs::remove(link, error);
  fs::create_hard_link(path, link, error);
  if (error) fs::copy_file(path, link, error);  // the file system has no hard links
  if (!error) fs::rename(link, backup, error);
  std::error_code ignored;
  fs::remove(link, ignored);  // rename() does nothing if both names already refer to the same file
  return !error;
}

// A service may start the game without HOME.
fs::path homeFolder() {
  if (const char* home = std::getenv("HOME"); home && *home) return home;
  const passwd* user = getpwuid(getuid());
  return user && user->pw_dir ? user->pw_dir : ".";
}

// Opening a pipe would wait for somebody to write into it.
File openRegular(const fs::path& path) {
  const int handle = open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
  struct stat info {};
  if (handle >= 0 && fstat(handle, &info) == 0 && S_ISREG(info.st_mode)) return File(fdopen(handle, "rb"));
  if (handle >= 0) close(handle);
  return nullptr;
}

}  // namespace

std::optional<std::string> readFile(const fs::path& path) {
  const File file = openRegular(path);
  if (!file) return std::nullopt;
  std::string content;
  char part[16384];
  while (const std::size_t size = std::fread(part, 1, sizeof part, file.get())) content.append(part, size);
  if (std::ferror(file.get())) return std::nullopt;
  return content;
}

bool replaceFile(const fs::path& path, std::string_view content, const fs::path& backup) {
  const fs::path fresh = temporaryNameOf(path);
  std::error_code error;
  fs::remove(fresh, error);  // Opening a pipe of this name would wait for a reader.
  bool done = writeToDisk(fresh, content);
  if (done && !backup.empty() && fs::exists(path, error)) done = keepAs(path, backup);
  if (done) {
    fs::rename(fresh, path, error);
    done = !error;
  }
  if (done)
    flushFolderOf(path);
  else
    fs::remove(fresh, error);
  return done;
}

fs::path playerFolder(std::string_view game) {
  const char* data = std::getenv("XDG_DATA_HOME");
  fs::path folder = data ? data : "";
  if (!folder.is_absolute()) folder = homeFolder() / ".local/share";  // the XDG default
  folder /= game;
  std::error_code error;
  fs::create_directories(folder, error);
  if (error) logError("{}: {}", folder.string(), error.message());
  return folder;
}

TemporaryFolder::TemporaryFolder() {
  std::error_code error;
  std::string name = (fs::temp_directory_path(error) / "game-XXXXXX").string();
  if (!mkdtemp(name.data())) logError("{}: no temporary folder can be made here", name);
  path_ = name;
}

TemporaryFolder::~TemporaryFolder() {
  std::error_code error;
  fs::remove_all(path_, error);
}

FolderLock::FolderLock(const fs::path& folder)
    : handle_(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)),
      isTaken_(handle_ >= 0 && flock(handle_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {}

FolderLock::~FolderLock() {
  if (handle_ >= 0) close(handle_);
}

}  // namespace engine
