// The content that the eleven skills use by a fixed id or name. The content check looks it all up.
#pragma once

#include "entities/buffs/element_const.h"

namespace game::CoreContent {

// Gathers the fixed ids and names in one array per kind, so that a check can walk each list
// without knowing the skills. The arrays take their sizes from their entries, so a new entry needs
// no count. StrikeContent and RoamingContent divide the skill effects, visual effects and sounds
// between two groups of skills, and the same entries stand here in one list, so a change to one of
// them has to be made in both places.
inline constexpr int skillEffects[] = {
    ElementConst::MeteorID,
    ElementConst::MeteorBuffID,
    ElementConst::FallingStarDamageID,
    ElementConst::ThunderFieldDamageID,
    ElementConst::ThunderAttractionDebuffID,
    ElementConst::EarthSpikeDamageID,
    ElementConst::SpikeHitBack,
    ElementConst::LightningChainID,
    ElementConst::LightningChainShake,
    ElementConst::ThunderBoltID,
    ElementConst::EarthquakeID,
    ElementConst::EarthquakeDebuffID,
    ElementConst::EarthHitBack,
    ElementConst::FlowerSummonID,
    ElementConst::HauntArrowBulletID,
    ElementConst::BottleShake,
    ElementConst::PoisonBottleDamage,
    ElementConst::PoisonZoneDamageID,
    ElementConst::PoisonFogID,
};

// The entries up to ESpikeHitVFX are also in StrikeContent, and those from LightningVFX on in
// RoamingContent.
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
    ElementVFXConst::LightningVFX,
    ElementVFXConst::LightningChainVFX,
    ElementVFXConst::ThunderBoltVFX,
    ElementVFXConst::ThunderBoltHit,
    ElementVFXConst::GiantVFX,
    ElementVFXConst::EarthquakeVFX,
    ElementVFXConst::AftershockVFX,
    ElementVFXConst::Poison1VFX,
    ElementVFXConst::Poison2VFX,
    ElementVFXConst::Poison3VFX,
    ElementVFXConst::PoisonLandVFX,
    ElementVFXConst::PZoneVFX,
};

// DuplicateSFX belongs to no single skill: SkillCore::TryToDuplicate() plays it when a cast gains
// repeats.
inline constexpr const char* sounds[] = {
    ElementVFXConst::FrenzySFX,        ElementVFXConst::MeteorFallSFX,     ElementVFXConst::MeteorExplosionSFX,
    ElementVFXConst::FalllingStarsSFX, ElementVFXConst::ThunderFieldSFX,   ElementVFXConst::EarthSpikeSFX,
    ElementVFXConst::DuplicateSFX,     ElementVFXConst::LightningChainSFX, ElementVFXConst::ThunderBoltSFX,
    ElementVFXConst::GiantSFX,         ElementVFXConst::EarthquakeSFX,     ElementVFXConst::AftershockSFX,
    ElementVFXConst::FlowerSFX,        ElementVFXConst::HauntArrowSFX,     ElementVFXConst::PoisonReleaseSFX,
    ElementVFXConst::PoisonLandSFX,    ElementVFXConst::PoisonZoneSFX,
};

// StrikeContent and RoamingContent have no such list. LightningChainShake and BottleShake are not
// here but among the skillEffects.
inline constexpr int screenEffects[] = {ElementConst::MeteorScreenShake, ElementConst::FallingStarScreenShake,
                                        ElementConst::TFieldScreenShake, ElementConst::QuakeScreenShake,
                                        ElementConst::EarthSpikeScreenShake};
inline constexpr const char* buffIcons[] = {ElementVFXConst::FrenzyIcon};

}  // namespace game::CoreContent
