/*
 * Opens the card draw or the card pack with prepared content and, for the scenes with tips, plays
 * input into it. dealCards and fillPack first build the scene, then fill the game's managers and
 * push the panel. They return the concrete type, so that the tip scenes can still append to its
 * script before it is handed out as a TestScene.
 */
#include "app/scenes/cards_scene.h"

#include "app/scenes/panels_only.h"
#include "engine/core/number_text.h"
#include "engine/input/script.h"
#include "framework/text/string_format.h"
#include "screens/cards/pop_skill.h"

namespace game {
namespace {

const ResRogueCardSO& allCardRows() { return *ResourcesManager::Instance().SOLoader.GetSO<ResRogueCardSO>(); }

// Plays its script once the panel has come to rest.
class ScriptedPanels final : public PanelsOnly {
 public:
  ScriptedPanels(engine::Engine& engine, LanguageType language)
      : PanelsOnly(engine, language), input_(engine.input) {
    // The wait is the script's first entry, so whatever a caller appends later starts only after
    // these 90 frames.
    constexpr int entering = 90;  // in frames
    script.wait(entering);
  }

  void frame() override {
    PanelsOnly::frame();
    script.play(input_);
  }

  engine::InputScript script;

 private:
  engine::Input& input_;
};

std::unique_ptr<ScriptedPanels> dealCards(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = std::make_unique<ScriptedPanels>(engine, def.language);
  const GameManager& game = GameManager::Instance();
  game.Player->ReachTheMaxStage(4);
  game.Player->Res.AddGold(100);
  game.Player->Res.AddCardDrawCount(9);
  game.RogueManager->InitWeaponCard(Weapon::primal);
  UIManager::Instance().PushUI(PanelType::PopSkill);

  const std::vector<std::string> ids = ParseTool::ParseComma(def.show);
  std::vector<RogueCardDisplay>& offer = game.RogueManager->CurrenOptionalDisplayCards;
  // Overwrites the offer in the manager itself, one id for each place. Two ids leave a third card
  // as it was dealt, and so does an id that no row has. Text that is no number is looked up as 0.
  for (std::size_t i = 0; i < std::min(ids.size(), offer.size()); ++i)
    if (const ResRogueCard* row = allCardRows().find(engine::parseInt(ids[i]).value_or(0)))
      offer[i] = RogueCardDisplay(RogueCard(0, *row));
  // The panel was pushed before the offer was changed, so it has to read the cards again.
  UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill)->ReadDataToUpdateUI();
  return scene;
}

std::unique_ptr<ScriptedPanels> fillPack(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<ScriptedPanels>(engine, language);
  // The cards must be in the list before the panel is pushed, as nothing refreshes it afterwards.
  // Higher levels are left out, so that a card doesn't appear once for each level.
  for (const ResRogueCard& row : allCardRows().rows())
    if (row.level == 1) GameManager::Instance().RogueManager->CurrentCardsDisplay.emplace_back(RogueCard(0, row));
  UIManager::Instance().PushUI(PanelType::PopSkillPack);
  return scene;
}

}  // namespace

std::unique_ptr<TestScene> openCardDrawScene(engine::Engine& engine, const TestSceneDef& def) {
  return dealCards(engine, def);
}

std::unique_ptr<TestScene> openCardTipsScene(engine::Engine& engine, const TestSceneDef& def) {
  auto scene = dealCards(engine, def);
  scene->script.key(engine::Key::Digit1);
  return scene;
}

std::unique_ptr<TestScene> openCardPackScene(engine::Engine& engine, LanguageType language) {
  return fillPack(engine, language);
}

std::unique_ptr<TestScene> openCardPackTipScene(engine::Engine& engine, LanguageType language) {
  auto scene = fillPack(engine, language);
  // The place is a share of the screen, (450, 1100) on one of 1000 by 2000. It has to lie on a
  // card, so a new layout of the pack may call for another place.
  scene->script.press(engine.canvas.screen() * engine::Vec2(0.45f, 0.55f)).release();
  return scene;
}

}  // namespace game
