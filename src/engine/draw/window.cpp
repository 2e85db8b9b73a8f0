#include "engine/draw/window.h"

#include <SDL.h>

#include <algorithm>

#include "engine/core/log.h"
#include "engine/draw/window_input.h"

#ifdef __SANITIZE_ADDRESS__
// An unloaded graphics driver leaks memory that the leak checker can no longer attribute to it, so libraries are
// never unloaded under the sanitizers.
extern "C" int dlclose(void*) { return 0; }

// The leak checker guesses where such a library's thread-local memory lies, and its guess can be an address that
// doesn't exist: then it crashes at the end of a healthy run. Without the guess it misses nothing of ours.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif

namespace engine {
namespace {

constexpr const char* offscreen = "offscreen";

// SDL is shared with the mixer; each initialises and shuts down its own subsystem.
class Video {
 public:
  explicit Video(bool hidden) {
    // A hidden window always uses the offscreen driver, whatever the environment says. Nobody asks it whether it
    // was closed, so Ctrl+C must end the program by itself.
    if (hidden) {
      SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, offscreen, SDL_HINT_OVERRIDE);
      SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
    const char* wanted = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    const bool isHiddenWanted = wanted && std::string_view(wanted) == offscreen;
    parts_ = SDL_INIT_VIDEO | (isHiddenWanted ? 0 : SDL_INIT_GAMECONTROLLER);
    started_ = SDL_InitSubSystem(parts_) == 0;
    if (hidden) SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    // Without a display, SDL would silently fall back to the offscreen driver.
    const std::string_view driver = started_ ? SDL_GetCurrentVideoDriver() : "";
    if (!isHiddenWanted && driver == offscreen) {
      SDL_SetError("there is no display");
      SDL_QuitSubSystem(parts_);
      started_ = false;
    }
  }
  ~Video() {
    if (started_) SDL_QuitSubSystem(parts_);
  }
  Video(const Video&) = delete;
  Video& operator=(const Video&) = delete;
  explicit operator bool() const { return started_; }

 private:
  Uint32 parts_ = 0;
  bool started_ = false;
};

class SdlWindow final : public Window {
 public:
  explicit SdlWindow(const WindowDef& def);
  ~SdlWindow() override;
  bool isOpen() const { return context_; }

  bool collectEvents(Input& input) override;
  bool isFrameDue() const override { return !(SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED); }
  PixelRect viewport() const override { return viewport_; }
  void show() override { SDL_GL_SwapWindow(window_); }

 private:
  void measure();
  void switchFullscreen();
  static void followTyping(const Input& input);

  Video video_;
  SDL_Window* window_ = nullptr;
  SDL_GLContext context_ = nullptr;
  WindowInput input_;
  PixelRect viewport_;
  bool isClosed_ = false;
};

// Returns the requested size, scaled down to fit the display so that the buttons at the bottom stay reachable.
Vec2 windowSize(const WindowDef& def) {
  const Vec2 wanted(def.width, def.height);
  SDL_Rect room;
  if (def.hidden || SDL_GetDisplayUsableBounds(0, &room) != 0) return wanted;
  constexpr float frame = 40;  // the title bar
  const float scale =
      std::min(static_cast<float>(room.w) / wanted.x, (static_cast<float>(room.h) - frame) / wanted.y);
  return wanted * std::clamp(scale, 0.1f, 1.0f);
}

bool isForFullscreen(const SDL_KeyboardEvent& event) {
  const bool isAltEnter = event.keysym.scancode == SDL_SCANCODE_RETURN && (event.keysym.mod & KMOD_ALT);
  return !event.repeat && (isAltEnter || event.keysym.scancode == SDL_SCANCODE_F11);
}

SdlWindow::SdlWindow(const WindowDef& def) : video_(def.hidden) {
  if (!video_) return;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  for (const SDL_GLattr unused : {SDL_GL_DEPTH_SIZE, SDL_GL_STENCIL_SIZE}) SDL_GL_SetAttribute(unused, 0);
  const Vec2 size = windowSize(def);
  window_ = SDL_CreateWindow(def.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                             static_cast<int>(size.x), static_cast<int>(size.y),
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window_) context_ = SDL_GL_CreateContext(window_);
  if (!context_) return;
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // touches must not also generate mouse events
  SDL_GL_SetSwapInterval(def.hidden ? 0 : 1);
  measure();
}

SdlWindow::~SdlWindow() {
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
}

bool SdlWindow::collectEvents(Input& input) {
  followTyping(input);
  if (!isFrameDue()) SDL_WaitEventTimeout(nullptr, 100);
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    if (event.type == SDL_QUIT)
      isClosed_ = true;
    else if (event.type == SDL_WINDOWEVENT) {
      measure();
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input_.releaseMouse(input);
    } else if (event.type == SDL_KEYDOWN && isForFullscreen(event.key))
      switchFullscreen();
    else
      input_.translate(event, input);
  }
  return !isClosed_;
}

void SdlWindow::measure() {
  int width = 0, height = 0, pixelWidth = 0, pixelHeight = 0;
  SDL_GetWindowSize(window_, &width, &height);
  SDL_GL_GetDrawableSize(window_, &pixelWidth, &pixelHeight);
  viewport_ = viewportOf(pixelWidth, pixelHeight);
  input_.setSurface({viewport_, Vec2(std::max(1, width), std::max(1, height)), Vec2(pixelWidth, pixelHeight)});
}

// While SDL takes text, as it does from the start, an input method keeps the keys to itself.
void SdlWindow::followTyping(const Input& input) {
  if (input.isTyping() == (SDL_IsTextInputActive() == SDL_TRUE)) return;
  input.isTyping() ? SDL_StartTextInput() : SDL_StopTextInput();
}

void SdlWindow::switchFullscreen() {
  const bool isFull = SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN_DESKTOP;
  SDL_SetWindowFullscreen(window_, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace

std::unique_ptr<Window> Window::open(const WindowDef& def) {
  auto window = std::make_unique<SdlWindow>(def);
  if (window->isOpen()) return window;
  logError("No window can be opened: {}. The game needs {} and OpenGL 3.3.", SDL_GetError(),
           def.hidden ? "SDL's offscreen driver" : "a display");
  return nullptr;
}

void showErrorBox(const std::string& title, const std::string& message) {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), message.c_str(), nullptr);
}

}  // namespace engine
