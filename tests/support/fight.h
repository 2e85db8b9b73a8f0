// A TestGame with an empty room to fight in. The HUD is disconnected and auto battle is off. Write rows into
// `content`, call start(), create actors and let time pass:
//
//   fight.content.write("ResActor", R"([{"id": 7, "hp": 1000, "movespeed": 3}])");
//   fight.start();
//   BaseActor& monster = fight.enemy(7, {4, 0});
//   fight.pass(0.5);
#pragma once

#include <initializer_list>
#include <optional>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/math.h"
#include "entities/skill_effect.h"
#include "framework/tables/content.h"
#include "support/test_game.h"

namespace game {

class Fight {
 public:
  // Writes hero 1, with 100 HP, an attack of 10 and a speed of 5 units per second. There are no other actors and
  // no actions until the test writes them.
  Fight();
  ~Fight();

  // Uses the game's own tables and rigs, but no chapter scales the monsters. Call it before start().
  void takeAuthoredContent();
  void start(double step = 1.0 / 60) { start(TestGameDef{.step = step}); }
  void start(const TestGameDef& def);

  // The room is centred on the world's origin. Sizes are along x and z.
  struct Wall {
    engine::Vec2 center{0, 0};
    engine::Vec2 size{1, 1};
  };
  void makeRoom(engine::Vec2 size, std::initializer_list<Wall> walls = {});

  // Removes the game's handler of an effect type, and returns the empty entry for the test to fill.
  SkillEffectKind& replaceEffect(ResEffectType type);

  BaseActor& hero();  // created by the first call
  BaseActor& enemy(int id, engine::Vec2 position = {0, 0});
  ActorManager& actors() { return game->actors; }
  double now() const;  // in seconds of game time

  void frame() { game->frame(); }
  void frames(int count) { game->frames(count); }
  void pass(double seconds) { game->pass(seconds); }

  Content content;
  std::optional<TestGame> game;
};

}  // namespace game
