// Pools of small, short-lived UI elements: HP bars, damage numbers, coins and hints. Each kind has a few instances
// of its template "UI/SFX/NAME", created on demand and then reused in turn, so that a fight creates no new ones.
// UIManager owns this.
//
// An effect that is placed in the world stores its world position in its object's Transform; change that to move
// it. The position is projected to the screen every frame, after the camera has moved. It also grows and shrinks
// like the world around it. The template of a placed effect must have its anchors in the centre.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace game {

class BaseUI;
class UILayout;
class UIManager;

enum class UISFXType {
  Money,
  PopPhysicalText,
  PopPhysicalBurstText,
  FireText,
  FireBurstText,
  ThunderText,
  ThunderBurstText,
  WoodText,
  WoodBurstText,
  SoilText,
  SoilBurstText,
  PoisonText,
  PoisonBurstText,
  TreatText,
  TreatEnemy,
  PopOnHurtText,
  PopOnHurtBurstText,
  CharacterBar,
  EliteBar,
  MobBar,
  BossBar,
  UITip,
  RuneIcon,
  Debris01,
  Debris02,
  StrikeBack,
  RepeatEffect,
  Total
};

class UIEffects {
 public:
  static constexpr float worldUnit = 100;  // in the units of a world effect's template

  explicit UIEffects(UIManager& ui) : ui_(ui) {}

  // Returns a new instance or, if the pool is full, the least recently used one; for bars, a hidden one is
  // preferred. Returns null if the template is missing. The effect is not shown yet.
  BaseUI* GetSFX(UISFXType type);

  // Shows the effect on its own layer. A null effect is ignored.
  void PushSFX(BaseUI* effect);                         // at its template's position
  void PushSFX(BaseUI* effect, engine::Vec2 pixel);     // at a screen position
  void PushSFX(BaseUI* effect, engine::Vec3 position);  // at a world position

  // These show the next instance of a kind on that layer, clamped to the valid range.
  void PushSFX(UISFXType type, int layoutindex, engine::Vec2 pixel);
  void PushSFX(UISFXType type, int layoutindex, engine::Vec3 position);

  void ShowUITip(std::string_view message);

  void present();                             // projects world effects; call after the camera moves
  void Reset();                               // closes all effects immediately
  void RemoveSFXInMem(const BaseUI& effect);  // called when its object is destroyed

 private:
  struct Entry {
    engine::Ref<BaseUI> effect;
    bool isInWorld = false;
  };
  using Pool = std::vector<Entry>;  // least recently used first

  BaseUI* reuse(UISFXType type);
  void push(BaseUI& effect, const UILayout& layout, bool isInWorld);
  void pushAt(BaseUI& effect, const UILayout& layout, engine::Vec2 pixel);
  void pushAt(BaseUI& effect, const UILayout& layout, engine::Vec3 position);

  UIManager& ui_;
  std::array<Pool, static_cast<std::size_t>(UISFXType::Total)> UISFXPool_;
};

}  // namespace game
