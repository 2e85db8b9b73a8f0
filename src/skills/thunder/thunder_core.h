// Chain Spark. A use casts a burst of lightning chains, one after the other, each on a newly chosen enemy. The
// chains read the core's values at each hit, so a card also changes those that are under way.
#pragma once

#include "skills/cores/element_core.h"
#include "skills/cores/in_flight.h"
#include "skills/cores/target_choice.h"
#include "skills/thunder/lightning_chain.h"

namespace game {

struct ThunderCoreArguments : CoreArguments {
  float Retransmission = 0, ThunderBoltProb = 0, RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class ThunderCore final : public ElementCore {
 public:
  using Arguments = ThunderCoreArguments;

  ThunderCore() : ElementCore(CoreBuffType::Thunder, ResElementType::Thunder) {}
  bool IsAutoUsable() const override { return isAnyEnemyPresent(); }

  float distance() const;  // the range of the first hit and of every jump
  int hitsPerChain() const;
  bool Retransmission() const { return added(&Arguments::Retransmission) > 0; }  // a chain may return to an enemy
  int ThunderBoltProb() const;                                                   // in percent

 private:
  friend class LightningChain;
  static constexpr double chainInterval = 0.4;

  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void dropInFlight() override;
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  bool isRepeatDue(double now, double due) const override { return now >= due; }

  TargetChoice& enemiesInRange();
  bool CastLightningChain(const BaseActor* target);
  void strike(BaseActor& target);
  void ThunderBolt(BaseActor& target);

  InFlight<LightningChain> lightningChains_;
  int curNum_ = 0;  // chains that the burst has still to cast
  double nextLightningTick_ = 0;
  TargetChoice choice_;
};

}  // namespace game
