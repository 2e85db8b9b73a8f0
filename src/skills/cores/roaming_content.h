// The content that the chains, the giant, the flowers, the arrows, the bottles and the poison zones use by a fixed
// id or name. The content check looks it all up.
#pragma once

#include "entities/buffs/element_const.h"

namespace game::RoamingContent {

inline constexpr int skillEffects[] = {
    ElementConst::LightningChainID,   ElementConst::LightningChainShake, ElementConst::ThunderBoltID,
    ElementConst::EarthquakeID,       ElementConst::EarthquakeDebuffID,  ElementConst::EarthHitBack,
    ElementConst::FlowerSummonID,     ElementConst::HauntArrowBulletID,  ElementConst::BottleShake,
    ElementConst::PoisonBottleDamage, ElementConst::PoisonZoneDamageID,  ElementConst::PoisonFogID,
};

inline constexpr const char* effects[] = {
    ElementVFXConst::LightningVFX,   ElementVFXConst::LightningChainVFX, ElementVFXConst::ThunderBoltVFX,
    ElementVFXConst::ThunderBoltHit, ElementVFXConst::GiantVFX,          ElementVFXConst::EarthquakeVFX,
    ElementVFXConst::AftershockVFX,  ElementVFXConst::Poison1VFX,        ElementVFXConst::Poison2VFX,
    ElementVFXConst::Poison3VFX,     ElementVFXConst::PoisonLandVFX,     ElementVFXConst::PZoneVFX,
};

inline constexpr const char* sounds[] = {
    ElementVFXConst::LightningChainSFX, ElementVFXConst::ThunderBoltSFX,   ElementVFXConst::GiantSFX,
    ElementVFXConst::EarthquakeSFX,     ElementVFXConst::AftershockSFX,    ElementVFXConst::FlowerSFX,
    ElementVFXConst::HauntArrowSFX,     ElementVFXConst::PoisonReleaseSFX, ElementVFXConst::PoisonLandSFX,
    ElementVFXConst::PoisonZoneSFX,
};

}  // namespace game::RoamingContent
