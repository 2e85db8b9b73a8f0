/*
 * Runs one timed wait each time the panel is entered. enter() picks the duration, resets the
 * clock, closes the attack buttons and swaps the stick's picture for the ring. frame() then
 * advances the clock until it is full, or until exit() or hidden() sets isOver_. Only enter()
 * clears isOver_, so without a BaseUI on the same object the clock never starts.
 */
#include "screens/run/scene_interaction_panel.h"

#include "engine/canvas/image.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/scene_interaction_type.h"
#include "framework/timer.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

// Only the stick's picture is hidden, so the player can still walk away.
void showMoveStick(bool isShown) {
  UIManager& ui = UIManager::Instance();
  if (!ui.ContainsUI(PanelType::PlayerMove)) return;
  if (engine::Object* stick = ui.GetUI(PanelType::PlayerMove)->object().child("normalContent"))
    stick->setActive(isShown);
}

}  // namespace

void SceneInteractionPanel::created() {
  // CostTime is overwritten on each enter, so the configured value is kept here for everything but
  // the blood pool.
  initCostTime_ = CostTime;
  auto* panel = object().get<BaseUI>();
  if (!panel) return;
  panel->OnEnterEvent.addForever([this] { enter(); });
  panel->OnExitEvent.addForever([this] { exit(); });
  panel->OnForceExitEvent.addForever([this] { showWaiting(false); });  // as when the level changes
}

void SceneInteractionPanel::InteractionButtonOnEnter() {
  UITempData& data = UIManager::Instance().GetUIData(PanelType::SceneInteraction);
  const int* type = data.enums.find(typeKey);
  const bool isBloodPool = type && *type == static_cast<int>(SceneInteractionType::BloodPool);
  CostTime = isBloodPool ? GameConfig::InteractableBloodPoolCostTime : initCostTime_;
  // The ring is taken over from the panel's data and its entry there cleared. If none was passed,
  // the ring from the last visit stays in use.
  if (const engine::ObjectRef ring = data.sceneObjects.get(sceneInteractionRing)) {
    HPBarInteraction_ = ring->get<engine::Image>();
    data.sceneObjects.set(sceneInteractionRing, {});
  }
}

void SceneInteractionPanel::enter() {
  // Has to come first: the lines below already use the ring, and UpdateArticle() divides by
  // CostTime.
  InteractionButtonOnEnter();
  articleTime_ = 0;
  isOver_ = false;
  showFill(0);
  UIManager::Instance().CloseUI(PanelType::PlayerAttack);
  showWaiting(true);
}

// The bar stops here, or it could still fill up during the exit clip.
void SceneInteractionPanel::exit() {
  isOver_ = true;
  UIManager::Instance().PushUI(PanelType::PlayerAttack);
  showWaiting(false);
}

void SceneInteractionPanel::showWaiting(bool isWaiting) {
  showMoveStick(!isWaiting);
  if (HPBarInteraction_) HPBarInteraction_->object().setActive(isWaiting);
}

void SceneInteractionPanel::frame() {
  if (!isOver_) UpdateArticle();
}

void SceneInteractionPanel::UpdateArticle() {
  showFill(articleTime_ / CostTime);
  // The fill shows the time before this frame is added. With CostTime 3, a clock at 1.5 gives 0.5;
  // the first frame that finds 3 or more shows a full bar and ends the wait, so the event is
  // posted once. Posting comes last, so what a listener sets by closing or reopening the panel
  // isn't overwritten here.
  isOver_ = articleTime_ >= CostTime;
  articleTime_ += Timer::Instance().DeltaTime();
  if (isOver_) EventSystem::Instance().PostEvent(EventType::INTERACTIVE_START_SUCCESS);
}

void SceneInteractionPanel::hidden() {
  isOver_ = true;
  showFill(0);
}

void SceneInteractionPanel::showFill(float fill) {
  if (Article) Article->setFill(fill);
  if (HPBarInteraction_) HPBarInteraction_->setFill(fill);
}

const engine::Fields& SceneInteractionPanel::fields() {
  using P = SceneInteractionPanel;
  // The minimum keeps the divisor in UpdateArticle() above zero.
  static const engine::Fields list = engine::Fields::of<P>({
      {"Article", &P::Article, "the image that fills"},
      {"CostTime", &P::CostTime, "the seconds in which it fills, except at a blood pool", {.min = 0.01}},
  });
  return list;
}

}  // namespace game
