// The rows, effects, sounds and icons that the cores of the two weapons refer to by a fixed id or name.
#pragma once

namespace game::WeaponConst {

// --- rows of ResSkillEffect; each blast launches the row of ResFlyingObject with the same id ---
inline constexpr int SwordBlastBasic = 1000101;
inline constexpr int SwordBlastAdvanced = 1000102;
inline constexpr int EnemySwordBlast = 1000109;
inline constexpr int SwordDashDamage = 10008;
inline constexpr int NutAttackDamage1 = 10009;
inline constexpr int NutAttackDamage2 = 10010;
inline constexpr int NutAttackDamage3 = 10011;
inline constexpr int NutShieldHit = 710501;
inline constexpr int NutShardBoom = 710502;
inline constexpr int NutHitShake = 10015;

// --- rows of ResScreenEffect ---
inline constexpr int NutShieldScreenShake = 20010;

// --- buff icons ---
inline constexpr char DashCritIcon[] = "buff_icon_0001";
inline constexpr char NutStockIcon[] = "buff_icon_3003";
inline constexpr int NutUID = 71001;  // two cores share the icon of the stock, so it has a buff uid of its own

// Only this flying object gets the run's AdditionalBlastLifeTime.
constexpr bool IsSwordBlast(int entityID) { return entityID == SwordBlastBasic; }

}  // namespace game::WeaponConst

namespace game::WeaponVFXConst {

// --- effects ---
inline constexpr char ShieldNutHitVFX[] = "Fx_character_roll_floor_1001";
inline constexpr char NutShardVFX[] = "Fx_character_skill_nut_1001";  // its lifetime is the time of one jump
inline constexpr char NutShardHit[] = "Fx_character_skill_nutfloor_1001";

// --- sounds ---
inline constexpr char ShieldNutShardBoomSFX[] = "shield_nut_explode";

}  // namespace game::WeaponVFXConst
