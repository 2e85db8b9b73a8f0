/*
 * Puts hit boxes and hurt boxes into an arena, runs whole frames and checks which contacts the
 * attacker's hub recorded. A frame updates the hubs, which position their colliders, and then
 * reports overlapping pairs that pass the filters for type, camp and height. The tests rely on the
 * memory of past hits: a pair that stays in touch is reported once until the memory is cleared or
 * the box is replaced. The later tests cover scanners, weak points that break, and callbacks that
 * change the set of colliders while it is being walked.
 */
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/colliders/arena.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "profile/player.h"

namespace game {
namespace {

using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;

class ContactsTest : public testing::Test {
 protected:
  ContactsTest() {
    content.write("ResSkillEffect", R"([{"id": 5, "type": "NoiseShake"}])");
    arena.emplace(content);
  }
  Thing& add(EntityType type, EntityCamp camp, Vec2 position = {0, 0}) { return arena->add(type, camp, position); }
  void frames(int count) {
    for (; count > 0; --count) arena->frame();
  }

  Content content;
  // Optional, because the effect table must be written to the content before the game is built
  // from it.
  std::optional<Arena> arena;
  // The box is 2 long and its centre lies 1 ahead, so it reaches from the owner to 2 in front and
  // 0.5 to each side. A body at distance 1 is in its middle.
  const BaseColliderUnit hitBox{.rectSize = {2, 1, 0}, .anchorOffset = {1, 0}};
  const BaseColliderUnit body{.rectSize = {0.5f, 0.5f, 0}};
};

TEST_F(ContactsTest, AnAttackHitsEachTargetOnceWhicheverWayItsOwnerFaces) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& right = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  Thing& left = add(EntityType::Actor, EntityCamp::Enemy, {-1, 0});
  right.hub.CreateHurtCollider(body);
  left.hub.CreateHurtCollider(body);
  hero.hub.CreateHitCollider(hitBox);
  frames(3);
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid));

  hero.angle = -90;
  frames(3);
  // Turning moves the same box to the other side but does not clear its memory, so only the new
  // target is added.
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid, left.data.Uid));

  hero.hub.RemoveHitColliders();
  hero.hub.CreateHitCollider(hitBox);  // the next attack
  frames(3);
  // The hero still faces left, so the new box, which remembers nothing, finds only the left
  // target.
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid, left.data.Uid, left.data.Uid));
}

TEST_F(ContactsTest, AForgottenColliderIsHitAgain) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  enemy.hub.CreateHurtCollider(body);
  hero.hub.CreateHitCollider(hitBox);
  frames(2);
  // Each side forgets the other's colliders, and the last call drops the record by uid and group.
  // That record matters too: it can block even a box that has not hit yet, as in
  // HitBoxesOfOneGroupHitOnce.
  hero.hub.RemoveCollidedTagIDs(enemy.hub.HurtColliders());
  enemy.hub.RemoveCollidedTagIDs(hero.hub.HitColliders());
  enemy.hub.RemoveCollidedUidGroupIDs(EntityType::Actor);
  frames(2);
  EXPECT_EQ(hero.hits.size(), 2u);
}

TEST_F(ContactsTest, AWeakPointTakesHitsFromTheFrontOnly) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  const BaseColliderUnit weak{.rectSize = {0.5f, 0.5f, 0}, .hurtBoxType = HurtBoxType::Weak, .rangeAngle = 60};
  enemy.hub.CreateHurtCollider(body);
  enemy.hub.CreateHurtCollider(weak);  // created later, but tested first
  // The enemy stands to the right of the hero. At -90 it looks at the hero, so the weak point is
  // open. At 90 it turns its back, the attack is outside the 60 degree range, and the plain body
  // takes the hit instead.
  for (const float facing : {-90.0f, 90.0f}) {
    enemy.angle = facing;
    hero.hub.RemoveHitColliders();
    hero.hub.CreateHitCollider(hitBox);
    frames(2);
  }
  // One attack hits the enemy through one hurt box, even with two frames to reach the other.
  // Comparing addresses works because a collider refers to the unit it was created with, so that
  // unit must outlive the collider.
  EXPECT_THAT(hero.hurtBoxes, ElementsAre(&weak, &body));
}

