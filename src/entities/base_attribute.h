// One stat of an entity that buffs can modify: attack, speed, size, "may not roll". It has a base value and a list
// of modifiers. Each modifier belongs to a source, which identifies it for removal. The value is recalculated on
// every change, so reading it is free.
//
//   (base + flat modifiers) x for each group max(0, (100 + its percents) / 100)
//
// Percentages add up within a group and multiply across groups. They can take the value down to 0, but only flat
// modifiers can make it negative. All arithmetic is in single precision on purpose: the game's numbers depend on
// that rounding.
#pragma once

#include <optional>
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
  // These leave the value as it is until the next change.
  void ClearAllFlatModified();
  void ClearAllRatioModified();

  friend bool operator==(const BaseAttribute&, const BaseAttribute&) = default;

 private:
  using Group = std::optional<int>;
  static constexpr Group flat{};  // Flat modifiers have no group.
  struct AttributeModified {
    Group group;
    int source;
    float value;
    friend bool operator==(const AttributeModified&, const AttributeModified&) = default;
  };

  void set(const AttributeModified& modified);
  bool remove(Group group, int source);
  float sumOf(Group group) const;
  void RecalculateValue();

  float baseValue_;
  float value_;
  std::vector<AttributeModified> modified_;  // in insertion order
  std::vector<int> groups_;                  // in the order of their first use
};

}  // namespace game
