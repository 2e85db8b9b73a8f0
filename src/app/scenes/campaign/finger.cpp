/*
 * Turns the wish to touch a widget into pointer events, spread over frames as a hand would do it.
 * findSpot looks for a pixel where the widget itself would answer, begin posts the press at once,
 * and each later Update posts at most one event until the finger is lifted. Start a touch only
 * while isBusy is false, because begin overwrites a touch in progress without lifting it.
 */
#include "app/scenes/campaign/finger.h"

#include <algorithm>

#include "engine/canvas/pointer_target.h"
#include "engine/engine.h"
#include "engine/scene/object.h"

namespace game {

using EventKind = engine::InputEvent::Kind;

bool Finger::tap(const engine::Object& widget) {
  const auto spot = findSpot(widget);
  if (spot) tapAt(*spot);
  return spot.has_value();
}

bool Finger::drag(const engine::Object& widget, engine::Vec2 way, float seconds) {
  const auto spot = findSpot(widget);
  if (spot) dragFrom(*spot, way, seconds);
  return spot.has_value();
}

void Finger::dragFrom(engine::Vec2 pixel, engine::Vec2 way, float seconds) {
  // At least two frames, so that begin never divides by zero. Half a second gives 30 moves, and
  // the 31st Update lifts the finger.
  begin(pixel, way, std::max(2, static_cast<int>(seconds * 60)));
}

void Finger::begin(engine::Vec2 from, engine::Vec2 way, int frames) {
  position_ = from;
  framesLeft_ = frames;
  step_ = way / static_cast<float>(frames);
  engine_.input.post({.kind = EventKind::PointerDown, .position = position_});
}

void Finger::Update() {
  if (!isBusy()) return;
  if (framesLeft_-- == 0) return engine_.input.post({.kind = EventKind::PointerUp, .position = position_});
  if (step_ == engine::Vec2(0, 0)) return;
  position_ += step_;
  engine_.input.post({.kind = EventKind::PointerMove, .position = position_});
}

std::optional<engine::Vec2> Finger::findSpot(const engine::Object& widget) {
  const auto* element = widget.get<engine::Element>();
  if (!element || !widget.activeInHierarchy()) return std::nullopt;
  engine_.canvas.layout();
  // The middle first, then what may show beside something that covers it.
  constexpr engine::Vec2 places[] = {{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.2f}, {0.5f, 0.8f}};
  const engine::Rect rect = element->rect();
  for (const engine::Vec2 place : places) {
    engine::Vec2 pixel;
    const engine::Vec2 local{rect.x + rect.width * place.x, rect.y + rect.height * place.y};
    if (engine_.canvas.toPixel(*element, local, pixel) && reaches(pixel, widget)) return pixel;
  }
  return std::nullopt;
}

bool Finger::reaches(engine::Vec2 pixel, const engine::Object& widget) {
  const engine::Vec2 screen = engine_.canvas.screen();
  if (pixel.x < 0 || pixel.y < 0 || pixel.x >= screen.x || pixel.y >= screen.y) return false;
  engine_.canvas.hits(pixel, hits_);
  if (hits_.empty()) return false;
  // Only the first hit counts. On the way up from it, whichever comes first decides: the widget,
  // or another pointer target that would take the touch. So a picture inside a button counts as
  // the button.
  for (const engine::Object* at = hits_.front().object; at; at = at->parent())
    if (at == &widget || at->get<engine::PointerTarget>()) return at == &widget;
  return false;
}

}  // namespace game
