// The cooldowns of an actor's actions. Each action has a number of charges, which recharge one after the other.
// Buffs can shorten cooldowns and add charges while they last. Owned by the ActionManager. An unknown action id is
// never ready, and any other query about it logs an error.
#pragma once

#include <vector>

namespace game {

class BaseActor;
struct ResAction;

class ActionCD {
 public:
  explicit ActionCD(const BaseActor& subject) : subject_(subject) {}

  void RegisterAction(const ResAction& action);
  void SetFirstCDStatus();  // Picks each action's random delay before its first use.
  void Update();
  void ClearAllCD();                                     // makes all charges ready
  void ClearActionCD(int actionID, bool clearAllStack);  // all charges of an action, or only its first

  void RefreshCD();  // Call when a value changes that all cooldowns depend on.
  void Reset();      // Refills all charges and removes all modifiers.

  bool IsActionReady(int actionID) const;
  bool Cooldown(int actionID);  // Consumes a charge. Returns false if none is ready.

  float GetCD(int actionID) const;         // seconds per charge
  float GetCurrentCD(int actionID) const;  // seconds until the next charge; 0 if all are ready
  int GetCurrentStack(int actionID) const;
  int GetMaxStacks(int actionID) const;

  // Modifiers are keyed by the buff's uid. The shortest cooldown and the largest number of charges win; ratios
  // multiply.
  void ApplyCDModified(int actionID, int buffID, float seconds);
  void UnapplyCDModified(int actionID, int buffID);
  void ApplyCDRatioModified(int actionID, int buffID, float ratio);  // -0.2 is 20% shorter
  void UnapplyCDRatioModified(int actionID, int buffID);
  void ApplyStackModified(int actionID, int buffID, int charges);
  void UnapplyStackModified(int actionID, int buffID);

  // Lets tests compare a pooled actor with a fresh one.
  friend bool operator==(const ActionCD& a, const ActionCD& b) { return a.entries_ == b.entries_; }

 private:
  template <class T>
  struct Modified {
    int buffID;
    T value;
    friend bool operator==(const Modified&, const Modified&) = default;
  };
  struct Entry {
    const ResAction* action = nullptr;
    std::vector<float> slots{};  // seconds left for each charge; 0 if ready
    float cooldown = 0;          // in seconds, with all modifiers
    int stacks = 0;
    float firstCD = -1;  // seconds until the first use; -1 (never ready) before SetFirstCDStatus()
    std::vector<Modified<float>> modCooldown{};
    std::vector<Modified<float>> modRatioCooldown{};
    std::vector<Modified<int>> modStack{};
    friend bool operator==(const Entry&, const Entry&) = default;
  };
  const Entry* find(int actionID) const;
  const Entry* findKnown(int actionID) const;  // Logs an error if the action is unknown.
  Entry* findKnown(int actionID);

  void RecacheCD(Entry& entry) const;
  static void RecacheStack(Entry& entry);
  static void makeReady(Entry& entry);

  const BaseActor& subject_;
  std::vector<Entry> entries_;
};

}  // namespace game
