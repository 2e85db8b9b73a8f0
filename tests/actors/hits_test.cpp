/*
 * Checks when an attack's hit box strikes a hurt box, what the effects learn of the hit, and which
 * ground markers warn of it. The fixture writes two actors and one action by hand; begin() then
 * starts the game and swaps two effect handlers for recorders. After that, attack() and a number
 * of 50 ms frames lead to the recorded calls that the tests read. Rows and boxes that differ from
 * the fixture's must be written before the start.
 */
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/colliders/colliders_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/effects/effect_manager.h"
#include "support/fight.h"

namespace game {
namespace {

using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int strike = 7001;

// A monster faces right, towards the hero, and its attack reaches 2 units. Frames take 50 ms.
class HitsTest : public testing::Test, protected Fight {
 protected:
  HitsTest() {
    content.write("ResActor", R"([{"id": 1, "name": "hero", "template": "hero"},
        {"id": 7, "name": "mob", "template": "mob", "hp": 100, "presetActionPool": [7001]}])");
    // The wind-up lasts until 100 ms, the recovery begins at 200 and the action ends at 400, which
    // is eight frames. Effect 2 runs on use and effect 1 on a hit.
    content.write("ResAction", R"([{"id": 7001, "hitColliderBoxName": "strike", "warningHitboxVFX": "warning",
        "useStartTickMS": 100, "backStartTickMS": 200, "allTime": 400, "useEffectsID": [2], "hitEffectsID": [1]}])");
    content.write("ResSkillEffect", R"([{"id": 1, "type": "NoiseShake"}, {"id": 2, "type": "Interrupt"}])");
    writeBoxes("hero/hurt_SO", R"([{"rectSize": [0.5, 0.5, 0]}])");
    writeBoxes("mob/hurt_SO", R"([{"rectSize": [0.5, 0.5, 0]}])");
    writeBoxes("mob/strike", R"([{"rectSize": [2, 1, 0], "anchorOffset": [1, 0],
                                  "startTimeMS": 100, "endTimeMS": 200}])");
    // Nine seconds outlast the attack, so a marker that is gone after the wind-up was removed and
    // didn't expire.
    content.writeFile("builtin/SO/EffectSOs/warning.json", R"({"lifeTimeS": 9})");
  }
  // `file` is the actor's template, then either hurt_SO or the action's hitColliderBoxName;
  // `boxes` is a JSON array.
  void writeBoxes(const std::string& file, const std::string& boxes) {
    content.writeFile("builtin/SO/CollidersSOs/" + file + ".json", R"({"customizedColliders": )" + boxes + "}");
  }
  void begin() {
    start(0.05);
    replaceEffect(ResEffectType::NoiseShake).event = [this](const EffectCall& call) {
      hitTargets.push_back(call.target);
      ext = call.ext;
    };
    replaceEffect(ResEffectType::Interrupt).event = [this](const EffectCall& call) { ofUse = call.ext; };
    hero().RePos({1, 0, 0});
    monster = &enemy(7);
    pass(1);
  }
  void attack() { monster->ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = strike}); }
  const EntityCollider* box() {
    const auto boxes = monster->ActorColliderHub.HitColliders();
    return boxes.empty() ? nullptr : game->colliders.get(boxes[0]);
  }

  BaseActor* monster = nullptr;
  std::vector<BaseEntity*> hitTargets;
  SkillEffectExpansionStruct ext, ofUse;
};

TEST_F(HitsTest, AHitBoxHitsOnceWithinItsTimeWindow) {
  begin();
  attack();
  std::vector<int> thereAt;
  for (int i = 0; i < 8; ++i) {
    frame();
    if (box() && !box()->colliderStruct().outline().empty())
      thereAt.push_back(static_cast<int>(monster->ActionManager.currentAction()->timeMS()));
  }
  // The window ends at 200 ms, yet the outline is still seen in the frame at 250. The hero stands
  // in it all that while and must be hit once.
  EXPECT_THAT(thereAt, ElementsAre(100, 150, 200, 250));
  EXPECT_THAT(hitTargets, ElementsAre(&hero()));
  EXPECT_EQ(ext.HitDirect, 1);
  // The width comes first: rectSize [2, 1] arrives as (1, 2).
  EXPECT_EQ(ext.SkillSrcColliderSize, Vec2(1, 2));
  EXPECT_LT(glm::distance(ext.SkillSrcColliderCenter, {1, 0, 0}), 0.01f);
  EXPECT_LT(glm::distance(ofUse.SkillSrcColliderCenter, {1, 0, 0}), 0.01f);
  EXPECT_TRUE(game->colliders.get(ext.HurtActorCollider));
  frame();
  EXPECT_FALSE(box());

  attack();
  frames(8);
  EXPECT_EQ(hitTargets.size(), 2);
}

