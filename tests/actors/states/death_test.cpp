/*
 * Follows actors from their last hit to what comes after it. The hero dies in slow motion and then
 * gets an offer of resurrection or the defeat screen, depending on the resurrections left and on
 * whether the run is won. Events carry the answer to the offer back to the hero. Monsters drop
 * loot and leave a corpse for a while. The tests read the outcome from the HUD's lines and end
 * screens, the game manager's flags and the ids of the effects that were triggered.
 */
#include "actors/states/actor_state_death.h"

#include <gmock/gmock.h>

#include "actors/recording_hud.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class DeathTest : public testing::Test, protected Fight {
 protected:
  // The second that passes at the end brings the hero through its entrance, and take() drops the
  // lines of its spawning. Each test therefore starts with a hero in play and an empty record.
  DeathTest() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "deathAniConfigID": 1},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 10, "deathAniConfigID": 2, "goldDrop": 0.2,
       "itemDrop": [1, 2, 3], "hpDropRate": 100},
      {"id": 8, "name": "boss", "actorType": "Boss", "hp": 10},
      {"id": 9, "name": "poor", "actorType": "Mob", "hp": 10}])");
    content.write("ResAnimationConfig", R"([{"id": 1, "aniNodeName": "dead", "aniAllTimeMS": 900},
                                            {"id": 2, "aniNodeName": "dead", "aniAllTimeMS": 2500}])");
    content.write("ResSkillEffect",
                  R"([{"id": 900002, "type": "CreateInteractableObj"}, {"id": 900003, "type": "Buff"},
                                        {"id": 99996, "type": "Stoic"}])");
    content.writeFile("builtin/SO/EffectSOs/Fx_character_skill_invincible.json", R"({"lifeTimeS": 1})");
    start();
    actors().setHUD(&hud);
    // Allows one resurrection. A successful one uses it up, and at 0 a death leads straight to
    // defeat.
    game->player.Res.resurrectionAD = 1;
    // The handlers of these three types are replaced by one that just notes the effect's id. A
    // test then sees which effects were triggered without their consequences.
    for (const ResEffectType type :
         {ResEffectType::CreateInteractableObj, ResEffectType::Buff, ResEffectType::Stoic})
      replaceEffect(type).event = [this](const EffectCall& call) { effects.push_back(call.effect.id); };
    hero();
    pass(1);
    hud.take();
  }
  void hurt(BaseActor& actor, int value) { actor.reactions.OnHurt(value, SkillEffect::NoneExt, false); }

  RecordingHUD hud;
  std::vector<int> effects;
};

TEST_F(DeathTest, TheHeroIsResurrectedOncePerRun) {
  hurt(hero(), 80);
  EXPECT_THAT(hud.take(), Contains("dying"));
  hurt(hero(), 30);
  EXPECT_EQ(hero().data.CurHp, -10);
  // Damage alone does not change the state. The next frame notices the health of -10 and enters
  // the Death state.
  EXPECT_TRUE(hero().IsRunning());
  frame();
  EXPECT_TRUE(hero().IsInDeathState());
  EXPECT_FALSE(hero().data.IsMoveable);
  EXPECT_FLOAT_EQ(game->timer.GetTimeScale(), 0.3f);

  // At a time scale of 0.3 the slow part takes 0.6 / 0.3 = 2 s. The offer comes 0.95 s to 1.05 s
  // of game time after death.
  pass(2.35);  // 0.6 s of game time in slow motion, then 0.35 s
  EXPECT_THAT(hud.endScreens, IsEmpty());
  pass(0.1);
  EXPECT_THAT(hud.endScreens, ElementsAre("resurrection"));
  // An unanswered offer stays open and is not shown a second time.
  pass(5);
  EXPECT_EQ(hud.endScreens.size(), 1);

  hud.take();
  game->events.PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
  // The event is handled at once: health, the count, the warning and effect 99996 are all settled
  // before a frame runs.
  EXPECT_TRUE(hero().IsInPrepareState());
  EXPECT_EQ(hero().data.CurHp, 100);
  EXPECT_EQ(game->player.Res.resurrectionAD, 0);
  EXPECT_THAT(hud.take(), Contains("out of danger"));
  EXPECT_THAT(effects, ElementsAre(99996));
  pass(0.1);
  EXPECT_TRUE(hero().IsAlive());
  EXPECT_TRUE(hero().data.IsMoveable);

  // No resurrection is left now, so this death ends the run and removes the hero.
  hurt(hero(), 100);
  pass(3);
  EXPECT_THAT(hud.endScreens, ElementsAre("resurrection", "defeat"));
  EXPECT_TRUE(game->manager.IsGameOver);
  EXPECT_EQ(actors().PlayerActor(), nullptr);
}

