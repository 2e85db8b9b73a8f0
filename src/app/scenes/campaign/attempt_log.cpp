#include "app/scenes/campaign/attempt_log.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "app/game_core.h"
#include "profile/growth/rating.h"

namespace game {

void AttemptLog::begin(const GameCore& game) {
  const Player& player = game.player;
  const int weapon = player.Weapon.curWeaponId();
  bosses_ = {};
  seconds_ = 0;
  hero_ =
      fmt::format(R"("chapter":{},"weapon":{},"heroLevel":{},"talents":{},"rating":{})", player.stage(), weapon,
                  player.Heroes.level(), player.Talent.ActivedTalent().size(), GetPlayerPower(player, weapon));
}

void AttemptLog::Update(const GameCore& game) {
  if (hero_.empty() || game.IsGameOver) return;
  seconds_ += game.services.timer.DeltaTime();
  bosses_.Update(game.battle.actors);
}

void AttemptLog::end(bool isWon) {
  if (hero_.empty()) return;
  ended_.push_back(fmt::format(R"({{{},"result":"{}","seconds":{:.1f},{}}})", hero_, isWon ? "victory" : "defeat",
                               seconds_, bosses_.json()));
  hero_.clear();
}

std::string AttemptLog::json() const { return fmt::format("[{}]", fmt::join(ended_, ",")); }

}  // namespace game
