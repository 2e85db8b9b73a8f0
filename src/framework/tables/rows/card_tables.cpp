#include "framework/tables/rows/card_tables.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <optional>

#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResCardType> {
  static constexpr std::string_view names[] = {"None",   "Build",  "Common",  "Special",
                                               "Weapon", "Supply", "Artifact"};
};
template <>
struct EnumNames<game::ResCardTag> {
  static constexpr std::string_view names[] = {"None", "Fire", "Thunder", "Water", "Earth", "Poison", "Sword"};
};

template <>
struct FieldKind<game::CardGroups> {
  static const FieldType type;
};
}  // namespace engine

namespace game {
namespace {

// Calls `visit` for each non-empty piece between separators.
template <class Visit>
void split(std::string_view text, char separator, Visit visit) {
  while (!text.empty()) {
    const std::size_t end = std::min(text.find(separator), text.size());
    if (end > 0) visit(text.substr(0, end));
    text.remove_prefix(std::min(end + 1, text.size()));
  }
}

bool readGroups(CardGroups& value, engine::Value from, const engine::FieldRule& rule, std::string_view field,
                engine::Findings& findings) {
  CardGroups read;
  bool fits = from.isText();
  split(from.text(), '&', [&](std::string_view group) {
    std::vector<int>& cards = read.groups.emplace_back();
    split(group, ',', [&](std::string_view card) {
      const std::optional<int> id = engine::parseInt(card);
      fits &= id.has_value();
      cards.push_back(id.value_or(0));
    });
  });
  if (!fits) {
    findings.add(from, field, "needs ids of cards like \"12,13&20\"");
    return false;
  }
  for (const auto& group : read.groups)
    for (int card : group) findings.addReference(from, field, rule.refersTo, engine::toText(card));
  value = std::move(read);
  return true;
}

void writeGroups(const CardGroups& value, engine::JsonWriter& to) {
  std::string text;
  for (const auto& group : value.groups)
    text += fmt::format("{}{}", text.empty() ? "" : "&", fmt::join(group, ","));
  to.value(text);
}

}  // namespace
}  // namespace game

constinit const engine::FieldType engine::FieldKind<game::CardGroups>::type =
    engine::plainType<game::CardGroups, game::readGroups, game::writeGroups>("text \"12,13&20\"");

namespace game {

const engine::Fields& ResRogueCard::fields() {
  using R = ResRogueCard;
  static constexpr engine::FieldRule card{.refersTo = "ResRogueCard"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the display name"},
      {"quality", &R::quality, "from 0, white, to 5, artifact", {.min = 0, .max = 5}},
      {"type", &R::type, "the card's category"},
      {"tag", &R::tag, "its element, or the sword"},
      {"rank", &R::rank, "the rank within its group"},
      {"level", &R::level, "the level within its rank; the highest is the last"},
      {"group", &R::group, "the group of cards that upgrade into each other", column::key},
      {"engineCard", &R::engineCard, "a key card that a build is based on"},
      {"preCardIDs", &R::preCardIDs, "required cards, one from each group between &: 12,13&20", card},
      {"exclusiveCardIDs", &R::exclusiveCardIDs, "cards that it is mutually exclusive with", card},
      {"buffID", &R::buffID, "the buffs that it gives", column::buff},
      {"priority", &R::priority, "among equal cards, auto-pick takes the highest"},
      {"weight", &R::weight, "the weight with which it is offered", {.min = 0}},
      {"iconPath", &R::iconPath, "the icon sprite", column::skillIcon},
      {"desc", &R::desc, "the description; a [keyword] is explained when tapped"},
      {"backpackDesc", &R::backpackDesc, "the short description, for the collection"},
      {"chapterRequire", &R::chapterRequire, "the chapter that must be reached first", {.min = 0}},
  });
  return list;
}

ResRogueCardSO::ResRogueCardSO(std::vector<ResRogueCard> cards) : Table(std::move(cards)) {
  for (const ResRogueCard& card : rows())
    if (byGroup.first(card.group) == &card) firstOfGroups.push_back(&card);
}

const engine::Fields& ResRogueDesc::fields() {
  using R = ResRogueDesc;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"str", &R::str, "the keyword, as written in [brackets]", column::key},
      {"display", &R::display, "the text displayed for the keyword"},
      {"desc", &R::desc, "the explanation"},
  });
  return list;
}

std::string_view nameOf(ResCardType type) {
  return engine::EnumNames<ResCardType>::names[static_cast<std::size_t>(type)];
}

std::string_view nameOf(ResCardTag tag) {
  return engine::EnumNames<ResCardTag>::names[static_cast<std::size_t>(tag)];
}

}  // namespace game
