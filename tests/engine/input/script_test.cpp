#include "engine/input/script.h"

#include <gmock/gmock.h>

#include "engine/core/log.h"

namespace engine {
namespace {

// Plays the script into an Input and returns a recording of what the Input received.
std::string seenWhilePlaying(InputScript script) {
  Input input;
  InputScript seen;
  while (!script.finished()) {
    script.play(input);
    input.beginFrame();
    seen.record(input.events());
  }
  return seen.toText();
}

InputScript everyKind() {
  InputScript script;
  script.press({540, 960.5f}).keyDown(Key::LeftShift).wait(3);
  script.move({0.1f, 1e-7f}).press({1, 2}, 1).stick(Stick::Right, {-0.25f, 1}).wait();
  script.release().release(1).keyUp(Key::LeftShift).move({3, 4}, InputEvent::mouse);
  script.add({.kind = InputEvent::Kind::ButtonDown, .button = 5});
  script.add({.kind = InputEvent::Kind::Wheel, .position = {0, -2}});
  script.add({.kind = InputEvent::Kind::RightDown}).add({.kind = InputEvent::Kind::RightUp}).type("A").wait(20);
  return script;
}

TEST(InputScript, IsWrittenAsOneEventALine) {
  EXPECT_EQ(everyKind().toText(),
            "0 press 0 540 960.5\n0 key-down LeftShift\n"
            "3 move 0 0.1 1e-07\n3 press 1 1 2\n3 stick right -0.25 1\n"
            "4 release 0 0.1 1e-07\n4 release 1 1 2\n4 key-up LeftShift\n4 move -1 3 4\n4 button-down 5\n"
            "4 wheel 0 -2\n4 right-down\n4 right-up\n4 text 65\n24 end\n");
}

TEST(InputScript, ARecordingReplaysExactly) {
  const std::string text = everyKind().toText();
  const std::optional<InputScript> read = InputScript::fromText(text, "run.input");
  ASSERT_TRUE(read);
  EXPECT_EQ(read->toText(), text);
  EXPECT_EQ(seenWhilePlaying(*read), text);
}

TEST(InputScript, AnEventAddedDuringPlaybackPlaysNext) {
  Input input;
  InputScript script;
  for (int frame = 0; frame < 5; ++frame) script.play(input);
  script.press({1, 1});
  EXPECT_FALSE(script.finished());
  script.play(input);
  input.beginFrame();
  EXPECT_TRUE(input.mouseHeld());
  EXPECT_TRUE(script.finished());
}

TEST(InputScript, ABadLineIsLogged) {
  const std::pair<const char*, const char*> cases[] = {
      {"", "run.input: "},
      {"0 press 0 1 2\n", "run.input: "},
      {"0 press 0 1 2\n1 pre", "run.input:2: "},
      {"0 press 0 1\n1 end\n", "run.input:1: "},
      {"0 press 0 1 2 3\n1 end\n", "run.input:1: "},
      {"0 press 0 nan 2\n1 end\n", "run.input:1: "},
      {"-1 press 0 1 2\n1 end\n", "run.input:1: "},
      {"5 key-down A\n4 key-up A\n9 end\n", "run.input:2: "},
      {"5 key-down A\n5 end\n", "run.input:2: "},
      {"5 key-down Umlaut\n9 end\n", "run.input:1: "},
      {"5 stick middle 0 0\n9 end\n", "run.input:1: "},
      {"5 jump\n9 end\n", "run.input:1: "},
      {"99999999999 end\n", "run.input:1: "},
      {"\n\n", "run.input:1: "},
  };
  for (const auto& [text, message] : cases) {
    LogRecorder log;
    EXPECT_FALSE(InputScript::fromText(text, "run.input")) << text;
    EXPECT_TRUE(log.contains(message)) << text;
  }
  EXPECT_TRUE(InputScript::fromText("0 end\n", "run.input"));
}

}  // namespace
}  // namespace engine
