// The countdowns of triggers. They run on game time, and each posts one TriggerCountDown event when it expires.
// Belongs to the running game, which calls update() once per frame while there is a hero.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class GameTriggerTimerManager {
 public:
  // `owner` is the serial number of the trigger that starts the timer.
  void AddTimer(std::string_view name, int ms, std::int64_t owner);
  void RemoveTimers(std::int64_t owner);
  void update();

 private:
  struct GameTriggerTimer {
    std::string name;
    int ms;
    std::int64_t startMS;
    std::int64_t owner;
  };
  std::vector<GameTriggerTimer> timers_;
};

}  // namespace game
