/*
 * Keeps a record of each boss fight, updated once a frame, and writes them all as JSON. The last
 * record is the current fight until it is marked as over; a living boss seen after that opens a
 * new one.
 */
#include "app/scenes/run/boss_watch.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/timer.h"

namespace game {

// Nothing changes any more once the hero has fallen.
void BossWatch::Update(const ActorManager& actors) {
  const BaseActor* hero = actors.PlayerActor();
  const bool isInFight = !fights_.empty() && !fights_.back().isOver;
  if (!hero) return;
  // Tested before the boss, so a fight in which both fall in the same frame does not count as won.
  // It stays open, which is how json() knows that the run ended there.
  if (hero->IsDead()) {
    if (isInFight) fights_.back().lowestHealth = 0;
    return;
  }
  const BaseActor* boss = actors.FindBoss();
  if (!boss || !boss->IsAlive()) {
    if (isInFight) fights_.back().isOver = true;
    return;
  }
  if (!isInFight) fights_.push_back({.boss = boss->data.ResId, .phases = {}});
  Fight& fight = fights_.back();
  fight.seconds += Timer::Instance().DeltaTime();
  // A hero with 30 of 120 points has a share of 0.25; healing does not raise the lowest value
  // again.
  fight.lowestHealth = std::min(fight.lowestHealth, static_cast<double>(hero->data.CurHp) / hero->data.MaxHP());
  const ResAIGroup* phase = boss->ActorAIModule.state().CurResAIGroup;
  // A phase that comes back is not counted twice.
  if (phase && std::ranges::find(fight.phases, phase) == fight.phases.end()) fight.phases.push_back(phase);
}

std::string BossWatch::json() const {
  std::vector<std::string> bosses;
  bosses.reserve(fights_.size());
  for (const Fight& fight : fights_)
    bosses.push_back(fmt::format(R"({{"boss":{},"won":{},"seconds":{:.1f},"lowestHealth":{:.2f},"phases":{}}})",
                                 fight.boss, fight.isOver, fight.seconds, fight.lowestHealth,
                                 fight.phases.size()));
  return fmt::format(R"("atBoss":{},"bosses":[{}])", !fights_.empty() && !fights_.back().isOver,
                     fmt::join(bosses, ","));
}

}  // namespace game
