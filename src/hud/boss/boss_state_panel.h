// The boss's large HP bar at the top of the screen. It fills up while the boss wakes, follows its HP through the
// fight, and brings the chapter's music back when it closes.
#pragma once

#include <span>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "hud/hp_bar_input.h"

namespace engine {
struct Operation;
}

namespace game {

class BaseImage;
class BaseSlot;
class BaseText;

class BossStatePanel final : public engine::Component {
 public:
  // Its images are those of HPBarInput::fills(), its floats the trail's drain time and delay, its text the HP.
  engine::Ref<BaseSlot> BossBarSlot;
  engine::Ref<BaseImage> BossHPImage;
  engine::Ref<BaseText> BossHPText;
  float zeroToMaxTime = 1;

  void SetBossBar(float MaxHP, float CurHP, float Shield, float Damage);
  void UpdateHP();  // drains the trail; call once per frame, also while the panel is closed

  // Without a boss, these two leave the panel as it is.
  void ResetHPBar();
  void HPZeroToMax();

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  HPBarInput hp_;
};

}  // namespace game
