// Writes the profile with which a scene begins.
#pragma once

#include <filesystem>

namespace engine {
class Engine;
}

namespace game {

struct PlayerSave;

void saveProfile(engine::Engine& engine, const std::filesystem::path& folder, const PlayerSave& record);

}  // namespace game
