/*
 * Moves the strength of a graphic along a cosine curve, from the lowest value to the highest and
 * back.
 */
#include "ui/helpers/breathing.h"

#include <cmath>

#include "engine/canvas/graphic.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/scene.h"

namespace game {

void Breathing::lateFrame() {
  auto* light = object().get<engine::Graphic>();
  if (!light) return;
  // Wrapping keeps time_ small, so it loses no precision over a long run.
  time_ = std::fmod(time_ + scene().frameTime(), seconds);
  // With a period of 2 seconds, the fraction is 0 at 0, 0.5 at 0.5 and 1 at 1 second.
  const float fraction = (1 - std::cos(time_ / seconds * glm::two_pi<float>())) / 2;
  light->strength = from + (to - from) * fraction;
}

const engine::Fields& Breathing::fields() {
  static const engine::Fields list = engine::Fields::of<Breathing>({
      {"from", &Breathing::from, "the lowest opacity, as a fraction of the graphic's own", {.min = 0, .max = 1}},
      {"to", &Breathing::to, "the highest opacity, as a fraction of the graphic's own", {.min = 0, .max = 1}},
      {"seconds", &Breathing::seconds, "the period of the pulse", {.min = 0.1}},
  });
  return list;
}

}  // namespace game
