// The tables of the cards that are drawn in a run, and of the keywords in their texts, which show an explanation
// when tapped.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class ResCardType { None = 0, Build = 1, Common = 2, Special = 3, Weapon = 4, Supply = 5, Artifact = 6 };
enum class ResCardTag { None = 0, Fire = 1, Thunder = 2, Water = 3, Earth = 4, Poison = 5, Sword = 6 };

std::string_view nameOf(ResCardType type);
std::string_view nameOf(ResCardTag tag);

// The player must hold one card from each group. Authored as text: "12,13&20" means (12 or 13) and 20.
struct CardGroups {
  std::vector<std::vector<int>> groups;
  friend bool operator==(const CardGroups&, const CardGroups&) = default;
};

struct ResRogueCard {
  static constexpr std::string_view table = "ResRogueCard";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  std::string name;
  int quality = 0;
  ResCardType type = ResCardType::None;
  ResCardTag tag = ResCardTag::None;
  int rank = 0;
  int level = 0;
  int group = 0;
  bool engineCard = false;
  CardGroups preCardIDs;
  std::vector<int> exclusiveCardIDs;
  std::vector<int> buffID;
  int priority = 0;
  int weight = 0;
  std::string iconPath;
  std::string desc, backpackDesc;
  int chapterRequire = 0;

  const std::vector<std::vector<int>>& GetPreCardsID() const { return preCardIDs.groups; }
};
struct ResRogueCardSO : Table<ResRogueCard, &ResRogueCard::id> {
  explicit ResRogueCardSO(std::vector<ResRogueCard> cards);
  Index<ResRogueCard, int> byGroup{rows(), &ResRogueCard::group};
  std::vector<const ResRogueCard*> firstOfGroups;  // in table order
};

struct ResRogueDesc {
  static constexpr std::string_view table = "ResRogueDesc";
  static const engine::Fields& fields();

  int id = 0;
  std::string str;
  std::string display;
  std::string desc;
};
struct ResRogueDescSO : Table<ResRogueDesc, &ResRogueDesc::id> {
  using Table::Table;
  Index<ResRogueDesc, std::string_view> byKeyword{rows(), &ResRogueDesc::str};
};

}  // namespace game
