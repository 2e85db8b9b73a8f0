// Plays the clips of its object for code that knows it: buff icons, slots of bars, rows of screens. It remembers
// the last one, so that an object that comes back stands as that left it, and it hands events of clips to whoever
// set the three actions.
#pragma once

#include <functional>
#include <span>
#include <string_view>

#include "engine/clips/clip_player.h"
#include "engine/scene/object.h"
#include "ui/widgets/clip_memory.h"

namespace game {

class BaseAnimation final : public engine::Component {
 public:
  bool isSampleAnimation = true;  // posed by the remembered clip whenever it is shown
  std::function<void()> action0;
  std::function<void()> action1;
  std::function<void()> action2;

  void PlayAnimation(std::string_view name, bool isReverse);  // true: it rests at the clip's end later
  void PlayAnimation(int index);
  void SampleAnimation() const;
  void Disable();
  void PlaySound(std::string_view name);

  void shown() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  engine::ClipPlayer* animation() const { return object().get<engine::ClipPlayer>(); }

  ClipMemory oldClip_;
};

}  // namespace game
