// The content check for the tables. It loads them as the game does and reports all problems in one pass, including
// broken references between tables and missing rows that the code requires. It runs when the bundles are built.
#pragma once

#include <vector>

#include "framework/tables/check_rules.h"

namespace engine {
class Assets;
}

namespace game {

struct TableCheck {
  std::vector<engine::Findings::Entry> findings;
  // References to assets outside the tables, which the caller must check (see columns.h for the kinds).
  std::vector<engine::Findings::Reference> references;
  TableNames names;  // the keys that other content may refer to
};

TableCheck checkTables(engine::Assets& assets);

}  // namespace game
