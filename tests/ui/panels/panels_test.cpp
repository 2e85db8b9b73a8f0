/*
 * Builds panels from short component texts on a PanelStage and drives them through the UI manager,
 * posted game events and a simulated clock. The tests follow one chain: a push creates and opens a
 * panel, its enter actions play a clip, and a close keeps the panel open until its exit clip calls
 * DisableSceneObject. Further tests cover how panels are placed in layers, which faults are logged
 * when a panel is created, and the values that panels share. `stage.run` takes seconds, so the
 * clip lengths in the texts and the run times in the tests must be changed together.
 */
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "support/panel_stage.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/extra_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

// This panel has no exit actions, so closing it takes effect at once and no time has to run before
// a test checks it.
const std::string bare = "{'components': [{'type': 'Element'}, {'type': 'BaseUI'}]}";

// A panel with an enter clip and an exit clip of 0.2 s each.
const std::string moving = R"({
  'components': [
    {'type': 'Element'},
    {'type': 'BaseUI',
     'UIEnterEventlist': [{'action': 'PlayAnimation1String', 'args': {'BaseUIArgs1': '', 'StringArgs1': 'Enter'}}],
     'UIExitEventlist': [{'action': 'PlayAnimation1String', 'args': {'BaseUIArgs1': '', 'StringArgs1': 'Exit'}}]},
    {'type': 'ClipPlayer', 'clips': [
      {'name': 'Enter', 'length': 0.2, 'tracks': [{'target': ':Element.alpha', 'curves': [[[0, 0], [0.2, 1]]]}]},
      {'name': 'Exit', 'length': 0.2, 'tracks': [{'target': ':Element.alpha', 'curves': [[[0, 1], [0.2, 0]]]}],
       'events': [{'at': 0.2, 'call': 'DisableSceneObject'}]}]}
  ]})";

// The values matter as well as the names: the button test spells B as 'Talent' in its text, and
// the expected log lines contain "UI/Equipment" for A and "UIID18" for C.
constexpr PanelType A = PanelType::Equipment, B = PanelType::Talent, C = PanelType::Victory;

// Lists the active direct children in sibling order, so one comparison checks both which panels
// are visible and how they are stacked.
std::vector<std::string> shownIn(const UILayout& layout) {
  std::vector<std::string> names;
  for (const engine::Object* child : layout.object().children())
    if (child->active()) names.push_back(child->name());
  return names;
}

// --- game events

// This is a new profile's first battle: the hooks refuse three panels and leave out the controls.
TEST(Panels, AStageOpensItsHudAndAVictoryItsPanelOnce) {
  using enum PanelType;
  // Three of these six are also in `forbidden` below, so the same loop of pushes has to open some
  // panels and be refused for the others.
  const std::vector<PanelType> hud = {MainTopGroup, MainBottomGroup, MainMiddleGroup,
                                      Debug,        SightTip,        ChapterState};
  PanelTexts texts{{Victory, bare}, {StartChooseLevel, bare}, {Dialog, bare}};
  for (const PanelType panel : hud) texts[panel] = bare;
  PanelStage stage(texts);
  const std::vector<PanelType> forbidden = {MainMiddleGroup, MainBottomGroup, ChapterState};
  stage.ui.hooks.mayOpen = [&](PanelType panel) { return std::ranges::find(forbidden, panel) == forbidden.end(); };
  stage.ui.hooks.openStageHUD = [&] {
    stage.ui.ForceCloseUI(StartChooseLevel);
    for (const PanelType panel : hud) stage.ui.PushUI(panel);
  };
  stage.ui.hooks.openVictory = [&] { stage.ui.PushUI(Victory); };

  stage.ui.PushUI(StartChooseLevel);
  // Neither call opens the dialog by itself here: it is expected to be open once the stage change
  // has been handled.
  stage.ui.AddExtraPush(Dialog);
  stage.ui.AddExtraPush(Dialog);
  stage.events.PostEvent(EventType::STAGE_CHANGE);
  for (const PanelType panel : {MainTopGroup, Debug, SightTip, Dialog}) EXPECT_TRUE(stage.ui.UIisOpen(panel));
  for (const PanelType panel : forbidden) EXPECT_FALSE(stage.ui.ContainsUI(panel));
  EXPECT_FALSE(stage.ui.UIisOpen(StartChooseLevel));

  int opened = 0;
  // GetUI creates the panel without opening it, so the counter is in place before the first
  // victory.
  stage.ui.GetUI(Victory)->OnEnterEvent.addForever([&] { ++opened; });
  stage.events.PostEvent(EventType::VICTORY);
  EXPECT_FLOAT_EQ(stage.timer.speedScale(), 0.3f);
  stage.run(1);
  // The second victory arrives 1 s after the first, while the panel is still due. By 2.1 s the
  // speed must be back at 1 and the panel open, and the 2 s after that give a second opening time
  // to show up as `opened == 2`.
  stage.events.PostEvent(EventType::VICTORY);
  stage.run(1.1f);
  EXPECT_FLOAT_EQ(stage.timer.speedScale(), 1);
  EXPECT_TRUE(stage.ui.UIisOpen(Victory));
  EXPECT_TRUE(stage.manager.IsGameOver);
  stage.run(2);
  EXPECT_EQ(opened, 1);
}

