/*
 * Triggers the reactions between statuses and checks their damage, reach, duration and what
 * remains afterwards. Some tests give two statuses so that the second uses up the first; others
 * give the reaction's own buff and pass its strength through withStrength(). Time moves by frames,
 * or a single actor's buffs are updated by hand. As takeDamage() starts a new count at each call,
 * the order of the expectations matters. The tests of the poison spirits put their own functions
 * in place of effects to see what is launched.
 */
#include <set>
#include <vector>

#include "combat/summons/summon_manager.h"
#include "engine/core/allocations.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/effects/effect_info.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"
#include "skills/elements/elements_fight.h"

namespace game {
namespace {

class ReactionsTest : public ElementsFight {
 protected:
  // Marks the effect as coming from a transformed status and hands over the strength that its
  // damage grows with.
  static SkillEffectExpansionStruct withStrength(float value) {
    return {.Transform = true, .TransformValue = value};
  }

  // The list can hold ids of effects that have already ended, so only ids that still lead to a
  // node count.
  long effectsOn(const BaseActor& actor) {
    return std::ranges::count_if(actor.EffectsList(), [&](int id) { return game->effects.GetEffectNode(id); });
  }
};

TEST_F(ReactionsTest, DeflagrationBlastsForEachStackThatItUsesUp) {
  beginWithDummies();
  setSlot(game->misc.Burn, 5, 0.5f);
  setSlot(game->misc.Burn, 6, 3);
  setSlot(game->misc.Burn, 7, 3);
  // The neighbours stand just inside and just outside a radius of 4.5, on opposite sides of the
  // target.
  BaseActor &target = foe(), &inside = foe({4.49f, 0}), &outside = foe({-4.51f, 0});
  frames(2);
  give(target, {toxic, toxic, toxic, toxic});
  give(target, {burn}, withStrength(1.5f));
  EXPECT_EQ(stacks(target, ResBuffType::Toxic), 1);
  frame();
  // One blast comes at once and three more within the next 3 seconds, four in all.
  EXPECT_EQ(takeDamage(inside), 225);
  pass(3);
  EXPECT_EQ(takeDamage(inside), 3 * 225);
  EXPECT_EQ(takeDamage(outside), 0);
  // The target takes more than the four blasts, as the statuses on it hurt as well.
  EXPECT_GT(takeDamage(target), 4 * 225);
}

TEST_F(ReactionsTest, EachSuperconductionHitsOnce) {
  beginWithDummies();
  BaseActor& target = foe();
  // The second round shows that a new application hits again, and the pause after the loop that
  // neither of them repeats its hit.
  for (int i = 0; i < 2; ++i) {
    give(target, {ElementConst::SuperconductionBuffID}, withStrength(2));
    frames(2);
    EXPECT_EQ(takeDamage(target), 160);
  }
  pass(1);
  EXPECT_EQ(takeDamage(target), 0);
}

TEST_F(ReactionsTest, StonePetrifiesByRankAndHitsOnceForEachApplication) {
  beginWithDummies();
  for (const auto& [id, seconds] : {std::pair{mob, 1.0}, {elite, 0.75}, {boss, 0.4}}) {
    SCOPED_TRACE(id);
    BaseActor& target = foe({0, 0}, id);
    give(target, {electrification, heavy});
    // Updates this actor's buffs without a frame, so that now() is still the moment of the
    // application and the full duration can be compared within 0.002 seconds.
    target.BuffManager.Update();
    const double end = target.data.StiffEndTick;
    EXPECT_NEAR(end - now(), seconds, 0.002);
    EXPECT_EQ(takeDamage(target), 180);  // The hit is the first to profit from the weakness.

    give(target, {electrification, heavy});
    // Several updates show that the second application hits once, not at each update, and the
    // unchanged end that it doesn't prolong the petrification.
    for (int i = 0; i < 3; ++i) target.BuffManager.Update();
    EXPECT_EQ(takeDamage(target), 180);
    EXPECT_EQ(target.data.StiffEndTick, end);
  }
}

TEST_F(ReactionsTest, StoneLeavesNothingBehindEvenIfItsPhasesOverlap) {
  beginWithDummies();
  setSlot(game->misc.Heavy, 8, 0.5f);
  BaseActor& target = foe();
  give(target, {ElementConst::StoneBuffID}, withStrength(1));
  pass(3.9);
  // The foe is still stiff after 3.9 seconds, which shows that the phases really overlap in this
  // setting. Two seconds later neither the weakness nor an effect may be left.
  EXPECT_GT(target.data.StiffEndTick, now());
  pass(2);
  EXPECT_EQ(target.data.HurtReduce(), 0);
  EXPECT_EQ(effectsOn(target), 0);
}

TEST_F(ReactionsTest, StoneClosesOnlyRoundWhoStandsStill) {
  // Unlike in the dummies' rows, the elite isn't stiffable here. It gets no slab, but is hurt all
  // the same.
  content.write("ResActor", R"([{"id": 1, "actorType": "Hero", "cmdMapperID": 1},
    {"id": 7, "actorType": "Mob", "stiffable": true}, {"id": 8, "actorType": "Elite"}])");
  begin();
  for (const auto& [id, slabs] : {std::pair{mob, 1}, {elite, 0}}) {
    BaseActor& target = foe({0, 0}, id);
    give(target, {ElementConst::StoneBuffID}, withStrength(1));
    target.BuffManager.Update();
    const auto isSlab = [&](int effect) {
      const EffectNode* node = game->effects.GetEffectNode(effect);
      // An effect that has ended has no node any more, so the pointer is tested before the name is
      // read.
      return node && node->info().name == ElementVFXConst::StoneStartVFX;
    };
    EXPECT_EQ(std::ranges::count_if(target.EffectsList(), isSlab), slabs) << id;
    EXPECT_GT(takeDamage(target), 0) << id;
  }
}

TEST_F(ReactionsTest, AGrowthPoolSlowsAndHurtsEverySecondWhereTheHeavyFoeStood) {
  beginWithDummies();
  // The pool lies at x = 5, so the two others are 2.1 and 2.3 away from its centre, on either side
  // of its edge.
  BaseActor &target = foe({5, 0}), &inside = foe({7.1f, 0}), &outside = foe({2.7f, 0});
  give(target, {heavy});
  give(target, {parasitic}, withStrength(2));
  pass(0.5);
  // One hit of 80 falls in the first half second and three more follow before the pool ends, which
  // also gives the foe its speed of 10 back.
  EXPECT_EQ(takeDamage(inside), 80);
  EXPECT_FLOAT_EQ(inside.data.MoveSpeed(), 7);
  pass(5);
  EXPECT_EQ(takeDamage(inside), 3 * 80);
  EXPECT_EQ(takeDamage(outside), 0);
  EXPECT_EQ(inside.data.MoveSpeed(), 10);
  EXPECT_TRUE(GameManager::Instance().SummonManager->Summons().empty());
}

TEST_F(ReactionsTest, SpiritsFanOutAndChooseOtherFoes) {
  beginWithDummies();
  std::vector<SkillEffectExpansionStruct> spirits;
  // Keeps the data of each spirit instead of launching it, so direction, target and strength can
  // be checked without any flight.
  replaceEffect(ResEffectType::CreateEmitter).event = [&](const EffectCall& call) { spirits.push_back(call.ext); };
  BaseActor& source = foe();
  const struct {
    std::size_t others;
    float number;
    std::size_t count;
    float step;  // degrees
  } cases[] = {{0, 3, 3, 120}, {1, 4, 4, 90}, {4, 3, 3, 120}, {4, 2.5f, 3, 144}, {4, 0, 0, 0}, {4, -1, 0, 0}};
  // Foes are only added, never taken away, so the cases have to be in rising order of others. The
  // source belongs to the same camp, hence the <= in the loop that fills it.
  for (const auto& [others, number, count, step] : cases) {
    SCOPED_TRACE(testing::Message() << number << " spirits, " << others << " others");
    while (actors().GetCampActors(EntityCamp::Enemy).size() <= others) foe({5, 0});
    // A fraction rounds the count up but not the step: 2.5 gives 3 spirits that are 360 / 2.5 =
    // 144 degrees apart. Zero and negative numbers give none.
    setSlot(game->misc.Toxic, 6, number);
    spirits.clear();
    give(source, {ElementConst::PoisonSpiritBuffID}, withStrength(5));
    ASSERT_EQ(spirits.size(), count);

    std::set<int> targets;
    engine::Vec3 direction = source.facing.GetActorHitDirect();
    for (const SkillEffectExpansionStruct& spirit : spirits) {
      EXPECT_FLOAT_EQ(spirit.AttackEnhance, 2);
      EXPECT_LT(glm::distance(spirit.ActionExtendStruct.DirectDecisionResult.ForwardDirect, direction), 0.001);
      // The source is the target only if it is alone.
      EXPECT_EQ(spirit.SkillTargetActorUid == source.data.Uid, others == 0);
      direction = engine::rotateAboutUp(direction, step);
      targets.insert(spirit.SkillTargetActorUid);
    }
    // With 4 others, 3 spirits choose 3 different foes. With one other or none, all of them share
    // a single target, and with no spirits the set is empty.
    EXPECT_EQ(targets.size(), others > count ? count : 1);
  }
}

TEST_F(ReactionsTest, SpiritsWeakenAndPoisonAndDieOutAmongFoesWithVines) {
  begin();
  std::vector<BaseActor*> foes;
  // Adds one foe per round, so the spirits meet groups of one to four. The long stiffness keeps
  // the foes in their places.
  for (const engine::Vec2 position : {engine::Vec2{0, 0}, {3, 0}, {-2, 4}, {0, -6}}) {
    foes.push_back(&foe(position, 101));
    foes.back()->reactions.Stiff(1000000);
    pass(2);
    SCOPED_TRACE(foes.size());
    // Vines on every foe let a spirit's poison react again where it hits, which starts further
    // spirits until the vines are used up.
    for (BaseActor* each : foes) give(*each, {parasitic});

    int spirits = 0, hits = 0;
    // Copies of the real effects, taken before they are replaced: one is still called by its
    // substitute, and both are put back at the end of the round.
    const auto create = game->skillEffects.of[ResEffectType::CreateEmitter];
    const auto hurt = game->skillEffects.of[ResEffectType::Hurt];
    replaceEffect(ResEffectType::CreateEmitter).event = [&](const EffectCall& call) {
      ++spirits;
      create.event(call);
    };
    // Counts the hits of transformed statuses and does no damage, so no foe dies during the round.
    replaceEffect(ResEffectType::Hurt).event = [&](const EffectCall& call) { hits += call.ext.Transformed; };
    give(*foes.front(), {toxic});
    pass(3);
    const BaseActor& other = *foes[foes.size() == 1 ? 0 : 1];
    // With one or two foes it is certain whom the spirits choose; in larger groups they may pick
    // another.
    if (foes.size() <= 2) {
      EXPECT_EQ(other.data.DamageEnhance(), -20);
      EXPECT_GE(stacks(other, ResBuffType::Toxic), 3);
    }
    pass(9);
    // Each foe's vines can be used up once, for three spirits: two foes allow 6 at most. Every
    // spirit launched must also hit.
    EXPECT_LE(spirits, 3 * std::ssize(foes));
    EXPECT_EQ(hits, spirits);
    EXPECT_TRUE(other.BuffManager.buffs().empty());
    EXPECT_EQ(other.data.DamageEnhance(), 0);
    // The substitutes refer to variables of this round, so they must not outlive it.
    replaceEffect(ResEffectType::CreateEmitter) = create;
    replaceEffect(ResEffectType::Hurt) = hurt;
  }
}

TEST_F(ReactionsTest, NothingIsAllocatedOnceWarm) {
  beginWithDummies();
  BaseActor& target = foe();
  const auto goRound = [&] {
    // Each status follows the one before it in the ring, and burn closes it, so all five reactions
    // take place in one round.
    give(target, {burn, electrification, heavy, parasitic, toxic, burn});
    pass(7);
    takeDamage(target);
  };
  // The first rounds fill the containers and pools; only the round after them is counted.
  // takeDamage() refills the foe's health each time, so it lives through them all.
  for (int i = 0; i < 6; ++i) goRound();
  const long before = engine::allocations();
  goRound();
  EXPECT_EQ(engine::allocations() - before, 0);
}

TEST_F(ReactionsTest, WithoutAHeroNothingHurts) {
  beginWithDummies();
  // Takes the hero away. The effects are then sent without a source and not through give(), which
  // would call hero().
  actors().Reset();
  BaseActor& target = foe();
  for (const int status : {burn, electrification, heavy, parasitic, toxic, burn})
    SkillEffect::Event(nullptr, &target, status);
  for (const int reaction : {ElementConst::DeflagrationBuffID, ElementConst::SuperconductionBuffID,
                             ElementConst::StoneBuffID, ElementConst::PoisonSpiritBuffID})
    SkillEffect::Event(nullptr, &target, reaction, withStrength(1));
  pass(0.5);
  EXPECT_EQ(takeDamage(target), 0);
  // The weakness from the stone doesn't depend on a source, so it applies even though nothing
  // hurts.
  EXPECT_EQ(target.data.HurtReduce(), -20);
}

}  // namespace
}  // namespace game
