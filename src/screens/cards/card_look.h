// How every screen shows a card: its picture, its icons, its quality and its texts.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "engine/scene/ref.h"

namespace engine {
class Image;
class Object;
}  // namespace engine

namespace game {

struct ResRogueCard;
struct RogueCardDisplay;

// If the card's picture is missing, logs a warning and leaves the image as it is.
void showCardPicture(const RogueCardDisplay& card, engine::Image& image);

// Returns the sprites of the card's type and of its element. A name is empty if the card has no such icon.
std::array<std::string_view, 2> cardIcons(const RogueCardDisplay& card);

// `row` has a BaseSlot for each of these icons, and its first image shows the icon. A slot without one is hidden.
void showCardIcons(const RogueCardDisplay& card, const engine::Object& row);

// Each image is a BaseImage with one colour for each ResCardTag.
void tintByElement(const RogueCardDisplay& card, std::span<const engine::Ref<engine::Image>> images);

// `frames` has one child for each quality. Shows that of `quality` and hides the others.
void showQualityFrame(const engine::Object& frames, int quality);

// Returns the description as rich text in which each keyword is a link.
std::string linkedDescription(const RogueCardDisplay& card);

// Returns rich text with a paragraph for each level of a group of cards. Levels above `reached` are grey.
// `description` is ResRogueCard::desc, which says what a level adds, or backpackDesc, which sums up all levels so
// far.
std::string levelsOfGroup(int group, int reached, std::string ResRogueCard::*description);

}  // namespace game
