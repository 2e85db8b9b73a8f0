// A card that the player can collect in a run, made from its row of ResRogueCard. While it is held, its buffs are
// on the hero. The RogueManager owns all cards and reuses them in every run.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "framework/tables/rows/card_tables.h"

namespace game {

class BaseActor;

enum class RogueCardQuality { White = 0, Green = 1, Blue = 2, Purple = 3, Gold = 4, Artifact = 5, Total = 6 };

class RogueCard {
 public:
  RogueCard(int uid, const ResRogueCard& row);

  int Uid() const { return uid_; }

  std::string Name;
  std::string Description;  // with its keywords in square brackets
  int Id;
  bool EngineCard;  // a skill, on which a build is based
  int Group;        // the cards of a group differ in Rank and Level
  RogueCardQuality Quality;
  int Rank;
  int Level;
  bool Max = false;  // it has the highest Level of its Group and Rank
  std::string IconPath;
  std::vector<int> BuffIDs;
  ResCardType Type;
  ResCardTag Tag;
  std::vector<int> ExclusiveCardIDs;       // cards that are not offered while this one is held
  int ChapterRequire;                      // the chapter that the player must have reached
  std::vector<std::vector<int>> preCards;  // the player must hold one card of each list
  int Weight;
  int Priority;

  bool IsAvailable() const;  // the player has reached its chapter
  bool PreCardSatisfied(std::span<const int> cardsList) const;
  bool excludes(const RogueCard& other) const;

  // Adds the card's buffs, up to the first id without a row. Does nothing if `target` is null or dead.
  void OnApply(BaseActor* target);
  void OnUnapply(BaseActor* target);  // removes the buffs that OnApply() has added, and no others of their kind
  void forgetBuffs() { buffUid_.clear(); }

 private:
  int uid_;
  std::vector<int> buffUid_;
};

}  // namespace game
