/*
 * Maps each event type to a string literal, so the returned view stays valid for the whole program
 * and no text is built. The switch has no default label, since one would silence the compiler's
 * warning about a missing case. The 46 macro cases and the two written out at the end make up the
 * 48 of eventTypeCount.
 */
#include "framework/event_type.h"

namespace game {

// A switch lets the compiler warn about a missing event type. Two texts differ from their enumerator's name.
std::string_view textOf(EventType type) {
// Makes the label and the text from the same token, so renaming an enumerator changes both. The
// semicolon comes from the place of use.
#define TEXT_IS_NAME(name) \
  case EventType::name:    \
    return #name
  switch (type) {
    TEXT_IS_NAME(GAME_START);
    TEXT_IS_NAME(STAGE_CHANGE);
    TEXT_IS_NAME(LOGIC_MAP_CHANGE);
    TEXT_IS_NAME(ENTER_BOSS_ROOM);
    TEXT_IS_NAME(VICTORY);
    TEXT_IS_NAME(PLAYER_RESURRECTION_SUCCESS);
    TEXT_IS_NAME(PLAYER_RESURRECTION_FAIL);
    TEXT_IS_NAME(GameLoadingOver);
    TEXT_IS_NAME(TimeScaleChange);
    TEXT_IS_NAME(BOSS_CAMERA_IN_END);
    TEXT_IS_NAME(BOSS_CAMERA_OUT_END);
    TEXT_IS_NAME(INTERACTIVE_START_SUCCESS);
    TEXT_IS_NAME(INTERACTIVE_EVENT_SUCCESS);
    TEXT_IS_NAME(RECYCLE_ALL_FALLINGS);
    TEXT_IS_NAME(ACTOR_EVENT);
    TEXT_IS_NAME(PLAY_AUDIO);
    TEXT_IS_NAME(GOLD_CHANGE);
    TEXT_IS_NAME(DIAMOND_CHANGE);
    TEXT_IS_NAME(EMBLEM_CHANGE);
    TEXT_IS_NAME(PHORN_CHANGE);
    TEXT_IS_NAME(SHORN_CHANGE);
    TEXT_IS_NAME(POWER_REFRESH);
    TEXT_IS_NAME(CARD_DRAW_CHANGE);
    TEXT_IS_NAME(HERO_UPGRADE);
    TEXT_IS_NAME(WEAPON_UPGRADE);
    TEXT_IS_NAME(WEAPON_CHANGE);
    TEXT_IS_NAME(DEFAULT_WEAPON_CHANGE);
    TEXT_IS_NAME(ACTIVE_TALENT);
    TEXT_IS_NAME(UNLOCKACTOR);
    TEXT_IS_NAME(MAXHP_CHANGE);
    TEXT_IS_NAME(REFRESH_ACTORDATA);
    TEXT_IS_NAME(REFRESH_HEROSDATA);
    TEXT_IS_NAME(BuffIcon);
    TEXT_IS_NAME(CORE_BUFF_ADD);
    TEXT_IS_NAME(AUTO_ROLL_TOGGLE);
    TEXT_IS_NAME(AUTO_BATTLE_TOGGLE);
    TEXT_IS_NAME(AUTO_SKILL_1_TOGGLE);
    TEXT_IS_NAME(AUTO_SKILL_2_TOGGLE);
    TEXT_IS_NAME(AUTO_SKILL_3_TOGGLE);
    TEXT_IS_NAME(HidePowerInfoBox);
    TEXT_IS_NAME(ShowUnlockActorVfx);
    TEXT_IS_NAME(GuideToClickAutoFight);
    TEXT_IS_NAME(ShowSkillSlots);
    TEXT_IS_NAME(HideSkillSlots);
    TEXT_IS_NAME(ShowGlobalBuffBtn);
    TEXT_IS_NAME(ShowGuideGlobalBuff);
    case EventType::MAX_STAGE_CHANGE:
      return "Max_STAGE_CHANGE";
    // The text ends with a space, which a comparison with this name has to include.
    case EventType::ShowGuideMoveStick:
      return "ShowGuideMoveStick ";
  }
#undef TEXT_IS_NAME
  // Reached only by a value that is no enumerator, such as a number cast to EventType. The result
  // is then an empty view.
  return {};
}

}  // namespace game
