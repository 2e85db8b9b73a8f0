/*
 * Launches flying objects, mostly from the hero through shoot, and follows them through start,
 * flight, hits, death effects and reuse. A test passes its rows to begin, which starts the game,
 * so other tables and files that they need are written before it. hits collects the target, the
 * source and the shot's running hit number, while onHit shows a test the effect call itself. pass
 * lets a given time go by, and flightTime runs on until the shots are gone and returns how long
 * that took. Ended shots are reused, so an old reference may stand for a later flight.
 */
#include "combat/flying/shots.h"

#include "engine/engine.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/camera/camera_manager.h"
#include "profile/player.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// The template and hit effect that the rows share.
#define SHOT R"("template": "Shot", "templateBundle": "builtin", "hitEffectsID": [1])"

class FlightTest : public ShotsFight {};

TEST_F(FlightTest, AStraightShotFliesForItsLifetimeAlsoWhenReused) {
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5, )" SHOT "}");
  FlyingObject& shot = shoot(5, {8, 0});
  EXPECT_EQ(shot.data.Uid, 200000);
  pass(0.45);
  EXPECT_NEAR(shot.position().x, 4.5, 0.2);
  EXPECT_EQ(shot.position().z, 0);
  // The time is counted from this call, not from the launch: 0.45 s of the lifetime of 0.5 s have
  // gone.
  EXPECT_NEAR(flightTime(), 0.1, 0.04);

  // The launching code may override these values for one flight.
  EXPECT_EQ(&shoot(5, {0, 8}, {.Duration = 2, .Speed = 3, .Size = 50}), &shot);
  // The object is the same as before, but the new flight has a uid of its own.
  EXPECT_EQ(shot.data.Uid, 200001);
  EXPECT_EQ(shot.EntityGO->transform.scale, engine::Vec3(1.5f));
  // The new size replaces the one from the launch and is again a percentage on top of 100: 1 + 100
  // / 100 = 2, not 1.5 * 2 = 3.
  shot.ScaleBaseSize(100);
  EXPECT_EQ(shot.EntityGO->transform.scale, engine::Vec3(2)) << "its picture grows in flight, too";
  pass(1);
  EXPECT_NEAR(shot.position().z, 3, 0.1);
  EXPECT_NEAR(flightTime(), 1, 0.06);

  shoot(5, {8, 0});
  EXPECT_EQ(shot.EntityGO->transform.scale, engine::Vec3(1));
  EXPECT_NEAR(flightTime(), 0.5, 0.06);
}

TEST_F(FlightTest, AShotStartsInTheDirectionThatItsSourceAims) {
  begin(R"({"id": 5, "movespeed": 10, )" SHOT "}");
  game->camera.SetMainCamera({.euler = {45, 30, 0}});
  hero().RePos({1, 0, 1});
  hero().facing.turnTowards({0, 0, 1});
  pass(0.5);
  // The expected directions build on what the hero reports after turning, not on the direction
  // that was asked for.
  const engine::Vec3 attackDirection = hero().facing.GetActorHitDirect();
  // Type 0 turns the attack direction by OffsetAngle, 1 points from the hero at (1, 0, 1) to
  // SkillTargetPos at (1, 0, -7), 2 takes the attack direction without the angle, and the unknown
  // 9 gives no direction.
  const struct {
    int directType;
    engine::Vec3 direction;
  } cases[] = {
      {0, engine::rotateAboutUp(attackDirection, 40)},
      {1, {0, 0, -1}},
      {2, attackDirection},
      {9, {0, 0, 0}},
  };
  for (const auto& [directType, direction] : cases) {
    SCOPED_TRACE(directType);
    const ResSkillEffect row{.type = ResEffectType::ProjectFlyingObject,
                             .args = {"5", std::to_string(directType), "0.5"}};
    SkillEffect::Event(&hero(), nullptr, row,
                       {.SkillTargetPos = {1, 0, -7}, .OffsetAngle = 40, .OffsetPos = {2, 1}});
    // No frame runs in this loop, so the newest shot is the last in the list and still stands at
    // its start.
    const FlyingObject& shot = *shots->FOs().back();
    EXPECT_LT(glm::distance(shot.GetMoveDirect(), direction), 1e-4f);
    if (directType != 9) {
      EXPECT_LT(glm::distance(shot.GetRotateGOForward(), direction), 1e-4f);
    }
    // The argument 0.5 and the second number of OffsetPos add up to 1.5 ahead, and its first
    // number goes 2 sideways. Without a direction both vanish, and the shot starts at the hero.
    const engine::Vec3 pos = hero().position() + 1.5f * direction + 2.0f * engine::rotateAboutUp(direction, 90);
    EXPECT_LT(glm::distance(shot.position(), pos), 1e-4f);
  }
}

