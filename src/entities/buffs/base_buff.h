// One buff on an entity, created from its table row. It has a lifetime and a stack count, and shows visual effects
// and an icon. The base class alone is only a counter: subclasses override the callbacks below, and most call the
// base version first. It is owned by the entity's BuffManager.
//
//   OnCreate -> OnApply -> UpdateBuff every frame -> OnDestroy        one more stack: OnApply again
//
// Never keep a pointer to a buff across frames.
#pragma once

#include <fmt/format.h>

#include "entities/skill_effect.h"

namespace game {

class BaseEntity;
class BuffManager;
struct ResBuff;

class BaseBuff {
 public:
  virtual ~BaseBuff() = default;
  BaseBuff(const BaseBuff&) = delete;
  BaseBuff& operator=(const BaseBuff&) = delete;
  BaseBuff() = default;

  // --- set before OnCreate() ---
  const ResBuff* res = nullptr;
  int Uid = -1;                   // unique in this game; the source id of all modifiers that the buff applies
  BaseEntity* Subject = nullptr;  // the entity that has the buff
  BuffManager* manager = nullptr;
  int SourceUid = -1;          // the entity that applied it, which may be gone by now; -1 if there was none
  CacheSourceData sourceData;  // stands in for that entity once it is gone

  int Stack = 1;
  int maxStacks = 1;
  float lifetime = -1;    // seconds left; -1 means permanent
  bool isEnding = false;  // the BuffManager ends it in its next update

  virtual void OnCreate();
  virtual void OnApply();
  virtual void UpdateBuff() {}
  virtual void ExecuteEffects();
  virtual void OnDestroy();
  virtual void OnClear() {}  // called when its entity dies
  // Ends what it has in flight. Called on the hero's buffs when a boss has fallen, and between two levels. The
  // hero's visual effects are gone by then.
  virtual void endAttacks() {}
  // Sets the strength of a buff that is an elemental reaction. Other buffs ignore it.
  virtual void SetValue(float, float) {}

  void Update();
  void OnStack(const ResBuff& added);
  void Destack(int destackNum);
  void ShowPermanentVfx(bool isShown) const;
  bool NeedDestroy() const { return (lifetime != -1 && lifetime <= 0) || Stack <= 0 || isEnding; }
  bool hasEnded() const { return hasEnded_; }  // can become true during the buff's own callback

 private:
  friend class BuffManager;
  void playPermanentVfx();
  void showIcon(int stacks) const;

  fmt::basic_memory_buffer<int, 4> permanentVfx_;  // a few ids need no allocation
  bool hasEnded_ = false;
};

}  // namespace game
