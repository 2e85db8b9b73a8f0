// The talent window, the second page of the hero's screen, which opens it and shares its selected weapon. It shows
// the talent tree of one weapon, learns talents, and browses the weapons that the player owns.
#pragma once

#include <map>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/hero/talent_rows.h"

namespace engine {
class Image;
struct Operation;
}  // namespace engine

namespace game {

class BaseButton;
class RedDot;
class TalentBar;
class TalentInformation;
class TalentSummary;
class TalentTree;

class EvolutionaryTreeStrengthen final : public engine::Component {
 public:
  engine::Ref<TalentTree> tree;
  engine::Ref<TalentBar> bar;
  engine::Ref<TalentInformation> information;
  engine::Ref<TalentSummary> summary;
  engine::ObjectRef AllAttrWindow;  // holds the summary
  engine::Ref<BaseButton> AllAttrBtn, LeftBtn, RightBtn;
  engine::Ref<RedDot> LeftRedDot, RightRedDot;
  engine::Ref<engine::Image> characterBarIcon;
  engine::ObjectRef UIRigRenderList;  // where the hero stands

  int SelectKey() const;  // the weapon
  int SelectTalentID() const { return SelectTalentID_; }

  void open();            // shows the selected weapon from its first talent on
  void ResetWeaponID();   // selects the weapon's first talent
  void OnEnter(int key);  // refreshes everything, for that weapon; 0: the default one; -1: the selected one
  void ChangeCharacter(int offset);       // 1 or -1
  void RefreshInformation(int talentID);  // selects the talent and describes it
  void CloseThis();

  // The talents of each owned weapon that can be learned now.
  std::map<int, std::vector<int>> GetUnlockAbledDict() const;

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void ReadData(int key);
  void RefreshTalent();
  void showHead() const;
  void learn(int level, bool isUnlock);
  bool CheckHasTalentUp(bool left) const;

  TalentRows rows_;
  int SelectTalentID_ = 0;   // 0: none
  bool isLearning_ = false;  // the events of a purchase find it half done
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
