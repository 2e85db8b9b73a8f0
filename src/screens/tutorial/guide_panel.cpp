#include "screens/tutorial/guide_panel.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/input/input.h"
#include "engine/scene/ref_field.h"
#include "screens/tutorial/guide_finger.h"
#include "screens/tutorial/guide_manager.h"
#include "screens/tutorial/guide_mask.h"
#include "screens/tutorial/guide_text.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

std::optional<engine::Rect> joined(std::optional<engine::Rect> a, std::optional<engine::Rect> b) {
  if (!a || !b) return a ? a : b;
  const float x = std::min(a->x, b->x), y = std::min(a->y, b->y);
  return engine::Rect{x, y, std::max(a->right(), b->right()) - x, std::max(a->top(), b->top()) - y};
}

}  // namespace

void GuidePanel::created() {
  GuideText->typed.addForever([this] { ShowGuideFinger(); });
}

void GuidePanel::SetCurGuideInfo(const ResGuide& info) {
  info_ = info;
  GuideMask->SetResGuideInfo(info);
  GuideFinger->SetResGuideInfo(info);
  GuideText->SetTextStr(info);
}

void GuidePanel::SetGuideTarget(GuideClickTargetComp* target) {
  GuideMask->SetHLRectTarget(target);
  place();
}

void GuidePanel::SetGuideDragDiffPos(engine::Vec2 drag) { GuideFinger->SetGuideDragDiffPos(drag); }
void GuidePanel::ShowGuideFinger() { GuideFinger->ShowGuideFinger(); }

// A key that has just ended the typing is no answer yet.
void GuidePanel::lateFrame() {
  place();
  const bool wasTyping = std::exchange(wasTyping_, GuideText->isTyping());
  if (!wasTyping && !wasTyping_ && isAnswered()) GuideManager::Instance().answerWithoutFinger();
}

// The target may still be sliding in.
void GuidePanel::place() {
  GuideMask->placeHole();
  GuideFinger->SetOrigin(GuideMask->targetPoint().value_or(engine::Vec2(0, 0)));
  const bool isPointing = GuideMask->hole().has_value();
  const auto* screen = object().get<engine::Element>();
  GuideText->avoid(isPointing ? joined(GuideMask->hole(), GuideFinger->room()) : std::nullopt,
                   screen->rect().height);
}

// Whoever plays with keys or a controller can't drag: any key that could be meant for the lesson counts. A
// movement key or stick that is held already only answers the lesson that asks to walk, or the others would close
// unread.
bool GuidePanel::isAnswered() const {
  using enum engine::InputEvent::Kind;
  constexpr int a = 0;
  const engine::Input& input = UIManager::Instance().input();
  if (info_.passGuideWay == PassGuideWay::Click)
    return input.pressed(engine::Key::Enter) || input.pressed(engine::Key::Space) || input.buttonPressed(a);
  const bool isWalking =
      input.horizontal() != 0 || input.vertical() != 0 || input.stick(engine::Stick::Left) != engine::Vec2(0, 0);
  if (isWalking && GuideManager::Instance().isAskingToWalk()) return true;
  return glm::length(input.stick(engine::Stick::Right)) > engine::Input::flickReach ||
         std::ranges::any_of(input.events(), [](const engine::InputEvent& event) {
           return event.kind == KeyDown || event.kind == ButtonDown;
         });
}

const engine::Fields& GuidePanel::fields() {
  static const engine::Fields list = engine::Fields::of<GuidePanel>({
      {"GuideMask", &GuidePanel::GuideMask, "the cover"},
      {"GuideText", &GuidePanel::GuideText, "the words"},
      {"GuideFinger", &GuidePanel::GuideFinger, "the hand"},
  });
  return list;
}

}  // namespace game
