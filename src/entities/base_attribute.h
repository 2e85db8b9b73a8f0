// One number of a fighter that others change for a while: attack, speed, size, "may not roll". It has a base, and
// modifiers that each belong to a source, by which they are found again when it ends. Reading costs nothing: the
// value is worked out when something changes.
//
//   (base + flat modifiers) x for each group (100 + its percents) / 100, never below 0
//
// So percents add up within a group and multiply across groups. Single precision throughout: rounding is part of
// the game's numbers.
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

  // `source` is the uid of the buff that it comes from. Setting it again replaces what it had set; removing what
  // is not there is a warning. A source may have one flat modifier and one in each group.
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
  std::vector<AttributeModified> modified_;  // by group, in each as they came
};

}  // namespace game
