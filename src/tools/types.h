// The components of the developer tools, by the names that their templates use.
#pragma once

#include <string_view>

namespace engine {
class ComponentTypes;
}

namespace game {

inline constexpr std::string_view toolBundle = "tools";  // of their templates

void addToolTypes(engine::ComponentTypes& types);  // safe to call repeatedly

}  // namespace game
