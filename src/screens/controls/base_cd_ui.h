// Shows the cooldown and the charges of one of the hero's actions, by default the roll. A BaseButton on the same
// object is Disabled while no charge is ready. Without a hero, nothing changes.
#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/core/math.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "screens/controls/cool_down_face.h"

namespace engine {
class ClipPlayer;
struct Operation;
}  // namespace engine

namespace game {

class ActionCD;
class BaseButton;

class BaseCDUI final : public engine::Component {
 public:
  int actionNumber = 1;  // The action's id is the hero's id times 1000, plus this.
  engine::Ref<engine::Image> CDCircle;
  engine::Ref<engine::Label> CDText;
  engine::Ref<engine::Label> SkillStack_n;  // the number of charges
  engine::Ref<BaseButton> StackObject;      // its badge, which is hidden for an action with one charge
  engine::Ref<engine::ClipPlayer> StateAnimation;
  engine::Color DisableCDColor;
  engine::Color NormalCDColor;

  bool Over() const { return charges_ == 0; }  // no charge is ready
  void PlayAnimation(std::string_view name);

  void created() override;
  void shown() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void show(const ActionCD& coolDowns);

  engine::Ref<BaseButton> UIButton_;
  int SkillID_ = 0;
  bool hasAction_ = false;
  std::optional<float> maxCD_;  // read once, so a shorter cooldown starts with a smaller fill
  int charges_ = 0;
  std::string oldAnimation_;
  CoolDownFace face_;
};

}  // namespace game
