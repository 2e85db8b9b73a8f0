// Offers a dead hero a resurrection for an advertisement, and counts down to the defeat. It answers the hero's
// death state with PLAYER_RESURRECTION_SUCCESS or PLAYER_RESURRECTION_FAIL. The countdown runs on frame time, so
// it rests only while an advertisement holds the frames back.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;

class ResurrectionPanel final : public engine::Component {
 public:
  engine::Ref<engine::Label> TipTime;
  engine::Ref<engine::Image> timeRing;
  engine::Ref<BaseButton> resurrectBtn;
  engine::Ref<BaseButton> lostBtn;
  int maxWaitTime = 10;  // in seconds

  void ResurrectClick();
  void DefeatClick();

  void created() override;
  void frame() override;
  void hidden() override { Over_ = true; }
  static const engine::Fields& fields();

 private:
  void OnEnter();
  void showTime();
  void onRewardAdVerify(bool isValid) const;

  float waitTime_ = 0;
  bool Over_ = true;  // no offer is open; the panel may be visible all the same while the game loads
  engine::Registration resurrected_;
};

}  // namespace game
