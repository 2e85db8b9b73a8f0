// Checks the clips that the configured actions of a template's buttons and state slots play. It runs in the
// content check. An action without a target or a clip name is valid, as a template that includes this one may set
// them; it is then checked as part of that template.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Template;
}

namespace game {

std::vector<std::string> faultsOfWidgets(const engine::Template& tree);

}  // namespace game
