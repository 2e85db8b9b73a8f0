// The words of a tutorial step that stay as a hint while the player does what they say.
#pragma once

#include <string_view>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Label;
}  // namespace engine

namespace game {

class GuidePermanentPanel final : public engine::Component {
 public:
  engine::Ref<engine::Element> box;
  engine::Ref<engine::Label> GuideText;

  void SetPermanentInfo(std::string_view text, float posY) const;  // an empty text changes nothing

  static const engine::Fields& fields();
};

}  // namespace game
