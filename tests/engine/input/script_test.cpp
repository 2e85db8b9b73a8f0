/*
 * Checks that a script delivers its events in the right frames. Each play() posts what belongs to
 * the current frame and moves on by one, and wait() shifts everything added after it. The Input's
 * beginFrame() has to follow each play() before the events can be seen.
 */
#include "engine/input/script.h"

#include <gmock/gmock.h>

#include <tuple>
#include <vector>

namespace engine {
namespace {

using Kind = InputEvent::Kind;

TEST(InputScript, PostsEachEventInItsFrame) {
  InputScript script;
  script.press({540, 960}).key(Key::A).wait(3);
  // The events lie in frames 0, 3 and 3 + 1 = 4. The last wait lasts until 4 + 2 = 6, so the
  // script runs for six frames although the final two are empty.
  script.move({1, 2}).press({3, 4}, 1).wait().release().release(1).wait(2);

  Input input;
  int frames = 0;
  std::vector<std::tuple<int, Kind, int, Vec2>> seen;
  for (; !script.finished(); ++frames) {
    script.play(input);
    input.beginFrame();
    for (const InputEvent& event : input.events())
      seen.emplace_back(frames, event.kind, event.finger, event.position);
  }
  EXPECT_EQ(frames, 6);
  EXPECT_THAT(seen,
              testing::ElementsAre(
                  std::tuple(0, Kind::PointerDown, 0, Vec2(540, 960)), std::tuple(0, Kind::KeyDown, 0, Vec2(0)),
                  std::tuple(0, Kind::KeyUp, 0, Vec2(0)), std::tuple(3, Kind::PointerMove, 0, Vec2(1, 2)),
                  std::tuple(3, Kind::PointerDown, 1, Vec2(3, 4)), std::tuple(4, Kind::PointerUp, 0, Vec2(1, 2)),
                  std::tuple(4, Kind::PointerUp, 1, Vec2(3, 4))));
}

TEST(InputScript, AnEventAddedDuringPlaybackPlaysNext) {
  Input input;
  InputScript script;
  // Playing an empty script leaves no gap: what is added later belongs to the next call, not to a
  // frame that has passed.
  for (int frame = 0; frame < 5; ++frame) script.play(input);
  script.press({1, 1});
  EXPECT_FALSE(script.finished());
  script.play(input);
  input.beginFrame();
  EXPECT_TRUE(input.mouseHeld());
  EXPECT_TRUE(script.finished());
}

}  // namespace
}  // namespace engine
