// All that the player sees of a fight beside the fighters: bars and numbers above them, what flies to the top of
// the screen, what covers it. The fighters tell it here; the HUD above overrides it and shows it. This class
// itself shows nothing, as in a run without a HUD.
//
// Everybody is named by his object in the scene: bars follow that.
#pragma once

#include <functional>
#include <span>
#include <string>

#include "engine/scene/object.h"
#include "entities/entity_types.h"
#include "framework/tables/rows/actor_tables.h"
#include "presentation/camera/screen_fx.h"

namespace game {

struct ResDialogue;

// The first twelve are the elements in their order, each followed by its critical kind.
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
  const engine::Object* master = nullptr;  // above whom
  bool reverse = false;                    // mirrored: the blow came from the right
  bool isTransformed = false;
};

enum class HornType { Primal, Sword };

struct BarValues {
  int MaxHP = 0;
  int CurHp = 0;  // may be below 0
  int damage = 0;
};

class FightHUD {
 public:
  virtual ~FightHUD() = default;

  // --- bars ---
  virtual void AddSceneBar(const engine::Object&, const ResActor&) {}
  virtual void SetSceneBar(const engine::Object&, const BarValues&) {}
  virtual void ShowSceneBar(const engine::Object&, bool) {}
  virtual void RemoveSceneBar(const engine::Object&) {}       // with its closing clip
  virtual void ForceRemoveSceneBar(const engine::Object&) {}  // at once
  virtual void AddBossBar(const BarValues&) {}
  virtual void SetBossBar(const BarValues&) {}
  virtual void RemoveBossBar() {}
  virtual void ForceRemoveBossBar() {}

  // --- numbers and marks ---
  virtual void PushDamage(const PushDamageStruct&) {}
  virtual void PushHurtBox(HurtBoxType, const engine::Object&, bool /*reverse*/, std::span<const std::string>) {}

  // --- rewards: they fly to the top of the screen, and count when they arrive ---
  virtual void PushMoneyIcons(int /*gold*/, int /*emblems*/, const engine::Object&, ResActorType) {}
  virtual void PushHorns(HornType, int /*amount*/, const engine::Object&) {}

  // --- the whole screen ---
  virtual void PushScreenFX(ScreenFX) {}  // nothing when it shows already
  virtual void CloseScreenFX(ScreenFX) {}
  // Whoever shows it stops game time until it is over.
  virtual void ShowDialogue(std::span<const ResDialogue* const>, std::function<void()> /*over*/) {}
  virtual void ShowGuide(int /*chapter*/) {}
  virtual void showResurrectionOffer() {}  // The answer comes as a PLAYER_RESURRECTION event.
  virtual void showDefeat() {}
};

}  // namespace game
