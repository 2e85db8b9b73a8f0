// Plays animation clips on an object and its descendants, one clip at a time. It uses unscaled frame time, so
// panels animate while the game is paused. It advances in animate(), after all frame() calls.
//
// An event fires when the playhead passes it; one at the very end fires before `ended`. Stopping, starting another
// clip or hiding the object cancels the remaining events, even within the same frame. A clip without a length
// still fires all its events and `ended`, in the next frame. An unknown clip plays as one without a length, so
// that nobody waits for its end in vain; but it doesn't interrupt a running clip.
#pragma once

#include <memory_resource>
#include <string_view>
#include <vector>

#include "engine/clips/clip.h"
#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {

class ClipPlayer final : public Component {
 public:
  ClipList clips;

  // Replaces the current clip, resolves its targets and applies its first pose immediately. On a hidden object the
  // clip runs once the object is shown.
  void play(std::string_view name);
  void stop();  // keeps the current pose
  bool isPlaying() const { return current_ != nullptr; }
  const Clip* current() const { return current_; }

  // Applies the clip's pose at `time` without playing it. No events fire.
  void pose(std::string_view name, float time);

  // Jumps within the current clip. Events in between are skipped; the next frame fires those from `time` on.
  void seek(float time);
  float time() const { return time_; }
  float speed = 1;  // of the current clip: play() resets it. 0 pauses; clips never play backwards.

  // Called when a clip has finished and nothing is playing, but not for a clip that was stopped or replaced.
  // Templates use an event at the clip's length instead.
  Callbacks<const Clip&> ended;

  void animate() override;
  void hidden() override { stop(); }
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  // The resolved target of a track.
  struct Binding {
    const ClipTrack* track;
    ObjectRef object;
    Component* component = nullptr;  // null if the track drives the object's active flag
    float* numbers = nullptr;
    std::size_t count = 0;     // of numbers
    bool isLastWrite = false;  // no later track drives the same component
  };
  using Bindings = std::pmr::vector<Binding>;

  void bind(const Clip& clip, Bindings& into) const;
  // Both return false if a callback stopped, replaced or seeked the clip.
  bool fireEvents(float until);
  bool apply(const Bindings& bindings, float time);

  ClipList playing_;  // keeps `current_` alive if `clips` is replaced
  const Clip* current_ = nullptr;
  float time_ = 0;
  std::size_t nextEvent_ = 0;
  int run_ = 0;  // counts plays, seeks and stops, to detect that a callback interrupted the clip
  Bindings bindings_;
};

}  // namespace engine
