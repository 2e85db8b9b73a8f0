// An actor's feedback to the player: its health bar, damage numbers, hit effects and footstep dust. Owned by the
// actor.
#pragma once

#include <span>
#include <string>

#include "entities/entity_types.h"
#include "entities/fight_hud.h"

namespace engine {
class Object;
}

namespace game {

class ActorAction;
class BaseActor;
struct SkillEffectExpansionStruct;

class ActorFeedback {
 public:
  explicit ActorFeedback(BaseActor& subject) : subject_(subject) {}

  // --- health bars; a boss has a second one at the top of the screen ---
  void AddSceneBar();
  void RemoveSceneBar();
  void ForceRemoveSceneBar();
  void ShowSceneBars(bool isActive);
  void updateBars(int damage = 0);
  void showRefill();  // the hero's HP has been refilled without a heal

  // --- damage numbers ---
  void pushHurt(int value, const SkillEffectExpansionStruct& ext, bool crit, const engine::Object& shownAt);
  void PushHealPopup(int value, const engine::Object& shownAt);
  void PushEffectText(HurtBoxType type, std::span<const std::string> args);

  // Plays the effects of a hit by `attack` at `pos`. `scaleX` is -1 for a hit from the right, 1 from the
  // left.
  void PlayHurtEffect(const ActorAction& attack, engine::Vec2 pos, int scaleX);

  // --- footstep dust and sound ---
  void PlayMoveVFX();  // Called every frame while the actor walks.
  void StopMoveVFX();

  struct State {
    int moveVfxID = -1;
    bool isMoveSfxPlayed = false;
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset();

 private:
  FightHUD& hud() const;
  BarValues barValues(int damage) const;
  bool isDying() const;  // true at a fifth of MaxHP or less

  BaseActor& subject_;
  State state_;
};

}  // namespace game
