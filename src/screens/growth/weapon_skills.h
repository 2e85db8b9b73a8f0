// The icons of a weapon's skills. A tap on one opens a tip at the finger that explains the skill. The next press,
// wherever it is, closes it.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Label;
}  // namespace engine

namespace game {

class BaseButton;

class WeaponSkills final : public engine::Component {
 public:
  engine::ObjectRef SkillIconList;  // its children are buttons, each with a BaseSlot whose image is the icon
  engine::Ref<engine::Element> skillTipWindow;
  engine::Ref<engine::Label> skillTipTitle, skillTipText;

  // Shows the skills of a weapon that the game uses, and none of any other.
  void show(int weaponID);
  void hideTip() const;

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void openTip(std::size_t icon) const;
  void placeTip(const BaseButton& button) const;

  std::vector<int> skillIDDict_;  // by icon; 0 if it shows none
  bool isTipOpen_ = false;        // as of the last frame
};

}  // namespace game
