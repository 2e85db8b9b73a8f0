// A ring that counts down by itself, in game time, and then sets its button to Normal. It is for a button whose
// cooldown no action or core keeps.
#pragma once

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/controls/cool_down_face.h"

namespace game {

class BaseButton;

class SkillCDUpdateInput final : public engine::Component {
 public:
  engine::Ref<engine::Image> CDCircle;
  engine::Ref<engine::Label> CDText;
  engine::Ref<BaseButton> masterButton;

  void InitCD(float seconds) { CDTime_ = seconds; }
  void SetOver(bool isOver) { over_ = isOver; }
  void SetNowTime(float seconds) { nowTime_ = seconds; }
  void RefreshCDCircle(float nowTime);

  void frame() override;
  static const engine::Fields& fields();

 private:
  float CDTime_ = 0;
  float nowTime_ = 0;
  bool over_ = false;
  CoolDownFace face_;
};

}  // namespace game
