#include "ui/widgets/base_tab.h"

#include <gmock/gmock.h>

#include "engine/scene/object.h"
#include "engine/scene/template.h"
#include "support/panel_stage.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

using enum ButtonStateType;
using enum PanelType;

constexpr const char* plain = R"({'components': [{'type': 'Element'}, {'type': 'BaseUI'}]})";

// A bar with tabs for the hero and the chapters, and one of another group for the talents.
std::string barWith(std::string_view settings) {
  const auto button = [](std::string_view name) {
    return R"({'name': ')" + std::string(name) +
           R"(', 'components': [{'type': 'Element'}, {'type': 'BaseButton'}], 'children': [
      {'name': 'Normal', 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Normal'}]},
      {'name': 'Pressed', 'active': false, 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Pressed'}]},
      {'name': 'Disabled', 'active': false, 'components': [{'type': 'ButtonStateSlot', 'stateType': 'Disabled'}]}]})";
  };
  return R"({'components': [{'type': 'Element'}, {'type': 'BaseUI'}, {'type': 'BaseTab', )" +
         std::string(settings) +
         R"(, 'datas': [{'button': 'A', 'pushtype': 'Equipment'}, {'button': 'B', 'pushtype': 'ChooseLevel'},
                        {'button': 'C', 'pushtype': 'Talent', 'group': 1}]}], 'children': [)" +
         button("A") + "," + button("B") + "," + button("C") + "]}";
}

struct TabStage : PanelStage {
  explicit TabStage(std::string_view settings)
      : PanelStage(
            {{StartChooseLevel, barWith(settings)}, {Equipment, plain}, {ChooseLevel, plain}, {Talent, plain}}),
        bar(*ui.GetUI<BaseTab>(StartChooseLevel)) {
    ui.PushUI(StartChooseLevel);
  }
  BaseButton& button(std::size_t index) const { return *bar.datas[index].button.get(); }
  void press(std::size_t index) const { button(index).PointerDown(); }
  std::vector<ButtonStateType> states() const {
    std::vector<ButtonStateType> all;
    for (std::size_t i = 0; i < bar.datas.size(); ++i) all.push_back(button(i).nowState());
    return all;
  }
  std::vector<PanelType> open() const {
    std::vector<PanelType> all;
    for (const PanelType panel : {Equipment, ChooseLevel, Talent})
      if (ui.UIisOpen(panel)) all.push_back(panel);
    return all;
  }

  BaseTab& bar;
};

TEST(BaseTabTest, ItOpensItsDefaultTabAndOneOtherAtATime) {
  const TabStage stage("'defaultPushID': 1");
  EXPECT_THAT(stage.open(), testing::ElementsAre(ChooseLevel));
  EXPECT_THAT(stage.states(), testing::ElementsAre(Normal, Pressed, Normal));
  stage.press(0);
  EXPECT_THAT(stage.open(), testing::ElementsAre(Equipment));
  EXPECT_THAT(stage.states(), testing::ElementsAre(Pressed, Normal, Normal));
  EXPECT_EQ(stage.bar.NowPushID, idOf(Equipment));
  stage.press(0);
  EXPECT_THAT(stage.open(), testing::ElementsAre(Equipment)) << "a second press keeps it";

  stage.button(1).setNowState(Disabled);
  stage.press(1);
  EXPECT_THAT(stage.open(), testing::ElementsAre(Equipment));
  stage.bar.OnExit();
  EXPECT_THAT(stage.open(), testing::IsEmpty());
}

TEST(BaseTabTest, ATabOfAnotherGroupOpensOnlyAtTheSecondPress) {
  const TabStage stage("'defaultPushID': 0");
  stage.press(2);
  EXPECT_THAT(stage.open(), testing::IsEmpty());
  EXPECT_THAT(stage.states(), testing::ElementsAre(Normal, Normal, Normal));
  stage.press(2);
  EXPECT_THAT(stage.open(), testing::ElementsAre(Talent));
  EXPECT_THAT(stage.states(), testing::ElementsAre(Normal, Normal, Pressed));
}

TEST(BaseTabTest, ItCanReactToTheReleaseCloseAPressedTabAndForgetItWhenHidden) {
  const TabStage stage("'defaultType': 'NoNeedDefault', 'triggerType': 'PointerUp', 'pressType': 'Close'");
  EXPECT_THAT(stage.open(), testing::IsEmpty());
  stage.press(0);
  EXPECT_THAT(stage.open(), testing::IsEmpty());
  stage.bar.SwitchBtn(0);
  EXPECT_THAT(stage.open(), testing::ElementsAre(Equipment));
  stage.button(0).OnButtonUpEvent();
  EXPECT_THAT(stage.open(), testing::IsEmpty());
  EXPECT_THAT(stage.states(), testing::ElementsAre(Normal, Normal, Normal));

  stage.bar.SwitchBtn(1);
  stage.bar.object().setActive(false);
  stage.bar.object().setActive(true);
  EXPECT_THAT(stage.states(), testing::ElementsAre(Normal, Normal, Normal));
}

TEST(BaseTabTest, ItFollowsTheButtonsAmongItsChildren) {
  TabStage stage("'defaultPushID': 9");
  EXPECT_THAT(stage.open(), testing::IsEmpty());
  stage.button(0).object().destroy();
  stage.bar.InitButtons();
  EXPECT_EQ(stage.bar.datas.size(), 2u);
  stage.press(0);
  EXPECT_THAT(stage.open(), testing::ElementsAre(ChooseLevel));

  engine::Object& added = stage.engine.scene.create("D", &stage.bar.object());
  const BaseButton& button = added.add<BaseButton>();
  EXPECT_FALSE(stage.bar.DatasContainsButton(button));
  stage.bar.RefreshDatas();
  EXPECT_TRUE(stage.bar.DatasContainsButton(button) && stage.bar.DatasContainsData(stage.bar.datas.back()));
}

}  // namespace
}  // namespace game
