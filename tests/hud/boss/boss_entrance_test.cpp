// Tests the game's own boss panels with its own bosses.
#include <gtest/gtest.h>

#include "actors/ai/path_find_unit_manager.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "hud/boss/boss_camera_name_panel.h"
#include "hud/boss/boss_state_panel.h"
#include "hud/scene_hud.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/camera_manager.h"
#include "support/fight.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

// A test may write its own tables between SetUp(), which takes the authored content, and begin(),
// which starts the game; tables written later would miss the start. After that, enter() brings in
// a boss and waitFor() runs frames until the entrance has reached the wanted point.
class BossEntranceTest : public testing::Test, protected Fight {
 protected:
  // The authored HUD is replaced by one panel, which its two clips move out and in.
  void begin() {
    namespace fs = std::filesystem;
    const fs::path built = CONTENT_FOLDER;
    // The audio is only read, so a link replaces a copy. The UI folders are real copies, because
    // files in them are overwritten below.
    fs::create_directory_symlink(built / "audio", content.folder() / "audio");
    for (const char* part :
         {"ui/UI", "ui/Style", "ui/Widgets", "ui/Assets/GameRes/UI/Widgets", "ui/Assets/GameRes/UI/Overlays",
          "ui/Assets/GameRes/UI/Numbers", "ui/Assets/GameRes/UI/Slot/Item"}) {
      fs::create_directories(content.folder() / part);
      fs::copy(built / part, content.folder() / part, fs::copy_options::recursive);
    }
    // MoveExit ends at alpha 0 and MoveEnter at alpha 1, so stickAlpha() tells which of the two
    // played last.
    content.writeFile("ui/UI/Stick.json", R"({"components": [{"type": "Element"}, {"type": "BaseUI"},
        {"type": "ClipPlayer", "clips": [
         {"name": "MoveExit", "length": 0.1, "tracks": [{"target": ":Element.alpha", "curves": [[[0, 0]]]}]},
         {"name": "MoveEnter", "length": 0.1, "tracks": [{"target": ":Element.alpha", "curves": [[[0, 1]]]}]}]}]})");
    content.writeFile("builtin/SO/UISO/uiso.json", R"({"UIDatas": [{"id": 13, "UIname": "BossState"},
        {"id": 15, "UIname": "Stick"}, {"id": 27, "UIname": "BossCameraFog"}, {"id": 28, "UIname": "BossCameraName"},
        {"id": 10001, "UIname": "PopPhysicalText"}, {"id": 10021, "UIname": "BossBar"},
        {"id": 10000, "UIname": "Money"}, {"id": 10024, "UIname": "Debris01"}, {"id": 10025, "UIname": "Debris02"}]})");
    start();
    game->camera.SetVirtualCamera(engine::VirtualCameraDef{});
    hero().RePos({0, 0, -6});
    pass(3);
    actors().setHUD(&game->hud);
    game->ui.PushUI(PanelType::PlayerMove);
  }
  void SetUp() override { takeAuthoredContent(); }

  // Creates the boss first and then triggers the two effects that begin the entrance. It does not
  // wait, so the test can look at each stage.
  BaseActor& enter(int id) {
    BaseActor& boss = enemy(id, {0, 2});
    for (const int effect : {40201, 10601}) SkillEffect::Event(nullptr, nullptr, effect);
    return boss;
  }
  template <class Condition>
  bool waitFor(Condition isMet) {
    // Runs frames until the condition holds or 8 seconds of game time are over. The condition may
    // also act, as with the late hero below; it runs before each frame and once more for the
    // result.
    for (const double end = now() + 8; !isMet() && now() < end;) frame();
    return isMet();
  }

  bool isOpen(PanelType panel) { return game->ui.UIisOpen(panel); }
  float stickAlpha() { return game->ui.GetUI<engine::Element>(PanelType::PlayerMove)->alpha(); }
  const BaseSlot& bar() { return *game->ui.GetUI<BossStatePanel>(PanelType::BossState)->BossBarSlot.get(); }
  std::string amount() { return std::string(bar().texts[0]->text()); }
  float viewedZ() { return game->camera.view().position.z; }

  // Collects errors from before SetUp() on, so problems while loading the content are included.
  engine::LogRecorder log{engine::LogLevel::Error};
};

