// Arrows at the edge of the screen that point at the enemies and the card pick-ups beyond it. There are as many as
// the template has; further entities get none.
#pragma once

#include <span>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/run/off_screen_check.h"

namespace engine {
class Element;
}

namespace game {

class SightTipPanel final : public engine::Component {
 public:
  // Each child of these is an arrow. Its BaseSlot names the part that turns (sceneObjects 0), which points up.
  engine::ObjectRef ActorArrowList, CardArrowList;
  engine::Ref<engine::Element> Range;

  void UpdateActorArrow(std::span<const engine::Vec3> positions) { place(ActorArrowList, positions); }
  void UpdateCardArrow(std::span<const engine::Vec3> positions) { place(CardArrowList, positions); }

  void lateFrame() override;
  static const engine::Fields& fields();

 private:
  void place(const engine::ObjectRef& arrows, std::span<const engine::Vec3> positions) const;
  void aim(const engine::Object& arrow, engine::Vec3 position) const;

  OffScreenCheck check_;
};

}  // namespace game
