/*
 * Tests the parts an entity is made of: its state machine, effects, attributes and buffs, along
 * with the detector that finds entities in an area. Each test builds its own Thing in the scene of
 * a fresh game, whose frames last 0.25 seconds. Callbacks are followed through a text log or
 * through the effects and buffs left at the end. Several tests provoke errors on purpose and read
 * them back from a log recorder.
 */
#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/scene/scene.h"
#include "entities/base_entity.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/buff_factory.h"
#include "entities/buffs/buff_manager.h"
#include "entities/entity_data.h"
#include "entities/entity_detector.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/content.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/timer.h"
#include "presentation/effects/effect_manager.h"
#include "support/test_game.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Thing final : BaseEntity {
  explicit Thing(engine::Scene& scene) : BaseEntity(data) { EntityGO = VFXRoot = &scene.create("thing"); }
  EntityData data{EntityType::Interactable};
};

// A state that logs its callbacks.
struct LoggingState final : EntityBaseState {
  LoggingState(EntityStatesMachine& fsm, EntityStateID id, std::string& itsLog)
      : EntityBaseState(fsm, id), log(itsLog) {}
  void Enter() override { EntityBaseState::Enter(), log += "+" + number(); }
  void Update() override {
    EntityBaseState::Update();
    log += number();
    if (next != EntityStateID::None) curFSM.ChangeState(next);
  }
  void Leave() override { log += "-" + number(); }
  std::string number() const { return std::to_string(static_cast<int>(stateID())); }
  std::string& log;
  EntityStateID next = EntityStateID::None;
};

class EntityTest : public testing::Test {
 protected:
  EntityTest() {
    // Shorter than one frame of 0.25 seconds, so it is over by the next frame. The long effect
    // outlasts the tests and ends only if it is removed.
    content.writeFile("builtin/SO/EffectSOs/Fx_short.json", R"({"lifeTimeS": 0.1})");
    content.writeFile("builtin/SO/EffectSOs/Fx_long.json", R"({"lifeTimeS": 100})");
    game.emplace(content, TestGameDef{.step = 0.25});
  }
  void frame() { game->frame(); }

  Content content;
  // Built in the constructor body, after the effect files are in the content.
  std::optional<TestGame> game;
};

TEST_F(EntityTest, TheStateMachineLeavesOneStateAndEntersTheNext) {
  Thing thing(game->engine.scene);
  std::string log;
  // Constructing a state registers it with the machine under its id.
  LoggingState prepare(thing.fsm, EntityStateID::Prepare, log);
  LoggingState running(thing.fsm, EntityStateID::Running, log);
  // Before Awake() no state is current, so this update leaves no trace in the log.
  thing.fsm.Update();
  EXPECT_EQ(thing.fsm.GetState(EntityStateID::Running), &running);
  EXPECT_FALSE(thing.fsm.ContainsState(EntityStateID::Death));
  thing.fsm.Awake();
  frame();
  thing.fsm.Update();
  EXPECT_EQ(prepare.SubStateTimeSecondSinceEnter(), 0.25f);
  prepare.next = EntityStateID::Running;
  thing.fsm.Update();
  thing.fsm.ChangeState(EntityStateID::Running);  // re-enters the current state
  EXPECT_TRUE(thing.IsInRunningState());
  thing.fsm.Reset();
  EXPECT_EQ(thing.GetCurState(), EntityStateID::None);
  // Prepare logs 1 and Running 2: "+1" on waking, "1" for each of two updates, "-1+2" for the
  // change and "-2+2" for entering Running again. Reset() adds nothing, so it drops the state
  // without calling Leave().
  EXPECT_EQ(log, "+111-1+2-2+2");

  const engine::LogRecorder errors;
  LoggingState second(thing.fsm, EntityStateID::Running, log);
  EXPECT_TRUE(errors.contains("ID [Running] is duplicated"));
}

TEST_F(EntityTest, ResetRemovesOnlyItsOwnEffects) {
  Thing thing(game->engine.scene);
  const int first = thing.PlayEffect("Fx_long");
  const int second = thing.PlayEffect("Fx_long", thing.onBody());
  const int others = game->effects.playEffect("Fx_long");
  // The thing did not play this effect, so the call must not end it; the last check relies on
  // that.
  thing.RemoveEffect(others);
  thing.RemoveEffect(first);
  EXPECT_FALSE(game->effects.GetEffectNode(first));
  thing.Reset();
  EXPECT_FALSE(game->effects.GetEffectNode(second));
  EXPECT_TRUE(game->effects.GetEffectNode(others));
}

