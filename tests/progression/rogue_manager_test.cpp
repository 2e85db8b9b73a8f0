/*
 * Plays short runs on small hand-written tables and checks which cards the manager holds, offers,
 * refuses and restores, and how it describes them. Tables are written first, then startWith loads
 * them and begins a run. From there a test either forces cards in with take, which goes through
 * the quick save and ignores the offer rules, or draws an offer and chooses from it. The results
 * are read from the player's card list, from the two display lists and from the hero's attack,
 * which shows how many times a buff was applied.
 */
#include <map>
#include <set>

#include "entities/buffs/base_buff.h"
#include "framework/event_system.h"
#include "framework/text/language_manager.h"
#include "progression/cards_fixture.h"

namespace game {
namespace {

using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class RogueManagerTest : public CardsFixture {
 protected:
  // The weapon starts with the cards 1 and 2. `rows` are added to them.
  void startWith(const std::string& rows) {
    // The groups stand in the reverse order of the cards, yet the run holds 1 before 2: the order
    // comes from the card table, not from the weapon.
    content.write("ResWeapon", R"([{"id": 1, "actorIDs": [1], "initCardGroup": [20, 10]}])");
    // Buff 1 adds 1 to the attack and buff 2 adds 20, so a sum tells which buffs are active. The
    // hero has 10 of his own and card 2 brings buff 1, which makes 11 at the start of a run.
    content.write("ResBuff", R"([{"id": 1, "type": "AttributeChange", "args": ["1", "0", "0", "1"]},
                                 {"id": 2, "type": "AttributeChange", "args": ["1", "0", "0", "20"]}])");
    // The text ends in a comma, so `rows` must hold at least one row.
    content.write("ResRogueCard", R"([{"id": 1, "group": 10, "rank": 1, "level": 1, "engineCard": true},
                                      {"id": 2, "group": 20, "rank": 1, "level": 1, "buffID": [1]},)" +
                                      rows + "]");
    start();
    beginRun();
  }
  float attack() { return hero().data.Attack(); }

  // None of these groups belongs to the weapon, whose groups are 10 and 20. The last row ends in a
  // comma, so another row must follow.
  const std::string engines = R"({"id": 11, "group": 31, "engineCard": true, "weight": 1},
                                 {"id": 12, "group": 32, "engineCard": true, "weight": 1},
                                 {"id": 13, "group": 33, "engineCard": true, "weight": 1},
                                 {"id": 14, "group": 34, "engineCard": true, "weight": 1000},)";
};

TEST_F(RogueManagerTest, ARunStartsWithTheFirstCardOfEachOfTheWeaponsGroups) {
  // Card 3 fails by its level, 4 by its rank, and 5 by its group, which the weapon does not name.
  startWith(R"({"id": 3, "group": 10, "rank": 1, "level": 2}, {"id": 4, "group": 10, "rank": 2, "level": 1},
               {"id": 5, "group": 30, "rank": 1, "level": 1})");
  EXPECT_THAT(player().run.cards, ElementsAre(1, 2));
  EXPECT_THAT(idsOf(cards().CurrentCardsDisplay), ElementsAre(1, 2));
  EXPECT_EQ(attack(), 11);
  cards().Reset();
  EXPECT_THAT(player().run.cards, IsEmpty());
  EXPECT_FALSE(cards().ContainsCardID(1));
}

TEST_F(RogueManagerTest, ACardThatIsTakenForADeadHeroWorksOnceHeIsRevived) {
  startWith(R"({"id": 3, "group": 30, "buffID": [2]})");
  player().Res.resurrectionAD = 2;
  hero().reactions.KillSelf();
  // The card arrives while the hero is dead, so its buff has to wait for the revival.
  take({3});
  for (int deaths = 0; deaths < 2; ++deaths) {
    hero().reactions.KillSelf();
    pass(3);
    game->events.PostEvent(EventType::PLAYER_RESURRECTION_SUCCESS);
    // 10 + 1 + 20. A buff added again at the second revival would give 51.
    EXPECT_EQ(attack(), 31) << "once only";
    pass(0.1);
  }
}

