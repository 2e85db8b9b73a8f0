// Shows how many horns of each kind the player has.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseSlot;

class ItemBackPackPanel final : public engine::Component {
 public:
  engine::Ref<BaseSlot> primalHornSlot, swordHornSlot;  // the first text of each shows the number

  void RefreshInformation();

  void created() override;
  static const engine::Fields& fields();
};

}  // namespace game
