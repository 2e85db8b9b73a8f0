// A tile for each weapon of the player, locked ones included. The selected one is lit, and a tap selects another.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"

namespace game {

class WeaponTiles final : public engine::Component {
 public:
  engine::Callbacks<int> chosen;  // fired with the weapon's id

  void show(int weaponID);

  void created() override;
};

}  // namespace game
