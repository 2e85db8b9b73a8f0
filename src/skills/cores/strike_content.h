// The content that the frenzy, the meteors, the stars, the thunder field and the spikes use by a fixed id or name.
// The content check looks it all up.
#pragma once

#include "entities/buffs/element_const.h"

namespace game::StrikeContent {

inline constexpr int skillEffects[] = {
    ElementConst::MeteorID,
    ElementConst::MeteorBuffID,
    ElementConst::FallingStarDamageID,
    ElementConst::ThunderFieldDamageID,
    ElementConst::ThunderAttractionDebuffID,
    ElementConst::EarthSpikeDamageID,
    ElementConst::SpikeHitBack,
};

inline constexpr const char* effects[] = {
    ElementVFXConst::FrenzyVFX,
    ElementVFXConst::MeteorAimVFX,
    ElementVFXConst::MeteorFallSmallVFX,
    ElementVFXConst::MeteorFallBigVFX,
    ElementVFXConst::MeteorHitSmallVFX,
    ElementVFXConst::MeteorHitBigVFX,
    ElementVFXConst::FStarCircleVFX,
    ElementVFXConst::FStarHitVFX,
    ElementVFXConst::TFieldCircleVFX,
    ElementVFXConst::TFieldHitVFX,
    ElementVFXConst::TFieldAttractCircleVFX,
    ElementVFXConst::ESpikeCircleVFX,
    ElementVFXConst::ESpikeHitVFX,
};

inline constexpr const char* sounds[] = {
    ElementVFXConst::FrenzySFX,        ElementVFXConst::MeteorFallSFX,   ElementVFXConst::MeteorExplosionSFX,
    ElementVFXConst::FalllingStarsSFX, ElementVFXConst::ThunderFieldSFX, ElementVFXConst::EarthSpikeSFX,
    ElementVFXConst::DuplicateSFX,
};

}  // namespace game::StrikeContent