TEST_F(RogueManagerTest, TheFirstCardWithTheHighestLevelOfItsGroupAndRankIsTheMaximum) {
  startWith(R"({"id": 3, "group": 10, "rank": 1, "level": 2}, {"id": 4, "group": 10, "rank": 1, "level": 2},
               {"id": 5, "group": 10, "rank": 2, "level": 1})");
  take({3, 4, 5});
  std::vector<int> maxima;
  for (const RogueCardDisplay& card : cards().CurrentCardsDisplay)
    if (card.Max) maxima.push_back(card.Id);
  // Card 3 beats 1 by level and comes before its equal, 4. Card 5 has rank 2 to itself, and 2 is
  // alone in group 20.
  EXPECT_THAT(maxima, ElementsAre(2, 3, 5));
}

TEST_F(RogueManagerTest, TheFirstOfferHoldsOnlyEngineCardsWhateverTheirWeight) {
  startWith(engines + R"({"id": 21, "weight": 1000})");
  // When all the engine cards fit, they come in table order. Card 21 is left out in spite of its
  // weight, as it is no engine card.
  EXPECT_THAT(offer(4), ElementsAre(11, 12, 13, 14));
  std::map<int, int> times;
  for (int i = 0; i < 1000; ++i) {
    const std::vector<int> ids = offer(3);
    ASSERT_EQ(std::set(ids.begin(), ids.end()).size(), 3u);
    for (const int id : ids) ++times[id];
  }
  EXPECT_EQ(times.size(), 4u);
  // Three of four cards are drawn 1000 times, so equal chances give 750 for each. If weight
  // counted, 14 would be in nearly every offer.
  for (const auto& [id, count] : times) EXPECT_NEAR(count, 750, 60) << id;

  // One chosen card ends the rule of the first offer, and card 21 joins the pool.
  choose(11);
  EXPECT_THAT(offer(), UnorderedElementsAre(12, 13, 14, 21));
}

TEST_F(RogueManagerTest, ANormalOfferDrawsByWeight) {
  startWith(R"({"id": 20}, {"id": 21, "weight": 1}, {"id": 22, "weight": 0}, {"id": 23, "weight": 2},
               {"id": 24, "weight": 1})");
  // Without an extra card the run would still be at its first offer, which takes engine cards
  // only. Card 20 has no weight, so it does not disturb the draw.
  take({20});
  std::map<int, int> times;
  for (int i = 0; i < 4000; ++i) ++times[offer(1).at(0)];
  // The weights 1, 2 and 1 add up to 4, so 4000 draws should give 1000, 2000 and 1000. The
  // tolerances are about four standard deviations.
  EXPECT_NEAR(times[21], 1000, 110);
  EXPECT_EQ(times[22], 0);
  EXPECT_NEAR(times[23], 2000, 130);
  EXPECT_THAT(offer(), UnorderedElementsAre(21, 23, 24));
  // An offer that is shorter than asked for is no reason to log, as long as it holds a card.
  EXPECT_FALSE(log.contains("No valid card. "));

  take({21, 22, 23, 24});
  // RandomCardPool still returns true here, as offer() expects. Only the empty list and the log
  // show that nothing was left.
  EXPECT_THAT(offer(3), IsEmpty());
  EXPECT_TRUE(log.contains("No valid card. "));
  EXPECT_FALSE(cards().ChooseCard(0));
}

TEST_F(RogueManagerTest, AfterThreeEngineCardsOnlyThoseOfTheWeaponAreOffered) {
  startWith(engines + R"({"id": 15, "group": 31, "engineCard": true, "weight": 1, "preCardIDs": "13"},
                         {"id": 16, "group": 10, "engineCard": true, "weight": 1},
                         {"id": 17, "group": 10, "engineCard": true, "weight": 1})");
  for (int run = 0; run < 2; ++run) {
    for (const int id : {11, 16, 12}) choose(id);
    // Cards 1 and 16 belong to the weapon's group 10 and do not count, so 11 and 12 make two and a
    // third is still allowed.
    EXPECT_THAT(offer(), UnorderedElementsAre(13, 14, 17));
    choose(13);
    // Card 13 is the third. It meets the prerequisite of 15, yet 15 stays out with 14. The second
    // run shows that beginRun brings the barred cards back.
    EXPECT_THAT(offer(), ElementsAre(17));
    beginRun();
  }
}

