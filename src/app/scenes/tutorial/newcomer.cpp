/*
 * Plays by posting pointer events to the engine's input, one gesture at a time. Update() either
 * finishes the gesture under way or, after a pause, lets touch() choose the next by the panel that
 * is open. Every gesture ends up in drag(), which puts the finger down and sets the time at which
 * Update() lifts it.
 */
#include "app/scenes/tutorial/newcomer.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/engine.h"
#include "screens/cards/pop_skill.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_mask.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_text.h"
#include "ui/ui_manager.h"

namespace game {

void Newcomer::Update() {
  using enum engine::InputEvent::Kind;
  constexpr int pause = 30;
  ++frame_;
  if (lifts_ == 0) {
    // `frame_` keeps growing while touch() finds nothing to do, so after the pause it looks again
    // in every frame.
    if (frame_ > pause) touch();
    return;
  }
  // A tap has equal ends and posts no move. A drag jumps to its end in the third frame and stays
  // there until the lift.
  if (frame_ == 3 && to_ != from_) engine_.input.post({.kind = PointerMove, .position = to_});
  if (frame_ < lifts_) return;
  engine_.input.post({.kind = PointerUp, .position = to_});
  lifts_ = frame_ = 0;
}

void Newcomer::touch() {
  const UIManager& ui = UIManager::Instance();
  if (ui.UIisOpen(PanelType::GuidePanel)) return followTutorial();
  if (ui.UIisOpen(PanelType::PopSkill)) return takeCard();
  for (const PanelType end : {PanelType::Defeat, PanelType::Victory})
    if (ui.UIisOpen(end)) return tap(end, "Continue");
}

void Newcomer::followTutorial() {
  const auto* panel = UIManager::Instance().GetUI<GuidePanel>(PanelType::GuidePanel);
  const GuideMask& cover = *panel->GuideMask.get();
  // Waits for the whole text before doing what it asks.
  if (panel->GuideText->isTyping()) return;
  const engine::Vec2 screen = engine_.canvas.screen();
  if (cover.isAllScreenReciveClick()) return tap(screen * engine::Vec2(0.5f, 0.4f));

  // The cover leaves a hole over the place to touch. Its centre is converted from the cover's own
  // coordinates to pixels.
  engine::Vec2 hole;
  engine_.canvas.toPixel(*cover.object().get<engine::Element>(), cover.hole()->center(), hole);
  const GuideManager& guide = GuideManager::Instance();
  // The drags cover a fifth of the screen's width, 384 pixels on a screen 1920 wide, so they scale
  // with it.
  const float width = screen.x / 5;
  if (guide.CurGuideChapterID() == 1) return drag(hole, hole + engine::Vec2(0, width), 100);  // to the marker
  if (guide.CurGuideChapterID() == 3) return drag(hole, hole + engine::Vec2(-width, 0), 10);
  tap(hole);
}

void Newcomer::takeCard() {
  const auto* draw = UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill);
  if (draw->isBusy() || draw->cardCount() == 0) return;
  // Taking a card needs two visits: the first selects the left one, and the next, after the pause,
  // presses the button.
  draw->selectedSlot() == -1 ? tap(PanelType::PopSkill, "Cards/Left") : tap(PanelType::PopSkill, "Buttons/Take");
}

void Newcomer::tap(PanelType panel, std::string_view part) {
  const auto* element = UIManager::Instance().GetUI(panel)->object().child(part)->get<engine::Element>();
  engine::Vec2 pixel;
  // If the element has no pixel on the screen, the finger stays up and the next Update() tries
  // again.
  if (engine_.canvas.toPixel(*element, element->rect().center(), pixel)) tap(pixel);
}

void Newcomer::tap(engine::Vec2 pixel) { drag(pixel, pixel, 4); }

// `frames` must be above 0, which stands for a finger that is up, and at least 3 for the move to
// be posted.
void Newcomer::drag(engine::Vec2 from, engine::Vec2 to, int frames) {
  engine_.input.post({.kind = engine::InputEvent::Kind::PointerDown, .position = from});
  from_ = from;
  to_ = to;
  lifts_ = frames;
  frame_ = 0;
}

}  // namespace game
