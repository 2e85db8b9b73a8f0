/*
 * Creates the UI's layers and opens, closes and caches the panels on them. A panel is copied from
 * its template when it is first needed, kept by its id and handed to a layer each time it opens;
 * closing leaves it cached. Short-lived effects are copied the same way, but live in the pools of
 * `effects`. Stage and victory events arrive through listeners that the constructor registers, and
 * delayed opening goes through SceneUIManager. When a panel's object is destroyed, RemoveUIInMem
 * must drop it from all of these places.
 */
#include "ui/ui_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/ui_sure_tip_window.h"
#include "ui/tweens/scene_ui_manager.h"

namespace game {
namespace {

// The position in this list is the layer's index, from bottom to top. The constructor reads one
// name for each element of `layouts_`, so both must have the same length.
constexpr std::string_view layerNames[] = {"SceneTip_0", "PlayerControllerUI_1", "Normal_2", "Pop_3", "Top_4"};

}  // namespace

UIManager::UIManager(engine::Engine& engine) : engine_(engine), registry_(engine.assets, engine.templates) {
  engine::Object& root = engine.scene.create("UI");
  root_ = &root;
  for (int i = 0; i < static_cast<int>(layouts_.size()); ++i) {
    const auto slot = static_cast<std::size_t>(i);
    engine::CanvasLayer& layer = engine.canvas.addLayer(std::string(layerNames[slot]), i, &root);
    layouts_[slot] = &layer.object().add<UILayout>(i);
  }
  // New copies are created under this object. Because it is inactive, they aren't active in the
  // hierarchy even before newCopy switches them off.
  closed_ = &engine.scene.create("Closed", &root);
  closed_->setActive(false);

  EventSystem& events = EventSystem::Instance();
  stageChanged_ = events.AddListener(EventType::STAGE_CHANGE, [this](EventArguments) { PushStageUI(); });
  // The game counts as won immediately, but is over only when `win` runs as the callback of the
  // slow motion.
  victory_ = events.AddListener(EventType::VICTORY, [this](EventArguments) {
    GameManager::Instance().isWon = true;
    Timer::Instance().TimerSlow(0.3f, 2, [this] { win(); });
  });
}

// Panels release their time stops when they are destroyed, so destroy them while everything they use still exists.
UIManager::~UIManager() {
  if (root_) root_->destroy();
}

// --- panels

BaseUI* UIManager::find(int uiid) const {
  // Null both for a panel that was never created and for one whose object is gone; GetUI then
  // makes a new copy in either case.
  const auto found = panels_.find(uiid);
  return found == panels_.end() ? nullptr : found->second.get();
}

BaseUI* UIManager::GetUI(int uiid) {
  if (BaseUI* known = find(uiid)) return known;
  BaseUI* panel = newCopy(uiid);
  if (panel) panels_[uiid] = panel;
  return panel;
}

// Doesn't cache: every call makes another instance, which the effect pools need. Panels are cached
// by GetUI.
BaseUI* UIManager::newCopy(int uiid) {
  const auto from = registry_.find(uiid);
  if (!from) return nullptr;
  engine::Object& object = from->copy(engine_.scene, closed_.get());
  // Keeps the copy hidden when it later moves from "Closed" to a visible layer, until it is
  // opened.
  object.setActive(false);
  auto* panel = object.get<BaseUI>();
  // RemoveUIInMem needs this id to tell a panel from an effect and to find its cache entry.
  panel->UIID = uiid;
  return panel;
}

void UIManager::preloadSprites() {
  for (const auto& [uiid, name] : registry_.names()) preloadSprites(uiid, {});
}

void UIManager::preloadSprites(int uiid, std::string_view without) {
  if (!engine_.assets.decodesImages) return;  // nothing will be drawn
  if (const auto source = registry_.find(uiid)) canvas().preloadSprites(*source, without);
}

// Never creates the panel. One under an inactive parent, such as a hidden layer, counts as closed.
bool UIManager::UIisOpen(PanelType panel) const {
  const BaseUI* found = find(idOf(panel));
  return found && found->object().activeInHierarchy();
}

bool UIManager::UIisEnabled(int uiid) const {
  const BaseUI* found = find(uiid);
  return found && found->EnableDisPlay;
}

// Returns a copy, so that callers can close or destroy panels while they loop over it. They must
// check each reference again, as Reset does.
std::vector<engine::Ref<BaseUI>> UIManager::UIList() const {
  std::vector<engine::Ref<BaseUI>> all;
  for (const auto& [id, panel] : panels_)
    if (panel) all.push_back(panel);
  return all;
}

void UIManager::PushUI(PanelType panel) {
  // The hook is asked before GetUI, so a refused panel isn't even created. Without a hook,
  // everything may open. The overloads that take a pointer, a layer or a pixel don't ask it.
  if (!hooks.mayOpen || hooks.mayOpen(panel)) PushUI(GetUI(panel));
}

void UIManager::PushUI(BaseUI* panel) {
  if (!panel || !CheckLayout(panel->layout)) return;
  GetLayout(panel->layout)->PushUI(*panel);
  EventSystem::Instance().PostEvent(EventType::HidePowerInfoBox);
}

void UIManager::PushUI(PanelType panel, int layoutindex) {
  if (BaseUI* found = GetUI(panel)) nearestLayout(layoutindex).PushUI(*found);
}

// `mayOpen` is asked when the time is up, not now. Reset cancels an opening that is still pending.
void UIManager::PushUI(PanelType panel, float time, bool useTimeScale) {
  SceneUIManager::Instance().UpdateAction(
      {.OverAction = [this, panel] { PushUI(panel); }, .CostTime = time, .UseTimeScale = useTimeScale});
}

// Shown as an effect on the panel's own layer, without going through UILayout::PushUI.
void UIManager::PushUI(PanelType panel, engine::Vec2 pixel) { effects.PushSFX(GetUI(panel), pixel); }

void UIManager::CloseUI(PanelType panel) {
  if (UIisOpen(panel)) CloseUI(find(idOf(panel)));
}

void UIManager::CloseUI(BaseUI* panel) {
  if (panel) panel->OnExit();
}

// Unlike CloseUI, this also reaches a panel that exists but isn't open.
void UIManager::ForceCloseUI(PanelType panel) { ForceCloseUI(find(idOf(panel))); }

void UIManager::ForceCloseUI(BaseUI* panel) {
  if (panel) panel->ForceClose();
}

void UIManager::ToggleUI(PanelType panel) { UIisOpen(panel) ? CloseUI(panel) : PushUI(panel); }

void UIManager::Reset() {
  // Without this, a delayed PushUI could open a panel after the reset.
  SceneUIManager::Instance().Reset();
  for (const engine::Ref<BaseUI>& panel : UIList())
    if (panel) panel->ForceClose();
  effects.Reset();
}

void UIManager::destroyPanels() {
  // Cleared first, so that events during the teardown no longer reach the hooks' owners.
  hooks.mayOpen = {};
  hooks.openStageHUD = hooks.openVictory = {};
  if (!root_) return;
  root_->setActive(false);  // A panel that another one opens from now on stays hidden, and is destroyed too.
  // Destroying a panel can add or remove siblings, so the list is read again each time instead of
  // being iterated. The layers and "Closed" themselves remain, but the root stays inactive.
  for (const engine::Object* parent : root_->children())
    while (!parent->children().empty()) parent->children().back()->destroy();
}

void UIManager::RemoveUIInMem(const BaseUI& panel) {
  if (UIRegistry::isEffect(panel.UIID)) return effects.RemoveSFXInMem(panel);
  // While the whole UI is being destroyed, some layers may be gone before the panels are.
  for (const auto& layout : layouts_)
    if (layout) layout->RemoveUI(panel);
  panels_.erase(panel.UIID);
}

void UIManager::ShowSureTipWindow(std::string_view text, std::function<void()> sure,
                                  std::function<void()> cancel) {
  auto* window = GetUI<UISureTipWindow>(PanelType::SureTipWindow);
  if (!window) return;
  window->ShowMessage(text, std::move(sure), std::move(cancel));
  // The pointer overload doesn't ask `mayOpen`, so a question to the player is shown even while
  // other panels are refused.
  PushUI(find(idOf(PanelType::SureTipWindow)));
}

// --- queues

static void addOnce(std::vector<PanelType>& queue, PanelType panel) {
  // A panel that is queued twice opens once, at the place of its first request.
  if (std::ranges::find(queue, panel) == queue.end()) queue.push_back(panel);
}

void UIManager::AddStartPushUI(PanelType panel) { addOnce(startPushList_, panel); }
void UIManager::AddExtraPush(PanelType panel) { addOnce(extraPush_, panel); }
void UIManager::PushStartUIList() { pushAll(startPushList_); }

void UIManager::pushAll(Queue& queue) {
  // The queue is emptied before anything opens. A panel queued by one that opens here waits for
  // the next run and can't disturb this loop.
  for (const PanelType panel : std::exchange(queue, {})) PushUI(panel);
}

// --- game events

void UIManager::PushStageUI() {
  if (hooks.openStageHUD) hooks.openStageHUD();
  pushAll(extraPush_);
}

void UIManager::win() {
  GameManager& game = GameManager::Instance();
  // If the game has already ended by the time the slow motion calls this, the victory panel
  // doesn't open.
  if (game.IsGameOver) return;
  game.IsGameOver = true;
  if (hooks.openVictory) hooks.openVictory();
}

// --- layers

UILayout* UIManager::GetLayout(int index) const {
  if (CheckLayout(index)) return layouts_[static_cast<std::size_t>(index)].get();
  engine::logError("UI对应的层级不存在场景中");
  return nullptr;
}

// Always picks an existing index, and logs when it had to change it: with five layers, 7 becomes 4
// and -2 becomes 0.
UILayout& UIManager::nearestLayout(int index) const {
  const int nearest = std::clamp(index, 0, static_cast<int>(layouts_.size()) - 1);
  if (index > nearest) engine::logError("UIManager.PushUI: PushUI 在 [{}] 层 失败,已设置为最高层.", index);
  if (index < nearest) engine::logError("UIManager.PushUI: PushUI 在 [{}] 层 失败,已设置为最底层.", index);
  return *GetLayout(nearest);
}

void UIManager::PushLayout(int index) {
  if (UILayout* layout = GetLayout(index)) layout->OnEnter();
}

void UIManager::HideLayout(int index) {
  if (UILayout* layout = GetLayout(index)) layout->OnExit();
}

// Pixels per canvas unit, taken from layer 1 on behalf of the whole UI.
float UIManager::GetUIScaleFactor() const {
  return layouts_[1]->object().get<engine::CanvasLayer>()->unitPixels();
}

// --- engine access and pointer input

engine::Canvas& UIManager::canvas() const { return engine_.canvas; }
engine::Input& UIManager::input() const { return engine_.input; }
engine::Templates& UIManager::templates() const { return engine_.templates; }

engine::Vec2 UIManager::GetPointerPos() const { return engine_.input.mousePosition(); }

// Never empty: without touches it holds the mouse position. The span refers to a member, so it is
// valid only until the next call.
std::span<const engine::Vec2> UIManager::GetPointerPosList() {
  pointers_.clear();
  for (const engine::Touch& touch : engine_.input.touches()) pointers_.push_back(touch.position);
  if (pointers_.empty()) pointers_.push_back(GetPointerPos());
  return pointers_;
}

// True even if something else covers the object, since all hits count and not just the topmost. A
// hit on a child of the object doesn't count.
bool UIManager::CheckRay(const engine::Object& object) {
  std::vector<engine::CanvasHit> hits;
  engine_.canvas.hits(GetPointerPos(), hits);
  return std::ranges::any_of(hits, [&](const engine::CanvasHit& hit) { return hit.object == &object; });
}

}  // namespace game
