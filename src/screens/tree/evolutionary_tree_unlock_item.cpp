/*
 * Moves an icon in a straight line between two points while it fades, then announces its arrival.
 * Init stores the flight and starts it, and frame() advances the clock until Hide ends it. The
 * object is only switched off at the end, so its creator has to destroy it.
 */
#include "screens/tree/evolutionary_tree_unlock_item.h"

#include <utility>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/core/progress.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"

namespace game {

void EvolutionaryTreeUnlockItem::Init(std::string_view sprite, Flight flight) {
  constexpr engine::Vec2 size{2, 2};
  flight_ = std::move(flight);
  if (!sprite.empty()) ImageIcon->setSprite(sprite);
  auto& element = *object().get<engine::Element>();
  element.setScale(size);
  element.setRotation(0);
  Reset();
  StartShowAni();
}

void EvolutionaryTreeUnlockItem::StartShowAni() {
  isStartShowAni_ = true;
  object().setActive(true);
  place(0);
}

void EvolutionaryTreeUnlockItem::Reset() { showAniTick_ = 0; }

void EvolutionaryTreeUnlockItem::Hide() {
  Reset();
  isStartShowAni_ = false;
  object().setActive(false);
  EventSystem::Instance().PostEvent(EventType::ShowUnlockActorVfx);
}

void EvolutionaryTreeUnlockItem::frame() {
  if (!isStartShowAni_) return;
  showAniTick_ += scene().frameTime();
  // A duration of 0 ends the flight on its first frame, before the curve is consulted.
  if (showAniTick_ >= flight_.duration) return Hide();
  place(engine::alongCurve(flight_.curve, showAniTick_, flight_.duration));
}

void EvolutionaryTreeUnlockItem::place(float progress) const {
  auto& element = *object().get<engine::Element>();
  // From (0, 0) to (100, 40), a progress of 0.25 gives (25, 10) and an alpha of 0.75.
  element.setPosition(flight_.initPos + (flight_.targetPos - flight_.initPos) * progress);
  element.setAlpha(1 - progress);
}

const engine::Fields& EvolutionaryTreeUnlockItem::fields() {
  static const engine::Fields list = engine::Fields::of<EvolutionaryTreeUnlockItem>(
      {{"ImageIcon", &EvolutionaryTreeUnlockItem::ImageIcon, "shows the currency"}});
  return list;
}

}  // namespace game
