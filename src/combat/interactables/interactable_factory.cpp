/*
 * Checks a row's arguments and builds the interactable for its type. Both jobs read the type's
 * arguments through the same two helpers, where an empty optional means an argument that can't be
 * understood. faultOf() turns that into a message; Create() unwraps the optional unchecked, so a
 * row must have passed faultOf() first.
 */
#include "combat/interactables/interactable_factory.h"

#include <fmt/format.h>

#include <optional>

#include "combat/interactables/interactable_kinds.h"
#include "engine/core/log.h"
#include "framework/tables/row_arguments.h"

namespace game::InteractableFactory {
namespace {

// Content gives the type by name or by number.
std::optional<SceneInteractionType> interactionTypeOf(const ResInteractable& res) {
  if (res.interactTypeArgs.empty()) return SceneInteractionType::BloodPool;
  const std::string& name = res.interactTypeArgs.front();
  // The spelling must match exactly: "1" and "Roguelike" give Roguelike, while "roguelike" or "2"
  // gives nothing.
  if (name == "BloodPool" || name == "0") return SceneInteractionType::BloodPool;
  if (name == "Roguelike" || name == "1") return SceneInteractionType::Roguelike;
  return std::nullopt;
}

std::optional<int> attackTimesOf(const ResInteractable& res) {
  // No argument means one hit. "3" gives 3, and text that isn't an integer gives nothing.
  if (res.interactTypeArgs.empty()) return 1;
  const RowArguments first{res.interactTypeArgs.front()};
  return first.isInteger(0) ? std::optional(first.integer(0)) : std::nullopt;
}

}  // namespace

std::string faultOf(const ResInteractable& res, const std::function<bool(std::string_view)>& isPanel) {
  if (res.interactType == ResInteractType::Button && !interactionTypeOf(res))
    return fmt::format("{} is no SceneInteractionType", res.interactTypeArgs.front());
  if (res.interactType == ResInteractType::Attack && !attackTimesOf(res))
    return fmt::format("{} is no number of hits", res.interactTypeArgs.front());
  // A UI event that names no panel passes, and so does an event of another type, whatever its
  // arguments.
  if (res.interactEventType != ResInteractEventType::UI || res.interactEventTypeArgs.empty()) return {};
  const std::string& panel = res.interactEventTypeArgs.front();
  return isPanel(panel) ? "" : fmt::format("{} is no PanelType", panel);
}

std::unique_ptr<BaseInteractable> Create(const ResInteractable& res) {
  switch (res.interactType) {
    case ResInteractType::Touch:
      return std::make_unique<TouchInteractable>(res);
    case ResInteractType::Button:
      if (!res.interactTypeArgs.empty()) engine::logInfo("{}", res.interactTypeArgs.front());
      return std::make_unique<ButtonInteractable>(res, *interactionTypeOf(res));
    case ResInteractType::Attack:
      return std::make_unique<AttackInteractable>(res, *attackTimesOf(res));
    case ResInteractType::None:
      // Plain scenery: the break leads to the base class below.
      break;
  }
  return std::make_unique<BaseInteractable>(res);
}

}  // namespace game::InteractableFactory
