// Tests the behaviour that all buffs share, on actors in a fight.
#include "entities/buffs/buff_manager.h"

#include "entities/buffs/buff_factory.h"
#include "framework/event_system.h"
#include "framework/tables/rows/buff_type.h"
#include "presentation/effects/effect_manager.h"
#include "skills/skills_fight.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Runs the tests on the hero of a fight and records each change of a buff's icon as text, such as
// "drop 3" for the icon path and its number.
class BuffManagerTest : public SkillsFight {
 protected:
  void beginWith(std::string_view buffs) {
    begin("", buffs, 0.1);
    icons_ = game->events.AddListener(EventType::BuffIcon, [this](EventArguments args) {
      icons.push_back(fmt::format("{} {}", args[2].text(), args[3].number()));
    });
  }
  BuffManager& buffs() { return hero().BuffManager; }

  std::vector<std::string> icons;

 private:
  // Declared after icons and so destroyed before it. The listener is gone by the time the list it
  // writes to is.
  engine::Registration icons_;
};

TEST_F(BuffManagerTest, AStackRefreshesOrAddsTime) {
  beginWith(
      R"({"id": 1, "type": "Counter", "lifetime": 5, "stackable": true, "maxStacks": 3, "stackType": "AddLifeTime", "maxLifetime": 6},
               {"id": 2, "type": "Counter", "lifetime": 5, "stackable": true, "maxStacks": 3, "stackType": "RefreshTime"},
               {"id": 3, "type": "Counter", "lifetime": 5, "stackable": true, "maxStacks": 3},
               {"id": 4, "type": "Counter", "stackable": true, "maxStacks": 3},
               {"id": 5, "type": "Counter", "lifetime": 1},
               {"id": 6, "type": "Counter", "stackable": true, "maxStacks": 3, "stackType": "AddLifeTime", "maxLifetime": 6})");
  // After 2 s buff 5 has run out, and the ids come back newest first. Those with 5 s have 3 s
  // left.
  for (const int id : {1, 2, 3, 4, 5, 6}) give(hero(), id);
  pass(2);
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(6, 4, 3, 2, 1));
  // Expected time after four more gifts. Buff 1 would reach 3 + 5 = 8 s but is capped at 6, buff 2
  // is set back to 5, and buff 3 has no stackType and keeps its 3. Buffs 4 and 6 have no lifetime
  // and stay at -1, even where time would be added.
  const std::pair<int, float> left[] = {{1, 6}, {2, 5}, {3, 3}, {4, -1}, {6, -1}};
  for (const auto& [id, seconds] : left) {
    const BaseBuff* first = buffs().FindBuff(id);
    // A further gift returns the buff that is already there. One plus four would make 5 stacks,
    // but maxStacks holds them at 3.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(give(hero(), id), first);
    EXPECT_EQ(first->Stack, 3);
    EXPECT_NEAR(first->lifetime, seconds, 0.001) << id;
  }
}