// --- the lifecycle of a panel

TEST(Panels, OpenAndCloseWithTheirClips) {
  PanelStage stage({{A, moving}});
  int entered = 0, left = 0;
  BaseUI& panel = *stage.ui.GetUI(A);
  const auto& element = *panel.object().get<engine::Element>();
  panel.OnEnterEvent.addForever([&] { ++entered; });
  panel.OnExitEvent.addForever([&] { ++left; });
  EXPECT_FALSE(stage.ui.UIisOpen(A)) << "created, but not opened";

  stage.ui.PushUI(A);
  // Pushing a panel that is already open must not raise its enter event again.
  stage.ui.PushUI(A);
  EXPECT_EQ(entered, 1);
  // No frame has run since the push, so the first key of the clip must be applied by the push
  // itself. Otherwise the panel would flash at full alpha for a frame.
  EXPECT_EQ(element.alpha(), 0) << "immediately posed at the start of its enter clip";
  stage.run(0.3f);
  EXPECT_EQ(element.alpha(), 1);

  stage.ui.CloseUI(A);
  // The exit event fires when closing begins, not when the clip has ended. In between, the panel
  // counts as open but no longer as enabled.
  EXPECT_EQ(left, 1);
  EXPECT_TRUE(stage.ui.UIisOpen(A)) << "its exit clip plays";
  EXPECT_FALSE(stage.ui.UIisEnabled(A));
  stage.run(0.1f);
  stage.ui.PushUI(A);
  // The old exit clip had 0.1 s left before its DisableSceneObject event. Running 0.5 s goes well
  // past that moment, so a clip that was still playing would have hidden the reopened panel.
  stage.run(0.5f);
  EXPECT_TRUE(stage.ui.UIisOpen(A)) << "reopening cancels the old exit clip";

  stage.ui.CloseUI(A);
  stage.run(0.3f);
  EXPECT_FALSE(stage.ui.UIisOpen(A));
  EXPECT_EQ(entered, 2);
}

// The button sits in panel A but names B in 'panelType1'. Both close actions have to follow that
// name and leave the button's own panel open.
TEST(Panels, AreClosedByAButtonThatNamesThem) {
  for (const std::string action : {"CloseUI1Int", "CloseUI1BaseUI"}) {
    PanelStage stage({{A,
                       "{'components': [{'type': 'Element'}, {'type': 'BaseUI'}, {'type': 'BaseButton', "
                       "'buttonUpEventlist': [{'action': '" +
                           action + "', 'args': {'panelType1': 'Talent', 'BaseUIArgs1': ''}}]}]}"},
                      {B, bare}});
    stage.ui.PushUI(A);
    stage.ui.PushUI(B);
    stage.ui.GetUI(A)->object().get<BaseButton>()->OnButtonUpEvent();
    EXPECT_TRUE(stage.ui.UIisOpen(A)) << action;
    EXPECT_FALSE(stage.ui.UIisOpen(B)) << action;
  }
}

