// The look-ups over a test's own tables, all loaded.
#pragma once

#include "engine/assets/assets.h"
#include "engine/core/random.h"
#include "framework/resources_manager.h"
#include "framework/tables/content.h"

namespace game {

struct LoadedTables {
  explicit LoadedTables(const Content& content) : assets(content.folder()) { manager.SOLoader.Init(); }
  engine::Assets assets;
  engine::Random random{1};
  ResourcesManager manager{assets, random};
};

}  // namespace game
