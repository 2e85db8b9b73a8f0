#include <gmock/gmock.h>

#include "engine/core/allocations.h"
#include "engine/core/log.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/effects/effect_manager.h"
#include "support/fight.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr int strike = 7001;

// Records the first argument of each skill effect that an action runs.
class ActionEffectsTest : public testing::Test, protected Fight {
 protected:
  ActionEffectsTest() {
    content.write("ResSkillEffect", R"([{"id": 1, "type": "NoiseShake", "args": ["pre"]},
                                        {"id": 2, "type": "NoiseShake", "args": ["use"]},
                                        {"id": 3, "type": "NoiseShake", "args": ["leave"]},
                                        {"id": 4, "type": "NoiseShake", "args": ["hit"]}])");
    content.writeFile("builtin/SO/EffectSOs/flash.json", R"({"pos": [0, 1, 0], "lifeTimeS": 9})");
  }
  // Spawns a monster 4 units left of the hero and starts an action with these fields.
  void attackWith(const std::string& row, std::string_view animation = "{\"id\": 5}") {
    content.write("ResActor", R"([{"id": 1, "name": "hero"},
                                  {"id": 7, "name": "mob", "hp": 100, "presetActionPool": [7001]}])");
    content.write("ResAction", R"([{"id": 7001, "aniConfigID": 5, "useStartTickMS": 100, "backStartTickMS": 200,
                                    "allTime": 400, )" +
                                   row + "}]");
    content.write("ResAnimationConfig", "[" + std::string(animation) + "]");
    start(0.01);
    replaceEffect(ResEffectType::NoiseShake).event = [this](const EffectCall& call) {
      effectsRun.emplace_back(call.effect.args.text(0));
      ext = call.ext;
      EXPECT_EQ(call.source, monster);
      EXPECT_EQ(call.target == call.source, call.effect.args.text(0) != "hit");
    };
    hero().RePos({4, 0, 0});
    monster = &enemy(7);
    pass(1);
    begin();
  }
  void begin() {
    monster->ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = strike});
    frame();
  }
  ActorAction& action() { return *monster->ActionManager.currentAction(); }

  BaseActor* monster = nullptr;
  std::vector<std::string> effectsRun;
  SkillEffectExpansionStruct ext;
};

TEST_F(ActionEffectsTest, EachPhaseChangeAndHitRunsItsEffects) {
  attackWith(
      R"("preEffectsID": [1, 99, 1], "useEffectsID": [2, 2], "useLeaveEffectsID": [3], "hitEffectsID": [4])");
  EXPECT_THAT(effectsRun, ElementsAre("pre"));  // An unknown id ends its list.
  pass(0.15);
  action().OnHitEffects(hero(), SkillEffect::NoneExt, {1, 2}, {3, 4});
  EXPECT_EQ(ext.SingleActionHitNum, 0);
  EXPECT_EQ(ext.SkillSrcColliderCenter, engine::Vec3(1, 0, 2));
  action().OnHitEffects(hero(), SkillEffect::NoneExt, {1, 2}, {3, 4});
  EXPECT_EQ(ext.SingleActionHitNum, 1);
  EXPECT_EQ(ext.SkillTargetActorUid, hero().data.Uid);
  pass(0.2);
  EXPECT_THAT(effectsRun, ElementsAre("pre", "use", "use", "hit", "hit", "leave"));

  effectsRun.clear();
  pass(0.5);
  begin();
  pass(0.05);
  monster->ActionManager.StopCurrentAction();
  pass(0.5);
  EXPECT_THAT(effectsRun, ElementsAre("pre"));  // The later phases were never reached.
}

// The hero stands at x = 4, and the monster attacks along +x.
TEST_F(ActionEffectsTest, EmittersAreAimedAsTheRowSays) {
  struct Case {
    std::string row;
    engine::Vec3 direct, point, start;
  };
  const std::string direct = R"("preEffectsID": [1], "emitDecisionType": "Direct", )";
  const std::string point = R"("preEffectsID": [1], "emitDecisionType": "Point", )";
  const std::string offset = R"("pointDecisionOffset": [0, 1, 2], )";
  const Case cases[] = {
      {direct + R"("directDecisionForwardParams": [90])", {1, 0, 0}, {}, {}},
      {direct + R"("directDecisionForwadKind": "LinkLine")", {4, 0, 0}, {}, {}},
      {direct + R"("directDecisionForwadKind": "LinkLine", "directDecisionForwardParams": [90])",
       {0, 0, -4},
       {},
       {}},
      {point + offset + R"("pointDecisionTargetCamp": "Oppo")", {4, 0, 2}, {4, 1, 2}, {4, 1, 2}},
      {point + offset + R"("pointDecisionTargetCamp": "Self")", {0, 0, 2}, {0, 1, 2}, {0, 0, 0}},
      // Two units from the hero towards the monster.
      {point + offset + R"("pointDecisionTargetCamp": "Oppo", "pointDecisionOffsetSys": "LinkLine")",
       {2, 0, 0},
       {2, 0, 0},
       {2, 0, 0}},
  };
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.row);
    attackWith(expected.row);
    const auto expectNear = [](engine::Vec3 is, engine::Vec3 should) {
      EXPECT_LT(glm::distance(is, should), 0.001f) << is.x << " " << is.y << " " << is.z;
    };
    const auto& aim = ext.ActionExtendStruct;
    if (aim.EmitDecisionType == ResEmitDecisionType::Direct) {
      expectNear(aim.DirectDecisionResult.ForwardDirect, expected.direct);
    } else {
      expectNear(aim.PointDecisionResult.ForwardDirect, expected.direct);
      expectNear(aim.PointDecisionResult.TargetPointPos, expected.point);
      expectNear(aim.PointDecisionResult.EmitterRangeStartPos, expected.start);
    }
    game.reset();
  }
}

