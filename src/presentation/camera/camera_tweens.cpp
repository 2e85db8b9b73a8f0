#include "presentation/camera/camera_tweens.h"

#include <cmath>

#include "engine/core/progress.h"
#include "presentation/camera/camera_records.h"

namespace game {

// --- shake

void CameraShakeUpdateInput::request(const CameraShake& shake) {
  if (Over || shake.index > data_->index) {
    data_ = &shake;
    nowTime_ = 0;
    Over = false;
  } else if (shake.id == data_->id) {
    nowTime_ = std::fmod(nowTime_, data_->time / data_->number);  // restarts, but keeps the phase of the swing
  }
}

void CameraShakeUpdateInput::Update(float deltaTime) {
  if (nowTime_ >= data_->time) {
    Over = true;
    return;
  }
  nowTime_ += deltaTime;
  const float swingTime = data_->time / data_->number;
  const float width = engine::alongCurve(data_->decayCurve, nowTime_, data_->time) * data_->maxRoll;
  nowRoll_ = engine::alongCurve(data_->changeCurve, std::fmod(nowTime_, swingTime), swingTime) * width;
}

// --- zoom

void CameraZoomUpdateInput::request(const CameraZoom& zoom, float durationTime) {
  const bool isOther = Over || zoom.id != data_->id;
  if (Over || zoom.index > data_->index || (zoom.index == data_->index && isOther)) {
    data_ = &zoom;
    enter(durationTime);
  } else if (!isOther) {
    prolong(durationTime);
  }
}

// Starts from the current zoom, so that the camera doesn't jump.
void CameraZoomUpdateInput::enter(float durationTime) {
  startOffsetZoom_ = Over ? 0 : nowOffsetZoom_;
  durationTime_ = durationTime;
  change(Stage::Enter);
  Over = false;
}

void CameraZoomUpdateInput::prolong(float durationTime) {
  if (stage_ == Stage::Exit) return enter(durationTime);
  const float passed = stage_ == Stage::Hold ? nowTime_ : 0;
  durationTime_ = std::max(durationTime_, passed + durationTime);
}

void CameraZoomUpdateInput::change(Stage stage) {
  stage_ = stage;
  nowTime_ = 0;
}

void CameraZoomUpdateInput::Update(float deltaTime) {
  nowTime_ += deltaTime;
  const float full = data_->offSetZoom;
  switch (stage_) {
    case Stage::Enter:
      nowOffsetZoom_ =
          std::lerp(startOffsetZoom_, full, engine::alongCurve(data_->enterCurve, nowTime_, data_->enterTime));
      if (nowTime_ > data_->enterTime) change(Stage::Hold);
      break;
    case Stage::Hold:
      if (nowTime_ > durationTime_) change(Stage::Exit);
      break;
    case Stage::Exit:
      nowOffsetZoom_ = engine::alongCurve(data_->exitCurve, nowTime_, data_->exitTime) * full;
      Over = nowTime_ > data_->exitTime;
      break;
  }
}

// --- offset

// Starts from the current offset. Starting from the opposite side would make the camera jump whenever the hero
// turns again before the tween has finished.
void CameraOffsetUpdateInput::start(const CameraOffsetUpdateST& input) {
  data_ = input;
  start_ = now_;
  nowTime_ = 0;
  Over = false;
}

void CameraOffsetUpdateInput::Update(float deltaTime) {
  if (nowTime_ > data_.costTime) {
    Over = true;
    return;
  }
  nowTime_ += deltaTime;
  const float fraction = engine::alongCurve(*data_.XCurve, nowTime_, data_.costTime);
  now_ = glm::mix(start_, data_.end, std::clamp(fraction, 0.0f, 1.0f));
}

}  // namespace game