TEST(Panels, AreShownAgainAsTheirLastClipLeftThem) {
  PanelStage stage({{A, moving}});
  BaseUI& panel = *stage.ui.GetUI(A);
  const auto& element = *panel.object().get<engine::Element>();
  stage.ui.PushUI(A);
  stage.run(0.1f);
  // The enter clip is halfway, at an alpha of about 0.5. Hiding and showing the panel must not
  // freeze it there, so the expected value is the clip's last key, 1.
  panel.SetIsEnabled(false);
  panel.SetIsEnabled(true);
  EXPECT_EQ(element.alpha(), 1) << "posed at the end of the interrupted enter clip";
  panel.SetIsEnabled(false);

  // Clearing the flag affects just the next opening. After the forced close below, the following
  // push starts at alpha 0 again, which shows that the clip is back.
  panel.isPlayAnimation = false;
  stage.ui.PushUI(A);
  stage.run(0.1f);
  EXPECT_EQ(element.alpha(), 1) << "the enter clip is skipped once";
  stage.ui.ForceCloseUI(A);
  stage.ui.PushUI(A);
  EXPECT_EQ(element.alpha(), 0);
}

TEST(Panels, StillCloseIfTheirExitClipIsSampled) {
  PanelStage stage({{A, moving}});
  BaseUI& panel = *stage.ui.GetUI(A);
  stage.ui.PushUI(A);
  stage.ui.CloseUI(A);
  stage.run(0.1f);
  // Halfway through the exit clip alpha would be about 0.5, and sampling sets it to 1. The clip's
  // event at 0.2 s must still arrive, because nothing else hides the panel.
  panel.SampleAnimation();
  EXPECT_EQ(panel.object().get<engine::Element>()->alpha(), 1);
  stage.run(0.2f);
  EXPECT_FALSE(stage.ui.UIisOpen(A));
}

// A delayed call opens a panel whose enter event resets the whole UI while the delayed calls are being iterated.
TEST(Panels, MayResetTheUiFromTheirEnterEvent) {
  PanelStage stage({{A, bare}, {B, bare}});
  bool wasCalled = false;
  stage.ui.GetUI(A)->OnEnterEvent.addForever([&] { stage.ui.Reset(); });
  stage.ui.PushUI(B);
  // With a float the second argument is a delay in seconds, whereas an int, as in `PushUI(A, 7)`,
  // is a layer.
  stage.ui.PushUI(A, 0.1f, false);
  // Has the same delay as the push but is added after it, so the reset happens before this call's
  // turn and must remove it.
  stage.tweens.UpdateAction({.OverAction = [&] { wasCalled = true; }, .CostTime = 0.1f});
  stage.run(0.3f);
  EXPECT_FALSE(stage.ui.UIisOpen(A));
  EXPECT_FALSE(stage.ui.UIisOpen(B));
  EXPECT_FALSE(wasCalled) << "a reset cancels delayed calls";
}

TEST(Panels, MoveToThePointerFromAnyPosition) {
  PanelStage stage({{A, bare}});
  BaseUI& panel = *stage.ui.GetUI(A);
  stage.ui.PushUI(A);
  for (const engine::Vec2 pointer : {engine::Vec2(300, 400), engine::Vec2(900, 1000), engine::Vec2(540, 960)}) {
    panel.SetPos(pointer);
    // Positions count from the centre of a 1080 x 1920 canvas: a pointer at (300, 400) gives
    // (-240, -560), and (540, 960) gives (0, 0). Each pass starts where the last one ended, so an
    // offset that added up would show from the second pointer on.
    EXPECT_EQ(panel.object().get<engine::Element>()->position(), pointer - engine::Vec2(540, 960));
  }
}

