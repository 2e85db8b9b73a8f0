#include "app/states/game_state_preparing.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "app/battle.h"
#include "app/states/scenery_prewarm.h"
#include "engine/data/fields.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/text_tables.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "screens/loading/game_scene_load_panel.h"
#include "ui/ui_manager.h"

namespace game {

void GameStatePreparing::Enter() {
  isReset_ = false;
  prewarmList_.clear();
  next_ = 0;
  UIManager& ui = UIManager::Instance();
  if (auto* card = ui.GetUI<GameSceneLoadPanel>(PanelType::GameSceneLoad))
    card->ReadStory = [](int chapter) { GameManager::Instance().Player->ReadStory(chapter); };
  ui.PushUI(PanelType::GameSceneLoad);
}

void GameStatePreparing::Update() {
  if (next_ < prewarmList_.size()) return prewarm(prewarmList_[next_++]);
  if (!isReset_) resetRun();

  Player& player = *GameManager::Instance().Player;
  if (player.CurStage == player.stage()) return fsm_.ChangeState(GameStateID::Game);
  prewarmScenery(player.stage(), battle_.rooms.utility, engine_);
  collectMonsters(player.stage());
  player.CurStage = player.stage();
}

void GameStatePreparing::resetRun() {
  isReset_ = true;
  GameManager::Instance().Player->ResetForGame();
  GameManager::Instance().RogueManager->Reset();
  battle_.misc.Reset();
}

void GameStatePreparing::collectMonsters(int chapter) {
  const auto isKnown = [](const std::vector<int>& list, int id) {
    return std::ranges::find(list, id) != list.end();
  };
  const ResourcesManager& resources = ResourcesManager::Instance();
  std::vector<int> configs;
  for (const ResChapter* row : resources.GetResChapter(chapter))
    if (!isKnown(configs, row->monsterConfigID)) configs.push_back(row->monsterConfigID);

  for (const int config : configs) {
    const ResMonsterConfig* row = resources.GetResMonsterConfig(config);
    if (!row) continue;
    // Every column but the key names a monster. They are prewarmed in this order.
    for (const engine::Field& field : ResMonsterConfig::fields()) {
      if (field.name == "id") continue;
      const int monster = *static_cast<const int*>(field.of(row));
      if (monster != 0 && !isKnown(prewarmList_, monster) && !isKnown(historyPrewarmList_, monster))
        prewarmList_.push_back(monster);
    }
  }
}

void GameStatePreparing::prewarm(int monster) {
  const ResActor* row = ResourcesManager::Instance().GetResActor(monster);
  if (!row) return;
  constexpr int batch = 3;
  battle_.actors.PrewarmActor(monster, row->actorType == ResActorType::Boss ? 1 : batch);
  historyPrewarmList_.push_back(monster);
}

}  // namespace game
