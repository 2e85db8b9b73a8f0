#pragma once

#include "framework/game_manager.h"
#include "profile/player.h"

namespace game {

inline Player& ownProfile() { return *GameManager::Instance().Player; }

}  // namespace game
