// A setting that a developer changes by name: a field of a tool, or a debug switch of GameConfig.
#pragma once

#include <span>
#include <string>

#include "engine/data/fields_fwd.h"

namespace game {

struct Setting {
  std::string name;
  std::string value;  // as in a content file; the quotes of a text may be left out
};

// Returns false if there is no field of that name. An invalid value throws a std::runtime_error that names it.
bool change(const engine::Fields& fields, void* record, const Setting& setting);

// Changes the running game's GameConfig. An unknown name throws too.
void changeGameConfig(std::span<const Setting> settings);

}  // namespace game
