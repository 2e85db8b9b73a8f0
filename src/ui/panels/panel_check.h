// Checks a panel template for faults that no single field reveals. It runs in the content check and when a panel
// is first opened.
#pragma once

#include <string>

namespace engine {
class Template;
}

namespace game {

std::string faultOfPanel(const engine::Template& panel);  // empty if the template is valid or is not a panel

}  // namespace game
