// An animated instance of an ArmatureData: it plays and blends several animations and computes the bone
// transforms. The owner calls advance() once per frame with the time step of its clock. It also runs headless,
// because hit boxes are attached to bones.
//
// Animations on the same layer add up, and a higher layer overrides the lower ones by its weight. An animation
// holds those of its bones that it has no keys for in the rest pose.
//
// Callers look up names in the data and pass indices. Playing allocates nothing.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/rig/armature_data.h"

namespace engine {

// Identifies one playback of an animation. Ids are never reused.
enum class PlayId : std::uint32_t { None = 0 };

struct AnimationPlay {
  PlayId id = PlayId::None;
  int animation = 0;
  int layer = 0;
  int group = 0;
  BoneSet bones = allBones;
  bool isLoop = false;

  // These may be changed at any time.
  float weight = 1;
  float speed = 1;
  bool isPaused = false;

  float time = 0;      // within the animation; a non-looping play holds its last pose
  float fade = 1;      // the cross-fade weight, from 0 to 1
  float fadeRate = 0;  // change of `fade` per second; negative while fading out
  bool isFadingOut() const { return fadeRate < 0; }
};

class Armature {
 public:
  explicit Armature(std::shared_ptr<const ArmatureData> data);
  const ArmatureData& data() const { return *data_; }

  enum class Others { Stop, StopGroup, Keep };
  struct Start {
    float from = 0;    // start time within the animation, in seconds
    float fadeIn = 0;  // seconds; the replaced plays fade out over the same time
    Others others = Others::Stop;
    bool isLoop = false;
    int layer = 0;
    int group = 0;
    BoneSet bones = allBones;
  };
  // Returns PlayId::None if there is no such animation.
  PlayId play(int animation, const Start& start);

  // Returns null if the play was removed. The pointer is valid until the next play() or advance().
  AnimationPlay* find(PlayId id);
  const AnimationPlay* find(PlayId id) const { return const_cast<Armature*>(this)->find(id); }
  PlayId newestOf(int animation) const;  // among the plays that still exist
  const AnimationPlay* running() const;  // the first play that is advancing, from the lowest layer up
  bool isDone(const AnimationPlay& play) const;
  void reset();  // removes all plays

  void advance(float seconds);

  // What the last advance() has passed: a named moment of an animation, or the end of one that doesn't loop. The
  // name is empty for the end.
  struct Event {
    int animation = 0;
    std::string_view name;
  };
  const std::vector<Event>& events() const { return events_; }

  // In the armature's local space, in world units.
  const glm::mat3& transform(int bone) const { return transforms_[static_cast<std::size_t>(bone)]; }
  Vec2 position(int bone) const { return Vec2(transform(bone)[2]); }

  // Changes the display that a slot shows; -1 empties the slot.
  void setDisplay(int slot, int display) { displays_[static_cast<std::size_t>(slot)] = display; }
  void setBoneVisible(int bone, bool isVisible);  // shows or hides the slots that are attached directly to it
  bool isBoneVisible(int bone) const { return !(hiddenBones_ >> bone & 1); }
  int shownDisplay(std::size_t slot) const { return shown_[slot]; }
  float alpha(std::size_t slot) const;

  Color base;  // multiplied with the sprites' colours
  Color tint;  // is blended over the sprites' colours, weighted by `tintAmount` and its own alpha
  float tintAmount = 0;

 private:
  const ArmatureData::Animation& animationOf(const AnimationPlay& play) const {
    return data_->animations[static_cast<std::size_t>(play.animation)];
  }
  void stopOthers(const Start& start);
  void step(AnimationPlay& play, float seconds) const;
  void noteEvents(const AnimationPlay& play, float before);
  void blend();
  void add(const AnimationPlay& play);
  void chooseDisplays();
  void placeBones();

  std::shared_ptr<const ArmatureData> data_;
  std::vector<AnimationPlay> plays_;  // sorted by layer, then by start order
  std::uint32_t lastId_ = 0;

  std::vector<float> pose_;   // see ArmatureData::Part
  std::vector<float> free_;   // per bone: the weight that the higher layers have left
  std::vector<float> taken_;  // per bone: the weight used by the layer being added
  std::vector<glm::mat3> transforms_;
  std::vector<int> displays_;  // per slot
  BoneSet hiddenBones_ = 0;
  std::vector<Event> events_;
  std::vector<int> shown_;  // `displays_` with the animations' display switches applied
};

}  // namespace engine
