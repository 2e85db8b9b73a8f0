// The heroes' special attacks, tapped at random moments of a fight that nobody can win.
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/random.h"
#include "profile/player.h"
#include "profile/player_save.h"
#include "support/fight.h"

namespace game {
namespace {

// begin() sets up one weapon and creates the hero, so it has to run before the helpers that use
// `special`.
class SpecialAttackTest : public testing::Test, protected Fight {
 protected:
  static constexpr int weapons[] = {1, 2};  // The hero has the same number.

  SpecialAttackTest() {
    // Copies over the rows that Fight wrote, so the test's own row has to be written afterwards,
    // and both before start().
    takeAuthoredContent();
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 1, "hp": 1000000, "movespeed": 5,
                                            "attackspeed": 1}])");
    start();
    makeRoom({16, 20});
    PlayerSave bothWeapons;
    bothWeapons.PrimalLevel = bothWeapons.SwordLevel = bothWeapons.SelectedWeapon = 1;
    game->player.Weapon.read(bothWeapons);
    game->player.Config.AutoRollEnabled = true;
  }

  void begin(int weapon, bool isAutoBattle) {
    constexpr int canling = 101, plentyOfHP = 1000000, soon = 500;
    actors().Reset();
    // The weapon is chosen after the old actors are gone and before hero() creates the new one.
    game->player.Weapon.ChangeWeapon(weapon);
    game->player.Config.AutoBattleEnabled = isAutoBattle;
    // Weapon 2, for example, has the special attack 2005.
    special = 1000 * weapon + 5;
    hero().ActionManager.ApplyActionChange(0, special, ActionChangeType::CD, soon);
    // Three monsters around the hero get a million HP each, so that they outlast a hundred taps.
    for (const engine::Vec2 position : {engine::Vec2(5, 5), {-5, 5}, {0, -6}})
      enemy(canling, position).data.CurHp = plentyOfHP;
    pass(2);
  }
  void send(CommandID command) { hero().ActorInputModule.SendActionCmdEvent(command, {}); }
  bool isReady() { return hero().ActionManager.cdManager().IsActionReady(special); }
  ActionStateID phase() { return hero().ActionManager.GetAction(special)->phase(); }

  // Waits for a random moment. Without auto battle, the player strikes five times a second.
  void fightOn() {
    // At 60 frames per second the pause is at most one second, but the loop continues past it
    // until the special attack is ready. With a pause of 30 and readiness at frame 50, it ends at
    // frame 50.
    const int pause = random.range(0, 60);
    for (int i = 1; i <= pause || !isReady(); ++i) {
      if (i % 12 == 0 && !game->player.Config.AutoBattleEnabled) send(CommandID::NormalAttack);
      frame();
    }
  }
  bool strikesSoon() {
    // Allows 45 frames, or 0.75 s. The phase is read again afterwards because the last frame may
    // have started the strike.
    for (int i = 0; i < 45 && phase() != ActionStateID::Use; ++i) frame();
    return phase() == ActionStateID::Use;
  }

  int special = 0;
  engine::Random random;
  // Members are built before the constructor's body runs, so this also records what start() logs.
  engine::LogRecorder log;
};

TEST_F(SpecialAttackTest, AnswersNearlyEveryTapWhileItIsReady) {
  constexpr int taps = 100;
  for (const int weapon : weapons)
    for (const bool isAutoBattle : {true, false}) {
      begin(weapon, isAutoBattle);
      int answered = 0;
      for (int tap = 0; tap < taps; ++tap) {
        fightOn();
        send(CommandID::SpecialAttack);
        answered += strikesSoon() ? 1 : 0;
      }
      // Five misses in a hundred taps are tolerated for each pairing of weapon and mode.
      EXPECT_GE(answered, 95) << "weapon " << weapon << (isAutoBattle ? " in auto battle" : "");
    }
}

TEST_F(SpecialAttackTest, GivesWayToAManualRollAtOnce) {
  for (const int weapon : weapons) {
    begin(weapon, false);
    send(CommandID::SpecialAttack);
    frames(2);
    // The roll proves something only if it interrupts the wind-up, so a special attack that has
    // not begun ends the test here.
    ASSERT_EQ(phase(), ActionStateID::Pre);
    send(CommandID::Roll);
    frames(2);
    EXPECT_EQ(hero().ActionManager.currentAction()->action().actionKind, ResActionKind::KindRoll);
  }
}

}  // namespace
}  // namespace game
