// The window with its OpenGL context, and the hands on it: events are handed to an Input. A hidden one needs no
// display: the "offscreen" video driver gives a context as well, and that is how pictures are drawn by tests. F11
// and Alt+Enter switch between window and whole screen. What it tells of sizes stands still between two calls of
// collectEvents.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/viewport.h"
#include "engine/input/input.h"

namespace engine {

struct WindowDef {
  std::string title;
  int width = 540;
  int height = 960;
  bool hidden = false;  // no display needed: draws offscreen
};

class Window {
 public:
  // None when there is no display (for a hidden one: no offscreen driver) or no OpenGL 3.3; says why.
  static std::unique_ptr<Window> open(const WindowDef& def);
  virtual ~Window() = default;

  // False once the player closed the window. While it is minimised no frame is due, and this waits for a moment,
  // so that a loop of nothing else keeps no core busy.
  virtual bool collectEvents(Input& input) = 0;
  virtual bool isFrameDue() const = 0;

  // Where the picture stands in the window, in pixels, also on dense displays: what the renderer draws into, and
  // what the positions of fingers and mouse count from.
  virtual PixelRect place() const = 0;
  int width() const { return place().width; }
  int height() const { return place().height; }

  virtual void show() = 0;  // the finished picture; waits for the display
};

}  // namespace engine
