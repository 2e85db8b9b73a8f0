// Plays many runs of random draws, and judges every offered card by its row alone.
#include <fmt/format.h>
#include <fmt/ranges.h>

#include <set>

#include "engine/core/random.h"
#include "framework/resources_manager.h"
#include "progression/cards_fixture.h"

namespace game {
namespace {

// faultOf works from the table's rows and the held list, not from the manager's pools, so a wrong
// pool cannot vouch for the cards drawn from it.
class RandomDrawsTest : public CardsFixture {
 protected:
  // Plays 10,000 runs, while the player goes from the first battle to the end, and returns the cards offered.
  std::set<int> play(int draws) {
    const ResRogueCardSO& table = *game->tables.SOLoader.GetSO<ResRogueCardSO>();
    constexpr int runs = 10'000, stages = 8;
    std::set<int> seen;
    for (int run = 0; run < runs; ++run) {
      // The runs share the stages 0 to 7: run 1249 gives 9992 / 10000 = 0, run 1250 gives 1 and
      // run 8750 gives 7. A card of chapter 8 therefore stays out of reach.
      if (const int stage = run * stages / runs; stage > player().maxStage()) player().setStage(stage);
      cards().Reset();
      cards().InitWeaponCard(1);
      for (int draw = 0; draw < draws; ++draw) {
        // The upper bound is exclusive, as the index drawn below needs, so the level is 4 or 5.
        // About one draw in four is in the boss room of level 5, which offers the best cards.
        player().run.level = random.range(4, 6);
        player().run.isInBossRoom = random.range(0, 2) == 0;
        const std::vector<int> offered = offer(3);
        for (const int id : offered) {
          seen.insert(id);
          const char* fault = std::ranges::count(offered, id) > 1 ? "is offered twice" : faultOf(table, id);
          if (!fault) continue;
          // ADD_FAILURE does not end the test. Returning here keeps one fault from being reported
          // thousands of times.
          ADD_FAILURE() << fmt::format("run {}: {} {}, with {}", run, id, fault, fmt::join(held(), " "));
          return seen;
        }
        if (!offered.empty()) cards().ChooseCard(random.range(0, static_cast<int>(offered.size())));
      }
    }
    return seen;
  }

  const char* faultOf(const ResRogueCardSO& table, int id) {
    const ResRogueCard& card = *table.find(id);
    const auto isHeld = [&](int other) { return std::ranges::find(held(), other) != held().end(); };
    if (isHeld(id)) return "is already held";
    // The first offer of a run ignores weight, so this rule suits only tables whose engine cards
    // have one, like the 9 of cards 10 to 14.
    if (card.weight == 0) return "has no weight";
    if (card.chapterRequire > player().maxStage()) return "belongs to a later chapter";
    // One held card of each inner group is enough: "20,21&12" asks for 20 or 21, and for 12 as
    // well.
    for (const std::vector<int>& group : card.GetPreCardsID())
      if (std::ranges::none_of(group, isHeld)) return "lacks a prerequisite";
    int engines = 0;
    for (const int other : held()) {
      const ResRogueCard& row = *table.find(other);
      // Exclusion is read from the held card's row. Card 10 bars 21, though row 21 says nothing of
      // it.
      if (std::ranges::count(row.exclusiveCardIDs, id) > 0) return "is excluded";
      engines += row.engineCard;
    }
    return card.engineCard && engines >= 3 ? "is a fourth engine card" : nullptr;
  }

  // Must return a reference: isHeld compares iterators from two calls, which is valid only within
  // one vector.
  const std::vector<int>& held() { return player().run.cards; }

  engine::Random random{15};
};

TEST_F(RandomDrawsTest, NoForbiddenCardOfATangledTableIsOffered) {
  content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1], "initCardGroup": [1]}])");
  // Some rows can't be reached. The starting card 1 excludes 2 and 3, 4 has no weight and so 5
  // lacks its prerequisite, 33 needs both 30 and 31 although these exclude each other, and 35
  // waits for chapter 8.
  content.write("ResRogueCard", R"([
    {"id": 1, "group": 1, "rank": 1, "level": 1, "exclusiveCardIDs": [2, 3]},
    {"id": 2, "weight": 9},
    {"id": 3, "weight": 9, "preCardIDs": "10,11"},
    {"id": 4},
    {"id": 5, "weight": 9, "preCardIDs": "4"},
    {"id": 10, "weight": 9, "quality": 2, "engineCard": true, "exclusiveCardIDs": [21]},
    {"id": 11, "weight": 9, "quality": 2, "engineCard": true},
    {"id": 12, "weight": 9, "quality": 2, "engineCard": true},
    {"id": 13, "weight": 9, "quality": 2, "engineCard": true, "chapterRequire": 2},
    {"id": 14, "weight": 9, "quality": 3, "engineCard": true, "preCardIDs": "20,30"},
    {"id": 20, "weight": 5, "quality": 1, "preCardIDs": "10"},
    {"id": 21, "weight": 5, "quality": 1, "preCardIDs": "11"},
    {"id": 22, "weight": 5, "quality": 4, "preCardIDs": "20,21&12", "chapterRequire": 4},
    {"id": 23, "weight": 5, "quality": 2, "preCardIDs": "1&30,31", "exclusiveCardIDs": [22, 32]},
    {"id": 30, "weight": 3, "exclusiveCardIDs": [31]},
    {"id": 31, "weight": 3, "exclusiveCardIDs": [30]},
    {"id": 32, "weight": 3, "preCardIDs": "12,13"},
    {"id": 33, "weight": 3, "quality": 5, "preCardIDs": "30&31"},
    {"id": 34, "weight": 1, "quality": 5, "chapterRequire": 6},
    {"id": 35, "weight": 9, "chapterRequire": 8}])");
  start();
  EXPECT_THAT(play(7), testing::ElementsAre(10, 11, 12, 13, 14, 20, 21, 22, 23, 30, 31, 32, 34));
}

TEST_F(RandomDrawsTest, NoForbiddenCardOfTheGameIsOfferedAndEveryOtherOneIs) {
  takeAuthoredContent();
  start();
  const std::set<int> seen = play(10);
  for (const ResRogueCard& card : game->tables.SOLoader.GetSO<ResRogueCardSO>()->rows())
    if (card.type != ResCardType::Weapon) {
      // A card that the ten draws of a run cannot reach, say because its prerequisites exclude
      // each other, fails here under its id.
      EXPECT_TRUE(seen.contains(card.id)) << card.id;
    }
}

}  // namespace
}  // namespace game
