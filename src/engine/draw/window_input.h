// Turns what SDL tells about fingers, mouse, keys and controllers into our own InputEvents. Owned by the window.
#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "engine/draw/viewport.h"
#include "engine/input/input.h"

namespace engine {

class WindowInput {
 public:
  // Where positions count from, and what SDL's own units are worth.
  struct Surface {
    PixelRect picture;
    Vec2 window{1, 1};  // in SDL's units
    Vec2 pixels{1, 1};
  };
  void setSurface(const Surface& surface) { surface_ = surface; }

  void translate(const SDL_Event& event, Input& input);

 private:
  Vec2 position(Vec2 shareOfWindow) const;
  void mouse(InputEvent::Kind kind, int x, int y, Input& input) const;
  void finger(const SDL_TouchFingerEvent& event, Input& input);
  void key(const SDL_KeyboardEvent& event, Input& input) const;
  void axis(const SDL_ControllerAxisEvent& event, Input& input);
  void button(const SDL_ControllerButtonEvent& event, Input& input) const;
  void openController(int device);
  void closeController(SDL_JoystickID instance, Input& input);
  bool isOurs(SDL_JoystickID instance) const;

  struct Close {
    void operator()(SDL_GameController* controller) const { SDL_GameControllerClose(controller); }
  };
  Surface surface_;
  std::vector<SDL_FingerID> fingers_;  // by our numbers; noFinger: free
  std::unique_ptr<SDL_GameController, Close> controller_;
  Vec2 sticks_[2] = {{0, 0}, {0, 0}};
};

}  // namespace engine
