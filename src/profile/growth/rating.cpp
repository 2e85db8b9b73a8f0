/*
 * Adds a defensive and an offensive score into one whole number, reading each attribute through
 * the function passed in, which GetPlayerPower() binds to a profile and a weapon.
 */
#include "profile/growth/rating.h"

#include <algorithm>
#include <cmath>

#include "profile/growth/hero_attribute.h"
#include "profile/player.h"

namespace game {

int ratingOf(const std::function<float(int)>& attribute) {
  using namespace HeroAttributeID;
  const auto sumOfElements = [&](int physics) {
    float sum = 0;
    for (int element = 1; element <= heroElementCount; ++element) sum += attribute(physics + element);
    return sum;
  };
  const float body = 0.3f * attribute(MaxHP) + 6 * attribute(Defense) + 9 * (1 + 5 * attribute(Movespeed));
  // However high a resistance is, the rating must neither turn negative nor grow without end.
  const auto without = [](float resistance) { return std::max(1 - resistance, 0.05f); };
  // A HurtReduce of 60 leaves 1 - 60 / 120 = 0.5 and so doubles the body. The floor of 0.05 caps
  // each division at a factor of 20.
  const float defence = body / without(attribute(HurtReduce) / 120) / without(sumOfElements(PhysicsReduce) / 600);

  const float blow = 5.4f * attribute(Attack) * (1 + attribute(CritRatio) * (attribute(CritDamage) - 100) / 10000);
  const float offence = (1 + attribute(DamageEnhance) / 100) * attribute(Attackspeed) * blow *
                        (1 + sumOfElements(PhysicsEnhance) / 100);

  constexpr float limit = 2e9f;  // An int can't hold much more.
  const float rating = defence + offence;
  // NaN is caught before the conversion, because converting it to an int is undefined.
  return std::isnan(rating) ? 0 : static_cast<int>(std::clamp(rating, -limit, limit));
}

int GetPlayerPower(const Player& player, int weaponID) {
  return ratingOf([&](int attribute) { return player.Heroes.GetAttribute(attribute, weaponID); });
}

}  // namespace game
