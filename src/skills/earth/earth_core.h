// Growth Spurt. A use turns the owner into a giant for a while, and the ground quakes along the path that the
// giant walks. From the moment it is taken, the core also changes the cooldown of the owner's roll.
#pragma once

#include <vector>

#include "engine/core/callbacks.h"
#include "skills/cores/element_core.h"
#include "skills/cores/target_choice.h"
#include "skills/earth/giant_body.h"

namespace game {

struct EarthCoreArguments : CoreArguments {
  float MoveReduceDuration = 0, AttackReduce = 0, RollingCD = 0, AftershockNum = 0, ActorSize = 0,
        RepeatInterval = 0, Transform = 0;
  static const engine::Fields& fields();
};

class EarthCore final : public ElementCore {
 public:
  using Arguments = EarthCoreArguments;

  EarthCore() : ElementCore(CoreBuffType::Earth, ResElementType::Earth) {}
  void OnCreate() override;
  bool IsDraggable() const override { return false; }
  bool IsAutoUsable() const override { return isAnyEnemyPresent(); }
  bool OnHuge() const override { return onHuge_; }

  float duration() const;
  float distance() const;  // walked between two quakes
  float MoveReduceDuration() const { return raised(&Arguments::MoveReduceDuration); }
  float AttackSpeedReduce() const {
    return -lowered(&Arguments::AttackReduce);
  }                       // percent of the giant's Attack, not its speed
  int RollingCD() const;  // percent; a negative value shortens it
  int AftershockNum() const { return counted(&Arguments::AftershockNum); }
  int ActorSize() const;  // percent that the giant gains

 private:
  struct AfterShockStruct {
    double Tick;
    engine::Vec3 Position;
  };

  Outcome cast(engine::Vec3 dir) override;
  void advance() override;
  void dropInFlight() override;
  float DuplicateInterval() const override { return added(&Arguments::RepeatInterval); }
  // Repeats prolong the giant state. Those that are left when it ends wait for the next one.
  bool isRepeatDue(double now, double due) const override { return wasHugeThisFrame_ && now > due; }
  float lowered(Slot slot) const { return argument(slot) * (1 - GetAdditionalValue(slot) / 100); }

  void StartHuge();
  void EndHuge(bool immediately);
  void playDueAftershocks();
  void quakeAlongPath();
  void PlayEarthQuake(engine::Vec3 pos);
  void EarthQuake(engine::Vec3 pos, bool afterShock);

  bool onHuge_ = false;
  bool wasHugeThisFrame_ = false;
  double hugeStartTick_ = -1;
  engine::Vec3 LastTriggerPos_{0, 0, 0};
  float PassedDistance_ = 0;  // since the last quake
  std::vector<AfterShockStruct> aftershocks_;
  GiantBody body_;
  int GiantVFXId_ = -1;
  engine::Registration stageChanged_;
};

}  // namespace game
