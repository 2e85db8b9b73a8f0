// The game's own heroes and weapon cards, played through their real actions.
#include <gmock/gmock.h>

#include <algorithm>
#include <functional>
#include <set>

#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "engine/core/log.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/buffs/weapon_const.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "profile/player.h"
#include "profile/player_save.h"
#include "skills/weapons/shield_nut_core.h"
#include "support/fight.h"

namespace game {
namespace {

// Commands go to the hero as input would, and what follows is read from the recorded hits. As no
// hit does damage, the monsters stay alive for the whole measurement.
class AuthoredWeaponsTest : public testing::Test, protected Fight {
 protected:
  // The first two are weapons, then the row of the monsters that begin() places, and the id of the
  // Hurt effect by which a wave is counted.
  static constexpr int acorn = 1, bulb = 2, barrow = 208, bladeWave = 10004;
  struct Hit {
    int id;
    const BaseEntity* target;
    float factor;
  };

  // Hits are recorded instead of doing damage. Nothing is knocked back.
  AuthoredWeaponsTest() {
    takeAuthoredContent();
    start(1.0 / 30);
    // Without their AI the monsters stay at the distances that a test gives them.
    game->config.IsOpenEnemyAI = false;
    PlayerSave bothWeapons;
    // Both weapons are raised to level 1, so that begin() can switch to either of them.
    bothWeapons.PrimalLevel = bothWeapons.SwordLevel = bothWeapons.SelectedWeapon = 1;
    game->player.Weapon.read(bothWeapons);
    replaceEffect(ResEffectType::BackoffSingle).event = [](const EffectCall&) {};
    game->skillEffects.of[ResEffectType::Hurt].event = [this](const EffectCall& call) {
      hits.push_back({call.effect.id, call.target, call.ext.AttackEnhance});
    };
  }

  // The monsters stand to the hero's right, at these distances.
  void begin(int weapon, const std::vector<int>& cards, const std::vector<float>& distances) {
    // Clears actors, shared arguments and flying objects, so that each measurement starts fresh.
    // This must come before the cards are given, as their buffs may change the shared arguments.
    actors().Reset();
    game->misc.Reset();
    FlyingObjectManager::Instance().Reset();
    // Chosen while there are no actors, before the first call of hero() after the reset.
    game->player.Weapon.ChangeWeapon(weapon);
    hero().RePos({0, 0, 0});
    for (const int card : cards)
      for (const int id : table().find(card)->buffID)
        hero().reactions.AddBuff(&hero(), *game->tables.GetResBuff(id));
    for (const float x : distances) enemy(barrow, {x, 0});
    // Gives the monsters time to appear and settle; whatever hits in the meantime is dropped.
    pass(0.7);
    hits.clear();
  }
  const ResRogueCardSO& table() { return *game->tables.SOLoader.GetSO<ResRogueCardSO>(); }

  void act(CommandID command, double seconds) {
    // The stick points to the right, where begin() places the monsters.
    hero().ActorInputModule.SendActionCmdEvent(command,
                                               {.type = UseCmdDataType::UseStickData, .stick = {1, 0, 0}});
    pass(seconds);
  }
  float count(int id) const { return static_cast<float>(std::ranges::count(hits, id, &Hit::id)); }
  // Looks at the first hit with this id: a factor of 1.25 gives 125, and no hit gives 0.
  float percent(int id) const {
    const auto hit = std::ranges::find(hits, id, &Hit::id);
    return hit == hits.end() ? 0 : 100 * hit->factor;
  }

