// One chain of the ThunderCore. It hits its first target and then jumps on to enemies near the last one, until it
// has made its hits or finds nobody. It is done when its last link has faded.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace game {

class BaseActor;
class ThunderCore;

// An end of a link. It follows its actor while that lives, and then stays where the actor was last seen.
struct ChainEnd {
  int entityID = -1;
  engine::Vec3 position{0, 0, 0};
  void follow();
};

// One link of a chain: a line effect between two ends.
class SingleChain {
 public:
  SingleChain(const ChainEnd& start, const ChainEnd& end);
  void Update();
  bool IsDone() const { return VFXID_ == -1; }
  void Reset();

 private:
  void placeLine() const;

  ChainEnd start_, end_;
  int VFXID_;
};

class LightningChain {
 public:
  void start(ThunderCore& core, const BaseActor& target);  // the first hit comes with the next Update()
  void Update();
  bool IsDone() const { return !hasHitsLeft() && chainEffects_.empty(); }
  void Reset();  // removes its links

 private:
  static constexpr double interval = 0.2;  // seconds between two hits

  bool hasHitsLeft() const;
  BaseActor* takeFirstTarget();
  BaseActor* FindNextTarget();
  bool RetransmissionCheck(int eid) const;
  void OnLightningChainHit(BaseActor& target);

  ThunderCore* Subject_ = nullptr;  // owns the chain
  int initTarget_ = -1;
  ChainEnd lastHit_;
  double nextTick_ = 0;
  int transmissionTimes_ = 0;  // hits so far
  bool isStopped_ = false;     // it found nobody to hit
  std::vector<int> transmissedIDs_;
  std::vector<SingleChain> chainEffects_;
  std::vector<BaseActor*> candidates_;  // valid only during a search
};

}  // namespace game
