// One layer of a puppet's nodes: starts them by name and speeds, weighs and pauses those that still run. A node is
// over when its animation was started by somebody else or has left the puppet; nobody has to say so.
#pragma once

#include "engine/rig/armature.h"
#include "presentation/rigs/rig.h"

namespace game {

// A node that was started.
struct RigAnimation {
  std::string_view name;
  const RigBlendNode* blend = nullptr;  // none: it has one animation
  int animation = -1;                   // that one
  // Of the members of a mixed one the first: they were started one after the other, and so follow each other.
  engine::PlayId first = engine::PlayId::None;
};

class RigLayerManager {
 public:
  RigLayerManager(engine::Armature& armature, const RigLayerAndNodes& layer, int index)
      : armature_(armature), layer_(layer), index_(index) {}

  // Names that the layer doesn't have do nothing.
  void playAnimation(std::string_view name, float startTime);  // in seconds; a mixed one begins at its start
  void setWeight(std::string_view name, float value);          // what a mixed one shows, see RigBlendNode
  void setSpeed(std::string_view name, float speed);
  void setPaused(std::string_view name, bool isPaused);
  void reset();  // the armature's plays were ended

 private:
  static constexpr int deltaLayer = 10;  // of the armature's layers, for each of these

  void play(const RigSingleNode& node, float startTime);
  void play(const RigBlendNode& node, float fadeIn);
  float transitionTime(std::string_view next) const;
  bool isLive(const RigAnimation& running) const;
  template <class Do>
  void eachLive(std::string_view name, Do&& change);  // with each animation of the nodes of that name

  engine::Armature& armature_;
  const RigLayerAndNodes& layer_;
  int index_;
  std::vector<RigAnimation> running_;  // some may be over
  std::string_view curNode_;
};

}  // namespace game
