// The data of an interactable, a room object that the hero touches, uses or attacks: its table row and its state.
// The interactable owns it, and the auto battle AI reads it too.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "entities/entity_data.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

// The kind of interactable, derived from its template name.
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

  const ResInteractable& res;  // immutable, like all rows
  const ResInteractabelNameType NameType;
  bool EventDone = false;  // its event has been triggered

  bool isDrop() const { return res.interactableObjType == ResInteractabelObjType::FallingObj; }
  // A blood pool heals a hero who stands in it for a moment. Content gives the type by name or by number.
  bool isBloodPool() const {
    return isFirst(res.interactTypeArgs, "BloodPool") || isFirst(res.interactTypeArgs, "0");
  }
  bool isForTutorial() const { return isFirst(res.interactEventTypeArgs, "Guide"); }

 private:
  static bool isFirst(const std::vector<std::string>& arguments, std::string_view text) {
    return !arguments.empty() && arguments.front() == text;
  }
  static ResInteractabelNameType nameTypeOf(std::string_view templateName) {
    constexpr std::string_view names[] = {"bloodsupply",     "rougelike",      "chest",
                                          "bloodreturnpool", "npcbusinessman", "redarea"};
    for (int i = 6; i > 0; --i)  // if several names match, the last one wins
      if (templateName.find(names[i - 1]) != std::string_view::npos)
        return static_cast<ResInteractabelNameType>(i);
    return ResInteractabelNameType::None;
  }
};

}  // namespace game
