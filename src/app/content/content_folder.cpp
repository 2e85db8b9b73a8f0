#include "app/content/content_folder.h"

namespace game {

std::filesystem::path contentFolder() {
  namespace fs = std::filesystem;
  std::error_code error;
  const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
  // A build has build/play/bin/game and build/play/content. A release has the content beside the program.
  for (const fs::path& folder : {program / "content", program.parent_path() / "content"})
    if (fs::is_directory(folder, error)) return folder;
  return "content";
}

}  // namespace game
