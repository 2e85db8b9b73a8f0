// Checks a row of ResInteractable, and creates the kind of interactable that it asks for.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class BaseInteractable;
struct ResInteractable;

namespace InteractableFactory {

// Returns what is wrong with the row's arguments, or an empty string. `isPanel` knows the names of panels.
std::string faultOf(const ResInteractable& res, const std::function<bool(std::string_view)>& isPanel);

std::unique_ptr<BaseInteractable> Create(const ResInteractable& res);  // The row must have no fault.

}  // namespace InteractableFactory
}  // namespace game
