/*
 * Remembers the last values, not the labels they went to, so each label needs its own instance.
 */
#include "screens/controls/cool_down_face.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"

namespace game {

void CoolDownFace::showCoolDown(engine::Label* label, engine::Image* fill, float seconds, float whole) {
  // A whole of zero empties the fill instead of dividing by zero.
  if (fill) fill->setFill(whole > 0 ? seconds / whole : 0);
  if (seconds > 0) return showSeconds(label, seconds);
  // Forgets the last digits, so that a new cooldown starting with the same ones is written again.
  tenths_.reset();
  if (label) label->setText("");
}

void CoolDownFace::showSeconds(engine::Label* label, float seconds) {
  // 2.34 seconds become 23 tenths and show as "2.3"; 0.04 shows as "0.0".
  const long tenths = std::lround(std::max(seconds, 0.0f) * 10);
  if (std::exchange(tenths_, tenths) != tenths && label)
    label->setText(fmt::format("{}.{}", tenths / 10, tenths % 10));
}

void CoolDownFace::showCharges(engine::Label* label, int charges) {
  if (std::exchange(charges_, charges) != charges && label) label->setText(engine::toText(charges));
}

}  // namespace game
