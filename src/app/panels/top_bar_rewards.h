// Connects the rewards that fly over a fight with the top bar at which they arrive.
#pragma once

namespace game {

class MoneyIcon;
class UIManager;

void connectTopBar(MoneyIcon& money, UIManager& ui);

}  // namespace game
