// What columns of many tables name, as rules for their field lists. The content check looks every name up: in the
// table that a rule gives, or among the assets of that kind. A picture's rule also says in which folder of the
// pictures the name stands.
#pragma once

#include "engine/data/field_type.h"

namespace game::column {

inline constexpr engine::FieldRule key{.required = true};

inline constexpr engine::FieldRule actor{.refersTo = "ResActor"};
inline constexpr engine::FieldRule action{.refersTo = "ResAction"};
inline constexpr engine::FieldRule animation{.refersTo = "ResAnimationConfig"};
inline constexpr engine::FieldRule buff{.refersTo = "ResBuff"};
inline constexpr engine::FieldRule firstBuffs{.min = 1, .refersTo = "ResBuff"};  // a 0 would end the list
inline constexpr engine::FieldRule skillEffect{.refersTo = "ResSkillEffect"};
inline constexpr engine::FieldRule screenEffect{.refersTo = "ResScreenEffect"};
inline constexpr engine::FieldRule weapon{.refersTo = "ResWeapon"};
inline constexpr engine::FieldRule sound{.refersTo = "ResAudio"};  // by name

inline constexpr engine::FieldRule objectTemplate{.refersTo = "template"};
inline constexpr engine::FieldRule bundle{.refersTo = "bundle"};
inline constexpr engine::FieldRule effect{.refersTo = "effect"};

inline constexpr engine::FieldRule picture{.refersTo = "picture:"};
inline constexpr engine::FieldRule skillIcon{.refersTo = "picture:Slot/Skill/Icon/"};
inline constexpr engine::FieldRule branchPicture{.refersTo = "picture:Slot/Branch/"};

// The four drop multipliers and rewards: gold, evolution emblems, primal horns, sword horns.
inline constexpr engine::FieldRule fourAmounts{.min = 0, .count = 4};
// The price of a weapon or a talent: evolution emblems, primal horns, sword horns.
inline constexpr engine::FieldRule price{.min = 0, .count = 3};

}  // namespace game::column
