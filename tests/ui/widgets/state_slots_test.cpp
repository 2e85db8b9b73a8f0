#include "ui/widgets/state_slots.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "support/widget_stage.h"
#include "ui/widgets/button_state_slot.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

using enum ButtonStateType;

struct StateSlotsTest : testing::Test {
  WidgetStage stage;
  std::string entered;

  // Adds a widget with one state slot per character (N, P or D). The first slot is active.
  UIStateSlot& add(std::string_view slots) {
    std::string children;
    for (const char slot : slots)
      children += std::string(children.empty() ? "{'name': '" : ", {'active': false, 'name': '") + slot +
                  "', 'components': [{'type': 'ButtonStateSlot', 'stateType': '" +
                  (slot == 'N'   ? "Normal"
                   : slot == 'P' ? "Pressed"
                                 : "Disabled") +
                  "'}]}";
    engine::Object& object =
        stage.add("{'components': [{'type': 'UIStateSlot'}], 'children': [" + children + "]}");
    for (const engine::Object* child : object.children())
      child->get<ButtonStateSlot>()->OnEnterEvent.addForever([this, child] { entered += child->name() + "+ "; });
    return *object.get<UIStateSlot>();
  }
  // Adds a widget whose Pressed slot is hidden at the end of its exit clip, which `action` plays.
  UIStateSlot& addFading(const std::string& action) {
    return *stage
                .add(R"({'components': [{'type': 'UIStateSlot'}], 'children': [
      {'name': 'N', 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Normal'}]},
      {'name': 'D', 'active': false, 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Disabled'}]},
      {'name': 'P', 'active': false, 'components': [
        {'type': 'ClipPlayer', 'clips': [{'name': 'Out', 'length': 0.1,
          'tracks': [{'target': '.active', 'curves': [[[0, 1], [0.09, 1], [0.1, 0]]]}]}]},
        {'type': 'ButtonStateSlot', 'stateType': 'Pressed', 'SlotExitEventlist': [{'action': ')" +
                     action + R"(',
          'args': {'ButtonStateSlotArgs1': 'P', 'SceneObjectArgs1': 'P', 'StringArgs1': 'Out'}}]}]}]})")
                .get<UIStateSlot>();
  }
  static std::string shown(const UIStateSlot& widget) {
    std::string names;
    for (const engine::Object* child : widget.object().children())
      if (child->active()) names += child->name();
    return names;
  }
};

TEST_F(StateSlotsTest, AStateShowsItsSlotOrElseTheNormalOne) {
  const struct {
    std::string_view slots;
    ButtonStateType state;
    std::string_view shown;
    ButtonStateType after;
  } cases[] = {
      {"NPD", Pressed, "P", Pressed}, {"NPD", Disabled, "D", Disabled},
      {"ND", Pressed, "N", Normal},  // it has no such slot, so the state isn't stored
      {"DP", Normal, "D", Normal},    {"", Pressed, "", Normal},
      {"NPP", Pressed, "P", Pressed},  // the first slot is used
  };
  for (const auto& wanted : cases) {
    SCOPED_TRACE(wanted.slots);
    UIStateSlot& widget = add(wanted.slots);
    widget.setNowState(wanted.state);
    EXPECT_EQ(shown(widget), wanted.shown);
    EXPECT_EQ(widget.nowState(), wanted.after);
  }
}

TEST_F(StateSlotsTest, AStateCanBeShownWithoutBeingStored) {
  UIStateSlot& widget = add("NPD");
  widget.setNowState(Disabled);
  widget.DisplayStateAndExitOthers(Pressed);
  EXPECT_EQ(shown(widget), "P");
  EXPECT_EQ(widget.nowState(), Disabled);
}

TEST_F(StateSlotsTest, InitActionsRunOnDemand) {
  UIStateSlot& widget = *stage
                             .add(R"({'components': [{'type': 'UIStateSlot'}], 'children': [
    {'name': 'N', 'active': false, 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Normal',
      'SlotInitEventlist': [{'action': 'DisplaySceneObject', 'args': {'SceneObjectArgs1': 'Mark'}}]}]},
    {'name': 'Mark', 'active': false}]})")
                             .get<UIStateSlot>();
  widget.InitState(Pressed);  // There is no such slot.
  EXPECT_EQ(shown(widget), "");
  widget.InitState(Normal);
  EXPECT_EQ(shown(widget), "NMark");
}

TEST_F(StateSlotsTest, ASlotIsEnteredOnceHoweverOftenItsStateIsSet) {
  UIStateSlot& widget = add("NP");
  for (const ButtonStateType state : {Normal, Pressed, Pressed, Disabled, Disabled, Disabled, Pressed})
    widget.setNowState(state);
  EXPECT_EQ(entered, "P+ N+ P+ ") << "Normal was already active, and Disabled falls back to Normal";
}

