// Somebody taps, drags and presses keys at random on the screens of the hero, his talents and the weapon tree.
#include <gtest/gtest.h>

#include <random>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "support/widget_stage.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

class RandomTapsTest : public testing::Test {
 protected:
  static constexpr PanelType panels[] = {PanelType::Equipment, PanelType::EvolutionaryTree,
                                         PanelType::EvolutionaryTreeUnlock};
  static constexpr int gold = 20000, emblems = 1000, horns = 200;

  RandomTapsTest() {
    stage.player.setStage(4);
    stage.player.Res.add({gold, emblems, horns, horns});
    stage.ui.hooks.mayOpen = [](PanelType next) { return std::ranges::find(panels, next) != std::end(panels); };
  }

  bool isAnyOpen() {
    return std::ranges::any_of(panels, [this](PanelType panel) { return stage.ui.UIisOpen(panel); });
  }
  int dice(int sides) { return std::uniform_int_distribution(0, sides - 1)(random_); }

  engine::Vec2 anyPlace() {
    std::vector<BaseButton*> buttons;
    for (const engine::Object* root : stage.engine.scene.roots()) root->collect(buttons, true);
    const engine::Vec2 screen = stage.engine.canvas.screen();
    if (buttons.empty() || dice(4) == 0) return engine::Vec2(dice(100), dice(100)) / 100.0f * screen;
    const BaseButton& button = *buttons[static_cast<std::size_t>(dice(static_cast<int>(buttons.size())))];
    engine::Vec2 pixel{0, 0};
    const auto* element = button.object().get<engine::Element>();
    if (element) stage.engine.canvas.toPixel(*element, element->rect().center(), pixel);
    return pixel;
  }

  void act() {
    using engine::Key;
    constexpr Key keys[] = {Key::Enter, Key::Escape, Key::Left, Key::Right, Key::Space};
    if (!isAnyOpen()) stage.ui.PushUI(panels[dice(2)]);
    engine::InputScript script;
    const engine::Vec2 place = anyPlace();
    if (const int kind = dice(10); kind == 0)
      script.key(keys[dice(std::size(keys))]);
    else if (kind == 1)
      script.press(place).wait(2).move(anyPlace()).wait(2).release();
    else
      for (int taps = 1 + dice(2); taps > 0; --taps) script.press(place).wait(1 + dice(3)).release().wait();
    stage.play(script.wait(dice(3) == 0 ? dice(60) : 1));
  }

  bool hasBoughtOfEverything() const {
    const Player& player = stage.player;
    const auto isBought = [](int key) { return !Talent::rowOf(key)->unlocked; };
    return player.Heroes.level() > 1 && player.Weapon.IsWeaponUnlocked(Weapon::sword) &&
           std::ranges::any_of(player.Talent.ActivedTalent(), isBought);
  }

  // Every coin that is gone has bought something that the player owns.
  void expectFairPrices() {
    const Player& player = stage.player;
    int goldLeft = gold;
    for (int level = 1; level < player.Heroes.level(); ++level)
      goldLeft -= stage.tables.GetResLevelCost(level)->upgradeCost;
    EXPECT_EQ(player.Res.Gold(), goldLeft);

    Price left{emblems, horns, horns};
    const auto pay = [&left](const Price& price) {
      for (std::size_t i = 0; i < left.size(); ++i) left[i] -= price[i];
    };
    for (const int key : player.Talent.ActivedTalent())
      if (const ResWeaponTalent& row = *Talent::rowOf(key); !row.unlocked) pay(toPrice(row.unlockCost));
    if (player.Weapon.IsWeaponUnlocked(Weapon::sword)) pay(player.Weapon.GetUnlockCost(Weapon::sword));
    EXPECT_EQ((Price{player.Res.EvolutionEmblem(), player.Res.PrimalHorn(), player.Res.SwordHorn()}), left);
  }

  WidgetStage stage;

 private:
  std::mt19937 random_{1};
};

TEST_F(RandomTapsTest, NothingIsPaidTwiceAndEveryScreenCanBeLeft) {
  for (int round = 0; !hasBoughtOfEverything(); ++round) {
    ASSERT_LT(round, 40);
    for (int actions = 0; actions < 150; ++actions) act();
    expectFairPrices();
    for (int seconds = 0; isAnyOpen() && seconds < 20; ++seconds)
      stage.play(engine::InputScript().key(engine::Key::Escape).wait(60));
    ASSERT_FALSE(isAnyOpen() || stage.timer.isStopped());
  }
}

}  // namespace
}  // namespace game
