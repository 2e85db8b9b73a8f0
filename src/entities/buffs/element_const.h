// The rows, effects and sounds that the elemental skills, statuses and reactions refer to by a fixed id or name.
#pragma once

namespace game::ElementConst {

// --- rows of ResSkillEffect ---
inline constexpr int LightningChainID = 710101;
// These numbers are keys of table rows, so a value has to change together with the id of its row.
inline constexpr int ThunderBoltID = 710102;
inline constexpr int PoisonFogID = 710203;
inline constexpr int EarthquakeID = 710301;
inline constexpr int EarthquakeDebuffID = 710302;
inline constexpr int MeteorID = 710401;
inline constexpr int MeteorBuffID = 710402;
inline constexpr int BurnBuffID = 711111;
inline constexpr int ElectrificationBuffID = 711112;
inline constexpr int HeavyBuffID = 711113;
inline constexpr int ParasiticBuffID = 711114;
inline constexpr int ToxicBuffID = 711115;
inline constexpr int DeflagrationBuffID = 711116;
inline constexpr int SuperconductionBuffID = 711117;
inline constexpr int StoneBuffID = 711118;
// This id lies just below the run of 711111 to 711118 above, so a range check on that run would
// miss it.
inline constexpr int PoisonSpiritBuffID = 711110;
// Don't compute a damage id from its buff id. Adding 10 works for burn, 711111 to 711121, and for
// stone, 711118 to 711128, but toxic goes from 711115 to 711122.
inline constexpr int BurnDamageID = 711121;
inline constexpr int ToxicDamageID = 711122;
inline constexpr int DeflagrationDamageID = 711126;
inline constexpr int SuperconductionDamageID = 711127;
inline constexpr int StoneDamageID = 711128;
inline constexpr int GrowthDamageID = 711129;
inline constexpr int GrowthThornBuffID = 711131;
inline constexpr int GrowthSummonID = 711132;
inline constexpr int PoisonSpiritBullet = 711152;
// The ids from here on don't follow the order of CoreBuffType. There ThunderField is 11 and
// FallingStars 12, while here the falling star has 711231 and the thunder field 711232, so an
// offset from the enum would pick the wrong row.
inline constexpr int FallingStarDamageID = 711231;
inline constexpr int ThunderFieldDamageID = 711232;
inline constexpr int EarthSpikeDamageID = 711233;
inline constexpr int HauntArrowBulletID = 711234;
inline constexpr int PoisonZoneDamageID = 711235;
// The summon has the higher id of the pair, 711237, and the petal bullet 711236.
inline constexpr int FlowerSummonID = 711237;
inline constexpr int FlowerPetalBulletID = 711236;
inline constexpr int ThunderAttractionDebuffID = 720102;
inline constexpr int EarthHitBack = 720301;
inline constexpr int SpikeHitBack = 720302;
inline constexpr int PoisonBottleDamage = 711240;
// weapon_const.h uses 10008 to 10011 and 10015 of the same table, so check both files before
// giving out a number in this range.
inline constexpr int NutStiff = 10013;
// EarthSpikeScreenShake below is 20008 as well, but in another table. Both are plain ints, so the
// compiler won't notice if one is passed where the other belongs.
inline constexpr int BottleShake = 20008;
inline constexpr int LightningChainShake = 20009;

// --- rows of ResScreenEffect ---
inline constexpr int MeteorScreenShake = 20004;
// The screen shakes run from 20004 to 20008 here, and weapon_const.h uses 20010 of the same table.
inline constexpr int FallingStarScreenShake = 20005;
inline constexpr int TFieldScreenShake = 20006;
inline constexpr int QuakeScreenShake = 20007;
inline constexpr int EarthSpikeScreenShake = 20008;

}  // namespace game::ElementConst

