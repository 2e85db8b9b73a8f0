#include "app/panels/pictures_ahead.h"

#include "actors/actor_manager.h"
#include "engine/canvas/canvas.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/ui_load_path.h"
#include "profile/player.h"
#include "progression/unlock_manager.h"
#include "screens/home/chapter_list.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

// The victory that brings the morning is itself celebrated in the morning.
bool isMorning() {
  constexpr int morning = 7;
  const GameManager& game = GameManager::Instance();
  const UnlockUnit* const unit = game.UnlockManager->GetUnlockUnitByID(morning);
  return unit && (UnlockCondition::GetIsUnlock(*unit) || (game.isWon && game.Player->CurStage == unit->stage()));
}

}  // namespace

PicturesAhead::PicturesAhead(EventSystem& events, ActorManager& actors, UIManager& ui)
    : ui_(ui),
      cardDropped_(events.AddListener(EventType::CARD_DRAW_CHANGE,
                                      [this](EventArguments) { preload(PanelType::PopSkill); })),
      won_(events.AddListener(EventType::VICTORY, [this](EventArguments) { preload(PanelType::Victory); })),
      heroFell_(actors.hooks.heroFalls.add([this] { preload(PanelType::Defeat); })),
      panelShown_(ui.hooks.shown.add([this](const BaseUI& panel) {
        if (panel.UIID == idOf(PanelType::Victory) || panel.UIID == idOf(PanelType::Defeat)) preloadHome();
        if (panel.UIID == idOf(PanelType::SureTipWindow)) preload(PanelType::Defeat);  // The player may give up.
      })) {}

// The template Style/Hall has a picture for the night and one for the morning.
void PicturesAhead::preload(PanelType panel) const {
  ui_.preloadSprites(panel, isMorning() ? "Night" : "Morning");
}

// What is asked for last is loaded first.
void PicturesAhead::preloadHome() const {
  for (const PanelType panel :
       {PanelType::ChooseLevel, PanelType::MainBottomGroup, PanelType::MainTopGroup, PanelType::StartChooseLevel})
    preload(panel);
  for (const ListedChapter& chapter : listedChapters())
    for (const std::string& picture : {chapter.row->backIcon, chapter.row->monsterIcon})
      ui_.canvas().preloadSprite(UILoadPath::LevelChoosePath + picture);
}

}  // namespace game
