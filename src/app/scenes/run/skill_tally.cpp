/*
 * Counts buffs by wrapping the function that makes each type, and casts by comparing the cores'
 * cooldowns and charges from frame to frame. Both end up in maps by type, which json writes out
 * together with the player's own damage record.
 */
#include "app/scenes/run/skill_tally.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <vector>

#include "actors/base_actor.h"
#include "app/game_core.h"
#include "engine/data/field_type.h"
#include "engine/data/fields.h"
#include "entities/buffs/base_core_buff.h"

namespace game {
namespace {

std::string_view tallyKey(const std::string& name) { return name; }
std::string_view tallyKey(ResBuffType type) {
  return ResBuff::fields().find("type")->type->choices[static_cast<std::size_t>(type)];
}

// Keys are written without escaping, so they must not contain quotes or backslashes.
std::string toJsonObject(const auto& counts) {
  std::vector<std::string> members;
  members.reserve(counts.size());
  for (const auto& [key, count] : counts) members.push_back(fmt::format(R"("{}":{})", tallyKey(key), count));
  return fmt::format("{{{}}}", fmt::join(members, ","));
}

}  // namespace

SkillTally::SkillTally(GameCore& core) : core_(core) {
  // Indexing creates an entry of 0 for every type, so buffs that never occur show up in the
  // report. The reference stays valid because a std::map doesn't move its elements.
  for (auto& [type, kind] : core.battle.buffs.of)
    kind.make = [&count = buffs_[type], make = kind.make] {
      ++count;
      return make();
    };
}

// A cast starts a cooldown or takes a charge.
void SkillTally::Update() {
  const BaseActor* hero = core_.battle.actors.PlayerActor();
  if (!hero) return;
  for (const auto& core : hero->BuffManager.CoreBuffs()) {
    const Readiness now{core->GetCurrentCD(), core->GetCharge()};
    // A core seen for the first time is compared with itself, so it counts no cast.
    Readiness& seen = seen_.try_emplace(core->res->type, now).first->second;
    // Charges from 2 to 1, or a cooldown from 0 to 8 with equal charges, is a cast. A cooldown
    // that restarts as a charge comes back is not.
    if (now.charges < seen.charges || (now.charges == seen.charges && now.cooldown > seen.cooldown))
      ++casts_[core->res->type];
    seen = now;
  }
}

std::string SkillTally::json() const {
  return fmt::format(R"({{"buffs":{},"casts":{},"damage":{}}})", toJsonObject(buffs_), toJsonObject(casts_),
                     toJsonObject(core_.player.Statics.SkillHurtRecord()));
}

}  // namespace game
