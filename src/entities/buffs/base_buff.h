// One buff on an entity, made from its row: it lasts a while, may add up in stacks, and shows effects and a
// picture. This class alone is a counter. What a kind does beyond that, it does in the functions below, and most
// call this class's version first. Owned by the BuffManager of its entity.
//
//   OnCreate -> OnApply -> UpdateBuff every frame -> OnDestroy        one more stack: OnApply again
//
// Nobody keeps a pointer to one across frames.
#pragma once

#include <vector>

#include "framework/tables/rows/buff_tables.h"

namespace game {

class BaseEntity;
class BuffManager;

class BaseBuff {
 public:
  virtual ~BaseBuff() = default;
  BaseBuff(const BaseBuff&) = delete;
  BaseBuff& operator=(const BaseBuff&) = delete;
  BaseBuff() = default;

  // --- set before the first call ---
  const ResBuff* res = nullptr;
  int Uid = -1;  // no other buff of this game has had it: what it changes in others, it changes under this number
  BaseEntity* Subject = nullptr;  // on whom it sits
  BuffManager* manager = nullptr;
  int SourceUid = -1;  // who brought it; he may be gone by now. -1: nobody

  int Stack = 1;
  int maxStacks = 1;
  float lifetime = -1;    // seconds left; -1: without end
  bool isEnding = false;  // its manager ends it in its next update

  virtual void OnCreate();
  virtual void OnApply();
  virtual void UpdateBuff() {}
  virtual void ExecuteEffects();
  virtual void OnDestroy();
  virtual void OnClear() {}  // its entity has died
  // What a reaction of the elements is worth, for those that are one.
  virtual void SetValue(float, float) {}

  void Update();
  void OnStack(const ResBuff& added);
  void Destack(int destackNum);
  bool NeedDestroy() const { return (lifetime != -1 && lifetime <= 0) || Stack <= 0 || isEnding; }
  bool hasEnded() const { return hasEnded_; }  // something has ended it while it acted

 private:
  friend class BuffManager;
  void showIcon(int stacks) const;

  std::vector<int> permanentVfx_;
  bool hasEnded_ = false;
};

}  // namespace game
