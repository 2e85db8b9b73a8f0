// How an actor suffers a fight, and recovers: loses and regains HP, staggers, is interrupted, stands still for the
// moment of a blow, can't be hit for a while, can't be seen. Blows, effects and buffs call it. Owned by the actor.
#pragma once

#include "engine/scene/object.h"
#include "entities/entity_types.h"
#include "entities/skill_effect.h"

namespace game {

class BaseActor;
class BaseBuff;
struct ResBuff;

class ActorReactions {
 public:
  explicit ActorReactions(BaseActor& subject) : subject_(subject) {}

  // `shownAt`: where the number shows; none: above the actor. Death comes with his next update.
  void OnHurt(int value, const SkillEffectExpansionStruct& ext, bool crit, HurtBoxType box = HurtBoxType::Normal,
              const engine::Object* shownAt = nullptr);
  void OnHeal(int value, const SkillEffectExpansionStruct& ext, const engine::Object* shownAt = nullptr);
  void KillSelf();
  void EnterOnHurtCMD(bool playerForce);  // he shows that it hurts; the player only when he must

  // --- buffs: the dead get none, and lose none ---
  BaseBuff* AddBuff(BaseEntity* source, const ResBuff& buff);
  void RemoveBuff(int buffId, int number);
  void RemoveBuffStack(int buffId, int stacks);
  void RemoveBuffByTag(int tag, int number);

  void Stiff(int stiffDurationMS);  // never shortens one that runs
  void Interrupt();
  void SetStoic(const ResSkillEffect& effect);     // nothing hits him for a while
  void SetHideBody(const ResSkillEffect& effect);  // nobody sees him for a while

  // --- hit-stop: attacker and target stand still for a moment, in seconds ---
  bool SourceStuck(float time);  // false: refused, one blow may ask only a few times
  void TargetStuck(float time);
  bool isStuck() const { return state_.sourceStuckCount > 0 || state_.isOnTargetStuck; }
  float GetActorSpeed() const;
  void ChangeActorSpeed(float speed);

  void closeWindows();    // every frame, early in the actor's update
  void UpdateForStuck();  // every frame, last in it

  struct State {
    bool IsHideBody = false;
    double hideEndTick = 0;  // game time
    bool isOnTargetStuck = false;
    float targetStuckTick = 0;  // seconds left
    int sourceStuckCount = 0;   // what the running one was asked for; 0: there is none
    float sourceStuckTick = 0;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  void ShowBody(bool isActive);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
