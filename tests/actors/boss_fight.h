// A room in which the authored monsters and bosses show their moves to a hero who can hardly be killed.
#pragma once

#include <gtest/gtest.h>

#include <utility>
#include <vector>

#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "support/fight.h"

namespace game {

class BossFight : public testing::Test, protected Fight {
 protected:
  static constexpr int plentyOfHP = 100000;

  BossFight() {
    takeAuthoredContent();
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 100, "hp": 100000, "movespeed": 5,
                                            "attackspeed": 1}])");
    start(1.0 / 30);
    makeRoom({12, 16});
    hero();
    pass(3);  // The hero spawns.
  }

  BaseActor& meet(int id, engine::Vec2 position = {0, 0}) {
    BaseActor& monster = enemy(id, position);
    frame();
    if (monster.IsBoss()) game->events.PostEvent(EventType::BOSS_CAMERA_IN_END);
    while (!monster.IsRunning()) frame();
    return monster;
  }
  // A monster without AI, whose first cooldowns are over.
  BaseActor& meetIdle(int id) {
    game->config.IsOpenEnemyAI = false;
    BaseActor& monster = meet(id);
    pass(10);
    return monster;
  }
  void dismiss(BaseActor& monster) {
    monster.DestroySelf();
    pass(2);  // Knockbacks end, and shots land.
  }

  static void order(BaseActor& actor, int action) {
    actor.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = action});
  }
  static int actionOf(const BaseActor& actor) {
    return actor.ActionManager.IsInActing() ? actor.ActionManager.currentAction()->action().id : 0;
  }
  // Returns the actions that the actor begins in that time.
  std::vector<int> watch(const BaseActor& actor, double seconds) {
    std::vector<int> begun;
    int last = 0;
    for (const double end = now() + seconds; now() < end; frame())
      if (const int action = actionOf(actor); std::exchange(last, action) != action && action != 0)
        begun.push_back(action);
    return begun;
  }
  // Returns the damage of one chop from two units ahead of the target, or behind it.
  enum Side { ahead = 2, behind = -2 };
  int chop(const BaseActor& target, Side side) {
    hero().RePos(target.position() + engine::right * static_cast<float>(side * target.facing.GetActorFace()));
    const int before = target.data.CurHp;
    frame();
    hero().ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {});
    pass(1.5);  // The combo starts anew.
    return before - target.data.CurHp;
  }

  engine::LogRecorder log{engine::LogLevel::Error};
  void TearDown() override {
    for (const engine::LogRecorder::Line& line : log.lines()) ADD_FAILURE() << line.text;
  }
};

}  // namespace game
