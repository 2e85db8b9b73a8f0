// The dark cover of a tutorial step, with a lit hole round its target. Touches pass only through the hole; one on
// the cover completes the step if the row says so, or if there is nothing to touch in the hole. Its element fills
// the screen and has its pivot in the middle, so all points here are in canvas units from the screen's centre.
#pragma once

#include <optional>

#include "engine/canvas/graphic.h"
#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"
#include "framework/tables/rows/guide_tables.h"
#include "screens/tutorial/guide_manager.h"

namespace game {

class GuideClickTargetComp;

class GuideMask final : public engine::Graphic {
 public:
  engine::Color lamp, shadow;  // the paper's lit edge, and the shadow that it casts into the hole

  void SetResGuideInfo(const ResGuide& info);
  void SetHLRectTarget(GuideClickTargetComp* target);  // may be null
  void placeHole();  // follows a target that has moved; costs nothing if it hasn't

  const std::optional<engine::Rect>& hole() const { return hole_; }
  std::optional<engine::Vec2> targetPoint() const;
  bool isAllScreenReciveClick() const;  // a touch on the cover completes the step

  bool takesTouch(engine::Vec2 local) const override;
  void build(engine::GraphicMesh& mesh, engine::Rect rect, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();

 private:
  std::optional<engine::Rect> targetRect() const;
  float cornerRadius() const;

  ResGuide info_;
  engine::Ref<GuideClickTargetComp> target_;
  std::optional<engine::Rect> hole_;
};

// Turns a touch on the cover into a completed step, if that step was already shown when the touch began. A sibling
// of the GuideMask.
class GuideMaskEventHandler final : public engine::PointerTarget {
 public:
  bool pointerDown(const engine::Pointer&) override;
  void pointerUp(const engine::Pointer&) override;

 private:
  GuideStep pressed_;
};

}  // namespace game
