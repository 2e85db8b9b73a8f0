/*
 * Builds flying objects from their table rows and keeps them in one pool, which the frame updates
 * and the lookups by uid or camp all go through. CreateFO() gives the pool a factory, make(), that
 * turns down a missing or faulty row and otherwise builds the object under a common scene root.
 * Init() creates that root, so it has to run before the first object is created.
 */
#include "combat/flying/flying_object_manager.h"

#include "combat/flying/flying_object.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/objects/flight_params.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

FlyingObjectManager::FlyingObjectManager(engine::Scene& scene, engine::Templates& templates)
    : scene_(scene), templates_(templates), FOs_(EntityType::FlyingObject) {}

// Defined here, where FlyingObject is a complete type, because destroying the pool's unique_ptrs
// needs it.
FlyingObjectManager::~FlyingObjectManager() = default;

void FlyingObjectManager::Init() { root_ = &scene_.create("FlyingObject"); }

FlyingObject* FlyingObjectManager::CreateFO(int id) {
  FlyingObject* created = FOs_.Create(id, [&] { return make(id); });
  // A reused object still carries its last flight. Resetting before returning it means the
  // caller's own settings come later and are kept.
  if (created) created->data.Reset();
  return created;
}

std::unique_ptr<FlyingObject> FlyingObjectManager::make(int id) {
  const ResFlyingObject* res = ResourcesManager::Instance().GetResFO(id);
  if (!res) return nullptr;
  if (const std::string fault = faultOfFlight(*res); !fault.empty()) {
    engine::logError("ResFlyingObject {}: {}", id, fault);
    return nullptr;
  }
  const auto body = templates_.GetTemplate(res->templateName, res->templateBundle, res->resBundle);
  // Unlike a bad row, a missing template is no reason to give up: the object is built with a null
  // body.
  if (!body) engine::logWarning("ResFlyingObject {}: there is no template {}", id, res->templateName);
  return std::make_unique<FlyingObject>(*res, scene_.create(res->name, root_.get()), body.get());
}

void FlyingObjectManager::Update() { FOs_.Update(); }

void FlyingObjectManager::lateUpdate() {
  for (const auto& object : FOs_.all()) object->lateUpdate();
}

void FlyingObjectManager::Reset() { FOs_.Reset(); }

FlyingObject* FlyingObjectManager::GetFOByUid(int uid) const { return FOs_.GetByUid(uid); }

void FlyingObjectManager::SetFOCamp(FlyingObject& object, EntityCamp camp) {
  object.data.Camp = camp;
  object.data.InitDisplayFilter(DisplayFilter::FlashFilter);
  // Passing EntityCamp::None takes the object off the list again, so GetCampFOs() skips it.
  object.data.isInCampList = camp != EntityCamp::None;
}

std::vector<FlyingObject*> FlyingObjectManager::GetCampFOs(EntityCamp camp) const {
  std::vector<FlyingObject*> found;
  for (const auto& object : FOs_.all())
    if (object->data.isInCampList && object->data.Camp == camp) found.push_back(object.get());
  return found;
}

}  // namespace game
