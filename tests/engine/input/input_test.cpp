/*
 * Checks how the events of a frame become keys, touches, a mouse, sticks and buttons. Each test
 * adds events to a script, and frame() posts them to the Input and begins a frame, after which the
 * state is read. An Input may hold events back: a second press of the same key waits for the next
 * frame, and so does everything behind it, so that the order is kept. Many tests therefore run
 * further frames without adding anything, to see what is still to come or that nothing is left.
 */
#include "engine/input/input.h"

#include <gmock/gmock.h>

#include "engine/input/script.h"

namespace engine {
namespace {

using Kind = InputEvent::Kind;
constexpr int mouse = InputEvent::mouse;

class InputTest : public testing::Test {
 protected:
  // Runs one frame with all the events added to `script`.
  void frame() {
    script.play(input);
    input.beginFrame();
  }
  // Writes the touches in their listed order, with + for held and - for ended: "4- 0+ " means that
  // finger 4 was lifted and finger 0 is still down.
  std::string touches() const {
    std::string text;
    for (const Touch& touch : input.touches()) text += std::to_string(touch.finger) + (touch.held ? "+ " : "- ");
    return text;
  }

  Input input;
  InputScript script;
};

TEST_F(InputTest, AKeyIsPressedForOneFrameAndHeldUntilReleased) {
  script.keyDown(Key::Space);
  frame();
  EXPECT_TRUE(input.pressed(Key::Space) && input.held(Key::Space));
  // The key is already down, so a further key-down is no new press.
  script.keyDown(Key::Space);  // auto-repeat
  frame();
  EXPECT_TRUE(!input.pressed(Key::Space) && input.held(Key::Space));
  // Released and pressed again within one frame, it counts as a new press, although it is held
  // both before and after.
  script.keyUp(Key::Space).keyDown(Key::Space);
  frame();
  EXPECT_TRUE(input.pressed(Key::Space) && input.held(Key::Space));
  script.keyUp(Key::Space);
  frame();
  EXPECT_TRUE(!input.pressed(Key::Space) && !input.held(Key::Space));
}

TEST_F(InputTest, APressShorterThanAFrameIsDetected) {
  script.key(Key::J).press({5, 6}).release();
  frame();
  EXPECT_TRUE(input.pressed(Key::J) && !input.held(Key::J));
  // A touch that ended is listed for this one frame, otherwise a short tap would be missed.
  EXPECT_EQ(touches(), "0- ");
  EXPECT_TRUE(input.mouseReleased() && !input.mouseHeld());
  EXPECT_EQ(input.mousePosition(), Vec2(5, 6));
  // key() adds a key-down and a key-up, and press() and release() add one event each.
  EXPECT_EQ(input.events().size(), 4u);
  frame();
  EXPECT_TRUE(!input.pressed(Key::J) && !input.mouseReleased() && input.touches().empty());
  EXPECT_TRUE(input.events().empty());
}

TEST_F(InputTest, WhileATextIsTypedTheKeysOnlyType) {
  script.keyDown(Key::A);
  frame();
  // This works at once, without a new frame: the key that is down is hidden immediately.
  input.beginTyping();
  EXPECT_FALSE(input.pressed(Key::A) || input.held(Key::A)) << "it went down before";
  script.type("7").keyDown(Key::J).type("j").key(Key::Backspace).key(Key::Enter).keyDown(Key::D);
  frame();
  EXPECT_FALSE(input.pressed(Key::J) || input.held(Key::J) || input.pressed(Key::Enter));
  EXPECT_EQ(input.horizontal(), 0);
  // Backspace and Enter are put among the typed characters as \b and \r, in the order in which
  // they came.
  EXPECT_EQ(input.typed(), "7j\b\r");
  input.endTyping();
  frame();
  EXPECT_FALSE(input.held(Key::J)) << "it went down while typing";
  // A key that went down while typing has to be released and pressed again before it counts.
  script.keyUp(Key::J).keyDown(Key::J);
  frame();
  EXPECT_TRUE(input.pressed(Key::J));
}

TEST_F(InputTest, EveryTapBetweenTwoFramesCounts) {
  const InputEvent button{.kind = Kind::ButtonDown, .button = 1};
  // Frame 1 takes D and the first J. The second J must wait, and S waits behind it although it was
  // not pressed yet. Frame 2 takes J, S and the first button press, and frame 3 the second one.
  script.key(Key::D).key(Key::J).key(Key::J).key(Key::S).add(button).add(button);
  frame();
  EXPECT_TRUE(input.pressed(Key::J));
  EXPECT_EQ(Vec2(input.horizontal(), input.vertical()), Vec2(1, 0));
  frame();
  EXPECT_TRUE(input.pressed(Key::J) && input.buttonPressed(1));
  EXPECT_EQ(Vec2(input.horizontal(), input.vertical()), Vec2(0, -1));
  frame();
  EXPECT_TRUE(!input.pressed(Key::J) && input.buttonPressed(1));
  frame();
  EXPECT_TRUE(input.events().empty());
}

TEST_F(InputTest, TouchesAreListedInTheOrderTheyBegan) {
  script.press({1, 1}, 4).press({2, 2}, 0);
  frame();
  EXPECT_EQ(touches(), "4+ 0+ ");
  // Finger 4 is lifted and put down again in one frame. That makes two touches with the same id,
  // and the new one goes to the end of the list.
  script.move({3, 3}, 4).release(4).press({9, 9}, 4);
  frame();
  EXPECT_EQ(touches(), "4- 0+ 4+ ");
  EXPECT_EQ(input.touches()[0].position, Vec2(3, 3));
  EXPECT_EQ(input.touches()[2].position, Vec2(9, 9));
  script.release(7).move({1, 1}, 8);  // these touches never began
  frame();
  EXPECT_EQ(touches(), "0+ 4+ ");
}

TEST_F(InputTest, TheMouseFollowsOnlyThePrimaryTouch) {
  script.press({1, 1}, 0).press({2, 2}, 1).move({3, 3}, 1);
  frame();
  EXPECT_EQ(input.mousePosition(), Vec2(1, 1));
  script.release(1);
  frame();
  EXPECT_TRUE(input.mouseHeld() && !input.mouseReleased());
  // Finger 0 is lifted while finger 1 stays down. Finger 1 does not take its place, so the mouse
  // stays at (1, 1).
  script.press({2, 2}, 1).release(0).move({4, 4}, 1);
  frame();
  EXPECT_TRUE(!input.mouseHeld() && input.mouseReleased());
  EXPECT_EQ(input.mousePosition(), Vec2(1, 1));
}

TEST_F(InputTest, TheMouseMovesWithoutItsButtonAndIsNoTouch) {
  script.move({7, 8}, mouse);
  frame();
  EXPECT_EQ(input.mousePosition(), Vec2(7, 8));
  EXPECT_FALSE(input.mouseHeld());
  script.press({7, 8}, mouse);
  frame();
  // The button is held, but the mouse never appears among the touches.
  EXPECT_TRUE(input.mouseHeld());
  EXPECT_TRUE(input.touches().empty());
  script.release(mouse);
  frame();
  EXPECT_TRUE(input.mouseReleased());
}

TEST_F(InputTest, OppositeDirectionsCancelOut) {
  script.keyDown(Key::D).keyDown(Key::Right).keyDown(Key::Down);
  frame();
  // D and Right together still give 1, not 2. With A added, left and right cancel out to 0.
  EXPECT_EQ(input.horizontal(), 1);
  EXPECT_EQ(input.vertical(), -1);
  script.keyDown(Key::A).keyUp(Key::Down).keyDown(Key::W);
  frame();
  EXPECT_EQ(input.horizontal(), 0);
  EXPECT_EQ(input.vertical(), 1);
}

TEST_F(InputTest, AStickGrowsFromTheEdgeOfItsDeadZone) {
  const auto read = [this](Vec2 position) {
    script.stick(Stick::Right, position);
    frame();
    return input.stick(Stick::Right);
  };
  // The length counts, not each axis: this position is about 0.17 from the centre.
  EXPECT_EQ(read({0.12f, -0.12f}), Vec2(0, 0)) << "the rest of a worn stick";
  // Just outside the dead zone the value starts near 0, so there is no jump at the edge.
  EXPECT_NEAR(read({Input::deadZone + 0.001f, 0}).x, 0, 0.002);
  const Vec2 half = read({0.4f, 0.4f});
  EXPECT_FLOAT_EQ(half.x, half.y);  // the direction is preserved
  EXPECT_NEAR(read({-1, 0}).x, -1, 1e-6);
  // The corner is 1.41 from the centre and is shortened to 1.
  EXPECT_NEAR(glm::length(read({1, 1})), 1, 1e-6);  // a square stick's corner
  EXPECT_EQ(input.stick(Stick::Left), Vec2(0, 0));
}

TEST_F(InputTest, EveryFlickBetweenTwoFramesCounts) {
  // Nine positions become four frames: out to 1.0, back to 0.1, out to -1.0 and back to 0. The
  // steps on the way to each turning point take no frames of their own.
  for (const float x : {0.2f, 0.7f, 1.0f, 0.3f, 0.1f, -0.3f, -1.0f, -0.2f, 0.0f})
    script.stick(Stick::Right, {x, 0});
  for (const float x : {1.0f, 0.0f, -1.0f, 0.0f}) {
    frame();
    EXPECT_NEAR(input.stick(Stick::Right).x, x, 1e-6);
  }
  frame();
  EXPECT_TRUE(input.events().empty());
}

TEST_F(InputTest, ANoisyStickBuildsUpNoBacklog) {
  const struct {
    float low, high;
    int mostDelay;  // in frames
  } cases[] = {{0.1f, 0.2f, 0}, {0.5f, 0.7f, 1}, {0, 1, Input::mostFramesBehind}};
  // The mouse's x is the number of the frame in which it was added, so the difference is the delay
  // in frames. Swinging between 0 and 1 eight times would take 16 frames if each turn got its own,
  // and the backlog would grow with every frame. The limit is Input::mostFramesBehind.
  for (const auto& [low, high, mostDelay] : cases) {
    input = {};
    for (int now = 1; now <= 60; ++now) {
      for (int i = 0; i < 8; ++i) script.stick(Stick::Left, {low, 0}).stick(Stick::Left, {high, 0});
      script.move(Vec2(now, 0), mouse);  // shows which frame's events have arrived
      frame();
      ASSERT_LE(now - static_cast<int>(input.mousePosition().x), mostDelay) << low << " to " << high;
    }
  }
}

TEST_F(InputTest, ControllerButtonsArePressedInOneFrame) {
  script.add({.kind = Kind::ButtonDown, .button = 4}).add({.kind = Kind::ButtonUp, .button = 4});
  frame();
  EXPECT_TRUE(input.buttonPressed(4) && !input.buttonPressed(5));
  frame();
  EXPECT_FALSE(input.buttonPressed(4));
}

TEST(Keys, NamesRoundTrip) {
  // Fails if a key has no name of its own. Value 0 is left out, and Key::Count is only the end of
  // the range.
  for (int i = 1; i < static_cast<int>(Key::Count); ++i) EXPECT_EQ(keyNamed(nameOf(Key(i))), Key(i));
  EXPECT_EQ(nameOf(Key::Digit0), "Digit0");
  EXPECT_EQ(nameOf(Key::Down), "Down");
  EXPECT_EQ(nameOf(Key::Z), "Z");
  EXPECT_EQ(keyNamed("Umlaut"), Key::None);
}

}  // namespace
}  // namespace engine
