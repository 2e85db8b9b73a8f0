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

namespace engine {

class ClipPlayer final : public Component {
 public:
  std::vector<Clip> clips;

  void play(std::string_view name);  // from its start, in place of the current one
  void stop();                       // everything stays as it is posed now
  bool isPlaying() const { return current_ != nullptr; }
  const Clip* current() const { return current_; }
  const Clip* find(std::string_view name) const;

  // Puts everything where the clip has it at that time, without playing; no event fires.
  void pose(std::string_view name, float time);

  // Jumps within the current clip. Events in between are skipped; the next frame fires those after `time`.
  void seek(float time);
  float time() const { return time_; }
  float speed = 1;

  Callbacks<const Clip&> ended;

  void animate() override;
  void hidden() override;
  static const Fields& fields();

 private:
  struct Binding;  // a track's target, found when the clip first plays
  const Clip* current_ = nullptr;
  float time_ = 0;
  std::size_t nextEvent_ = 0;
  int run_ = 0;  // counts plays and stops: tells a callback's caller that the clip is not his any more
  std::vector<Binding> bindings_;
};

}  // namespace engine
