#include "screens/growth/talent_bonus.h"

#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/scene/object.h"
#include "profile/growth/hero_attribute.h"
#include "screens/growth/decimal_text.h"
#include "screens/growth/own_profile.h"

namespace game {

float percentOfBonus(int attribute, double value) {
  const double percent = attribute == HeroAttributeID::Attackspeed ? value * 100 : value;
  return static_cast<float>(decimalOf(static_cast<float>(percent)));
}

bool showTalentBonus(engine::Label& label, int attribute, int weaponID) {
  const float bonus = ownProfile().Talent.GetTalentMod(attribute, weaponID);
  label.object().parent()->setActive(bonus > 0);
  if (bonus > 0) label.setText(engine::toText(percentOfBonus(attribute, bonus)) + "%");
  return bonus > 0;
}

}  // namespace game
