#include "screens/types.h"

#include "engine/scene/component_type.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/pop_card_group.h"
#include "screens/cards/pop_skill.h"
#include "screens/cards/pop_skill_pack.h"
#include "screens/cards/rogue_card_box.h"
#include "screens/controls/control_types.h"
#include "screens/loading/game_loading_panel.h"
#include "screens/loading/game_scene_load_panel.h"
#include "screens/run/scene_interaction_panel.h"

namespace game {

void addScreenTypes(engine::ComponentTypes& types) {
  addControlTypes(types);
  types.add<GameLoadingPanel>("GameLoadingPanel");
  types.add<GameSceneLoadPanel>("GameSceneLoadPanel");
  types.add<KeywordTips>("KeywordTips");
  types.add<PopCardGroup>("PopCardGroup");
  types.add<PopSkill>("PopSkill");
  types.add<PopSkillPack>("PopSkillPack");
  types.add<RogueCardBox>("RogueCardBox");
  types.add<SceneInteractionPanel>("SceneInteractionPanel");
}

}  // namespace game
