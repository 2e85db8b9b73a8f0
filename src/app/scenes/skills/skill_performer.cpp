/*
 * Sets up and drives a hero for the skill scenes. createPerformer() is called once per act, and
 * castReadySkills() in each frame after that.
 */
#include "app/scenes/skills/skill_performer.h"

#include "actors/base_actor.h"
#include "app/sandbox.h"
#include "app/scenes/skills/skill_acts.h"
#include "entities/buffs/base_core_buff.h"
#include "profile/player_save.h"

namespace game {

BaseActor* createPerformer(Sandbox& game, const SkillAct& act, engine::Vec3 position) {
  PlayerSave bothWeapons;
  bothWeapons.PrimalLevel = bothWeapons.SwordLevel = bothWeapons.SelectedWeapon = 1;
  game.player.Weapon.read(bothWeapons);
  // Comes after the read, whose record selects weapon 1, and before the hero is created.
  game.player.Weapon.ChangeWeapon(act.weapon == 0 ? Weapon::primal : act.weapon);
  BaseActor* hero = game.battle.actors.CreatePlayer();
  if (!hero) return nullptr;
  hero->entrance.InitStatue(position);
  for (const int id : act.buffs)
    if (const ResBuff* row = game.services.resources.GetResBuff(id)) hero->BuffManager.AddBuff(hero, *row);
  return hero;
}

// Cores without a cooldown are left out.
void castReadySkills(BaseActor& hero) {
  for (const auto& core : hero.BuffManager.CoreBuffs())
    if (core->GetMaxCD() > 0 && core->IsAutoUsable()) core->OnUse();
}

void addHealth(BaseActor& actor, float amount) {
  constexpr int noBuff = -1;
  actor.data.SetAttrModified(noBuff, EntityAttributeMap::MaxHP, AttributeModifiedType::Flat, 0, amount);
  // Has to follow the change above, to fill the health up to the new maximum.
  actor.data.CurHp = actor.data.MaxHP();
}

}  // namespace game
