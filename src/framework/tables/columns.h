// Field rules that the columns of many tables share. The content check resolves every reference, either in the
// table that the rule names or among the assets of that kind. A sprite rule also gives the folder that contains
// the sprite.
#pragma once

#include "engine/data/field_type.h"

namespace game::column {

inline constexpr engine::FieldRule key{.required = true};

inline constexpr engine::FieldRule actor{.refersTo = "ResActor"};
inline constexpr engine::FieldRule action{.refersTo = "ResAction"};
inline constexpr engine::FieldRule animation{.refersTo = "ResAnimationConfig"};
inline constexpr engine::FieldRule buff{.refersTo = "ResBuff"};
inline constexpr engine::FieldRule initialBuffs{.min = 1, .refersTo = "ResBuff"};  // a 0 would end the list
inline constexpr engine::FieldRule skillEffect{.refersTo = "ResSkillEffect"};
inline constexpr engine::FieldRule screenEffect{.refersTo = "ResScreenEffect"};
inline constexpr engine::FieldRule weapon{.refersTo = "ResWeapon"};
inline constexpr engine::FieldRule sound{.refersTo = "ResAudio"};  // by name

inline constexpr engine::FieldRule objectTemplate{.refersTo = "template"};
inline constexpr engine::FieldRule bundle{.refersTo = "bundle"};
inline constexpr engine::FieldRule effect{.refersTo = "effect"};

inline constexpr engine::FieldRule sprite{.refersTo = "sprite:"};
inline constexpr engine::FieldRule skillIcon{.refersTo = "sprite:Slot/Skill/Icon/"};
inline constexpr engine::FieldRule branchSprite{.refersTo = "sprite:Slot/Branch/"};

// The four drop multipliers and rewards: gold, evolution emblems, primal horns, sword horns.
inline constexpr engine::FieldRule fourAmounts{.min = 0, .count = 4};
// The price of a weapon or a talent: evolution emblems, primal horns, sword horns.
inline constexpr engine::FieldRule price{.min = 0, .count = 3};

}  // namespace game::column