TEST_F(DeathTest, DecliningTheResurrectionLosesTheRun) {
  hero().reactions.KillSelf();
  pass(3);
  game->events.PostEvent(EventType::PLAYER_RESURRECTION_FAIL);
  EXPECT_FALSE(game->manager.IsGameOver);
  // Declining does not end the run within the event; that happens in the frames that follow.
  pass(0.1);
  EXPECT_TRUE(game->manager.IsGameOver);
  EXPECT_THAT(hud.endScreens, ElementsAre("resurrection", "defeat"));
}

// The stage is cleared while the offer is open, and the answer arrives afterwards.
TEST_F(DeathTest, APooledActorIsNotResurrected) {
  BaseActor& player = hero();
  player.reactions.KillSelf();
  pass(3);
  // The reference stays usable after Reset() because the actor goes to the pool. The late answer
  // must neither revive it nor spend the resurrection.
  actors().Reset();
  game->events.PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
  EXPECT_EQ(game->player.Res.resurrectionAD, 1);
  EXPECT_EQ(player.GetCurState(), EntityStateID::None);

  hero().reactions.KillSelf();  // The reused actor gets the offer again.
  pass(3);
  // One offer came before the reset and one after it.
  EXPECT_EQ(hud.endScreens.size(), 2);
}

TEST_F(DeathTest, ARunThatIsWonIsNeitherLostNorGoesOn) {
  // Without the victory, 1 would bring the offer and 0 the defeat screen. Neither may appear once
  // the run is won.
  for (const int resurrections : {1, 0}) {
    game->manager.isWon = true;
    game->player.Res.resurrectionAD = resurrections;
    hero().reactions.KillSelf();
    pass(5);
    EXPECT_THAT(hud.endScreens, IsEmpty());
    EXPECT_TRUE(!game->manager.IsGameOver && actors().PlayerActor()) << "the victory needs both";
  }
}

TEST_F(DeathTest, TheOfferIsMadeAgainInTheNextLevel) {
  hero().reactions.KillSelf();
  pass(3);
  // Clearing the level while the offer is open makes the dead hero offer again, and the answer
  // must still revive him.
  actors().ClearExceptPlayer();
  pass(0.1);
  EXPECT_THAT(hud.endScreens, ElementsAre("resurrection", "resurrection"));
  game->events.PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
  pass(0.1);
  EXPECT_TRUE(hero().IsAlive());
}

TEST_F(DeathTest, TheWarningOfLowHPGoesAlongToTheNextLevel) {
  hurt(hero(), 80);
  hud.take();
  actors().ClearExceptPlayer();
  EXPECT_THAT(hud.take(), Contains("dying"));
  // Health is set directly, so no heal closes the warning. At 30 of 100 the change of level does
  // not open it again.
  hero().data.CurHp = 30;
  actors().ClearExceptPlayer();
  EXPECT_THAT(hud.take(), Not(Contains("dying")));
}

TEST_F(DeathTest, AMonsterDropsItsLoot) {
  hurt(enemy(7), 10);
  enemy(9);
  BaseActor& poor = *actors().Actors().back();
  hurt(poor, 10);
  hud.take();
  pass(0.1);  // They spawn and die.
  // With hpDropRate at 100 the mob triggers effect 900002, while the poor one triggers none.
  EXPECT_THAT(effects, ElementsAre(900002));
  const std::vector<std::string> seen = hud.take();
  // The itemDrop values 1, 2 and 3 arrive as emblems, primal horns and sword horns. The goldDrop
  // of 0.2 gives 1 gold.
  EXPECT_THAT(seen, Contains("gold 1 emblems 1"));
  EXPECT_THAT(seen, Contains("primal 2"));
  EXPECT_THAT(seen, Contains("sword 3"));
  EXPECT_THAT(seen, Contains("poor closes"));
  // An actor without loot must not push empty icons.
  EXPECT_THAT(seen, Not(Contains("gold 0 emblems 0")));
}

TEST_F(DeathTest, ACorpseStaysForItsDeathAnimation) {
  // Uids are kept instead of references, because the lookup returns null once a corpse is gone.
  const int long_ = enemy(7).data.Uid, short_ = enemy(9).data.Uid;
  for (const int uid : {long_, short_}) actors().GetActorByUid(uid)->data.CurHp = 0;
  pass(0.9);
  game->timer.TimeStop("test");
  pass(3);
  game->timer.TimeFlows("test");
  // The 3 s of stopped time do not count. Without a death animation the corpse lasts between 0.9 s
  // and 1.1 s.
  EXPECT_TRUE(actors().GetActorByUid(short_));
  pass(0.2);
  EXPECT_FALSE(actors().GetActorByUid(short_));
  pass(1.3);
  // 0.9 + 0.2 + 1.3 = 2.4 s have run, just short of the animation's 2500 ms; the next 0.2 s pass
  // it.
  EXPECT_TRUE(actors().GetActorByUid(long_));
  pass(0.2);
  EXPECT_FALSE(actors().GetActorByUid(long_));
}

}  // namespace
}  // namespace game
