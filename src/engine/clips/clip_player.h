// Plays the clips of one object and what lies below it, one at a time, on unscaled frame time: panels move
// while the game stands still. The frame advances all players after the components' frame() calls.
//
// An event fires when the play head passes it, at the very end too, before the clip counts as over. Stopping,
// starting another clip or hiding the object silences the rest, in the same frame already. Without a length,
// a clip still delivers all its events and its end, in the next frame. A name that is not there does nothing.
#pragma once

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

  // In place of the current one, posed at its start at once. What it moves is looked up now. On a hidden object it
  // runs once that is shown.
  void play(std::string_view name);
  void stop();  // everything stays as it is posed now
  bool isPlaying() const { return current_ != nullptr; }
  const Clip* current() const { return current_; }

  // Puts everything where the clip has it at that time, without playing; no event fires.
  void pose(std::string_view name, float time);

  // Jumps within the current clip. Events in between are skipped; the next frame fires those from `time` on.
  void seek(float time);
  float time() const { return time_; }
  float speed = 1;  // 0 holds it where it is; nothing plays backwards

  // A clip came to its end, and nothing plays any more. Not called for what was stopped or replaced. Templates
  // hear of it by an event at the clip's length.
  Callbacks<const Clip&> ended;

  void animate() override;
  void hidden() override { stop(); }
  static const Fields& fields();
  static std::span<const Operation> operations();

 private:
  // What a track moves.
  struct Binding {
    const ClipTrack* track;
    ObjectRef object;
    Component* component = nullptr;  // none: the object's own switch
    float* numbers = nullptr;
    std::size_t count = 0;     // of numbers
    bool isLastWrite = false;  // no later track moves the same component
  };
  using Bindings = std::vector<Binding>;

  void bind(const Clip& clip, Bindings& into) const;
  // Both answer false when something else plays meanwhile, or nothing any more.
  bool fireEvents(float until);
  bool apply(const Bindings& bindings, float time);

  ClipList playing_;  // holds `current_`, whatever happens to `clips`
  const Clip* current_ = nullptr;
  float time_ = 0;
  std::size_t nextEvent_ = 0;
  int run_ = 0;  // counts plays, jumps and stops: tells who called somebody whether his clip still plays
  Bindings bindings_;
};

}  // namespace engine
