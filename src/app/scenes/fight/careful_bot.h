// Plays like an attentive hand with a reaction time of 0.3 s. Where the hero stands in a warning, it walks or
// rolls him out, and keeps him away until the blow has fallen. It casts each skill that is ready and uses the
// special attack, if it is asked to. It also rolls at the enemies. Everything else is left to auto battle.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Input;
}

namespace game {

class ActorManager;
class BaseActor;

class CarefulBot {
 public:
  explicit CarefulBot(engine::Input& input, bool casts = true) : input_(input), casts_(casts) {}

  void Update(const ActorManager& actors);  // call once per frame

 private:
  void dodge(const BaseActor& hero);
  void keepAway(const BaseActor& hero);
  void strike(const BaseActor& hero, const BaseActor& enemy);
  void walk(engine::Vec3 way);  // zero lets the stick go

  engine::Input& input_;
  bool casts_;
  float seen_ = 0;                // seconds since the hero has come into the warnings
  float away_ = 0;                // seconds for which he still keeps away, at most
  float committed_ = 0;           // seconds until it decides anew
  engine::Vec3 danger_{0, 0, 0};  // where he stood
  engine::Vec3 way_{0, 0, 0};     // the way out
  bool isWalking_ = false;
};

}  // namespace game
