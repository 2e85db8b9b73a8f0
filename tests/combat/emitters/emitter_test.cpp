/*
 * Fires emitters from written rows in a running game and checks when they shoot, what their shots
 * carry and how long they last. A test passes its rows to beginWith, which starts the game, then
 * launches emitters through the skill effect with emit and lets frames go by. nextShots and
 * shotTimes both advance the game and share the uid of the newest shot seen, so a shot is reported
 * once, and one fired during a plain pass may turn up in the next call.
 */
#include "combat/emitters/emitters.h"
#include "engine/core/allocations.h"
#include "engine/engine.h"
#include "framework/game_config.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class EmitterTest : public EmittersFight {
 protected:
  // Three cycles start 1 s apart, with two waves 0.5 s apart in each, so waves come at 0, 0.5, 1,
  // 1.5, 2 and 2.5 s. Five shots a wave make 30 in all.
  static constexpr char sixFans[] =
      R"({"id": 1, "bulletID": 5, "lifetime": 3, "continueEmitParams": [3, 1, 2, 0.5],
                                        "bulletsCount": 5, "sectorEmitAverageParams": [0, 15]})";
  static constexpr char oneShot[] = R"({"id": 1, "bulletID": 5, "lifetime": -1, "continueEmitParams": [1, 0, 1, 0],
                                        "scatteringType": "None"})";

  // Lets time pass, and returns for each shot the time since the call at which it was fired.
  std::vector<double> shotTimes(double seconds) {
    std::vector<double> times;
    // The time is compared before a frame runs, so the last frame may end a little past the limit.
    for (const double begun = now(); now() - begun < seconds;) {
      const std::size_t count = nextShots().size();
      times.insert(times.end(), count, now() - begun);
    }
    return times;
  }
  BaseActor& shooter(engine::Vec2 position) { return *actors().GetActorByUid(monster(position)); }
};

TEST_F(EmitterTest, CyclesOfWavesAreFiredOnTimeAlsoWhenReused) {
  beginWith(sixFans);
  // An override of 0 leaves the row's 5 shots a wave. Going back to it after 4 shows that an
  // override doesn't stay with a reused emitter.
  for (const int overridden : {0, 4, 0}) {
    const std::size_t perWave = overridden == 0 ? 5 : 4;
    SkillEffectExpansionStruct ext = aimedAlong({1, 0, 0});
    ext.EmitterExt.EmitterSingleWaveBulletsCount = overridden;
    emit(hero(), 1, ext);
    const std::vector<double> times = shotTimes(3.1);
    ASSERT_THAT(times, SizeIs(6 * perWave));
    // Dividing the index by the wave's size gives the wave: with 4 shots a wave, index 9 is in
    // wave 2, due at 1 s.
    for (std::size_t i = 0; i < times.size(); ++i)
      EXPECT_NEAR(times[i], 0.5 * static_cast<int>(i / perWave), 0.04);
    EXPECT_THAT(emitters->emitters(), IsEmpty());
  }
}

TEST_F(EmitterTest, ItEndsWhenItsShooterDies) {
  beginWith(sixFans);
  BaseActor& source = shooter({3, 0});
  emit(source, 1);
  EXPECT_THAT(shotTimes(1.2), SizeIs(15));
  source.reactions.KillSelf();
  EXPECT_THAT(shotTimes(2), IsEmpty());
  EXPECT_THAT(emitters->emitters(), IsEmpty());
}

TEST_F(EmitterTest, OneCycleStartsInAFrameAndALifetimeOfMinusOneLastsThree) {
  beginWith(
      R"({"id": 1, "bulletID": 5, "lifetime": -1, "continueEmitParams": [5, 0, 1, 0], "scatteringType": "None"},
               {"id": 2, "bulletID": 5, "lifetime": -2, "continueEmitParams": [3, 0, 2, 0], "scatteringType": "None"})");
  emit(hero(), 1);
  // An interval of 0 starts one cycle a frame, and the lifetime of -1 cuts the five cycles off
  // after three frames.
  for (const int count : {1, 1, 1, 0}) EXPECT_THAT(nextShots(), SizeIs(count));
  EXPECT_THAT(emitters->emitters(), IsEmpty());
  emit(hero(), 2);
  // Cycles overlap: in the second frame the first cycle fires its second wave while the second
  // cycle fires its first, which makes 2. Three cycles of two waves come to 1 + 2 + 2 + 1 = 6.
  for (const int count : {1, 2, 2, 1, 0}) EXPECT_THAT(nextShots(), SizeIs(count));
  pass(3);
  EXPECT_THAT(emitters->emitters(), SizeIs(1));
}

