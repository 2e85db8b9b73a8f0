/*
 * Turns the finger's offset from the stick's centre into a vector of length 1 at most and keeps it
 * as the input value of VorMoveStick. MoveStickRender listens to materButton: a press reads the
 * centre that the panel stored, a drag writes the vector, and a release clears it. A release
 * without a drag may start a short move by itself, which frame() ends. The holder must pass itself
 * to Init() first, since the render follows no finger without it.
 */
#include "screens/controls/vor_move_stick.h"

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/input/input_names.h"
#include "framework/timer.h"
#include "screens/controls/control_tools.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

// --- the holder

void VorMoveStick::created() {
  xyAxesInput.setK(inputID_);
  moveStickRender_ = object().get<MoveStickRender>();
  if (moveStickRender_) moveStickRender_->Init(*this);
}

void VorMoveStick::hidden() {
  if (moveStickRender_) moveStickRender_->Reset();
}

// --- the render's look

// The calls that the template binds to the press run before this listener, so the panel has stored the centre.
void MoveStickRender::created() {
  if (!materButton) return;
  listeners_[0] = materButton->OnButtonDownEvent.add([this] { press(); });
  listeners_[1] = materButton->OnDragEvent.add([this](const engine::Pointer& pointer) { drag(pointer); });
  listeners_[2] = materButton->OnButtonUpEvent.add([this] { release(); });
}

void MoveStickRender::Init(VorMoveStick& holder) {
  vorStick_ = &holder;
  // A knob set by the template is kept. One made here is a child of the stick, so its position is
  // an offset from the stick.
  if (!pointT) CreatePoint();
  UpdateStruct();
}

void MoveStickRender::CreatePoint() {
  engine::Object& knob = scene().create("indicator", &object());
  pointT = &knob.add<engine::Element>();
  knob.add<engine::Image>();
}

void MoveStickRender::frame() {
  UpdateStruct();
  // An empty tapMoveLeft_ means that no tap move is running. A move with a time of 0 therefore
  // ends at the next frame.
  if (!tapMoveLeft_) return;
  *tapMoveLeft_ -= Timer::Instance().frameTime();
  if (*tapMoveLeft_ <= 0) endTapMove();
}

void MoveStickRender::UpdateStruct() {
  if (!vorStick_) return;
  const MoveStickStruct& look = vorStick_->moveStickStruct;
  showSquare(object(), look.bg, look.bgRadius);
  if (pointT) showSquare(pointT->object(), look.point, look.pointRadius);
}

void MoveStickRender::SetRenderState(VorGameHandleState state) {
  if (auto* element = object().get<engine::Element>()) element->setAlpha(alphaOf(state));
  // The input has to be cleared here, because follows() rejects the finger under a ban and its
  // release would no longer do it.
  if (state == VorGameHandleState::Ban) letGo();
}

// Resets only the look and the drag flag. The input value and a running tap move stay as they are,
// and letGo() clears those as well.
void MoveStickRender::Reset() {
  setControlScale(object(), 1);
  isDragged_ = false;
  if (pointT) pointT->setPosition({0, 0});
}

void MoveStickRender::letGo() {
  tapMoveLeft_.reset();
  SetInputAxesValue({0, 0});
  Reset();
}

// --- the render's touches

void MoveStickRender::SetInputAxesValue(engine::Vec2 value) {
  if (vorStick_) vorStick_->SetInputValue(value);
}

// Both drag() and release() use vorStick_ right after this test, so it also stands in for their
// null check. Another finger, a missing holder and a ban all give false.
bool MoveStickRender::follows(const engine::Pointer& pointer) const {
  return pointer.finger == finger_ && vorStick_ && vorStick_->vorStickState != VorGameHandleState::Ban;
}

void MoveStickRender::Init() {
  const UIValues<float>& stored = UIManager::Instance().GetUIData(PanelType::PlayerMove).floats;
  // Despite the name, this is in canvas units, like the positions that are compared with it.
  pointInitWorldPos_ = {stored.get(centerXKey), stored.get(centerYKey)};
}

