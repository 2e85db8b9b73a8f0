// How an actor reacts in a fight: damage and healing, stun ("stiff"), interruption, hit-stop ("stuck"),
// invulnerability ("stoic") and invisibility. Called by hits, skill effects and buffs. Owned by the actor.
#pragma once

#include "entities/entity_types.h"

namespace engine {
class Object;
}

namespace game {

class BaseActor;
class BaseBuff;
class BaseEntity;
struct CacheSourceData;
struct ResBuff;
struct ResSkillEffect;
struct SkillEffectExpansionStruct;

class ActorReactions {
 public:
  explicit ActorReactions(BaseActor& subject) : subject_(subject) {}

  // The number pops up at `shownAt`, or above the actor if that is null. Death follows in the actor's next update.
  void OnHurt(int value, const SkillEffectExpansionStruct& ext, bool crit, HurtBoxType box = HurtBoxType::Normal,
              const engine::Object* shownAt = nullptr);
  void OnHeal(int value, const SkillEffectExpansionStruct& ext, const engine::Object* shownAt = nullptr);
  void KillSelf();
  void EnterOnHurtCMD(bool playerForce);  // Requests the hurt action; for the hero only if forced.

  // --- buffs; these calls do nothing on a dead actor ---
  BaseBuff* AddBuff(BaseEntity* source, const ResBuff& buff, const CacheSourceData* goneSource = nullptr);
  void RemoveBuff(int buffId, int number);
  void RemoveBuffStack(int buffId, int stacks);
  void RemoveBuffByTag(int tag, int number);

  void Stiff(int stiffDurationMS);  // Stuns the actor. Never shortens a running stun.
  bool updateStiffness();           // Called by the actor's states. Returns whether a stun has begun or ended.
  void Interrupt();
  void SetStoic(const ResSkillEffect& effect);     // Makes the actor invulnerable for a while.
  void SetHideBody(const ResSkillEffect& effect);  // Makes the actor invisible for a while.

  // --- hit-stop: attacker and target freeze briefly; times are in seconds ---
  bool SourceStuck(float time);  // Returns false if refused: an attack has a limited number of requests.
  void TargetStuck(float time);
  bool isStuck() const { return state_.sourceStuckCount > 0 || state_.isOnTargetStuck; }
  float GetActorSpeed() const;
  void ChangeActorSpeed(float speed);

  void updateTimedStates();  // Called every frame, early in the actor's update.
  void UpdateForStuck();     // Called every frame, at the end of the actor's update.

  struct State {
    bool IsHideBody = false;
    double hideEndTick = 0;  // game time
    bool isOnTargetStuck = false;
    float targetStuckTick = 0;  // seconds left
    int sourceStuckCount = 0;   // requests for the running hit-stop; 0 if there is none
    float sourceStuckTick = 0;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  void ShowBody(bool isActive);
  void unfreeze(float speed);

  BaseActor& subject_;
  State state_;
};

}  // namespace game
