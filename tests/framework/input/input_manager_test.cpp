#include "framework/input/input_manager.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <optional>

#include "engine/assets/assets.h"
#include "framework/input/command_sink.h"
#include "framework/timer.h"

namespace game {
namespace {

using engine::InputEvent;
using engine::Key;
using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;
using testing::IsEmpty;

// Records the commands as "NUMBER" or "NUMBER towards x,z".
class RecordingSink final : public CommandSink {
 public:
  std::vector<std::string> commands;
  bool isStickHeld = false;
  std::function<void()> onCommand = [] {};

  void SendActionCmdEvent(CommandID command, UseCmdDataType type, Vec3 stick) override {
    std::string text = fmt::format("{}", static_cast<int>(command));
    if (type == UseCmdDataType::UseStickData) text += fmt::format(" towards {:.1f},{:.1f}", stick.x, stick.z);
    commands.push_back(text);
    // Called after the command is recorded, so a callback that removes the player still leaves it
    // in the list.
    onCommand();
  }
  // A fixed offset that shows up as "towards 3.0,4.0", which tells an aimed command from one
  // without a direction.
  Vec3 stickToNearestOpponent() const override { return {3, 0, 4}; }
  void EnableMoveStick() override { isStickHeld = true; }
  void DisEnableMoveStick() override { isStickHeld = false; }
};

class InputManagerTest : public testing::Test {
 protected:
  // Events have to be posted before beginFrame() to count for this frame, and Update() then reads
  // the result. Keys and sticks keep their state over later frames until another event changes it.
  void frame(std::initializer_list<InputEvent> events = {}) {
    for (const InputEvent& event : events) input_.post(event);
    input_.beginFrame();
    inputs_->Update();
  }
  static InputEvent down(Key key) { return {.kind = InputEvent::Kind::KeyDown, .key = key}; }
  static InputEvent up(Key key) { return {.kind = InputEvent::Kind::KeyUp, .key = key}; }
  static InputEvent button(int number) { return {.kind = InputEvent::Kind::ButtonDown, .button = number}; }
  static InputEvent push(engine::Stick stick, Vec2 position) {
    return {.kind = InputEvent::Kind::Stick, .position = position, .stick = stick};
  }

  engine::Assets assets_{CONTENT_FOLDER};
  engine::SteppedClock clock_{0.1};
  Timer timer_{clock_};
  engine::Input input_;
  // The manager is built from the members above, so it must be declared after them. It is optional
  // so that a test can destroy it before the controls.
  std::optional<InputManager> inputs_{std::in_place, input_, assets_};
  RecordingSink player_;
};

TEST_F(InputManagerTest, WithoutAPlayerNothingIsReadOrSent) {
  AxesInput stick(InputID::MoveStick0);
  stick.EnableInput();
  stick.v = {1, 0};
  frame({down(Key::J), button(1), push(engine::Stick::Right, {1, 0})});
  inputs_->SendEventToActor(CommandID::Roll, UseCmdDataType::None, {});
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(0, 0));
  EXPECT_THAT(player_.commands, IsEmpty());
}

TEST_F(InputManagerTest, KeysAimAtTheNearestOpponentOnlyWithoutMoveInput) {
  inputs_->PlayerActor = &player_;
  frame({down(Key::J), down(Key::K), down(Key::L)});
  EXPECT_THAT(player_.commands, ElementsAre("103 towards 3.0,4.0", "101 towards 3.0,4.0", "102 towards 3.0,4.0"));
  player_.commands.clear();
  frame({up(Key::J), down(Key::D)});
  EXPECT_THAT(player_.commands, IsEmpty());
  // D is still held from the frame before, so there is move input and J sends its command without
  // aiming. D itself never appears as a command.
  frame({down(Key::J)});
  EXPECT_THAT(player_.commands, ElementsAre("103"));
}

TEST_F(InputManagerTest, ACommandMayRemoveThePlayerActor) {
  inputs_->PlayerActor = &player_;
  player_.onCommand = [&] { inputs_->PlayerActor = nullptr; };
  // All four inputs arrive in one frame, but the first command clears PlayerActor. The manager
  // must check it again before each further command, or it would use a null pointer.
  frame({down(Key::J), down(Key::K), button(1), push(engine::Stick::Right, {1, 0})});
  EXPECT_EQ(player_.commands.size(), 1u);
}

TEST_F(InputManagerTest, EachPushOfTheRightStickIsOneRoll) {
  inputs_->PlayerActor = &player_;
  frame({push(engine::Stick::Right, {0, 0.4f})});  // below the threshold
  EXPECT_THAT(player_.commands, IsEmpty());
  // Each round counts once: the full push rolls, holding it for nine frames adds nothing, and
  // neither does dipping to 0.4 and pushing again. Only the return to the center arms the next
  // roll, so two rounds give two commands.
  for (int push_ = 0; push_ < 2; ++push_) {
    frame({push(engine::Stick::Right, {0, 1})});
    for (int i = 0; i < 9; ++i) frame();
    frame({push(engine::Stick::Right, {0, 0.4f})});
    frame({push(engine::Stick::Right, {0, 1})});  // The stick never returned to center.
    frame({push(engine::Stick::Right, {0, 0})});
  }
  EXPECT_THAT(player_.commands, ElementsAre("101 towards 0.0,1.0", "101 towards 0.0,1.0"));
}

TEST_F(InputManagerTest, ControllerButtonsAttack) {
  inputs_->PlayerActor = &player_;
  // Two of the six buttons send nothing, which leaves four commands in the order of the presses.
  for (int number : {0, 1, 2, 3, 4, 5}) frame({button(number)});
  EXPECT_THAT(player_.commands, ElementsAre("102", "103", "103", "102"));
}

TEST_F(InputManagerTest, KeysAndControllerMoveTheStickOnTheScreen) {
  inputs_->PlayerActor = &player_;
  frame({down(Key::W)});
  EXPECT_FALSE(player_.isStickHeld);  // There is no on-screen stick yet.
  AxesInput stick(InputID::MoveStick0);
  stick.EnableInput();
  frame();
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(0, 1));
  EXPECT_TRUE(player_.isStickHeld);
  // The controller replaces the held W key instead of being added to it, so the result is (-1, 0)
  // and not a diagonal.
  frame({push(engine::Stick::Left, {-1, 0})});
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(-1, 0));
  frame({up(Key::W), push(engine::Stick::Left, {0, 0})});
  EXPECT_FALSE(player_.isStickHeld);
  // With no key or controller input left, the control's own value is what the slot reports.
  stick.v = {0.6f, 0};
  frame();
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(0.6f, 0));
}

