// An actor's entrance into the fight: it stands still and scales in from a tenth of its size. The hero may also
// pause before a dialogue or the tutorial starts. This class tracks the active tutorial steps, too. Owned by the
// actor. Both timers use frame time, so they keep running while game time is stopped.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorEntrance {
 public:
  explicit ActorEntrance(BaseActor& subject) : subject_(subject) {}

  void InitStatue(engine::Vec3 position);  // Spawns the hero at the start of a level.
  void PlayBornVfx();
  void StartSlientScale();  // Does nothing for bosses.
  void StartGuideSlient();
  bool IsInSlientScale() const { return state_.isScaling; }
  bool IsInGuideSlient() const { return state_.isSilent; }
  void Update();  // Called every frame, before any actor acts.

  enum class TutorialStep { Move, Roll, UseSkill };
  void startTutorialStep(TutorialStep step);
  void endTutorialStep(TutorialStep step);
  bool isInTutorialStep(TutorialStep step) const { return state_.tutorialSteps[static_cast<int>(step)]; }
  bool IsInGuideStudying() const {
    return state_.tutorialSteps[0] || state_.tutorialSteps[1] || state_.tutorialSteps[2];
  }

  struct State {
    bool isScaling = false;
    float scalingTick = 0;  // seconds since the start
    bool isSilent = false;
    float silenceTick = 0;
    bool tutorialSteps[3] = {false, false, false};
    friend bool operator==(const State&, const State&) = default;
  };
  const State& state() const { return state_; }
  void Reset() { state_ = {}; }

 private:
  void EndSlientScale();
  void EndGuideSlient();

  BaseActor& subject_;
  State state_;
};

}  // namespace game
