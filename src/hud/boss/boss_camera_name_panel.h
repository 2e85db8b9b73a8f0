// Writes the boss's name into a label, for the banner of its entrance and for its bar. Clips call the operations.
#pragma once

#include <span>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class BaseText;

class BossCameraNamePanel final : public engine::Component {
 public:
  engine::Ref<BaseText> BossNameText;

  void UpdateBossName();  // keeps the old text if there is no boss, or if it has no name
  void PushBossBar();

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();
};

}  // namespace game
