// A fight in which the skill effects of the striking skills only record their calls. Their visual effects and
// sounds are the game's own.
#pragma once

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <filesystem>
#include <vector>

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/entity_data.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/effects/effect_manager.h"
#include "skills/skills_fight.h"

namespace game {

class StrikesFight : public SkillsFight {
 protected:
  static constexpr int coreRow = 1, attractionRow = 2;
  static constexpr double step = 1.0 / 64;  // exact, so that a frame can fall on a due time

  struct Call {
    int effect, target;
    bool hasSource;
    double time;  // since the core was given
    SkillEffectExpansionStruct ext;
  };

  StrikesFight() {
    namespace fs = std::filesystem;
    fs::create_directories(effectsFolder());
    fs::copy(fs::path(CONTENT_FOLDER) / "builtin/SO/EffectSOs", effectsFolder());
  }

  std::filesystem::path effectsFolder() const { return content.folder() / "builtin/SO/EffectSOs"; }

  void beginWith(std::string_view type, const std::vector<float>& args) {
    using namespace ElementConst;
    std::string effects = R"({"id": 720102, "type": "Buff", "args": ["2"]})";
    for (const int id : {BurnBuffID, ElectrificationBuffID, HeavyBuffID, MeteorID, MeteorBuffID,
                         FallingStarDamageID, ThunderFieldDamageID, EarthSpikeDamageID, SpikeHitBack})
      effects += fmt::format(R"(, {{"id": {}, "type": "Hurt"}})", id);
    begin(effects,
          fmt::format(R"({{"id": 1, "type": "{}", "args": ["{}"]}}, {{"id": 2, "type": "ThunderAttraction"}})",
                      type, fmt::join(args, R"(", ")")),
          step);
    replaceEffect(ResEffectType::Hurt).event = [this](const EffectCall& call) {
      calls.push_back({call.effect.id, call.target->Data->Uid, call.source != nullptr, now() - began, call.ext});
      if (onCall) onCall();
    };
    give(hero(), coreRow);
    frames(2);
    began = now();
  }

  BaseCoreBuff& core() { return *hero().BuffManager.CoreBuffs().front(); }
  void change(Slot slot, float by) { core().ApplyArgumentsChange(1, slot, by); }

  // Returns a monster that is alive already. It stays wherever the test puts it.
  BaseActor& standing(engine::Vec2 at) {
    BaseActor& monster = enemy(rock, at);
    while (!monster.IsAlive()) frame();
    monster.data.IsMoveable = false;
    began = now();
    return monster;
  }

  void clearLevel() {
    game->effects.Reset();
    actors().ClearExceptPlayer();
  }

  template <class Value>
  std::vector<Value> of(int effect, Value Call::*member) const {
    std::vector<Value> values;
    for (const Call& call : calls)
      if (call.effect == effect) values.push_back(call.*member);
    return values;
  }
  std::vector<int> effectsRun() const {
    std::vector<int> ids;
    for (const Call& call : calls) ids.push_back(call.effect);
    return ids;
  }

  // Returns the objects of the running visual effects with this name.
  std::vector<const engine::Object*> playing(std::string_view name) {
    constexpr int mostIds = 300;
    std::vector<const engine::Object*> found;
    for (int id = 0; id < mostIds; ++id)
      if (const EffectNode* node = game->effects.GetEffectNode(id))
        if (&node->info() == game->effects.GetEffectInfo(name)) found.push_back(node->effectObj());
    return found;
  }

  std::vector<Call> calls;
  std::function<void()> onCall;
  double began = 0;
};

}  // namespace game