TEST_F(InputManagerTest, AButtonIsPressedThenHeldThenReleased) {
  inputs_->PlayerActor = &player_;
  ButtonInput attack(InputID::VorButton0);
  attack.EnableInput();
  std::vector<ButtonStatus> seen;
  // The status depends on the previous frame as well: the first held frame is Press, later ones
  // are Held, the first free frame is Release and the next is None.
  for (bool isHeld : {true, true, true, false, false}) {
    attack.v = isHeld;
    frame();
    seen.push_back(attack.status);
  }
  using enum ButtonStatus;
  EXPECT_THAT(seen, ElementsAre(Press, Held, Held, Release, None));
}

TEST_F(InputManagerTest, ASlotReadsOneControlAndOnlyThatControlFreesIt) {
  inputs_->PlayerActor = &player_;
  const auto readSlot = [&](InputID slot) {
    frame();
    return inputs_->GetAxes(slot).x;
  };
  AxesInput first(InputID::SkilStick1);
  first.v = {1, 0};
  first.EnableInput();
  {
    AxesInput second(InputID::SkilStick1);
    second.v = {2, 0};
    // The slot already belongs to the first control, so this one is ignored, and its destruction
    // at the end of the block must not free the slot.
    second.EnableInput();
    EXPECT_EQ(readSlot(InputID::SkilStick1), 1);
  }
  EXPECT_EQ(readSlot(InputID::SkilStick1), 1);
  // Changing the slot of an enabled control moves it at once: the old slot reads 0 and the new one
  // 1. A disabled control, as below, claims nothing by the change.
  first.setK(InputID::SkilStick2);
  EXPECT_EQ(readSlot(InputID::SkilStick1), 0);
  EXPECT_EQ(readSlot(InputID::SkilStick2), 1);
  first.DisableInput();
  first.setK(InputID::SkilStick3);
  EXPECT_EQ(readSlot(InputID::SkilStick3), 0);
  {
    // Destroying an enabled control frees its slot, so no pointer to it is left behind.
    AxesInput destroyed(InputID::SkilStick3);
    destroyed.v = {3, 0};
    destroyed.EnableInput();
    EXPECT_EQ(readSlot(InputID::SkilStick3), 3);
  }
  EXPECT_EQ(readSlot(InputID::SkilStick3), 0);
}

TEST_F(InputManagerTest, AResetForgetsTheControlsOnTheScreen) {
  inputs_->PlayerActor = &player_;
  AxesInput stick(InputID::MoveStick0);
  stick.v = {1, 0};
  stick.EnableInput();
  inputs_->Reset();
  frame();
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(0, 0));
  // After a reset the control has to be disabled and enabled again before its slot reads it.
  stick.DisableInput();
  stick.EnableInput();
  frame();
  EXPECT_EQ(inputs_->GetAxes(InputID::MoveStick0), Vec2(1, 0));
}

TEST(InputMap, TheFirstBindingAnswers) {
  // Both bindings share VorButton0, so the look-up by control has to take the first in the list,
  // which is K.
  const InputMapConfigSO map{
      {{CommandID::Roll, InputID::VorButton0, Key::K}, {CommandID::None, InputID::VorButton0, Key::J}}};
  EXPECT_EQ(map.InputKey2Command(Key::K), CommandID::Roll);
  EXPECT_EQ(map.InputKey2Command(Key::L), CommandID::None);
  EXPECT_EQ(map.InputID2InputKey(InputID::VorButton0), Key::K);
  EXPECT_EQ(map.InputID2InputKey(InputID::SkilStick1), Key::None);
}

TEST_F(InputManagerTest, AControlMayOutliveTheGame) {
  AxesInput stick(InputID::MoveStick0);
  stick.EnableInput();
  // The stick is destroyed after the manager, so its destructor must not reach into it. There is
  // nothing to compare; the test passes if this ends normally.
  inputs_.reset();
}

}  // namespace
}  // namespace game
