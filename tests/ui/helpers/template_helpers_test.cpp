// The small components that templates use without code.
#include <gtest/gtest.h>

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "support/widget_stage.h"
#include "ui/helpers/ui_data_copy.h"
#include "ui/helpers/ui_material_animation.h"
#include "ui/helpers/ui_min_max_fix.h"
#include "ui/helpers/ui_transform_control.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

struct TemplateHelpers : testing::Test {
  WidgetStage stage;
};

TEST_F(TemplateHelpers, UIDataCopyCopiesWhatItsFlagsName) {
  const engine::Object& root = stage.add(R"({'components': [{'type': 'Element'}], 'children': [
    {'name': 'Master', 'components': [{'type': 'Element', 'position': [7, 8], 'scale': [2, 3]}, {'type': 'Image', 'sprite': 'Icons/hp', 'color': '#ff0000'}]},
    {'name': 'Copy', 'components': [{'type': 'Element', 'position': [1, 1]}, {'type': 'Image', 'sprite': 'Icons/gear'},
      {'type': 'UIDataCopy', 'Master': 'Master', 'CopyImage': true, 'CopyScale': true, 'isUpdate': true}]},
    {'name': 'Caption', 'components': [{'type': 'Element'}, {'type': 'Label', 'text': 'old'}]},
    {'name': 'Words', 'components': [{'type': 'Element'}, {'type': 'Label', 'text': 'new'},
      {'type': 'UIDataCopy', 'Master': 'Caption', 'CopyToMaster': true, 'CopyText': true, 'CopyActive': true}]}]})");
  auto& master = *root.child("Master")->get<engine::Image>();
  const auto& copy = *root.child("Copy")->get<engine::Image>();
  EXPECT_EQ(copy.sprite(), "Icons/hp");
  EXPECT_EQ(copy.object().get<engine::Element>()->scale(), engine::Vec2(2, 3));
  EXPECT_EQ(copy.object().get<engine::Element>()->position(), engine::Vec2(1, 1));
  EXPECT_EQ(copy.color(), engine::Color(1));
  master.setSprite("Icons/key");
  stage.run(1);
  EXPECT_EQ(copy.sprite(), "Icons/key");

  EXPECT_EQ(root.child("Caption")->get<engine::Label>()->text(), "new");
  EXPECT_FALSE(root.child("Caption")->active());

  // A source without an image clears the sprite, and counts as white.
  UIDataCopy& copier = *root.child("Copy")->get<UIDataCopy>();
  copier.isUpdate = false;
  copier.CopyColor = true;
  copier.CopyData(*root.child("Words"), copy.object());
  EXPECT_EQ(copy.sprite(), "");
  copier.CopyData(*root.child("Master"), *root.child("Words"));
  EXPECT_EQ(root.child("Words")->get<engine::Label>()->color(), master.color());
  root.child("Master")->destroy();
  copier.CopyData();
  EXPECT_NE(stage.log.lines().back().text.find("UIDataCopy.数据传递脚本没有设置目标"), std::string::npos);
}

TEST_F(TemplateHelpers, UITransformControlBorrowsItsTargetsWhileItIsShown) {
  const engine::Object& root = stage.add(R"({'components': [{'type': 'Element'}], 'children': [
    {'name': 'Home', 'components': [{'type': 'Element', 'position': [100, 0]}], 'children': [
      {'name': 'A', 'components': [{'type': 'Element', 'position': [10, 0]}]}, {'name': 'B', 'components': [{'type': 'Element'}]}]},
    {'name': 'Control', 'active': false, 'components': [{'type': 'Element', 'position': [0, 50]},
      {'type': 'UITransformControl', 'Targets': ['Home/A', 'Home/B'], 'Parent': true, 'insert0': true, 'returnMaster': true}],
     'children': [{'name': 'Own', 'components': [{'type': 'Element'}]}]}]})");
  engine::Object &home = *root.child("Home"), &control = *root.child("Control"), &a = *home.child("A");
  const engine::Vec2 place = stage.pointOn(a);
  control.setActive(true);
  ASSERT_EQ(control.children().size(), 3u);
  EXPECT_EQ(control.children()[0]->name(), "B");
  EXPECT_EQ(control.children()[1], &a);
  EXPECT_LT(glm::distance(stage.pointOn(a), place), 0.01f);
  control.setActive(false);
  EXPECT_EQ(a.parent(), &home);
  EXPECT_EQ(home.children().size(), 2u);

  control.get<UITransformControl>()->returnMaster = false;
  control.setActive(true);
  control.setActive(false);
  EXPECT_EQ(a.parent(), &control);
}

TEST_F(TemplateHelpers, UIMinMaxFixKeepsItsMarginsToTheScreen) {
  const engine::Object& bar = stage.add(R"({'components': [
    {'type': 'Element', 'anchorMin': [0.2, 0.5], 'anchorMax': [0.8, 0.5], 'position': [3, 9], 'size': [40, 50]},
    {'type': 'UIMinMaxFix', 'top': 100, 'bottm': 50}]})");
  stage.run(1);
  const auto& element = *bar.get<engine::Element>();
  const float unit = stage.ui.GetUIScaleFactor();
  EXPECT_NEAR(stage.pointOn(bar, {0, 0}).y, 50 * unit, 0.01);
  EXPECT_NEAR(stage.pointOn(bar, {0, 1}).y, stage.engine.canvas.screen().y - 100 * unit, 0.01);
  EXPECT_EQ(element.anchorMin().x, 0.2f);
  EXPECT_EQ(element.size(), engine::Vec2(40, 0));
}

TEST_F(TemplateHelpers, UIMaterialAnimationDrivesAnImageAndGivesItsOwnValuesBackOnce) {
  engine::Object& object =
      stage.add(R"({'components': [{'type': 'Element'}, {'type': 'Image', 'color': '#ff000080'},
    {'type': 'UIMaterialAnimation', 'FloatName0': 'green', 'Float0': 0.5, 'FloatName3': 'strength', 'Float3': 0.25, 'IntName1': 'blend', 'Int1': 0.9},
    {'type': 'ClipPlayer', 'clips': [{'name': 'Glow', 'length': 0.1, 'tracks': [{'target': ':UIMaterialAnimation.Float0', 'curves': [[[0, 0], [0.1, 1]]]}]}]}]})");
  const auto& image = *object.get<engine::Image>();
  object.get<engine::ClipPlayer>()->play("Glow");
  stage.run(8);
  EXPECT_EQ(image.color().g, 1);
  EXPECT_EQ(image.color().r, 1);
  EXPECT_EQ(image.strength, 0.25f);
  EXPECT_EQ(image.blend(), engine::Blend::Add);
  object.setActive(false);
  EXPECT_EQ(image.color().g, 0);
  EXPECT_EQ(image.strength, 1);
  EXPECT_EQ(image.blend(), engine::Blend::Normal);
  for (const bool isActive : {true, false}) {
    object.setActive(isActive);
    stage.run(1);
    EXPECT_EQ(image.strength, 0.25f);
  }
}

}  // namespace
}  // namespace game
