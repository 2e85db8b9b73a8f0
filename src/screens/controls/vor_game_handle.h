// What all on-screen sticks and buttons share. Each is a holder, which owns an input slot, a state and a look, and
// a render on the same object, which draws the control and handles its touches.
#pragma once

#include <string_view>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

enum class VorGameHandleState { Sleep = 0, Active = 1, Ban = 2 };

// A banned control is dimmed.
constexpr float alphaOf(VorGameHandleState state) { return state == VorGameHandleState::Ban ? 0.4f : 1; }

// Marks an object that holds controls.
class VorGameHandle final : public engine::Component {};

}  // namespace game

template <>
struct engine::EnumNames<game::VorGameHandleState> {
  static constexpr std::string_view names[] = {"Sleep", "Active", "Ban"};
};
