// Opens and closes forty panels at random, each of which uses every panel feature. In the end, game time must be
// running again and nothing may have leaked.
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "framework/timer.h"
#include "support/panel_stage.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/extra_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

constexpr int panelsInTest = 40;

// The panel has an enter and an exit clip, a part in another layer, a time stop and a button that closes it.
std::string panelText(int number) {
  const std::string text = R"({
    'components': [
      {'type': 'Element'},
      {'type': 'BaseUI', 'layout': LAYOUT, 'index': INDEX, 'ExtraUIList': ['Strip'],
       'UIEnterEventlist': [{'action': 'PlayAnimation1String', 'args': {'BaseUIArgs1': '', 'StringArgs1': 'Enter'}}],
       'UIExitEventlist': [{'action': 'PlayAnimation1String', 'args': {'BaseUIArgs1': '', 'StringArgs1': 'Exit'}}]},
      {'type': 'StopsTime', 'source': 'NAME'},
      {'type': 'ClipPlayer', 'clips': [
        {'name': 'Enter', 'length': 0.1, 'tracks': [{'target': ':Element.alpha', 'curves': [[[0, 0], [0.1, 1]]]}]},
        {'name': 'Exit', 'length': 0.05, 'events': [{'at': 0.05, 'call': 'DisableSceneObject'}]}]}],
    'children': [
      {'name': 'Strip', 'components': [
        {'type': 'Element'}, {'type': 'ExtraUI', 'Layout': STRIP, 'index': INDEX, 'isDisPlay': true}]},
      {'name': 'Close', 'components': [
        {'type': 'Element'}, {'type': 'BaseButton', 'ignoreHotSpot': true,
          'buttonUpEventlist': [{'action': 'CloseUI1Int', 'args': {'panelType1': 'NAME'}}]}]}]})";
  const std::pair<std::string_view, std::string> values[] = {
      {"LAYOUT", std::to_string(1 + number % 4)},
      {"STRIP", std::to_string(1 + number % 3)},
      {"INDEX", std::to_string(number % 7)},
      {"NAME", std::string(engine::EnumNames<PanelType>::names[static_cast<std::size_t>(number)])}};
  std::string made = text;
  for (const auto& [key, value] : values)
    for (std::size_t at; (at = made.find(key)) != std::string::npos;) made.replace(at, key.size(), value);
  return made;
}

class RandomPanels : public testing::Test {
 protected:
  static PanelTexts texts() {
    PanelTexts all;
    for (int i = 0; i < panelsInTest; ++i) all[static_cast<PanelType>(i)] = panelText(i);
    return all;
  }

  // Opening a panel starts a tween and opens the next panel after a delay, which is in game time for half of them.
  void SetUp() override {
    for (int i = 0; i < panelsInTest; ++i) {
      const auto panel = static_cast<PanelType>(i), next = static_cast<PanelType>((i + 1) % panelsInTest);
      BaseUI& made = *stage.ui.GetUI(panel);
      made.OnEnterEvent.addForever([this, i, next, child = made.object().child("Close")] {
        ++entered;
        stage.tweens.UpdateScale({.targetObject = child, .XCurve = &curve, .CostTime = 0.1f});
        if (chains) stage.ui.PushUI(next, 0.08f, i % 2 == 0);
      });
      stage.ui.PushUI(panel);
    }
    closeAll();
  }

  void closeAll() {
    chains = false;
    stage.ui.Reset();
    stage.run(0.5f);
  }

  void press(PanelType panel) {
    auto* button = stage.ui.GetUI(panel)->object().child("Close")->get<BaseButton>();
    button->PointerDown();
    button->PointerUp({});
  }

  void act(PanelType panel) {
    switch (stage.engine.random.range(0, 40)) {
      case 0:
        return stage.ui.Reset();
      case 1:
        return stage.ui.PushUI(panel, stage.engine.random.range(0, 5));
      case 2:
        return stage.ui.GetUI(panel)->Close();
      default:
        break;
    }
    switch (stage.engine.random.range(0, 6)) {
      case 0:
        return stage.ui.CloseUI(panel);
      case 1:
        return stage.ui.ForceCloseUI(panel);
      case 2:
        return stage.ui.ToggleUI(panel);
      case 3:
        return press(panel);
      default:
        return stage.ui.PushUI(panel);
    }
  }

  PanelStage stage{texts()};
  const engine::Curve curve = engine::Curve::linear();
  bool chains = false;
  int entered = 0;
};

TEST_F(RandomPanels, LeaveNothingBehind) {
  const std::size_t objects = stage.engine.scene.size(), tweens = stage.tweens.size();
  for (int i = 0; i < 10000; ++i) {
    chains = true;
    act(static_cast<PanelType>(stage.engine.random.range(0, panelsInTest)));
    if (i % 3 == 0) stage.engine.frame();
  }
  closeAll();
  EXPECT_TRUE(stage.timer.StopList().empty());
  EXPECT_EQ(stage.engine.scene.size(), objects);
  EXPECT_EQ(stage.tweens.size(), tweens);
  EXPECT_EQ(stage.timer.calls.size(), 0u);

  // No listener was added twice: each opening fires its event once.
  entered = 0;
  for (int i = 0; i < panelsInTest; ++i) stage.ui.PushUI(static_cast<PanelType>(i));
  EXPECT_EQ(entered, panelsInTest);
  EXPECT_TRUE(stage.log.lines().empty()) << stage.log.lines().front().text;
}

}  // namespace
}  // namespace game
