// The more cores of an element the hero holds, the stronger that element is. Each new core brings the next tier
// of bonuses from ResElementAmplification, for the rest of the run. Owned by the running game. It listens for new
// cores, and starts over when the BattleMisc is reset.
#pragma once

#include <array>

#include "engine/core/callbacks.h"

namespace game {

class BaseActor;
class BattleMisc;
class BuffFactory;
enum class ResAmplificationType;
enum class ResElementType;

class ElementAmplification {
 public:
  ElementAmplification(BattleMisc& misc, BuffFactory& buffs);
  ElementAmplification(const ElementAmplification&) = delete;
  ElementAmplification& operator=(const ElementAmplification&) = delete;

 private:
  // The bonuses have negative source ids, counting down, so that none is ever the uid of a buff.
  static constexpr int firstID = -66000;
  static constexpr int tiers = 4;

  void Reset();  // The attributes and the blocks are reset by their owners.
  void UpdateAmplification();
  void amplify(BaseActor& hero, ResElementType element);
  void ExecuteAmplification(BaseActor& hero, ResAmplificationType type, float value);

  BattleMisc& misc_;
  std::array<int, 6> counted_{};  // by ResElementType, the cores whose tiers have been applied
  int id_ = firstID;
  engine::Registration coreAdded_, miscReset_;
};

}  // namespace game
