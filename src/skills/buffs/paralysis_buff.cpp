/*
 * Adds a flat 1 to five forbid attributes when the buff is created and takes it back when the buff
 * is destroyed.
 */
#include "skills/buffs/paralysis_buff.h"

#include "actors/base_actor.h"

namespace game {
namespace {

constexpr EntityAttributeMap forbidden[] = {
    EntityAttributeMap::NormalAttackForbid, EntityAttributeMap::SpecialAttackForbid,
    EntityAttributeMap::RollingForbid, EntityAttributeMap::MoveForbid, EntityAttributeMap::RotateForbid};

}  // namespace

void ParalysisBuff::OnCreate() {
  BaseBuff::OnCreate();
  BaseActor& owner = static_cast<BaseActor&>(*Subject);
  // The Uid marks this buff's share, so OnDestroy must remove it under the same Uid.
  for (const EntityAttributeMap id : forbidden) owner.data.attributes[id].SetFlatModified(Uid, 1);
  owner.reactions.Interrupt();
  owner.reactions.EnterOnHurtCMD(true);
}

void ParalysisBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  for (const EntityAttributeMap id : forbidden) Subject->Data->attributes[id].RemoveFlatModified(Uid);
}

}  // namespace game
