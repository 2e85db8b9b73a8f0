// The place on a panel where the hero of the run stands, or that of the next run. While it is shown, it borrows
// that hero's UIRigRender and plays one animation on it.
#pragma once

#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class RigAnimationController;

class HeroStand final : public engine::Component {
 public:
  std::string animation;  // if empty, the hero stands still
  bool isOfNextRun = false;
  float period = 0;  // seconds until the animation is played again; 0 plays it once

  void shown() override { isDue_ = true; }
  void frame() override;
  static const engine::Fields& fields();

 private:
  void takeHero();

  engine::Ref<RigAnimationController> hero_;
  bool isDue_ = false;
  float time_ = 0;  // since the animation started
};

}  // namespace game
