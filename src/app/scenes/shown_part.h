// Reads what --show names. Both throw a std::runtime_error that names it if there is no such thing.
#pragma once

#include <optional>
#include <string_view>

#include "ui/panels/panel_type.h"

namespace game {

struct GuideStep;

PanelType shownPanel(std::string_view name);                 // "BossState"
std::optional<GuideStep> shownStep(std::string_view words);  // "3,1", a step of the tutorial; nullopt for ""

}  // namespace game
