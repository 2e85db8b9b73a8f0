/*
 * Sets up a flying object's attributes from its row, and restores the state for the next flight.
 */
#include "combat/flying/fo_data.h"

#include "entities/buffs/battle_misc.h"
#include "entities/buffs/weapon_const.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

FOData::FOData(const ResFlyingObject& itsRes) : EntityData(EntityType::FlyingObject), res(itsRes) {
  ResId = res.id;
  attributes.add(EntityAttributeMap::Movespeed, res.movespeed);
  attributes.add(EntityAttributeMap::SizeX, res.size.x);
  attributes.add(EntityAttributeMap::SizeY, res.size.y);
  attributes.add(EntityAttributeMap::SizeZ, res.size.z);
}

void FOData::Reset() {
  // Assigning through the FOState base clears only the values of the flight; the row reference and
  // the EntityData part stay.
  static_cast<FOState&>(*this) = {};
  InitDisplayFilter(game::DisplayFilter::FlyFilter);
  attributes.clearModified();
  // The launching code may have changed the base speed too, which clearing the modifiers alone
  // might not undo.
  attributes[EntityAttributeMap::Movespeed].ChangeBaseValue(res.movespeed);
  LifeTime = res.lifetime;
  if (WeaponConst::IsSwordBlast(res.id))
    LifeTime += GameManager::Instance().Misc->Weapon.AdditionalBlastLifeTime();
}

}  // namespace game
