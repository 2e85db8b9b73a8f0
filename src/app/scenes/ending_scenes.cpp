/*
 * Opens one panel each on top of a PanelsOnly scene, with the profile or tables supplying its
 * content. The run's panels go through openInChapter, which sets the chapter before it pushes the
 * panel. The dialogue opens through its own show function, and the posters through an
 * advertisement service that the scene owns.
 */
#include "app/scenes/ending_scenes.h"

#include "app/scenes/panels_only.h"
#include "screens/ending/dialog_panel.h"
#include "screens/ending/posters.h"

namespace game {
namespace {

std::unique_ptr<TestScene> openInChapter(engine::Engine& engine, LanguageType language, int chapter,
                                         PanelType panel) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  Player& player = *GameManager::Instance().Player;
  // Both the player's stage and CurStage are set, and before the push, so that the panel finds the
  // same chapter in either when it opens.
  player.setStage(chapter);
  player.CurStage = chapter;
  UIManager::Instance().PushUI(panel);
  return scene;
}

// Shows one poster after the other.
class PosterScene final : public PanelsOnly {
 public:
  PosterScene(engine::Engine& engine, LanguageType language)
      : PanelsOnly(engine, language), posters_(engine, advertisements_) {}

  void frame() override {
    PanelsOnly::frame();
    // Asks anew in every frame, which is how the next poster follows when one is gone.
    advertisements_.show();
  }

 private:
  // Must stay above posters_, which is built with a reference to it. Members are built in this
  // order and destroyed in reverse.
  LocalAdvertisements advertisements_;
  Posters posters_;
};

}  // namespace

std::unique_ptr<TestScene> openVictoryScene(engine::Engine& engine, LanguageType language) {
  return openInChapter(engine, language, 3, PanelType::Victory);
}

std::unique_ptr<TestScene> openDefeatScene(engine::Engine& engine, LanguageType language) {
  return openInChapter(engine, language, 2, PanelType::Defeat);
}

std::unique_ptr<TestScene> openResurrectionScene(engine::Engine& engine, LanguageType language) {
  return openInChapter(engine, language, 2, PanelType::Resurrection);
}

std::unique_ptr<TestScene> openGlobalBuffScene(engine::Engine& engine, LanguageType language) {
  auto scene = openInChapter(engine, language, 2, PanelType::GlobalBuff);
  // These are activated when the panel is already open, unlike the chapter, which is set before.
  GlobalBuff& buffs = GameManager::Instance().Player->GlobalBuff;
  buffs.ActiveBuff(GBuffType::DamageEnhance, 1500);
  buffs.ActiveBuff(GBuffType::Attackspeed, 307);
  return scene;
}

std::unique_ptr<TestScene> openDialogueScene(engine::Engine& engine, LanguageType language) {
  auto scene = std::make_unique<PanelsOnly>(engine, language);
  DialogPanel::show(ResourcesManager::Instance().GetDialogueListByChapterLevel(2, 3), {});
  return scene;
}

std::unique_ptr<TestScene> openPosterScene(engine::Engine& engine, LanguageType language) {
  return std::make_unique<PosterScene>(engine, language);
}

}  // namespace game
