#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/colliders/arena.h"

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
    arena->tables.SOLoader.Init();
  }
  Thing& add(EntityType type, EntityCamp camp, Vec2 place = {0, 0}) { return arena->add(type, camp, place); }
  void frames(int count) {
    for (; count > 0; --count) arena->frame();
  }

  Content content;
  std::optional<Arena> arena;
  const BaseColliderUnit blow{.rectSize = {2, 1, 0}, .anchorOffset = {1, 0}};
  const BaseColliderUnit body{.rectSize = {0.5f, 0.5f, 0}};
};

TEST_F(ContactsTest, ABlowStrikesOnceWhateverWayItsOwnerLooks) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& right = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  Thing& left = add(EntityType::Actor, EntityCamp::Enemy, {-1, 0});
  right.hub.CreateHurtCollider(body);
  left.hub.CreateHurtCollider(body);
  hero.hub.CreateHitCollider(blow);
  frames(3);
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid));

  hero.angle = -90;
  frames(3);
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid, left.data.Uid));

  hero.hub.RemoveHitColliders();
  hero.hub.CreateHitCollider(blow);  // the next blow
  frames(3);
  EXPECT_THAT(hero.hits, ElementsAre(right.data.Uid, left.data.Uid, left.data.Uid));
}

TEST_F(ContactsTest, AWeakPointTakesTheBlowOfWhoeverStandsBeforeIt) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  const BaseColliderUnit weak{.rectSize = {0.5f, 0.5f, 0}, .hurtBoxType = HurtBoxType::Weak, .rangeAngle = 60};
  enemy.hub.CreateHurtCollider(body);
  enemy.hub.CreateHurtCollider(weak);  // later, but it comes first
  for (const float look : {-90.0f, 90.0f}) {
    enemy.angle = look;
    hero.hub.RemoveHitColliders();
    hero.hub.CreateHitCollider(blow);
    frames(2);
  }
  EXPECT_THAT(hero.struckBoxes, ElementsAre(&weak, &body));
}

TEST_F(ContactsTest, BoxesOfOneGroupStrikeOnce) {
  Thing& first = add(EntityType::Actor, EntityCamp::Player);
  Thing& second = add(EntityType::Actor, EntityCamp::Player);  // with the next uid
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  enemy.hub.CreateHurtCollider(body);
  BaseColliderUnit nextGroup = blow;
  nextGroup.hitGroupID = 1;
  first.hub.CreateHitCollider(blow);
  first.hub.CreateHitCollider(blow);
  first.hub.CreateHitCollider(nextGroup);
  second.hub.CreateHitCollider(blow);
  frames(2);
  EXPECT_EQ(first.hits.size(), 2);
  EXPECT_EQ(second.hits.size(), 1);

  enemy.hub.RemoveCollidedUidGroupIDs(EntityType::FlyingObject);
  frames(1);
  EXPECT_EQ(first.hits.size(), 2);
  enemy.hub.RemoveCollidedUidGroupIDs(EntityType::Actor);
  frames(1);
  EXPECT_EQ(first.hits.size(), 3);  // the box that had no turn; the others remember whom they have touched
}

TEST_F(ContactsTest, WhoCantBeHitIsHitAsSoonAsHeCan) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  Thing& enemy = add(EntityType::Actor, EntityCamp::Enemy, {1, 0});
  enemy.hub.CreateHurtCollider(body);
  hero.hub.CreateHitCollider(blow);
  enemy.isStoic = true;
  frames(5);
  EXPECT_THAT(hero.hits, IsEmpty());
  enemy.isStoic = false;
  frames(5);
  EXPECT_EQ(hero.hits.size(), 1);
}

TEST_F(ContactsTest, WhoCanStrikeWhom) {
  using enum EntityType;
  using enum EntityCamp;
  struct Case {
    EntityType striker, struck;
    EntityCamp itsCamp, othersCamp;
    BaseColliderUnit blow, body;
    bool strikes;
  };
  const auto filtered = [](CampFilter camps) { return BaseColliderUnit{.campFilter = camps}; };
  const BaseColliderUnit flying{.heightFilter = HeightFilter::Flying}, high{.heightType = HeightType::HighWall};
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
    BaseColliderUnit itsBlow = one.blow, itsBody = one.body;
    itsBlow.rectSize = itsBody.rectSize = {1, 1, 0};
    Thing& striker = add(one.striker, one.itsCamp);
    Thing& struck = add(one.struck, one.othersCamp);
    striker.hub.CreateHitCollider(itsBlow);
    struck.hub.CreateHurtCollider(itsBody);
    frames(1);
    EXPECT_EQ(!striker.hits.empty(), one.strikes) << "case " << &one - cases;
    arena->colliders.Reset();
  }
}

