#include "ui/widgets/base_animation.h"

#include "engine/data/fields.h"
#include "presentation/audio_manager.h"

namespace game {

void BaseAnimation::PlayAnimation(std::string_view name, bool isReverse) {
  oldClip_.play(animation(), name, isReverse);
}

void BaseAnimation::PlayAnimation(int index) {
  const engine::ClipPlayer* player = animation();
  if (player && index >= 0 && index < static_cast<int>(player->clips.size()))
    PlayAnimation(player->clips[static_cast<std::size_t>(index)].name, false);
}

void BaseAnimation::SampleAnimation() const { oldClip_.pose(animation()); }

void BaseAnimation::Disable() { object().setActive(false); }

void BaseAnimation::PlaySound(std::string_view name) { AudioManager::Instance().PlaySound(name); }

void BaseAnimation::shown() {
  if (isSampleAnimation) SampleAnimation();
}

const engine::Fields& BaseAnimation::fields() {
  static const engine::Fields list = engine::Fields::of<BaseAnimation>({
      {"isSampleAnimation", &BaseAnimation::isSampleAnimation, "when shown, it is posed as its last clip left it"},
  });
  return list;
}

// Calls a copy, because the action may replace itself.
template <std::function<void()> BaseAnimation::*action>
static void run(engine::Component& component, const engine::CallValue&) {
  if (const std::function<void()> running = static_cast<BaseAnimation&>(component).*action) running();
}

std::span<const engine::Operation> BaseAnimation::operations() {
  using engine::call;
  static constexpr engine::Operation list[] = {
      {"PlayAction0", run<&BaseAnimation::action0>},
      {"PlayAction1", run<&BaseAnimation::action1>},
      {"PlayAction2", run<&BaseAnimation::action2>},
      {"Disable", call<&BaseAnimation::Disable>},
      {"PlaySound", call<&BaseAnimation::PlaySound>, "ResAudio"},
  };
  return list;
}

}  // namespace game
