#include "ui/widgets/state_slots.h"

#include <gtest/gtest.h>

#include "ui/widget_stage.h"
#include "ui/widgets/ui_state_slot.h"

namespace game {
namespace {

using enum ButtonStateType;

struct StateSlotsTest : testing::Test {
  WidgetStage stage;
  std::string heard;

  // A look for each letter: N, P or D; the first one is active.
  UIStateSlot& add(std::string_view looks) {
    std::string children;
    for (const char look : looks)
      children += std::string(children.empty() ? "{'name': '" : ", {'active': false, 'name': '") + look +
                  "', 'components': [{'type': 'ButtonStateSlot', 'stateType': '" +
                  (look == 'N'   ? "Normal"
                   : look == 'P' ? "Pressed"
                                 : "Disabled") +
                  "'}]}";
    engine::Object& object =
        stage.add("{'components': [{'type': 'UIStateSlot'}], 'children': [" + children + "]}");
    for (const engine::Object* child : object.children())
      child->get<ButtonStateSlot>()->OnEnterEvent.addForever([this, child] { heard += child->name() + "+ "; });
    return *object.get<UIStateSlot>();
  }
  static std::string shown(const UIStateSlot& widget) {
    std::string names;
    for (const engine::Object* child : widget.object().children())
      if (child->active()) names += child->name();
    return names;
  }
};

TEST_F(StateSlotsTest, AStateShowsItsLookOrElseTheNormalOne) {
  const struct {
    std::string_view looks;
    ButtonStateType state;
    std::string_view shown;
    ButtonStateType after;
  } cases[] = {
      {"NPD", Pressed, "P", Pressed}, {"NPD", Disabled, "D", Disabled},
      {"ND", Pressed, "N", Normal},  // it has no such look, and does not pretend
      {"DP", Normal, "D", Normal},    {"", Pressed, "", Normal},
      {"NPP", Pressed, "P", Pressed},  // the first one counts
  };
  for (const auto& wanted : cases) {
    SCOPED_TRACE(wanted.looks);
    UIStateSlot& widget = add(wanted.looks);
    widget.setNowState(wanted.state);
    EXPECT_EQ(shown(widget), wanted.shown);
    EXPECT_EQ(widget.nowState(), wanted.after);
  }
}

TEST_F(StateSlotsTest, ALookIsEnteredOnceHoweverOftenItsStateIsSet) {
  UIStateSlot& widget = add("NP");
  for (const ButtonStateType state : {Normal, Pressed, Pressed, Disabled, Disabled, Disabled, Pressed})
    widget.setNowState(state);
  EXPECT_EQ(heard, "P+ N+ P+ ") << "the look of the template was there, and Disabled has none but the normal one";
}

TEST_F(StateSlotsTest, ALookThatEndedIsReplacedByOneThatCameLater) {
  UIStateSlot& widget = add("NP");
  widget.setNowState(Pressed);
  widget.setNowState(Normal);
  widget.object().child("P")->destroy();
  engine::Object& later = stage.engine.scene.create("Later", &widget.object());
  later.add<ButtonStateSlot>().stateType = Pressed;
  widget.setNowState(Pressed);
  EXPECT_EQ(shown(widget), "Later");
}

TEST_F(StateSlotsTest, WhatALookDoesWhenItIsLeftMaySetAnotherState) {
  UIStateSlot& widget = add("NPD");
  widget.GetState(Normal);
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
  EXPECT_EQ(player->current()->name, "Other") << "the clip fires what is listed under its number";
  widget.setNowState(Normal);
  EXPECT_EQ(shown(widget), "NMark");
}

}  // namespace
}  // namespace game
