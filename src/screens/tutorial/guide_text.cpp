#include "screens/tutorial/guide_text.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/guide_tables.h"
#include "profile/player.h"
#include "screens/growth/weapon_hero.h"

namespace game {

void GuideText::SetTextStr(const ResGuide& info) {
  const bool isShown = !info.guideText.empty();
  posY_ = info.guideTextPosY;
  box->setPosition({0, posY_});
  box->setScale(isShown ? engine::Vec2(1, 1) : engine::Vec2(0, 0));
  TextGuide->setText(info.guideText);
  SetHeadIcon();

  ResetTypewriter();
  const int wholeSeconds = TextGuide->characterCount() / GameConfig::WriteSpeed;
  writingDuration_ = std::max(static_cast<float>(wholeSeconds), GameConfig::BreakGuideDuration);
  TextGuide->setVisibleCharacters(0);
  GudieTextClickBg->setActive(true);
  goesOnByTap_ = info.isAllScreenReciveClick && !info.isShowGuideFinger;
  goOn->setActive(false);
  isTyping_ = true;
}

void GuideText::ResetTypewriter() {
  writingTick_ = 0;
  isTyping_ = false;
}

// What the tables don't have for this weapon stays as it was.
void GuideText::SetHeadIcon() {
  const int weaponID = GameManager::Instance().Player->Weapon.curWeaponId();
  if (const std::string head = heroHeadOf(weaponID); !head.empty()) HeadIcon->setSprite(head);
  if (const std::string name = heroNameOf(weaponID); !name.empty()) HeadName->setText(name);
}

void GuideText::frame() {
  if (!isTyping_) return;
  writingTick_ += scene().frameTime();
  if (writingTick_ > writingDuration_) return EndTypewriter();
  const auto last = static_cast<float>(TextGuide->characterCount() - 1);
  TextGuide->setVisibleCharacters(static_cast<int>(std::max(writingTick_ / writingDuration_ * last, 0.0f)));
}

void GuideText::EndTypewriter() {
  if (!isTyping_) return;
  isTyping_ = false;
  TextGuide->setVisibleCharacters(-1);
  GudieTextClickBg->setActive(false);
  goOn->setActive(goesOnByTap_);
  typed();
}

void GuideText::avoid(const std::optional<engine::Rect>& spot, float screenHeight) {
  constexpr float gap = 36;
  const float half = box->size().y / 2;
  float y = posY_;
  if (spot && y + half + gap > spot->y && y - half - gap < spot->top()) {
    const float above = spot->top() + gap + half, below = spot->y - gap - half;
    const float roomAbove = screenHeight / 2 - above - half, roomBelow = below - half + screenHeight / 2;
    const bool prefersAbove = std::abs(above - y) < std::abs(below - y);
    const bool fitsAbove = roomAbove >= gap, fitsBelow = roomBelow >= gap;
    if (fitsAbove || fitsBelow) y = (prefersAbove ? fitsAbove : !fitsBelow) ? above : below;
  }
  box->setPosition({0, y});
}

const engine::Fields& GuideText::fields() {
  using G = GuideText;
  static const engine::Fields list = engine::Fields::of<G>({
      {"box", &G::box, "the label with the text and the portrait"},
      {"GudieTextClickBg", &G::GudieTextClickBg, "catches a press while the text is being typed"},
      {"goOn", &G::goOn,
       "says that a tap anywhere goes on; shown after the text, unless the hand points at something"},
      {"TextGuide", &G::TextGuide, "the text"},
      {"HeadIcon", &G::HeadIcon, "the hero's portrait"},
      {"HeadName", &G::HeadName, "the hero's name"},
  });
  return list;
}

std::span<const engine::Operation> GuideText::operations() {
  static constexpr engine::Operation list[] = {
      {"OnClickGudieTextClickBg", engine::call<&GuideText::OnClickGudieTextClickBg>}};
  return list;
}

}  // namespace game
