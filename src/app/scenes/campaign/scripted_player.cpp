/*
 * Decides, from the panels that are open, what the one finger touches next. Update moves the
 * finger on, lets a rest pass and then calls touch, which hands over to the tutorial, the front
 * panel, the start screen or the run. Nothing is queued: a touch that fails or has no target is
 * simply decided anew after the next rest.
 */
#include "app/scenes/campaign/scripted_player.h"

#include "app/scenes/find_part.h"
#include "app/scenes/panel_answers.h"
#include "engine/canvas/canvas.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "screens/cards/pop_skill.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_mask.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_text.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

bool isOpen(PanelType panel) { return UIManager::Instance().UIisEnabled(panel); }

}  // namespace

void ScriptedPlayer::Update() {
  constexpr int pause = 60;  // Like anybody else, he needs a moment to see what he may touch next.
  finger_.Update();
  if (finger_.isBusy()) return;
  if (rest_ > 0) {
    --rest_;
    return;
  }
  // Set before touch, because stayAtHome reads it. A tap is lifted five updates later, and the
  // fifth already counts as rest, so two taps are 65 frames apart.
  rest_ = pause;
  touch();
}

void ScriptedPlayer::touch() {
  // The order matters: the tutorial comes before whatever is open with it, and a panel with an
  // answer before the start screen or the run.
  if (UIManager::Instance().UIisOpen(PanelType::GuidePanel)) return followTutorial();
  if (isOpen(PanelType::BreakGuidePanel) || isOpen(PanelType::GameSceneLoad)) return;
  if (const PanelAnswer* answer = frontPanelAnswer()) {
    if (answer->panel == PanelType::PopSkill) return takeCard();
    if (const engine::Object* part = partOf(*answer)) finger_.tap(*part);
    return;
  }
  if (isOpen(PanelType::StartChooseLevel)) return stayAtHome();
  playRun();
}

// He reads to the end first, and then touches what the cover leaves open.
void ScriptedPlayer::followTutorial() {
  const auto* panel = UIManager::Instance().GetUI<GuidePanel>(PanelType::GuidePanel);
  const GuideMask& cover = *panel->GuideMask.get();
  if (panel->GuideText->isTyping()) return;
  const engine::Vec2 screen = engine_.canvas.screen();
  // Without a hole, or when the whole cover takes clicks, any place will do. These touches go to a
  // bare pixel, without the check for covering widgets that Finger::tap makes.
  if (cover.isAllScreenReciveClick() || !cover.hole()) return finger_.tapAt(screen * engine::Vec2(0.5f, 0.4f));

  engine::Vec2 hole;
  engine_.canvas.toPixel(*cover.object().get<engine::Element>(), cover.hole()->center(), hole);
  constexpr int walkLesson = 1, rollLesson = 3;
  const int chapter = GuideManager::Instance().CurGuideChapterID();
  // Both lessons drag by a fifth of the screen's width, and the time tells them apart. On a screen
  // 1080 wide that is 216 pixels, in 102 frames for walking but in 12 for the roll.
  const float width = screen.x / 5;
  if (chapter == walkLesson) return finger_.dragFrom(hole, {0, width}, 1.7f);
  if (chapter == rollLesson) return finger_.dragFrom(hole, {-width, 0}, 0.2f);
  finger_.tapAt(hole);
}

// He lets the game choose, once it offers to.
void ScriptedPlayer::takeCard() {
  const auto* draw = UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill);
  if (draw->isBusy() || draw->cardCount() == 0 || draw->isAutoSelect()) return;
  if (!GuideManager::Instance().IsInNewbieBattlGuide() && tap(PanelType::PopSkill, "Buttons/Auto")) return;
  // If Auto is not to be had, a card takes two touches: one selects it, and the next, after a
  // rest, takes it.
  tap(PanelType::PopSkill, draw->selectedSlot() == -1 ? "Cards/Left" : "Buttons/Take");
}

void ScriptedPlayer::playRun() {
  // The button is left alone once the setting is on.
  if (usesAutoFight_ && isOpen(PanelType::MainMiddleGroup) &&
      !GameManager::Instance().Player->Config.AutoRollEnabled)
    tap(PanelType::MainMiddleGroup, "Right/Auto");
}

void ScriptedPlayer::stayAtHome() {
  const HomeWish wish = plan_.next();
  if (wish.waits) {
    // No finger moves in this case, so the next look comes after the 60 frames of rest and the one
    // that touches: 61 / 60 s.
    waited_ += static_cast<float>(rest_ + 1) / 60;
    return;
  }
  if (tap(wish.panel, wish.part) || wish.scroll == 0) return;
  // A twelfth of the height for each attempt, so the part is looked for again after every short
  // pull. On a screen 1920 high, a scroll of 1 gives -160 pixels.
  const float way = engine_.canvas.screen().y / 12 * static_cast<float>(-wish.scroll);
  if (const engine::Object* list = findPart(UIManager::Instance().GetUI(wish.panel)->object(), "List"))
    finger_.drag(*list, {0, way}, 0.5f);
}

bool ScriptedPlayer::tap(PanelType panel, std::string_view part) {
  const engine::Object* widget = findPart(UIManager::Instance().GetUI(panel)->object(), part);
  return widget && finger_.tap(*widget);
}

}  // namespace game
