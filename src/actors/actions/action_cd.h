// When an actor's actions may begin again. Each action has a number of charges; they recharge one after the other.
// Buffs shorten that and add charges as long as they last. Owned by the ActionManager; actions are named by their
// ids. One that it doesn't know is never ready, and to ask anything else about it is an error line.
#pragma once

#include <vector>

namespace game {

class BaseActor;
struct ResAction;

class ActionCD {
 public:
  explicit ActionCD(const BaseActor& subject) : subject_(subject) {}

  void RegisterAction(const ResAction& action);
  void SetFirstCDStatus();  // draws for each action how long its first use must wait
  void Update();
  void RefreshCD();  // when something has changed that all cool-downs depend on
  void Reset();      // all charges are there, no buff has changed anything

  bool IsActionReady(int actionID) const;
  bool Cooldown(int actionID);  // uses a charge; false when none is ready

  float GetCD(int actionID) const;         // seconds for a charge
  float GetCurrentCD(int actionID) const;  // seconds until the next one is there; 0 when all are
  int GetCurrentStack(int actionID) const;
  int GetMaxStacks(int actionID) const;

  // By the uid of a buff. The shortest cool-down and the largest number of charges in force count; shares
  // multiply.
  void ApplyCDModified(int actionID, int buffID, float seconds);
  void UnapplyCDModified(int actionID, int buffID);
  void ApplyCDRatioModified(int actionID, int buffID, float share);  // -0.2: a fifth shorter
  void UnapplyCDRatioModified(int actionID, int buffID);
  void ApplyStackModified(int actionID, int buffID, int charges);
  void UnapplyStackModified(int actionID, int buffID);

  // To compare a reused actor with a fresh one.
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
    std::vector<float> slots{};  // seconds that each charge still needs; 0: ready
    float cooldown = 0;          // with all that changes it
    int stacks = 0;
    float firstCD = -1;  // seconds before its first use; -1: not drawn yet, and never ready
    std::vector<Modified<float>> modCooldown{};
    std::vector<Modified<float>> modRatioCooldown{};
    std::vector<Modified<int>> modStack{};
    friend bool operator==(const Entry&, const Entry&) = default;
  };
  const Entry* find(int actionID) const;
  const Entry* findKnown(int actionID) const;  // with an error line
  Entry* findKnown(int actionID);

  void RecacheCD(Entry& entry) const;
  static void RecacheStack(Entry& entry);
  static void makeReady(Entry& entry);

  const BaseActor& subject_;
  std::vector<Entry> entries_;
};

}  // namespace game
