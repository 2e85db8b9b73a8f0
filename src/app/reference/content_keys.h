// The reference of all keys that content may have, docs/content-keys.md. New tables, components and nested records
// appear on it by themselves. A new kind of file needs a line in content_keys.cpp.
#pragma once

#include <string>

namespace engine {
class ComponentTypes;
}

namespace game {

// Returns the page as Markdown.
std::string contentKeysPage(const engine::ComponentTypes& types);

}  // namespace game
