/*
 * Moves the strength of the graphic beside it along a cosine wave each frame, from `from` to `to`
 * and back.
 */
#include "ui/widgets/breathing.h"

#include <cmath>

#include "engine/canvas/graphic.h"
#include "engine/scene/object.h"
#include "engine/scene/scene.h"

namespace game {

void Breathing::lateFrame() {
  auto* light = object().get<engine::Graphic>();
  if (!light) return;
  // The remainder keeps time_ below `seconds`, which must not be 0.
  time_ = std::fmod(time_ + scene().frameTime(), seconds);
  // Runs smoothly from 0 to 1 and back: with 2 seconds it is 0 at 0 s, 0.5 at 0.5 s, 1 at 1 s and
  // 0.5 at 1.5 s.
  const float share = (1 - std::cos(time_ / seconds * glm::two_pi<float>())) / 2;
  light->strength = from + (to - from) * share;
}

const engine::Fields& Breathing::fields() {
  static const engine::Fields list = engine::Fields::of<Breathing>({
      {"from", &Breathing::from, "how strongly it is drawn at the weakest", {.min = 0, .max = 1}},
      {"to", &Breathing::to, "and at the strongest", {.min = 0, .max = 1}},
      {"seconds", &Breathing::seconds, "from one breath to the next", {.min = 0.1}},
  });
  return list;
}

}  // namespace game
