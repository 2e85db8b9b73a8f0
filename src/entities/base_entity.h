// The base class of everything that lives in a run: actors, flying objects, emitters, summons and interactables.
// An entity has a scene object, a list of playing effects and a state machine. Its manager creates it, updates it
// once per frame and returns it to a pool after DestroySelf(). A reused entity starts out like a new one.
//
// Only the manager may keep a pointer to an entity across frames. Other code keeps the uid.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/object.h"
#include "engine/scene/ref.h"
#include "entities/entity_states_machine.h"
#include "presentation/effects/effect_place.h"

namespace game {

class EntityData;

// The ground position of a collider that is attached to a bone. The camera looks down, so a higher bone projects
// further back.
struct ColliderAnchorBoneStruct {
  engine::Vec3 boneProjectPos{0, 0, 0};
  engine::Vec3 correctedBoneProjectPos{0, 0, 0};
};

class BaseEntity {
 public:
  virtual ~BaseEntity();  // destroys its scene object
  BaseEntity(const BaseEntity&) = delete;
  BaseEntity& operator=(const BaseEntity&) = delete;

  EntityData* const Data;      // the data common to all entity types; owned by the entity
  engine::ObjectRef EntityGO;  // child of a root object that never moves
  engine::ObjectRef VFXRoot;   // parent of the effects that are attached to the body
  EntityStatesMachine fsm;

  engine::Vec3 position() const { return EntityGO->transform.position; }
  void RePos(engine::Vec3 pos) { EntityGO->transform.position = pos; }

  virtual void Reset();
  virtual void Update() {}
  virtual bool IsDead() const { return false; }
  virtual bool IsAlive() const { return false; }
  // Returns the entity that is credited with this one's hits: itself, or the actor that spawned it. Returns null
  // once that actor is gone.
  virtual BaseEntity* GetSourceActor() { return this; }

  void DestroySelf() { needDestroy_ = true; }  // the manager recycles it at the end of its update
  bool NeedDestroy() const { return needDestroy_; }

  bool IsInDeathState() const { return fsm.IsCurState(EntityStateID::Death); }
  bool IsInPrepareState() const { return fsm.IsCurState(EntityStateID::Prepare); }
  bool IsInRunningState() const { return fsm.IsCurState(EntityStateID::Running); }
  EntityStateID GetCurState() const { return fsm.GetCurState(); }

  // --- visual effects: the entity tracks those that it plays and removes them when it is reset ---
  int PlayEffect(std::string_view name, const EffectPlace& place = {});  // returns -1 for an unknown name
  void PlayEffects(std::span<const std::string> names, const EffectPlace& place = {});
  EffectPlace onBody() const { return {.parent = VFXRoot.get()}; }
  void ShowEffect(int id, bool isShown);
  void RemoveEffect(int id);  // ignores effects that this entity didn't play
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
