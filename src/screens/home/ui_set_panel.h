// The settings.
#pragma once

#include <span>

#include "engine/scene/component_type.h"

namespace game {

class UISetPanel final : public engine::Component {
 public:
  void PrivacyClick();  // opens the privacy settings of the advertising SDK

  static std::span<const engine::Operation> operations();
};

}  // namespace game
