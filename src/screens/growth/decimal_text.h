// Shows floats as the decimal numbers that they stand for. A sum or product of floats, such as 50 x 1.04, may lie
// just below its true value, and truncating it would then show one less.
#pragma once

#include <string>

namespace game {

double decimalOf(float value);  // rounded to seven digits, which a float holds

// Rounds to at most `decimals` decimals, ties away from zero, and leaves out trailing zeros: 5.25 is "5.3", 5 is
// "5".
std::string decimalText(double value, int decimals);

}  // namespace game
