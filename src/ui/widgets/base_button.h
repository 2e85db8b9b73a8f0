// The button of every panel, and the base of the controls on the screen. A press and a release run callbacks and
// configured actions; a release counts only on one of its hot spots. How it looks is up to its state slots, and a
// button that is Disabled refuses to be touched.
//
// Its callbacks may hide, replace or destroy it. Beside it may stand a ClipPlayer with clips of its own.
#pragma once

#include <vector>

#include "engine/canvas/pointer_target.h"
#include "ui/widgets/base_hot_spot.h"
#include "ui/widgets/button_event.h"
#include "ui/widgets/drag_to_list.h"
#include "ui/widgets/state_slots.h"

namespace game {

class BaseButton : public engine::PointerTarget, public StateSlots {
 public:
  BaseButton() : StateSlots(static_cast<engine::Component&>(*this)) {}

  std::vector<ButtonEvent> buttonDownEventEventlist;
  std::vector<ButtonEvent> buttonUpEventlist;
  std::vector<ButtonEvent> buttonEnterEventlist;
  std::vector<ButtonEvent> buttonExitEventlist;  // when there are any, they hide it at their end
  engine::Event OnButtonDownEvent;
  engine::Event OnButtonUpEvent;
  engine::Event OnEnterEvent;
  engine::Event OnExitEvent;
  engine::Callbacks<const engine::Pointer&> OnBeginDragEvent;
  engine::Callbacks<const engine::Pointer&> OnDragEvent;
  engine::Callbacks<const engine::Pointer&> OnEndDragEvent;

  bool Drag = false;                // it has a use for drags: the list around it gets none
  bool EnableSlotChange = true;     // it shows itself pressed, and refuses touches while Disabled
  bool disabledStateReturn = true;  // false: it takes them even then
  bool ignoreHotSpot = false;       // a release counts wherever the finger lifts
  std::vector<engine::Ref<BaseHotSpot>> hotspots;

  bool OpenSample = false;  // shown again, it is posed by this clip
  ClipMemory oldAnimation;

  void DisplayButton();
  void HideButton();
  void HideHotSpot();
  void ShowHotSpot();
  void PlayAnimation(std::string_view name);

  void PointerDown();
  void PointerUp(const engine::Pointer& pointer);
  void PointerUp();  // wherever the player's fingers are, when one of them lifts

  // Where a finger was on it last, in pixels.
  const engine::Pointer& pointerData() const { return pointerData_; }

  void created() override;
  void shown() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  void pointerLost() override { list_.end(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool refuses() const;
  bool release();  // false: it refuses
  bool isOnHotSpot(engine::Vec2 pixel) const;
  void pressByName() { PointerDown(); }
  void releaseByName() { PointerUp(); }

  std::vector<engine::Ref<BaseHotSpot>> hideSpots_;
  engine::Pointer pointerData_;
  DragToList list_;
  bool isLeaving_ = false;
};

}  // namespace game
