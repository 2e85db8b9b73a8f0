// The player's gameplay settings. Screens read and write them directly and save the profile after a change. The
// toggle events also change them, but don't save. Owned by the Player.
#pragma once

#include <vector>

#include "engine/core/callbacks.h"
#include "framework/event_type.h"

namespace game {

struct PlayerSave;

class PlayerConfig {
 public:
  PlayerConfig();

  bool AutoBattleEnabled = true;
  bool AutoRollEnabled = false;
  bool AutoSkill1Enabled = false;  // casts the skills of all three slots; the next two are only saved
  bool AutoSkill2Enabled = false;
  bool AutoSkill3Enabled = false;
  bool AutoChooseRogueCard = true;

  void read(const PlayerSave& from);
  void write(PlayerSave& to) const;

 private:
  void toggleOn(EventType type, bool& flag);
  std::vector<engine::Registration> toggles_;
};

}  // namespace game