TEST_F(BuffManagerTest, TheNewestBuffsAreRemovedFirst) {
  beginWith(R"({"id": 1, "tag": "Debuff", "type": "Counter"}, {"id": 2, "tag": "Debuff", "type": "Wound"},
               {"id": 3, "type": "Counter", "stackable": true, "maxStacks": 9, "display": true, "iconPath": "drop"})");
  // Gives three separate copies of buff 1, removes some and returns how many are left. The second
  // value is true if none remain or if the oldest copy is still the one found.
  const auto uidsLeft = [&](int number) {
    buffs().Reset();
    std::vector<int> uids;
    for (int i = 0; i < 3; ++i) uids.push_back(give(hero(), 1)->Uid);
    buffs().RemoveBuff(1, number);
    const BaseBuff* oldest = buffs().FindBuff(1);
    return std::pair(buffs().GetBuffsIds().size(), !oldest || oldest->Uid == uids.front());
  };
  EXPECT_EQ(uidsLeft(1), std::pair(std::size_t{2}, true));
  EXPECT_EQ(uidsLeft(2), std::pair(std::size_t{1}, true));
  // Zero and negative numbers remove every copy.
  EXPECT_EQ(uidsLeft(0), std::pair(std::size_t{0}, true));
  EXPECT_EQ(uidsLeft(-1), std::pair(std::size_t{0}, true));

  for (const int id : {1, 2, 2, 3, 3, 3, 3, 3}) give(hero(), id);
  EXPECT_EQ(buffs().GetWoundStack(), 1);
  // The debuffs were given in the order 1, 2, 2, so taking two from the newest removes both wounds
  // and leaves buff 1. Buff 3 has no such tag and is passed over.
  buffs().RemoveBuffByTag(2, 2);
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(3, 1));
  // Drops the notices of the five gifts, so that only the removals are compared.
  icons.clear();
  // Five stacks minus 2 leave 3. Taking 3 more empties the stack and ends the buff, and the icon
  // then hears of 0 twice.
  buffs().RemoveBuffStack(3, 2);
  buffs().RemoveBuffStack(3, 3);
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(1));
  EXPECT_THAT(icons, ElementsAre("drop 3", "drop 0", "drop 0"));
}

TEST_F(BuffManagerTest, ABuffsEffectsAndIconEndWithIt) {
  for (const char* name : {"Fx_on", "Fx_stays", "Fx_off"})
    content.writeFile(std::string("builtin/SO/EffectSOs/") + name + ".json", R"({"lifeTimeS": 100})");
  beginWith(
      R"({"id": 1, "type": "Counter", "lifetime": 0, "display": true, "iconPath": "drop", "applyVFX": ["Fx_on"],
                "permanentVFX": ["Fx_stays", "Fx_stays"], "endVFX": ["Fx_off"]})");
  const std::size_t before = hero().EffectsList().size();
  give(hero(), 1);
  // One effect for applying and two permanent ones, since a name listed twice plays twice.
  EXPECT_EQ(hero().EffectsList().size(), before + 3);
  frame();
  // A lifetime of 0 ends the buff in the next frame. Both permanent effects go and the end effect
  // comes: 3 - 2 + 1 = 2. The one from applying plays on, as its own lifetime is 100 s.
  EXPECT_EQ(hero().EffectsList().size(), before + 2);
  EXPECT_THAT(icons, ElementsAre("drop 1", "drop 0"));
}

TEST_F(BuffManagerTest, PermanentEffectsOfTheHeroItsBuffsAndCoresReturnOnTheNextLevel) {
  for (const char* name : {"Fx_hero", "Fx_buff", "Fx_core", "Fx_once"})
    content.writeFile(std::string("builtin/SO/EffectSOs/") + name + ".json", R"({"lifeTimeS": 100})");
  content.write("ResActor", R"([{"id": 1, "name": "hero", "actorType": "Hero", "permanentVFX": ["Fx_hero"]}])");
  beginWith(R"({"id": 1, "type": "Counter", "permanentVFX": ["Fx_buff"], "applyVFX": ["Fx_once"]},
               {"id": 2, "type": "WaterCore", "permanentVFX": ["Fx_core"]})");
  std::vector<std::string> heard;
  BuffFactory::Instance().add({{ResBuffType::WaterCore, {.make = [&] {
                                  return std::make_shared<ListeningCore>(CoreBuffType::Water, heard);
                                }}}});
  // The hero's list may still hold ids whose effect no longer exists, so these are skipped.
  const auto playing = [&] {
    std::vector<std::string> names;
    for (const int id : hero().EffectsList())
      if (const EffectNode* node = game->effects.GetEffectNode(id)) names.push_back(node->info().name);
    return names;
  };
  give(hero(), 1);
  give(hero(), 2);
  // Stops what is playing, as between two levels. The call after it brings back the permanent
  // effects in the order hero, buff, core, but not the one that belonged to applying the buff.
  game->effects.Reset();
  actors().ClearExceptPlayer();
  EXPECT_THAT(playing(), ElementsAre("Fx_hero", "Fx_buff", "Fx_core"));
  actors().ClearExceptPlayer();  // Effects that still play are not doubled.
  // Also shows that nothing was doubled: a second Fx_buff would still be in the list after its
  // buff has gone.
  buffs().RemoveBuff(1, 0);
  EXPECT_THAT(playing(), ElementsAre("Fx_hero", "Fx_core"));
}

