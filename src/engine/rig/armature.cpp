/*
 * Plays animations in layers and works out the resulting pose. play() inserts into a list sorted
 * by layer, after stopping others as asked. advance() then moves the times, collects events and
 * removes faded plays, before blend(), chooseDisplays() and placeBones() rebuild the output in
 * this order. The pose holds offsets from rest, so without plays the armature shows its rest pose.
 */
#include "engine/rig/armature.h"

#include <algorithm>
#include <cmath>

namespace engine {

Armature::Armature(std::shared_ptr<const ArmatureData> data)
    : data_(std::move(data)),
      pose_(data_->rowSize()),
      free_(data_->bones.size()),
      taken_(data_->bones.size()),
      transforms_(data_->bones.size()) {
  constexpr std::size_t usualPlays = 16;
  plays_.reserve(usualPlays);
  events_.reserve(usualPlays);
  for (const ArmatureData::Slot& slot : data_->slots) displays_.push_back(slot.display);
  // Fills the transforms and shown displays, so that they can be read before the first frame.
  advance(0);
}

// --- plays

PlayId Armature::play(int animation, const Start& start) {
  if (animation < 0) return PlayId::None;
  stopOthers(start);
  // Goes above the existing plays of its layer and keeps the list sorted, as blend() needs.
  const auto place = std::ranges::upper_bound(plays_, start.layer, {}, &AnimationPlay::layer);
  AnimationPlay& play = *plays_.insert(place, {.id = PlayId(++lastId_),
                                               .animation = animation,
                                               .layer = start.layer,
                                               .group = start.group,
                                               .bones = start.bones,
                                               .isLoop = start.isLoop});
  if (start.fadeIn > 0) play.fade = 0, play.fadeRate = 1 / start.fadeIn;
  // step() wraps or clamps the start time to the animation's length.
  step(play, start.from);
  return play.id;
}

void Armature::stopOthers(const Start& start) {
  const auto isStopped = [&](const AnimationPlay& play) {
    return start.others == Others::Stop || (start.others == Others::StopGroup && play.group == start.group);
  };
  // A play that has not begun to fade in has nothing to fade out.
  std::erase_if(
      plays_, [&](const AnimationPlay& play) { return isStopped(play) && (start.fadeIn <= 0 || play.fade <= 0); });
  // The fade-out lasts as long as the new play's fade-in: from 0.5 over 0.25 seconds, the rate is
  // -2. The minimum keeps a faster fade that is already under way. `fadeIn` is above 0 here,
  // because otherwise the stopped plays have just been erased.
  for (AnimationPlay& play : plays_)
    if (isStopped(play)) play.fadeRate = std::min(play.fadeRate, -play.fade / start.fadeIn);
}

// The pointer leads into plays_, so don't keep it across calls that add or remove plays.
AnimationPlay* Armature::find(PlayId id) {
  const auto found = std::ranges::find(plays_, id, &AnimationPlay::id);
  return found == plays_.end() ? nullptr : &*found;
}

PlayId Armature::newestOf(int animation) const {
  PlayId newest = PlayId::None;
  for (const AnimationPlay& play : plays_)
    if (play.animation == animation) newest = std::max(newest, play.id);
  return newest;
}

const AnimationPlay* Armature::running() const {
  const auto found = std::ranges::find_if(plays_, [this](const AnimationPlay& play) {
    return !play.isPaused && !play.isFadingOut() && !isDone(play);
  });
  return found == plays_.end() ? nullptr : &*found;
}

bool Armature::isDone(const AnimationPlay& play) const {
  return !play.isLoop && play.time >= animationOf(play).length;
}

void Armature::reset() { plays_.clear(); }

// --- per frame

void Armature::advance(float seconds) {
  events_.clear();
  for (AnimationPlay& play : plays_) {
    const float before = play.time;
    if (!play.isPaused) step(play, seconds * play.speed);
    // A play resting at its end no longer changes its time, so its end is reported only once.
    if (play.time != before) noteEvents(play, before);
    play.fade = std::min(play.fade + play.fadeRate * seconds, 1.0f);
  }
  // A play that is still to fade in also has a fade of 0, for example after advance(0), and must
  // stay.
  std::erase_if(plays_, [](const AnimationPlay& play) { return play.fade <= 0 && play.isFadingOut(); });
  blend();
  chooseDisplays();
  placeBones();
}

void Armature::step(AnimationPlay& play, float seconds) const {
  const float length = animationOf(play).length;
  play.time += seconds;
  if (play.isLoop)  // The quotient may be rounded up, which would give a time just below 0.
    play.time = std::max(play.time - std::floor(play.time / length) * length, 0.0f);
  else
    play.time = std::clamp(play.time, 0.0f, length);
}

void Armature::noteEvents(const AnimationPlay& play, float before) {
  const ArmatureData::Animation& animation = animationOf(play);
  const bool hasEnded = !play.isLoop && play.time >= animation.length;
  const bool hasWrapped = play.time < before;
  for (const auto& [time, name] : animation.events) {
    // The interval includes its start but not its end, so an event exactly at the new time waits
    // for the next step and isn't reported twice. A loop that went from 0.9 to 0.1 passes events
    // from 0.9 on and those before 0.1.
    const bool isPassed = hasWrapped ? time >= before || time < play.time : time >= before && time < play.time;
    // No step follows the end of a play that doesn't loop, so events at the end are added here.
    if (isPassed || (hasEnded && time >= animation.length)) events_.push_back({play.animation, name});
  }
  if (hasEnded) events_.push_back({play.animation, {}});
}

void Armature::setBoneVisible(int bone, bool isVisible) {
  const BoneSet bit = BoneSet{1} << bone;
  hiddenBones_ = isVisible ? hiddenBones_ & ~bit : hiddenBones_ | bit;
}

void Armature::blend() {
  std::ranges::fill(pose_, 0.0f);
  std::ranges::fill(free_, 1.0f);
  // Works from the top layer down. `free_` is the share of each bone that higher layers have left:
  // a weight of 0.7 leaves 0.3 for those below. It is updated only after a whole layer, so plays
  // within one layer don't reduce each other.
  for (auto end = plays_.rbegin(); end != plays_.rend();) {
    const int layer = end->layer;
    std::ranges::fill(taken_, 0.0f);
    for (; end != plays_.rend() && end->layer == layer; ++end) add(*end);
    for (std::size_t i = 0; i < free_.size(); ++i) free_[i] *= 1 - std::min(taken_[i], 1.0f);
  }
}

void Armature::add(const AnimationPlay& play) {
  const float weight = play.weight * play.fade;
  if (weight <= 0) return;
  const ArmatureData::Animation& animation = animationOf(play);
  for (std::size_t i = 0; i < taken_.size(); ++i)
    if (play.bones >> i & 1) taken_[i] += weight;

  // Picks the row after the current time and the one before it. At a jump this skips both equal
  // times, so the new value counts. `b` is at least 1, because the first time is 0 and step()
  // keeps the play's time from going below it.
  const auto next = std::ranges::upper_bound(animation.times, play.time);
  const auto b = std::min(static_cast<std::size_t>(next - animation.times.begin()), animation.times.size() - 1);
  const std::size_t a = b - 1, count = animation.channels.size();
  const float gap = animation.times[b] - animation.times[a];  // 0 if the animation ends with a jump
  const float t = gap > 0 ? (play.time - animation.times[a]) / gap : 1;
  const float *from = animation.values.data() + a * count, *to = animation.values.data() + b * count;
  for (std::size_t i = 0; i < count; ++i) {
    const auto [part, bone] = animation.channels[i];
    if (play.bones >> bone & 1) pose_[part] += weight * free_[bone] * (from[i] + (to[i] - from[i]) * t);
  }
}

// Displays can't be blended, so the highest play wins.
void Armature::chooseDisplays() {
  shown_ = displays_;
  for (const AnimationPlay& play : plays_) {
    if (play.isFadingOut() || play.weight <= 0) continue;
    // The switches are sorted by time, so the last one reached stays. Higher plays come later in
    // the list and overwrite lower ones.
    for (const ArmatureData::Animation::Switch& change : animationOf(play).switches)
      if (change.time <= play.time) shown_[static_cast<std::size_t>(change.slot)] = change.display;
  }
  for (std::size_t i = 0; hiddenBones_ != 0 && i < shown_.size(); ++i)
    if (!isBoneVisible(data_->slots[i].bone)) shown_[i] = -1;
}

void Armature::placeBones() {
  for (std::size_t i = 0; i < transforms_.size(); ++i) {
    const ArmatureData::Bone& bone = data_->bones[i];
    const float* pose = &pose_[i * ArmatureData::partsOfBone];
    const float rotation = bone.rotation + pose[ArmatureData::Rotation];
    const float c = std::cos(rotation), s = std::sin(rotation);
    const Vec2 scale = bone.scale * Vec2(1 + pose[ArmatureData::ScaleX], 1 + pose[ArmatureData::ScaleY]);
    const Vec2 at = bone.at + Vec2(pose[ArmatureData::X], pose[ArmatureData::Y]);
    transforms_[i] = {Vec3(c * scale.x, s * scale.x, 0), Vec3(-s * scale.y, c * scale.y, 0), Vec3(at, 1)};
    // Parents must come before their children in the data, since this reads the parent's transform
    // of the same frame.
    if (bone.parent >= 0) transforms_[i] = transforms_[static_cast<std::size_t>(bone.parent)] * transforms_[i];
  }
}

// The pose holds alpha as an offset from 1. Plays whose weights add up to more than 1 can push it
// out of range.
float Armature::alpha(std::size_t slot) const { return std::clamp(1 + pose_[data_->alphaOf(slot)], 0.0f, 1.0f); }

}  // namespace engine
