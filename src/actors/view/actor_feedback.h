// What the player sees of an actor's fate: his bar, the numbers above him, the sparks of a blow, the dust under
// his feet. Owned by the actor.
#pragma once

#include <span>
#include <string>

#include "engine/scene/object.h"
#include "entities/entity_types.h"
#include "entities/fight_hud.h"

namespace game {

class ActorAction;
class BaseActor;
struct SkillEffectExpansionStruct;

class ActorFeedback {
 public:
  explicit ActorFeedback(BaseActor& subject) : subject_(subject) {}

  // --- bars; a master has a second one at the top of the screen ---
  void AddSceneBar();
  void RemoveSceneBar();
  void ForceRemoveSceneBar();
  void ShowSceneBars(bool isActive);
  void updateBars(int damage = 0);

  // --- numbers ---
  void pushHurt(int value, const SkillEffectExpansionStruct& ext, bool crit, const engine::Object& shownAt);
  void PushHealPopup(int value, const engine::Object& shownAt);
  void PushEffectText(HurtBoxType type, std::span<const std::string> args);

  // A blow of `attack` has struck him there, from the right (-1) or the left (1).
  void PlayHurtEffect(const ActorAction& attack, engine::Vec2 place, int scaleX);

  // --- dust and sound of his steps ---
  void PlayMoveVFX();  // every frame while he walks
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
  bool isDying() const;  // a fifth of his HP, or less

  BaseActor& subject_;
  State state_;
};

}  // namespace game
