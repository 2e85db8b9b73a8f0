// Lists every panel that can be opened by name, with its id in the registry (SO/UISO/uiso.json). Templates and
// configured actions refer to a panel by its name.
#pragma once

#include <array>
#include <string_view>

#include "engine/data/fields_fwd.h"

namespace game {

// clang-format off
enum class PanelType {
  // The values run without gaps from 0 and serve as indexes into panelNames. They are not registry
  // ids: PopSkill has the value 2 but the id 3.
  MainTopGroup, MainMiddleGroup, PopSkill, PopSkillPack, MainBottomGroup, PlayerMove, PlayerAttack, Debug,
  SceneInteraction, BossState, ChapterState, Dialog, GameSceneLoad, Victory, Defeat, Equipment, ChooseLevel,
  GameLoading, StartChooseLevel, SureTipWindow, GameSetWindow, Resurrection, ResourceAD, EvolutionaryTree,
  BossCameraFog, BossCameraName, RewardBox, GetRewardAD, GameUnlockTip, SightTip, ItemBackpack, Talent,
  EvolutionaryTreeUnlock, UnlockCardTip, GuidePanel, RogueCardHandBook, GlobalBuff, PushGift, BreakGuidePanel,
  GuidePermanentPanel,
  None  // for fields that name no panel
};

struct PanelName {
  std::string_view name;
  int id;
};
// Rows are found by position alone, so two swapped rows would still compile but give both panels
// the wrong id. The ids themselves follow no order: ChooseLevel is at index 16 and has the id 2.
inline constexpr PanelName panelNames[] = {  // in the order of PanelType
    {"MainTopGroup", 0},       {"MainMiddleGroup", 1},    {"PopSkill", 3},          {"PopSkillPack", 5},
    {"MainBottomGroup", 6},    {"PlayerMove", 15},        {"PlayerAttack", 14},     {"Debug", 99},
    {"SceneInteraction", 10},  {"BossState", 13},         {"ChapterState", 17},     {"Dialog", 12},
    {"GameSceneLoad", 16},     {"Victory", 18},           {"Defeat", 19},           {"Equipment", 20},
    {"ChooseLevel", 2},        {"GameLoading", 4},        {"StartChooseLevel", 7},  {"SureTipWindow", 9},
    {"GameSetWindow", 23},     {"Resurrection", 24},      {"ResourceAD", 25},       {"EvolutionaryTree", 26},
    {"BossCameraFog", 27},     {"BossCameraName", 28},    {"RewardBox", 29},        {"GetRewardAD", 30},
    {"GameUnlockTip", 31},     {"SightTip", 32},          {"ItemBackpack", 33},     {"Talent", 35},
    {"EvolutionaryTreeUnlock", 34}, {"UnlockCardTip", 36}, {"GuidePanel", 37},      {"RogueCardHandBook", 38},
    {"GlobalBuff", 39},        {"PushGift", 40},          {"BreakGuidePanel", 41},  {"GuidePermanentPanel", 42},
    {"None", -1},
};
// clang-format on
inline constexpr std::size_t panelCount = static_cast<std::size_t>(PanelType::None);
// None must stay the last enumerator, because its value is the number of real panels; the 1 stands
// for its own row. This catches a missing or surplus row, but not rows in the wrong order.
static_assert(std::size(panelNames) == panelCount + 1);

// There is no range check, so the argument must be a real enumerator. None gives -1, the id in its
// row.
constexpr int idOf(PanelType panel) { return panelNames[static_cast<std::size_t>(panel)].id; }

}  // namespace game

template <>
struct engine::EnumNames<game::PanelType> {
  // The names are copied from panelNames at compile time, so a panel's name is written in one
  // table only. "None" is among them and can therefore be named in data too.
  static constexpr auto names = [] {
    std::array<std::string_view, std::size(game::panelNames)> all;
    for (std::size_t i = 0; i < all.size(); ++i) all[i] = game::panelNames[i].name;
    return all;
  }();
};
