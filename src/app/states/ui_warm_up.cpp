#include "app/states/ui_warm_up.h"

#include <utility>

#include "app/game_core.h"
#include "engine/scene/object.h"

namespace game {

void UIWarmUp::StartPrepareUI(GameCore& core) {
  using enum PanelType;
  UIManager& ui = core.services.ui;
  for (const PanelType panel : {PopSkill, ResourceAD, Resurrection, Equipment, MainBottomGroup, MainTopGroup,
                                MainMiddleGroup, Talent, GlobalBuff})
    ui.GetUI(panel);
  ui.preloadSprites();
  for (const int weapon : {Weapon::primal, Weapon::sword})
    if (const UIRigRender* render = core.uiRigs.GetUIRigRender(core.player.Weapon.GetActorID(weapon)))
      prepareUIList_.emplace_back(render->RenderGO());
  core.services.badges.RefreshIntRedDot();
}

void UIWarmUp::OverPrepareUI() {
  for (const engine::ObjectRef& render : std::exchange(prepareUIList_, {}))
    if (render) render->setActive(false);
}

}  // namespace game
