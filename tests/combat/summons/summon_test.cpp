/*
 * Follows summons from their creation through their life and death to their reuse from a pool. The
 * fixture writes the summon, effect and buff tables before it starts the game, because the rows
 * refer to one another by id. Tests create summons through the Summon effect, as a skill would,
 * and then check their state, the recorded hits or the objects they shoot. Several checks concern
 * what is handed on along the chain from an owner to a summon, its buffs and its shots, above all
 * the attack value.
 */
#include "combat/emitters/emitters.h"
#include "combat/summons/area_summons.h"
#include "combat/summons/summon_manager.h"
#include "engine/clips/clip_player.h"
#include "engine/core/allocations.h"
#include "engine/engine.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Effect 2 summons row 2, effect 3 hurts all opponents within 3 units, and buff 1 runs that every second. Effect 4
// gives those opponents buff 2, which hurts them every second, and buff 3 runs that.
class SummonTest : public EmittersFight {
 protected:
  static constexpr char flower[] = R"({"id": 1, "resSummonType": "Flower", "template": "Shot",
                                       "templateBundle": "builtin"})";
  // The values differ from one another, so a check on a petal shows which field reached it: its
  // lifetime of 0.25, for example, is TransformValue1.
  static constexpr SkillEffectExpansionStruct thrown{.AttackEnhance = 2,
                                                     .SkillTargetPos = {0, 0, 2},
                                                     .Duration = 3,
                                                     .Speed = 0.5f,
                                                     .Size = 50,
                                                     .TransformValue = 4,
                                                     .TransformValue1 = 0.25f};

  // Starts the game with these rows of ResSummon.
  void beginWithSummons(const std::string& rows) {
    content.write("ResSummon", "[" + rows + "]");
    content.write("ResSkillEffect", R"([{"id": 1, "type": "Hurt"}, {"id": 2, "type": "Summon", "args": ["2"]},
                                        {"id": 3, "type": "RangeHurt", "args": ["0", "3", "3", "0", "1"]},
                                        {"id": 4, "type": "RangeBuff", "args": ["0", "3", "3", "2"]},
                                        {"id": 711236, "type": "CreateEmitter", "args": ["1"]}])");
    content.write("ResBuff",
                  R"([{"id": 1, "type": "BuffIntervalTrigger", "args": ["1", "1", "3"], "lifetime": -1},
                      {"id": 2, "type": "BuffIntervalTrigger", "args": ["1", "1", "1"], "lifetime": -1},
                      {"id": 3, "type": "BuffIntervalTrigger", "args": ["1", "1", "4"], "lifetime": -1}])");
    // Starts the game, so the tables above must be written by then. Emitter 1 is the one that
    // effect 711236 creates.
    beginWith(
        R"({"id": 1, "bulletID": 5, "lifetime": -1, "continueEmitParams": [1, 0, 1, 0], "scatteringType": "None"})");
    summons = game->manager.SummonManager;
    frame();
  }

  // Takes the last in the list as the new summon, so the id must have a row.
  BaseSummon& summon(BaseEntity& source, int id, const SkillEffectExpansionStruct& ext = {}) {
    const ResSkillEffect row{.type = ResEffectType::Summon, .args = {std::to_string(id)}};
    SkillEffect::Event(&source, nullptr, row, ext);
    return *summons->Summons().back();
  }

  SummonManager* summons = nullptr;
};

