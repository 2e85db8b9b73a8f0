// Owns the hero previews of UI screens, one per actor id. Each is created on first use and kept while the game
// runs.
#pragma once

#include <map>

#include "framework/current.h"
#include "presentation/rigs/ui_rig_render.h"

namespace engine {
class Object;
class Scene;
class Templates;
}  // namespace engine

namespace game {

class UIRigRendersManager : public Current<UIRigRendersManager> {
 public:
  UIRigRendersManager(engine::Templates& templates, engine::Scene& scene) : templates_(templates), scene_(scene) {}

  // Returns the preview and activates its object. Logs and returns null if the actor or its template
  // "UI/Renders/..." is missing. The pointer is valid until the preview is removed.
  UIRigRender* GetUIRigRender(int id);

  // These forget previews. Their objects stay with the screens that show them.
  void RemoveUIRigRender(int id) { renderPools_.erase(id); }
  void Reset() { renderPools_.clear(); }

  void Update();  // call once per frame

 private:
  engine::Object* createObject(const ResActor& row);

  engine::Templates& templates_;
  engine::Scene& scene_;
  std::map<int, UIRigRender> renderPools_;
};

}  // namespace game
