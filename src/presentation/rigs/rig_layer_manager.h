// Plays the nodes of one rig layer: it starts them by name and sets the speed, weight and pause state of those
// that are still running. A node ends implicitly when its animation is restarted elsewhere or removed from the
// Armature.
#pragma once

#include "engine/rig/armature.h"

namespace game {

struct RigBlendNode;
struct RigLayerAndNodes;
struct RigSingleNode;

// A node that was started.
struct RigAnimation {
  std::string_view name;
  const RigBlendNode* blend = nullptr;  // null for a single node
  int animation = -1;                   // of a single node
  float value = 0;                      // of a blend node
  // The node's first play. The members of a blend node are started in order, so their ids are consecutive.
  engine::PlayId first = engine::PlayId::None;
};

class RigLayerManager {
 public:
  RigLayerManager(engine::Armature& armature, const RigLayerAndNodes& layer, int index)
      : armature_(armature), layer_(layer), index_(index) {}

  // Names that the layer doesn't have are ignored.
  // `startTime` is in seconds; blend nodes ignore it. With `isBoss` a single node ignores it too: it fades in like
  // a blend node and leaves the other layers alone.
  void playAnimation(std::string_view name, float startTime, bool isBoss = false);
  // Start a single node somewhere, with the whole skeleton and in place of all that the armature plays.
  void RigGoToPlayByTime(std::string_view name, float seconds);
  void RigGoToPlayByFrame(std::string_view name, unsigned frame);     // of 1/60 s
  void RigGoToPlayByProgress(std::string_view name, float progress);  // from 0 to 1
  void setWeight(std::string_view name, float value);                 // sets the value of a RigBlendNode
  void setSpeed(std::string_view name, float speed);
  void setPaused(std::string_view name, bool isPaused);
  void setLayerWeight(float weight);  // at most 1
  float getLayerWeight() const { return layerWeight_; }
  void reset();  // call after Armature::reset()

 private:
  static constexpr int deltaLayer = 10;  // Armature layers reserved per rig layer

  const RigSingleNode* findSingleAnimation(std::string_view name) const;
  bool play(const RigSingleNode& node, const engine::Armature::Start& start);
  void play(const RigBlendNode& node, float fadeIn);
  float transitionTime(std::string_view next) const;
  bool isLive(const RigAnimation& running) const;
  void weigh(const RigAnimation& running);
  template <class Do>
  void eachLive(std::string_view name, Do&& change);  // calls `change` for each play of the named node

  engine::Armature& armature_;
  const RigLayerAndNodes& layer_;
  int index_;
  float layerWeight_ = 1;
  std::vector<RigAnimation> running_;  // some may have ended
  std::string_view curNode_;
};

}  // namespace game