TEST_F(BuffManagerTest, InitBuffsStopsAtTheFirstMissingRow) {
  beginWith(R"({"id": 1, "type": "Counter"}, {"id": 2, "type": "WaterCore"})");
  // Buff 2 has a row but nothing that can make it, so it is logged and skipped. Id 3 has no row
  // and ends the list, so the last 1 is not given and two buffs remain.
  buffs().InitBuffs(std::vector{1, 2, 1, 3, 1});
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(1, 1));
  EXPECT_TRUE(log.contains("BuffFactory.CreateBuff: Invalid type [WaterCore]. "));
  EXPECT_TRUE(log.contains("BuffManager.InitBuffs: Invalid core buff ID [3]. "));
  // Id 0 has no row either, so the list ends before its 1 and the count stays at 2.
  buffs().InitBuffs(std::vector{0, 1});
  EXPECT_EQ(buffs().GetBuffsIds().size(), 2);
}

// --- buffs that modify the buff list during its update ---

// Runs a callback on each update, and logs its updates and its destruction.
class CallbackBuff final : public BaseBuff {
 public:
  CallbackBuff(std::string& itsLog, std::function<void(CallbackBuff&)> itsAct)
      : log(itsLog), act(std::move(itsAct)) {}
  void UpdateBuff() override {
    log += fmt::format("{} ", res->id);
    act(*this);
  }
  void OnDestroy() override {
    log += fmt::format("-{} ", res->id);
    manager->RemoveBuff(res->id, 0);  // This includes the buff itself.
  }

 private:
  std::string& log;
  std::function<void(CallbackBuff&)> act;
};

TEST_F(BuffManagerTest, ABuffMayRemoveAndAddBuffsDuringItsUpdate) {
  beginWith(
      R"({"id": 1, "type": "Burn"}, {"id": 2, "type": "Burn"}, {"id": 3, "type": "Burn"}, {"id": 4, "type": "Burn"})");
  std::string trace;
  // The buffs refer to this variable and do not copy it, so passWith can change what they do after
  // they have been made.
  std::function<void(CallbackBuff&)> act = [](CallbackBuff&) {};
  game->buffs.of[ResBuffType::Burn] = {
      .make = [&] { return std::make_shared<CallbackBuff>(trace, [&](CallbackBuff& buff) { act(buff); }); }};
  // Starts each case with fresh buffs 1, 2 and 3, runs one frame and returns its trace. Updates go
  // from the newest to the oldest, so an undisturbed frame gives "3 2 1 ".
  const auto passWith = [&](std::function<void(CallbackBuff&)> itsAct) {
    buffs().Reset();
    for (const int id : {1, 2, 3}) give(hero(), id);
    trace.clear();
    act = std::move(itsAct);
    frame();
    return trace;
  };
  // Limits an action to the buff with this id. The others just log their update.
  const auto whenIs = [](int id, auto then) {
    return [=](CallbackBuff& buff) {
      if (buff.res->id == id) then(buff);
    };
  };
  // Buff 2 is removed before its turn and must not be updated any more.
  EXPECT_EQ(passWith(whenIs(3, [](CallbackBuff& buff) { buff.manager->RemoveBuff(2, 0); })), "3 -2 1 ");
  // Tag 0 fits these untagged buffs and the number 0 takes them all, including the one whose
  // update is still running.
  EXPECT_EQ(passWith(whenIs(3, [](CallbackBuff& buff) { buff.manager->RemoveBuffByTag(0, 0); })), "3 -3 -2 -1 ");
  // Buff 3 has had its turn already, so its removal shows only after the last update.
  EXPECT_EQ(passWith(whenIs(1, [](CallbackBuff& buff) { buff.manager->RemoveBuff(3, 0); })), "3 2 1 -3 ");
  // A buff that marks itself as ending is destroyed right after its own update, before the next
  // one has its turn.
  EXPECT_EQ(passWith(whenIs(2, [](CallbackBuff& buff) { buff.isEnding = true; })), "3 2 -2 1 ");
  EXPECT_EQ(passWith(whenIs(2, [this](CallbackBuff&) { give(hero(), 4); })),
            "3 2 1 ");  // The new buff waits a frame.
  // The trace goes on from the frame before. Buff 4 is now the newest and is updated first. The
  // action still runs and gives another 4, which again has to wait.
  frame();
  EXPECT_EQ(trace, "3 2 1 4 3 2 1 ");
  // Reset in the middle of the round stops it: buff 1 has no turn. No destruction is logged, so
  // Reset drops buffs without calling OnDestroy.
  EXPECT_EQ(passWith(whenIs(2, [](CallbackBuff& buff) { buff.manager->Reset(); })), "3 2 ");
  EXPECT_THAT(buffs().GetBuffsIds(), IsEmpty());
}

