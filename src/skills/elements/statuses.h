// The five elemental statuses. Every application restarts a status's lifetime.
#pragma once

#include "skills/elements/element_status.h"

namespace game {

// Hurts at an interval, whatever its stacks.
class BurnBuff final : public ElementStatus {
 public:
  void OnCreate() override;
  void OnApply() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;
  void Transform(float value) override;

 private:
  TickSchedule ticks_;
};

// Each stack lowers the resistance to thunder.
class ElectrificationBuff final : public ElementStatus {
 public:
  void OnApply() override;
  void OnDestroy() override;
  void Transform(float value) override;
};

// Slows, whatever its stacks.
class HeavyBuff final : public ElementStatus {
 public:
  void OnApply() override;
  void OnDestroy() override;
  void Transform(float value) override;
};

// Marks a foe whose death heals the hero: see ActorStateDeath.
class ParasiticBuff final : public ElementStatus {
 public:
  void OnApply() override;
  void Transform(float value) override;
};

// Hurts for each stack, at an interval and at every application.
class ToxicBuff final : public ElementStatus {
 public:
  void OnCreate() override;
  void OnApply() override;
  void UpdateBuff() override;
  void ExecuteEffects() override;
  void Transform(float value) override;

 private:
  TickSchedule ticks_;
};

}  // namespace game
