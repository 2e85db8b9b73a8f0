// The touches of one skill slot of the attack panel, beside its BaseButton. It uses one of the hero's cores: by a
// tap or, if the core can be aimed, also by a drag.
#pragma once

#include <memory>

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
}

namespace game {

class BaseButton;
class BaseCoreBuff;

class SkillButton final : public engine::Component {
 public:
  enum class SkillType { Button = 0, Roll = 1 };  // Roll can be dragged to aim

  int SkillIndex = 0;  // of its core; see BuffManager::GetCoreBuffByIndex()
  engine::Ref<engine::Element> arrow;
  engine::Ref<engine::Element> arrowRange;
  float ArrowScale = 0.6f;    // the scale at which the template draws those two
  float leaveBtnRange = 130;  // in the arrow's units; a shorter drag has no direction

  void setType(SkillType type);
  std::shared_ptr<BaseCoreBuff> core() const;  // null while the slot is empty

  void created() override;
  void hidden() override { endAim(); }
  static const engine::Fields& fields();

 private:
  BaseButton* button() const;
  void press();
  void drag(const engine::Pointer& pointer);
  void release();
  void use(BaseCoreBuff& core) const;
  void endAim();

  SkillType type_ = SkillType::Button;
  engine::Vec3 targetDirect_{0, 0, 0};
  bool isDrag_ = false;
  bool isLeaveButton_ = false;  // the finger is beyond leaveBtnRange
};

}  // namespace game
