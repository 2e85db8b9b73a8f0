// The move panel: a floating stick that jumps to where a finger lands on the hot spot. The panel's pivot is the
// stick's centre.
#pragma once

#include <span>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class ClipPlayer;
struct Operation;
}  // namespace engine

namespace game {

class BaseButton;
class BaseHotSpot;
class MoveStickRender;

class PlayerMove final : public engine::Component {
 public:
  engine::Ref<BaseHotSpot> hotspot;
  engine::Ref<BaseButton> moveBtn;  // The template binds its press and release to the two operations.
  engine::Ref<MoveStickRender> stick;
  engine::ObjectRef normalContent;
  engine::ObjectRef MoveRangeBtn;    // the target of the tutorial's move step
  engine::ObjectRef GuideMoveStick;  // the tutorial's hint
  engine::Ref<engine::ClipPlayer> GuideMoveStickDragAni;

  void OnButtonDown();
  void OnButtonUp();
  void ResetPos();
  void ShowGuideMoveStick();
  void HideGuideMoveStick();

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void completeMoveStep();
  void placeStick(engine::Vec2 pixel);

  int finger_ = 0;  // the one that pressed last
  engine::Registration showsGuide_;
};

}  // namespace game
