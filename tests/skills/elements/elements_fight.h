// A Fight with the game's own statuses and reactions. The hero has an attack of 100 and never hits critically.
#pragma once

#include <gmock/gmock.h>

#include <initializer_list>
#include <utility>

#include "engine/core/log.h"
#include "entities/buffs/base_buff.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/resources_manager.h"
#include "support/fight.h"

namespace game {

// The constructor only prepares the content. A test has to call begin() or beginWithDummies()
// before it uses hero(), foe() or game->misc.
class ElementsFight : public testing::Test, protected Fight {
 protected:
  // The three ids match the monster rows that beginWithDummies() writes; health is what foe() sets
  // and takeDamage() refills.
  static constexpr int mob = 7, elite = 8, boss = 9, health = 10000;
  static constexpr int burn = ElementConst::BurnBuffID, electrification = ElementConst::ElectrificationBuffID,
                       heavy = ElementConst::HeavyBuffID, parasitic = ElementConst::ParasiticBuffID,
                       toxic = ElementConst::ToxicBuffID;

  ElementsFight() { takeAuthoredContent(); }

  // Starts the game with monsters that have no body and do nothing.
  void beginWithDummies() {
    // The rows have to be written before begin() starts the game. A speed of 10 makes a slowdown
    // easy to read: 7 is 30% less.
    content.write("ResActor", R"([{"id": 1, "actorType": "Hero", "cmdMapperID": 1},
      {"id": 7, "actorType": "Mob", "movespeed": 10, "stiffable": true},
      {"id": 8, "actorType": "Elite", "stiffable": true}, {"id": 9, "actorType": "Boss", "stiffable": true}])");
    begin();
  }

  void begin() {
    start();
    game->misc.Reset();
    // With an attack of 100, damage reads as a percentage of the attack.
    hero().data.GetAttribute(EntityAttributeMap::Attack).ChangeBaseValue(100);
    hero().data.GetAttribute(EntityAttributeMap::CritRatio).ChangeBaseValue(0);
    hero().RePos({0, 0, -15});
  }

  // Adds another foe at each call. CurHp is set along with the maximum, so takeDamage() counts
  // from zero.
  BaseActor& foe(engine::Vec2 position = {0, 0}, int id = mob) {
    BaseActor& actor = enemy(id, position);
    actor.data.GetAttribute(EntityAttributeMap::MaxHP).ChangeBaseValue(health);
    actor.data.CurHp = health;
    return actor;
  }

  // The effects come from the hero, one after another without time between them, so their order
  // decides the reaction: {electrification, heavy} makes stone.
  void give(BaseActor& actor, std::initializer_list<int> effects, const SkillEffectExpansionStruct& ext = {}) {
    for (const int effect : effects) SkillEffect::Event(&hero(), &actor, effect, ext);
  }

  // Returns the damage that the actor has taken since the last call.
  static int takeDamage(BaseActor& actor) { return health - std::exchange(actor.data.CurHp, health); }

  // Adds up the stacks of all buffs of the type. One that is due for removal may still be in the
  // list, so it is skipped.
  static int stacks(const BaseActor& actor, ResBuffType type) {
    int sum = 0;
    for (const auto& buff : actor.BuffManager.buffs())
      if (buff->res->type == type && !buff->NeedDestroy()) sum += buff->Stack;
    return sum;
  }

  // ApplyArgumentsChange() adds to the value, so the difference is passed: going from 5 to 3
  // applies -2. The change lasts until the block is reset.
  static void setSlot(BaseMisc& block, Slot slot, float value) {
    block.ApplyArgumentsChange(1, slot, value - block.GetArgValue(slot));
  }

  // As a member it is built before the constructor's body runs, so errors from preparing the
  // content are recorded too.
  engine::LogRecorder log{engine::LogLevel::Error};
};

}  // namespace game
