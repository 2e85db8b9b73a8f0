// The lessons that the first battle begins by itself.
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/scenes/fight/fight_room.h"
#include "entities/skill_effect.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_stage.h"

namespace game {
namespace {

// The player would have to answer it with a hero who lies dead, in a game that stands still.
TEST(GuideEffectsTest, ALessonForAHeroWhoHasJustFallenIsLeftOut) {
  constexpr int canling = 101, coalRain = 102001, trowel = 101101;
  const struct { int effect, chapter; } lessons[] = {{70301, 3}, {70501, 5}};
  for (const auto& [effect, chapter] : lessons)
    for (const bool isDead : {false, true}) {
      SCOPED_TRACE(fmt::format("chapter {}, dead: {}", chapter, isDead));
      GuideStage stage({{3, 0}, {4, 0}, {5, 0}, {6, 0}});
      FightRoom::build(stage.engine);
      BaseActor& hero = *stage.actors.CreatePlayer();
      stage.actors.CreateEnemyActor({.enemyID = canling, .pos = {4, 0}});
      for (const int buff : {trowel, coalRain}) hero.reactions.AddBuff(&hero, *stage.tables.GetResBuff(buff));
      stage.pass(0.1);
      if (isDead) hero.reactions.KillSelf();
      SkillEffect::Event(nullptr, &hero, effect);
      stage.frame();
      EXPECT_EQ(stage.isShown(chapter, 0), !isDead);
      EXPECT_EQ(stage.timer.isStopped(), !isDead);
      EXPECT_EQ(hero.entrance.IsInGuideStudying(), !isDead);
      EXPECT_TRUE(stage.guide().IsInGuideTheStep(isDead ? chapter + 1 : chapter, 0));
    }
}

}  // namespace
}  // namespace game
