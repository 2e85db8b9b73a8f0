#include "engine/assets/held_file.h"

#include <fcntl.h>
#include <physfs.h>
#include <sys/stat.h>
#include <unistd.h>

#include <memory>

namespace engine {
namespace {

class Handle {
 public:
  explicit Handle(const std::filesystem::path& path) : id(open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK)) {}
  ~Handle() {
    if (id >= 0) close(id);
  }
  Handle(const Handle&) = delete;
  Handle& operator=(const Handle&) = delete;

  const int id;
};

// All readers of a file share its handle, and each has a position of its own.
struct Reader {
  std::shared_ptr<const Handle> file;
  off_t position = 0;
};

Reader& readerOf(const PHYSFS_Io* io) { return *static_cast<Reader*>(io->opaque); }

PHYSFS_sint64 length(PHYSFS_Io* io) {
  struct stat info {};
  return fstat(readerOf(io).file->id, &info) == 0 ? info.st_size : -1;
}

PHYSFS_sint64 read(PHYSFS_Io* io, void* buffer, PHYSFS_uint64 size) {
  Reader& reader = readerOf(io);
  const ssize_t count = pread(reader.file->id, buffer, size, reader.position);
  if (count > 0) reader.position += count;
  return count;
}

int seek(PHYSFS_Io* io, PHYSFS_uint64 position) {
  if (static_cast<PHYSFS_sint64>(position) > length(io)) return 0;
  readerOf(io).position = static_cast<off_t>(position);
  return 1;
}

PHYSFS_sint64 tell(PHYSFS_Io* io) { return readerOf(io).position; }

void destroy(PHYSFS_Io* io) {
  delete &readerOf(io);
  delete io;
}

PHYSFS_Io* readFrom(std::shared_ptr<const Handle> file) {
  return new PHYSFS_Io{.version = 0,
                       .opaque = new Reader{std::move(file)},
                       .read = read,
                       .write = nullptr,
                       .seek = seek,
                       .tell = tell,
                       .length = length,
                       .duplicate = [](PHYSFS_Io* io) { return readFrom(readerOf(io).file); },
                       .flush = nullptr,
                       .destroy = destroy};
}

}  // namespace

PHYSFS_Io* holdFile(const std::filesystem::path& path) {
  auto file = std::make_shared<const Handle>(path);
  return file->id < 0 ? nullptr : readFrom(std::move(file));
}

}  // namespace engine
