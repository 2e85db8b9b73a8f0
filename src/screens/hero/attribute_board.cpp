/*
 * Writes seven attributes into their labels and, after a level-up, swaps the total of each one
 * that has grown for a green, scaled gain. A single table ties an attribute id to its slot and its
 * two formats; the row number in it is also the index into gains_, so one index serves label,
 * format and running gain. levelUp() works the gains out, AddAttribute() shows them, and the event
 * at the end of each scaling marks that gain as over. When all are over, AllScaleOver fires, and
 * its listener has to put totals and colours back, as nothing here does so by itself.
 */
#include "screens/hero/attribute_board.h"

#include <algorithm>

#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/growth/hero_attribute.h"
#include "profile/growth/heroes.h"
#include "screens/growth/decimal_text.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

// The cast cuts towards zero and doesn't round: 105.8 becomes 105.
std::string whole(double value) { return engine::toText(static_cast<int>(value)); }
std::string anyDecimals(double value) { return decimalText(value, 6); }
std::string oneDecimal(double value) { return decimalText(value, 1); }
std::string twoDecimals(double value) { return decimalText(value, 2); }
std::string wholePercent(double value) { return whole(value) + "%"; }
std::string percent(double value) { return oneDecimal(value) + "%"; }
// For values kept as a fraction: 0.25 is multiplied to 25 before the percent sign is added. The
// critical values skip this step because they are formatted as percentages already.
std::string percentOfOne(double value) { return percent(value * 100); }

constexpr struct {
  int attribute;
  engine::Ref<BaseSlot> AttributeBoard::*slot;
  std::string (*value)(double);
  std::string (*gain)(double);
} lines[] = {
    {HeroAttributeID::MaxHP, &AttributeBoard::HPNum, whole, anyDecimals},
    {HeroAttributeID::Attack, &AttributeBoard::ATKNum, whole, anyDecimals},
    {HeroAttributeID::Defense, &AttributeBoard::DEFNum, whole, anyDecimals},
    {HeroAttributeID::Attackspeed, &AttributeBoard::DEXNum, percentOfOne, percentOfOne},
    {HeroAttributeID::Movespeed, &AttributeBoard::SPDNum, oneDecimal, twoDecimals},
    {HeroAttributeID::CritRatio, &AttributeBoard::CRTNum, wholePercent, percent},
    {HeroAttributeID::CritDamage, &AttributeBoard::CDMGNum, wholePercent, percent},
};

}  // namespace

void AttributeBoard::created() {
  // The handlers keep the address of their Gain. That holds because gains_ is an array inside the
  // component, whose elements never move.
  for (Gain& gain : gains_)
    gain.over.addForever([this, &gain] {
      gain.AddOver = true;
      // AddOver starts as true, so attributes that haven't grown don't hold the signal back.
      if (std::ranges::all_of(gains_, &Gain::AddOver)) AllScaleOver();
    });
}

std::size_t AttributeBoard::indexOf(int attribute) {
  // An unknown id makes find() return the end of the table, which gives `count`; text() turns that
  // into null, so callers must test the label before they use the index on the table.
  const auto* found = std::ranges::find(lines, attribute, [](const auto& line) { return line.attribute; });
  return static_cast<std::size_t>(found - std::begin(lines));
}

engine::Label* AttributeBoard::text(std::size_t index) const {
  if (index >= count) return nullptr;
  const engine::Ref<BaseSlot>& slot = this->*lines[index].slot;
  return slot && !slot->texts.empty() ? slot->texts[0].get() : nullptr;
}

void AttributeBoard::ResetAttributeColor() const {
  for (std::size_t i = 0; i < count; ++i)
    if (engine::Label* label = text(i)) label->setColor(whiteColor);
}

void AttributeBoard::ResetAttributeColor(int attribute) const {
  if (engine::Label* label = text(indexOf(attribute))) label->setColor(whiteColor);
}

