/*
 * Draws a core, its cooldown and its charges on the parts of one slot. The constructor checks the
 * lists of the BaseSlot once and leaves parts_ null if one is too short, and the public methods
 * then draw nothing. showCore() and showEmpty() set what changes with the core, while
 * showCoolDown() refreshes what changes as time passes.
 */
#include "screens/controls/skill_slot_view.h"

#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "entities/buffs/base_core_buff.h"
#include "screens/controls/control_tools.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

// These are positions in the lists of the BaseSlot, so their order must match the template's.
enum SlotImage : std::size_t { IconImage, FillImage, DiscImage, FirstTintedImage };
enum SlotText : std::size_t { SecondsText, ChargesText };

// Needs at least three images, two texts, one colour and one scene object. Without a colour, the
// index of the last one in showIcon() would wrap around.
bool hasAllParts(const BaseSlot& parts) {
  return parts.images.size() > DiscImage && parts.texts.size() > ChargesText && !parts.colors.empty() &&
         !parts.sceneObjects.empty();
}

}  // namespace

SkillSlotView::SkillSlotView(BaseButton& button) : button_(&button) {
  auto* parts = button.object().get<BaseSlot>();
  if (!parts || !hasAllParts(*parts)) {
    engine::logWarning("The BaseSlot of the skill slot {} is incomplete.", button.object().name());
    return;
  }
  parts_ = parts;
  badge_ = parts->sceneObjects.front()->get<BaseButton>();
}

bool SkillSlotView::showCore(const BaseCoreBuff& core) {
  if (!parts_) return false;
  const bool hasIcon = setSkillIcon(*parts_->images[IconImage].get(), core.res->iconPath);
  button_->setNowState(hasIcon ? ButtonStateType::Normal : ButtonStateType::Disabled);
  showIcon(hasIcon ? &core : nullptr);
  setShown(badge_.object(), core.Chargable());
  return hasIcon;
}

void SkillSlotView::showEmpty() {
  if (!parts_) return;
  showIcon(nullptr);
  // Clears the seconds and the fill that the previous core may have left behind.
  face_.showCoolDown(parts_->texts[SecondsText].get(), parts_->images[FillImage].get(), 0, 0);
  setShown(badge_.object(), false);
  setUsable(button_.get(), true);  // A tap says that there is no skill, even if the last one was cooling down.
}

void SkillSlotView::showIcon(const BaseCoreBuff* core) {
  setShown(parts_->images[IconImage].object(), core != nullptr);
  if (auto* disc = parts_->images[DiscImage]->object().get<BaseImage>()) disc->SetColor(core ? 0 : 1);

  const std::size_t empty = parts_->colors.size() - 1;
  // The last colour belongs to the empty slot and also serves an element that has none. With five
  // colours, element 2 takes colour 2, and element 7 is cut to colour 4.
  const std::size_t tint = core ? std::min(static_cast<std::size_t>(core->ElementType), empty) : empty;
  for (std::size_t i = FirstTintedImage; i < parts_->images.size(); ++i)
    parts_->images[i]->setColor(parts_->colors[tint]);
}

void SkillSlotView::showCoolDown(const BaseCoreBuff& core) {
  if (!parts_) return;
  const float whole = core.GetMaxCD();
  // A core whose whole cooldown is 0 is shown as having nothing left, whatever its current value
  // is.
  face_.showCoolDown(parts_->texts[SecondsText].get(), parts_->images[FillImage].get(),
                     whole != 0 ? core.GetCurrentCD() : 0, whole);

  setShown(badge_.object(), core.Chargable());  // A card may add charges to a core that is shown already.
  // Without charges, the cooldown decides whether the slot can be used. With charges only their
  // number does, so a core with one charge left stays usable while its cooldown runs.
  if (!core.Chargable()) return setUsable(button_.get(), core.GetCurrentCD() <= 0);
  const int charges = core.GetCharge();
  face_.showCharges(parts_->texts[ChargesText].get(), charges);
  setUsable(badge_.get(), charges != 0);
  setUsable(button_.get(), charges != 0);
}

}  // namespace game
