// The content that the cores of the two weapons use by a fixed id or name. The content check looks it all up.
#pragma once

#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"

namespace game::WeaponContent {

inline constexpr int skillEffects[] = {
    WeaponConst::SwordBlastBasic,  WeaponConst::SwordBlastAdvanced, WeaponConst::EnemySwordBlast,
    WeaponConst::SwordDashDamage,  WeaponConst::NutAttackDamage1,   WeaponConst::NutAttackDamage2,
    WeaponConst::NutAttackDamage3, WeaponConst::NutShieldHit,       WeaponConst::NutShardBoom,
    WeaponConst::NutHitShake,      ElementConst::NutStiff,
};

inline constexpr const char* effects[] = {WeaponVFXConst::ShieldNutHitVFX, WeaponVFXConst::NutShardVFX,
                                          WeaponVFXConst::NutShardHit};
inline constexpr const char* sounds[] = {WeaponVFXConst::ShieldNutShardBoomSFX};
inline constexpr int screenEffects[] = {WeaponConst::NutShieldScreenShake};
inline constexpr const char* buffIcons[] = {WeaponConst::DashCritIcon, WeaponConst::NutStockIcon};

}  // namespace game::WeaponContent
