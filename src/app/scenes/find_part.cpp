#include "app/scenes/find_part.h"

#include <algorithm>

#include "engine/core/number_text.h"
#include "engine/scene/object.h"

namespace game {

engine::Object* findPart(engine::Object& panel, std::string_view path) {
  engine::Object* at = &panel;
  while (at && !path.empty()) {
    const std::string_view step = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), step.size() + 1));
    if (const auto number = engine::parseInt(step)) {
      const bool isThere = *number >= 0 && *number < std::ssize(at->children());
      at = isThere ? at->children()[static_cast<std::size_t>(*number)] : nullptr;
    } else {
      at = at->child(step);
    }
  }
  return at;
}

}  // namespace game
