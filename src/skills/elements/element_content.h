// The content that the statuses and reactions use by a fixed id or name. The content check looks it all up.
#pragma once

#include "entities/buffs/element_const.h"

namespace game::ElementContent {

// Anything started here by a fixed id belongs in this list, whether it gives a buff, deals damage,
// summons or fires a bullet. An id left out escapes the content check.
inline constexpr int skillEffects[] = {
    ElementConst::BurnBuffID,
    ElementConst::ElectrificationBuffID,
    ElementConst::HeavyBuffID,
    ElementConst::ParasiticBuffID,
    ElementConst::ToxicBuffID,
    ElementConst::BurnDamageID,
    ElementConst::ToxicDamageID,
    ElementConst::DeflagrationBuffID,
    ElementConst::DeflagrationDamageID,
    ElementConst::SuperconductionBuffID,
    ElementConst::SuperconductionDamageID,
    ElementConst::StoneBuffID,
    ElementConst::StoneDamageID,
    ElementConst::GrowthSummonID,
    ElementConst::GrowthThornBuffID,
    ElementConst::GrowthDamageID,
    ElementConst::PoisonSpiritBuffID,
    ElementConst::PoisonSpiritBullet,
};

// Visual effects by name, such as the one that DeflagrationBuff plays at each blast.
inline constexpr const char* effects[] = {ElementVFXConst::DeflagrationVFX, ElementVFXConst::StoneStartVFX,
                                          ElementVFXConst::StoneVFX, ElementVFXConst::StoneEndVFX};

// Sounds by name. They are kept apart from the visual effects because AudioManager plays them.
inline constexpr const char* sounds[] = {ElementVFXConst::DeflagrationSFX, ElementVFXConst::SuperconductionSFX,
                                         ElementVFXConst::StoneSFX, ElementVFXConst::GrowthHitSFX};

}  // namespace game::ElementContent
