/*
 * Measures one run by comparing the game's state with what it remembered a frame earlier. Wounds,
 * rooms and choices are polled in Update, while used objects report through a hook that is wrapped
 * for the watch's lifetime. Every sign ends in getOn, which resets the quiet time that isStuck
 * compares with the patience.
 */
#include "app/scenes/run/run_watch.h"

#include "actors/base_actor.h"
#include "app/game_core.h"

namespace game {

RunWatch::RunWatch(GameCore& core, double patience)
    : core_(core), patience_(patience), succeeded_(core.battle.interactables.hooks.succeeded) {
  // The hook keeps a pointer to this watch, so the destructor must put the former one back before
  // the watch is gone.
  core_.battle.interactables.hooks.succeeded = [this] {
    succeeded_();
    getOn();
  };
}

RunWatch::~RunWatch() { core_.battle.interactables.hooks.succeeded = std::move(succeeded_); }

void RunWatch::Update() {
  const Timer& timer = core_.services.timer;
  ++frames_;
  if (!core_.IsGameOver) seconds_ += timer.DeltaTime();
  quiet_ += timer.isStopped() ? timer.frameTime() : timer.DeltaTime();  // Time may be stopped for good.
  // Three separate checks, because each also renews its own memory. Joined by "or", a skipped one
  // would report an old change later.
  if (hasNewWound()) getOn();
  if (hasNewRoom()) getOn();
  if (hasChosen()) getOn();
}

void RunWatch::getOn() {
  quiet_ = 0;
  ++signs_;
}

bool RunWatch::isStuck() const {
  if (quiet_ >= patience_) return true;
  const UIManager& ui = core_.services.ui;
  // An open result panel explains why the game is over, so only the patience counts then.
  if (ui.UIisOpen(PanelType::Victory) || ui.UIisOpen(PanelType::Defeat)) return false;
  return core_.IsGameOver || core_.player.run.level > core_.player.run.levels;
}

bool RunWatch::hasNewWound() {
  long long missing = 0;
  for (const auto& actor : core_.battle.actors.Actors()) missing += actor->data.MaxHP() - actor->data.CurHp;
  // The sum is stored even when it falls by healing or because an actor leaves. If it drops from
  // 30 to 10, the next wound of 5 makes 15 and counts.
  return missing > std::exchange(missingHP_, missing);
}

bool RunWatch::hasNewRoom() {
  const RunState& run = core_.player.run;
  // Pairs compare the level first, so level 2, room 0 lies beyond level 1, room 7. Going back to
  // an earlier room is no sign.
  const std::pair place(core_.battle.rooms.level().level, run.room);
  if (!run.isInRoom || place <= furthest_) return false;
  furthest_ = place;
  ++rooms_;
  return true;
}

// Gold that comes in is a sign too, but only after a wound.
bool RunWatch::hasChosen() {
  const Choices now{.cards = core_.cards.CurrentCardsIDs().size(),
                    .lesson = core_.guide.CurGuideChapterID() * 100 + core_.guide.CurGuideStepID(),
                    .gold = core_.player.Res.Gold(),
                    .emblems = core_.player.Res.EvolutionEmblem()};
  return now != std::exchange(choices_, now);
}

}  // namespace game
