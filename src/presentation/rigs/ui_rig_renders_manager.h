// The heroes that screens show, one for each actor id: made when first asked for, and kept as long as the game
// runs.
#pragma once

#include <map>

#include "engine/scene/templates.h"
#include "framework/current.h"
#include "presentation/rigs/ui_rig_render.h"

namespace game {

class UIRigRendersManager : public Current<UIRigRendersManager> {
 public:
  UIRigRendersManager(engine::Assets& assets, engine::Templates& templates, engine::Scene& scene)
      : assets_(assets), templates_(templates), scene_(scene) {}

  // Its object is active afterwards. None when there is no such actor, or no template "UI/Renders/..." for him; a
  // log line says so. Good until the game ends.
  UIRigRender* GetUIRigRender(int id);

  void Update();  // once a frame

 private:
  engine::Object* createObject(const ResActor& row);

  engine::Assets& assets_;
  engine::Templates& templates_;
  engine::Scene& scene_;
  std::map<int, UIRigRender> renderPools_;
};

}  // namespace game
