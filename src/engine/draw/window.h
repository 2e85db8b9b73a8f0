// The window with its OpenGL context, and the hands on it: events are handed to an Input. Without a display the
// "offscreen" video driver gives a context as well; that is how pictures are drawn by tests.
#pragma once

#include <functional>
#include <memory>
#include <string>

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
  // None when there is neither a display nor an offscreen driver; says why.
  static std::unique_ptr<Window> open(const WindowDef& def);
  virtual ~Window() = default;

  // False once the player closed the window. While it is minimised no frame is due.
  virtual bool collectEvents(Input& input) = 0;
  virtual bool isFrameDue() const = 0;
  virtual int width() const = 0;   // in pixels, also on dense displays
  virtual int height() const = 0;
  virtual void show() = 0;         // the finished picture
};

}  // namespace engine
