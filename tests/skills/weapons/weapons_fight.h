// A fight for tests of the weapons' cores. Every skill effect that they run is recorded instead of being run.
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/weapon_const.h"
#include "framework/event_system.h"
#include "framework/tables/rows/effect_type.h"
#include "skills/skills_fight.h"
#include "skills/weapons/weapon_content.h"

namespace game {

class WeaponsFight : public SkillsFight {
 protected:
  struct Call {
    int id;
    const BaseEntity* target;
    SkillEffectExpansionStruct ext;
  };

  void beginWith(std::string_view buffs) {
    std::string rows;
    const auto addRow = [&](int id) {
      rows += fmt::format(R"({}{{"id": {}, "type": "Interrupt"}})", rows.empty() ? "" : ",", id);
    };
    for (const int id : WeaponContent::skillEffects) addRow(id);
    for (const int id : {ElementConst::ElectrificationBuffID, ElementConst::ParasiticBuffID}) addRow(id);
    begin(rows, buffs);
    replaceEffect(ResEffectType::Interrupt).event = [this](const EffectCall& call) {
      calls.push_back({call.effect.id, call.target, call.ext});
    };
    iconListener_ = game->events.AddListener(EventType::BuffIcon,
                                             [this](EventArguments args) { icons.push_back(args[3].number()); });
    pass(0.6);  // The hero spawns.
    hero().RePos({0, 0, 0});
  }

  // Changes a slot of the run's bonuses, or of a core as a card does.
  void bonus(Slot slot, float value) { game->misc.Common.ApplyArgumentsChange(0, slot, value); }
  void upgrade(CoreBuffType core, Slot slot, float value) { cores().ApplyCoreBuffChange(core, 0, slot, value); }
  BuffManager& cores() { return hero().BuffManager; }

  std::vector<int> ids() const {
    std::vector<int> all;
    for (const Call& call : calls) all.push_back(call.id);
    return all;
  }
  std::vector<Call> callsOf(int id) const {
    std::vector<Call> all = calls;
    std::erase_if(all, [id](const Call& call) { return call.id != id; });
    return all;
  }

  static constexpr int duplicateSlot = 11;
  std::vector<Call> calls;
  std::vector<int> icons;  // the counts that were shown

 private:
  engine::Registration iconListener_;
};

}  // namespace game
