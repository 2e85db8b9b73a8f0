#include "screens/growth/weapon_hero.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/ui_load_path.h"
#include "presentation/rigs/ui_rig_render.h"
#include "presentation/rigs/ui_rig_renders_manager.h"
#include "screens/growth/own_profile.h"
#include "ui/ui_manager.h"

namespace game {

std::string heroHeadOf(int weaponID) {
  const ResWeaponUnlock* row = ResourcesManager::Instance().GetResWeaponUnlock(weaponID);
  if (!row || row->iconPath.empty()) return {};
  std::string sprite = UILoadPath::CharacterEvolutionaryHeadPath + row->iconPath;
  return UIManager::Instance().canvas().tools().sprite(sprite) ? sprite : std::string();
}

bool showHeroHead(engine::Image& image, int weaponID) {
  const std::string sprite = heroHeadOf(weaponID);
  if (!sprite.empty()) {
    image.setSprite(sprite);
    return true;
  }
  const ResWeaponUnlock* row = ResourcesManager::Instance().GetResWeaponUnlock(weaponID);
  engine::logWarning("{}不存在", UILoadPath::CharacterEvolutionaryHeadPath + (row ? row->iconPath : ""));
  return false;
}

std::string heroNameOf(int weaponID) {
  const ResActor* row = ResourcesManager::Instance().GetResActor(ownProfile().Weapon.GetActorID(weaponID));
  return row ? row->name : std::string();
}

UIRigRender* heroPreviewOf(int weaponID) {
  return UIRigRendersManager::Instance().GetUIRigRender(ownProfile().Weapon.GetActorID(weaponID));
}

void showHero(engine::Object& holder, int weaponID, engine::Color color) {
  for (engine::Object* child : holder.children()) child->setActive(false);
  UIRigRender* hero = heroPreviewOf(weaponID);
  if (!hero) return;
  hero->RenderGO()->setParent(&holder);
  hero->PlayIdle();
  hero->ChangeColor(color);
}

}  // namespace game
