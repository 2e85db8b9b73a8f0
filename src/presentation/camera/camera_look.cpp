#include "presentation/camera/camera_look.h"

#include "engine/core/progress.h"
#include "engine/scene/object.h"
#include "framework/timer.h"
#include "presentation/camera/camera_records.h"

namespace game {

void CameraLookUpdateInput::start(const CameraLookST& input, const CameraLook& data, engine::Vec3 from) {
  if (Over) {
    nowOffsetZoom_ = nowOffsetRotation_ = 0;
    stage_ = LookStage::Enter;
    point_ = from;
  }
  data_ = &data;
  durationTime_ = input.durationTime;
  lookEvent_ = input.lookEvent;
  Over = false;
  setStage(stage_);
  targetLook_ = input.targetLook;
  from_ = point_;
  moveTime_ = targetLook_ ? glm::distance(from_, targetLook_->transform.worldPosition()) / data_->moveSpeed : 0;
  moveNowTime_ = 0;
  OverLook_ = false;
}

void CameraLookUpdateInput::setStage(LookStage stage) {
  stage_ = stage;
  nowTime_ = 0;
  startOffsetZoom_ = nowOffsetZoom_;
  startOffsetRotation_ = nowOffsetRotation_;
}

void CameraLookUpdateInput::Update(float deltaTime, const engine::ObjectRef& home, engine::VirtualCamera& camera) {
  if (!targetLook_) {
    change(home);
    setStage(LookStage::Exit);
    Over = !home;
  }
  if (!Over) updateStage(deltaTime);
  if (Over)
    camera.follow = home;
  else
    move(deltaTime, camera);
}

void CameraLookUpdateInput::updateStage(float deltaTime) {
  if (stage_ == LookStage::Frozen) return;
  if (stage_ == LookStage::Hold && (!OverLook_ || durationTime_ == -1)) return;
  nowTime_ += deltaTime;
  const auto along = [this](const engine::Curve& curve, float duration) {
    return engine::alongCurve(curve, nowTime_, duration);
  };
  const CameraLook& data = *data_;
  if (stage_ == LookStage::Enter) {
    nowOffsetZoom_ = std::lerp(startOffsetZoom_, data.offsetZoom, along(data.zoomEnterCurve, data.enterTime));
    nowOffsetRotation_ =
        std::lerp(startOffsetRotation_, data.offsetRotation, along(data.rotationEnterCurve, data.enterTime));
    if (nowTime_ > data.enterTime) setStage(LookStage::Hold);
  } else if (stage_ == LookStage::Hold) {
    if (nowTime_ >= durationTime_) setStage(LookStage::Exit);
  } else {
    nowOffsetZoom_ = along(data.zoomExitCurve, data.exitTime) * data.offsetZoom;
    nowOffsetRotation_ = along(data.rotationExitCurve, data.exitTime) * data.offsetRotation;
    Over = nowTime_ > data.exitTime;
  }
}

void CameraLookUpdateInput::move(float deltaTime, engine::VirtualCamera& camera) {
  if (moveNowTime_ > moveTime_) arrive();
  moveNowTime_ += deltaTime;
  point_ = glm::mix(from_, targetLook_->transform.worldPosition(), engine::progress(moveNowTime_, moveTime_));
  camera.follow = nullptr;
  camera.followPoint = point_;
}

void CameraLookUpdateInput::arrive() {
  OverLook_ = true;
  if (lookEvent_)
    Timer::Instance().calls.after(data_->delayTime, TimeBase::Game, std::exchange(lookEvent_, nullptr));
}

}  // namespace game
