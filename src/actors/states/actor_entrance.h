// An actor enters the fight: he grows from a tenth of his size, and stands still meanwhile. The player may have a
// quiet moment after that, before somebody speaks to him or the guide begins. It also knows which lesson of the
// guide he is in. Owned by the actor. Both moments count frame time: they go on while the game stands still.
#pragma once

#include "engine/core/math.h"

namespace game {

class BaseActor;

class ActorEntrance {
 public:
  explicit ActorEntrance(BaseActor& subject) : subject_(subject) {}

  void InitStatue(engine::Vec3 position);  // the player, at the start of a level
  void PlayBornVfx();
  void StartSlientScale();  // masters don't grow
  void StartGuideSlient();
  bool IsInSlientScale() const { return state_.scaling == Step::Runs; }
  bool IsInGuideSlient() const { return state_.silence == Step::Runs; }
  void Update();  // every frame, before all actors act

  enum class Lesson { Move, Roll, UseSkill };
  void startLesson(Lesson lesson);
  void endLesson(Lesson lesson);
  bool isInLesson(Lesson lesson) const { return state_.lessons[static_cast<int>(lesson)]; }
  bool IsInGuideStudying() const { return state_.lessons[0] || state_.lessons[1] || state_.lessons[2]; }

  enum class Step { Waits, Runs, IsOver };
  struct State {
    Step scaling = Step::Waits;
    float scalingTick = 0;  // seconds since it began
    Step silence = Step::Waits;
    float silenceTick = 0;
    bool lessons[3] = {false, false, false};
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