TEST_F(SummonTest, ItLivesThenRunsItsDeathEffectsOnceAndIsPooled) {
  for (const char* name : {"Fx_born", "Fx_glow", "Fx_end"})
    content.writeFile(std::string("builtin/SO/EffectSOs/") + name + ".json", R"({"lifeTimeS": 9})");
  // Effect 99 has no row. It stands first to show that it does not keep effect 1 from running.
  beginWithSummons(R"({"id": 1, "lifeTime": 2, "deathRemainTime": 0.5, "deathEffectIDs": [99, 1],
                       "bornVFX": ["Fx_born"], "permanentVFX": ["Fx_glow"], "deathVFX": ["Fx_end"]})");
  onHit = [](const EffectCall& call) {
    EXPECT_EQ(call.ext.SkillSourcePos, engine::Vec3(3, 0, 4));
    EXPECT_EQ(call.ext.CacheData.CacheAttackVal, 10);
  };
  // The second round gets the next uid and must go through the same stages with nothing left over
  // from the first.
  for (const int uid : {400000, 400001}) {
    hits.clear();
    const BaseSummon& pool = summon(hero(), 1, {.SkillSourcePos = {3, 0, 4}});
    EXPECT_THAT(pool.EffectsList(), SizeIs(1));
    // The checks sit close to the limits: 1.95 seconds is just before the lifeTime of 2, 2.45 just
    // before the end of the 0.5 that remain after death, and 2.57 just after it.
    pass(1.95);
    EXPECT_TRUE(pool.IsInRunningState());
    EXPECT_THAT(pool.EffectsList(), SizeIs(2));
    pass(0.5);
    EXPECT_TRUE(pool.IsInDeathState());
    EXPECT_THAT(pool.EffectsList(), SizeIs(3));
    EXPECT_EQ(summons->GetSummonByUid(uid), &pool);
    pass(0.12);
    EXPECT_FALSE(summons->GetSummonByUid(uid));
    // One entry means that the death effects ran once. The hero is the target and the summon, not
    // the hero, is the source.
    EXPECT_THAT(hits, ElementsAre(Hit{hero().data.Uid, uid, 0}));
  }
}

TEST_F(SummonTest, AnUnlimitedOneEndsWithTheLevelWithoutItsDeathEffects) {
  beginWithSummons(R"({"id": 1, "lifeTime": -1, "deathEffectIDs": [1]}, {"id": 2, "deathRemainTime": -1})");
  summon(hero(), 1, {.SkillSourcePos = {0.9f, 0, 0.9f}});
  summon(hero(), 2, {.SkillSourcePos = {1, 0, 0}});
  pass(3);
  EXPECT_THAT(summons->Summons(), SizeIs(2));
  // The first summon is 1.27 units from the centre but 0.9 along each axis, and it must be found.
  // The one at exactly 1 must not be.
  EXPECT_THAT(summons->FindSummonInCircle({0, 0, 0}, 1), ElementsAre(summons->GetSummonByUid(400000)));
  summons->Reset();
  EXPECT_THAT(summons->Summons(), IsEmpty());
  EXPECT_THAT(hits, IsEmpty());
  // The reset also starts the uids over, so the first new summon has 400000 again.
  EXPECT_EQ(summon(hero(), 2).data.Uid, 400000);
  EXPECT_FALSE(summons->CreateSummon(77));
  EXPECT_TRUE(log.contains("ResourcesManager.GetResSummon: Invalid ID [77]. "));
}

TEST_F(SummonTest, EachKindTakesItsPlaceSizeAndLifetime) {
  beginWithSummons(R"({"id": 1, "lifeTime": 9, "size": [2, 3, 4], "initOffset": [0.5, 1, 0]},
                      {"id": 2, "lifeTime": 9, "isFloor": true, "initOffset": [0, 1, 0]},
                      {"id": 3, "lifeTime": 9, "resSummonType": "PoisonFog"},
                      {"id": 4, "lifeTime": 9, "resSummonType": "GrowthPool"},
                      {"id": 5, "lifeTime": 9, "resSummonType": "HitColliderAOE"})");
  // All cases get the same extra data, so a difference comes from the row or from Transform. Row 1
  // adds its offset to the source, (1, 3, 1) + (0.5, 1, 0) = (1.5, 4, 1), and its third scale
  // repeats the second. Row 2 lies on the floor despite its offset. Rows 3 and 4 take Size and
  // Duration, and row 4, with Transform set, stands at the target. Row 5 takes the place and size
  // of the collider but keeps its own lifetime.
  const struct {
    int id;
    bool isReaction;
    engine::Vec3 position, scale;
    float lifetime;
  } cases[] = {
      {1, false, {1.5f, 4, 1}, {2, 3, 3}, 9}, {2, false, {1, 0, 1}, {1, 1, 1}, 9},
      {3, false, {1, 3, 1}, {6, 6, 6}, 4},    {4, true, {5, 0, 5}, {6, 6, 6}, 4},
      {5, false, {7, 0, 7}, {2, 2, 2}, 9},
  };
  for (const auto& [id, isReaction, position, scale, lifetime] : cases) {
    SCOPED_TRACE(id);
    const BaseSummon& made = summon(hero(), id,
                                    {.SkillSourcePos = {1, 3, 1},
                                     .SkillTargetPos = {5, 0, 5},
                                     .SkillSrcColliderCenter = {7, 0, 7},
                                     .SkillSrcColliderSize = {2, 1},
                                     .Duration = 4,
                                     .Size = 6,
                                     .Transform = isReaction});
    EXPECT_EQ(made.position(), position);
    EXPECT_EQ(made.EntityGO->transform.scale, scale);
    EXPECT_EQ(made.data.LifeTime, lifetime);
  }
}

