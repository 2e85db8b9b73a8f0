// Runs callbacks after a delay, in game time or in unscaled frame time. One queue serves the whole game. It
// advances when the scene's HUD updates, and clearing the HUD cancels the pending calls. A callback may call
// cancelAll(), or add more calls, which the same advance() then processes.
#pragma once

#include <cstddef>
#include <functional>
#include <vector>

namespace game {

enum class TimeBase { Game, Frame };
enum class OnCancel { Drop, Keep };

class DelayedCalls {
 public:
  // Runs `call` once, in the advance() after the one in which the delay expires. A call in game time does not run
  // while game time is stopped.
  void after(double seconds, TimeBase base, std::function<void()> call, OnCancel onCancel = OnCancel::Drop);
  void advance(double gameTime, double frameTime);
  void cancelAll();
  std::size_t size() const;

 private:
  struct Call {
    double remaining = 0;
    TimeBase base = TimeBase::Game;
    OnCancel onCancel = OnCancel::Drop;
    std::function<void()> call;  // empty once it has run or been cancelled; advance() then erases the entry
  };
  std::vector<Call> calls_;
};

}  // namespace game
