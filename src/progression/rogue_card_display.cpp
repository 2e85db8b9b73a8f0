/*
 * Turns a RogueCard into what a screen can print. The constructor copies the plain fields, then
 * parse() cuts the description at its brackets, and appendKeyword() looks up each keyword. For a
 * known keyword it extends the text, the ids, the ranges and the explanations together, so Buffs
 * and BuffLinks keep matching indexes.
 */
#include "progression/rogue_card_display.h"

#include "engine/core/log.h"
#include "framework/resources_manager.h"

namespace game {

RogueCardDisplay::RogueCardDisplay(const RogueCard& card)
    : Id(card.Id),
      Name(card.Name),
      Quality(card.Quality),
      Type(card.Type),
      IconPath(card.IconPath),
      CurrentLevel(card.Level),
      Group(card.Group),
      Rank(card.Rank),
      Max(card.Max),
      Tag(card.Tag),
      Priority(card.Priority) {
  parse(card.Description);
}

// The brackets split the text into pieces, and every second piece is a keyword.
void RogueCardDisplay::parse(std::string_view text) {
  for (bool isKeyword = false;; isKeyword = !isKeyword) {
    // "Deals [Burn] now" gives "Deals ", then the keyword "Burn", then " now". A text that begins
    // with a bracket first gives an empty plain piece, which keeps the alternation right.
    const std::size_t end = text.find_first_of("[]");
    if (isKeyword)
      appendKeyword(text.substr(0, end));
    else
      Description += text.substr(0, end);
    if (end == text.npos) return;
    text.remove_prefix(end + 1);
  }
}

void RogueCardDisplay::appendKeyword(std::string_view keyword) {
  const auto* keywords = ResourcesManager::Instance().SOLoader.GetSO<ResRogueDescSO>();
  const ResRogueDesc* row = keywords ? keywords->byKeyword.first(keyword) : nullptr;
  if (!row) {
    engine::logError("RogueCardDisplay.GetParsedText: Invalid keyword [{}]. ", keyword);
    Description += keyword;
    return;
  }
  // A display text of 6 bytes that is added at byte 10 gets the range {10, 15}; the end is
  // inclusive.
  const int start = static_cast<int>(Description.size());
  Description += row->display;
  Buffs.push_back(row->id);
  BuffLinks.push_back({start, static_cast<int>(Description.size()) - 1});
  ExternalDescription.append(row->display).append("：").append(row->desc).append("|");
}

// The view points into this object's strings, so it must not outlive them.
std::string_view RogueCardDisplay::GetDisplayAttribute(std::string_view attr) const {
  if (attr == "name") return Name;
  if (attr == "weapon") return "Common";    // the name of WeaponType
  if (attr == "element") return "Physics";  // the name of ElementType
  if (attr == "desc") return Description;
  if (attr == "exDesc") return ExternalDescription;
  return {};
}

}  // namespace game
