// The life of a panel: one on the root of each panel's template. UIManager makes the panel, gives it to a layer
// and opens it by OnEnter(); OnExit() closes it, ForceClose() at once. Rules of its own stand in a component
// beside it, which listens to the three events. The object stays and is shown again next time.
//
// A panel with exit actions stays visible until something calls DisableSceneObject: an event at the end of its
// exit clip.
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "engine/clips/clip_player.h"
#include "engine/scene/event.h"
#include "ui/panels/event_args.h"
#include "ui/panels/extra_ui.h"
#include "ui/widgets/clip_memory.h"

namespace game {

enum class UIActionEnum { PlayAnimation1String, Disable, ShowButton, PlaySound, PlayAnimationWithSceneObject };

// One configured action of a panel.
struct UIEvent : ConfiguredAction<UIActionEnum, UIActionEnum::PlayAnimation1String> {
  void Invoke(bool flag) const;  // true: the panel enters
};

class BaseUI final : public engine::Component {
 public:
  int UIID = -1;              // as the registry has it; up to 9999 panels, above them effects
  int layout = 2;             // the layer where it is at home, see LayoutEnum
  int index = 0;              // among the panels of its layer: higher ones lie in front
  bool isReturnUI = false;    // the button back to the fight closes it
  bool isPushGiftUI = false;  // its opening may offer a gift
  std::vector<engine::Ref<ExtraUI>> ExtraUIList;

  std::vector<UIEvent> UIEnterEventlist;
  std::vector<UIEvent> UIExitEventlist;
  engine::Event OnEnterEvent;
  engine::Event OnExitEvent;
  engine::Event OnForceExitEvent;

  bool EnableDisPlay = false;        // it is open; false already while its exit clip plays
  bool isPlayAnimation = true;       // false: the next PlayAnimation is left out, to open without an entrance
  std::function<void()> OverAction;  // whenever DisableSceneObject hides it

  void OnEnter();  // nothing when it is open
  void OnExit();   // also when it is not open
  void ForceClose();
  void Close();
  void SetIsEnabled(bool isEnabled);  // without any actions
  void EnableSceneObject();
  void DisableSceneObject();  // nothing when it was opened again meanwhile

  void SortInTransform();
  void Hide();
  void Show();
  void SetPos(engine::Vec2 pixel);

  void PlayAnimation(std::string_view name, bool isReverse = false);
  void PlayAnimationReverse(std::string_view name) { PlayAnimation(name, true); }
  void PlayAnimationByIndex(int index);
  void SampleAnimation();
  void PlayAnimtion(const engine::CallValue& value);  // the clip `text` on scene object `number` of its BaseSlot
  void PlaySound(std::string_view soundName);
  void CloseButton(int index);  // of its BaseSlot
  void OpenButton(int index);

  void SetAction(int index, std::function<void()> action);
  void InvokeAction(int index);

  void created() override;
  void hidden() override;
  void destroyed() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  engine::ClipPlayer* animation() const { return object().get<engine::ClipPlayer>(); }
  void PlayForward(std::string_view name) { PlayAnimation(name); }

  ClipMemory memory_;
  std::vector<std::function<void()>> actions_;
};

}  // namespace game

template <>
struct engine::EnumNames<game::UIActionEnum> {
  static constexpr std::string_view names[] = {"PlayAnimation1String", "Disable", "ShowButton", "PlaySound",
                                               "PlayAnimationWithSceneObject"};
};