namespace game::ElementVFXConst {

// --- effects ---
inline constexpr char LightningVFX[] = "FxLightingAttackHit";
// The names are char arrays, so == between two of them compares addresses and not text. Compare
// them as std::string_view.
inline constexpr char ThunderBoltVFX[] = "Fx_character_lighting_strike_1001";
// The same text as LightningVFX, held in a separate constant: a change to one leaves the other as
// it was.
inline constexpr char ThunderBoltHit[] = "FxLightingAttackHit";
inline constexpr char LightningChainVFX[] = "Fx_character_lighting_linefx_2001";
inline constexpr char MeteorAimVFX[] = "Fx_character_skill_firecircle_1001";
// The four meteor names that start here begin with "FX_", while the aim circle and most others
// begin with "Fx_". As strings these differ, so keep the case when copying a name.
inline constexpr char MeteorFallSmallVFX[] = "FX_character_skill_firestone_1001";
inline constexpr char MeteorFallBigVFX[] = "FX_character_skill_firestone_1002";
inline constexpr char MeteorHitSmallVFX[] = "FX_character_skill_fireboom_1001";
inline constexpr char MeteorHitBigVFX[] = "FX_character_skill_fireboom_1002";
inline constexpr char EarthquakeVFX[] = "Fx_character_skill_soil_1001";
inline constexpr char AftershockVFX[] = "Fx_character_skill_soil_1002";
inline constexpr char Poison1VFX[] = "Fx_character_skill_venombottle_1001";
inline constexpr char Poison2VFX[] = "Fx_character_skill_venombottle_1002";
inline constexpr char Poison3VFX[] = "Fx_character_skill_venombottle_1003";
inline constexpr char PoisonLandVFX[] = "Fx_bottle_splash";
inline constexpr char DeflagrationVFX[] = "Fx_Element_Reaction_fire_trigger";
inline constexpr char FStarCircleVFX[] = "Fx_character_skill_fallingstar_circle";
inline constexpr char FStarHitVFX[] = "Fx_character_skill_fallingstar_stone";
inline constexpr char PZoneVFX[] = "Fx_character_skill_poison_zone";
inline constexpr char ESpikeCircleVFX[] = "Fx_character_skill_soil_spike_circle";
inline constexpr char ESpikeHitVFX[] = "Fx_character_skill_soil_spike";
// The spelling is part of the name that is looked up, so it can't be changed here alone.
inline constexpr char TFieldCircleVFX[] = "Fx_character_skill_thunder_filed_zone";
inline constexpr char TFieldHitVFX[] = "Fx_character_skill_thunder_filed";
inline constexpr char TFieldAttractCircleVFX[] = "Fx_character_skill_thunder_filed_zone_2";
inline constexpr char FrenzyVFX[] = "Fx_character_skill_frency";
// The three stone names share a stem and differ in the ending: "_trigger" for the start, none for
// the effect itself and "_end" for the end.
inline constexpr char StoneStartVFX[] = "Fx_Element_Reaction_soil_trigger";
inline constexpr char StoneVFX[] = "Fx_Element_Reaction_soil";
inline constexpr char StoneEndVFX[] = "Fx_Element_Reaction_soil_end";
inline constexpr char GiantVFX[] = "Fx_character_skill_soil_giant_release";

// --- sounds ---
inline constexpr char ThunderBoltSFX[] = "thunder_hit";
// Sound names can't be derived from effect names: the chain is "lighteningchain" here but
// "lighting_linefx" in its effect.
inline constexpr char LightningChainSFX[] = "lighteningchain_hit";
inline constexpr char MeteorFallSFX[] = "fire_meteorolite_drop";
inline constexpr char MeteorExplosionSFX[] = "fire_meteorolite_boom";
inline constexpr char EarthquakeSFX[] = "soil_earthquake";
inline constexpr char AftershockSFX[] = "soil_earthquake_double";
inline constexpr char PoisonReleaseSFX[] = "poison_bottle_drop";
inline constexpr char PoisonLandSFX[] = "poison_bottle_strike";
inline constexpr char DeflagrationSFX[] = "element_reaction_fire";
inline constexpr char SuperconductionSFX[] = "element_reaction_thunder";
inline constexpr char StoneSFX[] = "element_reaction_soil";
inline constexpr char GrowthHitSFX[] = "element_reaction_wood";
inline constexpr char PoisonZoneSFX[] = "poison_zone";
inline constexpr char HauntArrowSFX[] = "wood_haunter_release";
inline constexpr char FlowerSFX[] = "wood_flower_release";
inline constexpr char ThunderFieldSFX[] = "thunder_zone_release";
inline constexpr char FalllingStarsSFX[] = "fire_Fstar_drop";
inline constexpr char EarthSpikeSFX[] = "soil_spike_release";
inline constexpr char GiantSFX[] = "soil_giant_release";
inline constexpr char FrenzySFX[] = "normal_frency_release";
inline constexpr char DuplicateSFX[] = "repeat_release";

// --- icons ---
inline constexpr char FrenzyIcon[] = "buff_icon_0002";

}  // namespace game::ElementVFXConst
