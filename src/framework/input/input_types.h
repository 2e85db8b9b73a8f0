// The types that the input code and the player actor share.
#pragma once

#include <cstddef>

namespace game {

// The input slots. Each holds at most one on-screen control.
enum class InputID {
  MoveStick0 = 0,
  SkilStick0 = 1,  // sticks that aim a skill
  SkilStick1 = 2,
  SkilStick2 = 3,
  SkilStick3 = 4,
  VorButton0 = 5,  // action buttons
  VorButton1 = 6,
  VorButton2 = 7,
  VorButton3 = 8,
  VorButton4 = 9,
  VorButton5 = 10,
};
inline constexpr std::size_t inputCount = 11;

enum class CommandID { None = 0, Roll = 101, SpecialAttack = 102, NormalAttack = 103, OnHurt = 201 };

// Whether a command rotates the actor to face its stick vector.
enum class UseCmdDataType { None = 0, UseStickData = 1 };

enum class ButtonStatus { None = 0, Press = 1, Held = 2, Release = 3 };

}  // namespace game
