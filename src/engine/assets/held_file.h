// A file for PhysicsFS that stays open. PhysicsFS itself opens a zip file anew for each asset. It would find the
// next version there once a package manager has replaced the file, and read that by the old directory.
#pragma once

#include <filesystem>

struct PHYSFS_Io;

namespace engine {

// Returns null if the file can't be opened. PhysicsFS destroys what it has mounted.
PHYSFS_Io* holdFile(const std::filesystem::path& path);

}  // namespace engine
