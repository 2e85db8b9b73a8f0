/*
 * Turns table rows into live interactables and hands them to a pooled list, which owns, updates
 * and resets them. CreateInteractable() has make() look up the row, check it and build the object,
 * then places and wakes it. Init() comes before the first creation, because it makes the root
 * under which make() puts each object.
 */
#include "combat/interactables/interactable_manager.h"

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_factory.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "framework/resources_manager.h"

namespace game {

InteractableManager::InteractableManager(engine::Scene& scene, engine::Templates& templates)
    : scene_(scene), templates_(templates), live_(EntityType::Interactable) {}

InteractableManager::~InteractableManager() = default;

void InteractableManager::Init() { root_ = &scene_.create("Interactables"); }

int InteractableManager::CreateInteractable(int id, engine::Vec3 pos, engine::Quat rot) {
  BaseInteractable* created = live_.Create(id, [&] { return make(id); });
  if (!created) return -1;
  // Placed before it is woken, so that whatever Awake() starts finds the final position.
  created->SetPosAndRot(pos, rot);
  created->Awake();
  return created->data.Uid;
}

std::unique_ptr<BaseInteractable> InteractableManager::make(int id) {
  const ResInteractable* res = ResourcesManager::Instance().GetResInteractable(id);
  if (!res) return nullptr;
  // The check comes before anything is created in the scene, so a rejected row leaves no object
  // behind.
  if (const std::string fault = InteractableFactory::faultOf(*res, hooks.isPanel); !fault.empty()) {
    engine::logError("ResInteractable {}: {}", id, fault);
    return nullptr;
  }
  const auto body = templates_.GetTemplate(res->templateName, res->templateBundle, res->resBundle);
  // Only a warning: the interactable is still made, and InitWithRes() gets a null body.
  if (!body) engine::logWarning("ResInteractable {}: there is no template {}", id, res->templateName);
  std::unique_ptr<BaseInteractable> made = InteractableFactory::Create(*res);
  made->InitWithRes(scene_.create(res->name, root_.get()), body.get());
  return made;
}

void InteractableManager::Update() { live_.Update(); }

void InteractableManager::Reset() { live_.Reset(); }

BaseInteractable* InteractableManager::GetInteractableByUid(int uid) const { return live_.GetByUid(uid); }

BaseInteractable* InteractableManager::GetInteractableByResID(int resID) const {
  // The list runs from oldest to newest, so the first match is the oldest. Null means that no live
  // one has this row.
  for (const auto& object : live_.all())
    if (object->data.ResId == resID) return object.get();
  return nullptr;
}

std::vector<BaseInteractable*> InteractableManager::GetInteractableByNameType(
    ResInteractabelNameType nameType) const {
  std::vector<BaseInteractable*> found;
  for (const auto& object : live_.all())
    if (object->data.NameType == nameType) found.push_back(object.get());
  return found;
}

}  // namespace game
