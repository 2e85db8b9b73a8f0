// Lets code play the clips of its object, such as a buff icon, a slot of a bar or a row of a screen. It remembers
// the last clip, so that a reactivated object is posed as that clip left it. It forwards clip events to the three
// action callbacks.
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
  bool isSampleAnimation = true;  // poses the object by the remembered clip whenever it is shown
  std::function<void()> action0;
  std::function<void()> action1;
  std::function<void()> action2;

  void PlayAnimation(std::string_view name, bool isReverse);  // `isReverse`: later posed at the clip's end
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