TEST_F(EntityTest, EffectsThatHaveEndedAreForgotten) {
  Thing thing(game->engine.scene);
  for (int i = 0; i < 1000; ++i) {
    thing.PlayEffect("Fx_short");
    frame();
  }
  // Without forgetting, the list would hold all 1000 ids.
  EXPECT_LT(thing.EffectsList().size(), 10);
}

TEST_F(EntityTest, AMissingAttributeReadsZeroWhateverIsDoneToIt) {
  const engine::LogRecorder log;
  Thing thing(game->engine.scene);
  thing.data.attributes.add(EntityAttributeMap::SizeX, 2);
  EXPECT_EQ(thing.data.GetAttribute(EntityAttributeMap::SizeX).Value(), 2);
  // Changing a missing attribute must not leave a value behind for the next reader.
  thing.data.GetAttribute(EntityAttributeMap::Attack).SetFlatModified(1, 9);
  EXPECT_EQ(thing.data.GetAttribute(EntityAttributeMap::Attack).Value(), 0);
  EXPECT_EQ(thing.data.GetAttribute(static_cast<EntityAttributeMap>(-7)).Value(), 0);
  EXPECT_EQ(thing.data.GetElementEnhanceValue(ResElementType::Fire), 0);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 3);
}

TEST_F(EntityTest, ADetectorFindsWhatIsInsideItsEdges) {
  // The area around {0, 0} measures 10 by 4, so its edges are at x 5 and z 2. Points exactly on an
  // edge are outside, and the height of 7 does not matter, which leaves uids 1 and 3.
  const std::vector<engine::Vec3> positions = {{4.9f, 7, 0}, {5, 0, 0}, {0, 0, -1.9f}, {0, 0, 2}};
  std::vector<std::unique_ptr<Thing>> things;
  for (const engine::Vec3 position : positions) {
    things.push_back(std::make_unique<Thing>(game->engine.scene));
    things.back()->RePos(position);
    things.back()->data.Uid = static_cast<int>(things.size());
  }
  EntityDetector detector;
  detector.Init({0, 0}, {10, 4});
  // A detector that is not awake finds nothing.
  detector.Update(things, things);
  EXPECT_THAT(detector.actorIDs(), IsEmpty());
  detector.Awake();
  detector.Update(things, std::vector<Thing*>{});
  EXPECT_THAT(detector.actorIDs(), ElementsAre(1, 3));
  EXPECT_THAT(detector.interactableIDs(), IsEmpty());
  detector.Reset();
  EXPECT_THAT(detector.actorIDs(), IsEmpty());
}

TEST_F(EntityTest, TheLogNamesAMissingAttribute) {
  Thing thing(game->engine.scene);
  const engine::LogRecorder errors;
  using enum EntityAttributeMap;
  // The value 77 has no name, so the log must show the number.
  for (const auto id : {None, Attack, Chaos, Radius, SwordDrop, static_cast<EntityAttributeMap>(77)})
    thing.data.GetAttribute(id);
  for (const std::string name : {"None", "Attack", "Chaos", "Radius", "SwordDrop", "77"})
    EXPECT_TRUE(errors.contains("attribute [" + name + "]")) << name;
}

// Gives way to a new buff of the same row when attacks end.
struct RenewedBuff final : BaseBuff {
  void endAttacks() override {
    // Everything needed later is fetched first, because the removal may destroy this buff and its
    // members with it.
    const ResBuff& row = *res;
    BuffManager& buffs = *manager;
    buffs.removeBuffByUid(Uid);
    buffs.AddBuff(nullptr, row);
  }
};

TEST_F(EntityTest, ABuffMayRemoveAndAddBuffsWhenAttacksEnd) {
  game->buffs.of[ResBuffType::Burn] = {.make = [] { return std::make_shared<RenewedBuff>(); }};
  ResBuff row;
  row.type = ResBuffType::Burn;
  row.permanentVFX = {"Fx_long"};
  Thing thing(game->engine.scene);
  BuffManager buffs(thing);
  int newest = -1;
  for (int i = 0; i < 5; ++i) newest = buffs.AddBuff(nullptr, row)->Uid;
  // Removes the effects of the first five buffs, so the count at the end comes from their
  // successors alone.
  thing.RemoveAllEffect();
  buffs.endAttacks();
  // Each old buff was replaced once. Buffs added during the walk are not called in it, otherwise
  // the renewal would not end.
  EXPECT_EQ(buffs.buffs().size(), 5);
  // Uids grow with each new buff, so a larger one proves that no old buff is left.
  for (const auto& buff : buffs.buffs()) EXPECT_GT(buff->Uid, newest);
  EXPECT_EQ(thing.EffectsList().size(), 5);
}

}  // namespace
}  // namespace game