TEST_F(ContactsTest, AScannerTellsWhoComesAndGoes) {
  Thing& pool = add(EntityType::Interactable, EntityCamp::None);
  Thing& hero = add(EntityType::Actor, EntityCamp::Player, {9, 0});
  hero.hub.CreateHurtCollider(body);
  const BaseColliderUnit eye{.shape = ColliderShape::Arc,
                             .circleSize = {2, 360, 0},
                             .campFilter = CampFilter::PlayerOnly,
                             .isScanner = true};
  pool.hub.CreateHitCollider(eye);
  frames(2);
  EXPECT_THAT(pool.hits, IsEmpty());
  hero.RePos({1, 0, 0});
  frames(3);
  EXPECT_THAT(pool.hits, ElementsAre(hero.data.Uid));
  EXPECT_THAT(pool.lost, IsEmpty());
  hero.RePos({9, 0, 0});
  frames(3);
  EXPECT_THAT(pool.lost, ElementsAre(hero.data.Uid));

  hero.RePos({1, 0, 0});
  frames(1);
  hero.hub.Reset();  // he is gone: nobody can be told of him
  frames(2);
  EXPECT_EQ(pool.hits.size(), 2);
  EXPECT_EQ(pool.lost.size(), 1);
}

// Reach and damage are those of a boss with 1000 HP.
TEST_F(ContactsTest, AWeakPointBreaksComesBackAndGoes) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player, {5, 0});
  Thing& boss = add(EntityType::Actor, EntityCamp::Enemy);
  const BaseColliderUnit weak{.rectSize = {1, 1, 0},
                              .hurtBoxType = HurtBoxType::Weak,
                              .rangeAngle = 180,
                              .weakBreakageConfig = {.maxBreakageCount = 3,
                                                     .singleBreakHpRate = 0.1f,
                                                     .rebootCountDown = 2000,
                                                     .replaceSO = "cracked",
                                                     .breakedSkillConfigList = {{.effectIds = {5}}}}};
  boss.hub.CreateHurtCollider(weak);
  const ColliderId id = boss.hub.HurtColliders()[0];
  int effects = 0;
  arena->skillEffects.of[ResEffectType::NoiseShake].event = [&](const EffectCall& call) {
    ++effects;
    EXPECT_EQ(call.source, &hero);
    EXPECT_EQ(call.target, &boss);
    EXPECT_EQ(call.ext.HitDirect, -1);
  };
  const auto strike = [&](float damage) { arena->colliders.get(id)->BeAcceptedBreaked(hero, damage); };
  const auto isThere = [&] {
    const EntityCollider* found = arena->colliders.get(id);
    return found && found->IsActive();
  };

  strike(60);
  EXPECT_TRUE(isThere());
  strike(50);
  EXPECT_FALSE(isThere());
  strike(5);  // of the same blow; it is no second break
  frames(19);
  EXPECT_FALSE(isThere());
  frames(2);
  EXPECT_TRUE(isThere());
  EXPECT_EQ(boss.replaced, "");
  strike(185);
  frames(1);
  EXPECT_FALSE(arena->colliders.get(id));
  EXPECT_EQ(boss.replaced, "cracked");
  EXPECT_EQ(effects, 2);
}

// What a hit does may end either side, or bring others into the fight.
TEST_F(ContactsTest, BoxesComeAndGoInTheMiddleOfThePass) {
  Thing& hero = add(EntityType::Actor, EntityCamp::Player);
  std::vector<Thing*> enemies;
  for (int i = 0; i < 40; ++i) {
    enemies.push_back(&add(EntityType::Actor, EntityCamp::Enemy, {1, 0}));
    enemies.back()->hub.CreateHurtCollider(body);
  }
  hero.hub.CreateHitCollider(blow);
  hero.onHit = [&](const Contact& contact) {
    const std::size_t number = hero.hits.size();
    if (number == 1) enemies[1]->hub.Reset();
    if (number == 2) {
      enemies[3]->hub.CreateHurtCollider(body);
      enemies[3]->hub.Update();  // placed at once: it is struck in the same pass
    }
    if (number == 5) contact.hit.SetIsActive(false);
    if (number == 30) hero.hub.Reset();
  };
  frames(1);
  EXPECT_EQ(hero.hits.size(), 30);
  EXPECT_EQ(hero.hits[1], enemies[2]->data.Uid);
  hero.onHit = [&](const Contact&) { arena->colliders.Reset(); };
  hero.hub.CreateHitCollider(blow);
  frames(2);
  EXPECT_EQ(hero.hits.size(), 31);
}

TEST_F(ContactsTest, TheDyingShakeOffWhatFliesAtThem) {
  Thing& arrow = add(EntityType::FlyingObject, EntityCamp::Player);
  arrow.hub.CreateHitCollider(blow);
  add(EntityType::Actor, EntityCamp::Enemy).hub.CreateHitCollider(blow);
  const int touching[] = {arrow.data.Uid, arrow.data.Uid + 1, 77};
  arena->colliders.endContacts(touching);
  EXPECT_THAT(arrow.lost, ElementsAre(-1));
}

}  // namespace
}  // namespace game
