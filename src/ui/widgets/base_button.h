// The button of all panels, and the base of the on-screen controls. A press and a release run callbacks and
// configured actions; a release counts only on one of the button's hot spots. Its state slots define its
// appearance, and a Disabled button ignores input.
//
// A panel's button also ignores a press in its first moment, because that was aimed at what lay there before, and
// must not spend or lose anything. The on-screen controls of a fight listen at once. But no button except a stick
// hears the second tap of a double tap whose first one removed a button above it, such as the cross of a window.
//
// Its callbacks may hide, replace or destroy it. Its object may also have a ClipPlayer with the button's own
// clips.
#pragma once

#include <vector>

#include "engine/canvas/pointer_target.h"
#include "engine/scene/event.h"
#include "ui/lists/drag_to_list.h"
#include "ui/widgets/button_event.h"
#include "ui/widgets/clip_memory.h"
#include "ui/widgets/state_slots.h"

namespace game {

class BaseHotSpot;

class BaseButton : public engine::PointerTarget, public StateSlots {
 public:
  // Seconds of frame time since the button or its panel has appeared. A finger that goes on tapping the same spot
  // hasn't looked yet, and is ignored for the longer time.
  static constexpr float deafTime = 0.3f, longestDeafTime = 0.7f;

  BaseButton() : StateSlots(static_cast<engine::Component&>(*this)) {}

  std::vector<ButtonEvent> buttonDownEventEventlist;
  std::vector<ButtonEvent> buttonUpEventlist;
  std::vector<ButtonEvent> buttonEnterEventlist;
  std::vector<ButtonEvent> buttonExitEventlist;  // if there are any, one of them must hide the button
  engine::Event OnButtonDownEvent;
  engine::Event OnButtonUpEvent;
  engine::Event OnEnterEvent;
  engine::Event OnExitEvent;
  engine::Callbacks<const engine::Pointer&> OnBeginDragEvent;
  engine::Callbacks<const engine::Pointer&> OnDragEvent;
  engine::Callbacks<const engine::Pointer&> OnEndDragEvent;

  bool Drag = false;                // it handles drags itself instead of passing them to its list
  bool EnableSlotChange = true;     // it shows the Pressed state and ignores input while Disabled
  bool disabledStateReturn = true;  // if false, it accepts input even while Disabled
  bool ignoreHotSpot = false;       // a release counts anywhere
  int dragsOfATap = 0;              // in a list: a finger that slips by so many drag events still clicks
  float rest = 0;                   // seconds that a finger must rest before it clicks the spot of its last tap
  std::vector<engine::Ref<BaseHotSpot>> hotspots;

  bool OpenSample = false;  // poses the button by oldAnimation whenever it is shown
  ClipMemory oldAnimation;

  void InitEvent();   // binds its press and release actions; for a new button, created() does it
  void appearAnew();  // starts its first moment again, in which it ignores hasty taps
  void DisplayButton();
  void HideButton();
  void HideHotSpot();
  void ShowHotSpot();
  void PlayAnimation(std::string_view name);

  void PointerDown();
  void PointerUp(const engine::Pointer& pointer);
  void PointerUp();  // a release by code: it tests all current pointers against the hot spots

  // The last pointer event on the button; its position is in pixels.
  const engine::Pointer& pointerData() const { return pointerData_; }

  void created() override;
  void shown() override;
  void hidden() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  void pointerLost() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool isDeafTo(const engine::Pointer& pointer) const;
  bool refuses() const;
  bool release();  // returns false if the button ignores input
  bool isOnHotSpot(engine::Vec2 pixel) const;
  void pressByName() { PointerDown(); }
  void releaseByName() { PointerUp(); }

  std::vector<engine::Ref<BaseHotSpot>> hideSpots_;
  engine::Pointer pointerData_;
  DragToList list_;
  int drags_ = 0;  // events since the press
  double shownAt_ = 0;
  double pressedAt_ = 0;
  double heardAt_ = -1;              // the last press that counted
  std::vector<int> ignoredFingers_;  // whose press was ignored
  bool isLeaving_ = false;
};

}  // namespace game
