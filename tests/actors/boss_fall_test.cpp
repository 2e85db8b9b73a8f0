// A boss's fall ends the fight around him.
#include <algorithm>

#include "actors/boss_fight.h"
#include "combat/emitters/emitter_manager.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/summons/base_summon.h"
#include "combat/summons/summon_manager.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"

namespace game {
namespace {

class BossFallTest : public BossFight {
 protected:
  static constexpr int stoker = 530, lateGroup = 531, throwsCoals = 530007, coalRain = 102101;

  // Adds up flying objects, emitters and summons, so that zero means nothing of any kind is left.
  static std::size_t inFlight() {
    const GameManager& managers = GameManager::Instance();
    return FlyingObjectManager::Instance().FOs().size() + managers.EmitterManager->emitters().size() +
           managers.SummonManager->Summons().size();
  }
  // Needs the buff that gives the hero his Fire core; without it there is no core buff to use.
  void castCoalRain() { hero().BuffManager.GetCoreBuff(CoreBuffType::Fire)->OnUse(); }
};

TEST_F(BossFallTest, NothingFliesBurnsOrHurtsUntilTheNextFight) {
  BaseActor& boss = meetIdle(stoker);
  hero().reactions.AddBuff(&hero(), *game->tables.GetResBuff(coalRain));
  castCoalRain();
  boss.ActorAIModule.SetAIGroupID(lateGroup);
  order(boss, throwsCoals);
  // The fall is tested in the middle of a fight: something is in flight, and the boss has already
  // been hurt.
  const auto isFighting = [&] { return inFlight() > 0 && boss.data.CurHp < boss.data.MaxHP(); };
  for (const double end = now() + 10; !isFighting() && now() < end; frame()) {
  }
  ASSERT_TRUE(isFighting());

  boss.reactions.KillSelf();
  // The managers get two frames to clear up. After that, a single leftover in any frame of the
  // next 2 seconds fails the test.
  frames(2);
  const int health = hero().data.CurHp;
  for (const double end = now() + 2; now() < end; frame()) ASSERT_EQ(inFlight(), 0);
  EXPECT_EQ(hero().data.CurHp, health);
  EXPECT_TRUE(std::ranges::none_of(boss.BuffManager.buffs(),
                                   [](const auto& buff) { return buff->res->tag == ResBuffTagType::Debuff; }));

  pass(20);  // The skill has cooled down.
  BaseActor& next = meetIdle(stoker);
  // The buff isn't added again, so the hero has kept his core, and the clearing after the first
  // fall must not stop new attacks.
  castCoalRain();
  pass(3);
  EXPECT_LT(next.data.CurHp, next.data.MaxHP());
}

}  // namespace
}  // namespace game
