#include "screens/controls/player_attack.h"

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/core/allocations.h"
#include "framework/event_system.h"
#include "framework/timer.h"
#include "screens/controls/controls_stage.h"
#include "screens/controls/skill_cd_update_input.h"
#include "screens/controls/skill_stick_render.h"
#include "screens/controls/vor_skill_stick.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

class PlayerAttackTest : public ControlsTest {
 protected:
  float fillOf(std::string_view path) { return part(path).get<engine::Image>()->fill(); }
  bool aimsOnFloor() { return hero().markers.state().showDragSkillVfxID != -1; }
};

// --- attack, roll and special attack

TEST_F(PlayerAttackTest, TheRollHasADirectionOnlyOnceTheDragLeavesItsButton) {
  recordCommands();
  drag("Roll", {0, 189});
  drag("Roll", {0, 190});
  game.play(Script().press(at("Roll")).move(at("Roll") + Vec2(-300, 0)).release().wait());  // within one frame
  EXPECT_EQ(sink.commands, (Commands{{CommandID::Roll},
                                     {CommandID::Roll, UseCmdDataType::UseStickData, {0, 0, 1}},
                                     {CommandID::Roll, UseCmdDataType::UseStickData, {-1, 0, 0}}}));
  EXPECT_FALSE(aimsOnFloor());
}

TEST_F(PlayerAttackTest, TheTutorialsRollNeedsADrag) {
  GuideManager& guide = GuideManager::Instance();
  guide.SetCurGuideData(3, 1);
  hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Roll);
  recordCommands();
  game.tap(part("Roll"));
  EXPECT_EQ(sink.commands.size(), 0u);
  drag("Roll", {0, 200});
  EXPECT_EQ(sink.commands.size(), 1u);
  EXPECT_TRUE(guide.IsInGuideTheStep(4, 0));
}

// A skill that was cast while its lesson still explains would cool down, with time standing still, and the lesson
// could never end. The same goes for the roll.
TEST_F(PlayerAttackTest, AFingerThatLiftsUnderALessonActsOnlyWhenThatAsksForIt) {
  recordCommands();
  for (const int step : {0, 1}) {
    game.play(Script().press(at("Roll")).wait().move(at("Roll") + Vec2(0, 200)).wait());
    hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Roll);
    GuideManager::Instance().SetCurGuideData(3, step);
    game.timer.TimeStop("Guide");
    game.play(Script().release().wait(2));
    EXPECT_EQ(sink.commands.size(), static_cast<std::size_t>(step));
    game.timer.TimeFlows("Guide");
  }
}

TEST_F(PlayerAttackTest, WhateverEndsTheTutorialsRollAlsoRolls) {
  using enum engine::InputEvent::Kind;
  const struct {
    engine::InputEvent answer;
    RecordingSink::Command roll{CommandID::Roll};
  } cases[] = {{{.kind = KeyDown, .key = engine::Key::K}},
               {{.kind = KeyDown, .key = engine::Key::Enter}},
               {{.kind = ButtonDown, .button = 0}},
               {{.kind = Stick, .position = {1, 0}, .stick = engine::Stick::Right},
                {CommandID::Roll, UseCmdDataType::UseStickData, {1, 0, 0}}}};
  GuideManager& guide = GuideManager::Instance();
  recordCommands();
  for (const auto& [answer, roll] : cases) {
    hero().entrance.startTutorialStep(ActorEntrance::TutorialStep::Roll);
    guide.SetCurGuideData(3, 1);
    guide.ShowGuideUI(false);
    game.pass(1.5);
    sink.commands.clear();
    game.play(Script().add(answer).wait(5));
    EXPECT_TRUE(guide.IsInGuideTheStep(4, 0));
    EXPECT_EQ(sink.commands, Commands{roll});
    EXPECT_FALSE(hero().entrance.IsInGuideStudying());
  }
}

TEST_F(PlayerAttackTest, TheSpecialAttackTurnsToTheOpponentUnlessAKeyIsHeld) {
  recordCommands();
  game.tap(part("Special"));
  game.play(Script().keyDown(engine::Key::W).wait().press(at("Special")).wait().key(engine::Key::Space).wait());
  EXPECT_EQ(sink.commands, (Commands{{CommandID::SpecialAttack, UseCmdDataType::UseStickData, {0, 0, 1}},
                                     {CommandID::SpecialAttack}}));
  EXPECT_FLOAT_EQ(part("Special").get<engine::Element>()->alpha(), 0.4f) << "Space bans it until the release";
}

