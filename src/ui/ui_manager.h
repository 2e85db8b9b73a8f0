// The user interface: five layers, and every panel that was opened so far. A panel is made when it is first asked
// for and kept; closing only hides it. There is no stack: opening one panel closes no other.
//
// It knows no profile, stage or screen: the floors above fill in the hooks. Belongs to the running game; events,
// clock and sound stand before it and end after it.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <span>
#include <string_view>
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

  // What the floors above decide. One that nobody has set changes nothing.
  struct Hooks {
    std::function<bool(PanelType)> mayOpen;  // whether it may be pushed now
    std::function<void()> openStageHUD;      // a stage begins
    std::function<void()> openVictory;       // two seconds after the first victory of a run
    engine::Callbacks<BaseUI&> shown;        // a panel has become visible
    engine::Callbacks<BaseUI&> hidden;       // a panel's closing has ended
  };
  Hooks hooks;

  // --- panels ---
  BaseUI* GetUI(int uiid);  // made when it is not there yet; none when the registry has no such panel
  BaseUI* GetUI(PanelType panel) { return GetUI(idOf(panel)); }
  BaseUI* newCopy(int uiid);  // one more of a panel or effect, not shown yet; whoever asks keeps it
  template <class T>
  T* GetUI(PanelType panel) {  // the component with the panel's own rules
    const BaseUI* found = GetUI(panel);
    return found ? found->object().get<T>() : nullptr;
  }
  bool ContainsUI(PanelType panel) const { return find(idOf(panel)) != nullptr; }
  bool UIisOpen(PanelType panel) const;  // it can be seen, also while its exit clip plays
  bool UIisEnabled(PanelType panel) const { return UIisEnabled(idOf(panel)); }  // it was opened and not closed
  bool UIisEnabled(int uiid) const;
  std::vector<engine::Ref<BaseUI>> UIList() const;

  void PushUI(PanelType panel);
  void PushUI(BaseUI* panel);
  void PushUI(PanelType panel, int layoutindex);                // onto that layer, or the nearest that there is
  void PushUI(PanelType panel, bool) = delete;                  // a flag is no layer
  void PushUI(PanelType panel, float time, bool useTimeScale);  // after so many seconds of game or frame time
  void CloseUI(PanelType panel);
  void CloseUI(BaseUI* panel);
  void ForceCloseUI(PanelType panel);
  void ForceCloseUI(BaseUI* panel);
  void ToggleUI(PanelType panel);
  void Reset();                             // closes everything at once and cancels what is due later
  void RemoveUIInMem(const BaseUI& panel);  // its object has ended

  UIEffects effects{*this};            // many small ones
  ScreenEffects screenEffects{*this};  // those that cover the screen

  // Queued once each, for PushStartUIList() and for the next stage.
  void AddStartPushUI(PanelType panel);
  void PushStartUIList();
  void AddExtraPush(PanelType panel);

  // Asks the player; each answer may be without a callback.
  void ShowSureTipWindow(std::string_view text, std::function<void()> sure, std::function<void()> cancel);

  // --- layers ---
  UILayout* GetLayout(int index) const;
  bool CheckLayout(int index) const { return index >= 0 && index < static_cast<int>(layouts_.size()); }
  void PushLayout(int index);  // shows it
  void HideLayout(int index);
  float GetUIScaleFactor() const;  // pixels for each unit of the canvas

  // --- what panels leave for each other ---
  UITempData& GetUIData(PanelType panel) { return data_[panel]; }
  void ClearUIData(PanelType panel) { data_.erase(panel); }

  // --- the player's hands, in pixels from the lower left corner ---
  engine::Vec2 GetPointerPos() const;
  std::span<const engine::Vec2> GetPointerPosList();  // good until it is asked again
  bool CheckRay(const engine::Object& object);        // whether the pointer is on it, whatever lies in front

  engine::Canvas& canvas() const;
  engine::Input& input() const;
  engine::Scene& scene() const;
  engine::Templates& templates() const;

 private:
  using Queue = std::vector<PanelType>;

  BaseUI* find(int uiid) const;
  void pushAll(Queue& queue);
  void PushStageUI();
  void win();

  engine::Engine& engine_;
  UIRegistry registry_;
  engine::ObjectRef root_;
  engine::ObjectRef closed_;  // panels that were never pushed wait here, unseen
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
