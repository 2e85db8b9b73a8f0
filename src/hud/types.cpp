#include "hud/types.h"

#include "engine/scene/component_type.h"
#include "hud/bar_character.h"
#include "hud/boss/boss_camera_name_panel.h"
#include "hud/boss/boss_state_panel.h"
#include "hud/hp_buff_slot.h"
#include "hud/numerals.h"
#include "hud/pop_hurt_text.h"
#include "hud/rewards/flying_reward.h"
#include "hud/scene_ui_follow.h"

namespace game {

void addHudTypes(engine::ComponentTypes& types) {
  types.add<BarCharacter>("BarCharacter");
  types.add<BossCameraNamePanel>("BossCameraNamePanel");
  types.add<BossStatePanel>("BossStatePanel");
  types.add<FlyingReward>("FlyingReward");
  types.add<HPBuffSlot>("HPBuffSlot");
  types.add<SceneUIFollow>("SceneUIFollow");
  types.add<Numerals>("Numerals");
  types.add<PopHurtText>("PopHurtText");
}

}  // namespace game
