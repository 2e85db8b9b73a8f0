// How every screen shows a card: its picture, its icons, its quality and its texts.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace engine {
class Image;
class Object;
}  // namespace engine

namespace game {

struct RogueCardDisplay;

// If the card's picture is missing, logs a warning and leaves the image as it is.
void showCardPicture(const RogueCardDisplay& card, engine::Image& image);

// Returns the sprites of the card's type and of its element. A name is empty if the card has no such icon.
std::array<std::string_view, 2> cardIcons(const RogueCardDisplay& card);

// `frames` has one child for each quality. Shows that of `quality` and hides the others.
void showQualityFrame(const engine::Object& frames, int quality);

// Returns the description as rich text in which each keyword is a link.
std::string linkedDescription(const RogueCardDisplay& card);

// Returns rich text with a paragraph for each level of the card's group. Levels above the card's own are grey.
std::string levelsOfGroup(const RogueCardDisplay& card);

}  // namespace game