// --- cores ---

TEST_F(BuffManagerTest, CoreIndicesSkipAppendedCores) {
  beginWith(
      R"({"id": 1, "type": "SwordBlast", "iconPath": "sword"}, {"id": 2, "type": "SwordBlastDash", "iconPath": "dash"},
               {"id": 3, "type": "FireCore", "lifetime": 0.1, "iconPath": "fire"})");
  std::vector<std::string> notifications, gained;
  int amplified = 0;
  game->buffs.coreAdded.addForever([&] { ++amplified; });
  const auto listener = game->events.AddListener(EventType::CORE_BUFF_ADD, [&](EventArguments args) {
    gained.push_back(fmt::format("{} {}", args[0].number(), args[1].text()));
  });
  // Registers a core that writes what it hears to notifications. The type and the flag are
  // captured by value, because the maker runs long after this call has returned.
  const auto enter = [&](ResBuffType type, CoreBuffType core, bool isAppended) {
    game->buffs.of[type] = {.make = [&notifications, core, isAppended] {
      return std::make_shared<ListeningCore>(core, notifications, isAppended);
    }};
  };
  enter(ResBuffType::SwordBlast, CoreBuffType::Sword, false);
  enter(ResBuffType::SwordBlastDash, CoreBuffType::SwordDash, true);
  enter(ResBuffType::FireCore, CoreBuffType::Fire, false);
  for (const int id : {1, 2, 3}) give(hero(), id);
  // The event numbers the cores in the order they came, and here the appended dash counts too.
  // GetCoreBuffByIndex below skips it, which makes fire number 1 there.
  EXPECT_THAT(gained, ElementsAre("0 sword", "1 dash", "2 fire"));
  EXPECT_EQ(amplified, 3);

  // Longer than the 0.1 s of the fire core, which then leaves the list of buffs but not that of
  // cores.
  pass(1);
  EXPECT_THAT(buffs().GetBuffsIds(), ElementsAre(2, 1));
  EXPECT_EQ(buffs().GetCoreBuffByIndex(0)->CoreType, CoreBuffType::Sword);
  EXPECT_EQ(buffs().GetCoreBuffByIndex(1)->CoreType, CoreBuffType::Fire);  // It has ended but is still listed.
  EXPECT_EQ(buffs().GetCoreBuffByIndex(2), nullptr);
  // One notice for each of the three cores: the appended one hears the roll as well, and so does
  // the one that has ended.
  buffs().OnRollingAction();
  EXPECT_EQ(notifications.size(), 3);

  // Watches the core without owning it. If anything still held it after Reset, the pointer would
  // not have expired.
  const std::weak_ptr<BaseCoreBuff> button = buffs().GetCoreBuffByIndex(0);
  buffs().Reset();
  EXPECT_TRUE(button.expired());
}

