// Grows an actor to a giant and shrinks it back, along a curve. It works by modifiers on the actor's three size
// attributes, under the key `source`.
#pragma once

namespace game {

class BaseActor;

class GiantBody {
 public:
  static constexpr double GradientDuration = 0.3;
  static constexpr int GradientCurveID = 6;

  void grow() { begin(Change::Zooming); }
  void shrink() { begin(Change::Zipping); }
  void update(BaseActor& actor, int source, float fullPercent);
  void restore(BaseActor& actor, int source);  // returns to the normal size at once

 private:
  enum class Change { None, Zooming, Zipping };
  void begin(Change change);
  void enlarge(BaseActor& actor, int source, float percent);

  Change change_ = Change::None;
  bool isEnlarged_ = false;  // the modifiers are set
  double gradientStartTick_ = 0;
};

}  // namespace game
