/*
 * Adds up game time until it reaches CDTime_, then frees the button and stops itself. A restart
 * needs InitCD(), SetNowTime(0) and SetOver(false), as none of them does the work of the others.
 */
#include "screens/controls/skill_cd_update_input.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/timer.h"
#include "ui/widgets/base_button.h"

namespace game {

void SkillCDUpdateInput::frame() {
  if (over_) return;
  nowTime_ += Timer::Instance().DeltaTime();
  RefreshCDCircle(nowTime_);
}

void SkillCDUpdateInput::RefreshCDCircle(float nowTime) {
  // With CDTime_ 8 and nowTime 2 the fill is 0.75. A CDTime_ of 0 skips the division, empties the
  // ring and ends the countdown in this same call.
  if (CDCircle) CDCircle->setFill(CDTime_ > 0 ? 1 - nowTime / CDTime_ : 0);
  face_.showSeconds(CDText.get(), CDTime_ - nowTime);
  if (nowTime < CDTime_) return;
  // Stops frame(), so the button is set to Normal once and later changes of its state are left
  // alone.
  over_ = true;
  if (masterButton) masterButton->setNowState(ButtonStateType::Normal);
}

const engine::Fields& SkillCDUpdateInput::fields() {
  using S = SkillCDUpdateInput;
  static const engine::Fields list = engine::Fields::of<S>({
      {"CDCircle", &S::CDCircle, "the image whose fill is the share of the time that is left"},
      {"CDText", &S::CDText, "shows the seconds that are left"},
      {"CDTime", &S::CDTime_, "the seconds that it counts down", {.min = 0}},
      {"masterButton", &S::masterButton, "the button that it sets to Normal at the end"},
      {"over", &S::over_, "it waits until code starts it"},
  });
  return list;
}

}  // namespace game
