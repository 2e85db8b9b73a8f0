// Calls that are due after a time, in game time or in unscaled frame time. One queue serves the whole game; it
// advances where the scene's HUD updates in the frame, and a clearing of the HUD cancels what waits in it. A call
// may add further ones, which take part in the same advance, and may cancel all.
#pragma once

#include <cstddef>
#include <functional>
#include <vector>

namespace game {

enum class TimeBase { Game, Frame };
enum class OnCancel { Drop, Keep };

class DelayedCalls {
 public:
  // Runs once: in the first advance() that finds `seconds` already passed, which is the one after they were
  // reached. A call in game time waits for time to flow.
  void after(double seconds, TimeBase base, std::function<void()> call, OnCancel onCancel = OnCancel::Drop);
  void advance(double gameTime, double frameTime);
  void cancelAll();
  std::size_t size() const;

 private:
  struct Call {
    double left = 0;
    TimeBase base = TimeBase::Game;
    OnCancel onCancel = OnCancel::Drop;
    std::function<void()> call;  // empty once it ran or was cancelled; then advance() closes the place
  };
  std::vector<Call> calls_;
};

}  // namespace game