TEST_F(FlightTest, AShotHitsEachActorOnceAndEndsWithItsLastHit) {
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 9, "triggerTimes": 3, )" SHOT "}");
  const int first = monster({2, 0}), second = monster({4, 0}), third = monster({6, 0});
  monster({8, 0});
  FlyingObject& shot = shoot(5, {8, 0});
  // The third hit ends the flight near 6 units, which take 0.6 s at speed 10, or a bit less as the
  // bodies have width. The fourth monster must stay unhurt.
  EXPECT_NEAR(flightTime(), 0.57, 0.06);
  const int own = hero().data.Uid;
  EXPECT_THAT(hits, ElementsAre(Hit{first, own, 0}, Hit{second, own, 1}, Hit{third, own, 2}));

  hits.clear();
  EXPECT_EQ(&shoot(5, {8, 0}), &shot);  // The next flight counts its hits from zero.
  pass(0.2);
  EXPECT_THAT(hits, ElementsAre(Hit{first, own, 0}));
}

// The hero's uid is 100000, the first of all actors.
TEST_F(FlightTest, AShotUsesCachedAttributesOnceItsSourceIsGone) {
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 9, "triggerTimes": 1, )" SHOT "}");
  BaseActor& sender = *actors().GetActorByUid(monster({6, 0}));
  float attack = 0;
  onHit = [&](const EffectCall& call) { attack = call.ext.CacheData.CacheAttackVal; };
  shoot(sender, 5, {0, 0});
  // The sender goes before its shot has travelled at all. The hit therefore reports source 0, and
  // the attack of 70 can come just from what was stored at the launch.
  sender.DestroySelf();
  pass(1);
  EXPECT_THAT(hits, ElementsAre(Hit{100000, 0, 0}));
  EXPECT_EQ(attack, 70);
}

TEST_F(FlightTest, AThunderOrWoodShotAppliesItsStatusBeforeItsHitEffects) {
  content.write("ResSkillEffect",
                R"([{"id": 1, "type": "Hurt"}, {"id": 711112, "type": "Hurt"}, {"id": 711114, "type": "Hurt"}])");
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5, )" SHOT "}");
  monster({2, 0});
  std::vector<int> effects;
  onHit = [&](const EffectCall& call) { effects.push_back(call.effect.id); };
  for (const ResElementType element : {ResElementType::Thunder, ResElementType::Wood, ResElementType::Fire}) {
    shoot(5, {8, 0}, {.ElementType = element});
    flightTime();
  }
  // Thunder adds 711112 and Wood adds 711114 ahead of the row's own hit effect. Fire adds nothing,
  // so three shots cause five effects.
  EXPECT_THAT(effects, ElementsAre(711112, hurts, 711114, hurts, hurts));
}

TEST_F(FlightTest, AShotIgnoresTheFilteredActorOnlyAtFirst) {
  begin(R"({"id": 5, "movespeed": 4, "lifetime": 9, )" SHOT "}");
  monster({1, 0});
  const int later = monster({3, 0});
  const engine::LogRecorder details{engine::LogLevel::Debug};
  // Sparing the first monster, 1 unit away, lasts long enough for the shot to pass it. Sparing the
  // one 3 units away has run out before the shot arrives, so that flight hits both.
  for (const int spared : {100001, later}) {
    FlyingObject& shot = *shots->CreateFO(5);
    shot.data.Camp = EntityCamp::Player;
    shot.SetInitInfo({0, 0, 0}, {1, 0, 0});
    shot.Awake();
    shot.data.filtActorUid = spared;
    pass(1.5);
    shot.DestroySelf();
    frame();
  }
  EXPECT_THAT(hits, ElementsAre(Hit{later, 0, 0}, Hit{100001, 0, 0}, Hit{later, 0, 1}));
  EXPECT_TRUE(details.contains("过滤了和"));
}

