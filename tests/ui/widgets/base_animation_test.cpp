#include "ui/widgets/base_animation.h"

#include <gtest/gtest.h>

#include "support/widget_stage.h"

namespace game {
namespace {

TEST(BaseAnimationTest, RestoresItsPoseAndForwardsClipEvents) {
  WidgetStage stage;
  engine::Object& icon = stage.add(R"({'components': [
    {'type': 'Element'}, {'type': 'BaseAnimation'},
    {'type': 'ClipPlayer', 'clips': [
      {'name': 'Fade', 'length': 0.1, 'tracks': [{'target': ':Element.alpha', 'curves': [[[0, 1], [0.1, 0.25]]]}],
       'events': [{'at': 0.1, 'call': 'PlayAction1'}, {'at': 0.1, 'call': 'Disable'}]}]}]})");
  auto& animation = *icon.get<BaseAnimation>();
  const auto& element = *icon.get<engine::Element>();
  int calls = 0;
  animation.action1 = [&] {
    ++calls;
    animation.action1 = nullptr;
  };
  for (const bool restsAtEnd : {true, false}) {
    animation.PlayAnimation("Fade", restsAtEnd);
    stage.run(10);
    EXPECT_FALSE(icon.active());
    icon.setActive(true);
    EXPECT_EQ(element.alpha(), restsAtEnd ? 0.25f : 1);
  }
  EXPECT_EQ(calls, 1);
  animation.PlayAnimation(7);
  EXPECT_FALSE(icon.get<engine::ClipPlayer>()->isPlaying());
}

}  // namespace
}  // namespace game
