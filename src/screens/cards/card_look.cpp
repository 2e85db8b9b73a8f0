/*
 * Puts a card's data into images and builds its rich texts. The sprites for pictures and icons are
 * looked up before use, so a missing one leads to a warning or a hidden slot. cardIcons() chooses
 * the names, and showCardIcons() matches them to slots by index. linkedDescription() works from
 * the ranges that RogueCardDisplay has recorded, while levelsOfGroup() reads the table rows
 * directly, because it also shows levels that the player has not reached.
 */
#include "screens/cards/card_look.h"

#include <algorithm>
#include <vector>

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/text/string_format.h"
#include "framework/ui_load_path.h"
#include "progression/rogue_card_display.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

bool hasSprite(std::string_view name) { return UIManager::Instance().canvas().tools().sprite(name) != nullptr; }

std::string_view typeIcon(ResCardType type) {
  using enum ResCardType;
  const std::string_view name = nameOf(type);
  // These two types have no icon. The empty name makes showCardIcons() hide the slot.
  if (type == None || type == Special) {
    engine::logWarning("意外的卡牌类型:{}", name);
    return {};
  }
  const std::string_view icon =
      type == Build || type == Weapon ? "Slot/Skill/Type/Build" : "Slot/Skill/Type/Common";
  if (hasSprite(icon)) return icon;
  engine::logWarning("{}SpriteNull", name);
  return {};
}

std::string_view elementIcon(ResCardTag tag) {
  switch (tag) {
    case ResCardTag::Fire:
      return "Slot/Skill/Tag/Fire";
    case ResCardTag::Thunder:
      return "Slot/Skill/Tag/Thunder";
    case ResCardTag::Earth:
      return "Slot/Skill/Tag/Soil";
    case ResCardTag::Poison:
      return "Slot/Skill/Tag/Poison";
    case ResCardTag::Sword:
      return "Slot/Skill/Tag/Sword";
    default:
      return {};
  }
}

// Serves ParseBuff() as its lookup. The view points into the table's row, and a keyword without a
// row gives nullopt.
std::optional<std::string_view> displayOfKeyword(std::string_view keyword) {
  const auto* keywords = ResourcesManager::Instance().SOLoader.GetSO<ResRogueDescSO>();
  const ResRogueDesc* row = keywords ? keywords->byKeyword.first(keyword) : nullptr;
  if (!row) return std::nullopt;
  return row->display;
}

}  // namespace

void showCardPicture(const RogueCardDisplay& card, engine::Image& image) {
  const std::string sprite = UILoadPath::SkillIconPath + card.IconPath;
  if (hasSprite(sprite))
    image.setSprite(sprite);
  else
    engine::logWarning("{}图标不存在,请检查UI/Slot/Skill/Icon文件夹", card.IconPath);
}

std::array<std::string_view, 2> cardIcons(const RogueCardDisplay& card) {
  const std::string_view element = elementIcon(card.Tag);
  // An element whose sprite is missing counts as no icon and, unlike a type, logs nothing.
  return {typeIcon(card.Type), !element.empty() && hasSprite(element) ? element : std::string_view()};
}

void showCardIcons(const RogueCardDisplay& card, const engine::Object& row) {
  const auto icons = cardIcons(card);
  const auto slots = row.children();
  for (std::size_t i = 0; i < slots.size(); ++i) {
    // A row may have more slots than there are icons: with three slots, the third fails the index
    // test and is hidden.
    const bool hasIcon = i < icons.size() && !icons[i].empty();
    slots[i]->setActive(hasIcon);
    if (hasIcon) slots[i]->get<BaseSlot>()->images.front()->setSprite(icons[i]);
  }
}

void tintByElement(const RogueCardDisplay& card, std::span<const engine::Ref<engine::Image>> images) {
  // The numeric value of the tag is the index of the colour, so the colours set on each BaseImage
  // must follow the order of ResCardTag.
  for (const engine::Ref<engine::Image>& image : images)
    image->object().get<BaseImage>()->SetColor(static_cast<int>(card.Tag));
}

void showQualityFrame(const engine::Object& frames, int quality) {
  // The frames must be in the order of RogueCardQuality. A number without a child, such as -1,
  // hides them all.
  int index = 0;
  for (engine::Object* frame : frames.children()) frame->setActive(index++ == quality);
}

// The last keyword is wrapped first, so that the tags don't move the ranges that are still to come.
std::string linkedDescription(const RogueCardDisplay& card) {
  std::string text = card.Description;
  for (auto link = card.BuffLinks.rbegin(); link != card.BuffLinks.rend(); ++link) {
    // The suffix goes in before the prefix, because it lies further back and leaves StartIndex
    // valid. For the range {10, 15} it is inserted at 16, just after the last byte, and the prefix
    // then at 10.
    text.insert(static_cast<std::size_t>(link->EndIndex + 1), ParseTool::BuildColorSuffix);
    text.insert(static_cast<std::size_t>(link->StartIndex), ParseTool::BuildColorPrefix);
  }
  return text;
}

std::string levelsOfGroup(int group, int reached, std::string ResRogueCard::*description) {
  constexpr int levelPrefix = 1, rankHeader = 10;  // in ResUIText
  const engine::Color white{1, 1, 1, 1}, grey{0.5f, 0.5f, 0.5f, 1};

  const auto cards = ResourcesManager::Instance().GetResRogueCardByGroup(group);
  std::vector<const ResRogueCard*> rows(cards.begin(), cards.end());
  // The rank outweighs the level, so rank 1 level 2 comes before rank 2 level 1. The loop below
  // relies on this to find where a new rank begins.
  std::ranges::stable_sort(rows, {}, [](const ResRogueCard* row) { return std::pair(row->rank, row->level); });

  UITexts& texts = UITexts::Instance();
  const std::string prefix(texts.GetUIText(levelPrefix));
  std::string text;
  // Starting from the first row's rank means that the header appears only where the rank rises,
  // not above the first paragraph. A group without rows returns an empty text.
  int rank = rows.empty() ? 0 : rows.front()->rank;
  for (const ResRogueCard* row : rows) {
    if (row->rank > rank) text += texts.GetUIText(rankHeader) + ":\n";
    rank = row->rank;
    const std::string line = fmt::format("{}{}{}{}\n\n", prefix, row->level, ParseTool::colonAfter(prefix),
                                         ParseTool::ParseBuff(row->*description, displayOfKeyword));
    // With `reached` at 2, the levels 1 and 2 are white and level 3 is grey.
    text += ParseTool::ColorText(line, reached < row->level ? grey : white);
  }
  return text;
}

}  // namespace game