// The trail ends before the object returns to the pool, and the death effect outlives it.
TEST_F(FlightTest, TheTrailFadesBeforeTheShotIsRecycled) {
  content.writeFile("builtin/SO/EffectSOs/Fx_trail.json",
                    R"({"whenStopped": "Fades", "particles": [{"rate": 60, "loop": true, "life": 0.3}]})");
  for (const char* name : {"Fx_splash", "Fx_born"})
    content.writeFile(std::string("builtin/SO/EffectSOs/") + name + ".json", R"({"lifeTimeS": 2})");
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5, "bornVFX": ["Fx_born"], "deathVFX": ["Fx_splash"],
            "permanentEffect": ["Fx_trail"], )" SHOT "}");
  // The second flight must begin with one effect again, without leftovers of the first.
  for (int flight = 0; flight < 2; ++flight) {
    FlyingObject& shot = shoot(5, {8, 0});
    EXPECT_THAT(shot.EffectsList(), SizeIs(1));
    pass(0.6);
    EXPECT_TRUE(shot.IsDead());
    const engine::Vec3 end = shot.position();
    pass(0.1);
    EXPECT_EQ(shot.position(), end);
    EXPECT_THAT(shot.EffectsList(), SizeIs(2));
    // The shot ended at 0.5 s and the trail's last particles live 0.3 s longer. As 0.7 s have
    // gone, about 0.1 s is left.
    EXPECT_NEAR(flightTime(), 0.15, 0.06);
    EXPECT_THAT(shot.EffectsList(), IsEmpty());
    EXPECT_TRUE(game->engine.scene.find("Fx_splash"));
  }
}

TEST_F(FlightTest, AShotIsTheSourceOfItsDeathEffects) {
  content.write("ResSkillEffect", R"([{"id": 1, "type": "Hurt"}, {"id": 2, "type": "FlyingObjectDeath"}])");
  // Effect 99 has no row. It stands first to show that it is logged and that the effect after it
  // still runs.
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5, "deathEffectIDs": [99, 2], )" SHOT "}");
  const int near = monster({0, 3});
  std::vector<int> uids;
  replaceEffect(ResEffectType::FlyingObjectDeath).event = [&](const EffectCall& call) {
    uids = {call.source->Data->Uid, call.target ? call.target->Data->Uid : 0};
    EXPECT_NEAR(call.ext.SkillSourcePos.x, 5, 0.3);
  };
  const int uid = shoot(5, {8, 0}).data.Uid;
  pass(1);
  EXPECT_THAT(uids, ElementsAre(uid, near));
  EXPECT_TRUE(log.contains("Invalid ResSkillEffectID [99]"));
}

TEST_F(FlightTest, AnEmitterThatItsEndStartsStandsThereAndKeepsItsAttack) {
  content.write("ResSkillEffect",
                R"([{"id": 1, "type": "Hurt"}, {"id": 2, "type": "CreateEmitter", "args": ["1"]}])");
  content.write("ResEmitter", R"([{"id": 1, "bulletID": 6, "lifetime": -1, "continueEmitParams": [1, 0, 1, 0],
                                   "scatteringType": "None"}])");
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5, "deathEffectIDs": [2], )" SHOT
        "}, "
        R"({"id": 6, "lifetime": 9, )" SHOT "}");
  shoot(5, {8, 0});
  pass(1);
  // Shot 5 has ended, and the emitter's single shot is left. Its row gives it no speed, so it
  // still stands where the emitter was. The attack of 10 has passed from the first shot through
  // the emitter to this one.
  ASSERT_THAT(shots->FOs(), SizeIs(1));
  const FlyingObject& fragment = *shots->FOs().front();
  EXPECT_NEAR(fragment.position().x, 5, 0.3);
  EXPECT_EQ(fragment.data.CacheSourceData.CacheAttackVal, 10);
}

