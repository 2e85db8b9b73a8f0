/*
 * Ties an object on a panel to steps of the tutorial. Once it is shown, or an event arrives,
 * StartGuide() begins a wait if the current step is one of its own. frame() then counts the step's
 * delay, starts over while something covers the target, and at last has the GuideManager show the
 * step. A release of the button moves the tutorial on. isStartGuide_ and isShowGuide_ tell the
 * wait from the shown step and are never both set.
 */
#include "screens/tutorial/guide_click_target_comp.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/scroll_view.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_hot_spot.h"

namespace game {

void GuideClickTargetComp::created() {
  GuideManager::Instance().AddGuideClickTargetComp(*this);
  AddParentButtonUpEvent();
}

void GuideClickTargetComp::destroyed() {
  // The manager may be gone already when the game shuts down, and asking for its instance must not
  // bring it back.
  if (GuideManager::exists()) GuideManager::Instance().removeGuideClickTargetComp(*this);
  showsGlobalBuffs_.remove();
}

void GuideClickTargetComp::Init(std::vector<int> chapterIDs, std::vector<int> stepIDs) {
  ChapterIDs = std::move(chapterIDs);
  StepIDs = std::move(stepIDs);
}

void GuideClickTargetComp::AddParentButtonUpEvent() {
  // Only a target that has step 0 among its steps needs the event. The later steps of that chapter
  // start in shown().
  if (startsOnEvent() && std::ranges::find(StepIDs, 0) != StepIDs.end())
    showsGlobalBuffs_ = EventSystem::Instance().AddListener(EventType::ShowGuideGlobalBuff,
                                                            [this](EventArguments) { StartGuide(); });
  // The test for emptiness is needed because all_of() is true for an empty list. One chapter below
  // the limit is enough to make this a target of the first battle, which gets no button and no
  // wait.
  isOutBattleGuide_ = !ChapterIDs.empty() && std::ranges::all_of(ChapterIDs, [](int chapter) {
    return chapter >= GuideManager::OutBattleInitGuideChapterID;
  });
  if (!isOutBattleGuide_) return;
  targetButton_ = object().get<BaseButton>();
  if (!targetButton_) engine::logError("[{}] ClickTargeComp 没有 BaseButton 组件", object().name());
  listen();
}

// The listener that was added last is called last: the button opens its screen before the tutorial goes on.
void GuideClickTargetComp::listen() {
  if (targetButton_) released_ = targetButton_->OnButtonUpEvent.add([this] { ParentButtonUpEvent(); });
}

bool GuideClickTargetComp::CheckGuide() const { return GuideManager::Instance().IsInGuideTheStep(this); }

bool GuideClickTargetComp::startsOnEvent() const {
  return std::ranges::find(ChapterIDs, GameConfig::GuideGlobalBuffChapterID) != ChapterIDs.end();
}

// Mirrors the case in which a button ignores a touch: it has to be in the Disabled state and also
// be set up to change its state and to return early in it. A target without a button only has to
// be shown.
bool GuideClickTargetComp::isUsable() const {
  const BaseButton* button = targetButton_.get();
  const bool refuses = button && button->EnableSlotChange && button->disabledStateReturn &&
                       button->nowState() == ButtonStateType::Disabled;
  return isShown() && !refuses;
}

// --- its step

void GuideClickTargetComp::shown() {
  // For a chapter that starts on the event, being shown isn't enough at step 0, as the event has
  // to come first.
  if (!startsOnEvent() || GuideManager::Instance().CurGuideStepID() > 0) StartGuide();
}

void GuideClickTargetComp::StartGuide() {
  if (!isOutBattleGuide_ || !object().activeInHierarchy() || !CheckGuide()) return;
  isShowGuide_ = false;
  updateTick_ = 0;
  UIManager::Instance().PushUI(PanelType::BreakGuidePanel);
  isStartGuide_ = true;
}

// A step whose target is covered, as by a question or the chapter card, would hold the player for ever. It waits.
void GuideClickTargetComp::frame() {
  if (!isStartGuide_ && !isShowGuide_) return;
  const bool isWanted = CheckGuide();
  // This goes on while the step is shown, not just during the wait, so the target is brought back
  // if the list has been scrolled away.
  if (isWanted) scrollIntoView();
  if (!isStartGuide_) return;
  UIManager& ui = UIManager::Instance();
  GuideManager& guide = GuideManager::Instance();
  updateTick_ += scene().frameTime();
  if (isWanted && isCovered()) {
    // The delay has to pass in one piece: if a panel covers the target after 0.4 of 0.5 seconds,
    // the count goes back to 0. The BreakGuidePanel is closed so that the player can deal with
    // that panel.
    updateTick_ = 0;
    return ui.CloseUI(PanelType::BreakGuidePanel);
  }
  // Pushed in each frame of the wait, because the branch above may have closed it.
  if (isWanted && updateTick_ < guide.CurGuideDelayTime()) return ui.PushUI(PanelType::BreakGuidePanel);
  isStartGuide_ = false;
  ui.CloseUI(PanelType::BreakGuidePanel);
  if (!isWanted) return;
  // Listeners may have been added to the button since created(), and this one has to come after
  // them.
  listen();
  isShowGuide_ = true;
  guide.SetCurGuideData();
  guide.ShowGuideUI(false);
}

// A panel that is closing already needs no answer, and keys must not work what lies behind it meanwhile.
bool GuideClickTargetComp::isCovered() {
  const UIManager& ui = UIManager::Instance();
  const auto* own = object().getInParents<BaseUI>();
  const auto* element = object().get<engine::Element>();
  engine::Vec2 pixel;
  // A target whose place on the screen can't be found counts as covered, so its step waits.
  if (!element || !ui.canvas().toPixel(*element, element->rect().center(), pixel)) return true;
  ui.canvas().hits(pixel, hits_);
  // The first hit that isn't skipped decides. The BreakGuidePanel is skipped because this wait
  // itself has put it there, and would otherwise never end.
  for (const engine::CanvasHit& hit : hits_) {
    const auto* panel = hit.object->getInParents<BaseUI>();
    const bool isClosing = panel && panel != own && !panel->EnableDisPlay;
    if (isClosing || (panel && panel->UIID == idOf(PanelType::BreakGuidePanel))) continue;
    const auto* spot = hit.object->get<BaseHotSpot>();
    return !targetButton_ || !spot || spot->button != targetButton_;
  }
  return true;
}

// Other panels cover the edges of some lists. The player can scroll the list even through the hole in the cover.
void GuideClickTargetComp::scrollIntoView() const {
  auto* list = object().getInParents<engine::ScrollView>();
  // A list that still moves is left alone until it rests, so this doesn't work against the
  // player's finger.
  if (list && list->isAtRest()) list->centerOn(object());
}

// The player isn't kept waiting for what has gone. The step begins anew when the target is back.
void GuideClickTargetComp::hidden() {
  const bool wasWaiting = std::exchange(isStartGuide_, false), wasShown = std::exchange(isShowGuide_, false);
  if (wasWaiting) UIManager::Instance().CloseUI(PanelType::BreakGuidePanel);
  // CheckGuide() keeps this from closing the GuidePanel when the tutorial has already gone on to
  // the step of another target.
  if (wasShown && CheckGuide()) UIManager::Instance().CloseUI(PanelType::GuidePanel);
}

// --- its button

void GuideClickTargetComp::ParentButtonUpEvent() {
  GuideManager& guide = GuideManager::Instance();
  if (!guide.IsInPanelLoading() && CheckGuide()) guide.ClickGuideMaskFunc();
  // Listens anew even if the step wasn't its own, which puts it behind the listeners that were
  // added in the meantime.
  listen();
}

void GuideClickTargetComp::InvokeTargetBtnOldUpEvent() {
  if (!targetButton_) return;
  // Taken off before the call, so that only the button's other listeners run and
  // ParentButtonUpEvent() doesn't move the tutorial on.
  released_ = {};
  targetButton_->OnButtonUpEvent();
  listen();
}

const engine::Fields& GuideClickTargetComp::fields() {
  using G = GuideClickTargetComp;
  // The button isn't among the fields, since AddParentButtonUpEvent() takes it from the same
  // object.
  static const engine::Fields list = engine::Fields::of<G>({
      {"ChapterIDs", &G::ChapterIDs, "the chapters of the tutorial's steps that wait for it"},
      {"StepIDs", &G::StepIDs, "their step for each of those chapters"},
      {"IsUseFixConfigToGuide", &G::IsUseFixConfigToGuide, "the hole reaches to the four markers"},
      {"FixLT", &G::FixLT, "the marker of the upper left corner"},
      {"FixRT", &G::FixRT, "the marker of the upper right corner"},
      {"FixRD", &G::FixRD, "the marker of the lower right corner"},
      {"FixLD", &G::FixLD, "the marker of the lower left corner"},
  });
  return list;
}

}  // namespace game