TEST_F(ContactsTest, HitBoxesOfOneGroupHitOnce) {
  Thing& first = add(EntityType::Actor, EntityCamp::Player);
  Thing& second = add(EntityType::Actor, EntityCamp::Player);  // with the next uid
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  enemy.hub.CreateHurtCollider(body);
  BaseColliderUnit nextGroup = hitBox;
  nextGroup.hitGroupID = 1;
  first.hub.CreateHitCollider(hitBox);
  first.hub.CreateHitCollider(hitBox);
  // Uid 1 with group 1 and uid 2 with group 0 have the same sum. Both must hit, so the record has
  // to keep uid and group apart.
  first.hub.CreateHitCollider(nextGroup);
  second.hub.CreateHitCollider(hitBox);
  frames(2);
  // One hit for group 0, whose two boxes share it, and one for group 1.
  EXPECT_EQ(first.hits.size(), 2);
  EXPECT_EQ(second.hits.size(), 1);

  enemy.hub.RemoveCollidedUidGroupIDs(EntityType::FlyingObject);
  frames(1);
  // Only records of the given entity type are dropped, so clearing those of flying objects leaves
  // the hits of actors in place.
  EXPECT_EQ(first.hits.size(), 2);
  enemy.hub.RemoveCollidedUidGroupIDs(EntityType::Actor);
  frames(1);
  EXPECT_EQ(first.hits.size(), 3);  // the group's second box; the others remember their hits
}

TEST_F(ContactsTest, AnInvulnerableTargetIsHitOnceItBecomesVulnerable) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  enemy.hub.CreateHurtCollider(body);
  hero.hub.CreateHitCollider(hitBox);
  enemy.isStoic = true;
  frames(5);
  // A refused contact must not be remembered as a hit, or the box would miss the enemy after the
  // flag is cleared.
  EXPECT_THAT(hero.hits, IsEmpty());
  enemy.isStoic = false;
  frames(5);
  EXPECT_EQ(hero.hits.size(), 1);
}

TEST_F(ContactsTest, TypeCampAndHeightFilterHits) {
  using enum EntityType;
  using enum EntityCamp;
  struct Case {
    EntityType attacker, target;
    EntityCamp itsCamp, othersCamp;
    BaseColliderUnit hitBox, body;
    bool isHit;
  };
  const auto filtered = [](CampFilter camps) { return BaseColliderUnit{.campFilter = camps}; };
  // By the arena's collision rules, HighWall is listed for Flying but not for Grounding, so a high
  // body is out of reach for a default hit box.
  const BaseColliderUnit flying{.heightFilter = HeightFilter::Flying}, high{.heightType = HeightType::HighWall};
  // The default filter takes the other camp, Ally the attacker's own, Both accepts the own camp as
  // well, and PlayerOnly looks at the target's camp. Two interactables or two flying objects do
  // not hit each other although their camps differ.
  const Case cases[] = {
      {Actor, Actor, Player, Enemy, {}, {}, true},
      {Actor, Actor, Enemy, Enemy, {}, {}, false},
      {Actor, Actor, Enemy, Enemy, filtered(CampFilter::Ally), {}, true},
      {Actor, Actor, Enemy, Player, filtered(CampFilter::Ally), {}, false},
      {Actor, Actor, Player, Player, filtered(CampFilter::Both), {}, true},
      {Interactable, Actor, Player, Player, filtered(CampFilter::PlayerOnly), {}, true},
      {Interactable, Actor, Player, Enemy, filtered(CampFilter::PlayerOnly), {}, false},
      {Interactable, Interactable, None, Enemy, {}, {}, false},
      {FlyingObject, FlyingObject, Player, Enemy, {}, {}, false},
      {FlyingObject, Interactable, Player, Enemy, {}, {}, true},
      {Actor, FlyingObject, Player, Enemy, {}, {}, true},
      {Summon, Summon, Player, Enemy, {}, {}, true},
      {Actor, Actor, Player, Enemy, {}, high, false},
      {Actor, Actor, Player, Enemy, flying, high, true},
  };
  for (const Case& one : cases) {
    BaseColliderUnit itsHitBox = one.hitBox, itsBody = one.body;
    // Both boxes have the same size and place, so the overlap is certain and the filters alone
    // decide.
    itsHitBox.rectSize = itsBody.rectSize = {1, 1, 0};
    Thing& attacker = add(one.attacker, one.itsCamp);
    Thing& target = add(one.target, one.othersCamp);
    attacker.hub.CreateHitCollider(itsHitBox);
    target.hub.CreateHurtCollider(itsBody);
    frames(1);
    EXPECT_EQ(!attacker.hits.empty(), one.isHit) << "case " << &one - cases;
    // The colliders refer to the two units local to this iteration, so they must go before it
    // ends. It also keeps them out of the next case.
    arena->colliders.Reset();
  }
}

