// The ceremony of a new weapon. It unlocks Player::CurUnlockWeaponID as soon as it opens, and all else is a show,
// which runs in real time: the price flies to the old hero, who turns into the new one, and then a tap leads on.
// The panel's clips lead from one step to the next by calling the operations.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/curve.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class ClipPlayer;
class Element;
class Image;
class Label;
}  // namespace engine

namespace game {

class UIFX;
class WeaponSkills;
struct ResWeaponUnlock;

class EvolutionaryTreeUnlockPanel final : public engine::Component {
 public:
  engine::Ref<engine::ClipPlayer> UnlockTitleAni;  // plays its first clip while the icons fly
  engine::ObjectRef UnlockTitle;
  engine::Ref<engine::Label> TextTitleName, TextItemUsed, TextClickTip;
  engine::Ref<engine::Image> ImageTitleHead, ImageItemRootIcon, ImageProcessItemUsed;
  engine::ObjectRef ItemRoot;
  std::string ItemTemplate;  // of a flying icon; its position is where the icons start
  engine::Ref<engine::Element> UnlockItemFlyTargetPos;
  engine::Ref<WeaponSkills> skills;
  engine::ObjectRef CharacterRender;
  engine::ObjectRef VfxsParent;
  std::string VfxTemplate;  // of the effect of an icon that arrives
  engine::Ref<UIFX> AllScreenVfx, ActorThunderVfx;

  float ItemFlyingDuration = 2;             // the seconds in which the price drains
  float LoopCreateNewItemCycleTime = 0.2f;  // between two icons
  float ItemFlyDuration = 0.7f;             // of one icon
  float WaitUnlockTime = 1;                 // from the last icon to the new hero
  engine::Curve ItemFlyCurve = engine::Curve::linear();

  // The steps, in the order in which the clips call them.
  void StartFlyItems();
  void StartPlayIndex2Ani();
  void PlayeAllScreenVfx();
  void ChangeToUnlockActor();
  void StartPlayIndex2_1Ani();
  void StartPlayIndex3Ani();
  void FinishAllAnis();

  void ClickBg();  // closes the panel, once the ceremony is over

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void OnEnter();
  void Reset();
  bool unlock() const;
  void GetUnlockItemInfo();
  void Show(const ResWeaponUnlock& row);
  void showUsed(float share) const;  // of the price, that is left
  void CreateNewFlyItem();
  void CreateNewVfx();
  void play(std::string_view clip) const;

  int weaponID_ = -1;
  std::string unlockItemIcon_;  // of the last currency of the price
  int unlockItemNum_ = 0;
  float tick_ = 0;          // seconds since the icons began to fly
  float nextItemTick_ = 0;  // when the next icon is due
  bool isItemStartFly_ = false, isItemEndFly_ = false, isShowUnlocked_ = false, isShowClickText_ = false;
  std::vector<engine::ObjectRef> flyItems_, vfxList_;
  engine::Registration itemArrived_;
};

}  // namespace game