TEST_F(PlayerAttackTest, KeysAndButtonsThatWorkAPanelDoNotReachTheHero) {
  const auto click = [](Script& script, int button) -> Script& {
    return script.add({.kind = engine::InputEvent::Kind::ButtonDown, .button = button}).wait();
  };
  constexpr int buttonA = 0, buttonB = 1;
  recordCommands();
  game.ui.PushUI(PanelType::PopSkillPack);
  Script script;
  game.play(click(click(script.key(engine::Key::J).wait(), buttonA), buttonB).wait(20));
  ASSERT_FALSE(game.timer.isStopped()) << "B closes the card pack";
  EXPECT_EQ(sink.commands, Commands{});
}

TEST_F(PlayerAttackTest, FingersThatLiftUnderAPanelThatHasJustOpenedDoNotReachTheHero) {
  const RecordingCore *const tapped = &addCore(false), *const aimed = &addCore();
  recordCommands();
  Script fingers;
  int finger = 0;
  for (const char* control : {"Attack", "Roll", "Skill1", "Skill2"}) {
    fingers.press(at(control), finger).wait();
    if (*control != 'A') fingers.move(at(control) + Vec2(-10, 0), finger);
    ++finger;
  }
  game.play(fingers.wait());
  game.ui.PushUI(PanelType::PopSkillPack);
  Script lifted;
  while (finger-- > 0) lifted.release(finger);
  game.play(lifted.wait(2));
  ASSERT_TRUE(game.timer.isStopped());
  EXPECT_EQ(sink.commands, Commands{});
  EXPECT_TRUE(tapped->uses.empty() && aimed->uses.empty());
  EXPECT_FALSE(aimsOnFloor());
}

TEST_F(PlayerAttackTest, TheRollShowsItsCooldownAndOnlySeveralCharges) {
  game.tap(part("Roll"));
  game.pass(1.2);
  EXPECT_TRUE(isDisabled("Roll"));
  EXPECT_FALSE(part("Roll/Charges").active());
  const float left = hero().ActionManager.cdManager().GetCurrentCD(1001);
  EXPECT_NEAR(std::stof(textOf("Roll/Face/Seconds")), left, 0.051);
  EXPECT_FLOAT_EQ(fillOf("Roll/Face/Fill"), left / hero().ActionManager.cdManager().GetCD(1001));

  hero().ActionManager.ApplyActionChange(1, 1001, ActionChangeType::MaxStack, 2);
  game.pass(5);
  EXPECT_FALSE(isDisabled("Roll"));
  EXPECT_TRUE(part("Roll/Charges").active());
  EXPECT_EQ(textOf("Roll/Charges/Count"), "2");
  EXPECT_EQ(textOf("Roll/Face/Seconds"), "");
}

TEST_F(PlayerAttackTest, EveryIconIsDimWhileTheSecondsOfItsCooldownCoverIt) {
  for (const std::string control : {"Roll", "Special"}) {
    const auto opacity = [&] { return part(control + "/Face/Icon").get<engine::Image>()->color().a; };
    const float ready = opacity();
    game.tap(part(control));
    game.pass(1);
    ASSERT_NE(textOf(control + "/Face/Seconds"), "") << control;
    EXPECT_LT(opacity(), ready / 2) << control;
    game.pass(10);
    EXPECT_EQ(opacity(), ready) << control;
  }
}

TEST_F(PlayerAttackTest, AListenerLetsAnotherAreaActAsTheRoll) {
  engine::Object& area = game.add("{'components': [{'type': 'Element'}, {'type': 'Image', 'touchable': true}]}");
  area.add<StickListener>().listener = part("Roll").get<SkillStickRender>();
  recordCommands();
  game.play(Script().press({540, 960}).wait().move(at("Roll") + Vec2(0, 800)).wait().release().wait());
  EXPECT_EQ(sink.commands, (Commands{{CommandID::Roll, UseCmdDataType::UseStickData, {0, 0, 1}}}));
}

