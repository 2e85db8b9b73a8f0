// Plays like somebody who can't wait. For some seconds it hammers on one thing, by key, controller or finger:
// blows, rolls and skills, any button that it sees, or the keys that say yes; often it also runs on in one
// direction, through doors too. Then it plays politely until the game has got on. It accepts every revival, and
// never gives up a run.
//
// All of it goes through the real input.
#pragma once

#include <cstdint>

#include "app/scenes/campaign/finger.h"
#include "app/scenes/campaign/scripted_player.h"
#include "engine/core/random.h"
#include "engine/input/input.h"

namespace game {

class ImpatientBot {
 public:
  ImpatientBot(engine::Engine& engine, std::uint64_t seed);

  // Call it once per frame, with the number of signs so far that the game gets on.
  void Update(int signsOfProgress);

  bool isPolite() const { return isPolite_; }

 private:
  enum class Way { Keys, Controller, Controls, AnyButton, Count };

  void changeMood(int signsOfProgress);
  void hammer();
  void followLight();
  void tapKey();
  void tapController();
  void hold(engine::Key direction);
  bool closeWindow();
  bool answerOffer();

  engine::Engine& engine_;
  engine::Random random_;
  ScriptedPlayer politeSelf_;
  Finger finger_;
  bool isPolite_ = true;
  int framesLeft_ = 0;   // of the mood, at least
  int signsBefore_ = 0;  // when the mood began
  Way way_ = Way::Keys;
  int favourite_ = 0;  // the key or button that it presses most
  int framesPerPress_ = 1;
  int waited_ = 0;  // frames that an offer has waited for an answer
  engine::Key held_ = engine::Key::None;
};

}  // namespace game
