#include "screens/growth/decimal_text.h"

#include <cmath>

#include "engine/core/number_text.h"

namespace game {

double decimalOf(float value) {
  if (value == 0 || !std::isfinite(value)) return 0;
  constexpr int digits = 7;
  const int decimals = digits - 1 - static_cast<int>(std::floor(std::log10(std::abs(value))));
  const double scale = std::pow(10.0, std::abs(decimals));
  return decimals >= 0 ? std::round(value * scale) / scale : std::round(value / scale) * scale;
}

// Scaled up, a tie may lie just below the half: 1.005 x 100 is 100.49999999999999.
std::string decimalText(double value, int decimals) {
  const double scale = std::pow(10.0, decimals);
  return engine::toText(std::round(value * scale * (1 + 1e-12)) / scale);
}

}  // namespace game
