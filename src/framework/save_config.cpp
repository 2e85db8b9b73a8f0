/*
 * Ties the one JSON key of the settings to its member.
 */
#include "framework/save_config.h"

#include "engine/data/fields.h"

namespace game {

const engine::Fields& SaveConfigSO::fields() {
  // Built once, on the first call, so the returned reference stays valid.
  static const engine::Fields list = engine::Fields::of<SaveConfigSO>({
      {"salt", &SaveConfigSO::salt, "the salt of the save file's key; changing it makes all saves unreadable"},
  });
  return list;
}

}  // namespace game
