// A fight in which all effects and buffs work. The rows that a test needs come with start():
//
//   begin(R"({"id": 1, "type": "Stiff", "args": ["250.9"]})");
//   SkillEffect::Event(&hero(), &enemy(mob), 1);
#pragma once

#include <gmock/gmock.h>

#include "actors/fight.h"
#include "engine/core/log.h"
#include "entities/buffs/base_core_buff.h"
#include "skills/buff_kinds.h"
#include "skills/skill_effects.h"

namespace game {

class SkillsFight : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7, rock = 8, master = 9;

  SkillsFight() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "stiffable": true},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 1000, "atk": 100, "movespeed": 3, "stiffable": true,
       "interruptable": true, "receiveStuck": true, "critRatio": 0},
      {"id": 8, "name": "rock", "actorType": "Mob", "hp": 1000, "isBackPush": true},
      {"id": 9, "name": "master", "actorType": "Boss", "hp": 1000}])");
    content.write("ResCMDMapper", R"([{"id": 1}])");
  }

  // Rows of ResSkillEffect and of ResBuff.
  void begin(std::string_view effects, std::string_view buffs = "", double step = 1.0 / 60) {
    content.write("ResSkillEffect", "[" + std::string(effects) + "]");
    content.write("ResBuff", "[" + std::string(buffs) + "]");
    start(step);
    addSkillEffects(game->skillEffects, hooks);
    addBuffKinds(game->buffs);
    hero();
  }

  BaseBuff* give(BaseActor& actor, int buff, BaseEntity* source = nullptr) {
    return actor.reactions.AddBuff(source, *game->tables.GetResBuff(buff));
  }

  SkillEffectHooks hooks;
  engine::LogRecorder log{engine::LogLevel::Warning};
};

// A core without a skill, which writes down all that it hears.
class ListeningCore final : public BaseCoreBuff {
 public:
  ListeningCore(CoreBuffType type, std::vector<std::string>& heard, bool isAppended = false)
      : BaseCoreBuff(type, ResElementType::Fire, isAppended), heard_(heard) {}

  void OnKillingActor(BaseEntity*) override { note("kill"); }
  void OnRollingAction() override { note("roll"); }
  void OnNormalAttack(int number) override { note("attack", number); }
  void OnSpecialAttack() override { note("special"); }
  void OnRollingActionEnd() override { note("roll ends"); }
  void OnNormalAttackEnd(int number) override { note("attack ends", number); }
  void OnSpecialAttackEnd() override { note("special ends"); }
  void OnRollingActionHit(BaseEntity*, bool first) override { note("roll hits", first); }
  void OnSpecialAttackHit(BaseEntity*, bool first) override { note("special hits", first); }
  void OnNormalAttackHit(int number, BaseEntity*, bool first) override {
    note("attack hits", number * 10 + first);
  }
  void OnFlyingObjectDeath() override { note("shot dies"); }
  void OnFlyingObjectHit(BaseEntity*, bool first) override { note("shot hits", first); }

  float CD() const override { return argument(CoolDown); }

 private:
  void note(std::string_view what, int number = -1) {
    heard_.push_back(number < 0 ? std::string(what) : fmt::format("{} {}", what, number));
  }
  std::vector<std::string>& heard_;
};

}  // namespace game
