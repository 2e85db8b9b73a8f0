// The tin hand that shows what to do: it taps the target, or drags away from it again and again.
#pragma once

#include <optional>
#include <span>

#include "engine/core/math.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "framework/tables/rows/guide_tables.h"

namespace game {

class GuideFinger final : public engine::Component {
 public:
  engine::ObjectRef GuideClickT, GuideDragT;  // the tapping and the dragging hand; each may have a "Ripple"

  void SetResGuideInfo(const ResGuide& info);
  void SetOrigin(engine::Vec2 target) { originPos_ = target; }      // in canvas units from the screen's centre
  void SetGuideDragDiffPos(engine::Vec2 drag) { diffPos_ = drag; }  // kept until the next one
  void ShowGuideFinger();
  void HideAll();
  void PlayGuidePointerVfx();  // a ripple under the fingertip

  // What the hand covers, if it is shown for this step, now or once the text is typed.
  std::optional<engine::Rect> room() const;

  void frame() override;
  void hidden() override { HideAll(); }
  static const engine::Fields& fields();

 private:
  const engine::ObjectRef& hand() const { return isDrag() ? GuideDragT : GuideClickT; }
  bool isDrag() const { return info_.passGuideWay == PassGuideWay::Drag; }
  void RefreshDrag();
  void SetPos();
  bool isMirrored() const;

  ResGuide info_;
  engine::Vec2 originPos_{0, 0}, diffPos_{0, 0};
  bool isShowed_ = false;
  float dragTick_ = 0;
};

// Lets the clip of a hand call its GuideFinger.
class GuideFingerPointer final : public engine::Component {
 public:
  engine::Ref<GuideFinger> finger;

  void PlayGuidePointerVfx();

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();
};

}  // namespace game
