// What is known of a thing in a room that the player touches, presses or strikes: its row, and what changes. Owned
// by the thing; the mind of auto battle reads it, too.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "entities/entity_data.h"
#include "framework/tables/rows/object_tables.h"

namespace game {

// What kind of thing it is, as the name of its template says.
enum class ResInteractabelNameType {
  None = 0,
  Bloodsupply = 1,
  Rougelike = 2,
  Chest = 3,
  Bloodreturnpool = 4,
  NpcBusinessman = 5,
  RedArea = 6
};

class InteractableData final : public EntityData {
 public:
  explicit InteractableData(const ResInteractable& itsRes)
      : EntityData(EntityType::Interactable), res(itsRes), NameType(nameTypeOf(itsRes.templateName)) {
    ResId = res.id;
    Camp = EntityCamp::Enemy;
  }

  const ResInteractable& res;  // never changes, as all rows
  const ResInteractabelNameType NameType;
  bool EventDone = false;  // it has done what it does

  // The player stands in it for a moment, and is healed. Content says so by name or by number.
  bool isBloodPool() const {
    return isFirst(res.interactTypeArgs, "BloodPool") || isFirst(res.interactTypeArgs, "0");
  }
  bool isForLesson() const { return isFirst(res.interactEventTypeArgs, "Guide"); }

 private:
  static bool isFirst(const std::vector<std::string>& arguments, std::string_view text) {
    return !arguments.empty() && arguments.front() == text;
  }
  static ResInteractabelNameType nameTypeOf(std::string_view templateName) {
    constexpr std::string_view names[] = {"bloodsupply",     "rougelike",      "chest",
                                          "bloodreturnpool", "npcbusinessman", "redarea"};
    for (int i = 6; i > 0; --i)  // of several the last
      if (templateName.find(names[i - 1]) != std::string_view::npos)
        return static_cast<ResInteractabelNameType>(i);
    return ResInteractabelNameType::None;
  }
};

}  // namespace game
