/*
 * Writes a player's record as JSON into the given folder, using the salt from the built-in save
 * configuration, so the engine's assets must be available by then.
 */
#include "app/scenes/save_profile.h"

#include "engine/assets/document_asset.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "framework/builtin_record.h"
#include "framework/save_config.h"
#include "framework/save_folder.h"
#include "framework/save_utils.h"
#include "profile/player_save.h"

namespace game {

void saveProfile(engine::Engine& engine, const std::filesystem::path& folder, const PlayerSave& record) {
  SaveUtils(SaveFolder(folder), readBuiltin<SaveConfigSO>(engine.assets).salt).SaveToJson(record);
}

}  // namespace game
