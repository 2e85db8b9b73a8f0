// Lists all tables of the game and reads them from the bundle "design". Each table is a file with a list of rows,
// named after its row type: "Assets/DesignData/ResActor.asset". A localized variant adds the language suffix
// ("ResActor_en") and exists only for tables that contain text.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/assets/assets.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/effect_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/rows/guide_tables.h"
#include "framework/tables/rows/object_tables.h"
#include "framework/tables/rows/offer_tables.h"
#include "framework/tables/rows/sound_tables.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/tables/rows/weapon_tables.h"

namespace game {

template <class... T>
using TablesOf = std::tuple<std::unique_ptr<const T>...>;

// One pointer per table; null if the table's file is missing.
// clang-format off
using Tables = TablesOf<
    // entities, actions and AI
    ResActorSO, ResFlyingObjectSO, ResEmitterSO, ResSummonSO, ResInteractableSO,
    ResActionSO, ResAnimationConfigSO, ResCMDMapperSO, ResNormalAttackCMDComboConfigSO,
    ResAIGroupSO, ResAIActionSO, ResAIMoveSO,
    // effects and buffs
    ResSkillEffectSO, ResScreenEffectSO, ResUIScreenEffectSO, ResBossCameraSO,
    ResBuffSO, ResETransformInitSO, ResElementAmplificationSO,
    // chapters, levels and rooms
    ResChapterSO, ResChapterMonsterAdjSO, ResLevelMonsterAdjSO, ResRoomMonsterAdjSO,
    ResMonsterConfigSO, ResRoomConfigSO, ResThemeConfigSO,
    // weapons and progression
    ResWeaponSO, ResWeaponDescSO, ResWeaponLevelSO, ResWeaponUnlockSO,
    ResWeaponTalentSO, ResWeaponTalentModSO, ResWeaponTalentTotalModSO,
    ResLevelAttributeSO, ResLevelCostSO, ResGlobalBuffSO, ResPushGiftSO, ResGameUnlockSO,
    // cards, texts and sounds
    ResRogueCardSO, ResRogueDescSO, ResUITextSO, ResUIImageSO, ResDialogueSO, ResStorySO, ResGuideSO, ResAudioSO>;
// clang-format on

// Returns null if the table's file is missing.
template <class T>
const T* tableOf(const Tables& tables) {
  return std::get<std::unique_ptr<const T>>(tables).get();
}
template <class T>
std::span<const typename T::RowType> rowsOf(const Tables& tables) {
  const T* table = tableOf<T>(tables);
  return table ? table->rows() : std::span<const typename T::RowType>();
}

struct TableFiles {
  Tables tables;
  std::vector<std::string> missing;        // names of tables without a file
  std::vector<engine::Findings> findings;  // one for each file
};
TableFiles readTables(const engine::Assets& assets, std::string_view suffix = {}, bool keepsReferences = false);

}  // namespace game