  std::vector<Hit> hits;
};

TEST_F(AuthoredWeaponsTest, EachCardChangesWhatItsTextSays) {
  using enum CommandID;
  using namespace WeaponConst;
  const auto shards = [&] { return count(NutShardBoom); };
  const auto waves = [&] { return count(bladeWave); };
  const auto rolls = [&] { return static_cast<float>(hero().autoCommands.GetRollMaxCount()); };
  // The inner function copies the id, as it outlives this call, and asks for the hero when it is
  // run, since each begin() makes a new one.
  const auto valueOf = [&](EntityAttributeMap id) { return [this, id] { return hero().data.valueOf(id); }; };
  const struct {
    int group;
    CommandID command;
    std::vector<float> monsters;
    std::function<float()> measure;
    // The difference from the measurement without the group's cards, so a change of 25 means 50
    // more at level 2.
    float change;  // for each level
  } cases[] = {
      {110, Roll, {6.5f}, [&] { return count(NutShieldHit); }, 1},
      {111, NormalAttack, {2}, [&] { return count(NutAttackDamage1); }, 1},
      {111, NormalAttack, {2}, valueOf(EntityAttributeMap::WaterEnhance), 3 + 10},  // a core adds 10 too
      {112, Roll, {7}, [&] { return percent(NutShieldHit); }, 25},
      {112, Roll, {7}, [&] { return percent(NutShardBoom); }, 25},
      {113, Roll, {7}, shards, 2},  // Each shard hops twice.
      {114, Roll, {7}, shards, 3},
      {114, Roll, {}, rolls, 1},
      {120, NormalAttack, {4.5f}, waves, 1},
      {121, Roll, {3}, [&] { return count(SwordDashDamage); }, 1},
      {121, Roll, {3}, valueOf(EntityAttributeMap::CritRatio), 8},
      {122, NormalAttack, {4.5f}, [&] { return percent(bladeWave); }, 25},
      {123, NormalAttack, {3}, waves, 1},
      {124, NormalAttack, {3, 6}, waves, 1},
      {124, NormalAttack, {3}, [&] { return count(ElementConst::SuperconductionDamageID); }, 1},
  };
  std::set<int> tested;
  const engine::LogRecorder errors(engine::LogLevel::Error);
  for (const auto& each : cases) {
    const auto measureWith = [&](const std::vector<int>& cards) {
      begin(each.group < 120 ? acorn : bulb, cards, each.monsters);
      // The shards explode widely enough to reach the monster from anywhere.
      hero().BuffManager.ApplyCoreBuffChange(CoreBuffType::ShieldNut, 0,
                                             &ShieldNutCore::Arguments::ExplosionRadius, 900);
      act(each.command, each.command == Roll ? 1.9 : 0.8);
      return each.measure();
    };
    std::vector<int> cards;
    // Groups that don't end in 0 build on a first card: 113 needs 1101 and 124 needs 1201. It is
    // part of the measurement before, so its own effect cancels out.
    if (each.group % 10 != 0) cards.push_back(each.group / 10 * 100 + 1);
    const float before = measureWith(cards);
    for (const ResRogueCard* card : table().byGroup.all(each.group)) {
      // Cards pile up from level to level, so the measurement at level 2 includes level 1. This
      // relies on the group listing its cards in order of level.
      cards.push_back(card->id);
      tested.insert(card->id);
      EXPECT_NEAR(measureWith(cards) - before, each.change * static_cast<float>(card->level), 0.01) << card->id;
    }
  }
  // Fails when a card of a group below 200 has no case above, so a new card can't be left out
  // unnoticed.
  for (const ResRogueCard& card : table().rows())
    EXPECT_TRUE(card.group >= 200 || tested.contains(card.id)) << card.id << " needs a line in this test";
  EXPECT_THAT(errors.lines(), testing::IsEmpty());
}

TEST_F(AuthoredWeaponsTest, EveryActionOfAHeroNotifiesItsCores) {
  using enum ResEffectType;
  const struct {
    int number;
    ResEffectType begins, ends, hits;
  } actions[] = {{1, WeaponRoll, WeaponRollEnd, WeaponRollHit},
                 {2, WeaponNormal1, WeaponNormal1End, WeaponNormal1Hit},
                 {3, WeaponNormal2, WeaponNormal2End, WeaponNormal2Hit},
                 {4, WeaponNormal3, WeaponNormal3End, WeaponNormal3Hit},
                 {5, WeaponSpecial, WeaponSpecialEnd, WeaponSpecialHit}};
  std::set<ResEffectType> seen;
  for (const auto& action : actions)
    for (const ResEffectType type : {action.begins, action.ends, action.hits})
      replaceEffect(type).event = [&seen, type](const EffectCall&) { seen.insert(type); };
  for (const int weapon : {acorn, bulb}) {
    // Otherwise actions seen with the first weapon would count for the second.
    seen.clear();
    begin(weapon, {}, {2});
    // Eight blows in quick succession lead through all three normal attacks, and the monster at 2
    // is there to be hit.
    for (int blow = 0; blow < 8; ++blow) act(CommandID::NormalAttack, 0.25);
    for (const CommandID command : {CommandID::SpecialAttack, CommandID::Roll}) {
      // A fresh start keeps the action before from delaying this command.
      begin(weapon, {}, {2});
      act(command, 1);
    }
    for (const auto& action : actions)
      EXPECT_THAT(seen, testing::IsSupersetOf({action.begins, action.ends, action.hits}))
          << weapon * 1000 + action.number;
  }
}

TEST_F(AuthoredWeaponsTest, BulbHitsInEveryDirectionFromWhereSheStands) {
  for (int degrees = 0; degrees < 360; degrees += 45) {
    begin(bulb, {1201}, {});
    // The monster stands exactly at the sword's attack radius, in steps of 45 degrees around the
    // hero.
    const engine::Vec3 pos =
        engine::rotateAboutUp({0, 0, GameConfig::SwordAttackRadius}, static_cast<float>(degrees));
    enemy(101, {pos.x, pos.z});
    pass(0.7);
    for (int blow = 0; blow < 8; ++blow) {
      // The target is handed over and no stick direction is given, so the hero has to turn by
      // herself.
      hero().autoCommands.AutoAttack(actors().GetCampActors(EntityCamp::Enemy).front());
      pass(0.2);
    }
    EXPECT_GE(count(bladeWave), 3) << degrees;
    // She must reach the monster without stepping towards it.
    EXPECT_LT(glm::length(hero().position()), 0.1f) << degrees;
  }
}

TEST_F(AuthoredWeaponsTest, TheBashThrowsANutAndThePirouetteHitsTwice) {
  begin(acorn, {}, {6});
  act(CommandID::SpecialAttack, 2);
  EXPECT_GE(count(101), 1);
  begin(bulb, {}, {2, -2});
  act(CommandID::SpecialAttack, 1);
  // Two monsters on opposite sides, each hit twice, make 4.
  EXPECT_EQ(count(10005), 4);
}

TEST_F(AuthoredWeaponsTest, ThePooledBasicWaveTakesItsLifetimeAndSizeFromEachLaunch) {
  begin(bulb, {1201}, {});
  const auto launch = [&](int id) {
    pass(2);  // The wave before has returned to the pool.
    SkillEffect::Event(&hero(), &hero(), id);
    // The newest flying object is the wave just launched. Lifetime is returned as the difference
    // from its row and size as the ratio to it, so an unchanged wave gives 0 and 1.
    const FOData& data = FlyingObjectManager::Instance().FOs().back()->data;
    return std::pair(data.LifeTime - data.res.lifetime, data.size().x / data.res.size.x);
  };
  // The core is notified before and after the shared size grows by 50, so a size that a pooled
  // wave kept would show in the ratios below.
  hero().BuffManager.OnNormalAttack(1);
  game->misc.Common.ApplyArgumentsChange(0, &CoreArguments::Size, 50);
  hero().BuffManager.OnNormalAttack(1);
  game->misc.Weapon.ApplyArgumentsChange(0, 1, 0.5f);
  // Only the basic wave lives 0.5 seconds longer; the advanced one keeps the lifetime of its row.
  EXPECT_THAT(launch(WeaponConst::SwordBlastBasic), testing::Pair(testing::FloatNear(0.5f, 0.001f), 1));
  EXPECT_THAT(launch(WeaponConst::SwordBlastAdvanced), testing::Pair(0, 1));
  game->misc.Reset();
  // After the reset the basic wave is back to its row's lifetime, so nothing of the longer launch
  // has stuck to the pooled object.
  EXPECT_THAT(launch(WeaponConst::SwordBlastBasic), testing::Pair(0, 1));
}

}  // namespace
}  // namespace game
