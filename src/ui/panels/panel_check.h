// What can be wrong with a panel's template as a whole, where each field for itself is right. Asked by the content
// check, and when a panel is first opened.
#pragma once

#include <string>

namespace engine {
class Template;
}

namespace game {

std::string faultOfPanel(const engine::Template& panel);  // empty: none, or it is no panel

}  // namespace game
