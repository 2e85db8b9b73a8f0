// A profile with small tables of its own, a clock that the test sets, and a save folder in which the game can be
// restarted any number of times.
#pragma once

#include <gmock/gmock.h>

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/files/files.h"
#include "framework/event_system.h"
#include "framework/tables/content.h"
#include "profile/player.h"
#include "support/test_game.h"

namespace game {

class ProfileFixture : public testing::Test {
 protected:
  ProfileFixture();

  void start();  // ends the game, if one is running, and starts it at the time `now_`
  void startWith(const PlayerSave& record);
  PlayerSave veteran() const;  // a sound record of a player who has reached chapter 3 and owns nothing

  void pass(std::int64_t seconds);  // moves the clock, also backwards, and updates the profile once

  PlayerSave saved() const;
  bool savesOnce(const std::function<void()>& step) const;
  Reward wealth() const;

  // Collects each event of this type in `posted_`, as its arguments joined by commas.
  void listenTo(EventType type);

  const engine::TemporaryFolder folder_;
  Content content_;
  std::int64_t now_;
  std::optional<TestGame> game_;
  Player* player_ = nullptr;
  std::vector<std::string> posted_;
  std::vector<engine::Registration> listeners_;
};

std::string textOf(const PlayerSave& record);  // for comparing records with a readable difference

}  // namespace game
