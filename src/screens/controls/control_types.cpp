/*
 * Registers the components of the on-screen controls under string names, so that they can be found
 * by name.
 */
#include "screens/controls/control_types.h"

#include "engine/scene/component_type.h"
#include "screens/controls/base_cd_ui.h"
#include "screens/controls/player_attack.h"
#include "screens/controls/player_move.h"
#include "screens/controls/skill_button.h"
#include "screens/controls/skill_cd_update_input.h"
#include "screens/controls/skill_stick_render.h"
#include "screens/controls/vor_button.h"
#include "screens/controls/vor_move_stick.h"
#include "screens/controls/vor_skill_stick.h"

namespace game {

void addControlTypes(engine::ComponentTypes& types) {
  // Each string equals its class's name, but the two are independent: a renamed class can keep its
  // string, while a changed string loses whatever refers to the old one. A new control must be
  // added here by hand, even if it shares a header with another.
  types.add<PlayerMove>("PlayerMove");
  types.add<PlayerAttack>("PlayerAttack");
  types.add<SkillButton>("SkillButton");
  types.add<BaseCDUI>("BaseCDUI");
  types.add<SkillCDUpdateInput>("SkillCDUpdateInput");
  types.add<VorGameHandle>("VorGameHandle");
  types.add<VorButton>("VorButton");
  types.add<ButtonRender>("ButtonRender");
  types.add<VorMoveStick>("VorMoveStick");
  types.add<MoveStickRender>("MoveStickRender");
  types.add<VorSkillStick>("VorSkillStick");
  types.add<SkillStickRender>("SkillStickRender");
  types.add<StickListener>("StickListener");
}

}  // namespace game
