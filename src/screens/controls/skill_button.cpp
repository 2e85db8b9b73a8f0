/*
 * Turns the touches of the slot's BaseButton into uses of the hero's core at SkillIndex. A drag
 * records its direction and whether it went far enough to count, the release acts on both, and
 * endAim() then clears the marks. The core is looked up again on each touch, so a change of hero
 * or core between two touches needs no update here.
 */
#include "screens/controls/skill_button.h"

#include "actors/base_actor.h"
#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "entities/buffs/base_core_buff.h"
#include "screens/controls/control_tools.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

constexpr int noSkillYetText = 400;

}  // namespace

void SkillButton::created() {
  endAim();
  BaseButton* slot = button();
  if (!slot) return;
  slot->OnButtonDownEvent.addForever([this] { press(); });
  slot->OnDragEvent.addForever([this](const engine::Pointer& pointer) { drag(pointer); });
  slot->OnButtonUpEvent.addForever([this] { release(); });
}

BaseButton* SkillButton::button() const { return object().get<BaseButton>(); }

// Null if there is no hero as well as if the slot is empty. Callers keep the returned pointer
// while they use the core.
std::shared_ptr<BaseCoreBuff> SkillButton::core() const {
  const BaseActor* hero = controlledHero();
  return hero ? hero->BuffManager.GetCoreBuffByIndex(SkillIndex) : nullptr;
}

void SkillButton::setType(SkillType type) {
  type_ = type;
  BaseButton* slot = button();
  if (!slot) return;
  slot->Drag = type == SkillType::Roll;
  if (!slot->Drag) return;
  slot->ignoreHotSpot = true;
  slot->disabledStateReturn = false;  // The player may aim while the skill cools down.
}

void SkillButton::press() {
  if (type_ != SkillType::Roll || !core()) return;
  bringToFront(object());
  endAim();
}

void SkillButton::drag(const engine::Pointer& pointer) {
  if (!core()) return;
  // The division turns the offset into the arrow's own units. With ArrowScale 0.6, an offset of 90
  // becomes 150, which is beyond the default leaveBtnRange of 130, while 60 becomes 100 and has no
  // direction.
  const engine::Vec2 aim = offsetFrom(object(), pointer.position) / ArrowScale;
  isDrag_ = true;
  // The drag's vertical part becomes z, and the height stays 0. The length is kept, so this is not
  // a unit vector.
  targetDirect_ = {aim.x, 0, aim.y};
  isLeaveButton_ = glm::length(aim) >= leaveBtnRange;
  setShown(arrow.object(), isLeaveButton_);
  // Once shown, the circle stays when the finger comes back inside the range. The arrow hides
  // then, and endAim() hides both.
  if (isLeaveButton_) setShown(arrowRange.object(), true);
  if (arrow && arrowRange) pointArrow(*arrow.get(), *arrowRange.get(), aim, leaveBtnRange);
  showAimOnFloor(aim);
}

void SkillButton::release() {
  const bool aims = type_ == SkillType::Roll;
  if (const std::shared_ptr<BaseCoreBuff> held = core(); !held)
    UIManager::Instance().effects.ShowUITip(UITexts::Instance().GetUIText(noSkillYetText));
  else if (!aims || button()->nowState() != ButtonStateType::Disabled)
    use(*held);
  endAim();
  if (aims) button()->setNowState(ButtonStateType::Pressed);  // until the panel shows the cooldown
}

// Must run before endAim(), which clears isLeaveButton_ and would turn an aimed use into a plain
// one. A dead hero, or a tutorial that holds the touch back, makes it do nothing.
void SkillButton::use(BaseCoreBuff& core) const {
  if (controlledHero()->IsDead() || !reachesHero(ActorEntrance::TutorialStep::UseSkill)) return;
  isLeaveButton_ ? core.OnDirUse(targetDirect_) : core.OnUse();
  if (isHeroInStep(ActorEntrance::TutorialStep::UseSkill)) GuideManager::Instance().ClickGuideMaskFunc();
}

void SkillButton::endAim() {
  // Only a slot that was dragged takes the aim off the floor. The flag is therefore tested before
  // the next line clears it.
  if (isDrag_) hideAimOnFloor();
  isDrag_ = isLeaveButton_ = false;
  setShown(arrow.object(), false);
  setShown(arrowRange.object(), false);
}

const engine::Fields& SkillButton::fields() {
  using S = SkillButton;
  static const engine::Fields list = engine::Fields::of<S>({
      {"arrow", &S::arrow, "the arrow, which points up from its pivot"},
      {"arrowRange", &S::arrowRange, "the circle that the arrow stays in"},
      {"ArrowScale", &S::ArrowScale, "the scale at which those two are drawn", {.min = 0.01}},
      {"leaveBtnRange", &S::leaveBtnRange, "the shortest drag that aims, in the arrow's units", {.min = 0}},
  });
  return list;
}

}  // namespace game
