/*
 * Checks how a window turns SDL events into engine input, using a hidden window. Some tests push
 * hand-made SDL events through translate(), which passes them to Window::collectEvents and returns
 * what a fresh Input then lists. Others keep one Input across several calls, because typing,
 * sticks and buttons are states that last longer than a frame. The order is the same in both:
 * collect first, then begin the frame, then read. The event queue, the text input mode and the
 * controllers belong to SDL as a whole, so a test that changes them has to leave them in order.
 */
#include "engine/draw/window.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/input/input.h"

namespace engine {
namespace {

using Kind = InputEvent::Kind;

class WindowTest : public testing::Test {
 protected:
  // Returns the InputEvents that these SDL events are translated into.
  std::vector<InputEvent> translate(std::initializer_list<SDL_Event> events) {
    // Opening the window can queue events of its own, such as a change of focus, which would be
    // counted among the given ones.
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    // The elements of an initializer_list are const, but SDL_PushEvent takes a pointer to a
    // mutable event, so each one is copied first. SDL then keeps its own copy in the queue.
    for (SDL_Event event : events) SDL_PushEvent(&event);
    Input input;
    isOpen = window->collectEvents(input);
    input.beginFrame();
    // Returns copies, because the local Input that holds the events ends with this function.
    return {input.events().begin(), input.events().end()};
  }
  static SDL_Event event(Uint32 type) {
    // The braces set every field to zero, so a test only fills in the fields that matter to it.
    SDL_Event made{};
    made.type = type;
    return made;
  }
  static SDL_Event key(Uint32 type, SDL_Scancode scancode, Uint16 held = 0, Uint8 repeat = 0) {
    SDL_Event made = event(type);
    made.key.keysym.scancode = scancode;
    made.key.keysym.mod = held;
    made.key.repeat = repeat;
    return made;
  }
  // SDL gives touch positions as fractions of the window, counted from the upper left corner, and
  // not in pixels as for the mouse.
  static SDL_Event finger(Uint32 type, SDL_FingerID id, float x, float y) {
    SDL_Event made = event(type);
    made.tfinger.fingerId = id;
    made.tfinger.x = x;
    made.tfinger.y = y;
    return made;
  }
  static SDL_Event mouseDown(Uint8 button, int x, int y) {
    SDL_Event made = event(SDL_MOUSEBUTTONDOWN);
    made.button.button = button;
    made.button.state = SDL_PRESSED;
    made.button.x = x;
    made.button.y = y;
    return made;
  }