TEST_F(StateSlotsTest, ADestroyedSlotIsReplacedByOneAddedLater) {
  UIStateSlot& widget = add("NP");
  widget.setNowState(Pressed);
  widget.setNowState(Normal);
  widget.object().child("P")->destroy();
  engine::Object& later = stage.engine.scene.create("Later", &widget.object());
  later.add<ButtonStateSlot>().stateType = Pressed;
  widget.setNowState(Pressed);
  EXPECT_EQ(shown(widget), "Later");
}

TEST_F(StateSlotsTest, ASlotsExitEventMaySetAnotherState) {
  UIStateSlot& widget = add("NPD");
  widget.setNowState(Pressed);
  widget.GetState(Pressed)->OnExitEvent.addForever([&] { widget.setNowState(Disabled); });
  widget.setNowState(Normal);
  EXPECT_EQ(shown(widget), "D");
  EXPECT_EQ(widget.nowState(), Disabled);
}

TEST_F(StateSlotsTest, ActionsRunOnceForEachChange) {
  engine::Object& object = stage.add(R"({
    "components": [{"type": "UIStateSlot"}],
    "children": [
      {"name": "N", "components": [{"type": "ButtonStateSlot", "stateType": "Normal"}]},
      {"name": "P", "active": false, "components": [
        {"type": "ButtonStateSlot", "stateType": "Pressed", "OverEvent": [[], [{"call": "P:ButtonStateSlot.PlayAnimation", "text": "Other"}]],
         "SlotEnterEventlist": [{"action": "PlayAnimation", "args": {"ButtonStateSlotArgs1": "P", "StringArgs1": "Move"}},
                                {"action": "DisplaySceneObject", "args": {"SceneObjectArgs1": "Mark"}}],
         "SlotExitEventlist": [{"action": "HideObject", "args": {"SceneObjectArgs1": "P"}}]},
        {"type": "ClipPlayer", "clips": [{"name": "Move", "length": 0.05, "events": [{"at": 0.05, "call": "PlayOverEvent", "number": 1}]},
                                         {"name": "Other", "length": 9}]}]},
      {"name": "Mark", "active": false}
    ]})");
  auto& widget = *object.get<UIStateSlot>();
  for (int i = 0; i < 3; ++i) widget.InitStateSlot();  // binds nothing twice
  widget.setNowState(Pressed);
  EXPECT_TRUE(object.child("Mark")->active());
  auto* player = object.child("P")->get<engine::ClipPlayer>();
  ASSERT_TRUE(player->current());
  EXPECT_EQ(player->current()->name, "Move");
  stage.run(5);
  ASSERT_TRUE(player->current());
  EXPECT_EQ(player->current()->name, "Other") << "the clip fires the OverEvent with its index";
  widget.setNowState(Normal);
  EXPECT_EQ(shown(widget), "NMark");
}

TEST_F(StateSlotsTest, AnExitClipAffectsOnlyASlotThatIsBeingLeft) {
  for (const char* action : {"PlayAnimation", "SceneObjectPlayAnimation"}) {
    SCOPED_TRACE(action);
    UIStateSlot& widget = addFading(action);
    const auto shownLater = [&] { return stage.run(10), shown(widget); };
    widget.setNowState(Disabled);
    EXPECT_EQ(shown(widget), "D") << "the hidden slot plays nothing";
    widget.setNowState(Pressed);
    EXPECT_EQ(shownLater(), "P");

    widget.setNowState(Normal);
    EXPECT_EQ(shown(widget), "NP");
    widget.setNowState(Pressed);
    EXPECT_EQ(shownLater(), "P") << "entering stops the exit clip";

    widget.object().setActive(false);
    widget.object().setActive(true);
    EXPECT_EQ(shownLater(), "P") << "its panel was closed and opened";

    widget.setNowState(Normal);
    EXPECT_EQ(shownLater(), "N");

    widget.setNowState(Pressed);
    widget.object().setActive(false);
    widget.setNowState(Normal);
    widget.object().setActive(true);
    EXPECT_EQ(shown(widget), "N") << "it was left while its panel was closed";
  }
}

TEST_F(StateSlotsTest, SettingTheSameStateShowsASlotThatHasHiddenItself) {
  auto& widget = *stage
                      .add(R"({'components': [{'type': 'UIStateSlot'}], 'children': [
    {'name': 'N', 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Normal',
      'SlotExitEventlist': [{'action': 'HideObject', 'args': {'SceneObjectArgs1': 'N'}}]}]}]})")
                      .get<UIStateSlot>();
  widget.setNowState(Normal);
  widget.object().setActive(false);
  widget.object().setActive(true);
  ASSERT_EQ(shown(widget), "");
  widget.setNowState(Normal);
  EXPECT_EQ(shown(widget), "N");
}

}  // namespace
}  // namespace game