TEST_F(ActionEffectsTest, AFixedTimeActionKeepsItsAim) {
  attackWith(R"("useEffectsID": [2], "actionTargetWay": "FixedTime")");
  hero().RePos({0, 0, 4});
  pass(0.15);
  EXPECT_EQ(ext.SkillTargetPos, engine::Vec3(4, 0, 0));
  EXPECT_EQ(ext.SkillTargetActorPos, engine::Vec3(0, 0, 4));
  EXPECT_FALSE(monster->data.IsRotateable);
  pass(0.4);
  EXPECT_TRUE(monster->data.IsRotateable);
}

TEST_F(ActionEffectsTest, AFixedTimeActionThatBeginsDuringHitStopStrikesAtItsTarget) {
  attackWith(R"("isAttackFaceToOppo": true, "actionTargetWay": "FixedTime")");
  pass(0.5);
  hero().RePos({-4, 0, 0});
  monster->reactions.TargetStuck(0.2f);
  begin();
  ASSERT_EQ(monster->data.ActorTimeScale, 0);
  pass(0.25);
  EXPECT_LT(monster->facing.GetActorHitDirect().x, 0);
}

TEST_F(ActionEffectsTest, AnimationEffectsPlayOnTimeAndEndWithTheAction) {
  const std::string effects = R"("baseEffectSOName": ["flash", "flash"], "baseEffectDelay": [0, 150],
                                 "baseEffectIsFollowLogicDirect": [1, 0])";
  attackWith(R"("displaceSpeed": 0)", R"({"id": 5, "isVFXLifeSameAction": true, )" + effects + "}");
  EXPECT_EQ(monster->EffectsList().size(), 1);
  monster->RePos({1, 0, 0});
  pass(0.2);
  ASSERT_EQ(monster->EffectsList().size(), 2);
  const auto positionOf = [&](int index) {
    return game->effects.GetEffectNode(monster->EffectsList()[index])->effectObj()->transform.position;
  };
  EXPECT_EQ(positionOf(0).x, monster->position().x);
  pass(0.3);
  EXPECT_TRUE(monster->EffectsList().empty());
  game.reset();

  // Without isVFXLifeSameAction they outlive the action, until ClearCurAction().
  attackWith(R"("displaceSpeed": 0)", R"({"id": 5, )" + effects + "}");
  pass(1);
  EXPECT_EQ(monster->EffectsList().size(), 2);
  monster->ActionManager.ClearCurAction();
  EXPECT_TRUE(monster->EffectsList().empty());
}

TEST_F(ActionEffectsTest, AnEffectOnTheBodyCanTurnWithTheAim) {
  attackWith(R"("displaceSpeed": 0)", R"({"id": 5, "baseEffectResVfxCoordSystem": "Self",
      "baseEffectSOName": ["flash"], "baseEffectDelay": [0], "baseEffectIsFollowLogicDirect": [1]})");
  monster->RePos({1, 0, 2});
  frames(3);
  ASSERT_EQ(monster->EffectsList().size(), 1);
  const engine::Transform& effect = game->effects.GetEffectNode(monster->EffectsList()[0])->effectObj()->transform;
  EXPECT_LT(glm::distance(effect.worldPosition(), monster->position()), 0.001);
  EXPECT_LT(glm::distance(effect.forward(), engine::normalized(monster->facing.GetActorHitDirect())), 0.001);
}

TEST_F(ActionEffectsTest, AScreenEffectsDelayIsCappedAtTheActionsEnd) {
  content.write("ResScreenEffect",
                R"([{"id": 6, "type": "CameraEffectQuake", "delayExcuteTime": 5, "args": ["1"]}])");
  attackWith(R"("preScreenEffectID": 6)");
  const engine::LogRecorder log;
  pass(0.37);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
  pass(0.05);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 1);  // The quake is missing, which logs one error.
  pass(1);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 1);
}

TEST_F(ActionEffectsTest, FightingAllocatesNothing) {
  attackWith(R"("useEffectsID": [2], "backInputRule": [0], "beforeInputTime": 100)");
  replaceEffect(ResEffectType::NoiseShake).event = [](const EffectCall&) {};
  const auto fightOn = [&] {
    begin();
    pass(0.5);
  };
  fightOn();
  const long before = engine::allocations();
  fightOn();
  EXPECT_EQ(engine::allocations() - before, 0);
}

}  // namespace
}  // namespace game
