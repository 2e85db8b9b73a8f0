// The lifecycle of a panel; the root of every panel template has one. UIManager creates the panel, adds it to a
// layer and opens it with OnEnter(). OnExit() closes it, and ForceClose() closes it immediately. Panel-specific
// logic goes in a sibling component that listens to the three events. A closed panel is only hidden and is reused.
//
// A panel with exit actions stays visible until DisableSceneObject() is called, usually by an event at the end of
// its exit clip.
#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/clips/clip_player.h"
#include "engine/scene/event.h"
#include "engine/scene/object.h"
#include "ui/panels/event_args.h"
#include "ui/widgets/clip_memory.h"

namespace game {

class ExtraUI;

enum class UIActionEnum { PlayAnimation1String, Disable, ShowButton, PlaySound, PlayAnimationWithSceneObject };

// One configured action of a panel.
struct UIEvent : ConfiguredAction<UIActionEnum, UIActionEnum::PlayAnimation1String> {
  void Invoke(bool flag) const;  // `flag` is true when the panel opens
};

class BaseUI final : public engine::Component {
 public:
  int UIID = -1;              // the registry id; up to 9999 are panels, higher ones UI effects
  int layout = 2;             // its default layer; see LayoutEnum
  int index = 0;              // the sort order within its layer; higher is in front
  bool isReturnUI = false;    // the "back to the fight" button closes it
  bool isPushGiftUI = false;  // opening it may trigger a gift offer
  std::vector<engine::Ref<ExtraUI>> ExtraUIList;

  std::vector<UIEvent> UIEnterEventlist;
  std::vector<UIEvent> UIExitEventlist;
  engine::Event OnEnterEvent;
  engine::Event OnExitEvent;
  engine::Event OnForceExitEvent;

  bool EnableDisPlay = false;        // it is open; already false while its exit clip plays
  bool isPlayAnimation = true;       // false skips the next PlayAnimation(), to open without a clip
  std::function<void()> OverAction;  // called whenever DisableSceneObject() hides it

  double enteredAt = 0;  // in Timer::realElapsedTime(), for its buttons: see BaseButton::deafTime

  void OnEnter();  // does nothing if it is already open
  void OnExit();   // also runs if it is not open
  void ForceClose();
  void Close();
  void SetIsEnabled(bool isEnabled);  // runs no configured actions
  void EnableSceneObject();
  void DisableSceneObject();  // does nothing if the panel has been reopened meanwhile

  void SortInTransform();
  void Hide();
  void Show();
  void SetPos(engine::Vec2 pixel);

  void PlayAnimation(std::string_view name, bool isReverse = false);
  void PlayAnimationReverse(std::string_view name) { PlayAnimation(name, true); }
  void PlayAnimationByIndex(int index);
  void SampleAnimation();
  void PlayAnimtion(const engine::CallValue& value);  // plays clip `text` on its BaseSlot's scene object `number`
  void PlaySound(std::string_view soundName);
  void CloseButton(int index);  // `index` refers to the buttons of its BaseSlot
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