TEST_F(FlightTest, AnInvalidRowCreatesNoObject) {
  const struct {
    std::string_view row, fault;
  } cases[] = {
      {R"("funcType": "Catapult")", "catapultParams needs 1 or more entries, has 0"},
      {R"("funcType": "Trace", "traceParams": [0, 2, 12, 180])", "traceParams needs 5 or more entries, has 4"},
      {R"("funcType": "Parabola", "lifetime": 1)", "parabolaParams needs 1 or more entries, has 0"},
      {R"("funcType": "Parabola", "parabolaParams": [3], "lifetime": 0)", "lifetime must be above 0"},
  };
  std::string rows;
  for (std::size_t i = 0; i < std::size(cases); ++i)
    rows += R"({"id": )" + std::to_string(i) + ", " + std::string(cases[i].row) + "}, ";
  begin(rows + R"({"id": 8, "funcType": "Rebound", "lifetime": 0.1, "template": "Missing"})");
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    // This form of shoot returns a pointer, which is null when no shot could be made.
    EXPECT_EQ(shoot(hero(), static_cast<int>(i), {8, 0}), nullptr);
    EXPECT_TRUE(log.contains(cases[i].fault)) << cases[i].fault;
  }
  EXPECT_EQ(shoot(hero(), 99, {8, 0}), nullptr);
  EXPECT_TRUE(log.contains("GetResFO: Invalid ID [99]"));

  // The monster stands where the shot starts, so a shot with a hit box would strike it at once.
  monster({0, 0});
  ASSERT_TRUE(shoot(hero(), 8, {8, 0}));  // It has no hit box.
  EXPECT_TRUE(log.contains("no template Missing"));
  EXPECT_NEAR(flightTime(), 0.1, 0.06);
  EXPECT_THAT(hits, IsEmpty());
}

TEST_F(FlightTest, ARowsBundlesAreOpenedForItsTemplate) {
  content.writeFile("shots/Far.json", R"({"components": [{"type": "EditSceneObjectCollider", "colliderUnit":
                                          {"shape": "Arc", "circleSize": [0.2, 360, 0], "heightFilter": "Flying"}}]})");
  // Nothing uses this file. It just gives the row a second bundle to open.
  content.writeFile("art/unused.json", "{}");
  begin(R"({"id": 5, "movespeed": 10, "lifetime": 1, "template": "Far", "templateBundle": "shots",
            "resBundle": "art", "hitEffectsID": [1]})");
  monster({3, 0});
  shoot(5, {8, 0});
  flightTime();
  EXPECT_EQ(hits.size(), 1);
  EXPECT_TRUE(game->engine.assets.isOpen("art"));
}

TEST_F(FlightTest, AnIdMayBeWrittenWithDecimals) {
  begin(R"({"id": 5, "movespeed": 1, )" SHOT "}");
  SkillEffect::Event(&hero(), nullptr, {.type = ResEffectType::ProjectFlyingObject, .args = {"5.0", "1", "0"}});
  EXPECT_EQ(shots->FOs().size(), 1);
}

TEST_F(FlightTest, ACampListsOnlyTheShotsThatWereGivenToIt) {
  begin(R"({"id": 5, "movespeed": 1, "lifetime": 0.5, )" SHOT "}");
  shoot(5, {8, 0});
  FlyingObject& stolen = shoot(5, {8, 0});
  EXPECT_THAT(shots->GetCampFOs(EntityCamp::Player), IsEmpty());
  shots->SetFOCamp(stolen, EntityCamp::Player);
  EXPECT_THAT(shots->GetCampFOs(EntityCamp::Player), ElementsAre(&stolen));
  shots->SetFOCamp(stolen, EntityCamp::Enemy);
  EXPECT_THAT(shots->GetCampFOs(EntityCamp::Player), IsEmpty());
  EXPECT_THAT(shots->GetCampFOs(EntityCamp::Enemy), ElementsAre(&stolen));
  // The change of camp leaves the source alone: the attack is still the hero's.
  EXPECT_EQ(stolen.GetSourceAttributeValue(EntityAttributeMap::Attack), hero().data.Attack());
  flightTime();
  // Two are launched so that both ended shots are reused, among them the one that was given to
  // Enemy.
  shoot(5, {8, 0}), shoot(5, {8, 0});
  EXPECT_THAT(shots->GetCampFOs(EntityCamp::Enemy), IsEmpty());
}

TEST_F(FlightTest, ClearingTheStageRemovesAllShots) {
  begin(R"({"id": 5, "movespeed": 1, )" SHOT "}");
  shoot(5, {8, 0});
  pass(0.5);
  shoot(5, {8, 0});
  shots->Reset();
  EXPECT_THAT(shots->FOs(), IsEmpty());
  // At speed 1 the first shot had got to 0.5, so the monster appears in its place. After Reset the
  // uids start again at 200000.
  monster({0.5f, 0});
  EXPECT_THAT(hits, IsEmpty());
  EXPECT_EQ(shoot(5, {8, 0}).data.Uid, 200000);
}

}  // namespace
}  // namespace game
