// A card as the screens show it: a copy whose description has each [keyword] replaced by its display text, and
// which knows where those texts are, so that the player can tap them for an explanation.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "framework/tables/rows/buff_tables.h"
#include "progression/rogue_card.h"

namespace game {

enum class ResWeaponType { Common = 0, Primus = 1, Sword = 2 };

struct RogueCardDisplay {
  // The positions in Description of the first and the last byte of a keyword's display text.
  struct BuffLink {
    int StartIndex = 0;
    int EndIndex = 0;
    friend bool operator==(const BuffLink&, const BuffLink&) = default;
  };

  // A keyword without a row in ResRogueDesc logs an error and becomes plain text.
  explicit RogueCardDisplay(const RogueCard& card);

  // `attr` is "name", "weapon", "element", "desc" or "exDesc". Anything else returns an empty text.
  std::string_view GetDisplayAttribute(std::string_view attr) const;

  int Id;
  std::string Name;
  RogueCardQuality Quality;
  static constexpr ResWeaponType WeaponType = ResWeaponType::Common;
  static constexpr ResElementType ElementType = ResElementType::Physics;
  ResCardType Type;
  std::string IconPath;
  std::string Description;
  std::string ExternalDescription;  // "display：explanation|" for each keyword
  int CurrentLevel;
  int Group;
  int Rank;
  std::vector<int> Buffs;           // the keywords' ids in ResRogueDesc, in the order of the text
  std::vector<BuffLink> BuffLinks;  // in the same order
  bool Max;
  ResCardTag Tag;
  int Priority;

 private:
  void parse(std::string_view text);
  void appendKeyword(std::string_view keyword);
};

}  // namespace game
