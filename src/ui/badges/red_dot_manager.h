// Knows the badges by their ids, and evaluates their predicates when the profile changes. It is owned by the
// running game, and created after the EventSystem and before the UIManager.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"
#include "framework/current.h"

namespace game {

class RedDot;

// The change of the profile after which a predicate is evaluated. Stones are emblems, and corners are horns.
enum class RedDotStateCheckType {
  None,
  GoldChange,
  StoneChange,
  CornerChange,
  TalentChange,
  ActiveWeapon,
  MaxStageChange,
  HeroUpgrade,
  Total
};

class RedDotManager : public Current<RedDotManager> {
 public:
  using isRedDotState = std::function<bool()>;  // returns whether the badge should be lit

  RedDotManager();

  void AddRedDot(int id, RedDot& badge);  // replaces an earlier badge with that id
  void RemoveRedDot(const RedDot& badge);
  void RefreshIntRedDot();  // links the registered badges to their parents

  // The predicate counts for as long as the caller keeps the Registration.
  [[nodiscard]] engine::Registration AddIntRedDotCheckAction(int id, isRedDotState predicate,
                                                             RedDotStateCheckType type);

  // Lights the badge if any of its predicates holds, and clears it otherwise. A badge without predicates has its
  // children checked instead. An unknown id is ignored.
  void CheckIntRedDotState(int id);

 private:
  RedDot* find(int id) const;
  void checkAll(RedDotStateCheckType type);

  std::map<int, engine::Ref<RedDot>> RedDotIntDict_;
  std::map<int, engine::Callbacks<bool&>> checkIntActions_;  // each sets the flag if its predicate holds
  std::array<std::vector<int>, static_cast<std::size_t>(RedDotStateCheckType::Total)> idsByType_;
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