// Guards against a stale contact, which would keep the attacker from ever hitting that target again.
TEST_F(HitsTest, AnActorStunnedMidAttackHitsAgainWithTheNextAttack) {
  begin();
  for (const std::size_t attacks : {1, 2}) {
    attack();
    while (hitTargets.size() < attacks && now() < 9) frame();
    // Cuts the attack short just after its hit, which is when a contact could be left behind.
    monster->data.StiffEndTick = now() + 0.1;
    pass(1);
    EXPECT_EQ(hitTargets.size(), attacks);
  }
}

// Frames fall at 100 and 150 ms, so none lies between 110 and 120.
TEST_F(HitsTest, AShortHitBoxIsNotMissedBetweenTwoFrames) {
  writeBoxes("mob/strike", R"([{"rectSize": [2, 1, 0], "startTimeMS": 110, "endTimeMS": 120}])");
  begin();
  attack();
  frames(8);
  EXPECT_EQ(hitTargets.size(), 1);
}

TEST_F(HitsTest, AStoicActorIsHitOnceInvulnerabilityEnds) {
  begin();
  hero().data.StoicTimeMS = 1000;
  attack();
  // These frames reach into the time window, so the boxes already touch. A contact without effect
  // must not use up the one hit of this attack.
  frames(3);
  EXPECT_THAT(hitTargets, IsEmpty());
  hero().data.StoicTimeMS = 0;
  frames(2);
  EXPECT_EQ(hitTargets.size(), 1);
}

TEST_F(HitsTest, HurtBoxesAreRemovedOnDeathAndRecreatedForTheNextLevel) {
  begin();
  hero().data.CurHp = 0;
  frames(1);
  attack();
  frames(8);
  EXPECT_THAT(hitTargets, IsEmpty());

  hero().data.CurHp = 100;
  hero().fsm.ChangeState(EntityStateID::Running);
  game->colliders.Reset();
  // This takes the old monster along, hence the new one below. The hero must own a hurt box again
  // right afterwards.
  game->actors.ClearExceptPlayer();
  EXPECT_EQ(hero().ActorColliderHub.HurtColliders().size(), 1);
  monster = &enemy(7);
  pass(1);
  attack();
  frames(8);
  EXPECT_EQ(hitTargets.size(), 1);
}

TEST_F(HitsTest, GroundMarkersShowTheHitBoxesDuringTheWindUp) {
  writeBoxes("mob/strike", R"([{"rectSize": [2, 1, 0], "anchorOffset": [1, 0]},
      {"shape": "Arc", "circleSize": [3, 90, -45]}, {"shape": "Arc", "circleSize": [3, 360, 0]}])");
  begin();
  attack();
  frame();
  // A reference to the live list, which is why it is seen to be empty below without being fetched
  // again.
  const auto& warnings = monster->markers.state().warnActionHitboxVfxIds;
  ASSERT_EQ(warnings.size(), 3);
  const auto transform = [&](std::size_t i) -> const engine::Transform& {
    return game->effects.GetEffectNode(warnings[i])->effectObj()->transform;
  };
  EXPECT_EQ(transform(0).scale, engine::Vec3(1, 1, 2));
  EXPECT_LT(glm::distance(transform(0).position, {1, 0, 0}), 0.01f);
  // The arc of 90 degrees that begins at -45 is centred on the facing. The full circle has no
  // direction worth checking.
  for (const std::size_t i : {0, 1}) EXPECT_LT(glm::distance(transform(i).forward(), engine::right), 0.01f);
  EXPECT_EQ(transform(1).scale, engine::Vec3(3));
  frames(2);
  EXPECT_THAT(warnings, IsEmpty());
  EXPECT_THAT(monster->EffectsList(), IsEmpty());
}

TEST_F(HitsTest, MissingCollidersAreReportedOnceForEachActor) {
  content.write("ResActor", R"([{"id": 7, "name": "mob", "template": "nobody", "presetActionPool": [7001]}])");
  start();
  const engine::LogRecorder log;
  enemy(7);
  EXPECT_TRUE(log.contains("创建 [nobody] 受盒失败"));
  EXPECT_TRUE(log.contains("创建 [strike] 攻击盒失败"));
}

}  // namespace
}  // namespace game
