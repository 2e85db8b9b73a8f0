// A puppet that moves: it plays animations of its shared data, several at once, and knows at each moment where its
// bones are. Whoever owns it calls advance() once a frame, with the seconds of the clock that it lives by. It runs
// without a display, as hit boxes hang on bones.
//
// How animations come together: those of one layer add up, and a higher layer lies over the lower ones by its
// weight. An animation that doesn't move one of its bones holds it in the resting pose.
//
// Names are looked up in the data when something starts; here all have numbers. Playing allocates nothing.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/math.h"
#include "engine/rig/armature_data.h"

namespace engine {

// Names one play of an animation for good: it is never given twice.
enum class PlayId : std::uint32_t { None = 0 };

struct AnimationPlay {
  PlayId id = PlayId::None;
  int animation = 0;
  int layer = 0;
  int group = 0;
  BoneSet bones = allBones;
  bool isLoop = false;

  // Free to be written at any time.
  float weight = 1;
  float speed = 1;
  bool isPaused = false;

  float time = 0;   // in the animation; at its end a single play stays in its last pose
  float share = 1;  // how far it has come in, or is still there while it leaves
  float pace = 0;   // of `share`, a second
  bool isLeaving() const { return pace < 0; }
};

class Armature {
 public:
  explicit Armature(std::shared_ptr<const ArmatureData> data);
  const ArmatureData& data() const { return *data_; }

  enum class Others { Leave, LeaveTheGroup, Stay };
  struct Start {
    float from = 0;    // seconds into the animation
    float fadeIn = 0;  // seconds; what leaves takes the same time
    Others others = Others::Leave;
    bool isLoop = false;
    int layer = 0;
    int group = 0;
    BoneSet bones = allBones;
  };
  // None when there is no such animation.
  PlayId play(int animation, const Start& start);

  // Good until the next play() or advance(); none when it has left.
  AnimationPlay* find(PlayId id);
  const AnimationPlay* find(PlayId id) const { return const_cast<Armature*>(this)->find(id); }
  PlayId newestOf(int animation) const;  // among those that are still there
  const AnimationPlay* running() const;  // the first that moves on, from the lowest layer up
  bool isDone(const AnimationPlay& play) const;
  void reset();  // ends all plays

  void advance(float seconds);

  // In the puppet's own space, in world units.
  const glm::mat3& place(int bone) const { return places_[static_cast<std::size_t>(bone)]; }
  Vec2 position(int bone) const { return Vec2(place(bone)[2]); }

  // Another of the data's displays in a slot, from now on; -1 empties it.
  void setDisplay(int slot, int display) { displays_[static_cast<std::size_t>(slot)] = display; }
  int shownDisplay(std::size_t slot) const { return shown_[slot]; }
  float alpha(std::size_t slot) const;

  Color base;  // multiplied with the pieces
  Color tint;  // takes the place of their colours, as far as `tintAmount` and its own alpha say
  float tintAmount = 0;

 private:
  const ArmatureData::Animation& animationOf(const AnimationPlay& play) const {
    return data_->animations[static_cast<std::size_t>(play.animation)];
  }
  void leave(const Start& start);
  void step(AnimationPlay& play, float seconds) const;
  void blend();
  void add(const AnimationPlay& play);
  void chooseDisplays();
  void placeBones();

  std::shared_ptr<const ArmatureData> data_;
  std::vector<AnimationPlay> plays_;  // by layer, then in the order of their start
  std::uint32_t lastId_ = 0;

  std::vector<float> pose_;   // see ArmatureData::Part
  std::vector<float> free_;   // for each bone: what the layers above have left of it
  std::vector<float> taken_;  // for each bone: by the layer that is being added
  std::vector<glm::mat3> places_;
  std::vector<int> displays_;  // for each slot
  std::vector<int> shown_;     // the same, with what animations show instead
};

}  // namespace engine
