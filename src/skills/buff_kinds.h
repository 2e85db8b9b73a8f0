// Registers all buff types. app/ calls addBuffKinds() when it creates a game. To add a buff type, write a class in
// buffs/ and add a line to that function.
#pragma once

namespace game {

class BuffFactory;

void addBuffKinds(BuffFactory& factory);

}  // namespace game
