/*
 * Gives an interactable access to two optional components of its body, the clip player and the
 * footprint. lookUp() stores them; until then, or without a body, clips are skipped and marking or
 * clearing the footprint only writes a log line.
 */
#include "combat/interactables/interactable_controller.h"

#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/navigation/base_composit_element.h"
#include "entities/navigation/room_to_logic_map.h"
#include "framework/game_manager.h"

namespace game {

void InteractableController::lookUp(const engine::Object* body) {
  if (!body) return;
  animatorCmp_ = body->get<engine::ClipPlayer>();
  baseCompositeElementCmp_ = body->get<BaseCompositElement>();
}

// --- clips ---

void InteractableController::PlayBornAnimation() {
  engine::logInfo("播放出生动画");
  play("Born");
}

void InteractableController::PlayDeathAnimation() {
  engine::logInfo("播放死亡动画");
  play("Death");
}

void InteractableController::play(std::string_view clip) {
  if (animatorCmp_) animatorCmp_->play(clip);
}

// --- the footprint ---

bool InteractableController::hasFootprint() const { return baseCompositeElementCmp_.get() != nullptr; }

BaseCompositElement* InteractableController::footprint() const {
  // A missing footprint is logged but isn't an error: both callers skip their work on null.
  if (!hasFootprint()) engine::logInfo("交互物件[{}]未挂在[basecompositeElement]组件", object().name());
  return baseCompositeElementCmp_.get();
}

void InteractableController::StartLogicMap(engine::Vec2 worldPos, engine::Quat rot) {
  if (const BaseCompositElement* element = footprint()) element->StartLogicMapInWorld(worldPos, rot);
}

// The element keeps its authored type, so that it blocks again when the interactable is reused.
void InteractableController::ClearLogicMap(engine::Vec2 worldPos, engine::Quat rot) {
  BaseCompositElement* element = footprint();
  if (!element) return;
  const HeightType authored = element->nodeType;
  // The footprint is written once more, now as Normal, so position and rotation must match those
  // it was marked with.
  element->SetNodeType(HeightType::Normal);
  element->StartLogicMapInWorld(worldPos, rot);
  element->SetNodeType(authored);
  // Comes last, so that it works on the grid without this footprint.
  GameManager::Instance().RoomToLogicMap->ProcessObstacles();
}

}  // namespace game
