// Gives every entity of a fight the views of its kind.
#pragma once

#include "engine/scene/component.h"

namespace game {

class EntityViews final : public engine::Component {
 public:
  void frame() override;
};

}  // namespace game