  // The window is too wide, so the viewport is centred and 540 pixels wide.
  std::unique_ptr<Window> window = Window::open({.title = "test", .width = 740, .height = 960, .hidden = true});
  // The result of the last translate(). Tests that call collectEvents themselves don't update it.
  bool isOpen = true;
};

TEST_F(WindowTest, PositionsStartAtTheLowerLeftCornerOfTheViewport) {
  // At a height of 960 the viewport is 540 wide, a ratio of 9 to 16. The other 740 - 540 = 200
  // pixels are split into 100 on each side.
  EXPECT_EQ(window->viewport(), (PixelRect{100, 0, 540, 960}));
  SDL_Event moved = event(SDL_MOUSEMOTION);
  moved.motion.x = 100;
  // SDL counts y downwards, so 959 is the lowest row. A position means the centre of its pixel: x
  // is 100 - 100 + 0.5 = 0.5, and y is 960 - 959 - 0.5 = 0.5. The press at (639, 0) gives (539.5,
  // 959.5) in the same way.
  moved.motion.y = 959;
  const auto events =
      translate({moved, mouseDown(SDL_BUTTON_LEFT, 639, 0), mouseDown(SDL_BUTTON_RIGHT, 100, 959)});
  ASSERT_EQ(events.size(), 3u);
  EXPECT_EQ(events[0].kind, Kind::PointerMove);
  EXPECT_EQ(events[0].finger, InputEvent::mouse);
  EXPECT_NEAR(glm::distance(events[0].position, Vec2(0.5f, 0.5f)), 0, 0.01f);
  EXPECT_EQ(events[1].kind, Kind::PointerDown);
  EXPECT_NEAR(glm::distance(events[1].position, Vec2(539.5f, 959.5f)), 0, 0.01f);
  EXPECT_EQ(events[2].kind, Kind::RightDown);  // It presses nothing on the canvas.
}

TEST_F(WindowTest, AWindowThatLosesTheFocusLetsTheMouseGoOnce) {
  SDL_Event left = event(SDL_WINDOWEVENT);
  left.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
  SDL_Event up = event(SDL_MOUSEBUTTONUP);
  up.button.button = SDL_BUTTON_LEFT;
  // Only two of the four events have an effect. The first loss of focus finds no button down, the
  // second one releases it, and the real button-up afterwards has nothing left to release.
  const auto events = translate({left, mouseDown(SDL_BUTTON_LEFT, 200, 100), left, up});
  ASSERT_EQ(events.size(), 2u);
  EXPECT_EQ(events[1].kind, Kind::PointerUp);
  EXPECT_EQ(events[1].finger, InputEvent::mouse);
  // A loss of focus carries no position, so the release takes that of the press.
  EXPECT_EQ(events[1].position, events[0].position);
}

TEST_F(WindowTest, TheWheelIsReportedInNotches) {
  SDL_Event turned = event(SDL_MOUSEWHEEL);
  turned.wheel.preciseY = -1.5f;
  const auto events = translate({turned});
  ASSERT_EQ(events.size(), 1u);
  EXPECT_EQ(events[0].kind, Kind::Wheel);
  EXPECT_EQ(events[0].position, Vec2(0, -1.5f));
}

TEST_F(WindowTest, TouchesGetTheLowestFreeIds) {
  // Finger 700 gets id 0 and finger 12 gets id 1. Lifting 700 frees id 0, so its later motion is
  // dropped and finger 3 takes over id 0. Six events go in and five come out.
  const auto events = translate({finger(SDL_FINGERDOWN, 700, 0.5f, 0.25f), finger(SDL_FINGERDOWN, 12, 0, 0),
                                 finger(SDL_FINGERUP, 700, 0, 0), finger(SDL_FINGERMOTION, 12, 0, 0),
                                 finger(SDL_FINGERMOTION, 700, 0, 0), finger(SDL_FINGERDOWN, 3, 0, 0)});
  const std::pair<Kind, int> expected[] = {{Kind::PointerDown, 0},
                                           {Kind::PointerDown, 1},
                                           {Kind::PointerUp, 0},
                                           {Kind::PointerMove, 1},
                                           {Kind::PointerDown, 0}};
  ASSERT_EQ(events.size(), std::size(expected));
  for (std::size_t i = 0; i < events.size(); ++i)
    EXPECT_EQ(std::pair(events[i].kind, events[i].finger), expected[i]) << i;
  // Half of the width is the middle of the viewport, 270. A quarter from the top is 240 pixels
  // down, which is 960 - 240 = 720 from the bottom.
  EXPECT_EQ(events[0].position, Vec2(270, 720));
}

TEST_F(WindowTest, KeysAreMappedByScancode) {
  const std::pair<SDL_Scancode, Key> scancodes[] = {{SDL_SCANCODE_A, Key::A},
                                                    {SDL_SCANCODE_Z, Key::Z},
                                                    {SDL_SCANCODE_0, Key::Digit0},
                                                    {SDL_SCANCODE_9, Key::Digit9},
                                                    {SDL_SCANCODE_LSHIFT, Key::LeftShift},
                                                    {SDL_SCANCODE_UP, Key::Up},
                                                    {SDL_SCANCODE_RETURN, Key::Enter}};
  for (const auto& [scancode, expected] : scancodes) {
    // The second key-down is marked as a repeat and must be dropped, which leaves one press and
    // one release.
    const auto events =
        translate({key(SDL_KEYDOWN, scancode), key(SDL_KEYDOWN, scancode, 0, 1), key(SDL_KEYUP, scancode)});
    ASSERT_EQ(events.size(), 2u) << scancode;
    EXPECT_EQ(events[0].key, expected);
    EXPECT_EQ(events[1].kind, Kind::KeyUp);
  }
  EXPECT_TRUE(translate({key(SDL_KEYDOWN, SDL_SCANCODE_PRINTSCREEN)}).empty());
}

TEST_F(WindowTest, OnlyATextThatIsBeingTypedTakesTheKeysThroughAnInputMethod) {
  Input input;
  const auto takesText = [&] {
    // The window passes the typing state of the Input on to SDL during this call, so SDL is asked
    // only afterwards.
    window->collectEvents(input);
    return SDL_IsTextInputActive() == SDL_TRUE;
  };
  EXPECT_FALSE(takesText());
  input.beginTyping();
  EXPECT_TRUE(takesText());
  input.endTyping();
  EXPECT_FALSE(takesText());
}

TEST_F(WindowTest, EveryControllerIsReadUntilItIsUnplugged) {
  // The hidden window has no focus, and without this hint SDL drops controller input for a program
  // in the background.
  SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
  SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);  // a hidden window does not initialise controllers
  Input input;
  const auto next = [&] {
    window->collectEvents(input);
    input.beginFrame();
  };
  std::vector<SDL_Joystick*> pads;
  for (int device = 0; device < 2; ++device) {
    // The call returns the device index. It has to match, because the same indices are used to
    // open the devices here and to detach them at the end.
    ASSERT_EQ(SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                        SDL_CONTROLLER_BUTTON_MAX, 0),
              device)
        << SDL_GetError();
    pads.push_back(SDL_JoystickOpen(device));
  }
  // Lets the window notice the new devices before their sticks and buttons change.
  next();