TEST_F(ContactsTest, AScannerReportsEnteringAndLeaving) {
  Thing& pool = add(EntityType::Interactable, EntityCamp::None);
  Thing& hero = add(EntityType::Actor, EntityCamp::Player, {9, 0});
  hero.hub.CreateHurtCollider(body);
  // An arc of 360 degrees is a full circle, here with radius 2: the hero is outside at 9 and
  // inside at 1.
  const BaseColliderUnit scanner{.shape = ColliderShape::Arc,
                                 .circleSize = {2, 360, 0},
                                 .campFilter = CampFilter::PlayerOnly,
                                 .isScanner = true};
  pool.hub.CreateHitCollider(scanner);
  frames(2);
  EXPECT_THAT(pool.hits, IsEmpty());
  hero.RePos({1, 0, 0});
  frames(3);
  // Three frames inside give one report, since a scanner tells of entering and not of staying.
  EXPECT_THAT(pool.hits, ElementsAre(hero.data.Uid));
  EXPECT_THAT(pool.lost, IsEmpty());
  hero.RePos({9, 0, 0});
  frames(3);
  EXPECT_THAT(pool.lost, ElementsAre(hero.data.Uid));

  hero.RePos({1, 0, 0});
  frames(1);
  hero.hub.Reset();  // a removed collider is not reported as leaving
  frames(2);
  // Leaving made the scanner forget the hero, so coming back counted as a second entry.
  EXPECT_EQ(pool.hits.size(), 2);
  EXPECT_EQ(pool.lost.size(), 1);
}

