/*
 * Keeps the ids of the effects that an entity has started, so that they can be shown, hidden and
 * removed together with it. Every id returned by the effect manager passes through PlayEffect()
 * into effectsList_, and RemoveEffect() and RemoveAllEffect() take it out again. Reset() empties
 * that list and clears the destroy request, but leaves the state machine alone.
 */
#include "entities/base_entity.h"

#include <algorithm>

#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

EffectManager& effects() { return *GameManager::Instance().EffectManager; }

}  // namespace

BaseEntity::~BaseEntity() {
  if (engine::Object* object = EntityGO.get()) object->destroy();
}

void BaseEntity::Reset() {
  RemoveAllEffect();
  needDestroy_ = false;
}

// Ended ids are dropped before the new one is added, so the cleanup can free a place and spare a
// reallocation.
int BaseEntity::PlayEffect(std::string_view name, const EffectPlace& place) {
  forgetEndedEffects();
  const int id = effects().playEffect(name, place);
  if (id != -1) effectsList_.push_back(id);
  return id;
}

void BaseEntity::PlayEffects(std::span<const std::string> names, const EffectPlace& place) {
  for (const std::string& name : names) PlayEffect(name, place);
}

void BaseEntity::RemoveEffect(int id) {
  const auto found = std::ranges::find(effectsList_, id);
  if (found == effectsList_.end()) return;
  // Erase by iterator first; a later search for this id then finds nothing and returns early.
  effectsList_.erase(found);
  effects().removeEffect(id);
}

void BaseEntity::ShowEffect(int id, bool isShown) {
  if (EffectNode* effect = effects().GetEffectNode(id)) effect->Show(isShown);
}

void BaseEntity::RemoveAllEffect() {
  for (const int id : effectsList_) effects().removeEffect(id);
  effectsList_.clear();
}

// Most effects end by themselves. Their ids are dropped only when the list would otherwise have to grow.
void BaseEntity::forgetEndedEffects() {
  // With capacity 8 and 5 ids nothing is checked; at 8 ids each one is looked up.
  if (effectsList_.size() < effectsList_.capacity()) return;
  std::erase_if(effectsList_, [](int id) { return !effects().GetEffectNode(id); });
}

ColliderAnchorBoneStruct BaseEntity::GetColliderAnchorBoneStruct(engine::Vec2 anchorOffset,
                                                                 engine::Vec3 bone) const {
  // A bone at ground level has y = 0 and is not shifted.
  const engine::Vec3 projected = bone + CameraManager::Instance().MainCameraNormalVec() * bone.y;
  return {projected, {projected.x + anchorOffset.x, 0, projected.z + anchorOffset.y}};
}

}  // namespace game
