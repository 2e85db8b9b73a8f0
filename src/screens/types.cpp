#include "screens/types.h"

#include "engine/scene/component_type.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/pop_card_group.h"
#include "screens/cards/pop_skill.h"
#include "screens/cards/pop_skill_pack.h"
#include "screens/cards/rogue_card_box.h"
#include "screens/controls/control_types.h"
#include "screens/ending/ending_types.h"
#include "screens/growth/price_list.h"
#include "screens/growth/weapon_skills.h"
#include "screens/hero/hero_types.h"
#include "screens/home/home_types.h"
#include "screens/loading/game_loading_panel.h"
#include "screens/loading/game_scene_load_panel.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/menus/main_top_panel.h"
#include "screens/menus/main_top_power.h"
#include "screens/offers/offers_types.h"
#include "screens/run/chapter_state_panel.h"
#include "screens/run/debug_panel.h"
#include "screens/run/main_middle_group.h"
#include "screens/run/scene_interaction_panel.h"
#include "screens/run/sight_tip_panel.h"
#include "screens/tree/tree_types.h"
#include "screens/tutorial/tutorial_types.h"
#include "screens/unlocks/unlocks_types.h"

namespace game {

void addScreenTypes(engine::ComponentTypes& types) {
  addControlTypes(types);
  addEndingTypes(types);
  addHeroTypes(types);
  addHomeTypes(types);
  addOfferTypes(types);
  addTreeTypes(types);
  addTutorialTypes(types);
  addUnlockTypes(types);
  types.add<GameLoadingPanel>("GameLoadingPanel");
  types.add<GameSceneLoadPanel>("GameSceneLoadPanel");
  types.add<GameUnlockButtonComp>("GameUnlockButtonComp");
  types.add<MainTopPanel>("MainTopPanel");
  types.add<MainTopPower>("MainTopPower");
  types.add<MainMiddleGroup>("MainMiddleGroup");
  types.add<ChapterStatePanel>("ChapterStatePanel");
  types.add<DebugPanel>("DebugPanel");
  types.add<SightTipPanel>("SightTipPanel");
  types.add<KeywordTips>("KeywordTips");
  types.add<PopCardGroup>("PopCardGroup");
  types.add<PopSkill>("PopSkill");
  types.add<PopSkillPack>("PopSkillPack");
  types.add<RogueCardBox>("RogueCardBox");
  types.add<PriceList>("PriceList");
  types.add<WeaponSkills>("WeaponSkills");
  types.add<SceneInteractionPanel>("SceneInteractionPanel");
}

}  // namespace game
