#include "profile/player_config.h"

#include "framework/event_system.h"
#include "profile/player_save.h"

namespace game {

PlayerConfig::PlayerConfig() {
  toggles_.push_back(EventSystem::Instance().AddListener(EventType::AUTO_BATTLE_TOGGLE,
                                                         [this](EventArguments) { AutoBattleEnabled = true; }));
  toggleOn(EventType::AUTO_ROLL_TOGGLE, AutoRollEnabled);
  toggleOn(EventType::AUTO_SKILL_1_TOGGLE, AutoSkill1Enabled);
  toggleOn(EventType::AUTO_SKILL_2_TOGGLE, AutoSkill2Enabled);
  toggleOn(EventType::AUTO_SKILL_3_TOGGLE, AutoSkill3Enabled);
}

void PlayerConfig::toggleOn(EventType type, bool& flag) {
  toggles_.push_back(EventSystem::Instance().AddListener(
      type, [&flag](EventArguments arguments) { flag = arguments.empty() ? !flag : arguments[0].number() > 0; }));
}

void PlayerConfig::read(const PlayerSave& from) {
  AutoBattleEnabled = true;
  AutoRollEnabled = from.AutoRoll > 0;
  AutoSkill1Enabled = from.AutoSkill1 > 0;
  AutoSkill2Enabled = from.AutoSkill2 > 0;
  AutoSkill3Enabled = from.AutoSkill3 > 0;
  AutoChooseRogueCard = from.AutoChooseRogueCard;
}

void PlayerConfig::write(PlayerSave& to) const {
  to.AutoBattle = 1;
  to.AutoRoll = AutoRollEnabled;
  to.AutoSkill1 = AutoSkill1Enabled;
  to.AutoSkill2 = AutoSkill2Enabled;
  to.AutoSkill3 = AutoSkill3Enabled;
  to.AutoChooseRogueCard = AutoChooseRogueCard;
}

}  // namespace game