TEST_F(BuffManagerTest, AnyBuffMayHearItsOwnerUntilItEnds) {
  beginWith(R"({"id": 1, "type": "Burn"}, {"id": 2, "type": "Heavy"})");
  // Static, since a local struct cannot use the ordinary variables of the function around it. It
  // therefore keeps its value between runs and is set to 0 below.
  static int rolls;
  struct Encore final : BaseBuff, OwnerListener {
    void OnRollingAction() override {
      ++rolls;
      manager->RemoveBuff(2, 1);  // It may end another that would hear the same roll.
    }
  };
  rolls = 0;
  for (const ResBuffType type : {ResBuffType::Burn, ResBuffType::Heavy})
    game->buffs.of[type] = {.make = [] { return std::make_shared<Encore>(); }};
  for (const int id : {1, 2}) give(hero(), id);
  // Both buffs listen, but the first to hear the roll ends buff 2. Whichever of them comes first,
  // only one roll is counted.
  buffs().OnRollingAction();
  EXPECT_EQ(rolls, 1);
  buffs().OnRollingAction();
  EXPECT_EQ(rolls, 2);
  // Takes away the last listener, so the next roll leaves the count at 2.
  buffs().RemoveBuff(1, 1);
  buffs().OnRollingAction();
  EXPECT_EQ(rolls, 2);
}

TEST_F(BuffManagerTest, CardsChangeTheArgumentsOfACore) {
  // The fourth argument, at index 3, is the cooldown of 2 s that the changes below refer to.
  beginWith(R"({"id": 1, "type": "FireCore", "args": ["0", "0", "0", "2"]})");
  std::vector<std::string> notifications;
  game->buffs.of[ResBuffType::FireCore] = {
      .make = [&] { return std::make_shared<ListeningCore>(CoreBuffType::Fire, notifications); }};
  give(hero(), 1);
  BaseCoreBuff& core = *buffs().GetCoreBuff(CoreBuffType::Fire);
  // Makes the change first and then reads the sum of all changes to the cooldown.
  const auto sumAfter = [&](auto change) {
    change();
    return core.GetAdditionalValue(&CoreArguments::CoolDown);
  };
  EXPECT_EQ(sumAfter([&] { core.ApplyArgumentsChange(7, 3, -10); }), -10);
  EXPECT_EQ(sumAfter([&] { core.ApplyArgumentsChange(7, 3, -20); }), -30);
  EXPECT_EQ(sumAfter([&] { core.ApplyArgumentsChange(9, 3, 5); }), -25);
  // Uid 7 has changed index 3 by -10 and then by -20. Taking back the -20 turns -25 into -5, so
  // the -10 stays in force.
  EXPECT_EQ(sumAfter([&] { core.RemoveArgumentsChange(7, 3); }), -5);  // removes the newest change of uid 7
  // Uid 7 has no change at index 6, so nothing is removed.
  EXPECT_EQ(sumAfter([&] { core.RemoveArgumentsChange(7, 6); }), -5);

  // Using the core spends its only charge and starts the cooldown. Once the 2 s have passed, the
  // charge is back.
  core.OnUse();
  EXPECT_EQ(core.GetCurrentCD(), 2);
  EXPECT_EQ(core.GetCharge(), 0);
  pass(2.1);
  EXPECT_EQ(core.GetCurrentCD(), 0);
  EXPECT_EQ(core.GetCharge(), 1);
}

}  // namespace
}  // namespace game
