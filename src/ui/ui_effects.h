// Small things of which many come and go: bars, numbers, coins, hints. Each kind has a few copies of its template
// "UI/SFX/NAME", made when they are first needed and then handed out in turn, so that a fight makes none. Owned by
// UIManager.
//
// One that was placed in the room has that place in its object's Transform; whoever moves it moves that. It is
// brought to its point on the screen in every frame, when the camera has moved. A template of what is placed has
// its anchors in the middle.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace game {

class BaseUI;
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
  explicit UIEffects(UIManager& ui) : ui_(ui) {}

  // A new one, or, when there are enough of its kind, the one that was handed out longest ago; of bars one that is
  // hidden, if there is any. None when its template is missing. It isn't shown yet.
  BaseUI* GetSFX(UISFXType type);

  // Shows it on its own layer. Nothing happens for an effect that isn't there.
  void PushSFX(BaseUI* effect);                      // where its template has it
  void PushSFX(BaseUI* effect, engine::Vec2 pixel);  // there on the screen
  void PushSFX(BaseUI* effect, engine::Vec3 place);  // there in the room
  void ShowUITip(std::string_view message);

  void present();                             // when the camera has moved: all that is placed in the room
  void Reset();                               // closes them all at once
  void RemoveSFXInMem(const BaseUI& effect);  // its object has ended

 private:
  struct Made {
    engine::Ref<BaseUI> effect;
    bool isInRoom = false;
  };
  using Pool = std::vector<Made>;  // handed out longest ago first

  BaseUI* reuse(UISFXType type);
  void push(BaseUI* effect, bool isInRoom);

  UIManager& ui_;
  std::array<Pool, static_cast<std::size_t>(UISFXType::Total)> UISFXPool_;
};

}  // namespace game
