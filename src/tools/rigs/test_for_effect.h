// Plays an effect and an animation of a rig, alone or together, to fit them to each other.
//
//   ./play --scene effect-test --set effectInfo=Fx_hit_light --set node=normalAttack01
#pragma once

#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class RigAnimationController;

class TestForEffect final : public engine::Component {
 public:
  std::string effectInfo, node;
  engine::ObjectRef effectParent;  // if it is empty, the effect stands in the world
  engine::Ref<RigAnimationController> armatureComp;
  float weight = 0;  // the value of the node, if it is a blend
  int curEffect = -1;

  void playNode();
  void playEffect();
  void removeEffect();
  void PrePlay();       // out of sight, so that the effect is ready
  void PlayTogether();  // starts the effect in the first frame of the animation
  void stopEmitting();  // the effect ends with its last particle

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  bool isTogetherPlayed_ = true, isStopping_ = false;
};

}  // namespace game
