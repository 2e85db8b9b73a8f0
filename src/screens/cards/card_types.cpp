#include "screens/cards/card_types.h"

#include "engine/scene/component_type.h"
#include "screens/cards/keyword_tips.h"
#include "screens/cards/pop_card_group.h"
#include "screens/cards/pop_skill.h"
#include "screens/cards/pop_skill_pack.h"
#include "screens/cards/rogue_card_box.h"

namespace game {

void addCardTypes(engine::ComponentTypes& types) {
  types.add<KeywordTips>("KeywordTips");
  types.add<PopCardGroup>("PopCardGroup");
  types.add<PopSkill>("PopSkill");
  types.add<PopSkillPack>("PopSkillPack");
  types.add<RogueCardBox>("RogueCardBox");
}

}  // namespace game
