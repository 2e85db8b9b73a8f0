#include "screens/loading/game_scene_load_panel.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/tables/rows/weapon_tables.h"
#include "profile/player.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "world/stage/stage_manager.h"

namespace game {

void GameSceneLoadPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { Init(); });
}

void GameSceneLoadPanel::Init() {
  nowTime_ = 0;
  gameStart_ = GameManager::Instance().StageManager->hasStage();  // Another level of a run begins with no event.
  started_ =
      EventSystem::Instance().AddListener(EventType::GAME_START, [this](EventArguments) { gameStart_ = true; });

  const Player& player = *GameManager::Instance().Player;
  const ResWeaponUnlock* hero = ResourcesManager::Instance().GetResWeaponUnlock(player.Weapon.curWeaponId());
  if (picture && hero) picture->setSprite("Backdrops/threshold_" + hero->iconPath);
  const int chapter = player.stage();
  if (chapterNum) chapterNum->setText(fmt::format("{}", std::max(chapter, 1)));
  const auto rows = ResourcesManager::Instance().GetResChapter(chapter);
  if (chapterName && !rows.empty()) chapterName->setText(rows.front()->chapterName);
  showStory();
}

// A chapter's story is shown once; after that, a random unlocked tip is shown instead. That of the first battle is
// shown every time.
void GameSceneLoadPanel::showStory() {
  const ResourcesManager& tables = ResourcesManager::Instance();
  const Player& player = *GameManager::Instance().Player;
  const int chapter = player.stage();
  const ResStory* story = player.isStoryReaded(chapter) ? nullptr : tables.GetStory(chapter);
  if (story && chapter != 0 && ReadStory) ReadStory(chapter);
  if (!story) story = tables.GetRandomStoryTip(player.maxStage());
  if (story && storyText) storyText->setText(story->storyText);
}

void GameSceneLoadPanel::frame() {
  if (nowTime_ < waitTime) {
    nowTime_ += scene().frameTime();
  } else if (gameStart_) {
    gameStart_ = false;
    started_.remove();
    UIManager::Instance().CloseUI(PanelType::GameSceneLoad);
  }
}

void GameSceneLoadPanel::hidden() { GuideManager::Instance().EnterFromBattleLoadFinish(); }

const engine::Fields& GameSceneLoadPanel::fields() {
  static const engine::Fields list = engine::Fields::of<GameSceneLoadPanel>({
      {"picture", &GameSceneLoadPanel::picture, "the picture behind the card, one for each hero"},
      {"chapterNum", &GameSceneLoadPanel::chapterNum, "the label for the chapter's number"},
      {"chapterName", &GameSceneLoadPanel::chapterName, "the label for the chapter's name"},
      {"storyText", &GameSceneLoadPanel::storyText, "the label for the story text or a tip"},
  });
  return list;
}

}  // namespace game