TEST_F(RogueManagerTest, TheBossRoomOfEveryFifthLevelOffersTheBestCards) {
  startWith(R"({"id": 20}, {"id": 21, "weight": 1000}, {"id": 22, "quality": 1, "weight": 1000},
               {"id": 23, "quality": 2, "weight": 9}, {"id": 24, "quality": 2, "weight": 9},
               {"id": 25, "quality": 2, "weight": 9}, {"id": 26, "quality": 3, "weight": 1},
               {"id": 27, "quality": 5, "weight": 1, "preCardIDs": "21"})");
  take({20});
  const struct {
    int level;
    bool isInBossRoom, isBossOffer;
  } places[] = {{9, true, false}, {10, false, false}, {10, true, true}, {5, true, true}};
  for (const auto& [level, isInBossRoom, isBossOffer] : places) {
    player().run.level = level;
    player().run.isInBossRoom = isInBossRoom;
    const auto blue = AnyOf(23, 24, 25);
    // The boss offer goes tier by tier: the one purple card, then blue ones. By weight, 21 and 22
    // hold 2000 of 2028, so a normal offer gives this sequence less than once in ten million
    // times.
    EXPECT_EQ(testing::Value(offer(3), ElementsAre(26, blue, blue)), isBossOffer) << level;
  }
  // Only six cards can be drawn, as 27 lacks its prerequisite 21. The seventh draw finds no tier
  // left and logs.
  EXPECT_THAT(offer(7), ElementsAre(26, testing::_, testing::_, testing::_, 22, 21));
  EXPECT_TRUE(log.contains("No valid card. "));

  // The level and the boss room of the last case still apply. Holding 21 frees card 27.
  take({21});
  std::set<int> first;
  for (int i = 0; i < 50; ++i) first.insert(offer(1).at(0));
  EXPECT_THAT(first, ElementsAre(26, 27)) << "purple and better are one tier";
}

TEST_F(RogueManagerTest, ACardWaitsForOneOfEachGroupOfItsPrerequisites) {
  startWith(R"({"id": 3}, {"id": 5}, {"id": 6}, {"id": 7, "weight": 1, "preCardIDs": "3&5,6"})");
  for (const auto& [held, isOffered] : std::map<std::vector<int>, bool>{
           {{3}, false}, {{5, 6}, false}, {{3, 5}, true}, {{6, 3}, true}, {{3, 5, 6}, true}}) {
    beginRun();
    take(held);
    // Cards 3, 5 and 6 have no weight, so only 7 can appear. With {5, 6} the second group is met
    // twice over, but the first still lacks 3.
    EXPECT_EQ(offer(), isOffered ? std::vector{7} : std::vector<int>{}) << testing::PrintToString(held);
  }
}

TEST_F(RogueManagerTest, AnExcludedCardIsNotOfferedEvenOnceItsPrerequisitesAreHeld) {
  startWith(R"({"id": 3, "exclusiveCardIDs": [5, 6]}, {"id": 4}, {"id": 5, "weight": 1},
               {"id": 6, "weight": 1, "preCardIDs": "4"}, {"id": 7, "weight": 1, "preCardIDs": "4"})");
  // Card 3 must come first: it excludes 6 before 4 meets the prerequisite of 6. Card 7 shows that
  // 4 does free cards.
  take({3, 4});
  EXPECT_THAT(offer(), ElementsAre(7));
}

