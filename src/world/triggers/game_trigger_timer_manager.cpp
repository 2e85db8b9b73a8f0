/*
 * A timer keeps the game time at which it started and its length, and has expired once the
 * difference reaches that length. Expired timers post their event through the running game's
 * trigger manager and are then dropped, so each posts once.
 */
#include "world/triggers/game_trigger_timer_manager.h"

#include "framework/game_manager.h"
#include "framework/timer.h"
#include "world/triggers/game_trigger_manager.h"

namespace game {
namespace {

std::int64_t gameTimeMs() { return static_cast<std::int64_t>(Timer::Instance().elapsedTime() * 1000); }

}  // namespace

void GameTriggerTimerManager::AddTimer(std::string_view name, int ms, std::int64_t owner) {
  timers_.push_back({std::string(name), ms, gameTimeMs(), owner});
}

void GameTriggerTimerManager::RemoveTimers(std::int64_t owner) {
  std::erase_if(timers_, [&](const GameTriggerTimer& timer) { return timer.owner == owner; });
}

// Posting only sets latches, so the list can't change while it is walked.
void GameTriggerTimerManager::update() {
  // The time is read once for both passes. With two readings, a timer could expire between them
  // and be erased without its event.
  const auto hasExpired = [now = gameTimeMs()](const GameTriggerTimer& timer) {
    return now - timer.startMS >= timer.ms;
  };
  for (const GameTriggerTimer& timer : timers_)
    if (hasExpired(timer))
      GameManager::Instance().triggerMgr->TriggerConditionForTriggerCountDown(timer.name, timer.ms);
  std::erase_if(timers_, hasExpired);
}

}  // namespace game
