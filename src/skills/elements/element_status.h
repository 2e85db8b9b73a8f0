// The five statuses form a ring. A status that is given to a foe turns the one before it into a reaction:
//
//   Burn -> Electrification -> Heavy -> Parasitic -> Toxic -> Burn
//     Superconduction     Stone    Growth   PoisonSpirit   Deflagration
//
// With the right card, a status may also generate the one after it. That starts no reaction.
#pragma once

#include "skills/elements/element_buff.h"

namespace game {

class ElementStatus : public ElementBuff {
 public:
  // The buff effects call this, with their context, when they have given this status.
  void startReaction(const SkillEffectExpansionStruct& ext) const;

  // Uses up this status, or a part of its stacks, and starts its reaction with the strength `value`.
  virtual void Transform(float value) = 0;

 protected:
  // Draws for the next status of the ring, which draws in its turn. A chain ends before it has come full circle.
  void generateNext();

  static SkillEffectExpansionStruct transformContext(float value) {
    return {.Transform = true, .TransformValue = value};
  }
  bool consumeStack();  // returns false if there was none left

 private:
  template <class Matches>
  ElementStatus* findStatus(ResBuffType type, Matches matches) const;
  bool isGenerating(ResBuffType type) const;

  bool isGenerating_ = false;  // set while the status that this one generates is being applied
};

}  // namespace game