TEST(Panels, TakeTheirPartsInOtherLayersWithThem) {
  PanelStage stage({{A, R"({'components': [{'type': 'Element'}, {'type': 'BaseUI', 'ExtraUIList': ['Strip']}],
    'children': [{'name': 'Strip', 'components': [
      {'type': 'Element'}, {'type': 'ExtraUI', 'Layout': 4, 'index': 1, 'isDisPlay': true}]}]})"}});
  // The panel names no layer and goes to layer 2, while its 'Strip' child asks for layer 4. The
  // strip is therefore looked up here and not below the panel.
  const UILayout& top = *stage.ui.GetLayout(4);
  stage.ui.PushUI(A);
  EXPECT_EQ(shownIn(top), std::vector<std::string>{"Strip"});
  stage.ui.CloseUI(A);
  EXPECT_TRUE(shownIn(top).empty());
  stage.ui.PushUI(A);
  EXPECT_EQ(shownIn(top).size(), 1u);
  // Destroying the panel must also remove the strip, which is no longer its child, and make the
  // manager forget the panel. The next push can then build both anew.
  stage.ui.GetUI(A)->object().destroy();
  EXPECT_TRUE(top.object().children().empty());
  EXPECT_FALSE(stage.ui.ContainsUI(A));
  stage.ui.PushUI(A);
  EXPECT_EQ(shownIn(top).size(), 1u) << "created again";
}

// --- layers

TEST(Panels, AreSortedByIndexWithTheNewestInFront) {
  // The name of each panel is its index, so the expected orders below can be read as sorted
  // numbers.
  const auto withIndex = [](int index) {
    return fmt::format(
        "{{'name': '{0}', 'components': [{{'type': 'Element'}}, {{'type': 'BaseUI', 'index': {0}}}]}}", index);
  };
  using enum PanelType;
  PanelStage stage({{Dialog, withIndex(1)},
                    {Equipment, withIndex(5)},
                    {Victory, withIndex(3)},
                    {Defeat, withIndex(3)},
                    {Talent, withIndex(0)}});
  const UILayout& layer = *stage.ui.GetLayout(2);
  const struct {
    std::vector<PanelType> opened;
    std::vector<std::string> order;
  } cases[] = {
      {{Dialog, Equipment, Victory}, {"1", "3", "5"}},
      {{Talent}, {"0", "1", "3", "5"}},
      {{Defeat}, {"0", "1", "3", "3", "5"}},
  };
  // The cases build on each other: panels opened by one stay open for the next, so each `order`
  // lists everything opened so far.
  for (const auto& one : cases) {
    for (const PanelType panel : one.opened) stage.ui.PushUI(panel);
    EXPECT_EQ(shownIn(layer), one.order);
  }
  // Both have index 3 and the same name, so the order list can't tell them apart. Defeat was
  // opened later and must have the higher sibling index.
  EXPECT_GT(stage.ui.GetUI(Defeat)->object().siblingIndex(), stage.ui.GetUI(Victory)->object().siblingIndex());
  // Hidden panels keep their position and are skipped.
  stage.ui.CloseUI(Dialog);
  stage.ui.CloseUI(Equipment);
  stage.ui.CloseUI(Victory);
  // Reopening counts as newest: Victory now moves in front of Defeat, the reverse of the check
  // above.
  stage.ui.PushUI(Victory);
  EXPECT_GT(stage.ui.GetUI(Victory)->object().siblingIndex(), stage.ui.GetUI(Defeat)->object().siblingIndex());
}

TEST(Panels, MoveToTheNearestValidLayerAndLeaveTheOldOne) {
  PanelStage stage({{A, bare}});
  stage.ui.PushUI(A);
  // The layers tested run from 0 to 4, so 7 is clamped to 4 and -1 to 0. The panel moves each
  // time, and the layer it leaves must no longer list it.
  stage.ui.PushUI(A, 7);
  EXPECT_TRUE(stage.log.contains("PushUI 在 [7] 层 失败,已设置为最高层"));
  EXPECT_TRUE(stage.ui.GetLayout(4)->ContainsUI(idOf(A)));
  EXPECT_FALSE(stage.ui.GetLayout(2)->ContainsUI(idOf(A)));
  stage.ui.PushUI(A, -1);
  EXPECT_TRUE(stage.log.contains("PushUI 在 [-1] 层 失败,已设置为最底层"));
  EXPECT_TRUE(stage.ui.GetLayout(0)->ContainsUI(idOf(A)));
  EXPECT_FALSE(stage.ui.GetLayout(4)->ContainsUI(idOf(A))) << "although its default layer is unchanged";
}

TEST(Panels, ThatAreMissingAreLoggedOnce) {
  PanelStage stage({{A, bare}});
  // Nine calls name a panel that has no text, and together they may log a single error.
  for (int i = 0; i < 3; ++i) {
    stage.ui.PushUI(C);
    stage.ui.CloseUI(C);
    stage.ui.ToggleUI(C);
  }
  EXPECT_EQ(stage.log.count(engine::LogLevel::Error), 1);
  EXPECT_TRUE(stage.log.contains("UIID18不存在UISO中"));
}

TEST(Panels, ThatWouldNeverCloseAreFaults) {
  PanelStage stage({{A, R"({'components': [{'type': 'Element'}, {'type': 'BaseUI',
    'UIExitEventlist': [{'action': 'PlaySound', 'args': {'StringArgs1': 'ui_click'}}]}]})"}});
  // Creating the panel is enough to log the fault. A sound never calls DisableSceneObject, so a
  // close would wait forever.
  stage.ui.GetUI(A);
  EXPECT_TRUE(stage.log.contains("UI/Equipment: it has exit actions, but no clip"));
}