TEST_F(PlayerAttackTest, ARingCountsDownByItselfAndEnablesItsButton) {
  auto& ring = part("Skill1").add<SkillCDUpdateInput>();
  ring.CDText = part("Skill1/Face/Seconds").get<engine::Label>();
  ring.masterButton = part("Skill1").get<BaseButton>();
  ring.masterButton->setNowState(ButtonStateType::Disabled);
  ring.InitCD(2);
  game.pass(0.5);
  EXPECT_EQ(textOf("Skill1/Face/Seconds"), "1.5");
  EXPECT_TRUE(isDisabled("Skill1"));
  game.pass(1.6);
  EXPECT_FALSE(isDisabled("Skill1"));
}

// --- skills

TEST_F(PlayerAttackTest, ASkillIsAimedOnlyByADragThatEndsOutsideItsButton) {
  const RecordingCore& core = addCore();
  const Vec2 slot = at("Skill1");
  drag("Skill1", {60, 0});
  drag("Skill1", {100, 0});
  game.play(Script().press(slot).wait().move(slot + Vec2(0, 200)).wait().move(slot).wait().release().wait());
  ASSERT_EQ(core.uses.size(), 3u);
  EXPECT_EQ(core.uses[0], Vec3(0));
  EXPECT_LT(glm::distance(core.uses[1], Vec3(166.7f, 0, 0)), 0.1f);
  EXPECT_EQ(core.uses[2], Vec3(0));
}

TEST_F(PlayerAttackTest, ASkillThatCoolsDownShowsItAndIsNotUsed) {
  for (const auto& [slot, isDraggable] : {std::pair<std::string, bool>{"Skill1", true}, {"Skill2", false}}) {
    RecordingCore& core = addCore(isDraggable);
    core.coolDown = 4;
    game.tap(part(slot));
    drag(slot, {20, 0});
    game.frames(53);
    EXPECT_EQ(core.uses.size(), 1u);
    EXPECT_TRUE(isDisabled(slot));
    EXPECT_FALSE(aimsOnFloor());
    EXPECT_EQ(textOf(slot + "/Face/Seconds"), "3.0");
    EXPECT_NEAR(fillOf(slot + "/Face/Fill"), 0.75f, 0.02f);
    game.pass(3.1);
    EXPECT_FALSE(isDisabled(slot));
    EXPECT_EQ(textOf(slot + "/Face/Seconds"), "");
  }
}

TEST_F(PlayerAttackTest, ChargesThatACardAddsLaterAppearAndKeepTheSlotUsable) {
  RecordingCore& core = addCore();
  core.coolDown = 4;
  EXPECT_FALSE(part("Skill1/Charges").active());
  core.maxCharge = 3;
  core.charge = 2;
  game.tap(part("Skill1"));
  EXPECT_TRUE(part("Skill1/Charges").active());
  EXPECT_EQ(textOf("Skill1/Charges/Count"), "2");
  EXPECT_FALSE(isDisabled("Skill1"));
  core.charge = 0;
  game.frame();
  EXPECT_TRUE(isDisabled("Skill1"));
  EXPECT_TRUE(isDisabled("Skill1/Charges"));
}

TEST_F(PlayerAttackTest, AnEmptySlotAnswersWithATip) {
  game.tap(part("Skill3"));
  const engine::Object* tip = game.ui.GetLayout(4)->object().child("UITip");
  ASSERT_NE(tip, nullptr);
  EXPECT_EQ(tip->get<BaseSlot>()->texts[0]->text(), "暂未获得技能");
}

TEST_F(PlayerAttackTest, ASlotThatLostItsSkillDuringTheCooldownAnswersToo) {
  addCore(false).coolDown = 4;
  game.tap(part("Skill1"));
  game.frame();
  ASSERT_TRUE(isDisabled("Skill1"));
  hero().BuffManager.Reset();  // as between two runs
  game.ui.ForceCloseUI(PanelType::PlayerAttack);
  game.ui.PushUI(PanelType::PlayerAttack);
  game.pass(0.5);
  game.tap(part("Skill1"));
  EXPECT_NE(game.ui.GetLayout(4)->object().child("UITip"), nullptr);
}

