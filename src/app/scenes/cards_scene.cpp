#include "app/scenes/cards_scene.h"

#include "app/scenes/panels_only.h"
#include "engine/core/number_text.h"
#include "framework/text/string_format.h"
#include "screens/cards/pop_skill.h"

namespace game {
namespace {

const ResRogueCardSO& allCardRows() { return *ResourcesManager::Instance().SOLoader.GetSO<ResRogueCardSO>(); }

}  // namespace

std::unique_ptr<TestScene> openCardDrawScene(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = std::make_unique<PanelsOnly>(engine, def.language);
  const GameManager& game = GameManager::Instance();
  game.Player->ReachTheMaxStage(4);
  game.Player->Res.AddGold(100);
  game.Player->Res.AddCardDrawCount(9);
  game.RogueManager->InitWeaponCard(Weapon::primal);
  UIManager::Instance().PushUI(PanelType::PopSkill);

  const std::vector<std::string> ids = ParseTool::ParseComma(def.show);
  std::vector<RogueCardDisplay>& offer = game.RogueManager->CurrenOptionalDisplayCards;
  for (std::size_t i = 0; i < std::min(ids.size(), offer.size()); ++i)
    if (const ResRogueCard* row = allCardRows().find(engine::parseInt(ids[i]).value_or(0)))
      offer[i] = RogueCardDisplay(RogueCard(0, *row));
  UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill)->ReadDataToUpdateUI();
  return scene;
}

std::unique_ptr<TestScene> openCardPackScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  for (const ResRogueCard& row : allCardRows().rows())
    if (row.level == 1) GameManager::Instance().RogueManager->CurrentCardsDisplay.emplace_back(RogueCard(0, row));
  UIManager::Instance().PushUI(PanelType::PopSkillPack);
  return scene;
}

}  // namespace game
