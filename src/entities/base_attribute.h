// One stat of an entity that buffs can modify: attack, speed, size, "may not roll". It has a base value and a list
// of modifiers. Each modifier belongs to a source, which identifies it for removal. The value is recalculated on
// every change, so reading it is free.
//
//   (base + flat modifiers) x for each group (100 + its percents) / 100, never below 0
//
// Percentages add up within a group and multiply across groups. All arithmetic is in single precision on purpose:
// the game's numbers depend on that rounding.
#pragma once

#include <vector>

namespace game {

enum class AttributeModifiedType { Flat = 0, Ratio = 1 };

class BaseAttribute {
 public:
  explicit BaseAttribute(float value = 0) : baseValue_(value), value_(value) {}

  float Value() const { return value_; }
  float BaseValue() const { return baseValue_; }
  void ChangeBaseValue(float value);

  // `source` is the uid of the buff that applies the modifier. A source may have one flat modifier and one ratio
  // modifier per group; setting it again replaces the old value. Removing a missing modifier logs a warning.
  void SetFlatModified(int source, float value);
  void SetRatioModified(int source, float percent, int group = 0);
  void RemoveFlatModified(int source);
  void RemoveRatioModified(int source, int group = 0);
  void ClearAllModified();

  friend bool operator==(const BaseAttribute&, const BaseAttribute&) = default;

 private:
  static constexpr int flat = -1;  // the group of flat modifiers
  struct AttributeModified {
    int group;
    int source;
    float value;
    friend bool operator==(const AttributeModified&, const AttributeModified&) = default;
  };

  void set(const AttributeModified& modified);
  bool remove(int group, int source);
  void RecalculateValue();

  float baseValue_;
  float value_;
  std::vector<AttributeModified> modified_;  // sorted by group, then in insertion order
};

}  // namespace game