TEST_F(PlayerAttackTest, ClosingThePanelEndsAnAimWithoutAUse) {
  const RecordingCore& core = addCore();
  for (const char* control : {"Skill1", "Roll"}) {
    game.ui.PushUI(PanelType::PlayerAttack);
    game.play(Script().press(at(control)).wait().move({540, 960}).wait());
    EXPECT_TRUE(aimsOnFloor());
    game.ui.CloseUI(PanelType::PlayerAttack);
    game.play(Script().wait(12).release().wait());
    EXPECT_FALSE(aimsOnFloor());
    EXPECT_FALSE(part(control).child("Aim/Arrow")->active());
  }
  EXPECT_TRUE(core.uses.empty());
}

TEST_F(PlayerAttackTest, AutoBattleUsesAllThreeSkillsWhileThereIsAnEnemyAndTheHeroLives) {
  const RecordingCore* cores[] = {&addCore(), &addCore(false), &addCore()};
  const auto usesInAFrame = [&] {
    const auto count = [&] { return cores[0]->uses.size() + cores[1]->uses.size() + cores[2]->uses.size(); };
    const std::size_t before = count();
    game.frame();
    return count() - before;
  };
  game.ui.CloseUI(PanelType::MainMiddleGroup);  // It keeps AutoBattleEnabled on.
  PlayerConfig& config = game.player.Config;
  config.AutoBattleEnabled = config.AutoRollEnabled = true;
  config.AutoSkill2Enabled = false;
  EXPECT_EQ(usesInAFrame(), 0u);
  game.actors.CreateEnemyActor({.enemyID = 101, .pos = {4, 4}});
  EXPECT_EQ(usesInAFrame(), 3u);
  for (bool* flag : {&config.AutoBattleEnabled, &config.AutoRollEnabled, &config.AutoSkill1Enabled}) {
    *flag = false;
    EXPECT_EQ(usesInAFrame(), 0u);
    *flag = true;
  }
  hero().data.CurHp = 0;
  EXPECT_EQ(usesInAFrame(), 0u);
}

// --- all together

TEST_F(PlayerAttackTest, TwoFingersMoveAndAimAtOnce) {
  const RecordingCore& core = addCore();
  const Vec2 slot = at("Skill1");
  // The aiming finger comes first, and lies on the move pad when the other lands.
  Script script;
  script.press(slot, 0).wait().move(slot - Vec2(300, 0), 0).wait();
  script.press({200, 700}, 1).wait().move({200, 1000}, 1).wait(20);
  game.play(script);
  EXPECT_EQ(stick(), Vec2(0, 1));
  EXPECT_GT(hero().position().z, 1);
  EXPECT_TRUE(part("Skill1/Aim/Arrow").activeInHierarchy());

  game.play(Script().move(slot - Vec2(300, 0), 0).release(0).wait());
  ASSERT_EQ(core.uses.size(), 1u);
  EXPECT_LT(glm::distance(core.uses[0], Vec3(-500, 0, 0)), 0.1f);
  EXPECT_EQ(stick(), Vec2(0, 1));
}

TEST_F(PlayerAttackTest, AMouseAloneDoesEverything) {
  const RecordingCore& core = addCore();
  const auto click = [&](Vec2 from, Vec2 by) {
    constexpr int mouse = engine::InputEvent::mouse;
    game.play(Script().press(from, mouse).wait().move(from + by, mouse).wait(15).release(mouse).wait(5));
  };
  click({300, 400}, {-200, 0});
  EXPECT_LT(hero().position().x, -1);
  for (const auto& [control, action] : {std::pair{"Attack", 1002}, {"Special", 1005}, {"Roll", 1001}}) {
    click(at(control), {0, 0});
    EXPECT_EQ(hero().ActionManager.currentAction(), hero().ActionManager.GetAction(action)) << control;
    game.pass(1);
  }
  click(at("Skill1"), {0, 120});
  ASSERT_EQ(core.uses.size(), 1u);
  EXPECT_NEAR(core.uses[0].z, 200, 0.1);
}

TEST_F(PlayerAttackTest, ControlsAtRestAllocateNothing) {
  addCore().maxCharge = 2;
  game.frames(30);
  const long before = engine::allocations();
  game.frames(120);
  EXPECT_EQ(engine::allocations() - before, 0);
}

}  // namespace
}  // namespace game
