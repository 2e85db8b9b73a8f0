#include "hud/types.h"

#include "engine/scene/component_type.h"
#include "hud/bar_character.h"
#include "hud/hp_buff_slot.h"
#include "hud/numerals.h"
#include "hud/pop_hurt_text.h"
#include "hud/scene_ui_follow.h"

namespace game {

void addHudTypes(engine::ComponentTypes& types) {
  types.add<BarCharacter>("BarCharacter");
  types.add<HPBuffSlot>("HPBuffSlot");
  types.add<SceneUIFollow>("SceneUIFollow");
  types.add<Numerals>("Numerals");
  types.add<PopHurtText>("PopHurtText");
}

}  // namespace game