void AttributeBoard::UpdateNum(int attribute, float value) const {
  const std::size_t index = indexOf(attribute);
  engine::Label* label = text(index);
  if (!label) return;
  const double shown = decimalOf(value);
  const bool isHaste = attribute == HeroAttributeID::Attackspeed;
  // Haste leaves the table's format here and drops its decimal; the refresh of all attributes
  // keeps it.
  label->setText(isHaste ? decimalText(shown * 100, 0) + "%" : lines[index].value(shown));
}

void AttributeBoard::UpdateNum(const std::function<float(int)>& attribute) const {
  // The loops run to `count` but read the table, so a missing row would be read past its end.
  static_assert(std::size(lines) == count);
  for (std::size_t i = 0; i < count; ++i)
    if (engine::Label* label = text(i)) label->setText(lines[i].value(decimalOf(attribute(lines[i].attribute))));
}

void AttributeBoard::levelUp(int level) {
  const auto rowOf = [](int of) {
    return ResourcesManager::Instance().GetResLevelAttribute(Heroes::levelActorID, of);
  };
  const ResLevelAttribute *now = rowOf(level), *before = rowOf(level - 1);
  // Without a row for both levels there is nothing to compare, and the running gains stay
  // untouched.
  if (!now || !before) return;
  for (std::size_t i = 0; i < count; ++i) {
    const int attribute = lines[i].attribute;
    if (heroAttribute(*now, attribute) <= heroAttribute(*before, attribute)) continue;
    Gain& gain = gains_[i];
    // The starting level moves only if the last gain is over. Reaching 6 sets it to 5; if 7
    // follows while that gain still shows, it stays 5 and the label shows the growth from 5 to 7.
    if (gain.AddOver) gain.oldLevel = level - 1;
    gain.AddOver = false;
    const ResLevelAttribute* old = rowOf(gain.oldLevel);
    gain.AddNum = old ? heroAttribute(*now, attribute) - heroAttribute(*old, attribute) : 0;
  }
  AddAttribute();
}

void AttributeBoard::AddAttribute() {
  for (std::size_t i = 0; i < count; ++i) {
    Gain& gain = gains_[i];
    engine::Label* label = text(i);
    // AddNum is zero for whatever didn't grow at this level, so a scaling that is still running
    // there isn't started again.
    if (gain.AddNum <= 0 || !label) continue;
    label->setText("+" + lines[i].gain(decimalOf(gain.AddNum)));
    label->setColor(greenColor);
    // The scaling ignores the time scale because the hero's screen stops game time while it is
    // open.
    SceneUIManager::Instance().UpdateScale({.targetObject = &label->object(),
                                            .targetScale = {AttributeScale, AttributeScale, 1},
                                            .XCurve = &AttributeScaleCurve,
                                            .YCurve = &AttributeScaleCurve,
                                            .CostTime = greenTextTime,
                                            .overEvent = {this, &gain.over},
                                            .ignoreTimeScale = true});
    gain.AddNum = 0;
  }
}

const engine::Fields& AttributeBoard::fields() {
  using B = AttributeBoard;
  static const engine::Fields list = engine::Fields::of<B>({
      {"HPNum", &B::HPNum, "the health; the value is the first text of its BaseSlot"},
      {"ATKNum", &B::ATKNum, "the attack"},
      {"DEFNum", &B::DEFNum, "the defence"},
      {"DEXNum", &B::DEXNum, "the haste"},
      {"SPDNum", &B::SPDNum, "the move speed"},
      {"CRTNum", &B::CRTNum, "the chance of a critical hit"},
      {"CDMGNum", &B::CDMGNum, "the damage of a critical hit"},
      {"whiteColor", &B::whiteColor, "the colour of a value"},
      {"greenColor", &B::greenColor, "the colour of a gain"},
      {"AttributeScaleCurve", &B::AttributeScaleCurve, "how a gain grows to AttributeScale, and back"},
      {"AttributeScale", &B::AttributeScale, "the largest scale of a gain"},
      {"greenTextTime", &B::greenTextTime, "the seconds for which a gain is shown", {.min = 0}},
  });
  return list;
}

}  // namespace game