  for (SDL_Joystick* const pad : pads) {
    // SDL's y axis points down and the engine's points up, so the lowest value, -32768, is read as
    // +1.
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, -32768);
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_RIGHTX, 32767);
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_LEFTSHOULDER, SDL_PRESSED);
    next();
    EXPECT_EQ(input.stick(Stick::Left), Vec2(0, 1));
    EXPECT_EQ(input.stick(Stick::Right), Vec2(1, 0));
    // In the second round the first pad still holds this button down, so the press must be noticed
    // for each controller separately.
    EXPECT_TRUE(input.buttonPressed(4));
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, 0);
    next();
    EXPECT_EQ(input.stick(Stick::Left), Vec2(0, 0));
  }
  // 3000 of 32767 is about 0.09, which counts as rest. The first pad was never moved back from
  // 32767.
  SDL_JoystickSetVirtualAxis(pads[1], SDL_CONTROLLER_AXIS_RIGHTX, 3000);
  next();
  EXPECT_EQ(input.stick(Stick::Right), Vec2(1, 0)) << "the other one is at rest, and still pushed here";

  for (SDL_Joystick* const pad : pads) SDL_JoystickClose(pad);
  // Counts down, because detaching device 0 first would move the other one to index 0.
  for (int device = 1; device >= 0; --device) SDL_JoystickDetachVirtual(device);
  next();
  EXPECT_EQ(input.stick(Stick::Right), Vec2(0, 0));
  window.reset();  // closes its controllers before the subsystem shuts down
  SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

TEST_F(WindowTest, AltEnterIsConsumedAndQuitClosesTheWindow) {
  // Enter alone would be reported as a key, as the scancode test shows. With Alt held, the window
  // keeps it to itself.
  EXPECT_TRUE(translate({key(SDL_KEYDOWN, SDL_SCANCODE_RETURN, KMOD_LALT)}).empty());
  EXPECT_TRUE(isOpen);
  translate({event(SDL_QUIT)});
  EXPECT_FALSE(isOpen);
}

TEST_F(WindowTest, TheViewportFollowsTheWindow) {
  // The window is made current for OpenGL when it opens, which gives the test its SDL handle. At
  // 500 by 1000 it is narrower than 9 to 16, so the viewport fills it without bars.
  SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 500, 1000);
  Input input;
  window->collectEvents(input);
  EXPECT_EQ(window->viewport(), (PixelRect{0, 0, 500, 1000}));
}

}  // namespace
}  // namespace engine
