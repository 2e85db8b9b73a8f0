#include "hud/buff_icons.h"

#include <gmock/gmock.h>

#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "framework/event_system.h"
#include "hud/bars_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BuffIconsTest : public testing::Test, protected BarsFight {
 protected:
  BuffIconsTest() : mob(enemy(7)) { BarsFight::pass(0.5); }

  void buff(int key, int stacks, std::string_view icon) {
    game->events.PostEvent(EventType::BuffIcon, {mob.data.Uid, key, icon, stacks});
  }
  // Returns the visible icons from left to right, each with its stack count if that is shown.
  std::vector<std::string> icons() const {
    std::vector<std::string> all;
    for (const engine::Object* icon : slotOf(*barOf(mob)).sceneObjects[1]->children()) {
      if (!icon->active()) continue;
      const auto& slot = *icon->get<BaseSlot>();
      std::string text = slot.images[0]->sprite().substr(std::string_view("Slot/Buff/").size());
      if (slot.texts[0]->object().active()) text += " " + slot.texts[0]->text();
      all.push_back(text);
    }
    return all;
  }

  BaseActor& mob;
};

TEST_F(BuffIconsTest, AppearInTheOrderOfTheirBuffs) {
  buff(11, 1, "burn");
  buff(12, 1, "toxic");
  buff(13, 2, "heavy");
  EXPECT_THAT(icons(), ElementsAre("burn", "toxic", "heavy 2"));
  buff(12, 3, "toxic");
  EXPECT_THAT(icons(), ElementsAre("burn", "toxic 3", "heavy 2"));

  buff(11, 0, "burn");
  EXPECT_THAT(icons(), ElementsAre("burn", "toxic 3", "heavy 2")) << "its clip has just begun";
  pass(0.5);
  EXPECT_THAT(icons(), ElementsAre("toxic 3", "heavy 2"));
  buff(11, 1, "burn");
  EXPECT_THAT(icons(), ElementsAre("toxic 3", "heavy 2", "burn"));
}

TEST_F(BuffIconsTest, OneThatReturnsWhileItClosesStays) {
  buff(11, 1, "burn");
  buff(12, 1, "toxic");
  buff(11, 0, "burn");
  pass(0.1);
  buff(11, 1, "burn");
  pass(0.5);
  EXPECT_THAT(icons(), ElementsAre("burn", "toxic"));
  const engine::Object& first = *slotOf(*barOf(mob)).sceneObjects[1]->children()[0];
  EXPECT_EQ(first.get<engine::Element>()->alpha(), 1);
}

TEST_F(BuffIconsTest, AFullBarIgnoresNewBuffsButUpdatesKnownOnes) {
  for (int key = 1; key <= 6; ++key) buff(key, 1, "burn");
  EXPECT_EQ(icons().size(), 5);
  buff(5, 4, "burn");
  EXPECT_EQ(icons().back(), "burn 4");
  buff(6, 0, "burn");
  pass(0.5);
  EXPECT_EQ(icons().size(), 5);
}

// The exit clip, which would remove the icon, doesn't play while the bar is hidden.
TEST_F(BuffIconsTest, AreRemovedWhileTheirBarIsHidden) {
  for (const int key : {11, 12, 13}) buff(key, 1, "burn");
  buff(11, 0, "burn");
  pass(0.05);
  hud->ShowSceneBar(*mob.EntityGO.get(), false);
  buff(12, 0, "burn");
  hud->ShowSceneBar(*mob.EntityGO.get(), true);
  pass(0.5);
  EXPECT_THAT(icons(), ElementsAre("burn"));
  EXPECT_THAT(slotOf(*barOf(mob)).ints, ElementsAre(13));
}

TEST_F(BuffIconsTest, BelongToTheActorNotToTheBar) {
  buff(11, 1, "burn");
  buff(12, 1, "toxic");
  buff(11, 0, "burn");
  const engine::Object& actor = *mob.EntityGO.get();
  const BaseUI* bar = barOf(mob);
  hud->ForceRemoveSceneBar(actor);
  for (int i = 0; i < 20; ++i) enemy(7);
  pass(0.5);
  EXPECT_THAT(slotOf(*bar).ints, IsEmpty());
  for (const engine::Object* icon : slotOf(*bar).sceneObjects[1]->children()) EXPECT_FALSE(icon->active());
}

TEST_F(BuffIconsTest, AMissingSpriteLeavesTheOthersAlone) {
  const engine::LogRecorder log;
  buff(11, 1, "burn");
  buff(12, 1, "");
  EXPECT_TRUE(log.contains("buff不存在图标名!"));
  buff(13, 1, "nowhere");
  EXPECT_TRUE(log.contains("Slot/Buff/nowhere文件不存在!"));
  game->events.PostEvent(EventType::BuffIcon, {mob.data.Uid, 14, "burn"});
  game->events.PostEvent(EventType::BuffIcon, {-5, 14, "burn", 1});
  EXPECT_THAT(icons(), ElementsAre("burn"));
}

}  // namespace
}  // namespace game
