// A fight for the tests of one core, with the game's own visual effects. Every skill effect that a core runs by a
// fixed id is recorded and does nothing else, so the monsters stay alive and in place.
#pragma once

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <filesystem>
#include <set>
#include <vector>

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "presentation/effects/effect_manager.h"
#include "skills/cores/core_content.h"
#include "skills/skills_fight.h"

namespace game {

class CoreFight : public SkillsFight {
 protected:
  static constexpr int coreBuff = 1, duplicateSlot = 11;

  struct Call {
    int id;
    int source, target;  // uids; -1 for none
    SkillEffectExpansionStruct ext;
    int times;
    double time;  // seconds since the core was given
  };

  // Starts the game and gives the hero a core of this type.
  template <class Core>
  Core& beginWith(std::string_view type, const std::vector<float>& args, std::string_view moreBuffs = "",
                  double step = 1.0 / 60) {
    namespace fs = std::filesystem;
    fs::copy(fs::path(CONTENT_FOLDER) / "builtin", content.folder() / "builtin",
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    fs::create_directory_symlink(fs::path(CONTENT_FOLDER) / "common", content.folder() / "common");

    std::set<int> ids{ElementConst::ElectrificationBuffID, ElementConst::HeavyBuffID, ElementConst::ToxicBuffID};
    ids.insert(std::begin(CoreContent::skillEffects), std::end(CoreContent::skillEffects));
    begin(fmt::format(R"({{"type": "Hurt", "id": {}}})", fmt::join(ids, R"(}, {"type": "Hurt", "id": )")),
          fmt::format(R"({{"id": {}, "type": "{}", "args": ["{}"]}}{}{})", coreBuff, type,
                      fmt::join(args, R"(", ")"), moreBuffs.empty() ? "" : ",", moreBuffs),
          step);
    const auto record = [this](const EffectCall& call) {
      const auto uid = [](const BaseEntity* entity) { return entity ? entity->Data->Uid : -1; };
      calls.push_back({call.effect.id, uid(call.source), uid(call.target), call.ext, call.times, now() - begun_});
      if (afterCall) afterCall();
    };
    replaceEffect(ResEffectType::Hurt) = {.event = record, .multiEvent = record};
    game->misc.Reset();
    frames(2);
    begun_ = now();
    return dynamic_cast<Core&>(*give(hero(), coreBuff, &hero()));
  }

  // Returns the uids of monsters that are alive at these places. Afterwards the recorded times count from now.
  std::vector<int> addMonsters(std::initializer_list<engine::Vec2> places) {
    std::vector<int> uids;
    for (const engine::Vec2 place : places) uids.push_back(enemy(mob, place).data.Uid);
    frames(2);
    begun_ = now();
    return uids;
  }
  BaseActor& actor(int uid) { return *actors().GetActorByUid(uid); }

  std::vector<Call> callsOf(int id) const {
    std::vector<Call> found;
    std::ranges::copy_if(calls, std::back_inserter(found), [id](const Call& call) { return call.id == id; });
    return found;
  }
  template <class T>
  std::vector<T> each(int id, T Call::*member) const {
    std::vector<T> values;
    for (const Call& call : callsOf(id)) values.push_back(call.*member);
    return values;
  }
  std::vector<int> targetsOf(int id) const { return each(id, &Call::target); }
  std::vector<double> timesOf(int id) const { return each(id, &Call::time); }

  // Matches times that are at most a few frames from these.
  static auto areAbout(const std::vector<double>& times) {
    return testing::Pointwise(testing::DoubleNear(0.06), times);
  }

  void grantRepeats(int count) {
    game->misc.Common.ApplyArgumentsChange(0, duplicateSlot, 100 * static_cast<float>(count));
  }

  std::vector<Call> calls;
  std::function<void()> afterCall;

 private:
  double begun_ = 0;
};

}  // namespace game
