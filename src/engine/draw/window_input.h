// Translates SDL's touch, mouse, keyboard and controller events into InputEvents. Owned by the window.
#pragma once

#include <SDL.h>

#include <map>
#include <memory>
#include <vector>

#include "engine/draw/viewport.h"
#include "engine/input/input.h"

namespace engine {

class WindowInput {
 public:
  // The geometry for converting SDL's window coordinates to viewport pixels.
  struct Surface {
    PixelRect viewport;
    Vec2 window{1, 1};  // in SDL's units
    Vec2 pixels{1, 1};
  };
  void setSurface(const Surface& surface) { surface_ = surface; }

  void translate(const SDL_Event& event, Input& input);
  // Lets the mouse go where it is. A window that is minimised is never told that its button came up.
  void releaseMouse(Input& input);

 private:
  Vec2 position(Vec2 windowFraction) const;
  void mouse(InputEvent::Kind kind, int x, int y, Input& input);
  void finger(const SDL_TouchFingerEvent& event, Input& input);
  void key(const SDL_KeyboardEvent& event, Input& input) const;
  void axis(const SDL_ControllerAxisEvent& event, Input& input);
  void button(const SDL_ControllerButtonEvent& event, Input& input) const;
  void postStick(Stick stick, Input& input) const;
  void openController(int device);
  void closeController(SDL_JoystickID id, Input& input);

  struct Close {
    void operator()(SDL_GameController* controller) const { SDL_GameControllerClose(controller); }
  };
  struct Controller {
    std::unique_ptr<SDL_GameController, Close> device;
    Vec2 sticks[2] = {{0, 0}, {0, 0}};
  };
  Surface surface_;
  Vec2 mouse_{0, 0};  // in viewport pixels
  bool isMouseHeld_ = false;
  std::vector<SDL_FingerID> fingers_;                 // indexed by our touch ID; noFinger marks a free slot
  std::map<SDL_JoystickID, Controller> controllers_;  // all that are plugged in
};

}  // namespace engine
