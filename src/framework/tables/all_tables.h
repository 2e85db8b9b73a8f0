// The list of all tables. A file that reads rows includes only the header of those rows, and not this one.
#pragma once

#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/effect_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/rows/guide_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/rows/offer_tables.h"
#include "framework/tables/rows/sound_tables.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/tables/rows/weapon_tables.h"

namespace game {

template <class... T>
struct TableList {};

// clang-format off
using AllTables = TableList<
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

}  // namespace game
