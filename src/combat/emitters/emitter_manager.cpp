/*
 * Builds emitters from their table rows and hands them out through a pool, which also updates them
 * and finds them by uid. Init() must run before the first CreateEmitter(), because new emitters
 * are created under its root.
 */
#include "combat/emitters/emitter_manager.h"

#include "combat/emitters/base_emitter.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/objects/emit_params.h"

namespace game {

EmitterManager::EmitterManager(engine::Scene& scene) : scene_(scene), emitters_(EntityType::Emitter) {}

// Defined here because destroying the pool's emitters needs the complete BaseEmitter, which the
// header only declares.
EmitterManager::~EmitterManager() = default;

void EmitterManager::Init() { root_ = &scene_.create("BaseEmitter"); }

BaseEmitter* EmitterManager::CreateEmitter(int id) {
  return emitters_.Create(id, [&] { return make(id); });
}

std::unique_ptr<BaseEmitter> EmitterManager::make(int id) {
  const ResEmitter* res = ResourcesManager::Instance().GetResEmitter(id);
  if (!res) return nullptr;
  if (const std::string fault = faultOfEmitter(*res); !fault.empty()) {
    engine::logError("ResEmitter {}: {}", id, fault);
    return nullptr;
  }
  return std::make_unique<BaseEmitter>(*res, scene_.create(res->name, root_.get()), scattering_);
}

void EmitterManager::Update() { emitters_.updateNewestFirst(); }

void EmitterManager::Reset() { emitters_.Reset(); }

BaseEmitter* EmitterManager::GetEmitterByUid(int uid) const { return emitters_.GetByUid(uid); }

}  // namespace game
