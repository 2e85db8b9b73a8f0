// Owns the UI: five layers and every panel created so far. A panel is created on first use and then kept; closing
// only hides it. There is no panel stack, so opening one panel closes no other.
//
// It knows nothing of profiles, stages or screens; higher layers of the code set the hooks. It is owned by the
// running game. EventSystem, Timer and AudioManager must be created before it and outlive it.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "framework/current.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/panel_type.h"
#include "ui/panels/ui_layout.h"
#include "ui/panels/ui_registry.h"
#include "ui/panels/ui_temp_data.h"
#include "ui/screen_effects.h"
#include "ui/ui_effects.h"

namespace engine {
class Canvas;
class Engine;
class Input;
class Scene;
class Templates;
}  // namespace engine

namespace game {

class UIManager : public Current<UIManager> {
 public:
  explicit UIManager(engine::Engine& engine);
  ~UIManager();

  // Decisions that are left to higher layers of the code. An unset hook has no effect.
  struct Hooks {
    std::function<bool(PanelType)> mayOpen;  // returns whether the panel may be pushed now
    std::function<void()> openStageHUD;      // called when a stage begins
    std::function<void()> openVictory;       // called two seconds after the first victory of a run
    engine::Callbacks<BaseUI&> shown;        // fired when a panel has become visible
    engine::Callbacks<BaseUI&> hidden;       // fired when a panel has finished closing
  };
  Hooks hooks;

  // --- panels ---
  BaseUI* GetUI(int uiid);  // creates the panel if needed; returns null if the registry doesn't have it
  BaseUI* GetUI(PanelType panel) { return GetUI(idOf(panel)); }
  BaseUI* newCopy(int uiid);  // creates a hidden instance of a panel or effect; the caller keeps it
  template <class T>
  T* GetUI(PanelType panel) {  // returns the panel's own logic component
    const BaseUI* found = GetUI(panel);
    return found ? found->object().get<T>() : nullptr;
  }
  void preloadSprites();  // of all panels and effects; see Canvas::preloadSprites()
  void preloadSprites(PanelType panel, std::string_view without) { preloadSprites(idOf(panel), without); }
  bool ContainsUI(PanelType panel) const { return find(idOf(panel)) != nullptr; }
  bool UIisOpen(PanelType panel) const;  // it is visible, which includes its exit clip
  bool UIisEnabled(PanelType panel) const { return UIisEnabled(idOf(panel)); }  // opened and not yet closed
  bool UIisEnabled(int uiid) const;
  std::vector<engine::Ref<BaseUI>> UIList() const;
  double uncoveredAt = -1;  // when a tap last made its own button go, in Timer::realElapsedTime()

  void PushUI(PanelType panel);
  void PushUI(BaseUI* panel);
  void PushUI(PanelType panel, int layoutindex);                // on that layer, clamped to the valid range
  void PushUI(PanelType panel, bool) = delete;                  // keeps a bool from converting to a layer index
  void PushUI(PanelType panel, float time, bool useTimeScale);  // delayed by seconds of game or frame time
  void PushUI(PanelType panel, engine::Vec2 pixel);             // at a screen position, like an effect
  void CloseUI(PanelType panel);
  void CloseUI(BaseUI* panel);
  void ForceCloseUI(PanelType panel);
  void ForceCloseUI(BaseUI* panel);
  void ToggleUI(PanelType panel);
  void win();                               // ends the run that is won, unless it is already over
  void Reset();                             // closes everything immediately and cancels delayed calls
  void destroyPanels();                     // for the end of the game: no panel is shown after it
  void RemoveUIInMem(const BaseUI& panel);  // called when its object is destroyed

  UIEffects effects{*this};            // pooled bars, numbers and hints
  ScreenEffects screenEffects{*this};  // full-screen overlays

  // These queue a panel, without duplicates: the first for PushStartUIList(), AddExtraPush() for the next stage.
  void AddStartPushUI(PanelType panel);
  void PushStartUIList();
  void AddExtraPush(PanelType panel);

  // Shows the confirmation dialog. Either callback may be empty.
  void ShowSureTipWindow(std::string_view text, std::function<void()> sure, std::function<void()> cancel);

  // --- layers ---
  UILayout* GetLayout(int index) const;
  bool CheckLayout(int index) const { return index >= 0 && index < static_cast<int>(layouts_.size()); }
  UILayout& nearestLayout(int index) const;  // logs an index that is out of range
  void PushLayout(int index);                // shows the layer
  void HideLayout(int index);
  float GetUIScaleFactor() const;  // pixels per canvas unit

  // --- data passed between panels ---
  UITempData& GetUIData(PanelType panel) { return data_[panel]; }
  void SetUIData(PanelType panel, UITempData data) { data_[panel] = std::move(data); }
  void ClearUIData(PanelType panel) { data_.erase(panel); }

  // --- pointer input, in pixels from the lower left corner ---
  engine::Vec2 GetPointerPos() const;
  std::span<const engine::Vec2> GetPointerPosList();  // valid until the next call
  bool CheckRay(const engine::Object& object);        // whether the pointer is over it, even if it is covered

  engine::Canvas& canvas() const;
  engine::Input& input() const;
  engine::Templates& templates() const;

 private:
  using Queue = std::vector<PanelType>;

  BaseUI* find(int uiid) const;
  void preloadSprites(int uiid, std::string_view without);
  void pushAll(Queue& queue);
  void PushStageUI();

  engine::Engine& engine_;
  UIRegistry registry_;
  engine::ObjectRef root_;
  engine::ObjectRef closed_;  // the inactive parent of panels that were never pushed
  std::array<engine::Ref<UILayout>, static_cast<std::size_t>(LayoutEnum::Total)> layouts_;
  std::map<int, engine::Ref<BaseUI>> panels_;
  std::map<PanelType, UITempData> data_;
  Queue startPushList_;
  Queue extraPush_;
  std::vector<engine::Vec2> pointers_;
  engine::Registration stageChanged_;
  engine::Registration victory_;
};

}  // namespace game
