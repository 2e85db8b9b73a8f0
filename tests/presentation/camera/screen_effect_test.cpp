#include "presentation/camera/screen_effect.h"

#include "engine/core/log.h"
#include "presentation/camera/camera_game.h"

namespace game {
namespace {

class ScreenEffectTest : public CameraGame {
 protected:
  // As the row with these columns; type 3 is a zoom.
  void play(const std::string& row, ScreenEffectExt ext = ScreenEffect::NoneExt) {
    content.write("ResScreenEffect", "[{\"id\": 1, " + row + "}]");
    camera.reset();
    tables.reset();
    start();
    pass(1);
    ScreenEffect::Event(1, ext);
  }

  // How long it takes until the picture is wide again.
  double zoomTime() {
    pass(0.25);
    double passed = 0.25;
    for (; distance() < 20 - 0.01f && passed < 9; passed += step) pass(step);
    return passed;
  }
};

TEST_F(ScreenEffectTest, AZoomComesStaysAndGoes) {
  play(R"("type": 3, "args": ["7", "1", "2.5"])");
  pass(0.5);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  pass(1);
  timer.TimeStop("panel");
  pass(1);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  timer.TimeFlows("panel");
  pass(1);
  EXPECT_NEAR(distance(), 17, 1e-3f);
  pass(0.6);
  EXPECT_NEAR(distance(), 20, 1e-3f);
}

// In all: what it stays, from the start of its way in, and half a second for its way out.
TEST_F(ScreenEffectTest, HowLongAZoomStays) {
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

TEST_F(ScreenEffectTest, PlaysWhatTheRowSays) {
  play(R"("type": 2, "args": ["3"])");
  pass(0.1);
  EXPECT_NEAR(roll(), 36, 0.1);
  play(R"("type": 1, "args": ["1"])");
  const engine::Vec3 place = camera->view().place;
  pass(0.1);
  EXPECT_NE(camera->view().place, place);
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
  EXPECT_TRUE(log.heard("ScreenEffect.Event: Undefined Type [0]. "));
  ScreenEffect::Event(5);
  EXPECT_TRUE(log.heard("ScreenEffect.Event: Invalid ResScreenEffect [5]. "));
  play(R"("type": 3, "args": ["77"])");
  EXPECT_TRUE(log.heard("没有这个ID: [77] 的镜头zoom配置SO"));
}

}  // namespace
}  // namespace game
