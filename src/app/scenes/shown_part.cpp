/*
 * Turns the text after --show into a value that a scene can use, and throws on text that fits
 * nothing. Callers therefore never see PanelType::None or half a step.
 */
#include "app/scenes/shown_part.h"

#include <fmt/format.h>

#include <stdexcept>

#include "app/panels/interactable_panels.h"
#include "engine/core/number_text.h"
#include "screens/tutorial/guide_manager.h"

namespace game {

PanelType shownPanel(std::string_view name) {
  const PanelType panel = panelNamed(name);
  if (panel == PanelType::None) throw std::runtime_error(fmt::format("There is no panel {}.", name));
  return panel;
}

std::optional<GuideStep> shownStep(std::string_view words) {
  if (words.empty()) return std::nullopt;
  const std::size_t comma = words.find(',');
  const auto chapter = engine::parseInt(words.substr(0, comma));
  // Without this test, npos + 1 would wrap to 0 and read the whole text again, so "3" would pass
  // as step 3,3.
  const auto step = comma == words.npos ? std::nullopt : engine::parseInt(words.substr(comma + 1));
  if (!chapter || !step)
    throw std::runtime_error(fmt::format("{} is no step of the tutorial: name one as in 3,1.", words));
  return GuideStep{*chapter, *step};
}

}  // namespace game
