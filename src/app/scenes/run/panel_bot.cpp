/*
 * Presses the answer of the frontmost panel once that panel has waited for its delay. Update keeps
 * the time and hands the answer to give, which treats the card draw and the confirmation window in
 * their own way. Once yieldTo has seen a press or a tilted stick, Update does nothing more.
 */
#include "app/scenes/run/panel_bot.h"

#include <algorithm>
#include <utility>

#include "app/scenes/panel_answers.h"
#include "engine/input/input.h"
#include "framework/timer.h"
#include "screens/cards/pop_skill.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

void resumeCountdown() {
  PopSkill& draw = *UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill);
  if (!draw.isAutoSelect()) draw.ClickAutoSelect(0);
}

// The questions that random taps have raised are declined.
void give(PanelAnswer answer) {
  // No card is pressed here: the panel's own automatic choice is to make the pick.
  if (answer.panel == PanelType::PopSkill) return resumeCountdown();
  if (answer.panel == PanelType::SureTipWindow) answer.part = "Sheet/Cancel";
  const engine::Object* part = partOf(answer);
  if (auto* button = part ? part->get<BaseButton>() : nullptr) button->OnButtonUpEvent();
}

}  // namespace

void PanelBot::Update() {
  if (hasYielded_) return;
  const PanelAnswer* answer = frontPanelAnswer();
  // A different answer, or none, starts the wait again, so that a new panel doesn't inherit the
  // time of the one before.
  if (std::exchange(waitsAt_, answer) != answer) waited_ = 0;
  if (!answer) return;
  waited_ += Timer::Instance().frameTime();
  if (waited_ < answer->delay) return;
  // If the panel is still in front after the press, it is pressed again after another full delay.
  waited_ = 0;
  give(*answer);
}

// A mouse that only moves, or a stick that rests in its dead zone, doesn't count.
void PanelBot::yieldTo(const engine::Input& input) {
  using Kind = engine::InputEvent::Kind;
  const auto isPress = [](const engine::InputEvent& event) {
    return event.kind == Kind::KeyDown || event.kind == Kind::PointerDown || event.kind == Kind::ButtonDown;
  };
  const auto isTilted = [&](engine::Stick stick) { return input.stick(stick) != engine::Vec2(0, 0); };
  if (std::ranges::any_of(input.events(), isPress) || isTilted(engine::Stick::Left) ||
      isTilted(engine::Stick::Right))
    hasYielded_ = true;
}

}  // namespace game
