// Something that a skill leaves in the room, such as a fog, a pool or an explosion. It has no collider. It acts
// through its own buffs, which run in every state, and through the skill effects of its death. The kinds that do
// more derive from this class. The effect Summon shows how one is set up.
//
// Owned by the SummonManager; other code stores the uid.
//
//   root, named after the row    has the summon's position and size
//     renderer
//       rotateRoot
//         body                   copied from the template; it may have clips named "Born" and "Death"
//         VFXRoot                parent of its visual effects
#pragma once

#include "combat/summons/summon_data.h"
#include "combat/summons/summon_states.h"
#include "entities/base_entity.h"
#include "entities/buffs/buff_manager.h"

namespace engine {
class ClipPlayer;
class Template;
}  // namespace engine

namespace game {

class BaseSummon : public BaseEntity {
 public:
  BaseSummon(const ResSummon& res, engine::Object& root, const engine::Template* body);

  SummonData data;
  game::BuffManager BuffManager{*this};

  // --- set-up, in this order, once the camp and the source in `data` are set ---
  virtual void SetInitInfo(const SkillEffectExpansionStruct& ext) { SetPosition(ext.SkillSourcePos); }
  void InitBuffs() { BuffManager.InitBuffs(data.res.initBuffIDs, &data.CacheSourceData); }
  void Awake() { fsm.Awake(); }

  void SetPosition(engine::Vec3 pos);  // Adds the row's offset, and keeps a floor summon on the ground.
  void SetRotation(engine::Quat rotation) { EntityGO->transform.rotation = rotation; }
  void SetLocalScale(engine::Vec3 scale) { EntityGO->transform.scale = scale; }

  // --- lifecycle ---
  void Update() override;
  void Reset() override;
  bool IsDead() const override { return NeedDestroy(); }  // only in its last frame, not for all of Death
  BaseEntity* GetSourceActor() override;                  // null once the source has been removed

  // --- called by its states ---
  virtual void UpdateForRunning() {}
  void PlayDeathEffect();
  void PlayBornAnimation();
  void PlayDeathAnimation();

 private:
  engine::Ref<engine::ClipPlayer> animatorCmp_;

  SummonStatePrepare prepare_{*this, fsm};
  SummonStateRunning running_{*this, fsm};
  SummonStateDeath death_{*this, fsm};
};

}  // namespace game
