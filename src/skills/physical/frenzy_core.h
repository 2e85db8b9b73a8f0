// Makes the hero attack and move faster for a while. It is tapped, not aimed, and never repeats.
#pragma once

#include "skills/cores/element_core.h"

namespace game {

struct FrenzyCoreArguments : CoreArguments {
  float AttackSpeed = 0, MoveSpeed = 0;
  static const engine::Fields& fields();
};

class FrenzyCore final : public ElementCore {
 public:
  using Arguments = FrenzyCoreArguments;

  FrenzyCore() : ElementCore(CoreBuffType::Frenzy, ResElementType::Physics) {}
  bool IsDraggable() const override { return false; }
  void OnDestroy() override;
  void endAttacks() override;

  float duration() const;  // bonuses divide it, so a card that prolongs it is negative
  float AttackSpeed() const { return added(&Arguments::AttackSpeed); }  // both in percent
  float MoveSpeed() const { return added(&Arguments::MoveSpeed); }

 private:
  Outcome cast(engine::Vec3 dir) override;
  void advance() override;

  void calmDown();
  void showFrenzyIcon() const;

  bool onFrenzy_ = false;
  double endTick_ = 0;
  int vfxID_ = -1;
};

}  // namespace game
