// A badge: the dot on a button behind which something can be done now. Badges form a tree, in which a parent stays
// lit while any of its children is. A screen lights its badges directly, or gives them predicates that the
// RedDotManager evaluates.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "ui/badges/red_dot_manager.h"

namespace game {

class RedDot final : public engine::Component {
 public:
  int RedDotID = 0;  // 0 leaves it unregistered
  int ParentID = 0;
  engine::ObjectRef RedDotG;  // the dot

  bool isClear() const { return isClear_; }
  void Red();    // also lights all ancestors
  void Clear();  // also clears each ancestor that has no lit child left

  void AddSon(RedDot& son);  // refuses one that would close a circle
  const std::vector<engine::Ref<RedDot>>& sonList() const { return sonList_; }

  [[nodiscard]] engine::Registration AddIsRedStateAction(RedDotManager::isRedDotState predicate,
                                                         RedDotStateCheckType type) const;

  void created() override;
  void destroyed() override;
  static const engine::Fields& fields();

 private:
  void setClear(bool isClear);
  void CheckSonListUnlcok();

  bool isClear_ = true;
  engine::Ref<RedDot> parent_;
  std::vector<engine::Ref<RedDot>> sonList_;
};

}  // namespace game
