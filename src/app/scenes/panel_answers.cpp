/*
 * Finds the touch that answers whichever waiting panel lies in front. The search goes from the
 * front to the back and stops at the first panel that has an answer, either from the table or from
 * the rule for screens with a way back to the fight. The result points to a constant, so it stays
 * valid; partOf() then looks up the object to touch at the moment of the call.
 */
#include "app/scenes/panel_answers.h"

#include <algorithm>
#include <ranges>

#include "app/scenes/find_part.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

constexpr PanelAnswer panelAnswers[] = {
    {PanelType::SureTipWindow, "Sheet/Sure"}, {PanelType::PopSkill, "Buttons/Take", 0.5f},
    {PanelType::PopSkillPack, "Sheet/Close"}, {PanelType::Resurrection, "Sheet/GiveUp", 2},
    {PanelType::Victory, "Continue", 3},      {PanelType::Defeat, "Continue", 3},
    {PanelType::Dialog, "ClickBg", 1.5f},     {PanelType::GlobalBuff, "Sheet/Close"},
    {PanelType::ResourceAD, "Sheet/Close"},   {PanelType::GetRewardAD, "Touch"},
    {PanelType::PushGift, "Sheet/Close"},     {PanelType::RewardBox, "Touch"},
    {PanelType::GameUnlockTip, "Touch"},      {PanelType::UnlockCardTip, "Touch"},
    {PanelType::EvolutionaryTreeUnlock, ""},  {PanelType::GameSetWindow, "Sheet/Close"},
    {PanelType::ItemBackpack, "Sheet/Close"},
};

// The screens of the bottom menu, which wait only if they lie over a fight.
constexpr PanelAnswer returnToFight{PanelType::None, "Bar/Return", 1, PanelType::MainBottomGroup};

const PanelAnswer* answerTo(const BaseUI& panel) {
  const auto found =
      std::ranges::find(panelAnswers, panel.UIID, [](const PanelAnswer& answer) { return idOf(answer.panel); });
  // The table comes first, so a listed panel gets its own answer even at home.
  if (found != std::end(panelAnswers)) return found;
  const bool isAtHome = UIManager::Instance().UIisEnabled(PanelType::StartChooseLevel);
  return panel.isReturnUI && !isAtHome ? &returnToFight : nullptr;
}

}  // namespace

// Layers and panels are drawn in their order, the front ones last.
const PanelAnswer* frontPanelAnswer() {
  const UIManager& ui = UIManager::Instance();
  for (int layer = static_cast<int>(LayoutEnum::Total) - 1; layer >= 0; --layer)
    for (const engine::Object* child : ui.GetLayout(layer)->object().children() | std::views::reverse) {
      const auto* panel = child->get<BaseUI>();
      // A panel without an answer does not end the search, so one that waits behind it is still
      // found.
      const PanelAnswer* answer = panel && panel->EnableDisPlay ? answerTo(*panel) : nullptr;
      if (answer) return answer;
    }
  return nullptr;
}

const engine::Object* partOf(const PanelAnswer& answer) {
  // `returnToFight` names no panel, so its part is looked up under MainBottomGroup.
  const PanelType owner = answer.owner == PanelType::None ? answer.panel : answer.owner;
  return findPart(UIManager::Instance().GetUI(owner)->object(), answer.part);
}

}  // namespace game
