#include "ui/lists/base_dropdown.h"

#include <gtest/gtest.h>

#include "engine/canvas/element.h"
#include "engine/canvas/text/label.h"
#include "support/widget_stage.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

class BaseDropdownTest : public testing::Test {
 protected:
  engine::Object& add(float y, int value = 1) {
    return stage.add(
        fmt::format("{{'include': 'Widgets/Dropdown', 'set': {{':BaseDropdown.options': ['a', 'b', 'c'], "
                    "':BaseDropdown.value': {}}},"
                    " 'components': [{{'type': 'Element', 'position': [0, {}]}}]}}",
                    value, y));
  }
  const engine::Object* list() const { return stage.layer.child("Dropdown List"); }
  const engine::Object& row(std::size_t number) const { return *list()->child("View/Rows")->children()[number]; }

  WidgetStage stage;
};

TEST_F(BaseDropdownTest, TheChosenOptionIsShownAndMarked) {
  engine::Object& object = add(0);
  auto& dropdown = *object.get<BaseDropdown>();
  std::vector<int> changes;
  dropdown.OnValueChanged.addForever([&](int value) { changes.push_back(value); });
  EXPECT_EQ(dropdown.caption->text(), "b");

  stage.tap(object);
  ASSERT_TRUE(dropdown.isOpen());
  EXPECT_EQ(dropdown.ArrowButton->nowState(), ButtonStateType::Pressed);
  EXPECT_EQ(row(1).get<BaseButton>()->nowState(), ButtonStateType::Pressed);
  EXPECT_EQ(row(2).get<BaseButton>()->nowState(), ButtonStateType::Normal);
  EXPECT_EQ(row(2).child("Words")->get<engine::Label>()->text(), "c");

  stage.tap(row(2));
  EXPECT_EQ(changes, std::vector<int>{2});
  EXPECT_EQ(dropdown.caption->text(), "c");
  EXPECT_FALSE(dropdown.isOpen());
  EXPECT_EQ(dropdown.ArrowButton->nowState(), ButtonStateType::Normal);
  stage.run(1);
  EXPECT_FALSE(list());
}

TEST_F(BaseDropdownTest, WithoutOptionsNothingOpens) {
  auto& dropdown = *stage.add("{'include': 'Widgets/Dropdown'}").get<BaseDropdown>();
  EXPECT_EQ(dropdown.caption->text(), "");
  dropdown.Show();
  EXPECT_FALSE(dropdown.isOpen());
}

TEST_F(BaseDropdownTest, AFirstChoiceThatDoesNotExistBecomesTheLastOption) {
  const auto& dropdown = *add(0, 7).get<BaseDropdown>();
  EXPECT_EQ(dropdown.value(), 2);
  EXPECT_EQ(dropdown.caption->text(), "c");
}

TEST_F(BaseDropdownTest, ATouchAsideOrAClosedPanelClosesTheList) {
  engine::Object& object = add(0);
  auto& dropdown = *object.get<BaseDropdown>();
  stage.tap(object);
  stage.run(60);
  stage.tap(object);  // The list's background lies over it.
  EXPECT_FALSE(dropdown.isOpen());
  EXPECT_EQ(dropdown.value(), 1);
  stage.tap(object);
  object.setActive(false);
  stage.run(1);
  EXPECT_FALSE(list());
}

TEST_F(BaseDropdownTest, TheListOpensWhereThereIsRoom) {
  for (const float y : {300.0f, -850.0f}) {
    engine::Object& object = add(y);
    stage.tap(object);
    stage.run(1);
    const auto* view = list()->child("View")->get<engine::Element>();
    EXPECT_EQ(view->rect().width, object.get<engine::Element>()->rect().width);
    EXPECT_EQ(view->position().y, y > 0 ? y - 48 : y + 48);
    EXPECT_EQ(view->pivot().y, y > 0 ? 1 : 0);
    object.destroy();
    stage.run(1);
  }
}

}  // namespace
}  // namespace game
