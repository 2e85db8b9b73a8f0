/*
 * Turns quick drags of a list into sweeps of light. The list's events tell whether a finger holds
 * it. While one does, frame() compares the content's x with that of the frame before and, if the
 * step is large enough and no sweep is running, plays one clip on both lights. The end of a clip
 * frees them for the next sweep.
 */
#include "screens/tree/side_lights.h"

#include <cmath>
#include <string_view>
#include <utility>

#include "engine/canvas/element.h"
#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/widgets/base_animation.h"

namespace game {

// A drag that starts on a weapon reaches the list only as a drag.
void SideLights::created() {
  const auto grab = [this](const engine::Pointer&) {
    isDownTree_ = true;
    startTreePos_ = canvas->position().x;
  };
  const auto release = [this](const engine::Pointer&) { isDownTree_ = false; };
  list->OnPointDownEvent.addForever(grab);
  list->OnBeginDragEvent.addForever(grab);
  list->OnPointUpEvent.addForever(release);
  list->OnEndDragEvent.addForever(release);
  for (const auto& light : {LightLeft, LightRight})
    light->object().get<engine::ClipPlayer>()->ended.addForever(
        [this](const engine::Clip&) { LightStop_ = true; });
}

void SideLights::frame() {
  if (!isDownTree_) return;
  const float now = canvas->position().x;
  const float moved = now - std::exchange(startTreePos_, now);
  // A slow move returns before the exchange, so it doesn't use up LightStop_. With a
  // stopMoveDistance of 5, a move from 100 to 104 is ignored, and one from 104 to 98 plays
  // LightToRight.
  if (std::abs(moved) < stopMoveDistance || !std::exchange(LightStop_, false)) return;
  const std::string_view clip = moved > 0 ? "LightToLeft" : "LightToRight";
  LightLeft->PlayAnimation(clip, true);
  LightRight->PlayAnimation(clip, true);
}

void SideLights::hidden() {
  isDownTree_ = false;
  // A sweep that is cut short by hiding must not block the later ones.
  LightStop_ = true;
}

const engine::Fields& SideLights::fields() {
  using L = SideLights;
  static const engine::Fields list = engine::Fields::of<L>({
      {"list", &L::list, "the list that the finger moves"},
      {"canvas", &L::canvas, "the content of the list, whose position tells how far it has moved"},
      {"LightLeft", &L::LightLeft, "the light on the left; it plays the clips LightToLeft and LightToRight"},
      {"LightRight", &L::LightRight, "the light on the right, with the same clips"},
      {"stopMoveDistance",
       &L::stopMoveDistance,
       "the slowest move that is noticed, in units per frame",
       {.min = 0}},
  });
  return list;
}

}  // namespace game
