// The display of one state of a button or another widget: a direct child that is shown while the widget is in that
// state (see state_slots.h). Its actions (clips, sounds) are the widget's only feedback. A slot with exit actions
// stays visible until one of them hides it; they start no clip on a hidden object.
#pragma once

#include <vector>

#include "engine/clips/clip_player.h"
#include "engine/scene/event.h"
#include "engine/scene/object.h"
#include "ui/panels/event_args.h"
#include "ui/widgets/clip_memory.h"

namespace game {

enum class ButtonStateSlotActionEnum {
  PlayAnimation,
  DisplaySceneObject,
  HideObject,
  PlayAnimationAndCheckOldState,  // only if the slot was last entered with ButtonStateType1
  SceneObjectPlayAnimation,
  PlaySound,
};

struct ButtonStateSlotEvent
    : ConfiguredAction<ButtonStateSlotActionEnum, ButtonStateSlotActionEnum::PlayAnimation> {
  void Invoke() const;
  bool playsHiddenClip() const;  // whether it would start a clip on an object that is not visible
};

class ButtonStateSlot final : public engine::Component {
 public:
  ButtonStateType stateType = ButtonStateType::Normal;
  std::vector<ButtonStateSlotEvent> SlotEnterEventlist;
  std::vector<ButtonStateSlotEvent> SlotExitEventlist;
  std::vector<ButtonStateSlotEvent> SlotInitEventlist;
  engine::Event OnEnterEvent;
  engine::Event OnExitEvent;  // also fired whenever the slot is hidden for any other reason
  engine::Event OnInitEvent;
  std::vector<engine::Event> OverEvent;  // its clips fire these by index

  bool OpenSample = false;  // whenever it is shown, it is posed as its last clip left it
  ClipMemory oldAnimation;

  void Init();  // binds its actions; later calls do nothing
  void OnEnter(ButtonStateType type);
  void OnExit();
  void OnInit();
  void PlayAnimation(std::string_view name, bool reverse);
  void PlayOverEvent(int id);
  void PlaySound(std::string_view name);
  ButtonStateType oldType() const { return oldType_; }

  void shown() override;
  void hidden() override { OnExitEvent(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  engine::ClipPlayer* animation() const { return object().get<engine::ClipPlayer>(); }
  void play(std::string_view name) { PlayAnimation(name, false); }

  ButtonStateType oldType_ = ButtonStateType::Disabled;
  bool isBound_ = false;
};

}  // namespace game

template <>
struct engine::EnumNames<game::ButtonStateSlotActionEnum> {
  static constexpr std::string_view names[] = {"PlayAnimation",
                                               "DisplaySceneObject",
                                               "HideObject",
                                               "PlayAnimationAndCheckOldState",
                                               "SceneObjectPlayAnimation",
                                               "PlaySound"};
};
