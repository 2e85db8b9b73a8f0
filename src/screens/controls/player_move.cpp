/*
 * Moves the whole panel to the finger and tells the stick where its centre now is, through the UI
 * data of PanelType::PlayerMove. OnButtonDown() notes the finger, settles the tutorial, and then
 * lets placeStick() store the centre and move the panel. OnButtonUp() brings the panel back, and
 * shows the hint again while the move step lasts. The centre has to be stored before the stick
 * handles the same press, because the stick measures its drags from it.
 */
#include "screens/controls/player_move.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "presentation/audio_manager.h"
#include "screens/controls/control_tools.h"
#include "screens/controls/vor_move_stick.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_hot_spot.h"

namespace game {

void PlayerMove::created() {
  showsGuide_ = EventSystem::Instance().AddListener(EventType::ShowGuideMoveStick,
                                                    [this](EventArguments) { ShowGuideMoveStick(); });
  if (auto* panel = object().get<BaseUI>())
    panel->OnEnterEvent.addForever([this] {
      ResetPos();
      setShown(normalContent, true);
    });
}

// The hint goes with its lesson, even if no finger has touched the stick.
void PlayerMove::frame() {
  if (GuideMoveStick && GuideMoveStick->active() && !isHeroInStep(ActorEntrance::TutorialStep::Move))
    HideGuideMoveStick();
}

// A finger that is down now will never be seen to lift, and the hero would walk on for ever.
void PlayerMove::hidden() {
  if (stick) stick->letGo();
}

// --- the stick

void PlayerMove::OnButtonDown() {
  if (!moveBtn) return;
  const engine::Pointer pointer = moveBtn->pointerData();
  finger_ = pointer.finger;
  HideGuideMoveStick();
  completeMoveStep();
  placeStick(pointer.position);
}

// Stores the centre in canvas units but hands SetPos() the raw pixel. The stick converts its
// pointer to canvas units before it subtracts the centre, so a centre stored in pixels would give
// it a wrong offset.
void PlayerMove::placeStick(engine::Vec2 pixel) {
  UIManager& ui = UIManager::Instance();
  std::vector<engine::CanvasHit> hits;
  ui.canvas().hits(pixel, hits);
  // The panel moves only if the hot spot is the first hit. On no hit, or if another object comes
  // first, both the panel and the stored centre stay as they were.
  if (hits.empty() || hits.front().object != hotspot.object().get()) return;
  const engine::Vec2 center = toCanvasUnits(pixel);
  UIValues<float>& stored = ui.GetUIData(PanelType::PlayerMove).floats;
  stored.set(MoveStickRender::centerXKey, center.x);
  stored.set(MoveStickRender::centerYKey, center.y);
  if (auto* panel = object().get<BaseUI>()) panel->SetPos(pixel);
}

void PlayerMove::OnButtonUp() {
  // Only the finger that pressed last may end the touch. If finger 0 presses and then finger 1,
  // finger_ is 1, and a release that reports finger 0 returns here and leaves the stick in place.
  if (moveBtn && moveBtn->pointerData().finger != finger_) return;
  ResetPos();
  if (isHeroInStep(ActorEntrance::TutorialStep::Move)) ShowGuideMoveStick();
}

// Runs on release and also when the panel is entered, so a panel that was left in mid-touch starts
// again from its resting place. It does not touch the stored centre.
void PlayerMove::ResetPos() {
  if (auto* element = object().get<engine::Element>()) element->setPosition({0, 0});
  if (moveBtn) moveBtn->setNowState(ButtonStateType::Normal);
}

// --- the tutorial

void PlayerMove::ShowGuideMoveStick() {
  setShown(GuideMoveStick, true);
  if (GuideMoveStickDragAni) GuideMoveStickDragAni->play("Drag");
}

void PlayerMove::HideGuideMoveStick() {
  setShown(GuideMoveStick, false);
  if (GuideMoveStickDragAni) GuideMoveStickDragAni->stop();
}

void PlayerMove::completeMoveStep() {
  GuideManager& guide = GuideManager::Instance();
  // Outside the step whose target is MoveRangeBtn a press is silent and sends no event to the
  // guide.
  if (!guide.IsInGuideTheStep(MoveRangeBtn.get())) return;
  AudioManager::Instance().PlaySound(GameConfig::GuideButtonClickSfx);
  guide.InvokeClickTargetEvent(MoveRangeBtn.get());
}

// --- fields and operations

const engine::Fields& PlayerMove::fields() {
  using P = PlayerMove;
  static const engine::Fields list = engine::Fields::of<P>({
      {"hotspot", &P::hotspot, "the area in which a finger places the stick"},
      {"moveBtn", &P::moveBtn, "the stick's master button"},
      {"stick", &P::stick, "the stick"},
      {"normalContent", &P::normalContent, "all that is visible of the stick"},
      {"MoveRangeBtn", &P::MoveRangeBtn, "the target of the tutorial's move step"},
      {"GuideMoveStick", &P::GuideMoveStick, "the tutorial's hint that shows how to drag"},
      {"GuideMoveStickDragAni", &P::GuideMoveStickDragAni, "the hint's player, with the clip Drag"},
  });
  return list;
}

std::span<const engine::Operation> PlayerMove::operations() {
  static constexpr engine::Operation list[] = {{"OnButtonDown", engine::call<&PlayerMove::OnButtonDown>},
                                               {"OnButtonUp", engine::call<&PlayerMove::OnButtonUp>}};
  return list;
}

}  // namespace game
