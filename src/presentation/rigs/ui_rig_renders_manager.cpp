#include "presentation/rigs/ui_rig_renders_manager.h"

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"

namespace game {

UIRigRender* UIRigRendersManager::GetUIRigRender(int id) {
  auto known = renderPools_.find(id);
  // The object may have been destroyed with the screen that showed it.
  if (known == renderPools_.end() || !known->second.RenderGO()) {
    const GameConfig& config = GameConfig::Instance();
    const ResActor* row = ResourcesManager::Instance().GetResActor(
        config.isTestForEdit ? config.TestEditCollisionPlayerActorID : id);
    engine::Object* object = row ? createObject(*row) : nullptr;
    if (!object) return nullptr;
    known = renderPools_.insert_or_assign(id, UIRigRender(*row, *object)).first;
  }
  known->second.RenderGO()->setActive(true);
  return &known->second;
}

engine::Object* UIRigRendersManager::createObject(const ResActor& row) {
  const std::string path = "UI/Renders/" + row.templateName;
  if (const auto found = templates_.GetTemplate(path, row.templateBundle, row.resBundle))
    return &found->copy(scene_);
  engine::logError("There is no template {} in the bundle \"{}\"", path, row.templateBundle);
  return nullptr;
}

void UIRigRendersManager::Update() {
  for (auto& [id, render] : renderPools_) render.Update();
}

}  // namespace game
