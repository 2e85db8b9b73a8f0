// The interface through which a fight drives the HUD: HP bars, damage numbers, rewards that fly to the top of the
// screen, and screen overlays. Actors call it, and the hud layer overrides it. The base class shows nothing, which
// suits a run without a HUD.
//
// An actor is identified by its scene object, which its bar follows.
#pragma once

#include <functional>
#include <span>
#include <string>

#include "entities/entity_types.h"
#include "framework/tables/rows/actor_tables.h"
#include "presentation/camera/screen_fx.h"

namespace engine {
class Object;
}

namespace game {

struct ResBossCamera;
struct ResDialogue;

// The first twelve values are the elements in order, each followed by its critical hit variant.
enum class DamageType {
  Physical = 0,
  PhysicalBurst = 1,
  Fire = 2,
  FireBurst = 3,
  Thunder = 4,
  ThunderBurst = 5,
  Wood = 6,
  WoodBurst = 7,
  Soil = 8,
  SoilBurst = 9,
  Poison = 10,
  PoisonBurst = 11,
  Treat = 20,
  OnHurt = 21,
  OnHurtBurst = 22,
  TreatEnemy = 23,
};
struct PushDamageStruct {
  DamageType type = DamageType::Physical;
  int num = 0;
  const engine::Object* master = nullptr;  // the actor above which the number appears
  bool reverse = false;                    // mirrored, because the hit came from the right
  bool isTransformed = false;
  bool crit = false;  // shown at once instead of in its turn, with a "!" if the template's font has one
};

enum class HornType { Primal, Sword };

struct BarValues {
  int MaxHP = 0;
  int CurHp = 0;  // may be negative
  int damage = 0;
  int shield = 0;
};

class FightHUD {
 public:
  virtual ~FightHUD() = default;

  // --- bars ---
  virtual void AddSceneBar(const engine::Object&, const ResActor&) {}
  virtual void SetSceneBar(const engine::Object&, const BarValues&) {}
  virtual void ShowSceneBar(const engine::Object&, bool) {}
  virtual void RemoveSceneBar(const engine::Object&) {}       // plays its closing clip
  virtual void ForceRemoveSceneBar(const engine::Object&) {}  // removes it immediately
  virtual void AddBossBar(const BarValues&) {}
  virtual void SetBossBar(const BarValues&) {}
  virtual void RemoveBossBar() {}
  virtual void ForceRemoveBossBar() {}

  // --- damage numbers and marks ---
  virtual void PushDamage(const PushDamageStruct&) {}
  virtual void PushHurtBox(HurtBoxType, const engine::Object&, bool /*reverse*/, std::span<const std::string>) {}

  // --- rewards; they fly to the top of the screen and are credited when they arrive ---
  virtual void PushMoneyIcons(int /*gold*/, int /*emblems*/, const engine::Object&, ResActorType) {}
  virtual void PushHorns(HornType, int /*amount*/, const engine::Object&) {}

  // --- overlays and panels ---
  virtual void PushScreenFX(ScreenFX) {}  // does nothing if it is already shown
  virtual void CloseScreenFX(ScreenFX) {}
  // The implementation stops game time until the dialogue is over.
  virtual void ShowDialogue(std::span<const ResDialogue* const>, const std::function<void()>& /*over*/) {}
  virtual void ShowGuide(int /*chapter*/) {}
  virtual void showBossEntrance(const ResBossCamera&) {}  // its delays also elapse while game time is stopped
  virtual void showResurrectionOffer() {}                 // the answer arrives as a PLAYER_RESURRECTION event
  virtual void showDefeat() {}
};

}  // namespace game
