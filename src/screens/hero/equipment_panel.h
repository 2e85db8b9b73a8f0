// The hero's screen, with two pages. The first shows the hero of one weapon: his attributes, skills and rating;
// the player buys levels there and browses the weapons. The second is the talent window of the same weapon
// (evolutionary_tree_strengthen.h). Game time is stopped meanwhile (see stops_time.h).
#pragma once

#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
struct Operation;
}  // namespace engine

namespace game {

class AttributeBoard;
class BaseButton;
class BaseText;
class GameUnlockButtonComp;
class RedDot;
class UIFX;
class WeaponSkills;
class WeaponTiles;
enum class EntityAttributeMap;

class EquipmentPanel final : public engine::Component {
 public:
  engine::Ref<BaseText> GoldText;  // colour 0 is for enough gold, 1 for too little
  engine::Ref<engine::Label> LevelUpText, PowerText, characterName;
  engine::ObjectRef MaxLvText;
  engine::Ref<BaseButton> LevelUpButton, AdvanceButton, leftChangeBtn, rightChangeBtn;
  std::vector<engine::Ref<BaseButton>> bottomBtnList;  // the tabs: the hero, the talents
  engine::Ref<GameUnlockButtonComp> openTalentUnlock;
  engine::Ref<RedDot> levelUpRedDot;
  engine::Ref<AttributeBoard> attributes;
  engine::Ref<WeaponSkills> skills;
  engine::Ref<WeaponTiles> weapons;
  engine::ObjectRef characterRender;
  engine::Ref<UIFX> upgradeUIFX;
  engine::ObjectRef Content, EquipmentContent;
  engine::Color whiteColor{1, 1, 1, 1}, darkColor{0.25f, 0.25f, 0.25f, 1};  // of the hero: owned, locked

  int nowSelectCharacter = 0;  // the weapon whose hero is shown; the talent window selects it too

  void OnEnter();
  void EquipmentEnter();
  void OpenTalentWindow();
  void ClickLevelUp();
  void ChangeCharacter(int offset);  // 1 or -1
  void PlayClickMotion();
  bool CheckLevelUp() const;  // whether the next level is affordable

  // Refreshes a single attribute.
  void UpdateNum(EntityAttributeMap attribute) const;
  void ResetAttributeColor(EntityAttributeMap attribute) const;

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void bindButtons();
  void listen();
  void select(int weaponID);
  void UpdateLevelUp() const;
  void UpdateNum(bool isEnter);
  float valueOf(EntityAttributeMap attribute) const;
  void UpdateActorRender() const;
  void PlayAttackMotion() const;
  void PressedBottomBtn(std::size_t index) const;  // and no other
  void CloseAllContent() const;

  int clickIndex_ = 0;  // the motion that a tap on the hero plays next
  int shownPower_ = 0;
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