TEST_F(RogueManagerTest, ASecondChoiceFromAnOfferTakesNoCardThatIsHeldOrExcluded) {
  startWith(R"({"id": 3, "engineCard": true, "buffID": [2], "exclusiveCardIDs": [4]},
               {"id": 4, "engineCard": true})");
  ASSERT_THAT(offer(), ElementsAre(3, 4));
  EXPECT_TRUE(cards().ChooseCard(0));
  // Both calls use the offer drawn above. Taking 3 makes index 0 a held card and index 1 an
  // excluded one, and the null result leaves cards and attack as they were.
  EXPECT_FALSE(cards().ChooseCard(0));
  EXPECT_FALSE(cards().ChooseCard(1));
  EXPECT_THAT(player().run.cards, ElementsAre(1, 2, 3));
  EXPECT_EQ(attack(), 31);
}

TEST_F(RogueManagerTest, AResumedRunHasTheSameCardsAndEachBuffOnce) {
  startWith(engines + R"({"id": 41, "weight": 1, "buffID": [2]}, {"id": 42, "weight": 1, "buffID": [1, 2]},
                         {"id": 43, "weight": 1, "preCardIDs": "42"})");
  // The engine card has to come first, as the first offer holds nothing else. 42 goes before 41 so
  // that the saved order differs from the table's.
  for (const int id : {12, 42, 41}) choose(id);
  player().QuickSave.Save(player());
  beginRun();
  cards().ReadQuickSave();
  EXPECT_THAT(player().run.cards, ElementsAre(1, 2, 12, 42, 41));
  EXPECT_THAT(idsOf(cards().CurrentCardsDisplay), ElementsAre(1, 2, 12, 42, 41));
  // Base 10, 1 from card 2, 21 from the two buffs of card 42 and 20 from card 41. The same buff
  // from several cards adds up.
  EXPECT_EQ(attack(), 10 + 1 + 21 + 20);
  EXPECT_THAT(offer(), UnorderedElementsAre(11, 13, 14, 43));
}

TEST_F(RogueManagerTest, ASavedCardThatIsUnknownOrHeldTwiceIsSkipped) {
  startWith(R"({"id": 41, "buffID": [2]}, {"id": 42})");
  take({99, 41, 41, 42});
  EXPECT_THAT(player().run.cards, ElementsAre(1, 2, 41, 42));
  EXPECT_EQ(attack(), 31);
  EXPECT_TRUE(log.contains("[99], which is unknown"));
  EXPECT_TRUE(log.contains("[41], which is already held"));
}

TEST_F(RogueManagerTest, ANewHeroGetsTheBuffsOfAllCardsUpToTheFirstWithoutARow) {
  startWith(R"({"id": 41, "buffID": [2, 99, 1]})");
  // Drops the hero who had the buff of card 2, so the sum below needs that buff applied again to
  // the new one.
  actors().Reset();
  take({41});
  // 10 + 1 + 20. Buff 99 has no row and ends the list of card 41, so the 1 after it is not added;
  // going on would give 32.
  EXPECT_EQ(attack(), 31);
}

TEST_F(RogueManagerTest, TakingACardOffRemovesItsOwnBuffsOnly) {
  startWith(R"({"id": 41, "buffID": [2, 1]})");
  take({41});
  RogueCard& startingCard = *cards().CurrentCards()[1];
  // Cards 2 and 41 both brought buff 1. FindBuff returns the earlier one, that of card 2.
  const int itsUid = hero().BuffManager.FindBuff(1)->Uid;
  startingCard.OnUnapply(&hero());
  // A second call must change nothing: the attack falls from 32 to 31 once, and the buff 1 of card
  // 41 remains.
  startingCard.OnUnapply(&hero());
  EXPECT_EQ(attack(), 31);
  EXPECT_NE(hero().BuffManager.FindBuff(1)->Uid, itsUid);
}

