/*
 * Makes the cards once and then, during a run, moves pointers to them between the two pools, the
 * offer and the held cards. GetCard() records a card and applies its buffs. After it, ChooseCard()
 * and ReadQuickSave() call RefreshRandomablePool(), which brings the pools in line with what is
 * now held, while InitWeaponCard() builds the pools only after the starting cards are taken.
 * Callbacks reapply buffs when the hero is replaced or revived, and renew the texts when the
 * language changes.
 */
#include "progression/rogue_manager.h"

#include <algorithm>
#include <map>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/core/log.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/text/language_manager.h"
#include "profile/player.h"
#include "progression/card_offer.h"
#include "services/data_report.h"

namespace game {
namespace {

constexpr int maxEngineCards = 3;
constexpr int levelsPerBossOffer = 5;

const ResRogueCardSO* cardTable() { return ResourcesManager::Instance().SOLoader.GetSO<ResRogueCardSO>(); }

}  // namespace

// The ActorManager must exist before this object, because its hooks are used here. The callbacks
// capture `this`, so the object must also stay at its address.
RogueManager::RogueManager()
    : languageChanged_(LanguageManager::Instance().tablesChanged.add([this] { RefreshLanguage(); })),
      heroCreated_(GameManager::Instance().ActorManager->hooks.becamePlayer.add(
          [this](BaseActor& hero) { ReOnapply(hero); })),
      heroRevived_(GameManager::Instance().ActorManager->hooks.revived.add([this](BaseActor& hero) {
        // The list is emptied before the cards are applied, so a second resurrection doesn't add
        // the same buffs again.
        for (RogueCard* card : std::exchange(cardsOfDead_, {})) card->OnApply(&hero);
      })) {}

// --- all cards ---

void RogueManager::Initialize() {
  Reset();  // The lists of a run point into the pool.
  // No list may point into the pool while it is filled, because emplace_back can move the cards.
  cardPool_.clear();
  if (const ResRogueCardSO* table = cardTable())
    for (const ResRogueCard& row : table->rows()) cardPool_.emplace_back(uidCnt_++, row);

  std::map<std::pair<int, int>, RogueCard*> highest;
  for (RogueCard& card : cardPool_) {
    // A new pair starts with a null pointer, so its first card is kept. Of the levels 1, 2 and 3
    // of one group and rank, only level 3 gets Max; if two cards tie, the earlier row wins.
    RogueCard*& kept = highest[{card.Group, card.Rank}];
    if (!kept || card.Level > kept->Level) kept = &card;
  }
  for (const auto& [groupAndRank, card] : highest) card->Max = true;
}

// The displays are made anew, because their keywords change and move with the text.
void RogueManager::RefreshLanguage() {
  for (RogueCard& card : cardPool_)
    if (const ResRogueCard* row = cardTable()->find(card.Id)) {
      card.Name = row->name;
      card.Description = row->desc;
    }
  // The card list may rewrite CurrentCardsDisplay, so each display finds its card by its own id
  // and not by its position.
  for (auto* displays : {&CurrentCardsDisplay, &CurrenOptionalDisplayCards})
    for (RogueCardDisplay& display : *displays)
      if (const RogueCard* card = find(display.Id)) display = RogueCardDisplay(*card);
}

RogueCard* RogueManager::find(int cardID) {
  const auto found = std::ranges::find(cardPool_, cardID, &RogueCard::Id);
  return found == cardPool_.end() ? nullptr : &*found;
}

// Call this after the reward, when maxStage() has already risen. If chapter 3 is won while it was
// the highest, 3 == 3 and 4 == 3 + 1 hold, and the cards that require chapter 4 are listed. A
// repeated win of chapter 2 with 4 as the highest lists nothing.
void RogueManager::GetNewAvailableCards(std::vector<RogueCardDisplay>& outList, int preMaxStageID) const {
  outList.clear();
  const Player& player = *GameManager::Instance().Player;
  if (preMaxStageID != player.CurStage || player.maxStage() != player.CurStage + 1) return;
  DebugGetNewAvailableCards(outList, player.maxStage());
  std::erase_if(outList, [](const RogueCardDisplay& card) {
    return card.Type == ResCardType::Weapon || card.Type == ResCardType::Supply;
  });
}

void RogueManager::DebugGetNewAvailableCards(std::vector<RogueCardDisplay>& outList, int debugChapterID) const {
  outList.clear();
  for (const RogueCard& card : cardPool_)
    if (card.Level == 1 && card.ChapterRequire == debugChapterID) outList.emplace_back(card);
}

// --- the start of a run ---

void RogueManager::Reset() {
  // The cards are reused in the next run, so they must not keep the ids of buffs from this one.
  for (RogueCard* card : currentCards_) card->forgetBuffs();
  currentCards_.clear();
  currentCardsIDs_.clear();
  cardsOfDead_.clear();
  CurrentCardsDisplay.clear();
  // The held ids are empty by now, so this also empties the record in the profile.
  SaveCurrentCards(GameManager::Instance().Player->run.cards);

  optionalCards_.clear();
  CurrenOptionalDisplayCards.clear();
  randomablePool_.clear();
  unrandomablePool_.clear();
  initGroupIds_.clear();
  engineNum_ = 0;
  engineRemoved_ = false;
}

// The order matters: isInitial() reads the groups, which must therefore be filled first, and
// BuildRandomPool() checks prerequisites and exclusions against the cards that are already held.
// If the weapon has no row, no card is given, but the pools are still built.
void RogueManager::InitWeaponCard(int weaponType) {
  if (const ResWeapon* weapon = ResourcesManager::Instance().GetResWeapon(weaponType))
    initGroupIds_.insert(initGroupIds_.end(), weapon->initCardGroup.begin(), weapon->initCardGroup.end());
  for (RogueCard& card : cardPool_)
    if (isInitial(card) && card.Rank == 1 && card.Level == 1) GetCard(card);
  BuildRandomPool();
}

// The saved list begins with the starting cards, which the hero already holds.
void RogueManager::ReadQuickSave() {
  const std::vector<int>& saved = GameManager::Instance().Player->QuickSave.RogueCard;
  // The start index is read once, before currentCards_ grows. With 2 starting cards and 5 saved
  // ids, the loop takes the ids at 2, 3 and 4.
  for (std::size_t i = currentCards_.size(); i < saved.size(); ++i) {
    RogueCard* card = find(saved[i]);
    if (!card || ContainsCardID(card->Id)) {
      engine::logNotice("RogueManager.ReadQuickSave: skipped the card [{}], which is {}. ", saved[i],
                        card ? "already held" : "unknown");
      continue;
    }
    GetCard(*card);
    // Refreshing after each card replays its exclusions, the engine limit and the prerequisites in
    // the order in which the cards were taken.
    RefreshRandomablePool(*card);
  }
}

// --- the cards that may be offered ---

void RogueManager::BuildRandomPool() {
  // This appends, so it relies on the empty pools that Reset() leaves. A card that is rejected
  // here enters neither pool and can't be offered later in the run, since RefreshRandomablePool()
  // only moves or removes cards.
  for (RogueCard& card : cardPool_)
    if (!ContainsCardID(card.Id) && card.IsAvailable() && !isExcluded(card))
      (card.PreCardSatisfied(currentCardsIDs_) ? randomablePool_ : unrandomablePool_).push_back(&card);
}

// What is withdrawn leaves both pools. Otherwise a waiting card would come back with its prerequisites.
void RogueManager::RefreshRandomablePool(const RogueCard& taken) {
  // GetCard() must have counted the taken card already. The third counted engine card withdraws
  // the remaining ones, and engineRemoved_ then spares later calls the test, as nothing new enters
  // the pools. Cards of the starting groups don't count and stay.
  const bool removesEngines = !engineRemoved_ && engineNum_ >= maxEngineCards;
  engineRemoved_ |= removesEngines;
  const auto isWithdrawn = [&](const RogueCard* card) {
    return card == &taken || taken.excludes(*card) || (removesEngines && countsAsEngine(*card));
  };
  std::erase_if(randomablePool_, isWithdrawn);
  std::erase_if(unrandomablePool_, isWithdrawn);

  // Walking backwards keeps the iterator usable: erase() returns the element after the gap, and
  // the next decrement reaches the one before it. If B and C of the waiting cards A, B, C are
  // ready, C is moved first, then B, and A stays.
  for (auto card = unrandomablePool_.end(); card != unrandomablePool_.begin();) {
    if (!(*--card)->PreCardSatisfied(currentCardsIDs_)) continue;
    randomablePool_.push_back(*card);
    card = unrandomablePool_.erase(card);
  }
}

bool RogueManager::isInitial(const RogueCard& card) const {
  return std::ranges::find(initGroupIds_, card.Group) != initGroupIds_.end();
}

bool RogueManager::isExcluded(const RogueCard& card) const {
  return std::ranges::any_of(currentCards_, [&](const RogueCard* held) { return held->excludes(card); });
}

// --- offers ---

bool RogueManager::RandomCardPool(int number) {
  const RunState& run = GameManager::Instance().Player->run;
  // Equal sizes mean that nothing has been taken since the start, which counts on each starting
  // group giving exactly one card. This test comes first, so a first offer in a boss room still
  // holds engine cards.
  if (currentCards_.size() == initGroupIds_.size())
    optionalCards_ = drawEngineOffer(randomablePool_, number);
  else if (run.isInBossRoom && run.level % levelsPerBossOffer == 0)
    optionalCards_ = drawBossOffer(randomablePool_, number);
  else
    optionalCards_ = drawNormalOffer(randomablePool_, number);

  CurrenOptionalDisplayCards.clear();
  // The displays keep the order of optionalCards_, so an index into them is also the index for
  // ChooseCard().
  for (const RogueCard* card : optionalCards_) CurrenOptionalDisplayCards.emplace_back(*card);
  return true;
}

std::optional<RogueCardDisplay> RogueManager::ChooseCard(int index) {
  if (index < 0 || index >= std::ssize(optionalCards_)) {
    engine::logError("RogueManager.ChooseCard: Invalid index [{}]. ", index);
    return std::nullopt;
  }
  RogueCard& card = *optionalCards_[static_cast<std::size_t>(index)];
  // The offer keeps its pointers after a choice, but RefreshRandomablePool() takes the chosen and
  // the excluded cards out of the pool. The pool therefore tells whether a card can still be
  // taken.
  if (std::ranges::find(randomablePool_, &card) == randomablePool_.end()) {
    engine::logError("RogueManager.ChooseCard: the card [{}] is already held or excluded. ", card.Id);
    return std::nullopt;
  }
  engine::logDebug("选择了卡牌:{}", card.Name);
  // GetCard() goes first, because the refresh reads the engine count and the held ids that it
  // updates. It also appends the display that is returned below.
  GetCard(card);
  RefreshRandomablePool(card);
  return CurrentCardsDisplay.back();
}

// --- the held cards ---

void RogueManager::GetCard(RogueCard& card) {
  const GameManager& game = GameManager::Instance();
  if (countsAsEngine(card)) ++engineNum_;
  currentCards_.push_back(&card);
  currentCardsIDs_.push_back(card.Id);
  SaveCurrentCards(game.Player->run.cards);
  BaseActor* hero = game.ActorManager->PlayerActor();
  // Without a hero, OnApply() does nothing, and ReOnapply() applies the card once there is one. It
  // does nothing for a dead hero either, so that card waits in cardsOfDead_ for the resurrection.
  hero && hero->IsDead() ? cardsOfDead_.push_back(&card) : card.OnApply(hero);
  CurrentCardsDisplay.emplace_back(card);
  DataReport::Instance().ReportCardGet(card.Id);
}

void RogueManager::ReOnapply(BaseActor& hero) {
  // All held cards are applied below, the waiting ones among them. If they stayed listed, a later
  // resurrection would apply them twice.
  cardsOfDead_.clear();
  for (RogueCard* card : currentCards_) {
    card->forgetBuffs();  // They ended with the last hero.
    card->OnApply(&hero);
  }
}

bool RogueManager::ContainsCardID(int cardID) const {
  return std::ranges::find(currentCardsIDs_, cardID) != currentCardsIDs_.end();
}

}  // namespace game
