// A fight with a hero and the game's RogueManager. Write the cards, call start(), and begin a run.
#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <vector>

#include "entities/buffs/battle_misc.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "progression/rogue_manager.h"
#include "support/fight.h"
#include "support/load_log.h"

namespace game {

class CardsFixture : public testing::Test, public LoadLog, public Fight {
 protected:
  RogueManager& cards() { return *game->manager.RogueManager; }
  Player& player() { return game->player; }

  // Does what the states Preparing and Game do, with a new hero.
  void beginRun(int weapon = 1) {
    cards().Reset();
    game->misc.Reset();
    actors().Reset();
    hero();
    cards().InitWeaponCard(weapon);
  }

  // Takes these cards after the ones that the hero holds, whether or not they could be offered.
  void take(const std::vector<int>& ids) {
    std::vector<int>& saved = player().QuickSave.RogueCard;
    saved = player().run.cards;
    saved.insert(saved.end(), ids.begin(), ids.end());
    cards().ReadQuickSave();
  }

  // The default asks for so many cards that the offer holds all that can be drawn.
  std::vector<int> offer(int number = 100) {
    EXPECT_TRUE(cards().RandomCardPool(number));
    return idsOf(cards().CurrenOptionalDisplayCards);
  }

  void choose(int id) {
    const std::vector<int> offered = offer();
    ASSERT_THAT(offered, testing::Contains(id));
    EXPECT_EQ(cards().ChooseCard(static_cast<int>(std::ranges::find(offered, id) - offered.begin()))->Id, id);
  }

  static std::vector<int> idsOf(const std::vector<RogueCardDisplay>& displays) {
    std::vector<int> ids;
    for (const RogueCardDisplay& display : displays) ids.push_back(display.Id);
    return ids;
  }
};

}  // namespace game
