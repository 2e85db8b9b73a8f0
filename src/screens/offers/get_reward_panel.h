// Repeats what an advertisement has just paid: the picture and the amount that the panel ResourceAD shows.
#pragma once

#include <span>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class GetRewardPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> Icon;
  engine::Ref<engine::Label> RewardText;

  void RefreshPanel();  // The template calls it when the panel opens.

  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();
};

}  // namespace game