// The damage values assume a boss with 1000 HP.
TEST_F(ContactsTest, AWeakPointBreaksRecoversAndIsDestroyed) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player, {5, 0});
  Thing& boss = add(EntityType::Actor, EntityCamp::Enemy);
  // One break takes 0.1 of 1000 HP, which is 100 damage, and the third break is final. The
  // countdown of 2000 is in milliseconds: 20 frames of 0.1 seconds.
  const BaseColliderUnit weak{.rectSize = {1, 1, 0},
                              .hurtBoxType = HurtBoxType::Weak,
                              .rangeAngle = 180,
                              .weakBreakageConfig = {.maxBreakageCount = 3,
                                                     .singleBreakHpRate = 0.1f,
                                                     .rebootCountDown = 2000,
                                                     .replaceSO = "cracked",
                                                     .breakedSkillConfigList = {{.effectIds = {5}}}}};
  boss.hub.CreateHurtCollider(weak);
  // The id is kept instead of a pointer because the collider will be removed, and get() then
  // returns null.
  const ColliderId id = boss.hub.HurtColliders()[0];
  int effects = 0;
  // The fixture's table gives effect 5 this type, so each use of the effect list of the weak point
  // ends in this event.
  SkillEffectKind& shake = arena->skillEffects.of[ResEffectType::NoiseShake] = {};
  shake.event = [&](const EffectCall& call) {
    ++effects;
    EXPECT_EQ(call.source, &hero);
    EXPECT_EQ(call.target, &boss);
    EXPECT_EQ(call.ext.HitDirect, -1);
  };
  const auto takeDamage = [&](float damage) { arena->colliders.get(id)->BeAcceptedBreaked(hero, damage); };
  const auto isActive = [&] {
    const EntityCollider* found = arena->colliders.get(id);
    return found && found->IsActive();
  };

  takeDamage(60);
  EXPECT_TRUE(isActive());
  // 60 + 50 = 110 passes the first limit of 100.
  takeDamage(50);
  EXPECT_FALSE(isActive());
  takeDamage(95);  // A broken weak point counts no damage.
  frames(19);
  EXPECT_FALSE(isActive());
  frames(2);
  EXPECT_TRUE(isActive());
  EXPECT_EQ(boss.replaced, "");
  // The earlier 110 still counts, so the total is 300 and the third break is reached. This one
  // blow passes 200 and 300 but runs the effects once, which makes two runs in all.
  takeDamage(190);
  frames(1);
  EXPECT_FALSE(arena->colliders.get(id));
  EXPECT_EQ(boss.replaced, "cracked");
  EXPECT_EQ(effects, 2);
}

// A hit may remove either collider or add new ones.
TEST_F(ContactsTest, CollidersMayBeAddedAndRemovedDuringThePass) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  std::vector<Thing*> enemies;
  // All enemies stand in one place, so a single frame offers more than the 30 hits needed.
  for (int i = 0; i < 40; ++i) {
    enemies.push_back(&add(EntityType::Actor, EntityCamp::Enemy, {1, 0}));
    enemies.back()->hub.CreateHurtCollider(body);
  }
  hero.hub.CreateHitCollider(hitBox);
  hero.onHit = [&](const Contact& contact) {
    const std::size_t number = hero.hits.size();
    // The first hit is on enemies[0]. Removing the body of enemies[1] at that moment makes
    // enemies[2] the second.
    if (number == 1) enemies[1]->hub.Reset();
    if (number == 2) {
      enemies[3]->hub.CreateHurtCollider(body);
      enemies[3]->hub.Update();  // positioned immediately, so it is hit in the same pass
    }
    // Switching the box off does not cut short the pass that is running, so the hits go on.
    // Removing it at 30 does.
    if (number == 5) contact.hit.SetIsActive(false);
    if (number == 30) hero.hub.Reset();
  };
  frames(1);
  EXPECT_EQ(hero.hits.size(), 30);
  EXPECT_EQ(hero.hits[1], enemies[2]->data.Uid);
  // Clearing all colliders from within a hit must end the pass after that one hit, giving 30 + 1.
  hero.onHit = [&](const Contact&) { arena->colliders.Reset(); };
  hero.hub.CreateHitCollider(hitBox);
  frames(2);
  EXPECT_EQ(hero.hits.size(), 31);
}

TEST_F(ContactsTest, ADyingActorEndsItsContactsWithFlyingObjects) {
  Thing& arrow = add(EntityType::FlyingObject, EntityCamp::Player);
  arrow.hub.CreateHitCollider(hitBox);
  add(EntityType::Actor, EntityCamp::Enemy).hub.CreateHitCollider(hitBox);
  // The list mixes the arrow, an actor and a uid that belongs to nothing, which must be tolerated.
  const int touching[] = {arrow.data.Uid, arrow.data.Uid + 1, 77};
  arena->colliders.endContacts(touching);
  // The arrow is told with a null target, stored as -1.
  EXPECT_THAT(arrow.lost, ElementsAre(-1));
}

}  // namespace
}  // namespace game
