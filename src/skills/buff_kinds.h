// All kinds of buffs. app/ enters them when it builds a game. A new one is a class in buffs/ and a line in the
// list.
#pragma once

namespace game {

class BuffFactory;

void addBuffKinds(BuffFactory& factory);

}  // namespace game