TEST_F(RogueManagerTest, AVictoryAnnouncesTheCardsOfTheChapterThatItHasJustOpened) {
  startWith(R"({"id": 3, "level": 1, "chapterRequire": 3}, {"id": 4, "level": 2, "chapterRequire": 3},
               {"id": 5, "level": 1, "chapterRequire": 3, "type": "Weapon"},
               {"id": 6, "level": 1, "chapterRequire": 3, "type": "Supply"},
               {"id": 7, "level": 1, "chapterRequire": 2}, {"id": 8, "level": 1, "chapterRequire": 4})");
  std::vector<RogueCardDisplay> list;
  // `played` is the chapter of the battle, `preMaxStage` the highest one before it. The list is
  // reused, so a call without news has to empty it.
  const auto announced = [&](int played, int preMaxStage) {
    player().CurStage = played;
    cards().GetNewAvailableCards(list, preMaxStage);
    return idsOf(list);
  };
  player().setStage(3);
  EXPECT_THAT(announced(2, 2), ElementsAre(3));
  EXPECT_THAT(announced(2, 3), IsEmpty()) << "a replay";
  EXPECT_THAT(announced(3, 3), IsEmpty()) << "the highest chapter has not risen";
  // Skips the checks of the battle and lets weapon and supply cards through, but still lists only
  // level 1 of the given chapter.
  cards().DebugGetNewAvailableCards(list, 3);
  EXPECT_THAT(idsOf(list), ElementsAre(3, 5, 6));
}

// --- texts ---

class CardTextTest : public RogueManagerTest {
 protected:
  // Runs before startWith, so the keywords are in place when the tables are loaded.
  CardTextTest() {
    content.write("ResRogueDesc", R"([{"id": 7, "str": "K", "display": "XY", "desc": "d"},
                                      {"id": 8, "str": "L", "display": "火", "desc": "e"}])");
  }
  using Link = RogueCardDisplay::BuffLink;
};

TEST_F(CardTextTest, KeywordsAreReplacedAndLinked) {
  startWith(R"({"id": 3})");
  const struct {
    std::string desc, shown, explained;
    std::vector<int> keywords;
    // A link holds the first and last byte of a keyword in the shown text, both included. The
    // character 火 takes three bytes, so it spans 0 to 2 and XY follows at 3 to 4.
    std::vector<Link> links;
  } cases[] = {{"plain", "plain", "", {}, {}},
               {"a[K]b", "aXYb", "XY：d|", {7}, {{1, 2}}},
               {"[L][K]", "火XY", "火：e|XY：d|", {8, 7}, {{0, 2}, {3, 4}}},
               {"[frost] [K]", "frost XY", "XY：d|", {7}, {{6, 7}}}};
  for (const auto& [desc, shown, explained, keywords, links] : cases) {
    SCOPED_TRACE(desc);
    ResRogueCard row;
    row.desc = desc;
    const RogueCardDisplay display(RogueCard(0, row));
    EXPECT_EQ(display.GetDisplayAttribute("desc"), shown);
    EXPECT_EQ(display.GetDisplayAttribute("exDesc"), explained);
    EXPECT_EQ(display.Buffs, keywords);
    EXPECT_EQ(display.BuffLinks, links);
  }
  EXPECT_TRUE(log.contains("RogueCardDisplay.GetParsedText: Invalid keyword [frost]. "));
}

TEST_F(CardTextTest, CardsHaveTheNewLanguageBeforeTheScreensRefresh) {
  content.write("ResRogueCard_en", R"([{"id": 1, "name": "held"}, {"id": 3, "desc": "gives [K]"}])");
  content.write("ResRogueDesc_en", R"([{"id": 7, "str": "K", "display": "Burn"}])");
  startWith(R"({"id": 3, "engineCard": true, "desc": "[K]"})");
  offer();
  int refreshes = 0;
  const engine::Registration screen = game->languages.refresh.add([&] {
    ++refreshes;
    EXPECT_EQ(cards().CurrentCardsDisplay.at(0).Name, "held");
    // The text is parsed anew, not just replaced: "gives " fills the bytes 0 to 5, so Burn is
    // linked from 6 to 9.
    EXPECT_EQ(cards().CurrenOptionalDisplayCards.at(0).Description, "gives Burn");
    EXPECT_THAT(cards().CurrenOptionalDisplayCards.at(0).BuffLinks, ElementsAre(Link{6, 9}));
  });
  game->languages.ChangeLanguage(LanguageType::English);
  // The checks above sit in the callback, so they prove nothing unless it has run.
  EXPECT_EQ(refreshes, 1);
}

}  // namespace
}  // namespace game
