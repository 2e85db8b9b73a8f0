#include "app/content/content_folder.h"

namespace game {

std::filesystem::path contentFolder() {
  namespace fs = std::filesystem;
  std::error_code error;
  const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
  // A build has build/play/bin/game and build/play/content; an installation has bin/tinwood and share/tinwood.
  for (const fs::path& folder :
       {program / "content", program.parent_path() / "content", program.parent_path() / "share/tinwood"})
    if (fs::is_directory(folder, error)) return folder;
  return "content";
}

}  // namespace game