TEST_F(EmitterTest, AShotTakesTheContextOfTheEffect) {
  beginWith(oneShot);
  const int anchor = monster({4, 5});
  SkillEffectExpansionStruct ext = aimedAlong({1, 0, 0});
  ext.Duration = 2, ext.Speed = 3, ext.Size = 50, ext.AttackEnhance = 7;
  ext.SkillFollowEntityUid = ext.SkillFiltActorUid = anchor;
  ext.SkillTargetActorUid = monster({9, 5});
  ext.EmitterExt.EmitBulletID = 7;
  emit(hero(), 1, ext);
  // The list from nextShots is gone after this line, but it held mere pointers. The reference
  // stays good because no further frame runs that could end the shot.
  const FOData& shot = nextShots().at(0)->data;
  EXPECT_EQ(shot.ResId, 7);
  EXPECT_EQ(shot.Camp, EntityCamp::Player);
  EXPECT_EQ(shot.SourceUid, hero().data.Uid);
  EXPECT_EQ(shot.LifeTime, 2);
  EXPECT_EQ(shot.Movespeed(), 3);
  // A Size of 50 means 50 percent more: 1 + 50 / 100 = 1.5.
  EXPECT_EQ(shot.size(), engine::Vec3(1.5f));
  EXPECT_EQ(shot.targetActorUid, ext.SkillTargetActorUid);
  EXPECT_EQ(shot.filtActorUid, anchor);
  EXPECT_EQ(shot.AttachedSkillExt.AttackEnhance, 7);
  EXPECT_EQ(shot.AttachedSkillExt.SkillSourcePos, engine::Vec3(4, 0, 5));
}

TEST_F(EmitterTest, ShotsKeepTheAttackOfAShooterThatIsGone) {
  beginWith(
      R"({"id": 1, "bulletID": 5, "lifetime": 2, "continueEmitParams": [2, 0.5, 1, 0], "scatteringType": "None"})");
  std::vector<float> attacks;
  onHit = [&](const EffectCall& call) { attacks.push_back(call.ext.CacheData.CacheAttackVal); };
  emit(shooter({-5, 0}), 1);
  // Two frames let the first shot leave. The second, due at 0.5 s, is fired after the shooter has
  // gone. Both then report source 0 yet carry its attack of 70.
  frames(2);
  actors().ClearExceptPlayer();
  pass(1.5);
  EXPECT_THAT(hits, ElementsAre(Hit{hero().data.Uid, 0, 0}, Hit{hero().data.Uid, 0, 0}));
  EXPECT_THAT(attacks, ElementsAre(70, 70));
}

// An action names its opponent both as the target and as the actor to ignore.
TEST_F(EmitterTest, AStraightShotHitsANearActorAtWhichItIsAimed) {
  beginWith(oneShot);
  SkillEffectExpansionStruct ext = aimedAlong({1, 0, 0});
  ext.SkillTargetActorUid = ext.SkillFiltActorUid = hero().data.Uid;
  emit(shooter({-2, 0}), 1, ext);
  pass(0.4);
  EXPECT_THAT(hits, SizeIs(1));
}

TEST_F(EmitterTest, NoEmitterFiresForAMonsterOfTheNextLevel) {
  beginWith(sixFans);
  emit(shooter({3, 0}), 1);
  EXPECT_THAT(shotTimes(0.2), SizeIs(5));
  actors().ClearExceptPlayer();
  emitters->Reset();
  monster({3, 0});
  EXPECT_THAT(shotTimes(1), IsEmpty());
  emit(hero(), 1);
  EXPECT_TRUE(emitters->GetEmitterByUid(500000));
  EXPECT_THAT(shotTimes(3), SizeIs(30));
}

