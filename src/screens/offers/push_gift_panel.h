// Shows the timed gift that is on offer. It has a PushGiftSlot for each design of a gift.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class PushGiftSlot;

class PushGiftPanel final : public engine::Component {
 public:
  engine::ObjectRef GiftList;  // the parent of the slots

  void Refresh();

  void created() override;
  static const engine::Fields& fields();

 private:
  PushGiftSlot* GetSlot(int id) const;  // logs an error and returns null if there is none
  void Clear() const;

  std::vector<engine::Ref<PushGiftSlot>> slots_;
};

}  // namespace game
