#include "presentation/camera/screen_effect.h"

#include "engine/core/log.h"
#include "framework/timer.h"
#include "presentation/camera/camera_game.h"

namespace game {
namespace {

class ScreenEffectTest : public CameraGame {
 protected:
  // Plays a ResScreenEffect row with these columns. Type 3 is a zoom.
  void play(const std::string& row, ScreenEffectExt ext = ScreenEffect::NoneExt) {
    content.write("ResScreenEffect", "[{\"id\": 1, " + row + "}]");
    start();
    pass(1);
    ScreenEffect::Event(1, ext);
  }

  // Returns the time until the camera has zoomed out again.
  double zoomTime() {
    pass(0.25);
    double passed = 0.25;
    for (; distance() < 20 - 0.01f && passed < 9; passed += step) pass(step);
    return passed;
  }
};

TEST_F(ScreenEffectTest, AZoomEntersHoldsAndExits) {
  play(R"("type": 3, "args": ["7", "1", "2.5"])");
  pass(0.5);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  pass(1);
  game->timer.TimeStop("panel");
  pass(1);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  game->timer.TimeFlows("panel");
  pass(1);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  pass(0.6);
  EXPECT_NEAR(distance(), 20, 1e-3f);
}

// The total is the stay time, which includes zooming in, plus half a second for zooming out.
TEST_F(ScreenEffectTest, TheZoomTimeComesFromTheRowOrTheCaller) {
  const struct {
    std::string args;
    float ext;
    double inAll;
  } cases[] = {
      {R"("7", "1", "2.5")", 9, 3}, {R"("7", "0", "2.5")", 9, 1.5}, {R"("7")", 0, 1.5},  {R"("7")", -1, 1.5},
      {R"("7")", 3, 3.5},           {R"("7.9", "1")", 3, 3.5},      {R"("7")", 0.1f, 1},
  };
  for (const auto& [args, ext, inAll] : cases) {
    play(R"("type": 3, "args": [)" + args + "]", ScreenEffect::GetScreenExt(ext));
    EXPECT_NEAR(zoomTime(), inAll, 0.2) << args << ' ' << ext;
  }
}

TEST_F(ScreenEffectTest, PlaysTheEffectTypeOfTheRow) {
  play(R"("type": 2, "args": ["3"])");
  pass(0.1);
  EXPECT_NEAR(roll(), 36, 0.1);
  play(R"("type": 1, "args": ["1"])");
  const engine::Vec3 position = camera->view().position;
  pass(0.1);
  EXPECT_NE(camera->view().position, position);
}

TEST_F(ScreenEffectTest, BadRowsStartNothing) {
  for (const std::string row :
       {R"("type": 3)", R"("type": 3, "args": ["seven"])", R"("type": 3, "args": ["7", "1", "long"])",
        R"("type": 3, "args": ["7", "yes", "2"])", R"("type": 3, "args": ["nan"])"}) {
    play(row);
    pass(0.5);
    EXPECT_NEAR(distance(), 20, 1e-3f) << row;
  }
  const engine::LogRecorder log;
  play(R"("type": 0)");
  EXPECT_TRUE(log.contains("ScreenEffect.Event: Undefined Type [0]. "));
  ScreenEffect::Event(5);
  EXPECT_TRUE(log.contains("ScreenEffect.Event: Invalid ResScreenEffect [5]. "));
  play(R"("type": 3, "args": ["77"])");
  EXPECT_TRUE(log.contains("没有这个ID: [77] 的镜头zoom配置SO"));
}

}  // namespace
}  // namespace game
