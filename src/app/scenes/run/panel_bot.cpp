#include "app/scenes/run/panel_bot.h"

#include <algorithm>
#include <utility>

#include "engine/input/input.h"
#include "framework/timer.h"
#include "screens/cards/pop_skill.h"
#include "screens/ending/defeat_panel.h"
#include "screens/ending/dialog_panel.h"
#include "screens/ending/resurrection_panel.h"
#include "screens/ending/victory_panel.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

struct PanelAnswer {
  PanelType panel;
  float delay;  // in seconds
  void (*give)(PanelType panel);
};

template <class Panel, auto click>
void clickOn(PanelType panel) {
  (UIManager::Instance().GetUI<Panel>(panel)->*click)();
}

void pressEscape(PanelType) {
  using enum engine::InputEvent::Kind;
  for (const auto kind : {KeyDown, KeyUp})
    UIManager::Instance().input().post({.kind = kind, .key = engine::Key::Escape});
}

void resumeCountdown(PanelType panel) {
  PopSkill& draw = *UIManager::Instance().GetUI<PopSkill>(panel);
  if (!draw.isAutoSelect()) draw.ClickAutoSelect(0);
}

// From the front to the back.
constexpr PanelAnswer panelAnswers[] = {
    {PanelType::SureTipWindow, 1, pressEscape},
    {PanelType::GetRewardAD, 1, pressEscape},
    {PanelType::ResourceAD, 1, pressEscape},
    {PanelType::Resurrection, 2, clickOn<ResurrectionPanel, &ResurrectionPanel::DefeatClick>},
    {PanelType::Victory, 3, clickOn<VictoryPanel, &VictoryPanel::Restart>},
    {PanelType::Defeat, 3, clickOn<DefeatPanel, &DefeatPanel::Restart>},
    {PanelType::Dialog, 1.5f, clickOn<DialogPanel, &DialogPanel::ContinueDialog>},
    {PanelType::GlobalBuff, 1, pressEscape},
    {PanelType::PopSkillPack, 1, pressEscape},
    {PanelType::PopSkill, 0.5f, resumeCountdown},
    {PanelType::GameSetWindow, 1, pressEscape},
    {PanelType::ItemBackpack, 1, pressEscape},
    {PanelType::ChooseLevel, 1, pressEscape},
    {PanelType::Equipment, 1, pressEscape},
    {PanelType::EvolutionaryTree, 1, pressEscape},
    {PanelType::RogueCardHandBook, 1, pressEscape},
};

}  // namespace

void PanelBot::Update() {
  if (hasYielded_) return;
  const auto isOpen = [](const PanelAnswer& one) { return UIManager::Instance().UIisEnabled(one.panel); };
  const PanelAnswer* answer = std::ranges::find_if(panelAnswers, isOpen);
  const PanelType open = answer == std::end(panelAnswers) ? PanelType::None : answer->panel;
  if (std::exchange(waitsAt_, open) != open) waited_ = 0;
  if (open == PanelType::None) return;
  waited_ += Timer::Instance().frameTime();
  if (waited_ < answer->delay) return;
  waited_ = 0;
  answer->give(open);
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
