// The content check of the tables: reads them all as the game does and lists everything that is wrong at once,
// also what the rows name in other tables and what the code needs to find there. It runs when the bundles are
// built.
#pragma once

#include <vector>

#include "engine/assets/assets.h"
#include "framework/tables/check_rules.h"

namespace game {

struct TableCheck {
  std::vector<engine::Findings::Entry> findings;
  // What rows name outside the tables, for whoever knows the assets (see columns.h for the kinds).
  std::vector<engine::Findings::Reference> references;
  TableNames names;  // what other content may name in them
};

// With `rulesToCome` it also asks for content that nobody has brought yet: a list of what is still to be authored.
TableCheck checkTables(engine::Assets& assets, bool rulesToCome = false);

}  // namespace game
