// Everything that lives in a run: actors, flying objects, emitters, summons, things that can be opened. It has an
// object in the scene, the effects that it plays, and a machine of states. Its manager makes it, updates it once a
// frame and takes it back when it has asked for its end; then it waits in a pool for its next life, which begins
// as the first one did.
//
// Nobody but its manager keeps a pointer to one across frames: keep the uid.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/object.h"
#include "entities/entity_data.h"
#include "entities/entity_states_machine.h"
#include "presentation/effects/effect_manager.h"

namespace game {

// Where a box hangs when it hangs on a bone: the camera looks down, so what is higher lies further back.
struct ColliderAnchorBoneStruct {
  engine::Vec3 boneProjectPos{0, 0, 0};
  engine::Vec3 correctedBoneProjectPos{0, 0, 0};
};

class BaseEntity {
 public:
  virtual ~BaseEntity();  // destroys its object
  BaseEntity(const BaseEntity&) = delete;
  BaseEntity& operator=(const BaseEntity&) = delete;

  EntityData* const Data;      // the part of the data that all kinds have; the entity owns it
  engine::ObjectRef EntityGO;  // stands under a root that never moves
  engine::ObjectRef VFXRoot;   // what hangs on the body
  EntityStatesMachine fsm;

  engine::Vec3 position() const { return EntityGO->transform.position; }
  void RePos(engine::Vec3 pos) { EntityGO->transform.position = pos; }

  virtual void Reset();
  virtual void Update() {}
  virtual bool IsDead() const { return false; }
  virtual bool IsAlive() const { return false; }
  // Who answers for what it does: itself, or of what was sent out, who has sent it; none once he is gone.
  virtual BaseEntity* GetSourceActor() { return this; }

  void DestroySelf() { needDestroy_ = true; }  // its manager takes it back at the end of its update
  bool NeedDestroy() const { return needDestroy_; }

  bool IsInDeathState() const { return fsm.IsCurState(EntityStateID::Death); }
  bool IsInPrepareState() const { return fsm.IsCurState(EntityStateID::Prepare); }
  bool IsInRunningState() const { return fsm.IsCurState(EntityStateID::Running); }
  EntityStateID GetCurState() const { return fsm.GetCurState(); }

  // --- effects: it remembers those that it plays, and they end with it ---
  int PlayEffect(std::string_view name, const EffectPlace& place = {});  // -1: there is none of this name
  void PlayEffects(std::span<const std::string> names, const EffectPlace& place = {});
  EffectPlace onBody() const { return {.parent = VFXRoot.get()}; }
  void RemoveEffect(int id);  // nothing for one that it doesn't play
  void RemoveAllEffect();
  std::span<const int> EffectsList() const { return effectsList_; }

  ColliderAnchorBoneStruct GetColliderAnchorBoneStruct(engine::Vec2 anchorOffset, engine::Vec3 bone) const;

 protected:
  explicit BaseEntity(EntityData& data) : Data(&data), fsm(*this, EntityStateID::Prepare) {}

 private:
  void forgetEndedEffects();

  std::vector<int> effectsList_;
  bool needDestroy_ = false;
};

}  // namespace game
