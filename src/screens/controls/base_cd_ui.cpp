/*
 * Polls the hero in each frame and shows the state of one action on the button. frame works out
 * the action's id, and show reads its cooldown and charges from the hero's ActionCD. The charges
 * then decide, through Over(), whether the button is usable. Apart from that, PlayAnimation
 * remembers the last clip so that shown can reset its pose.
 */
#include "screens/controls/base_cd_ui.h"

#include "actors/base_actor.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip_player.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/game_config.h"
#include "screens/controls/control_tools.h"
#include "ui/widgets/base_button.h"

namespace game {

void BaseCDUI::created() { UIButton_ = object().get<BaseButton>(); }

void BaseCDUI::frame() {
  const BaseActor* hero = controlledHero();
  if (!hero || GameConfig::Instance().isTestForEdit) return;
  // A hero with ResId 12 and actionNumber 1 gives 12001. The action is looked up only when this id
  // changes, not in each frame.
  if (const int id = hero->data.ResId * 1000 + actionNumber; id != SkillID_) {
    SkillID_ = id;
    hasAction_ = hero->ActionManager.GetAction(id) != nullptr;
  }
  // Zero stands unless show reads a real number, so a hero without this action leaves the button
  // Disabled.
  charges_ = 0;
  if (hasAction_) show(hero->ActionManager.cdManager());
  setUsable(UIButton_.get(), !Over());
}

void BaseCDUI::show(const ActionCD& coolDowns) {
  if (!maxCD_) maxCD_ = coolDowns.GetCD(SkillID_);
  charges_ = coolDowns.GetCurrentStack(SkillID_);
  face_.showCoolDown(CDText.get(), CDCircle.get(), coolDowns.GetCurrentCD(SkillID_), *maxCD_);
  if (CDText) CDText->setColor(Over() ? DisableCDColor : NormalCDColor);
  face_.showCharges(SkillStack_n.get(), charges_);
  setShown(StackObject.object(), coolDowns.GetMaxStacks(SkillID_) != 1);
  // The badge is a button of its own, so it has to be disabled along with the main one.
  setUsable(StackObject.get(), !Over());
}

// --- clips

void BaseCDUI::PlayAnimation(std::string_view name) {
  // The name is kept even without a StateAnimation; shown then logs the error.
  oldAnimation_ = name;
  if (StateAnimation) StateAnimation->play(name);
}

// A clip that was cut off would leave the button in some pose between its ends.
void BaseCDUI::shown() {
  // No clip has been asked for yet, so there is no pose to undo.
  if (oldAnimation_.empty()) return;
  if (StateAnimation && StateAnimation->clips.find(oldAnimation_))
    StateAnimation->pose(oldAnimation_, 0);
  else
    engine::logError("BaseCDUI.Error: StateAnimation.clip is null cause oldAnimation = [{}]", oldAnimation_);
}

// --- fields and operations

const engine::Fields& BaseCDUI::fields() {
  using C = BaseCDUI;
  static const engine::Fields list = engine::Fields::of<C>({
      {"actionNumber", &C::actionNumber, "the action's id is the hero's times 1000, plus this; 1 is the roll"},
      {"CDCircle", &C::CDCircle, "the image whose fill is the share of the cooldown that is left"},
      {"CDText", &C::CDText, "shows the seconds that are left"},
      {"SkillStack_n", &C::SkillStack_n, "shows the number of charges"},
      {"StackObject", &C::StackObject, "the badge of the charges; hidden for an action with only one"},
      {"StateAnimation", &C::StateAnimation, "the player of PlayAnimation"},
      {"DisableCDColor", &C::DisableCDColor, "the colour of the seconds while no charge is ready"},
      {"NormalCDColor", &C::NormalCDColor, "their colour while one is"},
  });
  return list;
}

std::span<const engine::Operation> BaseCDUI::operations() {
  static constexpr engine::Operation list[] = {{"PlayAnimation", engine::call<&BaseCDUI::PlayAnimation>}};
  return list;
}

}  // namespace game
