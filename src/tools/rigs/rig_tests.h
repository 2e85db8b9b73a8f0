// Try the animation of a rig: single nodes, transitions and blends, other displays of its slots, the hero of a
// screen, and a line effect between two points.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class RigAnimationController;
class UIRigRender;

enum class config_type { none = 0, node = 1, transition = 2, layers = 3 };

// none: 1 restarts the node at double speed. node: 1 plays it. transition: 2 and 3 play the two nodes. layers: 1
// plays all of layerNodes. The weights apply in every frame.
class TestForConfig final : public engine::Component {
 public:
  engine::Ref<RigAnimationController> dbAnimCtrl;
  config_type config_index = config_type::node;
  std::string node;
  float weight = 0;
  std::string cur_anim, next_anim;  // of the transition
  float weight_1 = 0, weight_2 = 0;
  std::vector<float> layerWeights;  // that of the first layer is not used
  std::vector<std::string> layerNodes;
  std::vector<float> layerNodeWeight;

  void frame() override;
  static const engine::Fields& fields();
};

// J shows the other display, and K the first one again.
class TestForReplaceSlotDisplay final : public engine::Component {
 public:
  engine::Ref<RigAnimationController> dbCtrl;
  std::string aReplaceSlotDisplay, aInitSlotDisplay;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

// Space starts the attacks of the hero that screens show.
class EntryForUIRigRender final : public engine::Component {
 public:
  void CreateUIRigRender();
  void ChangeTime();  // stops the game's time, and lets it flow again

  void firstFrame() override { CreateUIRigRender(); }
  void frame() override;
  static std::span<const engine::Operation> operations();

 private:
  UIRigRender* uiRigRender_ = nullptr;  // lives as long as the game
  bool isTimeStopped_ = false;
};

// J plays the line, K removes it, and L only makes it ready. Its ends follow two objects.
class TestForLineToUse final : public engine::Component {
 public:
  engine::ObjectRef source, target;
  std::string lineEffect;
  float speed = 1;

  void play();
  void remove();
  int id() const { return id_; }

  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  int id_ = -1;
};

}  // namespace game

template <>
struct engine::EnumNames<game::config_type> {
  static constexpr std::string_view names[] = {"none", "node", "transition", "layers"};
};
