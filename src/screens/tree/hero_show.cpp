/*
 * Switches off every child of the holder before the shared preview is moved in, so whatever stood
 * there is hidden, not destroyed.
 */
#include "screens/tree/hero_show.h"

#include "engine/scene/object.h"
#include "presentation/rigs/ui_rig_renders_manager.h"

namespace game {

UIRigRender* showHero(engine::Object& holder, int actorID) {
  for (engine::Object* child : holder.children()) child->setActive(false);
  UIRigRender* render = UIRigRendersManager::Instance().GetUIRigRender(actorID);
  if (render) render->RenderGO()->setParent(&holder);
  return render;
}

}  // namespace game
