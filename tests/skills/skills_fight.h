// A Fight with a few monsters, for tests of effects and buffs. Pass the rows that a test needs to begin():
//
//   begin(R"({"id": 1, "type": "Stiff", "args": ["250.9"]})");
//   SkillEffect::Event(&hero(), &enemy(mob), 1);
#pragma once

#include <gmock/gmock.h>

#include "engine/core/log.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/resources_manager.h"
#include "support/fight.h"

namespace game {

// The constructor writes only the actors; begin() adds the effects and buffs of the test and
// starts the game, so it has to come before hero() and give().
class SkillsFight : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7, rock = 8, boss = 9;

  SkillsFight() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "stiffable": true},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 1000, "atk": 100, "movespeed": 3, "stiffable": true,
       "interruptable": true, "receiveStuck": true, "critRatio": 0},
      {"id": 8, "name": "rock", "actorType": "Mob", "hp": 1000, "isBackPush": true},
      {"id": 9, "name": "boss", "actorType": "Boss", "hp": 1000}])");
    content.write("ResCMDMapper", R"([{"id": 1}])");
  }

  // Starts the game with these rows of ResSkillEffect and ResBuff.
  void begin(std::string_view effects, std::string_view buffs = "", double step = 1.0 / 60) {
    // The brackets make a JSON array of the rows, so several rows need commas between them and no
    // rows give an empty table. All content is written before start().
    content.write("ResSkillEffect", "[" + std::string(effects) + "]");
    content.write("ResBuff", "[" + std::string(buffs) + "]");
    start(step);
    hero();
  }

  // The row must exist, as it is dereferenced at once. The returned buff can be cast to the class
  // that the test has registered for its type.
  BaseBuff* give(BaseActor& actor, int buff, BaseEntity* source = nullptr) {
    return actor.reactions.AddBuff(source, *game->tables.GetResBuff(buff));
  }

  // Built before the constructor's body, so warnings from that point on are recorded.
  engine::LogRecorder log{engine::LogLevel::Warning};
};

// A core without a skill, which records every notification.
class ListeningCore final : public BaseCoreBuff {
 public:
  // Keeps a reference to the list, which must therefore outlive the core. Several cores can write
  // to the same list, which then shows their order.
  ListeningCore(CoreBuffType type, std::vector<std::string>& notifications, bool isAppended = false)
      : BaseCoreBuff(type, ResElementType::Fire, isAppended), notifications_(notifications) {}

  void OnKillingActor(BaseEntity*) override { note("kill"); }
  void OnRollingAction() override { note("roll"); }
  void OnNormalAttack(int number) override { note("attack", number); }
  void OnSpecialAttack() override { note("special"); }
  void OnRollingActionEnd() override { note("roll ends"); }
  void OnNormalAttackEnd(int number) override { note("attack ends", number); }
  void OnSpecialAttackEnd() override { note("special ends"); }
  // The flag becomes a number: "roll hits 1" for the first hit and "roll hits 0" for later ones.
  void OnRollingActionHit(BaseEntity*, bool first) override { note("roll hits", first); }
  void OnSpecialAttackHit(BaseEntity*, bool first) override { note("special hits", first); }
  void OnNormalAttackHit(int number, BaseEntity*, bool first) override {
    // Puts both values into one number: the first hit of attack 3 is noted as 31, a later one as
    // 30.
    note("attack hits", number * 10 + first);
  }
  void OnFlyingObjectDeath() override { note("shot dies"); }
  void OnFlyingObjectHit(BaseEntity*, bool first) override { note("shot hits", first); }

  // Returns the plain argument, without any shortening by cards or haste.
  float CD() const override { return argument(&CoreArguments::CoolDown); }

 private:
  // A negative number stands for none, so note("roll") gives "roll" and note("attack", 2) gives
  // "attack 2". Zero is written out, as it is a real value for the flags.
  void note(std::string_view what, int number = -1) {
    notifications_.push_back(number < 0 ? std::string(what) : fmt::format("{} {}", what, number));
  }
  std::vector<std::string>& notifications_;
};

}  // namespace game
