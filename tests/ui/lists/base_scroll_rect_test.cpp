#include "ui/lists/base_scroll_rect.h"

#include <gtest/gtest.h>

#include "support/widget_stage.h"

namespace game {
namespace {

// The view is 400 high and the slots are 80 high with gaps of 20, so four of them fit.
engine::Object& addList(WidgetStage& stage, int slots) {
  std::string children;
  for (int i = 0; i < slots; ++i)
    children += std::string(i ? ", " : "") + "{'components': [{'type': 'Element', 'size': [300, 80]}]}";
  return stage.add(
      "{'components': [{'type': 'Element', 'size': [300, 400]}, {'type': 'Image', 'touchable': true}, "
      "{'type': 'BaseScrollRect'}], 'children': [{'components': [{'type': 'Element'}, {'type': 'Arrange', "
      "'direction': 'Column', 'spacing': [0, 20], 'fitHeight': true}], 'children': [" +
      children + "]}]}");
}

TEST(BaseScrollRectTest, KnowsWhichSlotsCanBeCentred) {
  const struct {
    int slots, index;
    bool canBeCentred, isBottom;
  } cases[] = {
      {10, 0, false, false}, {10, 3, false, false}, {10, 4, true, false}, {10, 8, true, true},
      {10, 9, false, true},  {3, 0, false, false},  {3, 2, false, true},
  };
  for (const auto& wanted : cases) {
    SCOPED_TRACE(testing::Message() << wanted.index << " of " << wanted.slots);
    WidgetStage stage;
    const auto& list = *addList(stage, wanted.slots).get<BaseScrollRect>();
    EXPECT_EQ(list.isAllowVerticalSlotMoveCenter(wanted.index), wanted.canBeCentred);
    EXPECT_EQ(list.isBottom(wanted.index), wanted.isBottom);
  }
}

TEST(BaseScrollRectTest, MovesToASlotAndToItsEnds) {
  WidgetStage stage;
  auto& list = *addList(stage, 10).get<BaseScrollRect>();
  const auto offsetAfter = [&](auto move) {
    move();
    stage.run(1);
    return list.offset().y;
  };
  EXPECT_FLOAT_EQ(offsetAfter([&] { list.SetVerticalSlotToCenter(5); }), 5 * 100 + 40 - 200);
  EXPECT_FLOAT_EQ(offsetAfter([&] { list.ToBottom(); }), 980 - 400);
  EXPECT_FLOAT_EQ(offsetAfter([&] { list.ToTop(); }), 0);
}

TEST(BaseScrollRectTest, ReportsItsPointerEvents) {
  WidgetStage stage;
  engine::Object& object = addList(stage, 10);
  auto& list = *object.get<BaseScrollRect>();
  std::string fired;
  const auto record = [&](auto& event, const char* name) {
    event.addForever([&fired, &list, name](const engine::Pointer&) {
      fired += name + std::string(list.isDrag() ? "* " : " ");
    });
  };
  record(list.OnPointDownEvent, "down"), record(list.OnPointUpEvent, "up");
  record(list.OnBeginDragEvent, "begin"), record(list.OnDragEvent, "drag"), record(list.OnEndDragEvent, "end");
  const engine::Vec2 position = stage.pointOn(object);
  stage.play(engine::InputScript().press(position).wait().move(position + engine::Vec2(0, 50)).wait().release());
  EXPECT_EQ(fired, "down begin* drag* up end ");
}

TEST(BaseScrollRectTest, HiddenDuringADragItComesBackAtRest) {
  WidgetStage stage;
  engine::Object& object = addList(stage, 10);
  const auto& list = *object.get<BaseScrollRect>();
  const engine::Vec2 position = stage.pointOn(object);
  stage.play(engine::InputScript().press(position).wait().move(position + engine::Vec2(0, 50)).wait());
  EXPECT_TRUE(list.isDrag());
  object.setActive(false);
  stage.play(engine::InputScript().release());
  object.setActive(true);
  EXPECT_FALSE(list.isDrag());
}

}  // namespace
}  // namespace game