void MoveStickRender::press() {
  Init();
  // Needed before finger_ changes, as the old finger's release will then be ignored and its
  // direction would remain. A tap move that is still running goes on until its time is up or this
  // finger drags or lifts.
  if (isDragged_) letGo();  // This finger takes the stick over from another.
  finger_ = materButton->pointerData().finger;
  setControlScale(object(), 0.98f);
}

void MoveStickRender::drag(const engine::Pointer& pointer) {
  if (!follows(pointer)) return;
  const float radius = vorStick_->moveStickStruct.bgRadius;
  const engine::Vec2 offset = toCanvasUnits(pointer.position) - pointInitWorldPos_;
  // With a radius of 100, an offset of (30, 40) gives (0.3, 0.4) and puts the knob under the
  // finger. One of (300, 400) has the length 500, gives (0.6, 0.8) and leaves the knob on the rim
  // at (60, 80). The radius also keeps the divisor above zero when the finger is exactly on the
  // centre.
  const engine::Vec2 value = offset / std::max(glm::length(offset), radius);
  if (pointT) pointT->setPosition(value * radius);
  isDragged_ = true;
  // Otherwise the end of an earlier tap move would set the input to zero while the finger is still
  // dragging.
  tapMoveLeft_.reset();
  SetInputAxesValue(value);
}

void MoveStickRender::release() {
  const engine::Pointer& pointer = materButton->pointerData();
  if (!follows(pointer)) return;
  // Must be worked out before letGo(), which clears isDragged_. A stick that is no longer shown
  // starts no move.
  const bool isTap = !isDragged_ && vorStick_->moveStickStruct.isCanClick && isShown();
  letGo();
  if (isTap) startTapMove(toCanvasUnits(pointer.position) - pointInitWorldPos_);
}

void MoveStickRender::startTapMove(engine::Vec2 towards) {
  // A tap moves at full strength however near it was: an offset of (0, 25) gives (0, 1).
  SetInputAxesValue(engine::normalized(towards));
  tapMoveLeft_ = vorStick_->moveStickStruct.singleClickMoveTime;
}

void MoveStickRender::endTapMove() {
  // Without this test, a call with no tap move running would wipe out the direction of a drag.
  if (!tapMoveLeft_) return;
  tapMoveLeft_.reset();
  SetInputAxesValue({0, 0});
}

// --- fields

const engine::Fields& MoveStickStruct::fields() {
  using S = MoveStickStruct;
  // The minimum for bgRadius matters to drag(), which uses the radius as the smallest divisor.
  static const engine::Fields list = engine::Fields::of<S>({
      {"bg", &S::bg, "the sprite of the stick's background", {.refersTo = "sprite"}},
      {"bgRadius", &S::bgRadius, "half the side of the background, and how far the knob travels", {.min = 1}},
      {"point", &S::point, "the sprite of the knob", {.refersTo = "sprite"}},
      {"pointRadius", &S::pointRadius, "half the side of the knob", {.min = 1}},
      {"isCanClick", &S::isCanClick, "a tap moves the hero briefly towards it"},
      {"singleClickMoveTime", &S::singleClickMoveTime, "the seconds that such a move lasts", {.min = 0}},
  });
  return list;
}

const engine::Fields& VorMoveStick::fields() {
  static const engine::Fields list = engine::Fields::of<VorMoveStick>({
      {"moveStickStruct", &VorMoveStick::moveStickStruct, "its look"},
      {"vorStickState", &VorMoveStick::vorStickState, "Ban makes it ignore the finger"},
      {"inputID", &VorMoveStick::inputID_, "its input slot"},
  });
  return list;
}

const engine::Fields& MoveStickRender::fields() {
  static const engine::Fields list = engine::Fields::of<MoveStickRender>({
      {"pointT", &MoveStickRender::pointT, "the knob; without one, the stick creates its own"},
      {"materButton", &MoveStickRender::materButton, "the button whose finger it follows"},
  });
  return list;
}

}  // namespace game
