/*
 * Fills the list of bonuses from a single table that pairs each label with a hero attribute.
 * RefreshAllAttr goes through the table, lets showTalentBonus handle each label, and shows noBonus
 * if no call reported a bonus. A further bonus needs a label in the class, a row in the table and
 * an entry in fields().
 */
#include "screens/hero/talent_summary.h"

#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "profile/growth/hero_attribute.h"
#include "screens/growth/talent_bonus.h"

namespace game {
namespace {

using S = TalentSummary;
using namespace HeroAttributeID;

// Pointers to members let this constant table name the labels without a window at hand. Some names
// mean two things here: &S::PhysicsEnhance is the label, while PhysicsEnhance alone is the
// attribute's number. The other five elements are reached by counting on from the physical one, so
// these rows rely on the attributes being numbered in the order fire, thunder, wood, soil, poison,
// for both Enhance and Reduce.
constexpr struct {
  engine::Ref<engine::Label> S::*text;
  int attribute;
} bonuses[] = {
    {&S::attackText, Attack},
    {&S::defenseText, Defense},
    {&S::hpText, MaxHP},
    {&S::attackSpeedText, Attackspeed},
    {&S::critRatioText, CritRatio},
    {&S::critDamageText, CritDamage},
    {&S::moveSpeedText, Movespeed},
    {&S::damageEnhanceText, DamageEnhance},
    {&S::hurtReduceText, HurtReduce},
    {&S::PhysicsEnhance, PhysicsEnhance},
    {&S::FireEnhance, PhysicsEnhance + 1},
    {&S::ThunderEnhance, PhysicsEnhance + 2},
    {&S::WoodEnhance, PhysicsEnhance + 3},
    {&S::SoilEnhance, PhysicsEnhance + 4},
    {&S::PoisonEnhance, PhysicsEnhance + 5},
    {&S::PhysicsReduce, PhysicsReduce},
    {&S::FireReduce, PhysicsReduce + 1},
    {&S::ThunderReduce, PhysicsReduce + 2},
    {&S::WoodReduce, PhysicsReduce + 3},
    {&S::SoilReduce, PhysicsReduce + 4},
    {&S::PoisonReduce, PhysicsReduce + 5},
};

}  // namespace

void TalentSummary::RefreshAllAttr(int weaponID) const {
  bool isEmpty = true;
  // The loop doesn't stop at the first bonus, because each call also deals with its own label.
  for (const auto& [text, attribute] : bonuses)
    if (showTalentBonus(*(this->*text).get(), attribute, weaponID)) isEmpty = false;
  noBonus->setActive(isEmpty);
}

const engine::Fields& TalentSummary::fields() {
  // The bonus labels share one description, since they differ only in their attribute.
  constexpr const char* text = "the text of that bonus, in a row of its own";
  static const engine::Fields list = engine::Fields::of<S>({
      {"attackText", &S::attackText, text},
      {"defenseText", &S::defenseText, text},
      {"hpText", &S::hpText, text},
      {"attackSpeedText", &S::attackSpeedText, text},
      {"critRatioText", &S::critRatioText, text},
      {"critDamageText", &S::critDamageText, text},
      {"moveSpeedText", &S::moveSpeedText, text},
      {"damageEnhanceText", &S::damageEnhanceText, text},
      {"hurtReduceText", &S::hurtReduceText, text},
      {"PhysicsEnhance", &S::PhysicsEnhance, text},
      {"FireEnhance", &S::FireEnhance, text},
      {"ThunderEnhance", &S::ThunderEnhance, text},
      {"WoodEnhance", &S::WoodEnhance, text},
      {"SoilEnhance", &S::SoilEnhance, text},
      {"PoisonEnhance", &S::PoisonEnhance, text},
      {"PhysicsReduce", &S::PhysicsReduce, text},
      {"FireReduce", &S::FireReduce, text},
      {"ThunderReduce", &S::ThunderReduce, text},
      {"WoodReduce", &S::WoodReduce, text},
      {"SoilReduce", &S::SoilReduce, text},
      {"PoisonReduce", &S::PoisonReduce, text},
      {"noBonus", &S::noBonus, "shown if there is no bonus"},
  });
  return list;
}

}  // namespace game
