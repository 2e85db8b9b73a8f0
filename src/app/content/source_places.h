// The content check reads the built bundles, but an author edits their sources in content/. This names the place
// of each fault there, so that an editor's terminal can open it: "Assets/DesignData/ResBuff.asset:6: id 7: ..."
// becomes "content/tables/ResBuff.json:6: id 7: ...", and so does a fault that only names its row, "ResBuff 7:
// ...".
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace engine {
class Assets;
}

namespace game {

// Also leaves out repetitions. `sources` is the folder content/, relative to where the author's editor looks for
// files.
std::vector<std::string> placedInSources(const std::vector<std::string>& faults, const engine::Assets& assets,
                                         const std::filesystem::path& sources);

}  // namespace game
