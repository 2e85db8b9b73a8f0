// Shows the five global buffs, charges an empty one for an advertisement, and lets the player choose the game
// speed. It reads the profile in every frame, so the charges drain visibly. In the tutorial a charge is free.
//
// Each buff has a BaseSlot. Its texts are the time left, the value and the level; its images fill with the charge
// used and with the progress to the next level. Its first object is a UIStateSlot that is Disabled while the buff
// is empty, and the object of that state holds the charge button.
#pragma once

#include <array>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "profile/growth/gbuff.h"

namespace game {

class BaseButton;
class BaseSlot;

class GlobalBuffPanel final : public engine::Component {
 public:
  engine::Ref<BaseSlot> AttackSlot, DefenseSlot, DexSlot, MoveSlot, SpeedSlot;
  engine::Ref<BaseButton> SpeedLowBtn, SpeedHighBtn;
  int BuffTime = 1800;  // seconds of charge per advertisement

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  // The numbers from which a slot's texts were last built.
  struct Shown {
    int time = -1, value = -1, level = -1;
    friend bool operator==(const Shown&, const Shown&) = default;
  };

  void InitSlot(const BaseSlot* slot, GBuffType type);
  void UpdateSlot(const BaseSlot* slot, GBuffType type);
  void updateSpeedButtons() const;
  void charge(GBuffType type);
  void onRewardAdVerify(bool isValid) const;

  GBuffType activeType_ = GBuffType::DamageEnhance;  // the buff whose charge was asked for last
  std::array<Shown, 5> shown_;                       // by GBuffType
};

}  // namespace game