TEST_F(SummonTest, ItsTemplatesClipsPlayAtItsBirthAndDeath) {
  content.writeFile("builtin/Bush.json", R"({"name": "Bush", "components": [{"type": "ClipPlayer", "clips": [
                                              {"name": "Born", "length": 9}, {"name": "Death", "length": 9}]}]})");
  // The clips last far longer than the lifeTime, so it is the death that changes the clip and not
  // the end of the first one.
  beginWithSummons(R"({"id": 1, "lifeTime": 0.5, "deathRemainTime": 9, "template": "Bush",
                       "templateBundle": "builtin"})");
  summon(hero(), 1);
  const auto* clips = game->engine.scene.find("Bush")->get<engine::ClipPlayer>();
  EXPECT_EQ(clips->current()->name, "Born");
  pass(0.6);
  EXPECT_EQ(clips->current()->name, "Death");
}

TEST_F(SummonTest, AReusedOneForgetsItsEarlierOwnerAndStrength) {
  beginWithSummons(R"({"id": 1, "lifeTime": -1}, {"id": 2, "resSummonType": "PoisonFog"})");
  BaseSummon& maker = summon(hero(), 1);
  auto& fog = static_cast<PoisonFog&>(summon(hero(), 2, {.Transform = true, .TransformValue = 3}));
  EXPECT_EQ(fog.GetSourceActor(), &hero());
  EXPECT_EQ(fog.TValue, 3);
  pass(0.1);
  // The same object comes back, now made by another summon. It therefore has no source actor and
  // no attack, and without Transform its TValue must be 0 although a TransformValue is passed.
  ASSERT_EQ(&summon(maker, 2, {.TransformValue = 3}), &fog);
  EXPECT_FALSE(fog.GetSourceActor());
  EXPECT_EQ(fog.data.CacheSourceData.CacheAttackVal, 0);
  EXPECT_EQ(fog.TValue, 0);
}

TEST_F(SummonTest, OneThatADeathEffectMakesWaitsForTheNextFrame) {
  beginWithSummons(R"({"id": 1, "deathEffectIDs": [2]}, {"id": 2})");
  summon(hero(), 1);
  // The first summon dies within these frames and its effect adds the second while the summons are
  // being updated. The new one must still be waiting to start.
  frames(2);
  ASSERT_THAT(summons->Summons(), SizeIs(2));
  EXPECT_TRUE(summons->Summons().back()->IsInPrepareState());
}

TEST_F(SummonTest, AnExplosionKeepsTheAttackOfAThrowerThatIsGone) {
  beginWithSummons(R"({"id": 2, "lifeTime": 0.5, "initBuffIDs": [1]})");
  const int thrower = monster({8, 0});
  FlyingObject& bomb = *shoot(*actors().GetActorByUid(thrower), 6, {2, 0});
  // Removes the thrower while its bomb is still there. The summon must take the uid and the attack
  // from what the bomb carries.
  actors().ClearExceptPlayer();
  EXPECT_EQ(summon(bomb, 2, {.SkillSourcePos = {2, 0, 0}}).data.SourceActorUID, thrower);
  // The buff acts as soon as it is given, before any frame has run. Its next turn would come after
  // 1 second, but the summon lives for only 0.5.
  EXPECT_EQ(hero().data.CurHp, 30);
  pass(1.5);  // The buff ends with the summon.
  EXPECT_EQ(hero().data.CurHp, 30);
}

