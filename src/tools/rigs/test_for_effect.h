// Plays an effect and an animation of a rig, alone or together, to fit them to each other. The effect's place is
// read again from its file in `folder`, so that it can be edited meanwhile.
//
//   ./play --scene effect-test --set effectInfo=Fx_hit_light --set folder=content/builtin
#pragma once

#include <span>
#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "presentation/effects/effect_place.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

class RigAnimationController;

class TestForEffect final : public OverlayView {
 public:
  std::string effectInfo, node;
  std::string folder;              // from which the effect's place is read again, as in content/builtin
  engine::ObjectRef effectParent;  // if it is empty, the effect stands in the world
  engine::Ref<RigAnimationController> armatureComp;
  float weight = 0;  // the value of the node, if it is a blend
  int curEffect = -1;
  int curAniStatePlayTimeMS = 0;  // of the animation

  void playNode();
  void playEffect();
  void removeEffect();
  void PrePlay();       // out of sight, so that the effect is ready
  void PlayTogether();  // starts the effect in the first frame of the animation
  void stopEmitting();  // the effect ends with its last particle
  void readPlace();     // changes nothing if the file is malformed

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void draw(engine::Gizmos& gizmos) override;
  EffectPlace place_;  // as it was read last
  bool isTogetherPlayed_ = true, isStopping_ = false;
};

}  // namespace game
