// The window with its OpenGL context. It forwards input events to an Input. A hidden window needs no display,
// because SDL's "offscreen" driver provides a context too; tests render that way. F11 and Alt+Enter toggle
// fullscreen. The reported sizes change only in collectEvents().
#pragma once

#include <memory>
#include <string>

#include "engine/draw/viewport.h"

namespace engine {

class Input;

struct WindowDef {
  std::string title;
  int width = 540;
  int height = 960;
  bool hidden = false;  // no display needed: draws offscreen
};

class Window {
 public:
  // Logs the reason and returns null if there is no OpenGL 3.3 or no display (if hidden, no offscreen driver).
  static std::unique_ptr<Window> open(const WindowDef& def);
  virtual ~Window() = default;

  // Returns false once the player has closed the window. While the window is minimised, no frame is due and this
  // blocks briefly, so that the main loop does not spin.
  virtual bool collectEvents(Input& input) = 0;
  virtual bool isFrameDue() const = 0;

  // The area of the window that the renderer draws into, in physical pixels even on high-DPI displays. Touch and
  // mouse positions are relative to it.
  virtual PixelRect viewport() const = 0;
  int width() const { return viewport().width; }
  int height() const { return viewport().height; }

  virtual void show() = 0;  // swaps the buffers and waits for vsync
};

// Shows a message box and waits until the player closes it. It needs no window, and does nothing without a
// display.
void showErrorBox(const std::string& title, const std::string& message);

}  // namespace engine