// All bosses enter in the same fight, one after the other. A camera, panel or stick that one of
// them fails to give back would therefore also spoil the next entrance.
TEST_F(BossEntranceTest, EachBossTakesTheScreenWakesAndGivesItBack) {
  begin();
  for (const int id : {508, 520, 530, 540, 550, 560}) {
    SCOPED_TRACE(id);
    // Taken before the entrance, so that the way to the boss and the way back are measured from
    // the same point.
    const float home = viewedZ();
    BaseActor& boss = enter(id);
    const std::string full = std::to_string(boss.data.MaxHP());
    ASSERT_TRUE(waitFor([&] { return isOpen(PanelType::BossState); }));
    // The bar opens empty and fills while the boss is still asleep: after 0.5 it is half full, and
    // once he runs it shows the full HP.
    EXPECT_EQ(amount(), "0/" + full);
    pass(0.5);
    EXPECT_NEAR(bar().images[0]->fill(), 0.5, 0.05);
    EXPECT_FALSE(boss.IsRunning());
    // The hero stands at z -6 and the boss at z 2, so a larger z means that the camera has moved
    // towards the boss.
    EXPECT_GT(viewedZ(), home + 4);
    EXPECT_EQ(stickAlpha(), 0);
    EXPECT_TRUE(isOpen(PanelType::BossCameraFog));
    EXPECT_TRUE(isOpen(PanelType::BossCameraName));
    EXPECT_EQ(game->ui.GetUI<BossCameraNamePanel>(PanelType::BossCameraName)->BossNameText->label().text(),
              boss.data.res.name);

    ASSERT_TRUE(waitFor([&] { return boss.IsRunning(); }));
    EXPECT_EQ(amount(), full + "/" + full);
    EXPECT_FALSE(hero().forcedMove.GetIsParking());
    boss.reactions.KillSelf();
    pass(4);
    EXPECT_NEAR(viewedZ(), home, 0.1);
    EXPECT_EQ(stickAlpha(), 1);
    for (const PanelType panel : {PanelType::BossState, PanelType::BossCameraName, PanelType::BossCameraFog})
      EXPECT_FALSE(isOpen(panel)) << idOf(panel);
  }
  // Each error logged during the six entrances fails the test with its own text.
  for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
}

// Blows keep him from the place where he is to wait.
TEST_F(BossEntranceTest, AHeroWhoComesTooLateForTheEntranceIsFree) {
  begin();
  game->waypoints.AddPathFindUnit({0, 0, -1}, {1, 1});
  BaseActor& boss = enemy(508, {0, 2});
  for (const int effect : {40101, 10601}) SkillEffect::Event(nullptr, nullptr, effect);
  // Puts the hero back before each frame, so he never gets to the waiting place. The boss must
  // wake all the same.
  ASSERT_TRUE(waitFor([&] {
    hero().RePos({0, 0, -6});
    return boss.IsRunning();
  }));
  boss.reactions.KillSelf();
  pass(3);
  EXPECT_FALSE(hero().forcedMove.GetIsBraking());
  EXPECT_FALSE(hero().forcedMove.GetIsParking());
}

TEST_F(BossEntranceTest, TheBarFollowsTheHPAndBringsTheChapterMusicBack) {
  content.write("ResChapterMonsterAdj", R"([{"id": 0, "bgm": "BGM_glasshouse"}])");
  begin();
  BaseActor& boss = enter(520);
  ASSERT_TRUE(waitFor([&] { return boss.IsRunning(); }));
  // Relies on PlaySound() returning false for music that is already playing.
  const auto isPlaying = [](std::string_view music) { return !AudioManager::Instance().PlaySound(music); };
  EXPECT_TRUE(isPlaying("BGM_boss"));

  const int full = boss.data.MaxHP();
  // A quarter of the HP is lost. The first image drops to 0.75 at once, while the third starts to
  // follow from 1 and is halfway after 1.25: (1 + 0.75) / 2 = 0.875.
  boss.reactions.OnHurt(full / 4, {}, false, HurtBoxType::Normal);
  frame();
  EXPECT_EQ(amount(), std::to_string(full - full / 4) + "/" + std::to_string(full));
  EXPECT_NEAR(bar().images[0]->fill(), 0.75, 0.01);
  EXPECT_NEAR(bar().images[2]->fill(), 1, 0.01);
  pass(1.25);
  EXPECT_NEAR(bar().images[2]->fill(), 0.875, 0.02) << "the trail drains";

  // This blow is larger than the remaining three quarters, yet the bar must show 0 and no negative
  // number. The death also brings back the music of the chapter row written above.
  boss.reactions.OnHurt(full, {}, false, HurtBoxType::Normal);
  pass(0.1);
  EXPECT_EQ(amount(), "0/" + std::to_string(full));
  EXPECT_EQ(bar().images[0]->fill(), 0);
  EXPECT_TRUE(isPlaying("BGM_glasshouse"));
}

// With an empty camera table the fog panel stays closed, but the boss still wakes, his bar opens
// and the stick returns. The wait gives MoveEnter, which lasts 0.1, time to finish.
TEST_F(BossEntranceTest, ABossWithoutACameraRowStillGivesTheScreenBack) {
  content.write("ResBossCamera", "[]");
  begin();
  const BaseActor& boss = enter(508);
  ASSERT_TRUE(waitFor([&] { return boss.IsRunning(); }));
  pass(1);
  EXPECT_TRUE(isOpen(PanelType::BossState));
  EXPECT_FALSE(isOpen(PanelType::BossCameraFog));
  EXPECT_EQ(stickAlpha(), 1);
}

}  // namespace
}  // namespace game
