/*
 * Computes what a label shows from the time elapsed since the start. `start` takes over the
 * request and clears `Over`, after which the list calls Update every frame until `Over` is set
 * again. Both tweens derive the shown state from the total time, not from the previous frame's
 * result, so rounding doesn't add up. The objects outlive a run, and a restart can therefore
 * continue from the number last written.
 */
#include "ui/tweens/text_tweens.h"

#include <cmath>

#include "engine/canvas/text/label.h"
#include "engine/scene/object.h"

namespace game {

// --- counting number

void UpdateTextInput::start(const UpdateTextStruct& from) {
  // A finished tween begins at `startNum`. One that is still running and shows 40 restarts from 40
  // without a prefix, or from 45 with a prefix and a `startNum` of 5.
  if (Over) {
    nowNum_ = startNum_ = from.startNum;
  } else if (!from.prefixStr.empty()) {
    nowNum_ = startNum_ = nowNum_ + from.startNum;
  } else {
    startNum_ = nowNum_;
  }
  Over = false;
  text_ = from.text;
  oldtext_ = from.oldtext;
  targetNum_ = from.targetNum;
  nowTime_ = 0;
  endTime_ = from.costTime;
  prefixStr_ = from.prefixStr;
  suffixStr_ = from.suffixStr;
  waitTime_ = from.waitTime;
  hideG_ = from.g;
  useTargetNum_ = from.useTargetNum;
}

void UpdateTextInput::Update(const FrameTimes& times) {
  const auto isHidden = [](const engine::Ref<engine::Label>& label) { return label && !label->isShown(); };
  // Nobody sees the counting on a hidden label, so the tween writes its final number and ends
  // without waiting.
  if (isHidden(text_) || isHidden(oldtext_)) {
    write({}, targetNum_, {});
    return end();
  }
  nowTime_ += times.frame;
  const bool isThere = nowTime_ >= endTime_;
  // With a cost time of 0 the first update is already there, so `progress` is not asked to divide
  // up an empty duration. The cast drops the fraction: halfway from 10 to 15 is 12.5, shown as 12.
  const double way = isThere || useTargetNum_ ? 1 : engine::progress(nowTime_, endTime_);
  nowNum_ = static_cast<int>(std::lerp(static_cast<double>(startNum_), static_cast<double>(targetNum_), way));
  write(prefixStr_, nowNum_, suffixStr_);
  if (!isThere) return;
  // The wait begins in the frame that reaches the target, and counts only if there is an object to
  // hide.
  if (hideG_) waitTime_ -= times.frame;
  if (!hideG_ || waitTime_ <= 0) end();
}

void UpdateTextInput::write(std::string_view prefix, int number, std::string_view suffix) {
  written_.assign(prefix).append(std::to_string(number)).append(suffix);
  if (text_) text_->setText(written_);
  if (oldtext_) oldtext_->setText(written_);
}

void UpdateTextInput::end() {
  Over = true;
  if (hideG_) hideG_->setActive(false);
}

// --- typewriter text

// The label gets the whole text at the start, so that no word jumps to the next line while it is being revealed.
void TypeStringUpdateInput::start(const TypeStringStruct& from) {
  target_ = from.target;
  target_->setText(from.sourceStr);
  target_->setVisibleCharacters(0);
  nowTime_ = 0;
  // The count is that of the text just set, so this must follow setText. Ten characters at 0.05
  // seconds each take 0.5 seconds.
  costTime_ = from.costTime * static_cast<float>(target_->characterCount());
  Over = false;
}

void TypeStringUpdateInput::Update(const FrameTimes& times) {
  // Checked before time advances, so the tween ends one update after its time is used up. An empty
  // text costs 0 and ends at its first update.
  if (nowTime_ >= costTime_) return finish();
  nowTime_ += times.frame;
  const auto length = static_cast<float>(target_->characterCount());
  target_->setVisibleCharacters(static_cast<int>(engine::progress(nowTime_, costTime_) * length));
}

void TypeStringUpdateInput::finish() {
  Over = true;
  if (target_) target_->setVisibleCharacters(-1);
}

}  // namespace game