TEST(Panels, AreCheckedForTheClipsThatTheirActionsName) {
  // Each case swaps one snippet of `moving`. The third drops the reference to the panel whose
  // clips are meant, so even the correct name "Exit" can't be found. The fourth names a clip that
  // exists but has no DisableSceneObject event.
  const struct {
    std::string_view right, wrong, fault;
  } cases[] = {
      {"'StringArgs1': 'Exit'", "'StringArgs1': 'Exti'", "the clip \"Exti\""},
      {"'StringArgs1': 'Enter'", "'StringArgs1': 'Entre'", "the clip \"Entre\""},
      {"'BaseUIArgs1': '', 'StringArgs1': 'Exit'", "'StringArgs1': 'Exit'", "the clip \"Exit\""},
      {"'StringArgs1': 'Exit'", "'StringArgs1': 'Enter'", "it would never close"},
  };
  for (const auto& one : cases) {
    std::string text = moving;
    // `replace` throws if `right` is not found, so editing `moving` can't silently turn a case
    // into a test of the unchanged text.
    PanelStage stage({{A, text.replace(text.find(one.right), one.right.size(), one.wrong)}});
    stage.ui.GetUI(A);
    EXPECT_TRUE(stage.log.contains(one.fault)) << one.wrong;
  }
}

TEST(Panels, LayersScaleByTheSmallerSide) {
  PanelStage stage({});
  const struct {
    int width, height;
    float scale;
  } cases[] = {{1080, 1920, 1}, {1080, 2340, 1}, {720, 1280, 2 / 3.0f}};
  // For 1080 x 2340 the width gives 1 and the height about 1.22, and the smaller one wins. For 720
  // x 1280 both give 2/3.
  for (const auto& one : cases) {
    stage.engine.canvas.setScreen(one.width, one.height);
    stage.engine.frame();
    EXPECT_FLOAT_EQ(stage.ui.GetUIScaleFactor(), one.scale) << one.width << " x " << one.height;
  }
}

TEST(Panels, ShareValuesAndNotifyListenersOfChanges) {
  PanelStage stage({});
  int heard = 0;
  UITempData& data = stage.ui.GetUIData(A);
  const engine::Registration listener = data.ints.AddChangeEvent(3, [&] { heard = data.ints.get(3); });
  data.ints.ChangeValue(3, 7);
  // Uses the same key in another store. If ints and enums shared their keys, the value 7 or the
  // listener would be disturbed.
  data.enums.ChangeValue(3, 9);
  EXPECT_EQ(heard, 7);
  EXPECT_EQ(&stage.ui.GetUIData(A), &data);
  stage.ui.ClearUIData(A);
  // The data is fetched again after clearing, since `data` may refer to something that is gone.
  // The key itself must be missing, not just reset to 0.
  EXPECT_FALSE(stage.ui.GetUIData(A).ints.find(3));
}

}  // namespace
}  // namespace game
