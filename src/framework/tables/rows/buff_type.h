// The types of buffs. A row of ResBuff selects the class that implements it by one of them: see buff_kinds.cpp.
#pragma once

#include "framework/tables/named_enum.h"

// clang-format off
#define GAME_BUFF_TYPES(X)                                                                                   \
  X(None, 0) X(Counter, 1) X(BuffIntervalTrigger, 2) X(BuffStackTrigger, 3) X(BuffEndTrigger, 4)             \
  X(SubjectEndTrigger, 5)                                                                                    \
  X(AttributeChange, 11) X(ActionChange, 12) X(Paralyse, 30) X(EventPipeline, 81)                            \
  X(FireCore, 100) X(FireChange, 101) X(ThunderCore, 102) X(ThunderChange, 103) X(WaterCore, 104)            \
  X(WaterChange, 105) X(EarthCore, 106) X(EarthChange, 107) X(PoisonCore, 108) X(PoisonChange, 109)          \
  X(SwordBlast, 110) X(SwordBlastChange, 111) X(ShieldNut, 112) X(ShieldNutChange, 113)                      \
  X(SwordBlastDash, 114) X(SwordBlastDashChange, 115) X(ShieldNutAttack, 116) X(ShieldNutAttackChange, 117)  \
  X(PoisonFog, 121) X(PoisonHurt, 122) X(EarthQuakeDebuff, 123) X(Wound, 124)                                \
  X(Electrification, 140) X(ElectrificationChange, 141) X(Burn, 142) X(BurnChange, 143) X(Heavy, 144)        \
  X(HeavyChange, 145) X(Parasitic, 146) X(ParasiticChange, 147) X(Toxic, 148) X(ToxicChange, 149)            \
  X(Deflagration, 150) X(Superconduction, 151) X(Stone, 152) X(Growth, 153) X(PoisonSpirit, 154)             \
  X(Thorn, 155) X(PSReduce, 156)                                                                             \
  X(FStarCore, 160) X(FStarChange, 161) X(TFieldCore, 162) X(TFieldChange, 163) X(ESpikeCore, 164)           \
  X(ESpikeChange, 165) X(FlowerCore, 166) X(FlowerChange, 167) X(HauntCore, 168) X(HauntChange, 169)         \
  X(PZoneCore, 170) X(PZoneChange, 171) X(FrenzyCore, 172) X(FrenzyChange, 173) X(ThunderAttraction, 174)    \
  X(Lifesteal, 180) X(RecycleBuff, 181) X(Liferegen, 182)                                                    \
  X(CommonMiscChange, 198) X(WeaponMiscChange, 199)
// clang-format on
NAMED_ENUM(ResBuffType, GAME_BUFF_TYPES);
