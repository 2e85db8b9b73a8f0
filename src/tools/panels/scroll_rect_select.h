// A row of buttons that follows the finger. When it is released, the nearest button snaps into the middle and is
// pressed. The clip `enterClip` poses each button by its distance from the middle.
#pragma once

#include <string>
#include <vector>

#include "engine/canvas/element.h"
#include "engine/canvas/pointer_target.h"
#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;

class ScrollRectSelect final : public engine::PointerTarget {
 public:
  engine::Ref<engine::Element> content, viewRect;  // the row, anchored at its left end, and the window
  engine::Curve LerpCurve = engine::Curve::linear();
  float LerpTime = 1;  // seconds for half a step or more
  bool Horizontal = true;
  float dB = 1;  // how far the row moves for a drag of one unit
  bool AllowAddSlotEvent = true, AllowPressedEvent = true;
  std::string Slot;  // the template of a button, in the bundle "tools"
  std::string enterClip;
  // The buttons are added by code, and a press goes out as PressedEvent in place of switching their states.
  bool RightInit = false;

  engine::Callbacks<BaseButton&> AddSlotEvent, PressedEvent;
  engine::Ref<BaseButton> NowPressedButton;

  int Select() const { return select_; }
  void Select(int index);  // clamped; -1 without buttons
  float Range() const { return range_; }
  void Range(float steps);  // over how many steps the pose fades
  float HSpace() const;
  void HSpace(float space);
  int maxNum() const { return static_cast<int>(buttonList_.size()); }

  void Init();
  void UpdatePos();  // starts the snap to the selected button
  void Press();
  void Add(BaseButton& button);
  void Insert(int index);
  BaseButton* Get(int index) const;
  void Remove(int index);
  void Clear();
  void selectOnRelease(BaseButton& button);

  void firstFrame() override;
  void frame() override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  static const engine::Fields& fields();

 private:
  float slotWidth() const;
  float step() const { return slotWidth() + HSpace(); }
  float rowX() const { return content ? content->position().x : 0; }
  void moveRow(float x) const;
  void adopt(BaseButton& button);
  void CheckSelectAndIndex();
  void UpdateSelectAnimation() const;
  void UpdatePressed();

  std::vector<engine::Ref<BaseButton>> buttonList_;
  int select_ = 0;
  float range_ = 2;
  float nowPosX_ = 0, offSetMax_ = 0, nowTime_ = 0;
  float dragStartX_ = 0, pointerStartX_ = 0;
};

}  // namespace game
