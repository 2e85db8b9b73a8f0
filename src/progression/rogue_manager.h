// The cards of a run: it knows which ones may be offered, makes the offers, and gives the hero the cards that the
// player takes. It keeps the ids of those in Player::run, for the quick save. Owned by the running game and
// reached as GameManager::RogueManager.
//
//   once:      Initialize
//   each run:  Reset -> InitWeaponCard -> ReadQuickSave, if it is resumed -> RandomCardPool and ChooseCard
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "progression/rogue_card.h"
#include "progression/rogue_card_display.h"

namespace game {

class RogueManager {
 public:
  RogueManager();
  RogueManager(const RogueManager&) = delete;
  RogueManager& operator=(const RogueManager&) = delete;

  void Initialize();  // makes a card of each row of ResRogueCard
  void Reset();

  // Gives the hero the weapon's starting cards, and decides which cards this run can offer.
  void InitWeaponCard(int weaponType);
  // Takes the cards of the interrupted run again. An id that is unknown or already held is logged and skipped.
  void ReadQuickSave();

  // Makes an offer of up to `number` cards and returns true. The first offer of a run holds only engine cards, and
  // one in the boss room of every fifth level holds the best cards. An offer stays until the next one.
  bool RandomCardPool(int number);
  // Takes the offered card. The caller spends the draw. Logs an error and returns nothing if there is no such
  // card, or if an earlier choice from this offer has taken or excluded it.
  std::optional<RogueCardDisplay> ChooseCard(int index);

  std::span<RogueCard* const> CurrentCards() const { return currentCards_; }  // in the order they were taken
  std::span<const int> CurrentCardsIDs() const { return currentCardsIDs_; }
  bool ContainsCardID(int cardID) const;
  void SaveCurrentCards(std::vector<int>& record) const { record = currentCardsIDs_; }

  // Lists the cards that the victory just won has made available. `preMaxStageID` is the player's highest chapter
  // before its reward. The debug form lists every first-level card of a chapter.
  void GetNewAvailableCards(std::vector<RogueCardDisplay>& outList, int preMaxStageID) const;
  void DebugGetNewAvailableCards(std::vector<RogueCardDisplay>& outList, int debugChapterID) const;

  std::vector<RogueCardDisplay> CurrenOptionalDisplayCards;  // the offer
  std::vector<RogueCardDisplay> CurrentCardsDisplay;         // the held cards; the run's card list may rewrite it

 private:
  void RefreshLanguage();
  void ReOnapply(BaseActor& hero);
  void GetCard(RogueCard& card);
  void BuildRandomPool();
  void RefreshRandomablePool(const RogueCard& taken);

  RogueCard* find(int cardID);
  bool isInitial(const RogueCard& card) const;
  bool countsAsEngine(const RogueCard& card) const { return card.EngineCard && !isInitial(card); }
  bool isExcluded(const RogueCard& card) const;

  std::vector<RogueCard> cardPool_;  // in table order; the lists below point into it
  int uidCnt_ = 0;

  std::vector<int> initGroupIds_;  // the groups of the weapon's starting cards
  int engineNum_ = 0;              // engine cards taken in this run, apart from those groups
  bool engineRemoved_ = false;
  std::vector<RogueCard*> randomablePool_;    // may be offered now
  std::vector<RogueCard*> unrandomablePool_;  // wait for their prerequisites
  std::vector<RogueCard*> optionalCards_;     // the offer
  std::vector<RogueCard*> currentCards_;
  std::vector<int> currentCardsIDs_;
  std::vector<RogueCard*> cardsOfDead_;  // those of them that wait for the hero's resurrection

  engine::Registration languageChanged_, heroCreated_, heroRevived_;
};

}  // namespace game
