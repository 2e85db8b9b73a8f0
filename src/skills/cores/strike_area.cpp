/*
 * Plays a visual effect at the area's center, scaled by its radius on all three axes.
 */
#include "skills/cores/strike_area.h"

#include "presentation/effects/effect_manager.h"

namespace game {

int StrikeArea::play(std::string_view effect) const {
  return GameManager::Instance().EffectManager->playEffect(effect,
                                                           {.pos = center, .scaledBy = engine::Vec3(radius)});
}

}  // namespace game