TEST_F(SummonTest, ABuffThatItGivesHurtsWithTheAttackOfItsMaker) {
  beginWithSummons(R"({"id": 2, "lifeTime": 0.5, "initBuffIDs": [3]})");
  monster({1, 0});
  std::vector<float> attacks;
  // Replaces the recording of hits, because the attack that arrives with the call matters here and
  // not who was hit.
  replaceEffect(ResEffectType::Hurt).multiEvent = [&](const EffectCall& call) {
    attacks.push_back(call.ext.CacheData.CacheAttackVal);
  };
  summon(hero(), 2);
  // Buff 3 gives the monster buff 2, which does the hurting. The value is the hero's 10, although
  // the buff sits on a monster whose own attack is 70.
  EXPECT_THAT(attacks, ElementsAre(10));
}

TEST_F(SummonTest, AnEmitterThatItsEndStartsStandsThere) {
  beginWithSummons(R"({"id": 1, "lifeTime": 0.1, "deathEffectIDs": [711236]})");
  summon(hero(), 1, {.SkillSourcePos = {3, 0, 4}});
  std::vector<const FlyingObject*> fired;
  // Waits up to 60 frames and stops at the first shot, which is then still close to where it was
  // fired.
  for (int i = 0; i < 60 && fired.empty(); ++i) fired = nextShots();
  ASSERT_THAT(fired, SizeIs(1));
  EXPECT_NEAR(glm::distance(fired[0]->position(), engine::Vec3(3, 0, 4)), 0, 0.2);
}

TEST_F(SummonTest, AFlowerDriftsAndShootsPetalsAllRound) {
  beginWithSummons(flower);
  const BaseSummon& made = summon(hero(), 1, thrown);
  int petals = 0;
  // Ends just before the Duration of 3 seconds, so the flower is still there for every check in
  // the loop.
  for (const double begun = now(); now() - begun < 2.99;)
    for (const FlyingObject* petal : nextShots()) {
      const float angle = engine::signedAngleAboutUp(engine::forward, petal->GetMoveDirect());
      // Each petal is turned 90 degrees further than the last. The remainder brings the difference
      // into the range from -180 to 180, so the fifth petal, due at 360 degrees, matches a
      // measured 0.
      EXPECT_NEAR(std::remainder(angle - 90 * static_cast<float>(petals++), 360), 0, 4);
      const FOData& data = petal->data;
      EXPECT_NEAR(glm::distance(data.AttachedSkillExt.SkillSourcePos, made.position()), 0, 0.1);
      EXPECT_EQ(data.SourceUid, hero().data.Uid);
      EXPECT_EQ(data.LifeTime, 0.25f);
      EXPECT_EQ(data.size(), engine::Vec3(1.5f));
      EXPECT_EQ(data.AttachedSkillExt.ElementType, ResElementType::Wood);
      EXPECT_EQ(data.AttachedSkillExt.AttackEnhance, 2);
      EXPECT_EQ(data.AttachedSkillExt.TransformValue, 4);
    }
  EXPECT_EQ(petals, 6);
  EXPECT_NEAR(made.position().z, 15, 0.2);
  pass(0.1);
  EXPECT_THAT(summons->Summons(), IsEmpty());
}

TEST_F(SummonTest, NothingIsAllocatedOnceWarm) {
  beginWithSummons(flower);
  // Built once, outside the measured part, because its strings may allocate.
  const ResSkillEffect row{.type = ResEffectType::Summon, .args = {"1"}};
  const auto bloom = [&] {
    for (int i = 0; i < 3; ++i) SkillEffect::Event(&hero(), nullptr, row, thrown);
    // Longer than the Duration of 3 seconds, so the flowers of one round have ended before the
    // next begins.
    pass(4);
  };
  // Two rounds fill the pools and let the containers grow to their full size. The third must then
  // manage with what is there.
  bloom();
  bloom();
  const long before = engine::allocations();
  bloom();
  EXPECT_EQ(engine::allocations() - before, 0);
}

}  // namespace
}  // namespace game
