// Finds a part of a panel like Object::child, but a number in the path counts the children, from 0:
// "List/2/Button".
#pragma once

#include <string_view>

namespace engine {
class Object;
}

namespace game {

engine::Object* findPart(engine::Object& panel, std::string_view path);  // null if there is none

}  // namespace game
