// An icon of the price that flies to the hero in the ceremony of a new weapon, and fades on its way. It posts
// ShowUnlockActorVfx when it arrives.
#pragma once

#include <string_view>

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
}

namespace game {

class EvolutionaryTreeUnlockItem final : public engine::Component {
 public:
  engine::Ref<engine::Image> ImageIcon;

  struct Flight {
    engine::Vec2 initPos{0, 0}, targetPos{0, 0};  // on the parent
    float duration = 0;
    engine::Curve curve = engine::Curve::linear();  // of the progress, over the normalised time
  };
  void Init(std::string_view sprite, Flight flight);
  void StartShowAni();  // starts the flight anew
  void Reset();         // puts its clock back
  void Hide();          // ends the flight, as its arrival does

  void frame() override;
  static const engine::Fields& fields();

 private:
  void place(float progress) const;

  Flight flight_;
  float showAniTick_ = 0;
  bool isStartShowAni_ = false;
};

}  // namespace game