TEST_F(EmitterTest, ItWaitsForItsEffectsToFadeAndItsDeathEffectOutlivesIt) {
  content.writeFile("builtin/SO/EffectSOs/Fx_smoke.json",
                    R"({"whenStopped": "Fades", "particles": [{"rate": 60, "loop": true, "life": 0.3}]})");
  content.writeFile("builtin/SO/EffectSOs/Fx_puff.json", R"({"lifeTimeS": 2})");
  beginWith(
      R"({"id": 1, "bulletID": 5, "lifetime": 0.5, "continueEmitParams": [1, 0, 1, 0], "scatteringType": "None",
                "permanentEffect": ["Fx_smoke"], "deathVFX": ["Fx_puff"]})");
  emit(hero(), 1);
  pass(0.65);
  // The emitter ends at 0.5 s, but smoke given off until then lives 0.3 s more, so it stays
  // listed, though dead, until about 0.8 s.
  ASSERT_THAT(emitters->emitters(), SizeIs(1));
  EXPECT_TRUE(emitters->emitters().front()->IsDead());
  pass(0.3);
  EXPECT_THAT(emitters->emitters(), IsEmpty());
  EXPECT_TRUE(game->engine.scene.find("Fx_puff"));
}

TEST_F(EmitterTest, TheEditingSwitchesReplaceTheEmitterOrItsShot) {
  beginWith(oneShot);
  GameConfig& config = game->config;
  config.IsEditFoCollision = true;
  config.EditFoCollisonFoID = 6;
  config.EditFoCollisonEmitterOffsetPos = {0, 2, 0};
  emit(hero(), 1);
  EXPECT_EQ(emitters->emitters().back()->position().y, 2);
  EXPECT_EQ(nextShots().at(0)->data.ResId, 6);
  config.TestEditFoWay = TestEditFoWay::EmitterID;
  config.EditFoCollisonEmitterID = 1;
  emit(hero(), 99);
  EXPECT_EQ(nextShots().at(0)->data.ResId, 5);
}

TEST_F(EmitterTest, ABadRowIsLoggedAndFiresNothing) {
  beginWith(R"({"id": 1, "bulletID": 5, "continueEmitParams": [1, 0]},
               {"id": 2, "bulletID": 5, "continueEmitParams": [1, 0, 1, 0], "sectorEmitAverageParams": [1, 15]},
               {"id": 3, "bulletID": 5, "continueEmitParams": [1, 0, 1, 0], "scatteringType": "Range",
                "isRandomEmit": true, "RangeEmitRangeType": "Ring", "rangeEmitRangeRandomParams": [1, 2, 90]},
               {"id": 4, "bulletID": 99, "continueEmitParams": [1, 0, 1, 0], "scatteringType": "None",
                "bulletsCount": 9})");
  for (const int id : {-1, 1, 2, 3, 4, 77}) emit(hero(), id);
  EXPECT_THAT(shotTimes(0.2), IsEmpty());
  // Six calls give five errors: id -1 is skipped without one, and row 4 complains once rather than
  // for each of its 9 shots.
  EXPECT_EQ(log.count(engine::LogLevel::Error), 5);
  for (const char* part :
       {"ResEmitter 1: continueEmitParams needs 4", "ResEmitter 2: sectorEmitAverageParams needs 3",
        "ResEmitter 3: rangeEmitRangeRandomParams needs 4", "[99]", "[77]"})
    EXPECT_TRUE(log.contains(part)) << part;
}

TEST_F(EmitterTest, NothingIsAllocatedOnceWarm) {
  beginWith(std::string(sixFans) + R"(,
      {"id": 2, "bulletID": 6, "lifetime": 2, "continueEmitParams": [2, 0.2, 3, 0.3], "bulletsCount": 4,
       "scatteringType": "Range", "isRandomEmit": true, "RangeEmitRangeType": "Sector",
       "rangeEmitRangeRandomParams": [5, 360, 0.5]})");
  // The rows are built once, outside fire, because emit would make a row with its list of
  // arguments in each call, and that would count as an allocation.
  const ResSkillEffect fans{.type = ResEffectType::CreateEmitter, .args = {"1"}};
  const ResSkillEffect bombs{.type = ResEffectType::CreateEmitter, .args = {"2"}};
  const auto fire = [&] {
    for (const ResSkillEffect* row : {&fans, &bombs})
      SkillEffect::Event(&hero(), nullptr, *row, aimedAlong({1, 0, 0}));
    // The last fan leaves at 2.5 s and flies for 1 s, so after 4 s the shots and emitters have
    // ended and can be reused.
    pass(4);
  };
  fire();
  fire();
  const long before = engine::allocations();
  fire();
  EXPECT_EQ(engine::allocations() - before, 0);
}

}  // namespace
}  // namespace game
