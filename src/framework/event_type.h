// The events of the event bus. A trailing comment lists an event's arguments in order; most events have none. An
// event without a sender or without a listener is not an error. textOf() returns an event's name for logs.
#pragma once

#include <cstddef>
#include <string_view>

namespace game {

enum class EventType {
  // the run
  GAME_START,
  STAGE_CHANGE,
  MAX_STAGE_CHANGE,
  LOGIC_MAP_CHANGE,
  ENTER_BOSS_ROOM,
  VICTORY,
  PLAYER_RESURRECTION_SUCCESS,
  PLAYER_RESURRECTION_FAIL,
  GameLoadingOver,
  TimeScaleChange,
  BOSS_CAMERA_IN_END,
  BOSS_CAMERA_OUT_END,

  // objects in the room
  INTERACTIVE_START_SUCCESS,
  INTERACTIVE_EVENT_SUCCESS,
  RECYCLE_ALL_FALLINGS,  // x, y, z of the collector, the first argument of the skill effect
  ACTOR_EVENT,
  PLAY_AUDIO,

  // the profile; the first argument is the new total, and a change is negative when something was spent
  GOLD_CHANGE,            // gold, change
  DIAMOND_CHANGE,         // diamonds, change
  EMBLEM_CHANGE,          // evolution emblems, change
  PHORN_CHANGE,           // primal horns, change when some were gained
  SHORN_CHANGE,           // sword horns, change when some were gained
  POWER_REFRESH,          // stamina
  CARD_DRAW_CHANGE,       // card draws held
  HERO_UPGRADE,           // hero id, new level
  WEAPON_UPGRADE,         // weapon id, new level
  WEAPON_CHANGE,          // id of the run's weapon
  DEFAULT_WEAPON_CHANGE,  // id of the default weapon; no argument when the start screen posts it
  ACTIVE_TALENT,
  UNLOCKACTOR,
  MAXHP_CHANGE,
  REFRESH_ACTORDATA,
  REFRESH_HEROSDATA,

  // the HUD and the screens
  BuffIcon,       // actor uid, buff uid, icon path, stack count (0 removes the icon)
  CORE_BUFF_ADD,  // index among the actor's cores, icon path
  AUTO_ROLL_TOGGLE,
  AUTO_BATTLE_TOGGLE,
  AUTO_SKILL_1_TOGGLE,
  AUTO_SKILL_2_TOGGLE,
  AUTO_SKILL_3_TOGGLE,
  HidePowerInfoBox,
  ShowUnlockActorVfx,

  // the tutorial
  GuideToClickAutoFight,
  ShowSkillSlots,
  HideSkillSlots,
  ShowGuideMoveStick,
  ShowGlobalBuffBtn,
  ShowGuideGlobalBuff,
};
inline constexpr std::size_t eventTypeCount = static_cast<std::size_t>(EventType::ShowGuideGlobalBuff) + 1;
static_assert(eventTypeCount == 48);

std::string_view textOf(EventType type);

}  // namespace game
